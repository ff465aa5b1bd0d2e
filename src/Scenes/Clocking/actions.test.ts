import '@/slices';
import { ClockingStatus } from '@/core/codes';
import type { ServerProblem } from '@/core/state/records';
import { makeTestStore } from '@/core/testStore.testing';

import * as actions from './actions';
import { answerWith, later, status } from './clocking.testing';
import * as requests from './requests';

const cut = new Error('cut');
const problem: ServerProblem = { Message: 'Early?', ProblemHash: 'a', Response: null, PossibleResponses: [] };
const review = { comments: '', rating: 0, problemsToOverride: [] };
const { notWorking, working, onBreak } = ClockingStatus;

const makeStore = () => makeTestStore({ userReducer: { sessionToken: 'harbour', guidKey: 'ava' } });

test('the requests are what the service takes', () => {
  const at = { latitude: 1, longitude: 2 };
  const TimezoneOffset = new Date().getTimezoneOffset();
  const bodies = [
    requests.startWork(null, {}),
    requests.startWork(at, { RoleGuidKey: 'r' }),
    requests.endWork({ ...review, coordinates: at }),
    requests.transferShift({ RosterItemGuidKey: null, RoleGuidKey: 'r' }),
  ].map(({ method, path, body }) => [method, path, body]);
  expect(bodies).toEqual([
    ['POST', '/clocking/StartWork', { TimezoneOffset, LDR: {} }],
    ['POST', '/clocking/StartWork', { TimezoneOffset, LDR: { RoleGuidKey: 'r' }, coordinates: at }],
    [
      'POST',
      '/clocking/EndWork',
      { comments: '', Rating: 0, ProblemsToOverride: [], TimezoneOffset, coordinates: at },
    ],
    ['POST', '/Clocking/ShiftTransfer', { TimezoneOffset, RoleGuidKey: 'r' }],
  ]);
});

test.each([
  ['done', status('off'), { problems: null, isStillWorking: false }],
  ['done, nothing to answer', { ...status('off'), Problems: [] }, { problems: null, isStillWorking: false }],
  ['questions', { Problems: [problem] }, { problems: [problem], isStillWorking: false }],
  ['still at work', { ...status('work'), Problems: [problem] }, { problems: null, isStillWorking: true }],
  ['still on a break', status('break'), { problems: null, isStillWorking: true }],
])('a clock-out answered with: %s', async (_, EndWork, result) => {
  answerWith({ EndWork });
  const { dispatch, getState } = makeStore();
  expect(await dispatch(actions.endWork(review))).toEqual(result);
  // What the answer lacks stays.
  expect(getState().clockingReducer.Roster.TotalRosterSeconds).toBeGreaterThan(0);
});

test('a break shows at once, and a roster without a break gets the usual one', async () => {
  answerWith({ StartBreak: status('break') });
  const { dispatch, getState } = makeStore();
  await dispatch(actions.startBreak());
  const { Roster, Timesheet } = getState().clockingReducer;
  expect([Roster.TotalRosterBreakSeconds, Timesheet.TotalBreakSeconds]).toEqual([3600, 121]);
});

// Only the service knows what became of a request without an answer.
test.each([
  ['made', status('work'), 'resolved', working],
  ['not made', status('off'), 'rejected', notWorking],
  ['not to be found out', cut, 'rejected', null],
])('a clock-in whose answer is lost, and that was %s', async (_, GetStatus, outcome, shown) => {
  const asked = answerWith({ StartWork: cut, GetStatus });
  const { dispatch, getState } = makeStore();
  const settled = await dispatch(actions.startWork()).then(
    () => 'resolved',
    () => 'rejected',
  );
  expect(settled).toBe(outcome);
  expect(asked).toEqual(['StartWork', 'GetStatus']);
  const { answeredAt, Status } = getState().clockingReducer;
  expect(answeredAt === null ? null : Status).toBe(shown);
});

test('a status from before a change neither overwrites it nor is asked for while it runs', async () => {
  const old = later();
  const change = later();
  const asked = answerWith({ GetStatus: old.answer, StartWork: change.answer });
  const { dispatch, getState } = makeStore();
  const before = dispatch(actions.getClockingStatus());
  const clockIn = dispatch(actions.startWork());
  const after = dispatch(actions.getClockingStatus());
  await new Promise(setImmediate);
  expect(asked).toEqual(['GetStatus', 'StartWork']);

  change.give(status('work'));
  await clockIn;
  old.give(status('off'));
  await before;
  expect(getState().clockingReducer.Status).toBe(working);
  await after;
  expect(asked).toEqual(['GetStatus', 'StartWork', 'GetStatus']);
});

test('a press is forgotten when the person changes the company before it is sent', async () => {
  const asked = answerWith({ StartWork: status('work') });
  const { dispatch } = makeStore();
  const position = later<null>();
  const press = dispatch(actions.perform(position.answer, () => dispatch(actions.startWork())));
  dispatch({ type: 'CLEAR_INITIAL_DATA' });
  position.give(null);
  await press;
  expect(asked).toEqual([]);
});

const item = (GuidKey: string, IsDefault = false) => ({ GuidKey, Name: GuidKey.toUpperCase(), IsDefault });
const earlier = { ShiftType: item('old'), RosterItemGuidKey: 'old', DTRStart: 'old' };

test('a proposal without details brings its own key and the defaults, and nothing of an earlier shift', async () => {
  const sent = jest.fn(() => ({ Success: true }));
  answerWith({
    'GET ShiftTransfer': {
      RosterItemGuidKey: 'next',
      DTRStart: '2026-07-06T18:00',
      DTREnd: '2026-07-06T22:00',
      Location: null,
      Department: null,
      Role: null,
    },
    'POST ShiftTransfer': sent,
    LocationList: [item('bar'), item('pier', true)],
    DepartmentList: [item('events')],
    RoleList: [],
    GetStatus: status('work'),
  });
  const { dispatch } = makeTestStore({
    userReducer: { sessionToken: 'harbour', guidKey: 'ava' },
    clockingShiftTransferReducer: earlier,
  });
  expect(await dispatch(actions.getTransferDetails())).toEqual({ RosterItemGuidKey: 'next' });
  expect(dispatch(actions.getShiftTransferStats())).toBe(
    '6:00 PM - 10:00 PM\nLocation: PIER\nDepartment: EVENTS\n',
  );
  await dispatch(actions.transferShift());
  const keys = { LocationGuidKey: 'pier', DepartmentGuidKey: 'events' };
  const TimezoneOffset = new Date().getTimezoneOffset();
  expect(sent).toHaveBeenLastCalledWith({ ...keys, RosterItemGuidKey: 'next', TimezoneOffset });
  // Emptied details overrule the proposal, and an edited shift is not the proposed one.
  await dispatch(actions.transferShift({ userInput: { Department: null }, isEdited: true }));
  expect(sent).toHaveBeenLastCalledWith({ LocationGuidKey: 'pier', TimezoneOffset });
});

test('chosen work details go with each clock-in until the company changes', async () => {
  const sent = jest.fn(() => status('break'));
  answerWith({ StartWork: sent });
  const { dispatch, getState } = makeStore();
  dispatch(actions.changeDefaultShiftDetails({ Location: item('pier'), Area: item('deck') }));
  await dispatch(actions.startWork());
  const LDR = { LocationGuidKey: 'pier', AreaGuidKey: 'deck' };
  expect(sent).toHaveBeenCalledWith(expect.objectContaining({ LDR }));
  expect(getState().clockingReducer.Status).toBe(onBreak);
  dispatch({ type: 'RESET_INSTANCE_DATA' });
  expect(getState().clockingReducer.customShiftDetailsKeys).toEqual({});
});
