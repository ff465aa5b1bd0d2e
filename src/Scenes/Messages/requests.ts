/*
 * Describes the requests to the conversation service as plain objects; nothing is sent from here.
 * Each builder goes through post, which fixes method, server and path and leaves the action type
 * and body to the caller. The type decides which handlers of the reducer answer, so looking for a
 * sent message borrows the body of a normal load but has its own type and leaves the open
 * conversation alone.
 */
import { actionTypes, type ActionType } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { ConversationType, HttpMethod, Server, type MessagesTab } from '@/core/codes';
import type {
  Conversation,
  ConversationMessage,
  MessageRecipient,
  MessageSearchResult,
  TempChatMessage,
} from '@/core/state/messages';

/** The answer to a new chat. */
interface CreatedChat {
  GuidKey: string;
  CreatedBy: string;
  /**
   * A single message, whereas the reducer's CREATE_CHAT.SUCCESS takes a whole conversation with a
   * list of messages.
   */
  CreateConversationMessageResponseData: ConversationMessage;
}

/**
 * Null is possible here but not in the reducer, which needs a list.
 */
export type Deleted = { DeletedConversationGuidKeys: string[] | null };

/**
 * Extra data for the reducer is added only when given, so other requests have no such field at
 * all.
 */
const post = <T>(
  type: ActionType,
  name: string,
  body: object,
  reducerData?: RequestAction['reducerData'],
): RequestAction<T> => ({
  type,
  method: HttpMethod.post,
  server: Server.kw,
  path: `/conversation/${name}`,
  body,
  ...(reducerData && { reducerData }),
});

export const getRecipients = (Searchkey: string, ExcludeRecipientGuidKeys: string[]) =>
  post<MessageRecipient[]>(actionTypes.FETCH_RECIPIENTS.REQUEST, 'GetRecipients', {
    Searchkey,
    ExcludeRecipientGuidKeys,
  });

/**
 * Tells the reducer whether this is a refresh: skipping 0 gives true, skipping 20 gives false.
 */
export const fetchChats = (ConversationTake: number, ConversationSkip: number) =>
  post<Conversation[]>(
    actionTypes.FETCH_CHATS.REQUEST,
    'GetConversations',
    { ConversationTake, ConversationSkip },
    { payload: ConversationSkip === 0 },
  );

/** A page of all notifications. */
export const fetchNotifications = (Take: number, Skip: number, Type: ConversationType) =>
  post<ConversationMessage[]>(
    actionTypes.FETCH_NOTIFICATIONS.REQUEST,
    'GetConversationMessages',
    { ConversationGuidKey: null, Take, Skip, Type },
    { payload: Skip === 0 },
  );

/**
 * Unlike the page of all notifications, this names one conversation and carries no refresh flag.
 */
export const fetchChatMessages = (
  ConversationGuidKey: string,
  Take: number,
  Skip: number,
  Type: ConversationType,
) =>
  post<ConversationMessage[]>(actionTypes.FETCH_CHAT_MESSAGES.REQUEST, 'GetConversationMessages', {
    ConversationGuidKey,
    Take,
    Skip,
    Type,
  });

/** The newest messages, among which one may stand whose answer was lost. */
export const findSentMessage = (ConversationGuidKey: string): RequestAction<ConversationMessage[]> => ({
  ...fetchChatMessages(ConversationGuidKey, 20, 0, ConversationType.chats),
  type: actionTypes.FIND_SENT_MESSAGE.REQUEST,
});

/** The first message to a colleague, whose key stands in place of the conversation's. */
export const createConversation = ({ Message, ConversationGuidKey }: TempChatMessage) =>
  post<CreatedChat>(actionTypes.CREATE_CHAT.REQUEST, 'CreateConversation', {
    Message,
    RecipientGuidKeys: [ConversationGuidKey],
  });

/**
 * The client key goes along, which the request for a new conversation does not do.
 */
export const createConversationMessage = ({
  ConversationGuidKey,
  ClientMessageGuidKey,
  Message,
}: TempChatMessage) =>
  post<ConversationMessage>(actionTypes.CREATE_CHAT_MESSAGE.REQUEST, 'CreateConversationMessage', {
    ConversationGuidKey,
    ClientMessageGuidKey,
    Message,
  });

/** Either the named conversations or messages, or all of a type. */
type Which<K extends string> = { [key in K]: string[] } | { ConversationType: ConversationType };

type DeleteType = typeof actionTypes.DELETE_CHATS.REQUEST | typeof actionTypes.DELETE_NOTIFICATIONS.REQUEST;

/**
 * Chats and notifications are deleted by the same call. Only the type tells them apart, and with
 * it which of the two totals the reducer sets.
 */
export const deleteConversations = (type: DeleteType, which: Which<'ConversationGuidKeys'>) =>
  post<Deleted>(type, 'DeleteConversation', which);

type ReadType =
  | typeof actionTypes.MARK_CHAT_MESSAGES_AS_READ.REQUEST
  | typeof actionTypes.MARK_NOTIFICATION_AS_READ.REQUEST;

/**
 * Takes keys of messages, not of conversations, unless a whole type is marked.
 */
export const markAsRead = (type: ReadType, which: Which<'ConversationMessageGuids'>) =>
  post<unknown>(type, 'MarkConversationMessagesAsRead', which);

/**
 * Results can be null, while the reducer stores the list as it gets it, so a fallback belongs in
 * between.
 */
export const searchConversationMessages = (Text: string, Type: MessagesTab) =>
  post<{ Results: MessageSearchResult[] | null }>(
    actionTypes.SEARCH_MESSAGES.REQUEST,
    'SearchConversationMessages',
    { Text, Type },
  );
