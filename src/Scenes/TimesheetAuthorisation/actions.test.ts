/*
 * Runs the page's thunks against a test store and scripted answers, and checks the lists, the
 * figures and the alert that result. Each test fills the store through open, maps request paths to
 * answers with answerWith, dispatches, and then reads the state or the requests that were sent.
 * Answers held back with later let a test decide which of two overlapping requests ends first.
 * Authorising and generating load the list again before they send anything, to compare it with
 * what the manager sees, so '/Authorisations' needs an answer there too.
 */
import { answerWith, later, reply } from '@/core/answers.testing';
import { TimesheetType } from '@/core/codes';
import { parse } from '@/core/dates';
import type { DayLists, MSSFilter } from '@/core/state/records';
import type { TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';
import { makeTestStore } from '@/core/testStore.testing';

import * as actions from './actions';
import { noShow, timesheet } from './authorisation.testing';

const day = '2024-03-05';
const { unauthorised, authorised } = TimesheetType;

/**
 * Starts on the unauthorised tab with a selection under way; `more` overrides fields of the page's
 * slice. The lists stand in the order no-shows, unauthorised, authorised, and a TimesheetType
 * serves as index into them.
 */
function open(lists: DayLists<TimesheetAuthRow>, more: object = {}) {
  const store = makeTestStore({
    userReducer: { sessionToken: 'token', UIRefreshSupported: true },
    timesheetAuthorisationReducer: {
      chosenDay: day,
      activeScreen: unauthorised,
      multiselectMode: true,
      timesheetAuthShifts: { [day]: lists },
      ...more,
    },
  });
  const slice = () => store.getState().timesheetAuthorisationReducer;
  // Gives one string per list, so that both the place and the order of the rows are checked; an
  // empty list gives ''.
  const names = () =>
    slice().timesheetAuthShifts[day]!.map((rows) => rows.map(({ EmployeeName }) => EmployeeName).join(' '));
  return { ...store, slice, names };
}

/**
 * The arrow keeps the index that map passes out of timesheet's second argument, which takes fields
 * to set.
 */
const [ann, bea, cid] = ['Ann', 'Bea', 'Cid'].map((name) => timesheet(name)) as [
  TimesheetAuthRow,
  TimesheetAuthRow,
  TimesheetAuthRow,
];
const figures = (Unauthorised: number, Date = `${day}T00:00`) => ({ Date, NoShows: 0, Unauthorised });

test('authorised timesheets change lists and figures, and go back without a second argument', async () => {
  const { dispatch, names, slice } = open([[], [ann, bea, cid], [timesheet('Dan')]]);
  const asked = answerWith({
    '/Authorisations': [ann, bea, cid],
    '/Authorisations/Authorise': { Success: true },
    '/Authorisations/GetAuthTimesheetSummary': [figures(1)],
  });
  // The keys are out of order and one fits no row. The rows still move in list order, Ann before
  // Cid, behind Dan; 'gone' is sent but moves nothing.
  const working = dispatch(actions.authoriseTA(['Cid', 'Ann', 'gone'], true));
  expect(slice().changingStatusTA).toBe(true);
  await working;
  expect(names()).toEqual(['', 'Bea', 'Dan Ann Cid']);
  expect(slice()).toMatchObject({ changingStatusTA: false, multiselectMode: false });
  expect(asked[1]).toMatchObject({
    path: 'PATCH /Authorisations/Authorise',
    body: { GuidKeys: ['Cid', 'Ann', 'gone'], IsAuthorise: true },
  });
  // IsAuthorise is false here, so the comparison with a fresh list is skipped, and Dan goes to the
  // end of the unauthorised.
  await dispatch(actions.authoriseTA(['Dan']));
  expect(names()).toEqual(['', 'Bea Dan', 'Ann Cid']);
  expect(slice().summary[day]).toEqual({ NoShows: 0, Unauthorised: 1 });
});

test.each([
  ['stay where they are', undefined, 'Ann Bea'],
  ['leave the list if somebody else has settled them', [bea], 'Bea'],
])('timesheets that were refused %s; the selection goes on', async (_, rows, left) => {
  const { dispatch, names, slice, getState } = open([[], [ann, bea], []]);
  // The first list answers the check before the request, the second the reload after the refusal.
  // Where that is undefined, the stored rows stay as Ann and Bea.
  const lists = [[ann, bea], rows];
  answerWith({
    '/Authorisations': () => lists.shift(),
    '/Authorisations/Authorise': { Success: false, Message: 'It is locked.' },
  });
  await dispatch(actions.authoriseTA(['Ann'], true));
  // authoriseTA doesn't wait for the reload that follows a refusal, so the pending promises get a
  // turn first.
  await new Promise(setImmediate);
  expect(names()).toEqual(['', left, '']);
  expect(slice()).toMatchObject({ changingStatusTA: false, multiselectMode: true });
  expect(getState().alertReducer.alertText).toBe('It is locked.');
});

test('rows that were asked for before a change don’t bring back what it moved', async () => {
  const { dispatch, names } = open([[], [ann, bea], []]);
  const slow = later<unknown>();
  let rows: () => unknown = slow.answer;
  answerWith({
    '/Authorisations': () => rows(),
    '/Authorisations/Authorise': { Success: true },
    '/Authorisations/GetAuthTimesheetSummary': [],
  });
  const loading = dispatch(actions.getTA({ date: day, type: unauthorised }));
  rows = () => [ann, bea];
  await dispatch(actions.authoriseTA(['Ann'], true));
  // This answer still lists Ann as unauthorised. A newer question has been asked of latestList
  // since, so it isn't stored.
  slow.give([ann, bea]);
  await loading;
  expect(names()).toEqual(['', 'Bea', 'Ann']);
});

test('generated shifts leave the no-shows; the first refusal is told', async () => {
  const missing = ['Ann', 'Bea', 'Cid'].map(noShow);
  const { dispatch, names, getState } = open([missing, [], []], { activeScreen: TimesheetType.noShow });
  const result = (RosterItemGuidKey: string, ErrorMessage: string | null = null) => ({
    RosterItemGuidKey,
    Success: !ErrorMessage,
    ErrorMessage,
  });
  const lists = [missing];
  answerWith({
    '/Authorisations': () => lists.shift(),
    '/Authorisations/Generate': [result('Ann'), result('Bea', 'Bea is away.'), result('Cid', 'Cid too.')],
    '/Authorisations/GetAuthTimesheetSummary': [],
  });
  await dispatch(actions.generateTimesheet(['Ann', 'Bea', 'Cid']));
  // Ann's shift was generated and leaves. Bea and Cid were refused and stay, and find stops at
  // Bea, whose message is the one told.
  expect(names()).toEqual(['Bea Cid', '', '']);
  expect(getState().alertReducer.alertText).toBe('Bea is away.');
});

test.each([
  ['authorisation', unauthorised, timesheet('Ann'), () => actions.authoriseTA(['Ann'], true)],
  ['generation', TimesheetType.noShow, noShow('Ann'), () => actions.generateTimesheet(['Ann'])],
])('an %s whose answer is lost is done when its row has left the list', async (_, activeScreen, row, act) => {
  const rows = [row];
  // Takes the row off the service's list and then fails, as if the work was done but its answer
  // got lost. The check before still saw the row; the look afterwards finds the list empty, and
  // decide takes that for success.
  const lose = () => new Error(String(rows.pop()));
  const answers = { '/Authorisations': () => [...rows], '/Authorisations/Authorise': lose };
  const { dispatch, names, getState } = open([[row], [row], []], { activeScreen });
  answerWith({ ...answers, '/Authorisations/Generate': lose, '/Authorisations/GetAuthTimesheetSummary': [] });
  await dispatch(act());
  expect(names()[activeScreen]).toBe('');
  expect(getState().alertReducer.alertText).toBe('');
});

const filters: MSSFilter[] = [
  { FilterItemGuidKey: 'place', Name: 'Location', FilterType: 0, ActiveItems: null },
];
const dashboardLoaded = { type: 'DASHBOARD.FETCH_DASHBOARD_DATA.SUCCESS', payload: { filters } } as const;

// In the first two cases the row is still in the list it was decided on, so the work wasn't done.
// In the last two it is gone, but a filter has changed and may be what hides it, so its absence
// proves nothing.
test.each([
  ['authorisation', 'another day', unauthorised, actions.setDateTA('2024-03-06'), false],
  ['generation', 'another tab', TimesheetType.noShow, actions.setActiveScreenTA(authorised), false],
  ['authorisation', 'another filter', unauthorised, actions.setTimesheetAuthFilters(filters), true],
  ['authorisation', 'another filter of the dashboard', unauthorised, dashboardLoaded, true],
])(
  'a failed %s is told to a manager who has gone on to %s',
  async (_, _where, activeScreen, step, hidesRow) => {
    const row = { ...ann, RosterItemGuidKey: 'Ann' };
    const { dispatch, getState } = open([[row], [row], []], { activeScreen, isUsingDashboardFilters: true });
    let rows = [row];
    const fail = () => {
      dispatch(step);
      if (hidesRow) rows = [];
      return reply(504);
    };
    // Rows come just for the day and tab of the press. A look at the place the manager has gone to
    // would find nothing and pass for success.
    answerWith({
      '/Authorisations': (_: unknown, path: string) =>
        path.includes(`date=${day}`) && path.includes(`type=${activeScreen}`) ? rows : [],
      '/Authorisations/Authorise': fail,
      '/Authorisations/Generate': fail,
    });
    await dispatch(
      activeScreen === unauthorised ? actions.authoriseTA(['Ann'], true) : actions.generateTimesheet(['Ann']),
    );
    expect(getState().alertReducer.alertText).toBeTruthy();
  },
);

test('the look after a lost answer leaves the list of the day that was opened meanwhile', async () => {
  const { dispatch, slice, getState } = open([[], [], [ann]], { activeScreen: authorised });
  const next = later<unknown>();
  answerWith({
    '/Authorisations': (_: unknown, path: string) => (path.includes(`date=${day}`) ? [] : next.answer()),
    '/Authorisations/Authorise': reply(504),
    '/Authorisations/GetAuthTimesheetSummary': [],
  });
  const deciding = dispatch(actions.authoriseTA(['Ann']));
  dispatch(actions.setDateTA('2024-03-06'));
  dispatch(actions.getShownTimesheets());
  await deciding;
  // The look for the outcome isn't a question of latestList, so it can't displace the rows of the
  // newly opened day.
  next.give([bea]);
  await new Promise(setImmediate);
  expect(slice().timesheetAuthShifts['2024-03-06']![authorised]).toEqual([bea]);
  expect(getState().alertReducer.alertText).toBe('');
});

test('whoever has just edited a timesheet can authorise it, though the list doesn’t show that yet', async () => {
  const { dispatch, names } = open([[], [ann, bea], []]);
  const slow = later<unknown>();
  let rows: () => unknown = slow.answer;
  answerWith({ '/Authorisations': () => rows(), '/Authorisations/Authorise': { Success: true } });
  dispatch(actions.reloadAfterEdit('Ann'));
  // These hours differ from the row in the store, which would count as changed meanwhile if
  // reloadAfterEdit hadn't marked that row.
  rows = () => [timesheet('Ann', { NetHrs: 9.5 }), bea];
  await dispatch(actions.authoriseTA(['Ann'], true));
  expect(names()).toEqual(['', 'Bea', 'Ann']);
});

test('a timesheet that comes without its employee is told as a failure', async () => {
  const { dispatch, getState } = open([[], [], []]);
  answerWith({ '/Timesheet/bea': { GuidKey: 'bea', Employee: null } });
  await expect(dispatch(actions.getTimesheetForEdit('bea'))).rejects.toThrow();
  expect(getState().alertReducer.alertText).toBeTruthy();
});

test('without the right to add shifts nothing is sent', async () => {
  const { dispatch, getState } = open([[noShow('Ann')], [], []]);
  getState().accessLevelPermissionsReducer.canAddAuthShift = false;
  const asked = answerWith({});
  await dispatch(actions.generateTimesheet(['Ann']));
  expect(asked).toEqual([]);
  expect(getState().alertReducer.alertText).toBe('You do not have permissions to generate shifts');
});

test('slow figures of the week keep the newer ones of a day', async () => {
  const { dispatch, slice } = open([[], [], []]);
  const week = later<unknown>();
  answerWith({
    '/Authorisations/GetAuthTimesheetSummary': (_: unknown, path: string) =>
      path.includes('dateEnd=2024-03-10') ? week.answer() : [figures(1)],
  });
  const loading = dispatch(actions.getWeeklySummary(parse('2024-03-04')));
  await dispatch(actions.refreshChosenDay());
  // The week was asked for before the day. Its 7 for the 4th is stored, as nothing newer is known;
  // its 2 for the 5th would undo the newer 1 and is dropped.
  week.give([figures(7, '2024-03-04T00:00'), figures(2)]);
  await loading;
  expect(slice().summary).toEqual({
    '2024-03-04': { NoShows: 0, Unauthorised: 7 },
    [day]: { NoShows: 0, Unauthorised: 1 },
  });
});

test.each([
  ['accepted', { Success: true }, 'Pier', 1],
  ['refused', { Success: false }, undefined, 0],
])('filters of the dashboard that are %s', async (_, answer, chosen, summaries) => {
  const filter: MSSFilter = {
    FilterItemGuidKey: 'place',
    Name: 'Location',
    FilterType: 0,
    ActiveItems: null,
  };
  const { dispatch, slice, getState } = open([[], [], []], {
    isUsingDashboardFilters: true,
    filters: [filter],
  });
  // The key differs from that of the page's filter, yet the pier is expected under 'place', so a
  // choice isn't carried over by FilterItemGuidKey.
  getState().MSSDashboardReducer.filters = [
    { ...filter, FilterItemGuidKey: 'other', ActiveItems: [{ GuidKey: 'pier', Name: 'Pier' }] },
  ];
  const asked = answerWith({
    '/Filter/Confirm': answer,
    '/Authorisations/GetAuthTimesheetSummary': [],
    '/Authorisations': [],
  });
  await dispatch(actions.getTimesheetAuthData());
  expect(asked[0]!.body).toEqual([{ FilterItemGuidKey: 'place', ActiveItemGuidKeys: ['pier'] }]);
  expect(slice().filters[0]!.ActiveItems?.[0]?.Name).toBe(chosen);
  await dispatch(actions.getTA({ date: day, type: authorised }));
  const paths = asked.map(({ path }) => path);
  // A refused confirmation rejects before getSummary is reached, so no figures are asked for.
  expect(paths.filter((path) => path.includes('Summary'))).toHaveLength(summaries);
  expect(paths.at(-1)).toMatch(/type=2&take=9999&skip=0&isFromDashboard=true$/);
});
