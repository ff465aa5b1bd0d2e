export interface ConversationRecipient {
  GuidKey: string;
  Recipient: string;
  HasAvatar?: boolean;
}

export interface ConversationMessage {
  /** Absent until the service has confirmed the message. */
  GuidKey?: string;
  ConversationGuidKey?: string;
  ClientMessageGuidKey?: string;
  CreatedBy?: string;
  CreatedAtUTC: string;
  DeliveredAtUTC?: string | null;
  /** Null means unread. */
  ReadAtUTC?: string | null;
  Message: string;
  Title?: string | null;
  IsOwner?: boolean;
  isSending?: boolean;
}

/** A message that was sent and has no answer yet. */
export interface TempChatMessage {
  /** Of the first message to a colleague, while there is no conversation: the colleague's key. */
  ConversationGuidKey: string;
  /** The service stores a message once, however often it comes with the same key. */
  ClientMessageGuidKey: string;
  Message: string;
  /**
   * Only of a first message, of which the service keeps no key: when the newest message was written that the phone
   * knew before, by the service's clock.
   */
  sentAfter?: number;
}

export interface Conversation {
  GuidKey: string;
  Name: string;
  CreatedBy: string;
  /** The latest message comes first. */
  Messages: ConversationMessage[];
  Recipients: ConversationRecipient[];
  MessagesCount?: number;
  OffersCount?: number;
}

export interface MessageStatusUpdate {
  ConversationMessageGuidKey: string;
  Recipients: { DeliveredAtUTC: string | null; ReadAtUTC: string | null }[];
}

export interface MessageRecipient {
  EmployeeGuidKey: string;
  FirstName: string;
  FamilyName: string;
  HasAvatar: boolean;
  LDR: { Location: string; Department: string; Role: string };
}

export interface MessageSearchResult {
  ConversationMessageGuidKey: string;
  ConversationGuidKey: string;
  Name: string;
  Message: string;
  CreatedAtUTC: string;
  /** How many of the newest messages to load to reach the found one. */
  Offset: number;
  GuidKey?: string;
  ReadAtUTC?: string | null;
}

export interface MessagesState {
  /** Latest first. */
  chats: Conversation[];
  isFetchingChats: boolean;
  isRefreshingChats: boolean;
  isAllChatsLoaded: boolean;
  hasChatsError: boolean;
  isChatsSearchVisible: boolean;
  totalChatsDeleted: number;
  /** Chats and notifications, in the order in which they were deleted. */
  deletedConversations: string[];

  /** Of the conversation that was opened last, oldest first. */
  chatMessages: ConversationMessage[];
  isFetchingChatMessages: boolean;
  hasFetchedChatMessages: boolean;
  /** What a conversation that was opened from a search marks. */
  searchedChatMessage: Partial<ConversationMessage>;
  /** Typed and not sent, by conversation, or by colleague while there is none. */
  drafts: Record<string, string>;
  /** Their text went back to where it was typed, but only their answers may be lost. */
  doubtful: TempChatMessage[];

  recipients: MessageRecipient[];
  isFetchingRecipients: boolean;

  /** Latest first. */
  notifications: ConversationMessage[];
  isFetchingNotifications: boolean;
  isRefreshingNotificaions: boolean;
  isAllNotificationsLoaded: boolean;
  hasNotificationsError: boolean;
  isNotificationsSearchVisible: boolean;
  totalNotificationsDeleted: number;

  /** Chats and notifications share one search. */
  searchedMessages: MessageSearchResult[];
  isSearchingMessages: boolean;
  searchFilter: string;

  isMessagesBulkActionsMode: boolean;
  messagesBadge: number;
}

export const initialMessages = (): MessagesState => ({
  chats: [],
  isFetchingChats: false,
  isRefreshingChats: false,
  isAllChatsLoaded: false,
  hasChatsError: false,
  isChatsSearchVisible: false,
  totalChatsDeleted: 0,
  deletedConversations: [],

  chatMessages: [],
  isFetchingChatMessages: false,
  hasFetchedChatMessages: false,
  searchedChatMessage: {},
  drafts: {},
  doubtful: [],

  recipients: [],
  isFetchingRecipients: false,

  notifications: [],
  isFetchingNotifications: false,
  isRefreshingNotificaions: false,
  isAllNotificationsLoaded: false,
  hasNotificationsError: false,
  isNotificationsSearchVisible: false,
  totalNotificationsDeleted: 0,

  searchedMessages: [],
  isSearchingMessages: false,
  searchFilter: '',

  isMessagesBulkActionsMode: false,
  messagesBadge: 0,
});
