import { ConversationType } from '../src/core/codes';

import { companies } from './data/companies';
import { dialogues, firstWords, news, smallTalk, type Line } from './data/conversations';
import { at } from './dates';
import { fullName } from './data/employees';
import { confirmationKeyOf, guid, newGuid } from './keys';
import { findEmployee, part, world } from './world';

/** Times are milliseconds since 1970; null is "not yet". */
export interface Message {
  GuidKey: string;
  /** The key that the sender's app gave it. */
  clientKey: string | null;
  /** Key of the employee who wrote it; null is the company itself. */
  from: string | null;
  title: string | null;
  text: string;
  sentAt: number;
  deliveredAt: number | null;
  readAt: number | null;
}

/** Two people who write to each other, or one who gets a notification. */
export interface Conversation {
  GuidKey: string;
  companyId: string;
  type: ConversationType;
  /** Keys of the employees. */
  members: string[];
  /** Oldest first. */
  messages: Message[];
  /** So many further ones came before them (see `allMessages`). */
  olderCount: number;
  /** Who deleted it sees only what was written since, by employee. */
  deletedAt: Record<string, number>;
}

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

export const messageOf = (key: string, from: string | null, text: string, sentAt: number): Message => ({
  GuidKey: key,
  clientKey: null,
  from,
  title: null,
  text,
  sentAt,
  deliveredAt: sentAt + 1000,
  readAt: sentAt + 5 * minute,
});

/** A moment of an earlier day, between noon and seven. */
const daytime = (daysAgo: number, minutes: number): number =>
  new Date(at(-daysAgo, '12:00')).getTime() + (((minutes % 420) + 420) % 420) * minute;

const seedChat = (companyId: string, pair: [string, string], lines: Line[], endedAt: number) => {
  const key = guid('chat', ...pair);
  const messages = lines.map(([who, text], i) =>
    messageOf(guid(key, i), pair[who], text, endedAt - (lines.length - 1 - i) * 7 * minute),
  );
  return { GuidKey: key, companyId, type: ConversationType.chats, members: pair, messages } as const;
};

const seedChats = (): Conversation[] => {
  const companyIds = [...new Set(world.employees.map(({ companyId }) => companyId))];
  return companyIds.flatMap((companyId) => {
    const colleagues = world.employees.filter((entry) => entry.companyId === companyId);
    // Everybody knows the next ones in the list, so that each has several chats, and no two alike.
    const steps = [1, 2, 3, 4].filter((step) => step < colleagues.length / 2);
    return colleagues.flatMap((first, i) =>
      steps.flatMap((step): Conversation[] => {
        const second = colleagues[(i + step) % colleagues.length]!;
        // One person with two jobs.
        if (fullName(first) === fullName(second)) return [];
        const turn = i * 3 + step;
        const lines =
          dialogues[2 * (step - 1) + (Math.floor(((i + 8) % colleagues.length) / step) % 2)] ?? [];
        const endedAt = daytime(1 + ((turn * 5) % 6), turn * 97);
        const chat = seedChat(companyId, [first.GuidKey, second.GuidKey], lines, endedAt);
        const last = chat.messages.at(-1);
        if (last && turn % 2) last.readAt = null;
        // The first person and the manager have written to each other for years.
        return [{ ...chat, olderCount: companyId === 'harbour' && turn === 3 ? 4995 : 0, deletedAt: {} }];
      }),
    );
  });
};

export const toNotification = (
  companyId: string,
  employeeKey: string,
  message: Message,
  key = newGuid(),
): Conversation => ({
  GuidKey: key,
  companyId,
  type: ConversationType.notifications,
  members: [employeeKey],
  messages: [message],
  olderCount: 0,
  deletedAt: {},
});

const pastNews = 45;

const linkHost = process.env.UNIVERSAL_LINK_HOST ?? 'app.kestrowane.example';

/** Where the company pays annualised wages, the newest of all asks to confirm the hours. */
const newsOf = (companyId: string, employeeKey: string, i: number): [string, string] => {
  const hasAnnualWage = companies.find(({ id }) => id === companyId)?.features.includes('annualWage');
  if (i > 0 || !hasAnnualWage) return news[i % news.length] ?? ['', ''];
  const link = `app://${linkHost}/annualWage?confirmationGuidKey=${confirmationKeyOf(employeeKey)}`;
  return ['Confirm your hours', `Please look at your hours of the last pay period and confirm them: ${link}`];
};

const seedNotifications = (): Conversation[] =>
  world.employees.flatMap(({ GuidKey, companyId }) =>
    Array.from({ length: pastNews }, (_, i) => {
      const [title, text] = newsOf(companyId, GuidKey, i);
      const key = guid('news', GuidKey, i);
      const sentAt = daytime(1 + Math.floor(i * 1.4), -i * 53);
      const message = { ...messageOf(guid(key), null, text, sentAt), title };
      return toNotification(companyId, GuidKey, i < 2 ? { ...message, readAt: null } : message, key);
    }),
  );

/** Every conversation of every company, in no order. */
export const conversations = part<Conversation[]>('conversations', () => [
  ...seedChats(),
  ...seedNotifications(),
]);

const dailyMessages = 10;
const olderMessages = new Map<string, Message[]>();

/** The long past never changes, so it stays out of the world, which is copied with every request. */
const pastOf = ({ GuidKey, members, olderCount, messages: [first] }: Conversation): Message[] => {
  const known = olderMessages.get(GuidKey);
  if (known || !olderCount || !first) return known ?? [];
  const past = Array.from({ length: olderCount }, (_, i) => {
    const text = (i ? smallTalk[i % smallTalk.length] : firstWords) ?? '';
    const age = olderCount - 1 - i;
    const sentAt =
      first.sentAt - (1 + Math.floor(age / dailyMessages)) * day - (age % dailyMessages) * 15 * minute;
    return messageOf(guid(GuidKey, 'past', i), members[i % 2] ?? null, text, sentAt);
  });
  olderMessages.set(GuidKey, past);
  return past;
};

/** What an employee sees of a conversation, oldest first. */
export const messagesFor = (conversation: Conversation, employeeKey: string): Message[] => {
  const deletedAt = conversation.deletedAt[employeeKey] ?? 0;
  const all = conversation.olderCount
    ? [...pastOf(conversation), ...conversation.messages]
    : conversation.messages;
  return deletedAt ? all.filter(({ sentAt }) => sentAt > deletedAt) : all;
};

export const conversationsOf = (employeeKey: string, type: ConversationType): Conversation[] =>
  conversations()
    .filter(
      (entry) =>
        entry.type === type &&
        entry.members.includes(employeeKey) &&
        (entry.messages.at(-1)?.sentAt ?? 0) > (entry.deletedAt[employeeKey] ?? 0),
    )
    .sort((a, b) => (b.messages.at(-1)?.sentAt ?? 0) - (a.messages.at(-1)?.sentAt ?? 0));

/** Writes a moment for the reader: on the clock of who asks, or with its zone in a notification. */
export type Clock = (time: number) => string;
export const withZone: Clock = (time) => new Date(time).toISOString();

export const nameOf = (employeeKey: string | null | undefined): string => {
  const found = findEmployee(employeeKey);
  return found ? fullName(found) : '';
};

export const toMessage = (
  { GuidKey, members }: Conversation,
  message: Message,
  employeeKey: string,
  clock: Clock,
) => ({
  GuidKey: message.GuidKey,
  ConversationGuidKey: GuidKey,
  ClientMessageGuidKey: message.clientKey,
  CreatedBy: message.from ?? members[0],
  CreatedAtUTC: clock(message.sentAt),
  DeliveredAtUTC: message.deliveredAt === null ? null : clock(message.deliveredAt),
  ReadAtUTC: message.readAt === null ? null : clock(message.readAt),
  Message: message.text,
  Title: message.title,
  IsOwner: message.from === employeeKey,
});

export const toConversation = (conversation: Conversation, employeeKey: string, clock: Clock) => {
  const { GuidKey, members, messages } = conversation;
  const last = messages.at(-1);
  return {
    GuidKey,
    Name: nameOf(members.find((key) => key !== employeeKey)) || (last?.title ?? ''),
    CreatedBy: members[0],
    Messages: last ? [toMessage(conversation, last, employeeKey, clock)] : [],
    Recipients: members.map((key) => ({
      GuidKey: key,
      Recipient: nameOf(key),
      HasAvatar: findEmployee(key)?.hasAvatar ?? false,
    })),
  };
};
