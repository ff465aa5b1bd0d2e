import { ConversationType, PushActionType, PushRouteType } from '../src/core/codes';

import {
  conversations,
  conversationsOf,
  messageOf,
  nameOf,
  toConversation,
  toNotification,
  withZone,
  type Conversation,
  type Message,
} from './conversations';
import { answerToQuestion, replies } from './data/conversations';
import { push } from './demo';
import { newGuid } from './keys';
import { offersTo } from './offers';
import { findEmployee, world } from './world';

/** Where a tap on a notification leads. */
interface PushRoute {
  Type: number;
  Value: unknown;
}

const isUnread = ({ messages }: Conversation, employeeKey: string): boolean => {
  const last = messages.at(-1);
  return !!last && last.from !== employeeKey && last.readAt === null;
};

/** The phones that hear of an employee's news: those on which the person works in that job, or in another company. */
const phonesOf = (employeeKey: string) => {
  const companyOf = (key: string | null) => findEmployee(key)?.companyId;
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
  const employee = findEmployee(employeeKey);
  const badge = unreadCountOf(employeeKey);
  const counts = { MessagesCount: badge, OffersCount: offersTo(employeeKey).length };
  const Data = Array.isArray(content.Data)
    ? content.Data
    : { ...(content.Data as object | undefined), ...counts };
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

/** Brings the numbers on the tabs up to date on the person's phones. */
export const refreshBadges = (employeeKey: string): void => later(0, () => void pushTo(employeeKey, {}));

interface Notice {
  title: string;
  text: string;
  /** The page that a tap on the push opens; without one it is the notification itself. */
  route?: PushRoute;
}

/** Sends a notification: it joins the person's list, arrives as a push and moves the badge. */
export const notify = (employeeKey: string, { title, text, route }: Notice): void => {
  const employee = findEmployee(employeeKey);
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
      Data: toConversation(found.conversation, employeeKey, withZone),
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
