/*
 * Runs the messages page and its navigation buttons together against the app's real store, with
 * the service's answers replaced by name. The open helper resets the state, renders both
 * components under one Provider and lets the first load finish. The tests then press what a user
 * would press, and check the request bodies, the screen and messagesReducer. As the store is
 * shared by the tests, each of them has to begin with open.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { answerWith } from '@/core/answers.testing';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { fetchChats } from './actions';
import { at, chat, message } from './messages.testing';
import { MessagesNavButtons } from './MessagesNavButtons';
import { MessagesPage } from './MessagesPage';

// The page is rendered without a safe area provider, so the hook is replaced by one that gives
// zero insets.
jest.mock('react-native-safe-area-context', () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0, left: 0, right: 0 }),
}));

const { dispatch, getState } = store;
const held = () => getState().messagesReducer;
/**
 * Presses the element at index row among those with this test ID. The async act lets promises
 * started by the press settle before the test goes on; the exclamation mark is for the compiler
 * only, so a wrong index fails at the press.
 */
const press = (id: string, row = 0) => act(async () => void fireEvent.press(screen.getAllByTestId(id)[row]!));

/**
 * Newest first, one chat for each case: Zoe and Kim are unread, Leo's last message is the user's
 * own, and Ivy's has been read. That makes two unread dots, at rows 0 and 3.
 */
const chats = [
  chat('Zoe', message('z', 3)),
  chat('Leo', message('l', 2, { IsOwner: true })),
  chat('Ivy', message('i', 1, { ReadAtUTC: at(2) })),
  chat('Kim', message('k', 0)),
];

/**
 * Takes answers by request name, each a value, an Error or a function of the request body. They
 * are spread last, so a test's own answer replaces the default of the same name.
 */
async function open(answers: Record<string, any>) {
  const asked = answerWith({ GetConversations: chats, GetConversationMessages: [], ...answers });
  dispatch({ type: 'CLEAR_INITIAL_DATA' });
  // Tab 0 is the chats tab. The tab lives in the store's routerReducer, so it would otherwise stay
  // where an earlier test left it.
  dispatch({ type: 'SET_MESSAGES_TAB', page: 0 });
  // Without this feature the navigation bar has no Select button, and the tests that press it
  // would find nothing.
  dispatch({ type: 'USER.SET_FEATURES', payload: ['messagesBulkActions'] });
  navigator.resetTo({ ..._navPages.MessagesPage });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  const view = render(
    <Provider store={store}>
      <MessagesNavButtons />
      <MessagesPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  // An empty async act gives the load started by the first render time to be answered and drawn.
  await act(async () => undefined);
  return {
    // Gives the bodies of the requests of one name, in the order they were sent; an empty array
    // means that none was sent.
    asked: (name: string) => asked.filter((one) => one.name === name).map(({ body }) => body),
    ...view,
  };
}

test('several chats are read and deleted, and the number of deleted ones is told once', async () => {
  const { asked } = await open({
    MarkConversationMessagesAsRead: { Success: true },
    // Answers with the very keys that were asked for, so that what is reported as deleted follows
    // the selection.
    DeleteConversation: ({ ConversationGuidKeys }: any) => ({
      DeletedConversationGuidKeys: ConversationGuidKeys,
    }),
  });
  expect(screen.getAllByTestId('unread-dot')).toHaveLength(2);
  // The long press starts the selection with Leo's row already in it.
  fireEvent(screen.getAllByTestId('chat')[1]!, 'longPress');
  // What the user wrote can't be unread.
  expect(screen.getByTestId('bulk-read-button')).toBeDisabled();
  // Adds Zoe to Leo. Reading is now possible, and the request names just 'z', as Leo's message is
  // the user's own. Kim's dot is the one that is left.
  await press('chat', 0);
  await press('bulk-read-button');
  expect(asked('MarkConversationMessagesAsRead')).toEqual([{ ConversationMessageGuids: ['z'] }]);
  expect([held().isMessagesBulkActionsMode, screen.getAllByTestId('unread-dot')]).toEqual([
    false,
    [expect.anything()],
  ]);

  await press('select-button');
  await press('chat', 0);
  await press('chat', 1);
  await press('bulk-delete-button');
  expect(screen.getByText('2 chats have been deleted.')).toBeTruthy();
  await act(async () => void fireEvent.press(screen.getByText('Got it')));
  // Closing the message sets the count back to 0, so it is not told again. Of the four chats, the
  // two that were not selected remain.
  expect([held().totalChatsDeleted, held().chats.length]).toEqual([0, 2]);
});

test('deleting all asks first', async () => {
  const { asked } = await open({ DeleteConversation: { DeletedConversationGuidKeys: ['Zoe'] } });
  // No row is pressed after this, so the delete button stands for all chats and has to be
  // confirmed.
  await press('select-button');
  await press('bulk-delete-button');
  // Two elements read Cancel now: index 0 is the navigation bar's button, which is rendered first,
  // and index 1 belongs to the question.
  await act(async () => void fireEvent.press(screen.getAllByText('Cancel')[1]!));
  // Backing out sends no request and keeps the selection mode, so the button can be pressed again.
  expect([asked('DeleteConversation'), held().isMessagesBulkActionsMode]).toEqual([[], true]);
  await press('bulk-delete-button');
  await act(async () => void fireEvent.press(screen.getByText('Delete')));
  // Deleting all sends the conversation type instead of a list of keys.
  expect(asked('DeleteConversation')).toEqual([{ ConversationType: 0 }]);
  // One that is gone is seen to be gone.
  expect([held().totalChatsDeleted, held().isMessagesBulkActionsMode]).toEqual([0, false]);
});

test('a page that goes away takes the selection and the open search along', async () => {
  const { unmount } = await open({});
  await press('select-button');
  // Dispatched directly, because the navigation bar shows Cancel instead of the search icon during
  // a selection.
  act(() => void dispatch({ type: 'TOGGLE_CHATS_SEARCH' }));
  unmount();
  expect(held()).toMatchObject({ isMessagesBulkActionsMode: false, isChatsSearchVisible: false });
});

test('a list that cannot be loaded offers another try, and an empty one a first message', async () => {
  await open({ GetConversations: new Error('cut') });
  // Replaces the failing answer before the second try, which then loads an empty list.
  answerWith({ GetConversations: [] });
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
  expect(screen.getByTestId('floating-button')).toBeTruthy();
});

test('a refresh of a list whose end is in sight asks for nothing else', async () => {
  const { asked } = await open({});
  fireEvent(screen.getByTestId('swipe-messages'), 'endReached');
  await act(async () => void dispatch(fetchChats()));
  // The two zeros are the load on opening and the refresh. A request for a further page would add
  // an entry with a skip above 0.
  expect(asked('GetConversations').map(({ ConversationSkip }) => ConversationSkip)).toEqual([0, 0]);
});

test('a new chat tells colleagues of the same name apart', async () => {
  const colleague = (EmployeeGuidKey: string, FirstName: string, Role: string) => ({
    EmployeeGuidKey,
    FirstName,
    FamilyName: 'Lee',
    LDR: { Role, Department: 'Cafe', Location: null },
  });
  await open({
    GetRecipients: [
      colleague('a', 'Sam', 'Cook'),
      colleague('b', 'Sam', 'Waiter'),
      colleague('c', 'Zoe', 'Chef'),
    ],
  });
  // The floating button opens the new chat, where the recipients are loaded; hence the awaited
  // find in the next step.
  await press('floating-button');
  expect(await screen.findByText('Cook, Cafe')).toBeTruthy();
  // Both Sam Lees show role and department, since the name alone does not tell them apart. Zoe Lee
  // is the one of her name, so 'Chef, Cafe' is not shown.
  expect([screen.queryByText('Waiter, Cafe'), screen.queryByText('Chef, Cafe')]).toEqual([
    expect.anything(),
    null,
  ]);
});

test('a found message opens its chat at that place', async () => {
  const found = { ConversationMessageGuidKey: 'old', ConversationGuidKey: 'Zoe', Name: 'Zoe', Offset: 400 };
  const { asked } = await open({
    SearchConversationMessages: { Results: [{ ...found, Message: 'The pier is open', CreatedAtUTC: at(1) }] },
  });
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Search' })));
  // The search field does not have to be there at once after the press, so the test waits for it.
  const field = await waitFor(() => screen.getByTestId('input'));
  // Three changes without a pause lead to one request, with the last text.
  for (const text of ['p', 'pi', 'pier']) fireEvent.changeText(field, text);
  const hit = await screen.findByText(/The/);
  expect(asked('SearchConversationMessages')).toEqual([{ Text: 'pier', Type: 0 }]);
  await act(async () => void fireEvent.press(hit));
  // The hit's Offset of 400 becomes messagesOffset, by which the dialog opens at the found message
  // and not at the newest one.
  expect(getState().routerReducer.route).toMatchObject({
    title: 'Dialog',
    navTitle: 'Zoe',
    data: { chatGuidKey: 'Zoe', messagesOffset: 400, isSearching: true },
  });
  // The search is closed, but its text is kept for the dialog that was opened from it.
  expect(held()).toMatchObject({ isChatsSearchVisible: false, searchFilter: 'pier' });
});
