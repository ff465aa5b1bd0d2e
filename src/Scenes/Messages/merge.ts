import { parse } from '@/core/dates';
import type { Conversation, ConversationMessage, TempChatMessage } from '@/core/state/messages';

/*
 * The same conversations and messages arrive by four ways: pages of a list, the answer to a send, pushes and
 * read receipts. Here is what becomes of them when they meet, whatever the order in which they come.
 */

/** The service leaves out what is empty. */
export const complete = (chat: Conversation): Conversation => ({
  ...chat,
  Name: chat.Name ?? '',
  Messages: chat.Messages ?? [],
  Recipients: chat.Recipients ?? [],
});

/** One list holds moments in several forms: on the phone's clock, with a zone, and those the app writes. */
export const timeOf = (message?: ConversationMessage): number => {
  const date = parse(message?.CreatedAtUTC);
  return date.isValid() ? date.valueOf() : 0;
};

/** For a sort: the later one comes first. */
const moveLatestNotificationsToTop = (a: ConversationMessage, b: ConversationMessage): number =>
  timeOf(b) - timeOf(a);

const moveLatestChatsToTop = (a: Conversation, b: Conversation): number =>
  timeOf(b.Messages[0]) - timeOf(a.Messages[0]);

const isSameMessage = (a: ConversationMessage, b: ConversationMessage): boolean =>
  (!!a.GuidKey && a.GuidKey === b.GuidKey) ||
  (!!a.ClientMessageGuidKey && a.ClientMessageGuidKey === b.ClientMessageGuidKey);

/** Lays the newer copy over the held one. A message that was delivered or read once stays so. */
function overlay<M extends ConversationMessage>(held: M | undefined, newer: M): M {
  if (!held || !isSameMessage(held, newer)) {
    return newer;
  }
  const merged = { ...held, ...newer };
  for (const stamp of ['DeliveredAtUTC', 'ReadAtUTC'] as const) {
    if (!merged[stamp] && held[stamp]) {
      merged[stamp] = held[stamp];
    }
  }
  return merged;
}

/**
 * What a list held when it was asked for anew: the keys of the newest messages. The answer covers all of them, so
 * what is missing in it is gone, and what else is held has come since.
 */
export type Asked = readonly (string | undefined)[];

/** A fetched page laid over the held list, each item once. */
function mergePage<T extends { GuidKey?: string }>(
  held: T[],
  page: T[],
  join: (held: T, fetched: T) => T,
  isGone: (item: T) => boolean,
): T[] {
  const fetched = new Set(page.map(({ GuidKey }) => GuidKey));
  const left = held.filter((item) => fetched.has(item.GuidKey) || !isGone(item));
  const items = new Map(left.map((item) => [item.GuidKey, item]));
  for (const item of page) {
    const known = items.get(item.GuidKey);
    items.set(item.GuidKey, known ? join(known, item) : item);
  }
  return [...items.values()];
}

/** The fetched copy counts, unless a push has brought a newer message meanwhile. */
export const mergeChats = (held: Conversation[], page: Conversation[], asked: Asked = []): Conversation[] => {
  const join = (known: Conversation, fetched: Conversation) => {
    const [mine, its] = [known.Messages[0], fetched.Messages[0]];
    if (!its || timeOf(mine) > timeOf(its)) {
      return known;
    }
    return { ...fetched, Messages: [overlay(mine, its), ...fetched.Messages.slice(1)] };
  };
  const isGone = ({ Messages: [latest] }: Conversation) => asked.includes(latest?.GuidKey);
  return mergePage(held, page, join, isGone).sort(moveLatestChatsToTop);
};

export const mergeNotifications = (
  held: ConversationMessage[],
  page: ConversationMessage[],
  asked: Asked = [],
): ConversationMessage[] =>
  mergePage(held, page, overlay, ({ GuidKey }) => asked.includes(GuidKey)).sort(moveLatestNotificationsToTop);

/** A chat that has just got a message. */
export const putOnTop = (chats: Conversation[], chat: Conversation): Conversation[] => [
  chat,
  ...chats.filter(({ GuidKey }) => GuidKey !== chat.GuidKey),
];

/** The user's own message as the latest of its chat, unless an answer has overtaken its confirmation. */
export function addLatest(chats: Conversation[], message: ConversationMessage): Conversation[] {
  const chat = chats.find(({ GuidKey }) => GuidKey === message.ConversationGuidKey);
  return chat && timeOf(chat.Messages[0]) <= timeOf(message)
    ? putOnTop(chats, { ...chat, Messages: [message] })
    : chats;
}

/** Brings `message` into a conversation: over the held copy of it, else at the end when it `mayJoin`. */
export function mergeMessage(
  messages: ConversationMessage[],
  message: ConversationMessage,
  mayJoin: boolean,
): ConversationMessage[] {
  if (!messages.some((held) => isSameMessage(held, message))) {
    return mayJoin ? [...messages, message] : messages;
  }
  return messages.map((held) => (isSameMessage(held, message) ? overlay(held, message) : held));
}

/**
 * The messages that a conversation was loaded with, and after them what it got while they were on their way.
 * What is being sent stays, in other conversations too.
 */
export function mergeLoaded(held: ConversationMessage[], loaded: ConversationMessage[]) {
  const last = loaded.at(-1);
  const late = held.filter(
    (message) =>
      message.isSending ||
      (message.ConversationGuidKey === last?.ConversationGuidKey && timeOf(message) > timeOf(last)),
  );
  return [...loaded, ...late.filter((message) => !loaded.some((other) => isSameMessage(other, message)))];
}

export const findChatWith = (chats: Conversation[], employeeGuidKey?: string): string | null =>
  chats.find(({ Recipients }) => Recipients.some(({ GuidKey }) => GuidKey === employeeGuidKey))?.GuidKey ??
  null;

/** Whether a message of the service is the sent one. A first message is known by its text, and by being new. */
export const isArrived = (sent: TempChatMessage, message: ConversationMessage): boolean =>
  message.ClientMessageGuidKey === sent.ClientMessageGuidKey ||
  (sent.sentAfter !== undefined &&
    !!message.IsOwner &&
    message.Message === sent.Message &&
    timeOf(message) >= sent.sentAfter);

/** A text that was taken back stands in the field as lines of its own, beside what was typed since. */
export const withoutText = (typed: string, sent: string): string =>
  `\n${typed}\n`.replace(`\n${sent}\n`, () => '\n').slice(1, -1);

/** What stands in a field: messages of `sent` that went back to it, and what was typed beside them. */
export const takeApart = (text: string, sent: TempChatMessage[], conversationKey: string) => {
  const back = sent.filter(
    ({ ConversationGuidKey, Message }) =>
      ConversationGuidKey === conversationKey && withoutText(text, Message) !== text,
  );
  return { back, typed: back.map(({ Message }) => Message).reduce(withoutText, text) };
};

/** Only what others wrote can be unread: on an own message the time is that of the other person. */
export const isChatUnread = ({ Messages: [latest] }: Conversation): boolean =>
  !!latest && !latest.ReadAtUTC && !latest.IsOwner;

export const isNotificationUnread = ({ ReadAtUTC }: ConversationMessage): boolean => !ReadAtUTC;

export function updateReadTime(
  messages: ConversationMessage[],
  keys: readonly string[],
  date: string,
): ConversationMessage[] {
  const read = new Set<string | undefined>(keys);
  return messages.map((message) => (read.has(message.GuidKey) ? { ...message, ReadAtUTC: date } : message));
}
