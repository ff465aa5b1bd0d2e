/*
 * Tests the messages thunks on a store of their own, with the service's answers replaced by name.
 * Most of it is about order: answers that arrive after a deletion, after a newer search, or not at
 * all. Where order matters, a test holds an answer back with later, starts the slow work without
 * awaiting it, does the other work, and then gives the answer.
 */
import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { MessagesTab } from '@/core/codes';
import type { AppThunk } from '@/core/store';
import { makeTestStore } from '@/core/testStore.testing';

import * as actions from './actions';
import { fetchChatMessages } from './conversation/actions';
import { at, chat, message } from './messages.testing';
import { searchMessages } from './search/actions';

/**
 * Each call makes a new store with a signed-in user, so nothing carries over between tests. The
 * argument fills in messagesReducer.
 */
const makeStore = (messages = {}) =>
  makeTestStore({ userReducer: { sessionToken: 'harbour' }, messagesReducer: messages });

test('a page without its lists is made good, and a short one is the last', async () => {
  const asked = answerWith({ GetConversations: [{ GuidKey: 'a', Messages: null, Recipients: null }] });
  const { dispatch, getState } = makeStore({ chats: [chat('b', message('m1', 1))] });
  // Asks for 20 rows after the first. One row comes back, fewer than a full page, so the list
  // counts as loaded to its end, and the row is added behind 'b'.
  await dispatch(actions.fetchChats(20, 1));
  expect(asked[0]!.body).toEqual({ ConversationTake: 20, ConversationSkip: 1 });
  expect(getState().messagesReducer).toMatchObject({
    chats: [{ GuidKey: 'b' }, { GuidKey: 'a', Messages: [], Recipients: [] }],
    isAllChatsLoaded: true,
    isFetchingChats: false,
  });
});

/**
 * Two conversations for the rows below: 'a' is deleted while the load is under way, and 'b' has to
 * survive it.
 */
const inA = { ConversationGuidKey: 'a' };
const inB = { ConversationGuidKey: 'b' };

// Each row has the name of the list in messagesReducer, the load, the late answer, and the keys
// that should be left. The thunks are merely created here and send nothing until they are
// dispatched. Search hits have no GuidKey, so the surviving one shows up as undefined.
test.each([
  ['chats', actions.fetchChats(), [chat('a', message('m1', 1)), chat('b', message('m2', 2))], ['b']],
  // The deleted conversation has more messages than the phone has loaded.
  [
    'notifications',
    actions.fetchNotifications(20, 20),
    [message('m1', 1, inA), message('m2', 2, inB)],
    ['m2'],
  ],
  ['chatMessages', fetchChatMessages('a'), [message('m1', 1)], []],
  ['searchedMessages', searchMessages('m', MessagesTab.chats), { Results: [inA, inB] }, [undefined]],
] as const)('what is deleted while %s load does not come back with them', async (name, load, old, left) => {
  // One held-back answer serves all three kinds of load, as each row of the table uses one of
  // them.
  const page = later<object>();
  const answers: Record<string, unknown> = {
    GetConversations: page.answer,
    GetConversationMessages: page.answer,
    SearchConversationMessages: page.answer,
    // The second load of chats starts after the deletion, and the watch covers only deletions made
    // after a load began. Given the old page, it would bring 'a' back, so it gets an empty list.
    DeleteConversation: () => {
      // An emptied list asks again.
      answers.GetConversations = [];
      return { DeletedConversationGuidKeys: ['a'] };
    },
  };
  answerWith(answers);
  const { dispatch, getState } = makeStore();
  // Has to start before the deletion and must not be awaited yet, since its answer is given
  // further down.
  const loading = dispatch(load as AppThunk<Promise<unknown>>);
  await dispatch(actions.deleteChats(['a']));
  page.give(old);
  await loading;
  const held: { GuidKey?: string }[] = getState().messagesReducer[name];
  expect(held.map(({ GuidKey }) => GuidKey)).toEqual(left);
});

// Only the newest message of a chat decides whether it is unread. Of the three chats, just 'a'
// gets a date: 'b' was written by the user, and 'c' keeps the date it had.
test('marking all as read stamps what others wrote, and a bulk action ends the selection even when it fails', async () => {
  const asked = answerWith({ MarkConversationMessagesAsRead: { Success: true } });
  const {
    dispatch,
    getState,
    actions: seen,
  } = makeStore({
    isMessagesBulkActionsMode: true,
    chats: [
      chat('a', message('unread', 3)),
      chat('b', message('own', 2, { IsOwner: true })),
      chat('c', message('read', 1, { ReadAtUTC: at(2) })),
    ],
  });
  await dispatch(actions.markChatMessagesAsRead([], true));
  expect(asked[0]!.body).toEqual({ ConversationType: 0 });
  const [unread, own, read] = getState().messagesReducer.chats.map(({ Messages }) => Messages[0]!.ReadAtUTC);
  expect([unread, own, read]).toEqual([expect.any(String), null, at(2)]);

  answerWith({ DeleteConversation: { Success: false } });
  // Marking has ended the selection, and without one the deletion would run with no loader to look
  // for.
  dispatch(actions.enableBulkActions());
  // Emptied in place, as this array is the store's own record. The marking ran under the loader
  // too, and its actions would satisfy the check below.
  seen.length = 0;
  await dispatch(actions.deleteChats(['a']));
  expect(seen.map(({ type }) => type)).toEqual(
    expect.arrayContaining(['SHOW_GLOBAL_LOADER', 'HIDE_GLOBAL_LOADER', 'DISABLE_MESSAGES_BULK_ACTIONS']),
  );
  expect(getState().messagesReducer).toMatchObject({
    isMessagesBulkActionsMode: false,
    totalChatsDeleted: 0,
  });
  expect(getState().messagesReducer.chats).toHaveLength(3);
});

// With the answer lost, the list is loaded to find out. An empty list still counts as loaded,
// because an empty array is truthy, so 'a' is taken as deleted. If 'a' is still there, the
// deletion has failed and an alert with some text is expected.
test.each([
  ['says that it is gone', [], [], ''],
  ['still has it', [chat('a', message('m1', 1))], ['a'], expect.stringMatching(/./)],
])('after a lost answer to a deletion the list %s', async (_name, list, left, alert) => {
  answerWith({ DeleteConversation: new Error('cut'), GetConversations: list });
  const { dispatch, getState } = makeStore({ chats: [chat('a', message('m1', 1))] });
  await dispatch(actions.deleteChats(['a']));
  expect(getState().messagesReducer.chats.map(({ GuidKey }) => GuidKey)).toEqual(left);
  expect(getState().alertReducer.alertText).toEqual(alert);
});

test('an earlier search that is answered last does not stand under the new text', async () => {
  const slow = later<object>();
  const found = (key: string) => ({ Results: [{ ConversationMessageGuidKey: key }] });
  answerWith({
    // Just the search for 'ro' waits; any other text is answered at once with a hit whose key is
    // the text itself.
    SearchConversationMessages: ({ Text }: any) => (Text === 'ro' ? slow.answer() : found(Text)),
  });
  const { dispatch, getState } = makeStore();
  const first = dispatch(searchMessages('ro', MessagesTab.chats));
  await dispatch(searchMessages('roster', MessagesTab.chats));
  slow.give(found('ro'));
  // Without this wait the state would be checked before the late answer had a chance to do harm.
  await first;
  expect(getState().messagesReducer).toMatchObject({
    searchedMessages: [{ ConversationMessageGuidKey: 'roster' }],
    searchFilter: 'roster',
    isSearchingMessages: false,
  });
});
