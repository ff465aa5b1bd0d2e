/*
 * Runs notifications through the app's store and navigator, with feature parts and server answers
 * replaced. The tests enter at two points: `redirectToRoute` stands for a tap that may open its
 * page right away, and `arrives` sends a whole notification through `handleNotification`. They
 * then compare the stack of titles, the top route and the store. Store, navigator and banner are
 * shared by all tests, so each one relies on the fresh launch before it.
 */
import { provide } from '@/core/parts';
import { registerSlices, type SliceReducers } from '@/core/reducer';
import { store } from '@/core/store';
import { backButton } from '@/platform/backButton';
import type { PushNotification } from '@/platform/push.types';
import { initUserInstances } from '@/session/actions/instances';
import { setCentralApiToken, setFeatures, setUserRole } from '@/session/actions/user';

import { answers, company, freshLaunch, titles, top } from '../appShell.testing';
import { pressBack } from '../back';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { inAppBanner } from './banner';
import type { PushPayload } from './payload';
import { handleNotification } from './receipt';
import { redirectToRoute } from './routing';

// Jest lifts this call above the imports, so the modules under test already get the stub.
jest.mock('@/platform/push', () => ({ push: { setBadgeNumber: async () => undefined } }));

const { dispatch, getState } = store;

// Clears the display timer, which would otherwise outlive the test, and resets the shared flag.
afterEach(() => inAppBanner.hide());

/**
 * By default the notification arrives in the foreground and isn't tapped. `data` stands after
 * `...more`, so a test can't replace it that way; the payload is JSON text under `aps`, where
 * `getAdditionalPayload` looks for it off Android.
 */
const arrives = (payload: PushPayload, more: Partial<PushNotification> = {}) =>
  dispatch(
    handleNotification({
      title: 'New',
      message: 'Look',
      foreground: true,
      userInteraction: false,
      local: false,
      ...more,
      data: { remote: true, aps: { additionalPayload: JSON.stringify(payload) } },
    }),
  );

beforeEach(async () => {
  await freshLaunch();
  // Each part is a function that returns an async thunk. The keys `offer-1` and `talk-1` are the
  // ones that the payloads below must match to be found.
  provide({
    getOffers: () => async () => [{ GuidKey: 'offer-1' }],
    fetchChats: () => async () => undefined,
    fetchNotifications: () => async () => [{ ConversationGuidKey: 'talk-1' }],
    markNotificationsAsRead: () => async () => undefined,
  });
  dispatch(setCentralApiToken('central'));
  await dispatch(initUserInstances());
  // None of the redirects below opens this page, so a stack of just `SettingsPage` means that
  // nothing was opened.
  navigator.resetTo({ ..._navPages.SettingsPage });
});

describe('a tap opens', () => {
  // The columns are the name, the payload, the expected stack, some fields of the top route, and
  // the expected manager role, where null means that the role stays as it was.
  test.each<[string, PushPayload | null, string[], object, boolean | null]>([
    ['the chats without a payload', null, ['MessagesPage'], {}, null],
    [
      'the chat of a message',
      { ActionType: 0, Data: { GuidKey: 'chat-1', Name: 'Zoe' } },
      ['MessagesPage', 'Dialog'],
      { navTitle: 'Zoe', data: { chatGuidKey: 'chat-1', recipientName: 'Zoe' } },
      null,
    ],
    [
      'the offer',
      { Route: { Type: 1, Value: 'offer-1' } },
      ['OffersPage', 'OfferDetailsPage'],
      { tabBarLockMode: false, pageProps: { offer: { GuidKey: 'offer-1' } } },
      false,
    ],
    ['nothing for an offer that is gone', { Route: { Type: 1, Value: 'x' } }, ['SettingsPage'], {}, true],
    [
      'leave requests',
      { Route: { Type: 5, Value: ['leave-1'] } },
      ['Approvals', 'LeaveDetails'],
      { LeaveRequestGuidKeys: ['leave-1'] },
      true,
    ],
    [
      'the chats for leave without a list',
      { Route: { Type: 5, Value: 'leave-1' } },
      ['MessagesPage'],
      {},
      null,
    ],
    [
      'a roster day',
      { Route: { Type: 9, Value: ['2026-03-04T08:00'] }, instance: { id: 'a' } },
      ['CalendarPage'],
      { pageProps: { initialDate: '2026-03-04' } },
      false,
    ],
    [
      'a notification',
      { Route: { Type: 10, Value: 'talk-1' } },
      ['MessagesPage', 'NotificationDetails'],
      { data: { ConversationGuidKey: 'talk-1' } },
      null,
    ],
  ])('%s', async (_name, payload, stack, route, isManager) => {
    // Starting as a manager makes a change visible: the offer and the roster day must turn the
    // role to false.
    dispatch(setUserRole(true));
    await dispatch(redirectToRoute(payload));
    expect(titles()).toEqual(stack);
    expect(top()).toMatchObject(route);
    // Only null falls back to true here; with `||` an expected false would become true as well.
    expect(getState().userReducer.isManagerRole).toBe(isManager ?? true);
    expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
  });
});

it('opens the chats for somebody who no longer approves leave, and leaves them an employee', async () => {
  dispatch(setUserRole(false));
  // Without the role and the features, the payload that leads to `LeaveDetails` in the table above
  // must end at the chats.
  dispatch(setFeatures([]));
  await dispatch(redirectToRoute({ Route: { Type: 5, Value: ['leave-1'] } }));
  expect(titles()).toEqual(['MessagesPage']);
  expect(getState().userReducer.isManagerRole).toBe(false);
});

describe('a tap on a notification of another company', () => {
  const tapped = { Route: { Type: 9, Value: [] }, instance: { id: 'b' } };

  it('switches to it first', async () => {
    await dispatch(redirectToRoute(tapped));
    expect(titles()).toEqual(['CalendarPage']);
    expect(getState().userReducer.instances.find(({ isDefault }) => isDefault)?.instanceId).toBe('b');
  });

  it('leaves the page for the employee code open', async () => {
    // The switch succeeds, but company `b` comes back unconfirmed. The roster day must then not
    // cover the validation page, so no `CalendarPage` is expected.
    answers['/user/switchinstance'] = () => ({ company: company('b', { isConfirmed: false }) });
    await dispatch(redirectToRoute(tapped));
    expect(titles()).toEqual(['SettingsPage', 'AccountValidationPage']);
  });

  it('opens nothing in the wrong company when the switch fails', async () => {
    jest.spyOn(console, 'error').mockImplementation();
    answers['/user/switchinstance'] = () => new Error();
    await dispatch(redirectToRoute(tapped));
    expect(titles()).toEqual(['SettingsPage']);
  });
});

it('does not open an offer for somebody who has signed out meanwhile', async () => {
  provide({
    // The sign-out happens while the offers are being fetched, and the offer is still found. So
    // the redirect has to look at the session again after the wait.
    getOffers: () => async () => {
      dispatch({ type: 'CLEAR_INITIAL_DATA' });
      return [{ GuidKey: 'offer-1' }];
    },
  });
  await dispatch(redirectToRoute({ Route: { Type: 1, Value: 'offer-1' } }));
  expect(titles()).toEqual(['SettingsPage']);
});

describe('an arriving notification', () => {
  const banner = () => getState().pushNotificationsReducer.localNotification.title;

  beforeEach(() => {
    // Emptied first, so that 'New' can only come from the notification of this test and '' means
    // that no banner was set.
    dispatch({ type: 'SET_LOCAL_NOTIFICATION_DATA', title: '', message: '', payload: null });
  });

  test.each<[string, PushPayload, string]>([
    ['shows a banner', { ActionType: 1, Data: {} }, 'New'],
    ['of the open chat shows none', { ActionType: 0, Data: { GuidKey: 'chat-1' } }, ''],
    ['of another chat shows one', { ActionType: 0, Data: { GuidKey: 'chat-2' } }, 'New'],
    [
      'of one’s own message shows none',
      { ActionType: 0, Data: { GuidKey: 'x', Messages: [{ IsOwner: true }] } },
      '',
    ],
  ])('%s', (_name, payload, title) => {
    // `chat-1` is now the open chat, so its message gives '' and one for `chat-2` gives 'New'. The
    // last row names the chat `x`, which isn't open, so there `IsOwner` alone keeps the banner
    // away.
    navigator.push({ ..._navPages.Dialog, data: { chatGuidKey: 'chat-1' } });
    // The lists themselves belong to the messages.
    arrives({ ...payload, instance: { id: 'b' } });
    // Nothing is awaited, so the banner's texts must be in the store when the dispatch returns.
    expect(banner()).toBe(title);
  });

  const messages = 'SET_MESSAGES_BADGE';
  const offers = 'OFFERS.SET_BADGE';
  // The columns are the action type, the data, the company and the expected badge. Undefined means
  // that no badge was set, as for an unreadable count or for offers of company `b`, while null
  // counts as 0.
  test.each<[string, object, string, number | undefined]>([
    [messages, { MessagesCount: '4' }, 'a', 4],
    [messages, { MessagesCount: null }, 'a', 0],
    [messages, { MessagesCount: 'many' }, 'a', undefined],
    [messages, {}, 'a', undefined],
    [offers, { OffersCount: 3 }, 'a', 3],
    [offers, { OffersCount: 3 }, 'b', undefined],
  ])('%s with %j of company %p: %p', (type, Data, id, badge) => {
    let set: number | undefined;
    // A reducer sees every action, whichever slice it stands for, so this one also catches the
    // offers action. Other actions leave the recorded badge as it is.
    const watch = (state = {}, action: any) => {
      set = action.type === type ? action.badge : set;
      return state;
    };
    registerSlices({ messagesReducer: watch } as unknown as SliceReducers);
    arrives({ Data, instance: { id } });
    expect(set).toBe(badge);
  });

  test.each<[string, () => void]>([
    ['nobody is signed in', () => dispatch({ type: 'CLEAR_INITIAL_DATA' })],
    [
      'start-up still asks for the company',
      () =>
        navigator.immediatelyResetRouteStack([
          { ..._navPages.AfterSplash },
          { ..._navPages.SelectInstancePage },
        ]),
    ],
  ])('is kept when it is opened while %s', (_name, prepare) => {
    prepare();
    // Read after `prepare`, which may itself replace the stack.
    const stack = titles();
    const payload = { Route: { Type: 9, Value: [] } };
    // `foreground: false` is all that marks the notification as opened; `userInteraction` stays
    // false.
    arrives(payload, { foreground: false });
    expect(getState().pushNotificationsReducer.pendingRoute).toEqual(payload);
    expect(titles()).toEqual(stack);
  });

  it('keeps back from leaving the app until start-up has got to its page', () => {
    // Replaces the real exit and counts the attempts.
    const leave = jest.spyOn(backButton, 'leave').mockImplementation();
    navigator.resetTo({ ..._navPages.AfterSplash });
    arrives({ Route: { Type: 9, Value: [] } }, { foreground: false });
    // True means that the press was handled, so it goes no further.
    expect(dispatch(pressBack())).toBe(true);
    expect(leave).not.toHaveBeenCalled();
    // Reaching the login page ends the hold. The same press now leaves the app, and the count of
    // one shows that the earlier press didn't.
    navigator.resetTo({ ..._navPages.LoginPage });
    dispatch(pressBack());
    expect(leave).toHaveBeenCalledTimes(1);
  });
});
