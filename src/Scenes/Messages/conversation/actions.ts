import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { load, loadList } from '@/core/api/answer';
import { ConversationType } from '@/core/codes';
import { now } from '@/core/dates';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest } from '@/core/helpers/latest';
import { getRandomUUID } from '@/core/sharedFunctions';
import type { Conversation, ConversationMessage } from '@/core/state/messages';
import type { AppThunk } from '@/core/store';
import { getFullName } from '@/session/selectors';

import { fetchChats } from '../actions';
import * as requests from '../requests';
import type { TempChatMessage } from '../reducer';

/** What is being written, until it is sent; `key` is that of the conversation, or of a colleague without one. */
export const setChatDraft = (key: string, text: string) => ({ type: actionTypes.SET_CHAT_DRAFT, key, text });

const latestConversation = createLatest();

/** Answers how many messages came; nothing when the request failed or another conversation was opened since. */
export const fetchChatMessages =
  (chatGuidKey: string, take = 20, skip = 0, isSearching = false): AppThunk<Promise<number | undefined>> =>
  async (dispatch) => {
    const isLatest = latestConversation.ask();
    try {
      const request = requests.fetchChatMessages(chatGuidKey, take, skip, ConversationType.chats);
      const messages = await dispatch(loadList(request));
      if (!isLatest()) {
        return undefined;
      }
      const payload = {
        messages: messages.map((message) => ({ ...message, ConversationGuidKey: chatGuidKey })),
        isSearching,
      };
      dispatch({ type: actionTypes.FETCH_CHAT_MESSAGES.SUCCESS, payload });
      return messages.length;
    } catch (error) {
      if (isLatest()) {
        dispatch({ type: actionTypes.FETCH_CHAT_MESSAGES.FAILURE });
      }
      ErrorExt.log(error);
      return undefined;
    }
  };

const newMessage = (ConversationGuidKey: string, Message: string): TempChatMessage => ({
  ConversationGuidKey,
  Message,
  ClientMessageGuidKey: getRandomUUID(),
});

/**
 * A failed send doesn't tell whether the message arrived: only its answer may be lost. Then it is the latest of
 * its chat.
 */
const findArrived =
  (
    { Message }: TempChatMessage,
    isIt: (chat: Conversation) => boolean,
  ): AppThunk<Promise<Conversation | undefined>> =>
  async (dispatch, getState) => {
    const known = new Set(getState().messagesReducer.chats.map(({ Messages }) => Messages[0]?.GuidKey));
    return (await dispatch(fetchChats()))?.find((chat) => {
      const [latest] = chat.Messages;
      return isIt(chat) && latest?.IsOwner && latest.Message === Message && !known.has(latest.GuidKey);
    });
  };

/** Sends the first message to a colleague, which makes the conversation. */
export const createChat =
  (recipientName: string, recipientGuidKey: string, message: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const tempChatMessage = newMessage(recipientGuidKey, message);
    const succeed = (chat: Conversation) =>
      dispatch({ type: actionTypes.CREATE_CHAT.SUCCESS, payload: { tempChatMessage, chat } });
    try {
      const request = requests.createConversation(tempChatMessage, now().toISOString());
      const {
        GuidKey,
        CreatedBy,
        CreateConversationMessageResponseData: first,
      } = await dispatch(load({ ...request, isSilent: true }));
      const { recipients } = getState().messagesReducer;
      const HasAvatar = recipients.find((one) => one.EmployeeGuidKey === recipientGuidKey)?.HasAvatar;
      const latest: ConversationMessage = {
        ...first,
        ConversationGuidKey: GuidKey,
        IsOwner: true,
        Message: message,
        Title: null,
      };
      succeed({
        GuidKey,
        CreatedBy,
        Name: recipientName,
        Messages: [latest],
        Recipients: [
          { GuidKey: CreatedBy, Recipient: getFullName(getState()) },
          { GuidKey: recipientGuidKey, Recipient: recipientName, HasAvatar },
        ],
      });
    } catch (error) {
      const arrived = await dispatch(
        findArrived(tempChatMessage, ({ Recipients }) =>
          Recipients.some(({ GuidKey }) => GuidKey === recipientGuidKey),
        ),
      );
      if (arrived) {
        succeed(arrived);
        return;
      }
      dispatch({ type: actionTypes.CREATE_CHAT.FAILURE, payload: tempChatMessage });
      dispatch(setErrorSettings(error));
    }
  };

export const createChatMessage =
  (ConversationGuidKey: string, Message: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const tempChatMessage = newMessage(ConversationGuidKey, Message);
    const succeed = (baseChatMessage: ConversationMessage) =>
      dispatch({
        type: actionTypes.CREATE_CHAT_MESSAGE.SUCCESS,
        payload: { tempChatMessage, baseChatMessage },
      });
    try {
      const request = requests.createConversationMessage(tempChatMessage, now().toISOString());
      succeed(await dispatch(load({ ...request, isSilent: true })));
    } catch (error) {
      const arrived = await dispatch(
        findArrived(tempChatMessage, ({ GuidKey }) => GuidKey === ConversationGuidKey),
      );
      if (arrived?.Messages[0]) {
        succeed(arrived.Messages[0]);
        return;
      }
      dispatch({ type: actionTypes.CREATE_CHAT_MESSAGE.FAILURE, payload: tempChatMessage });
      dispatch(setErrorSettings(error));
    }
  };
