import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { setAppState } from '@/core/appActions';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { toDialog, type DialogData } from '../dialog';
import { at, chat, message } from '../messages.testing';
import { Dialog } from './Dialog';

jest.mock('@/platform/randomUuid', () => ({ randomUuid: () => `${Math.random()}` }));

const { dispatch, getState } = store;
const ofZoe = { chatGuidKey: 'zoe', recipientName: 'Zoe Adler' };
const toSol = { chatGuidKey: null, recipientGuidKey: 'sol', recipientName: 'Sol Vega' };

beforeEach(() => {
  dispatch({ type: 'CLEAR_INITIAL_DATA' });
  navigator.resetTo({ ..._navPages.MessagesPage });
});

async function open(data: DialogData) {
  navigator.push(toDialog(data));
  const route = navigator.getCurrentRoutes().at(-1) as Route<DialogData>;
  const view = render(
    <Provider store={store}>
      <Dialog testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  await act(async () => undefined);
  return view;
}

const field = () => screen.getByTestId('message-field');
const write = async (text: string) => {
  fireEvent.changeText(field(), text);
  await act(async () => void fireEvent.press(screen.getByTestId('send-button')));
};
const alert = () => getState().alertReducer.alertText;

test('an earlier chat that is answered last neither shows nor is read here', async () => {
  const slow = later<object>();
  const asked = answerWith({
    GetConversationMessages: ({ ConversationGuidKey }: any) =>
      ConversationGuidKey === 'leo' ? slow.answer() : [message('From Zoe', 1)],
    MarkConversationMessagesAsRead: { Success: true },
  });
  const { unmount } = await open({ chatGuidKey: 'leo', recipientName: 'Leo Marsh' });
  unmount();
  await open(ofZoe);
  await act(async () => slow.give([message('From Leo', 2)]));
  expect(screen.getByText('From Zoe')).toBeTruthy();
  expect(screen.queryByText('From Leo')).toBeNull();
  const read = asked.filter(({ name }) => name === 'MarkConversationMessagesAsRead');
  expect(read.map(({ body }) => body)).toEqual([{ ConversationMessageGuids: ['From Zoe'] }]);
});

test('a chat that cannot be loaded says so and tries again, and keeps nothing of the last one', async () => {
  dispatch({
    type: 'FETCH_CHAT_MESSAGES.SUCCESS',
    payload: { messages: [message('From Leo', 2, { ConversationGuidKey: 'leo' })], isSearching: false },
  });
  const answers: Record<string, any> = { GetConversationMessages: new Error('cut') };
  answerWith(answers);
  await open(ofZoe);
  expect(screen.queryByText('From Leo')).toBeNull();
  answers.GetConversationMessages = [message('From Zoe', 1, { IsOwner: true })];
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
  expect(screen.getByText('From Zoe')).toBeTruthy();
});

test('the first message that was not sent comes back; sent again it makes the chat in place', async () => {
  const answers: Record<string, any> = {
    CreateConversation: { Success: false, Message: 'Sol has left' },
    GetConversations: [],
    GetConversationMessages: [message('m1', 1, { Message: 'Hi Sol', IsOwner: true })],
  };
  const asked = answerWith(answers);
  await open(toSol);
  await write(' Hi Sol ');
  expect(field().props.value).toBe('Hi Sol');
  expect(alert()).toBe('Sol has left');

  answers.CreateConversation = {
    GuidKey: 'chat-with-sol',
    CreatedBy: 'ava',
    CreateConversationMessageResponseData: message('m1', 1, { Message: 'Hi Sol' }),
  };
  await write('Hi Sol');
  expect(field().props.value).toBe('');
  expect(screen.getAllByTestId('own-message')).toHaveLength(1);
  // Pushes for the conversation find it open.
  expect(getState().routerReducer.route).toMatchObject({
    title: 'Dialog',
    navTitle: 'Sol Vega',
    data: { chatGuidKey: 'chat-with-sol' },
  });
  expect(asked.at(-1)).toMatchObject({ body: { ConversationGuidKey: 'chat-with-sol', Take: 10, Skip: 0 } });
});

test('blanks alone are not sent and block nothing', async () => {
  const asked = answerWith({});
  await open(toSol);
  await write('  ');
  expect([asked, field().props.value]).toEqual([[], '']);
  fireEvent.changeText(field(), 'Hi');
  expect(field().props.value).toBe('Hi');
});

test.each([
  ['in a chat', ofZoe, 'zoe'],
  ['that makes the chat', toSol, 'sol'],
])('a message %s whose answer was lost is found, though it was replied to', async (_name, data, key) => {
  const sent: any[] = [];
  const lose = (body: any) => {
    sent.push(body);
    return new Error('cut');
  };
  const reply = message('Fine', 2, { CreatedAtUTC: new Date().toISOString() });
  const stored = () =>
    sent.map(({ Message, ClientMessageGuidKey }) => ({
      ...reply,
      GuidKey: 'm1',
      Message,
      ClientMessageGuidKey,
      IsOwner: true,
    }));
  answerWith({
    GetConversationMessages: () => [...stored(), ...(sent.length ? [reply] : [])],
    CreateConversationMessage: lose,
    CreateConversation: lose,
    GetConversations: () => [
      chat('c', reply, { GuidKey: key, Recipients: [{ GuidKey: key, Recipient: '' }] }),
    ],
    MarkConversationMessagesAsRead: { Success: true },
  });
  await open(data);
  await write('On my way');
  expect(screen.getAllByText('On my way')).toHaveLength(1);
  expect(screen.getAllByTestId('mark-sent')).toHaveLength(1);
  expect([field().props.value, alert(), sent.length]).toEqual(['', '', 1]);
});

test('what arrives while nobody sees the app is read when it comes back', async () => {
  const read: string[] = [];
  const messages = [message('Seen', 1)];
  answerWith({
    GetConversationMessages: () =>
      messages.map((one) => ({ ...one, ReadAtUTC: read.includes(one.GuidKey!) ? at(5) : null })),
    MarkConversationMessagesAsRead: ({ ConversationMessageGuids }: any) => {
      read.push(...ConversationMessageGuids);
      return { Success: true };
    },
  });
  await open(ofZoe);
  await act(async () => void dispatch(setAppState('background')));
  messages.push(message('Unseen', 2));
  const pushed = { isActiveChat: true, chat: chat('zoe', message('Unseen', 2)) };
  await act(async () => void dispatch({ type: 'ADD_CHAT_MESSAGE', payload: pushed }));
  expect(read).toEqual(['Seen']);
  await act(async () => void dispatch(setAppState('active')));
  expect(read).toEqual(['Seen', 'Unseen']);
});

test('the words that were searched for are marked, also at the second try, and only on that visit', async () => {
  dispatch({ type: 'SEARCH_MESSAGES.SUCCESS', payload: { results: [], text: 'pier' } });
  const answers: Record<string, any> = { GetConversationMessages: new Error('cut') };
  answerWith(answers);
  const { unmount } = await open({ ...ofZoe, isSearching: true, messagesOffset: 35 });
  answers.GetConversationMessages = [message('m1', 1, { Message: 'The pier is open', IsOwner: true })];
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
  expect(screen.getByText('pier')).toBeTruthy();
  unmount();
  await open(ofZoe);
  expect(screen.queryByText('pier')).toBeNull();
});

test('a chat without messages is empty, and does not load for ever', async () => {
  answerWith({ GetConversationMessages: [] });
  await open(ofZoe);
  expect(screen.queryByTestId('loader')).toBeNull();
  expect(field()).toBeTruthy();
});
