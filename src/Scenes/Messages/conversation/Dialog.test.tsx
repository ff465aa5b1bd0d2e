/*
 * Runs the conversation screen against the real store and navigator, with the answers to service
 * calls scripted by name. Tests open a route, write and press as a person would, then compare the
 * field, the messages on screen and what the service was asked or has stored. For sends that fail
 * without the phone knowing whether they arrived, makeService adds a small service with memory and
 * a line that can be cut in several ways. Store and navigator outlive a single test, so both are
 * reset before each.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { setAppState, setInternetStatus } from '@/core/appActions';
import type { ConversationMessage } from '@/core/state/messages';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { fetchChats } from '../actions';
import { redirectToDialog, toDialog, type DialogData } from '../dialog';
import { at, chat, message } from '../messages.testing';
import { Dialog } from './Dialog';

// Keys have to differ from call to call, because makeService recognises a repeated send by its
// key.
jest.mock('@/platform/randomUuid', () => ({ randomUuid: () => `${Math.random()}` }));

const { dispatch, getState } = store;
/**
 * The first has a conversation key and opens an existing chat; toSol names only the recipient, so
 * its first message has to create one.
 */
const ofZoe = { chatGuidKey: 'zoe', recipientName: 'Zoe Adler' };
const toSol = { chatGuidKey: null, recipientGuidKey: 'sol', recipientName: 'Sol Vega' };

beforeEach(() => {
  dispatch({ type: 'CLEAR_INITIAL_DATA' });
  navigator.resetTo({ ..._navPages.MessagesPage });
});

/**
 * The route is pushed first because show renders whichever route is on top.
 */
async function open(data: DialogData) {
  navigator.push(toDialog(data));
  return show();
}

async function show() {
  const route = navigator.getCurrentRoutes().at(-1) as Route<DialogData>;
  const view = render(
    <Provider store={store}>
      <Dialog testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  // Lets the first load settle before the test looks at the screen.
  await act(async () => undefined);
  return view;
}

const field = () => screen.getByTestId('message-field');
/**
 * The press runs inside an async act, so answers that are ready at once are handled before write
 * returns. Those held back with later stay open.
 */
const write = async (text: string) => {
  fireEvent.changeText(field(), text);
  await act(async () => void fireEvent.press(screen.getByTestId('send-button')));
};
const alert = () => getState().alertReducer.alertText;

test('an earlier chat that is answered last neither shows nor is read here', async () => {
  // Leo's answer is held until Zoe's chat is open, so it arrives for a screen that is gone.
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
  // One request with Zoe's message alone: the late answer must not mark Leo's message as read.
  expect(read.map(({ body }) => body)).toEqual([{ ConversationMessageGuids: ['From Zoe'] }]);
});

test('a chat that cannot be loaded says so and tries again, and keeps nothing of the last one', async () => {
  // Leaves a message of another chat in the store, as an earlier visit would.
  dispatch({
    type: 'FETCH_CHAT_MESSAGES.SUCCESS',
    payload: { messages: [message('From Leo', 2, { ConversationGuidKey: 'leo' })], isSearching: false },
  });
  // This object is changed in place below, so the second try gets the new answer without another
  // answerWith.
  const answers: Record<string, any> = { GetConversationMessages: new Error('cut') };
  answerWith(answers);
  await open(ofZoe);
  expect(screen.queryByText('From Leo')).toBeNull();
  answers.GetConversationMessages = [message('From Zoe', 1, { IsOwner: true })];
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
  expect(screen.getByText('From Zoe')).toBeTruthy();
});

test('the first message that was not sent comes back; sent again it makes the chat in place', async () => {
  // Success false is an answer and not a cut line: the service refuses, and its text goes to the
  // alert.
  const answers: Record<string, any> = {
    CreateConversation: { Success: false, Message: 'Sol has left' },
    GetConversations: [],
    GetConversationMessages: [message('m1', 1, { Message: 'Hi Sol', IsOwner: true })],
  };
  const asked = answerWith(answers);
  await open(toSol);
  await write(' Hi Sol ');
  // The text comes back without the blanks that were typed around it.
  expect(field().props.value).toBe('Hi Sol');
  expect(alert()).toBe('Sol has left');

  answers.CreateConversation = {
    GuidKey: 'chat-with-sol',
    CreatedBy: 'ava',
    CreateConversationMessageResponseData: message('m1', 1, { Message: 'Hi Sol' }),
  };
  await write('Hi Sol');
  expect(field().props.value).toBe('');
  // The answer to the send and the first page of the new chat both hold m1, which must be shown
  // once.
  expect(screen.getAllByTestId('own-message')).toHaveLength(1);
  // Pushes for the conversation find it open.
  expect(getState().routerReducer.route).toMatchObject({
    title: 'Dialog',
    navTitle: 'Sol Vega',
    data: { chatGuidKey: 'chat-with-sol' },
  });
  // The last request asks for the first page of the chat just made: ten messages, none skipped.
  expect(asked.at(-1)).toMatchObject({ body: { ConversationGuidKey: 'chat-with-sol', Take: 10, Skip: 0 } });
});

test('blanks alone are not sent and block nothing', async () => {
  const asked = answerWith({});
  await open(toSol);
  await write('  ');
  // No request goes out and the field is emptied. Typing afterwards shows that the empty send has
  // not locked it.
  expect([asked, field().props.value]).toEqual([[], '']);
  fireEvent.changeText(field(), 'Hi');
  expect(field().props.value).toBe('Hi');
});

/** Knows a message by its key, as the service does, but not the first one to a colleague. Its clock is ten minutes late. */
function makeService(key: string, known = [chat('leo', message('m1', 1))]) {
  // Grows with each send that is not recognised, so a message that arrives twice shows up in
  // texts().
  const stored: ConversationMessage[] = [];
  // The number of stored messages is added as milliseconds: two stored within the same millisecond
  // still get times one apart, in order.
  const clock = () => new Date(Date.now() - 600_000 + stored.length).toISOString();
  // Says the same as the messages sent later, so a match by words alone would find the wrong one.
  const old = message('On my way', 0, { IsOwner: true });
  // With losesRequests a send fails before it is stored, with losesAnswers after; the phone sees
  // the same error both times. With isDown only the two lookups fail, and sends still get through.
  const line = { losesRequests: false, losesAnswers: false, isDown: false };
  // The phone knows this chat, and not an older one with the colleague.
  dispatch({ type: 'FETCH_CHATS.SUCCESS', payload: known });
  const store = ({ Message, ClientMessageGuidKey }: any) => {
    if (line.losesRequests) return new Error('cut');
    // A send without a key is looked up as 'none', which matches nothing because such messages are
    // stored with undefined. Repeating it stores a second copy, while a known key returns the
    // first one.
    let held = stored.find((one) => one.ClientMessageGuidKey === (ClientMessageGuidKey ?? 'none'));
    if (!held) {
      const GuidKey = `sent${stored.length}`;
      held = { GuidKey, Message, ClientMessageGuidKey, CreatedAtUTC: clock(), IsOwner: true };
      stored.push(held);
    }
    return line.losesAnswers ? new Error('cut') : held;
  };
  // The flag is read at each call, so a test can cut or mend the line after the service is set up.
  const unlessDown = (data: () => unknown) => () => (line.isDown ? new Error('cut') : data());
  answerWith({
    CreateConversationMessage: store,
    // The message that makes a chat goes through store as well, so it can be lost in the same two
    // ways.
    CreateConversation: (body: any) => {
      const first = store(body);
      return first instanceof Error
        ? first
        : { GuidKey: key, CreatedBy: 'ava', CreateConversationMessageResponseData: first };
    },
    GetConversationMessages: unlessDown(() => [old, ...stored]),
    GetConversations: unlessDown(() => [
      chat(key, stored.at(-1) ?? old, { Recipients: [{ GuidKey: 'sol', Recipient: '' }] }),
    ]),
    MarkConversationMessagesAsRead: { Success: true },
  });
  return { line, texts: () => stored.map(({ Message }) => Message) };
}

// Each case runs for a chat that has a key and for one that its first message creates; key is the
// conversation for which the service answers.
describe.each([
  ['in a chat', ofZoe, 'zoe'],
  ['that makes the chat', toSol, 'chat-with-sol'],
])('a message %s whose answer was lost', (_name, data, key) => {
  const text = 'On my way';

  test('is found', async () => {
    const { line, texts } = makeService(key);
    await open(data);
    line.losesAnswers = true;
    await write(text);
    // The message was stored and only its answer was lost, so a lookup settles it: the field stays
    // empty and no alert appears.
    expect([texts(), field().props.value, alert()]).toEqual([[text], '', '']);
    // The old message has the same words, so marks are counted against texts: no copy may be left
    // without its sent mark.
    expect(screen.getAllByTestId('mark-sent').length).toBe(screen.getAllByText(text).length);
  });

  test('is sent again when only an old one says the same', async () => {
    const { line, texts } = makeService(key);
    await open(data);
    line.losesRequests = true;
    await write(text);
    // Nothing was stored, so the old message with the same words must not pass for this one and
    // empty the field.
    expect([texts(), field().props.value]).toEqual([[], text]);
    line.losesRequests = false;
    await write(text);
    expect([texts(), field().props.value]).toEqual([[text], '']);
  });

  // In the second case one line is added to the text that came back. Only that line is new, so the
  // service must end with two messages and not hold the first one twice.
  test.each([
    ['pressed again', text, [text]],
    ['sent with more', `${text}\nBus is late`, [text, 'Bus is late']],
  ])('arrives once when it cannot be looked up and is %s', async (_case, next, expected) => {
    const { line, texts } = makeService(key);
    await open(data);
    // The message arrives, but its answer and the lookup both fail. The phone cannot tell, so it
    // keeps the text and shows an alert.
    Object.assign(line, { losesAnswers: true, isDown: true });
    await write(text);
    expect([field().props.value, !!alert()]).toEqual([text, true]);
    // The line stays down for another try, and then there is none at all.
    await write(text);
    expect(field().props.value).toBe(text);
    await act(async () => void dispatch(setInternetStatus(false)));
    await write(text);
    expect(field().props.value).toBe(text);
    await act(async () => void dispatch(setInternetStatus(true)));
    Object.assign(line, { losesAnswers: false, isDown: false });
    await write(next);
    expect([texts(), field().props.value]).toEqual([expected, '']);
  });

  test('leaves the field when the conversation shows it', async () => {
    const { line, texts } = makeService(key);
    const { unmount } = await open(data);
    Object.assign(line, { losesAnswers: true, isDown: true });
    await write(text);
    unmount();
    Object.assign(line, { losesAnswers: false, isDown: false });
    // For toSol this also tells the phone of the new conversation, which the dialog then finds by
    // its recipient although the route has no chat key.
    await act(async () => void (await dispatch(fetchChats())));
    await open(data);
    expect(field().props.value).toBe('');
    // From now on the same words are another message.
    await write(text);
    expect(texts()).toEqual([text, text]);
  });
});

test('a message that was lost on the way is not taken for an old one of a chat that the phone had not asked for', async () => {
  // With no known chats, the phone cannot tell that the conversation with Sol already holds these
  // words.
  const { line, texts } = makeService('chat-with-sol', []);
  await open(toSol);
  // This cuts the lookups and not the sends, yet nothing gets stored: the message does not go out
  // while the chats cannot be asked for.
  line.isDown = true;
  await write('On my way');
  expect([texts(), field().props.value]).toEqual([[], 'On my way']);
  line.isDown = false;
  // Now the lookup works and the send itself is lost, so the old message it finds must not count
  // as the arrival.
  line.losesRequests = true;
  await write('On my way');
  expect([texts(), field().props.value]).toEqual([[], 'On my way']);
  line.losesRequests = false;
  await write('On my way');
  expect([texts(), field().props.value]).toEqual([['On my way'], '']);
});

test('messages that come back together stand in the order in which they were written, and go again in turn', async () => {
  const cut = later<object>();
  const answers: Record<string, unknown> = {
    GetConversationMessages: [],
    CreateConversationMessage: cut.answer,
  };
  const asked = answerWith(answers);
  await open(ofZoe);
  await write('Running late');
  await write('Bus broke down');
  fireEvent.changeText(field(), 'Sorry');
  await act(async () => cut.give(new Error('cut')));
  const all = ['Running late', 'Bus broke down', 'Sorry'];
  // The two failed messages return in front of the word typed meanwhile, one on each line, which
  // makes three lines.
  expect(field().props.value).toBe(all.join('\n'));

  // Emptied in place, so that sent() sees only the requests of the second round.
  asked.length = 0;
  const slow = later<void>();
  answers.CreateConversationMessage = ({ Message }: any) => slow.answer().then(() => message(Message, 1));
  const sent = () => asked.flatMap(({ body }) => body.Message ?? []);
  await write(all.join('\n'));
  expect(screen.getAllByTestId('mark-sending')).toHaveLength(3);
  // Three lines have become three messages on screen, but only one request is out: the next waits
  // until the one before is answered.
  expect(sent()).toEqual(all.slice(0, 1));
  await act(async () => slow.give());
  expect(sent()).toEqual(all);
});

test('who comes from another page finds what was written before, though the chats were never asked for', async () => {
  makeService('chat-with-sol', []);
  // The redirect puts the dialog on top by itself, so show is enough here.
  dispatch(redirectToDialog({ EmployeeName: 'Sol Vega', EmployeeGuidKey: 'sol' }));
  await show();
  expect(screen.getByText('On my way')).toBeTruthy();
});

test('who leaves on a slow line and writes the same again sends it once', async () => {
  const slow = later<object>();
  const asked = answerWith({ GetConversationMessages: [], CreateConversationMessage: slow.answer });
  const { unmount } = await open(ofZoe);
  await write('On my way');
  unmount();
  await open(ofZoe);
  // The first send is still unanswered, so the same words written again have to join it instead of
  // starting a second request.
  await write('On my way');
  await act(async () => slow.give(message('m1', 1, { Message: 'On my way' })));
  expect(asked.filter(({ name }) => name === 'CreateConversationMessage')).toHaveLength(1);
  expect(screen.getAllByText('On my way')).toHaveLength(1);
});

test('what arrives while nobody sees the app is read when it comes back', async () => {
  const read: string[] = [];
  const messages = [message('Seen', 1)];
  answerWith({
    // ReadAtUTC follows the list of reported keys, so a message that was reported comes back as
    // read.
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
  // The push belongs to the open chat, but the app is in the background, so the message must stay
  // unread until the app is active again.
  const pushed = { isActiveChat: true, chat: chat('zoe', message('Unseen', 2)) };
  await act(async () => void dispatch({ type: 'ADD_CHAT_MESSAGE', payload: pushed }));
  expect(read).toEqual(['Seen']);
  await act(async () => void dispatch(setAppState('active')));
  expect(read).toEqual(['Seen', 'Unseen']);

  // A phone that wakes may be without a connection at first.
  await act(async () => void dispatch(setAppState('background')));
  messages.push(message('Later', 3));
  // The connection goes before the app wakes. That must raise no alert, and the new message
  // appears once the connection is back.
  await act(async () => void dispatch(setInternetStatus(false)));
  await act(async () => void dispatch(setAppState('active')));
  expect(alert()).toBe('');
  await act(async () => void dispatch(setInternetStatus(true)));
  expect(screen.getByText('Later')).toBeTruthy();

  // Or with one that leads nowhere.
  await act(async () => void dispatch(setAppState('background')));
  // A refresh that fails on waking stays quiet and leaves the loaded messages on screen.
  answerWith({ GetConversationMessages: new Error('cut') });
  await act(async () => void dispatch(setAppState('active')));
  expect(alert()).toBe('');
  expect(screen.getByText('Later')).toBeTruthy();
});

test('the words that were searched for are marked, also at the second try, and only on that visit', async () => {
  // The words to mark come from the last search in the store, not from the route.
  dispatch({ type: 'SEARCH_MESSAGES.SUCCESS', payload: { results: [], text: 'pier' } });
  const answers: Record<string, any> = { GetConversationMessages: new Error('cut') };
  answerWith(answers);
  const { unmount } = await open({ ...ofZoe, isSearching: true, messagesOffset: 35 });
  answers.GetConversationMessages = [message('m1', 1, { Message: 'The pier is open', IsOwner: true })];
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
  expect(screen.getByText('pier')).toBeTruthy();
  unmount();
  // The same chat is opened without isSearching, so nothing may be marked any more.
  await open(ofZoe);
  expect(screen.queryByText('pier')).toBeNull();
});

test('a chat without messages is empty, and does not load for ever', async () => {
  answerWith({ GetConversationMessages: [] });
  await open(ofZoe);
  // An empty answer counts as loaded; judged by the number of messages alone, the loader would
  // stay.
  expect(screen.queryByTestId('loader')).toBeNull();
  expect(field()).toBeTruthy();
});
