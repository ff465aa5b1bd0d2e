import { actionTypes, type ActionType } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { load, loadList } from '@/core/api/answer';
import { lookUp, mayBeDone, orFindOut } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import { ConversationType } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { now } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import { getRandomUUID } from '@/core/sharedFunctions';
import type { Conversation, ConversationMessage, TempChatMessage } from '@/core/state/messages';
import type { AppThunk } from '@/core/store';
import { getFullName } from '@/session/selectors';

import { loadChats, watchDeletions } from '../actions';
import { findChatWith, isArrived, takeApart, timeOf, withoutText } from '../merge';
import * as requests from '../requests';

/** What is being written, until it is sent; `key` is that of the conversation, or of a colleague without one. */
export const setChatDraft = (key: string, text: string) => ({ type: actionTypes.SET_CHAT_DRAFT, key, text });

const latestConversation = createLatest();

/** Answers how many messages came; nothing when the request failed or another conversation was opened since. */
export const fetchChatMessages =
  (chatGuidKey: string, take = 20, skip = 0, isSearching = false): AppThunk<Promise<number | undefined>> =>
  async (dispatch) => {
    const isLatest = latestConversation.ask();
    const isDeleted = dispatch(watchDeletions());
    const request = requests.fetchChatMessages(chatGuidKey, take, skip, ConversationType.chats);
    const loading = dispatch(loadList(request));
    const toFields = (messages: ConversationMessage[]) => ({
      payload: {
        messages: isDeleted(chatGuidKey)
          ? []
          : messages.map((message) => ({ ...message, ConversationGuidKey: chatGuidKey })),
        isSearching,
      },
    });
    const isLoaded = await dispatch(
      perform(actionTypes.FETCH_CHAT_MESSAGES, () => loading, toFields, isLatest),
    );
    return isLoaded && isLatest() ? (await loading).length : undefined;
  };

const newMessage = (ConversationGuidKey: string, Message: string): TempChatMessage => ({
  ConversationGuidKey,
  Message,
  ClientMessageGuidKey: getRandomUUID(),
});

const showSent = (payload: TempChatMessage) => ({
  type: actionTypes.SHOW_SENT_MESSAGE,
  payload,
  currentDate: now().toISOString(),
});

/** The text goes back to where it was typed, and the person is told. */
const takeBack =
  (type: ActionType, payload: TempChatMessage, error: unknown, wasSent = true): AppThunk =>
  (dispatch) => {
    CrashReporter.notifyDefect(error);
    dispatch({ type, payload, mayHaveArrived: wasSent && mayBeDone(error) });
    dispatch(setErrorSettings(error));
  };

/** A repeat carries the key of the first try, by which the service knows it. */
const deliver =
  (message: TempChatMessage): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const findOut: AppThunk<Promise<ConversationMessage | undefined>> = async () =>
      (await dispatch(loadList(requests.findSentMessage(message.ConversationGuidKey)))).find((one) =>
        isArrived(message, one),
      );
    try {
      const request = { ...requests.createConversationMessage(message), isSilent: true };
      const baseChatMessage = await dispatch(orFindOut(load(request), findOut));
      dispatch({
        type: actionTypes.CREATE_CHAT_MESSAGE.SUCCESS,
        payload: { tempChatMessage: message, baseChatMessage },
      });
    } catch (error) {
      dispatch(takeBack(actionTypes.CREATE_CHAT_MESSAGE.FAILURE, message, error));
    }
  };

/**
 * Sends a message into a conversation. What went back to the field and may have arrived goes again as it was, and what
 * was typed beside it as a message of its own.
 */
export const createChatMessage =
  (ConversationGuidKey: string, text: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { chatMessages, doubtful } = getState().messagesReducer;
    const isOnTheWay = chatMessages.some(
      (held) => held.isSending && held.ConversationGuidKey === ConversationGuidKey && held.Message === text,
    );
    if (isOnTheWay) {
      // Who left on a slow line and writes the same again doesn't want it to arrive twice.
      return;
    }
    const { back, typed } = takeApart(text, doubtful, ConversationGuidKey);
    const messages = typed ? [...back, newMessage(ConversationGuidKey, typed)] : back;
    messages.forEach((message) => dispatch(showSent(message)));
    // In turn, or they could arrive the other way round.
    for (const message of messages) {
      await dispatch(deliver(message));
    }
  };

interface Created {
  chat: Conversation;
  arrived: TempChatMessage[];
}

/** The conversation with a colleague, and which of the first messages to them stand in it. */
const findCreated = (recipientGuidKey: string, sent: TempChatMessage[]) =>
  lookUp<Promise<Created | undefined>>(async (dispatch) => {
    const chats = await dispatch(loadChats());
    const chat = chats.find(({ GuidKey }) => GuidKey === findChatWith(chats, recipientGuidKey));
    if (!chat) {
      return undefined;
    }
    const newest = await dispatch(loadList(requests.findSentMessage(chat.GuidKey)));
    const arrived = sent.filter((one) => newest.some((message) => isArrived(one, message)));
    return { chat, arrived };
  });

/** Sends the first message to a colleague, which makes the conversation. */
export const createChat =
  (recipientName: string, recipientGuidKey: string, text: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { doubtful, chats, isAllChatsLoaded, recipients } = getState().messagesReducer;
    const earlier = doubtful.filter(({ ConversationGuidKey }) => ConversationGuidKey === recipientGuidKey);
    const message = earlier.find(({ Message }) => Message === text) ?? {
      ...newMessage(recipientGuidKey, text),
      // Whatever the phone doesn't know of is older.
      sentAfter: timeOf(chats[0]?.Messages[0]),
    };
    const succeed = (chat: Conversation) =>
      dispatch({ type: actionTypes.CREATE_CHAT.SUCCESS, payload: { tempChatMessage: message, chat } });

    const create: AppThunk<Promise<Conversation>> = async () => {
      const request = { ...requests.createConversation(message), isSilent: true };
      const {
        GuidKey,
        CreatedBy,
        CreateConversationMessageResponseData: first,
      } = await dispatch(load(request));
      const HasAvatar = recipients.find((one) => one.EmployeeGuidKey === recipientGuidKey)?.HasAvatar;
      const latest = { ...first, ConversationGuidKey: GuidKey, IsOwner: true, Message: text, Title: null };
      return {
        GuidKey,
        CreatedBy,
        Name: recipientName,
        Messages: [latest],
        Recipients: [
          { GuidKey: CreatedBy, Recipient: getFullName(getState()) },
          { GuidKey: recipientGuidKey, Recipient: recipientName, HasAvatar },
        ],
      };
    };
    const findOut: AppThunk<Promise<Conversation | undefined>> = async () => {
      const found = await dispatch(findCreated(recipientGuidKey, [message]));
      return found?.arrived.length ? found.chat : undefined;
    };

    dispatch(showSent(message));
    let wasSent = false;
    try {
      // The service takes each first message for a new one, so none is sent before the last try was looked up. Who
      // comes from another page may have a conversation that the phone hasn't asked for yet.
      const isUnsure = earlier.length > 0 || !(chats.length || isAllChatsLoaded);
      const found = isUnsure ? await dispatch(findCreated(recipientGuidKey, earlier)) : undefined;
      const rest = (found?.arrived ?? []).map(({ Message }) => Message).reduce(withoutText, text);
      if (found && rest) {
        // From here on it has a key that the service knows it by.
        const again = {
          ConversationGuidKey: found.chat.GuidKey,
          ClientMessageGuidKey: message.ClientMessageGuidKey,
          Message: rest,
        };
        dispatch(showSent(again));
        await dispatch(deliver(again));
      } else {
        wasSent = true;
        succeed(found?.chat ?? (await dispatch(orFindOut(create, findOut))));
      }
    } catch (error) {
      dispatch(takeBack(actionTypes.CREATE_CHAT.FAILURE, message, error, wasSent));
    }
  };
