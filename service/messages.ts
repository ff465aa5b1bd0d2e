import { ConversationType, PushActionType, PushRouteType } from '../src/core/codes';

import { companies } from './data/companies';
import {
  answerToQuestion,
  dialogues,
  firstWords,
  news,
  replies,
  smallTalk,
  type Line,
} from './data/conversations';
import { push } from './demo';
import { confirmationKeyOf, guid, newGuid } from './keys';
import { part, world } from './world';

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

/** Where a tap on a notification leads. */
interface PushRoute {
  Type: number;
  Value: unknown;
}

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

// What has been there before

const messageOf = (key: string, from: string | null, text: string, sentAt: number): Message => ({
  GuidKey: key,
  clientKey: null,
  from,
  title: null,
  text,
  sentAt,
  deliveredAt: sentAt + 1000,
  readAt: sentAt + 5 * minute,
});

const seedChat = (companyId: string, pair: [string, string], lines: Line[], endedAt: number) => {
  const key = guid('chat', ...pair);
  const messages = lines.map(([who, text], i) =>
    messageOf(guid(key, i), pair[who], text, endedAt - (lines.length - 1 - i) * 7 * minute),
  );
  return { GuidKey: key, companyId, type: ConversationType.chats, members: pair, messages } as const;
};

const seedChats = (now: number): Conversation[] => {
  const companyIds = [...new Set(world.employees.map(({ companyId }) => companyId))];
  return companyIds.flatMap((companyId) => {
    const keys = world.employees.filter((entry) => entry.companyId === companyId).map((e) => e.GuidKey);
    // Everybody knows the next four in the list, so that each has several chats.
    return keys.flatMap((first, i) =>
      [1, 2, 3, 4].map((step): Conversation => {
        const turn = i * 3 + step;
        const second = keys[(i + step) % keys.length] ?? first;
        const lines = dialogues[turn % dialogues.length] ?? [];
        const endedAt = now - (((turn * 5) % 9) * 11 * hour + turn * 4 * minute);
        const chat = seedChat(companyId, [first, second], lines, endedAt);
        const last = chat.messages.at(-1);
        if (last && turn % 2) last.readAt = null;
        // The first person and the manager have written to each other for years.
        return { ...chat, olderCount: companyId === 'harbour' && turn === 3 ? 4995 : 0, deletedAt: {} };
      }),
    );
  });
};

const toNotification = (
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

const seedNotifications = (now: number): Conversation[] =>
  world.employees.flatMap(({ GuidKey, companyId }) =>
    Array.from({ length: pastNews }, (_, i) => {
      const [title, text] = newsOf(companyId, GuidKey, i);
      const key = guid('news', GuidKey, i);
      const sentAt = now - 2 * hour - i * 1.4 * day;
      const message = { ...messageOf(guid(key), null, text, sentAt), title };
      return toNotification(companyId, GuidKey, i < 2 ? { ...message, readAt: null } : message, key);
    }),
  );

/** Every conversation of every company, in no order. */
export const conversations = part<Conversation[]>('conversations', () => {
  const now = Date.now();
  return [...seedChats(now), ...seedNotifications(now)];
});

const olderMessages = new Map<string, Message[]>();

/** The long past never changes, so it stays out of the world, which is copied with every request. */
const pastOf = ({ GuidKey, members, olderCount, messages: [first] }: Conversation): Message[] => {
  const known = olderMessages.get(GuidKey);
  if (known || !olderCount || !first) return known ?? [];
  const past = Array.from({ length: olderCount }, (_, i) => {
    const text = (i ? smallTalk[i % smallTalk.length] : firstWords) ?? '';
    const sentAt = first.sentAt - day - (olderCount - i) * 2.9 * hour;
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

// The records of the service

/** Writes a moment for the reader: on the clock of who asks, or with its zone in a notification. */
export type Clock = (time: number) => string;
const withZone: Clock = (time) => new Date(time).toISOString();

const nameOf = (employeeKey: string | null | undefined): string => {
  const found = world.employees.find(({ GuidKey }) => GuidKey === employeeKey);
  return found ? `${found.FirstName} ${found.LastName}` : '';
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
      HasAvatar: world.employees.find((entry) => entry.GuidKey === key)?.hasAvatar ?? false,
    })),
  };
};

// Notifications on the phone

const isUnread = ({ messages }: Conversation, employeeKey: string): boolean => {
  const last = messages.at(-1);
  return !!last && last.from !== employeeKey && last.readAt === null;
};

/** The phones that hear of an employee's news: those on which the person works in that job, or in another company. */
const phonesOf = (employeeKey: string) => {
  const companyOf = (key: string | null) => world.employees.find(({ GuidKey }) => GuidKey === key)?.companyId;
  const person = world.people.find(({ employments }) =>
    employments.some((entry) => entry.employeeKey === employeeKey),
  );
  return Object.values(world.centralSessions).filter(
    ({ personId, isAuthorised, deviceToken, currentKey }) =>
      personId === person?.id &&
      isAuthorised &&
      deviceToken &&
      (currentKey === employeeKey || companyOf(currentKey) !== companyOf(employeeKey)),
  );
};

const isSignedIn = (employeeKey: string | null): boolean =>
  Object.values(world.tenantSessions).some((session) => session.employeeKey === employeeKey);

/** The number on the tab: unread conversations in all the jobs of the person. */
const unreadCountOf = (employeeKey: string): number => {
  const person = world.people.find(({ employments }) =>
    employments.some((entry) => entry.employeeKey === employeeKey),
  );
  const keys = person?.employments.map((entry) => entry.employeeKey) ?? [employeeKey];
  return keys.flatMap((key) =>
    Object.values(ConversationType).flatMap((type) =>
      conversationsOf(key, type).filter((entry) => isUnread(entry, key)),
    ),
  ).length;
};

interface PushContent {
  title?: string;
  message?: string;
  ActionType?: number;
  Data?: unknown;
  Route?: PushRoute;
}

/** Answers whether any phone has heard it. */
const pushTo = (employeeKey: string, { title, message, ...content }: PushContent): boolean => {
  const employee = world.employees.find(({ GuidKey }) => GuidKey === employeeKey);
  const badge = unreadCountOf(employeeKey);
  const Data = Array.isArray(content.Data)
    ? content.Data
    : { ...(content.Data as object | undefined), MessagesCount: badge };
  const payload = { ...content, Data, instance: { id: employee?.companyId } };
  const tokens = new Set(phonesOf(employeeKey).map(({ deviceToken }) => deviceToken));
  const heard = [...tokens].map((token) =>
    push({ title, message, badge, data: { aps: { additionalPayload: JSON.stringify(payload) } } }, token),
  );
  return heard.some((count) => count > 0);
};

/** Runs when the answer to the current request is out; a demo that has ended doesn't wait for it. */
const later = (ms: number, work: () => void): void => {
  setTimeout(work, ms).unref();
};

/** A refused request or a reset takes a message back, and whatever would have followed from it. */
const stillThere = (conversationKey: string, messageKey: string) => {
  const conversation = conversations().find(({ GuidKey }) => GuidKey === conversationKey);
  const message = conversation?.messages.find(({ GuidKey }) => GuidKey === messageKey);
  return conversation && message ? { conversation, message } : undefined;
};

/** Brings the number on the tab up to date on the person's phones. */
export const refreshBadge = (employeeKey: string): void => later(0, () => void pushTo(employeeKey, {}));

interface Notice {
  title: string;
  text: string;
  /** The page that a tap on the push opens; without one it is the notification itself. */
  route?: PushRoute;
  /** Further fields of the push's `Data`, such as `OffersCount`. */
  data?: object;
}

/** Sends a notification: it joins the person's list, arrives as a push and moves the badge. */
export const notify = (employeeKey: string, { title, text, route, data }: Notice): void => {
  const employee = world.employees.find(({ GuidKey }) => GuidKey === employeeKey);
  if (!employee) return;
  const message: Message = {
    ...messageOf(newGuid(), null, text, Date.now()),
    title,
    deliveredAt: null,
    readAt: null,
  };
  const sent = toNotification(employee.companyId, employeeKey, message);
  conversations().push(sent);
  later(0, () => {
    const found = stillThere(sent.GuidKey, message.GuidKey);
    if (!found) return;
    found.message.deliveredAt = Date.now();
    pushTo(employeeKey, {
      title,
      message: text,
      ActionType: PushActionType.notificationMessage,
      Data: { ...toConversation(found.conversation, employeeKey, withZone), ...data },
      Route: route ?? { Type: PushRouteType.notification, Value: sent.GuidKey },
    });
  });
};

const pushReceipt = (message: Message): void => {
  if (!message.from) return;
  const stamp = (time: number | null) => (time === null ? null : withZone(time));
  const Recipients = [{ DeliveredAtUTC: stamp(message.deliveredAt), ReadAtUTC: stamp(message.readAt) }];
  pushTo(message.from, {
    ActionType: PushActionType.messageStatuses,
    Data: [{ ConversationMessageGuidKey: message.GuidKey, Recipients }],
  });
};

/** Marks what others wrote to the employee as read, up to the given message, and tells the authors. */
export const markRead = (employeeKey: string, conversation: Conversation, upTo?: Message): void => {
  const unread = conversation.messages.filter(
    ({ from, readAt, sentAt }) =>
      from !== employeeKey && readAt === null && sentAt <= (upTo?.sentAt ?? Infinity),
  );
  for (const message of unread) {
    message.readAt = Date.now();
    message.deliveredAt ??= message.readAt;
    later(0, () => pushReceipt(message));
  }
};

export const write = (
  conversation: Conversation,
  from: string,
  text: string,
  clientKey: string | null = null,
): Message => {
  const sentAt = Math.max(Date.now(), (conversation.messages.at(-1)?.sentAt ?? 0) + 1);
  const message = { ...messageOf(newGuid(), from, text, sentAt), clientKey, deliveredAt: null, readAt: null };
  conversation.messages.push(message);
  deliver(conversation.GuidKey, message.GuidKey);
  return message;
};

/**
 * Takes a message to the other person. Most colleagues of the demo have no phone in the hand of anybody who
 * tries it: they get it, read it and answer by themselves.
 */
const deliver = (conversationKey: string, messageKey: string): void => {
  const at = (ms: number, work: (found: NonNullable<ReturnType<typeof stillThere>>) => void) =>
    later(ms, () => {
      const found = stillThere(conversationKey, messageKey);
      if (found) work(found);
    });
  at(700, ({ conversation, message }) => {
    const receiver = conversation.members.find((key) => key !== message.from);
    if (!receiver) return;
    const isHeard = pushTo(receiver, {
      title: nameOf(message.from),
      message: message.text,
      ActionType: PushActionType.chatMessage,
      Data: toConversation(conversation, receiver, withZone),
    });
    message.deliveredAt = Date.now();
    pushReceipt(message);
    // An answer of the demo itself gets none.
    if (isHeard || !isSignedIn(message.from)) return;
    at(1000, () => markRead(receiver, conversation, message));
    at(2800, (found) => {
      // Several messages in a row get one answer.
      if (found.conversation.messages.at(-1)?.GuidKey !== messageKey) return;
      const reply = replies[found.conversation.messages.length % replies.length] ?? '';
      write(found.conversation, receiver, message.text.includes('?') ? answerToQuestion : reply);
    });
  });
};
