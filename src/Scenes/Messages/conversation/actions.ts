import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { load, loadList } from '@/core/api/answer';
import { ConversationType } from '@/core/codes';
import { now, parse, type Dayjs } from '@/core/dates';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest } from '@/core/helpers/latest';
import { getRandomUUID } from '@/core/sharedFunctions';
import type { Conversation, ConversationMessage } from '@/core/state/messages';
import type { AppThunk } from '@/core/store';
import { getFullName } from '@/session/selectors';

import { fetchChats, watchDeletions } from '../actions';
import { findChatWith } from '../dialog';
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
    const isDeleted = dispatch(watchDeletions());
    try {
      const request = requests.fetchChatMessages(chatGuidKey, take, skip, ConversationType.chats);
      const messages = await dispatch(loadList(request));
      if (!isLatest()) {
        return undefined;
      }
      const payload = {
        messages: isDeleted(chatGuidKey)
          ? []
          : messages.map((message) => ({ ...message, ConversationGuidKey: chatGuidKey })),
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

/** A failed send doesn't tell whether the message arrived: only its answer may be lost. */
const findArrived =
  (
    chatGuidKey: string,
    isIt: (message: ConversationMessage) => boolean,
  ): AppThunk<Promise<ConversationMessage | undefined>> =>
  async (dispatch) => {
    const newest = await dispatch(loadList(requests.findSentMessage(chatGuidKey))).catch(ErrorExt.log);
    return newest?.find(isIt);
  };

/** As `findArrived`, for a first message: the service gives no sign by which to know it but its text. */
const findCreated =
  (
    { ConversationGuidKey, Message }: TempChatMessage,
    sentAt: Dayjs,
  ): AppThunk<Promise<Conversation | undefined>> =>
  async (dispatch) => {
    const chats = (await dispatch(fetchChats())) ?? [];
    const chat = chats.find(({ GuidKey }) => GuidKey === findChatWith(chats, ConversationGuidKey));
    // The two clocks may differ; an old chat may hold the same words.
    const earliest = sentAt.subtract(5, 'minute');
    const arrived =
      chat &&
      (await dispatch(
        findArrived(
          chat.GuidKey,
          (message) =>
            !!message.IsOwner && message.Message === Message && parse(message.CreatedAtUTC).isAfter(earliest),
        ),
      ));
    return arrived && { ...chat, Messages: [arrived] };
  };

/** Sends the first message to a colleague, which makes the conversation. */
export const createChat =
  (recipientName: string, recipientGuidKey: string, message: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const tempChatMessage = newMessage(recipientGuidKey, message);
    const sentAt = now();
    const succeed = (chat: Conversation) =>
      dispatch({ type: actionTypes.CREATE_CHAT.SUCCESS, payload: { tempChatMessage, chat } });
    try {
      const request = requests.createConversation(tempChatMessage, sentAt.toISOString());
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
      const arrived = await dispatch(findCreated(tempChatMessage, sentAt));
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
        findArrived(
          ConversationGuidKey,
          ({ ClientMessageGuidKey }) => ClientMessageGuidKey === tempChatMessage.ClientMessageGuidKey,
        ),
      );
      if (arrived) {
        succeed(arrived);
        return;
      }
      dispatch({ type: actionTypes.CREATE_CHAT_MESSAGE.FAILURE, payload: tempChatMessage });
      dispatch(setErrorSettings(error));
    }
  };
