/*
 * Runs the timesheet thunks against a new store for each `open`, with prepared answers, and checks
 * the rows, the flags and the requests that went out. Answers made with `later` are held back
 * until `give` is called, which lets an older load finish after a newer one or after a deletion.
 * Most checks read the list through `keysOf`, which joins the row numbers in order.
 */
import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { PayPeriod } from '@/core/codes';
import { now, toDay } from '@/core/dates';
import { makeTestStore } from '@/core/testStore.testing';

import * as actions from './actions';
import { getListState } from './selectors';

const LIST = '/Timesheet/GetTimesheetsByDateRange';
/**
 * Numbered from `from`: `rows(5, 2)` gives t5 and t6, which `keysOf` shows as "5 6".
 */
const rows = (from: number, count: number) =>
  Array.from({ length: count }, (_, i) => ({ TimesheetGuidKey: `t${from + i}` })) as any[];

/**
 * The first argument decides whether the company loads by pages; the second sets the list that is
 * there at the start.
 */
const open = (hasPages = true, timesheetsReducer = {}) =>
  makeTestStore({
    userReducer: { sessionToken: 'harbour', fetchLimitedTimesheetsSupported: hasPages },
    timesheetsReducer,
  });
const listOf = (store: ReturnType<typeof open>) => store.getState().timesheetsReducer;
const keysOf = (store: ReturnType<typeof open>) =>
  listOf(store)
    .timesheets.map(({ TimesheetGuidKey }) => TimesheetGuidKey.slice(1))
    .join(' ');

test('pages go on from what is there until one is not full, without a row twice', async () => {
  // With 19 rows the first page of 10 is full, so the list can't yet count as complete.
  const all = rows(0, 19);
  const asked = answerWith({ [LIST]: ({ Skip, Take }: any) => all.slice(Skip, Skip + Take) });
  const store = open();
  expect(getListState(store.getState())).toBe('loading');
  await store.dispatch(actions.fetchTimesheets('FETCH_INITIAL'));
  expect(listOf(store).isAllTimesheetsLoaded).toBe(false);

  // Somebody clocks out: every timesheet moves one place on.
  all.unshift(...rows(90, 1));
  // After the shift, places 10 to 19 hold t9 to t18. t9 is here already and must not appear twice,
  // and t90, at the top, stays unseen until a reload.
  await store.dispatch(actions.fetchTimesheets('FETCH_MORE', 10));
  expect(keysOf(store)).toBe('0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 18');
  expect(asked[1]!.body).toMatchObject({ Take: 10, Skip: 10 });
  expect(asked[1]!.body).not.toHaveProperty('DateFrom');
});

test('a company without pages gives its last 90 days at once, the newest first', async () => {
  const asked = answerWith({ [LIST]: rows(0, 12) });
  const store = open(false);
  // The skip of 20 must have no effect: without pages the request starts at 0 and takes the whole
  // range, which is then turned round.
  await store.dispatch(actions.fetchTimesheets('FETCH_INITIAL', 20));
  expect(keysOf(store)).toBe('11 10 9 8 7 6 5 4 3 2 1 0');
  expect(listOf(store).isAllTimesheetsLoaded).toBe(true);
  const { Take, Skip, DateFrom } = asked[0]!.body;
  expect([Take, Skip, toDay(DateFrom)]).toEqual([9999, 0, toDay(now().subtract(90, 'day'))]);
});

test('of loads that overlap the newest counts, and no page is asked for meanwhile', async () => {
  const slow = later();
  const answers = [slow.answer, () => rows(5, 2)];
  const asked = answerWith({ [LIST]: () => answers.shift()!() });
  const store = open();
  const first = store.dispatch(actions.fetchTimesheets('FETCH_INITIAL'));
  // Neither this nor the refresh below may send anything while the first load runs, which is why
  // only two requests are counted at the end.
  store.dispatch(actions.fetchMoreTimesheets(0));
  store.dispatch(actions.refreshTimesheets());
  await store.dispatch(actions.fetchTimesheets('FETCH_INITIAL'));
  // The older answer arrives last and must be dropped, or the list would show 0 and 1.
  slow.give(rows(0, 2));
  await first;
  expect(keysOf(store)).toBe('5 6');
  expect(asked).toHaveLength(2);
});

// Each case gives the group, the answers, the expected list state and the rows left. An empty
// answer table makes the request fail. Only a failed first load loses the rows; a failed refresh
// or further page keeps both. A null list is no failure but an empty one.
test.each([
  ['the first load', 'FETCH_INITIAL', {}, 'error', ''],
  ['an answer that is no list', 'FETCH_INITIAL', { [LIST]: { Rows: [] } }, 'error', ''],
  ['a refresh', 'REFRESH', {}, 'ready', '0 1'],
  ['a further page', 'FETCH_MORE', {}, 'ready', '0 1'],
  ['no list at all', 'REFRESH', { [LIST]: null }, 'empty', ''],
] as const)('%s that fails', async (_, group, answers, state, left) => {
  answerWith(answers);
  const store = open(true, { timesheets: rows(0, 2), isAllTimesheetsLoaded: true });
  await store.dispatch(actions.fetchTimesheets(group));
  expect([getListState(store.getState()), keysOf(store)]).toEqual([state, left]);
  expect(listOf(store)).toMatchObject({
    isFetchingInitialTimesheets: false,
    isFetchingMoreTimesheets: false,
    isRefreshingTimesheets: false,
    isAllTimesheetsLoaded: state !== 'error',
  });
});

test('a refused delete keeps its row and says why', async () => {
  const store = open(true, { timesheets: rows(0, 2) });
  // Only t0 is refused outright. The answer for t1 has no `Success` at all and still counts as a
  // deletion.
  answerWith({ 'DELETE /Timesheet/t0': { Success: false, Message: 'It is locked.' }, '/Timesheet/t1': {} });
  expect(await store.dispatch(actions.deleteTimesheet('t0'))).toBe(false);
  expect(store.getState().alertReducer.alertText).toBe('It is locked.');
  expect(await store.dispatch(actions.deleteTimesheet('t1'))).toBe(true);
  expect(keysOf(store)).toBe('0');
  expect(listOf(store).isDeletingTimesheet).toBe(false);
});

// The deletion falls into a running load, whose answer still contains t0. That answer must be
// dropped and the load repeated. A refresh starts again at 0, while a further page skips 1 instead
// of 2, because one row fewer is left.
test.each([
  ['REFRESH', 0, '1 2'],
  ['FETCH_MORE', 2, '1 5'],
] as const)('a deleted timesheet does not come back with an older %s', async (group, skip, left) => {
  const older = later();
  const answers = [older.answer, () => (group === 'REFRESH' ? rows(1, 2) : rows(5, 1))];
  const asked = answerWith({ [LIST]: () => answers.shift()!(), 'DELETE /Timesheet/t0': { Success: true } });
  const store = open(true, { timesheets: rows(0, 2) });
  const load = store.dispatch(actions.fetchTimesheets(group, skip));
  await store.dispatch(actions.deleteTimesheet('t0'));
  older.give(rows(0, 2));
  await load;
  // The deletion doesn't wait for the repeated load, so this gives it a turn to finish before the
  // list is read.
  await new Promise(process.nextTick);
  expect(keysOf(store)).toBe(left);
  expect(asked.at(-1)!.body.Skip).toBe(group === 'REFRESH' ? 0 : 1);
  expect(listOf(store)).toMatchObject({ isRefreshingTimesheets: false, isFetchingMoreTimesheets: false });
});

test('the hours are those of the period that was chosen last, without days to come', async () => {
  // 23:00 today is before the end of the day and keeps its figures, even if the hour is still
  // ahead; midnight tomorrow is past it and loses them.
  const today = { Date: `${toDay(now())}T23:00`, NetMins: 60, Count: 1 };
  const tomorrow = { Date: `${toDay(now().add(1, 'day'))}T00:00`, NetMins: 60, Count: 1 };
  const slow = later();
  const answers = [slow.answer, () => [today, tomorrow]];
  const asked = answerWith({ '/Timesheet/GetSummaryModel': () => answers.shift()!() });
  const store = open();
  const first = store.dispatch(actions.getChartData(PayPeriod.previous));
  await store.dispatch(actions.getChartData());
  slow.give([]);
  // An overtaken question resolves with true although its answer is dropped. False would make the
  // page go back to an earlier period.
  expect(await first).toBe(true);
  expect(listOf(store).chartItems).toEqual([today, { ...tomorrow, NetMins: 0, Count: 0 }]);
  expect(asked[0]!.path).toBe(`GET /Timesheet/GetSummaryModel?periodState=${PayPeriod.previous}`);

  answerWith({});
  // With no answer prepared the load fails, and the two days loaded before stay.
  expect(await store.dispatch(actions.getChartData(PayPeriod.previous))).toBe(false);
  expect(listOf(store).chartItems).toHaveLength(2);
});
