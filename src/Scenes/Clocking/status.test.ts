/*
 * Runs the clock actions against prepared answers and checks what was sent, what the clocking
 * state holds and what the person is told. `answerWith` sets an answer for each request by name
 * and records the requests, so a test can also prove that something was not sent. Held answers
 * from `later` fix the order in which overlapping work ends. The tests cover lost answers, queued
 * presses, a sleeping phone, a change of company and a refused session.
 */
import { Platform } from 'react-native';

import '@/slices';
import { answerWith, later, namesOf, reply } from '@/core/answers.testing';
import { ClockingStatus } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { provide } from '@/core/parts';
import { store, type AppThunk } from '@/core/store';
import { makeTestStore } from '@/core/testStore.testing';
import { http } from '@/platform/http';
import { location } from '@/platform/location';
import { permissions } from '@/platform/permissions';

import { endBreak, endWork, startBreak, startWork } from './actions';
import { status } from './clocking.testing';
import { press } from './queue';
import { transferShift } from './shiftDetails/actions';
import { getClockingStatus } from './status';

/**
 * Given in place of an answer, this makes the request fail.
 */
const cut = new Error('cut');
const { notWorking, working } = ClockingStatus;

/**
 * A signed-in person in a store of the test's own. Geolocation is off unless a test is about the
 * wait for a position.
 */
const makeStore = (canUseGeolocation = false) =>
  makeTestStore({
    userReducer: { centralApiSessionToken: 'central', sessionToken: 'harbour', guidKey: 'ava' },
    accessLevelPermissionsReducer: { canUseGeolocation },
  });
/**
 * Lets the promise callbacks that are ready run first, so that queued work gets as far as it can
 * without a further answer.
 */
const turn = () => new Promise(setImmediate);

// Only the service knows what became of a request without an answer.
test.each([
  ['made', cut, status('work'), true, working],
  ['made, behind a page of some network', { html: 1 }, status('work'), true, working],
  ['not made', cut, status('off'), undefined, notWorking],
  ['not to be found out', cut, cut, undefined, null],
  ['not to be found out, as the status is none', cut, { ...status('off'), Status: null }, undefined, null],
])('a clock-in whose answer is lost, and that was %s', async (_, StartWork, GetStatus, outcome, shown) => {
  // In the row 'not made', the clock-in is cut off and the status says not working; `change`
  // therefore throws the error again, the press yields undefined and an alert appears.
  const asked = answerWith({ StartWork, GetStatus });
  const { dispatch, getState } = makeStore();
  expect(await dispatch(startWork())).toBe(outcome);
  expect(namesOf(asked)).toEqual(['StartWork', 'GetStatus']);
  const { answeredAt, Status } = getState().clockingReducer;
  // While `answeredAt` is null no status has been told, so the `Status` in the store counts for
  // nothing.
  expect(answeredAt === null ? null : Status).toBe(shown);
  expect(Boolean(getState().alertReducer.alertText)).toBe(outcome === undefined);
  // Whoever waits for the status reads soon that the line is down; a press has its time.
  const patience = jest.mocked(http.request).mock.calls.slice(-2);
  // The last two calls are the clock-in and the question after it: three minutes for the press, 15
  // seconds for the status.
  expect(patience.map(([, { timeoutMs }]) => timeoutMs)).toEqual([180_000, 15_000]);
});

test('who has neither a planned shift nor a timesheet can clock in', async () => {
  answerWith({ GetStatus: { Status: notWorking, Roster: null, Timesheet: null, LDR: null } });
  const { dispatch, getState } = makeStore();
  await dispatch(getClockingStatus());
  // A time in `answeredAt` shows that the answer was accepted in spite of its nulls.
  expect(getState().clockingReducer).toMatchObject({ Status: notWorking, answeredAt: expect.any(Number) });
});

test('a service that refuses to tell the status is heard', async () => {
  // Typed as unknown so that the refusal can be replaced by an error further down.
  const answers = { GetStatus: reply(403, { Message: 'Your contract has ended.' }) as unknown };
  answerWith(answers);
  const { dispatch, getState } = makeStore();
  await dispatch(getClockingStatus()).catch(() => {});
  expect(getState().clockingReducer).toMatchObject({ answeredAt: null, refusal: 'Your contract has ended.' });
  // A cut line is no refusal, so the earlier message has to go.
  answers.GetStatus = cut;
  await dispatch(getClockingStatus()).catch(() => {});
  expect(getState().clockingReducer.refusal).toBeNull();
});

test('presses and refreshes run in turn, and a second press while one runs does nothing', async () => {
  const before = later();
  const clockIn = later();
  const answers = { GetStatus: before.answer, StartWork: clockIn.answer };
  const asked = answerWith(answers);
  const { dispatch, getState } = makeStore();
  // The first refresh runs and the first press waits behind it. The second `startWork` and the
  // `endBreak` are dropped because a press is already pending, and the last refresh joins the
  // queue.
  const work = [
    dispatch(getClockingStatus()),
    dispatch(startWork()),
    dispatch(startWork()),
    dispatch(endBreak()),
    dispatch(getClockingStatus()),
  ];
  await turn();
  expect(namesOf(asked)).toEqual(['GetStatus']);
  // The press is marked from the moment it is made, even while it still waits its turn.
  expect(getState().clockingReducer.pressed).toBe('startWork');
  // The first refresh already holds its own answer, so this one serves the refresh at the end.
  answers.GetStatus = async () => status('work');
  before.give(status('off'));
  await turn();
  expect(namesOf(asked)).toEqual(['GetStatus', 'StartWork']);
  clockIn.give(status('work'));
  await Promise.all(work);
  expect(namesOf(asked)).toEqual(['GetStatus', 'StartWork', 'GetStatus']);
  expect(getState().clockingReducer).toMatchObject({ Status: working, pressed: null });
});

test('a defect under a press is told and reported; what the person can put right is only told', async () => {
  const notify = jest.spyOn(CrashReporter, 'notify').mockReturnValue();
  const { dispatch, getState } = makeStore();
  // The empty comment is refused before anything is sent, so no answers are prepared.
  await dispatch(endWork({ comments: '', rating: 0, problemsToOverride: [] }));
  expect(getState().alertReducer.alertText).toBe('Clock out comment is required');
  expect(notify).not.toHaveBeenCalled();
  const defect = new TypeError('broken');
  await dispatch(press('endWork', () => Promise.reject(defect)));
  expect(getState().alertReducer.alertText).toBe('broken');
  // Exactly one report, with the error itself; the missing comment above added none.
  expect(notify.mock.calls).toEqual([[defect]]);
});

/**
 * Has a comment, as `endWork` would otherwise stop before it looks for a position.
 */
const review = { comments: 'Done', rating: 0, problemsToOverride: [] };

test.each<[string, () => AppThunk<Promise<unknown>>, string]>([
  ['clock-in', startWork, 'StartWork'],
  ['break', startBreak, 'StartBreak'],
  ['end of a break', endBreak, 'EndBreak'],
  ['clock-out', () => endWork(review), 'EndWork'],
  ['transfer', () => transferShift({}), 'ShiftTransfer'],
])('%s: a press over which the phone slept is not sent, and the person hears of it', async (_, act, sent) => {
  const asked = answerWith({ [sent]: status('work'), GetStatus: status('work') });
  // With geolocation on, each press looks for the position before it sends, and that is where the
  // time passes.
  const { dispatch, getState } = makeStore(true);
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  // The test's own clock: `Date.now` returns this number, so adding to it lets time pass without
  // waiting.
  let time = 1e12;
  jest.spyOn(Date, 'now').mockImplementation(() => time);
  const find = jest.spyOn(location, 'getCurrentPosition');
  find.mockImplementationOnce(async () => {
    // An hour goes by during the search, as if the phone had slept.
    time += 3_600_000;
    throw new Error('No position came in time');
  });
  await dispatch(act());
  expect(getState().alertReducer.alertText).toMatch(/slept.*Please press again/);
  expect(asked).toEqual([]);
  find.mockImplementationOnce(async () => {
    // Twenty seconds is an ordinary wait, so this press must go out.
    time += 20_000;
    return { coords: { latitude: 1, longitude: 2, accuracy: 3 }, timestamp: 0 };
  });
  await dispatch(act());
  // Only the first request is compared, because a transfer asks for the status afterwards.
  expect(namesOf(asked)[0]).toBe(sent);
});

test('after a change of company an earlier press is neither sent nor waited for', async () => {
  const slow = later();
  const answers = { StartWork: status('work'), GetStatus: slow.answer as () => unknown };
  const asked = answerWith(answers);
  const { dispatch, getState } = makeStore();
  // The refresh hangs on its held answer, and the press waits behind it.
  const left = [dispatch(getClockingStatus()).catch(() => {}), dispatch(startWork())];
  await turn();
  dispatch({
    type: 'USER.SET_NEXT_INSTANCE_DATA',
    payload: { sessionToken: 'northside', instances: [] },
  });
  dispatch({ type: 'RESET_INSTANCE_DATA' });
  answers.GetStatus = () => status('off');
  // This finishes although the earlier refresh still hangs, so the new company doesn't wait for
  // the old queue.
  await dispatch(getClockingStatus());
  // The late answer says 'work', but the state must keep the 'off' of the new company.
  slow.give(status('work'));
  await Promise.all(left);
  expect(namesOf(asked)).toEqual(['GetStatus', 'GetStatus']);
  expect(getState().alertReducer.alertText).toBeFalsy();
  expect(getState().clockingReducer).toMatchObject({ Status: notWorking, pressed: null });
});

test.each([
  ['the press', ['StartWork']],
  ['the refresh that it waits for', ['GetStatus']],
])('a session refused to %s says on the login page what was not done', async (refused, sent) => {
  const logout = jest.fn(() => async () => {
    await turn();
    store.dispatch({ type: 'CLEAR_INITIAL_DATA' });
  });
  provide({ logout });
  // Both rows use the app's shared store, so its state is set by actions, not by initial values.
  store.dispatch({ type: 'SET_ACCESS_LEVEL_PERMISSIONS', payload: { canUseGeolocation: false } });
  // The token takes the text of the row and so differs from one row to the next.
  store.dispatch({ type: 'USER.SET_CENTRAL_API_TOKEN', payload: refused });
  const asked = answerWith({ StartWork: reply(401, {}), GetStatus: reply(401, {}) });
  // In the second row a refresh is sent first and the press waits behind it. In the first row this
  // is false, and awaiting it does nothing.
  const refresh = sent[0] === 'GetStatus' && store.dispatch(getClockingStatus()).catch(() => undefined);
  await store.dispatch(startWork());
  await refresh;
  expect(store.getState().alertReducer.alertText).toMatch(/signed out before you could start work/);
  // After a refused press `change` doesn't ask for the status, and after a refused refresh the
  // waiting press is not sent.
  expect(namesOf(asked)).toEqual(sent);
});
