/*
 * Runs the reducer once per case and compares the fields that the case expects. The cases centre
 * on races: pages, pushes, answers and receipts that arrive in an awkward order must neither lose
 * a message nor show it twice. Keys tell messages apart, and the minutes give their order, so m3
 * at minute 3 is newer than m2. The constants below follow one message, "Hi" in chat a, from
 * sending to its answer.
 */
import { initialState } from '@/core/state';
import type { MessagesState } from '@/core/state/messages';

import { at, chat, message } from './messages.testing';
import { messagesReducer } from './reducer';

const own = { IsOwner: true };
/**
 * Ties a message to chat a. The builder names no conversation by itself, so in the deletion case
 * n2 stays while n1 and n3 go with their chat.
 */
const inA = { ConversationGuidKey: 'a' };
/**
 * What the failure and success actions carry back. The client key "sent" is what links it to the
 * shown row and to the answer.
 */
const sending = { ConversationGuidKey: 'a', ClientMessageGuidKey: 'sent', Message: 'Hi' };
/**
 * The row on screen before the answer. Its time is written in another form than the service's, so
 * sorting the plain strings would misplace it: "Wed" comes after each string that starts with a
 * digit.
 */
const shown = { ...sending, ...own, isSending: true, CreatedAtUTC: 'Wed Mar 04 2026 09:05:00' };
/**
 * The answer has a key of its own, m5, and repeats the client key. A load that brings it must
 * therefore replace the shown row instead of adding a second one.
 */
const answer = message('m5', 5, { ClientMessageGuidKey: 'sent', Message: 'Hi' });
/**
 * The string from at has no zone, so Date reads it as local time, and toISOString writes the same
 * instant in UTC. On a machine two hours ahead, minute 3 becomes 07:03 with a Z at the end.
 */
const zoned = (minutes: number) => new Date(at(minutes)).toISOString();

/**
 * Used for both the held and the expected state, so a case names just the fields it is about.
 */
type Changes = Partial<MessagesState>;

/** What is held, what happens, and what is held then. */
const cases: [string, Changes, { type: string; [field: string]: unknown }, Changes][] = [
  [
    'a fetched chat replaces the held one, and the newest comes first whatever the form of its time',
    { chats: [chat('a', message('m1', 1)), chat('b', message('m2', 2))] },
    {
      type: 'FETCH_CHATS.SUCCESS',
      payload: [chat('a', message('m3', 3, { CreatedAtUTC: zoned(3) }), { Name: 'Renamed' })],
    },
    {
      chats: [
        chat('a', message('m3', 3, { CreatedAtUTC: zoned(3) }), { Name: 'Renamed' }),
        chat('b', message('m2', 2)),
      ],
    },
  ],
  [
    'a page that was written before a push does not take its message away, nor what was read meanwhile',
    { chats: [chat('a', message('pushed', 9)), chat('b', message('m2', 2, { ReadAtUTC: at(8) }))] },
    {
      type: 'FETCH_CHATS.SUCCESS',
      payload: [chat('a', message('m1', 1)), chat('b', message('m2', 2))],
    },
    { chats: [chat('a', message('pushed', 9)), chat('b', message('m2', 2, { ReadAtUTC: at(8) }))] },
  ],
  [
    'a refresh drops what is gone, and keeps what came while it was on its way',
    { chats: [chat('c', message('m9', 9)), chat('a', message('m3', 3)), chat('b', message('m2', 2))] },
    { type: 'FETCH_CHATS.SUCCESS', payload: [chat('b', message('m2', 2))], asked: ['m3', 'm2'] },
    { chats: [chat('c', message('m9', 9)), chat('b', message('m2', 2))] },
  ],
  [
    'a notification read on another phone is read here after a refresh',
    { notifications: [message('n1', 1)] },
    { type: 'FETCH_NOTIFICATIONS.SUCCESS', payload: [message('n1', 1, { ReadAtUTC: at(2) })] },
    { notifications: [message('n1', 1, { ReadAtUTC: at(2) })] },
  ],
  [
    'a notification that was fetched before its push stands there once',
    { notifications: [message('n2', 2), message('n1', 1)] },
    { type: 'ADD_NOTIFICATION_MESSAGE', data: chat('talk', message('n2', 2)) },
    { notifications: [message('n2', 2, { ConversationGuidKey: 'talk' }), message('n1', 1)] },
  ],
  [
    'a push for the open chat joins it, and nobody finds the chat unread',
    { chats: [chat('b', message('m2', 2))], chatMessages: [message('m1', 1, inA)] },
    {
      type: 'ADD_CHAT_MESSAGE',
      payload: { isActiveChat: true, chat: chat('a', message('m3', 3)) },
    },
    {
      chats: [chat('a', message('m3', 3, { ...inA, ReadAtUTC: at(3) })), chat('b', message('m2', 2))],
      chatMessages: [message('m1', 1, inA), message('m3', 3, { ...inA, isSending: false })],
    },
  ],
  [
    'a confirmed message keeps its place, and its chat comes first',
    {
      chats: [chat('b', message('m4', 4)), chat('a', message('m1', 1))],
      chatMessages: [message('m1', 1, inA), shown, message('m6', 6, inA)],
    },
    { type: 'CREATE_CHAT_MESSAGE.SUCCESS', payload: { tempChatMessage: sending, baseChatMessage: answer } },
    {
      chats: [chat('a', { ...answer, ...own, ...inA, isSending: false }), chat('b', message('m4', 4))],
      chatMessages: [
        message('m1', 1, inA),
        { ...answer, ...own, ...inA, isSending: false },
        message('m6', 6, inA),
      ],
    },
  ],
  [
    'a message that is confirmed after another chat was opened stays out of it',
    { chatMessages: [message('m1', 1, { ConversationGuidKey: 'b' })] },
    { type: 'CREATE_CHAT_MESSAGE.SUCCESS', payload: { tempChatMessage: sending, baseChatMessage: answer } },
    { chatMessages: [message('m1', 1, { ConversationGuidKey: 'b' })] },
  ],
  [
    'a load keeps what is being sent and what came while it was on its way, and nothing of another chat',
    {
      chatMessages: [
        message('m0', 0, { ConversationGuidKey: 'b' }),
        message('m1', 1, inA),
        message('m7', 7, inA),
        shown,
      ],
    },
    {
      type: 'FETCH_CHAT_MESSAGES.SUCCESS',
      payload: { messages: [message('m2', 2, inA), message('m3', 3, inA)], isSearching: false },
    },
    { chatMessages: [message('m2', 2, inA), message('m3', 3, inA), message('m7', 7, inA), shown] },
  ],
  [
    'a load that brings the sent message itself shows it once',
    { chatMessages: [shown] },
    {
      type: 'FETCH_CHAT_MESSAGES.SUCCESS',
      payload: { messages: [{ ...answer, ...inA }], isSearching: false },
    },
    { chatMessages: [{ ...answer, ...inA }] },
  ],
  [
    'a message that was not sent goes alone, and its text comes back above what was typed since',
    {
      chatMessages: [message('m1', 1, inA), shown, { ...shown, ClientMessageGuidKey: 'next' }],
      drafts: { a: 'More' },
    },
    { type: 'CREATE_CHAT_MESSAGE.FAILURE', payload: sending },
    {
      chatMessages: [message('m1', 1, inA), { ...shown, ClientMessageGuidKey: 'next' }],
      drafts: { a: 'Hi\nMore' },
    },
  ],
  [
    'a receipt turns the ticks of its message and of no other',
    { chatMessages: [message('m1', 1, own), message('m2', 2, own)] },
    {
      type: 'UPDATE_CHAT_MESSAGE_STATUS',
      data: { ConversationMessageGuidKey: 'm2', Recipients: [{ DeliveredAtUTC: at(3), ReadAtUTC: null }] },
    },
    {
      chatMessages: [
        message('m1', 1, own),
        message('m2', 2, { ...own, DeliveredAtUTC: at(3), isSending: false }),
      ],
    },
  ],
  [
    'a deleted conversation takes all its messages along',
    {
      notifications: [message('n1', 1, inA), message('n2', 2), message('n3', 3, inA)],
      chatMessages: [message('m1', 1, inA)],
    },
    { type: 'DELETE_NOTIFICATIONS.SUCCESS', payload: { DeletedConversationGuidKeys: ['a', 'b'] } },
    { notifications: [message('n2', 2)], chatMessages: [], totalNotificationsDeleted: 2 },
  ],
];

test.each(cases)('%s', (_name, held, action, expected) => {
  // The held fields lie over the initial state, so a handler that reads a field the case leaves
  // out, such as drafts or doubtful, still finds its starting value.
  const state = messagesReducer({ ...initialState.messagesReducer, ...held }, action);
  // Fields outside the expected ones are not looked at. In the refresh case, for example, only
  // chats is compared, and the loading flags are left open.
  for (const [name, value] of Object.entries(expected)) {
    // Lists must agree in order and length, which is how the cases prove that the newest chat
    // comes first. A property that is undefined counts as missing for toEqual.
    expect(state[name as keyof MessagesState]).toEqual(value);
  }
});
