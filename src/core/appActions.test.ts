/*
 * Checks app-wide actions against canned service answers: the text of the error banner, the
 * push-notification switches and the check for a newer app version. Most tests dispatch an action
 * to a test store and then read the recorded actions or the final state. The alert and the opening
 * of links are mocked, so a test supplies the person's choice and counts what was opened. Storage
 * and mock calls are emptied before each test, since the version check depends on a stored time.
 */
import '@/slices';
import { setErrorSettings } from '@/core/alert';
import { showAlert } from '@/platform/alert';
import { linking } from '@/platform/linking';

import { answerWith, later, reply } from './answers.testing';
import * as actions from './appActions';
import { config } from './config';
import { provide } from './parts';
import { CustomStorage } from './storage';
import { makeTestStore } from './testStore.testing';

jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }));
jest.mock('@/platform/linking', () => ({ linking: { open: jest.fn(async () => undefined) } }));

beforeEach(async () => {
  // This clears the recorded calls but keeps the implementations, so `linking.open` still returns
  // a promise.
  jest.clearAllMocks();
  await CustomStorage.clear();
});

// An empty string is kept as it is, and only a missing error gets the general text. The parsed
// body wins over the error's own message, and within it `Message` wins over `message`.
test.each([
  ['', ''],
  ['Saved', 'Saved'],
  [undefined, 'Sorry, an error occurred while processing your request.'],
  [{ message: 'a' }, 'a'],
  [{ message: 'a', data: { message: 'b' } }, 'b'],
  [{ message: 'a', data: { message: 'b', Message: 'c' } }, 'c'],
])('the alert for %j says "%s"', (error, text) => {
  expect(setErrorSettings(error)).toMatchObject({ type: 'SET_ERROR_SETTINGS', text });
});

describe('a push-notification switch', () => {
  const option = { NotificationGuidKey: 'n', NotificationName: '', Description: '', IsActive: true };
  // The positions that the switch was given, in order, so a test can tell a confirmation from a
  // step back.
  const moves = (store: ReturnType<typeof makeTestStore>) =>
    store.actions
      .filter(({ type }) => type === 'UPDATE_PUSH_NOTIFICATION')
      .map(({ payload }) => payload.IsActive);

  test('moves at once and stays when the service agrees', async () => {
    answerWith({ Notification: { Success: true } });
    const store = makeTestStore();
    const pending = store.dispatch(actions.updatePushNotification(option));
    // Read before the answer is awaited: the first move must not depend on the service. The second
    // one comes with its agreement.
    expect(moves(store)).toEqual([true]);
    expect(await pending).toEqual({ Success: true });
    expect(moves(store)).toEqual([true, true]);
  });

  test('stays when only the answer was lost', async () => {
    // The 502 leaves open whether the change was made. The list then shows the switch on, so it is
    // confirmed and no banner appears.
    answerWith({ 'POST /Notification': reply(502), 'GET /Notification': [option] });
    const store = makeTestStore();
    await store.dispatch(actions.updatePushNotification(option));
    expect(moves(store)).toEqual([true, true]);
    expect(store.actions.map(({ type }) => type)).not.toContain('SET_ERROR_SETTINGS');
  });

  test.each([
    ['its list comes first', ['list', 'change'], true],
    ['its list comes last', ['change', 'list'], true],
    ['it is switched back there', ['list', 'back', 'change'], false],
  ] as const)(
    'is as the service holds it on a page that was opened again, when %s',
    async (_, order, IsActive) => {
      const off = { ...option, IsActive: false };
      // Both answers are held back until `give` is called, which lets each case choose the order
      // in which they arrive.
      const [change, list] = [later<object>(), later<object>()];
      // Only the first list is the held one, from before the change. A further request for it
      // would get the switch as turned on.
      const lists = [list.answer];
      answerWith({
        'POST /Notification': (sent: typeof option) => (sent.IsActive ? change.answer() : { Success: true }),
        'GET /Notification': () => lists.shift()?.() ?? [option],
      });
      const { dispatch, getState } = makeTestStore();
      // Neither call is awaited, because both stay open until the steps below answer them.
      void dispatch(actions.updatePushNotification(option));
      void dispatch(actions.getPushNotifications());
      const steps = {
        list: () => list.give([off]),
        change: () => change.give({ Success: true }),
        // The service agrees to this one at once, while the first change is still open. The late
        // agreement to that change must not turn the switch on again.
        back: () => dispatch(actions.updatePushNotification(off)),
      };
      for (const step of order) {
        await steps[step]();
        // Lets the pending promise callbacks run, so that each step has reached the store before
        // the next begins.
        await new Promise(setImmediate);
      }
      expect(getState().appSettingsReducer.pushNotificationsOptions).toEqual([{ ...option, IsActive }]);
    },
  );

  test.each([
    ['the service says no', { Success: false }],
    ['there is no answer', null],
    ['the call fails', reply(500, { Message: 'Down' })],
  ])('goes back when %s', async (_name, answer) => {
    answerWith({ Notification: answer });
    const store = makeTestStore();
    await expect(store.dispatch(actions.updatePushNotification(option))).rejects.toThrow();
    // The switch moves at once here too, and the failure takes it back. The caller gets a
    // rejection as well as the banner.
    expect(moves(store)).toEqual([true, false]);
    expect(store.actions.map(({ type }) => type)).toContain('SET_ERROR_SETTINGS');
  });
});

describe('the version check', () => {
  const HOUR = 3600000;
  // Set while the tests are being collected, and not undone by `clearAllMocks`, so it holds for
  // every case below.
  jest.replaceProperty(config, 'appVersion', '10.5.6');

  // Parts are compared as numbers: as text, 10.10.0 would sort before 10.5.6. A version with a
  // part that is no number raises no alert, and an alert shown 36 hours ago holds back the next,
  // one shown 48 hours ago doesn't.
  test.each([
    ['10.10.0', undefined, true],
    ['10.5.6', undefined, false],
    ['10.5.x', undefined, false],
    ['11.0', 36, false],
    ['11.0', 48, true],
  ])('with %s in the store, last shown %s hours ago: alert %s', async (version, hours, isShown) => {
    // Two days are an hour less than 48 hours after the clocks went back.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(new Date('2026-05-20T10:00').getTime());
    // Without hours nothing is stored, as for somebody who has never seen the alert.
    if (hours) {
      await CustomStorage.setItem('newVersionTimestamp', String(Date.now() - hours * HOUR));
    }
    answerWith({ getlatestappinfo: { version } });
    // The answer is the index of the pressed button; 1 is the second one, after which the link is
    // opened.
    jest.mocked(showAlert).mockResolvedValueOnce(1);
    await makeTestStore().dispatch(actions.checkNewVersion());
    expect(jest.mocked(showAlert).mock.calls).toHaveLength(isShown ? 1 : 0);
    expect(jest.mocked(linking.open).mock.calls).toHaveLength(isShown ? 1 : 0);
    // The fixed time would otherwise stay in force for the tests that follow.
    clock.mockRestore();
  });

  test.each([
    ['is down', new Error('cut')],
    ['no longer knows the person', reply(401, {})],
  ])('keeps nobody from the app when the service %s', async (_, getlatestappinfo) => {
    answerWith({ getlatestappinfo });
    const logout = jest.fn(() => async () => undefined);
    // `endSession` does nothing unless a `logout` is provided, so without this the last
    // expectation would prove nothing.
    provide({ logout });
    const store = makeTestStore({ userReducer: { centralApiSessionToken: 'central' } });
    await store.dispatch(actions.checkNewVersion());
    // The request is the only action: neither a banner nor a failure reaches the store.
    expect(store.actions.map(({ type }) => type)).toEqual(['GET_LATEST_APP_INFO.REQUEST']);
    expect(logout).not.toHaveBeenCalled();
  });

  test('lets the start go on when the service is silent', async () => {
    // Must come before the dispatch, so that the timers which the check starts are fake ones.
    jest.useFakeTimers();
    answerWith({ getlatestappinfo: later().answer });
    const check = makeTestStore().dispatch(actions.checkNewVersion());
    // The answer is never given, so the check has to give up by itself within these ten seconds.
    await jest.advanceTimersByTimeAsync(10_000);
    await expect(check).resolves.toBeUndefined();
    jest.useRealTimers();
  });
});
