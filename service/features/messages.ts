/*
 * Serves the conversations of one employee: finding recipients, reading, writing, deleting,
 * marking as read and searching. Whatever names a conversation by its key goes through own, which
 * accepts only members, while the lists come from conversationsOf for the caller. Deleting and
 * reading are kept per employee, so one member's action leaves the other's view alone. Handlers
 * that change what is read end with refreshBadges, after all their changes, so that the count is
 * made once. Moments are stored as numbers and become text only in the answer, by the caller's
 * clock.
 */
import { ConversationType, MessagesTab } from '../../src/core/codes';
import { offsetOf } from '../clockingStatus';
import { newGuid } from '../keys';
import {
  conversations,
  conversationsOf,
  messagesFor,
  toConversation,
  toMessage,
  type Clock,
  type Conversation,
} from '../conversations';
import { markRead, refreshBadges, write } from '../messages';
import { filledText, list, number, oneOf, optional, read, text } from '../read';
import { refuse } from '../refusal';
import { listOrNull, tenant, type EmployeeCall } from '../router';
import { world } from '../world';

/**
 * In milliseconds, to turn an offset in minutes into the unit of the stored moments.
 */
const minute = 60_000;
const mostResults = 50;

const conversationType = oneOf(...Object.values(ConversationType));

/** Moments as the caller's clock shows them, to the millisecond: two messages can share a second. */
const clockOf = (call: EmployeeCall): Clock => {
  // The offset is subtracted, so -600 puts the text ten hours ahead of UTC. The final Z is cut off
  // because the text then no longer means UTC.
  const offset = offsetOf(call);
  return (time) => new Date(time - offset * minute).toISOString().slice(0, -1);
};

/**
 * Somebody who is not a member gets the same 404 as for a key that does not exist.
 */
const own = ({ employee }: EmployeeCall, key: string): Conversation =>
  conversations().find((entry) => entry.GuidKey === key && entry.members.includes(employee.GuidKey)) ??
  refuse(404, 'This conversation does not exist any more.');

const getRecipients = ({ company, body }: EmployeeCall) => {
  const { Searchkey, ExcludeRecipientGuidKeys } = read(body, {
    Searchkey: optional(text),
    ExcludeRecipientGuidKeys: optional(list(text)),
  });
  // A missing search key becomes an empty text, which every name contains, so all employees of the
  // company are offered. Without a list of exclusions nobody is left out.
  return world.employees
    .filter(
      ({ companyId, GuidKey, FirstName, LastName }) =>
        companyId === company.id &&
        !ExcludeRecipientGuidKeys?.includes(GuidKey) &&
        `${FirstName} ${LastName}`.toLowerCase().includes((Searchkey ?? '').toLowerCase()),
    )
    .map(({ GuidKey, FirstName, LastName, hasAvatar, location, department, role }) => ({
      EmployeeGuidKey: GuidKey,
      FirstName,
      FamilyName: LastName,
      HasAvatar: hasAvatar,
      LDR: { Location: location, Department: department, Role: role },
    }));
};

const getConversations = (call: EmployeeCall) => {
  const { ConversationTake: take, ConversationSkip: skip } = read(call.body, {
    ConversationTake: number,
    ConversationSkip: number,
  });
  const key = call.employee.GuidKey;
  // Only the first page brings the badges up to date; scrolling further does not repeat the work.
  if (skip === 0) refreshBadges(key);
  return conversationsOf(key, ConversationType.chats)
    .slice(skip, skip + take)
    .map((entry) => toConversation(entry, key, clockOf(call)));
};

/**
 * Has two uses: with a key it pages through one conversation, without one it gives the last
 * message of each conversation of the type.
 */
const getMessages = (call: EmployeeCall) => {
  const { ConversationGuidKey, Take, Skip, Type } = read(call.body, {
    ConversationGuidKey: optional(filledText),
    Take: number,
    Skip: number,
    Type: conversationType,
  });
  const key = call.employee.GuidKey;
  const clock = clockOf(call);
  if (ConversationGuidKey) {
    const conversation = own(call, ConversationGuidKey);
    const all = messagesFor(conversation, key);
    // Skip counts back from the end of the list. With 100 messages, Skip 20 and Take 30, end is 80
    // and messages 50 to 79 are returned in their stored order. Both limits stop at 0, because
    // slice would read a negative number as counting from the end.
    const end = Math.max(all.length - Skip, 0);
    return all
      .slice(Math.max(end - Take, 0), end)
      .map((message) => toMessage(conversation, message, key, clock));
  }
  // Here Skip and Take count conversations from the front. slice(-1) gives an empty list for a
  // conversation without messages, so it adds nothing and a page can be shorter than Take.
  return conversationsOf(key, Type)
    .slice(Skip, Skip + Take)
    .flatMap((entry) => entry.messages.slice(-1).map((message) => toMessage(entry, message, key, clock)));
};

const createConversation = (call: EmployeeCall) => {
  const { Message, RecipientGuidKeys } = read(call.body, {
    Message: filledText,
    RecipientGuidKeys: list(filledText),
  });
  const { company, employee } = call;
  // Only the first recipient is used, and it must be somebody else in the caller's company; an
  // empty list finds nobody and is refused.
  const receiver = world.employees.find(
    ({ GuidKey, companyId }) => GuidKey === RecipientGuidKeys[0] && companyId === company.id,
  );
  if (!receiver || receiver.GuidKey === employee.GuidKey) return refuse(400, 'Nobody can get this message.');
  // Two people share one chat, so a second attempt to start one continues the first. Notifications
  // are left out by the type.
  let conversation = conversations().find(
    ({ type, members }) =>
      type === ConversationType.chats &&
      members.includes(employee.GuidKey) &&
      members.includes(receiver.GuidKey),
  );
  if (!conversation) {
    conversation = {
      GuidKey: newGuid(),
      companyId: company.id,
      type: ConversationType.chats,
      members: [employee.GuidKey, receiver.GuidKey],
      messages: [],
      olderCount: 0,
      deletedAt: {},
    };
    // Joins the shared list before the message is written, so the new chat can be found by its key
    // from then on.
    conversations().push(conversation);
  }
  const message = write(conversation, employee.GuidKey, Message);
  return {
    GuidKey: conversation.GuidKey,
    CreatedBy: employee.GuidKey,
    CreateConversationMessageResponseData: toMessage(conversation, message, employee.GuidKey, clockOf(call)),
  };
};

const createMessage = (call: EmployeeCall) => {
  const { ConversationGuidKey, ClientMessageGuidKey, Message } = read(call.body, {
    ConversationGuidKey: filledText,
    ClientMessageGuidKey: filledText,
    Message: filledText,
  });
  const conversation = own(call, ConversationGuidKey);
  const key = call.employee.GuidKey;
  // Sent again because the answer was lost.
  const known = conversation.messages.find(({ clientKey }) => clientKey === ClientMessageGuidKey);
  // The first copy is answered again and write is not called, so a repeated request adds no second
  // message. The client's key is compared only within this conversation.
  const message = known ?? write(conversation, key, Message, ClientMessageGuidKey);
  return toMessage(conversation, message, key, clockOf(call));
};

const deleteConversations = (call: EmployeeCall) => {
  const { ConversationGuidKeys, ConversationType: type } = read(call.body, {
    ConversationGuidKeys: optional(list(filledText)),
    ConversationType: optional(conversationType),
  });
  const key = call.employee.GuidKey;
  // A given type wins over the list of keys. All keys are checked by own before the loop starts,
  // so one wrong key refuses the call with nothing deleted.
  const gone =
    type === undefined
      ? (ConversationGuidKeys ?? []).map((guidKey) => own(call, guidKey))
      : conversationsOf(key, type);
  // No message is removed. The moment of the last one is noted under the caller's key only, or 0
  // if there is none, and the other member's entry is not touched.
  for (const entry of gone) {
    markRead(key, entry);
    entry.deletedAt[key] = entry.messages.at(-1)?.sentAt ?? 0;
  }
  refreshBadges(key);
  return { DeletedConversationGuidKeys: listOrNull(gone.map(({ GuidKey }) => GuidKey)) };
};

const markMessagesRead = (call: EmployeeCall) => {
  const { ConversationMessageGuids, ConversationType: type } = read(call.body, {
    ConversationMessageGuids: optional(list(filledText)),
    ConversationType: optional(conversationType),
  });
  const key = call.employee.GuidKey;
  // Both ways can be used in one call: first everything of a type, then the single messages below.
  if (type !== undefined) conversationsOf(key, type).forEach((entry) => markRead(key, entry));
  // A missing list gives an empty set, so the loop then marks nothing.
  const wanted = new Set(ConversationMessageGuids);
  for (const entry of conversations().filter(({ members }) => members.includes(key))) {
    // Of several listed messages in a conversation only the last is handed to markRead.
    // Conversations without the caller were filtered out, so a foreign key has no effect.
    const last = entry.messages.findLast(({ GuidKey }) => wanted.has(GuidKey));
    if (last) markRead(key, entry, last);
  }
  refreshBadges(key);
  return { Success: true };
};

const search = (call: EmployeeCall) => {
  const { Text, Type } = read(call.body, { Text: text, Type: oneOf(...Object.values(MessagesTab)) });
  const key = call.employee.GuidKey;
  const wanted = Text.trim().toLowerCase();
  const type = Type === MessagesTab.chats ? ConversationType.chats : ConversationType.notifications;
  // Offset is the place counted from the end: of ten messages the last has 1 and the first has 10.
  // Asking getMessages for that many with Skip 0 therefore reaches the match. The title is
  // searched as well as the text.
  const found = conversationsOf(key, type).flatMap((entry) => {
    const { Name } = toConversation(entry, key, clockOf(call));
    const all = messagesFor(entry, key);
    return all.flatMap((message, i) =>
      message.text.toLowerCase().includes(wanted) || message.title?.toLowerCase().includes(wanted)
        ? [{ entry, message, Name, Offset: all.length - i }]
        : [],
    );
  });
  // Matches of all conversations are mixed and sorted, newest first, before the cut, so the limit
  // drops the oldest ones.
  const Results = found
    .sort((a, b) => b.message.sentAt - a.message.sentAt)
    .slice(0, mostResults)
    .map(({ entry, message, Name, Offset }) => ({
      ConversationMessageGuidKey: message.GuidKey,
      ConversationGuidKey: entry.GuidKey,
      Name,
      Message: message.text,
      CreatedAtUTC: clockOf(call)(message.sentAt),
      Offset,
    }));
  return { Results: listOrNull(Results) };
};

export const messageRoutes = [
  tenant('POST /conversation/GetRecipients', getRecipients),
  tenant('POST /conversation/GetConversations', getConversations),
  tenant('POST /conversation/GetConversationMessages', getMessages),
  tenant('POST /conversation/CreateConversation', createConversation),
  tenant('POST /conversation/CreateConversationMessage', createMessage),
  tenant('POST /conversation/DeleteConversation', deleteConversations),
  tenant('POST /conversation/MarkConversationMessagesAsRead', markMessagesRead),
  tenant('POST /conversation/SearchConversationMessages', search),
];
