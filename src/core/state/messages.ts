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
  chats: Conversation[];
  /** Of the open conversation, oldest first. */
  chatMessages: ConversationMessage[];
  recipients: MessageRecipient[];
  notifications: ConversationMessage[];
  searchedMessages: MessageSearchResult[];
  inputWrapperHeight: number;
  totalChatsDeleted: number;
  totalNotificationsDeleted: number;
  messagesBadge: number;
  isCreatingChat: boolean;
  createChatLoaded: boolean;
  isFetchingChats: boolean;
  isRefreshingChats: boolean;
  isAllChatsLoaded: boolean;
  isChatsSearchVisible: boolean;
  isFetchingRecipients: boolean;
  isFetchingNotifications: boolean;
  isRefreshingNotificaions: boolean;
  isAllNotificationsLoaded: boolean;
  hasDeletedNotifications: boolean;
  isNotificationsSearchVisible: boolean;
  isSearchingMessages: boolean;
  isMessagesBulkActionsMode: boolean;
  searchedChatMessage: Partial<MessageSearchResult>;
  searchFilter: string;
  isFetchingChatMessages?: boolean;
  hasFetchedChatMessages?: boolean;
}

export const initialMessages = (): MessagesState => ({
  chats: [],
  chatMessages: [],
  recipients: [],
  notifications: [],
  searchedMessages: [],
  inputWrapperHeight: 0,
  totalChatsDeleted: 0,
  totalNotificationsDeleted: 0,
  messagesBadge: 0,
  isCreatingChat: false,
  createChatLoaded: false,
  isFetchingChats: false,
  isRefreshingChats: false,
  isAllChatsLoaded: false,
  isChatsSearchVisible: false,
  isFetchingRecipients: false,
  isFetchingNotifications: false,
  isRefreshingNotificaions: false,
  isAllNotificationsLoaded: false,
  hasDeletedNotifications: false,
  isNotificationsSearchVisible: false,
  isSearchingMessages: false,
  isMessagesBulkActionsMode: false,
  searchedChatMessage: {},
  searchFilter: '',
});
