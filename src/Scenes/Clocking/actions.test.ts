/*
 * Checks the clocking actions against prepared answers of the service, without any page. The first
 * test fixes the path and body of the requests; the others dispatch an action on a fresh store and
 * compare its outcome, the requests it made and the status that is then stored. The table of
 * clock-outs covers answers that are incomplete or contradict themselves.
 */
import '@/slices';
import { answerWith, namesOf } from '@/core/answers.testing';
import type { ServerProblem } from '@/core/state/records';
import { makeTestStore } from '@/core/testStore.testing';

import * as actions from './actions';
import { status } from './clocking.testing';
import * as requests from './requests';

const problem: ServerProblem = { Message: 'Early?', ProblemHash: 'a', Response: null, PossibleResponses: [] };
const review = { comments: '', rating: 0, problemsToOverride: [] };

/**
 * Geolocation is not permitted here, so no test depends on a position, and a clock-out passes with
 * the empty comment of review.
 */
const makeStore = () =>
  makeTestStore({
    userReducer: { centralApiSessionToken: 'central', sessionToken: 'harbour', guidKey: 'ava' },
    accessLevelPermissionsReducer: { canUseGeolocation: false, canClockOutWithoutComment: true },
  });

// Coordinates that are null are left out of the body, and so is a null RosterItemGuidKey. A
// transfer spells its coordinates with capitals, unlike the other requests.
test('the requests are what the service takes', () => {
  const at = { latitude: 1, longitude: 2 };
  const bodies = [
    requests.startWork(null, {}),
    requests.startWork(at, { RoleGuidKey: 'r' }),
    requests.endWork(at, review),
    requests.transferShift(at, { RosterItemGuidKey: null, RoleGuidKey: 'r' }),
  ].map(({ method, path, body }) => [method, path, body]);
  expect(bodies).toEqual([
    ['POST', '/clocking/StartWork', { LDR: {} }],
    ['POST', '/clocking/StartWork', { LDR: { RoleGuidKey: 'r' }, coordinates: at }],
    ['POST', '/clocking/EndWork', { comments: '', Rating: 0, ProblemsToOverride: [], coordinates: at }],
    ['POST', '/Clocking/ShiftTransfer', { RoleGuidKey: 'r', Coordinates: { Latitude: 1, Longitude: 2 } }],
  ]);
});

/**
 * One question has null for its possible responses, and the other lacks both that list and
 * Response.
 */
const questions = [
  { ...problem, PossibleResponses: null },
  { Message: 'Sure?', ProblemHash: 'b' },
];
/**
 * The same two questions as the action has to return them: gaps are filled with a null Response
 * and an empty list, so the review can rely on both.
 */
const asked = [problem, { Message: 'Sure?', ProblemHash: 'b', Response: null, PossibleResponses: [] }];

test.each([
  // What EndWork answers, what GetStatus would say, what comes of it, and the status that shows then.
  ['done', status('off'), undefined, 'done', 0],
  ['done, nothing to answer', { ...status('off'), Problems: [] }, undefined, 'done', 0],
  ['done, and nothing of a next shift', { Status: 0, Roster: null, Timesheet: null }, undefined, 'done', 0],
  ['questions and no status', { Problems: questions }, undefined, asked, 1],
  ['questions and the status of nobody at work', { Status: 0, Problems: questions }, undefined, asked, 1],
  ['questions on a break', { ...status('break'), Problems: questions }, undefined, asked, 1],
  ['at work, whatever it asks', { Status: 1, Problems: questions }, status('work'), 'stillRunning', 1],
  ['on a break', status('break'), status('break'), 'stillRunning', 2],
  ['no status, while the shift runs', { Status: null }, status('work'), undefined, 1],
  ['an unknown status, and the shift has ended', { Status: 7 }, status('off'), 'done', 0],
])('a clock-out answered with: %s', async (_, EndWork, GetStatus, outcome, shown) => {
  // GetStatus is prepared only in the rows that expect it to be asked.
  const requested = answerWith({ EndWork, ...(GetStatus && { GetStatus }) });
  const { dispatch, getState } = makeStore();
  // The shift runs before each clock-out. A final 0 therefore shows that the end was stored, and a
  // 1 after questions on a break shows that the status sent with them was not.
  dispatch({ type: 'CLOCKING.GET_STATUS.SUCCESS', payload: status('work'), answeredAt: 1 });
  expect(await dispatch(actions.endWork(review))).toEqual(outcome);
  expect(namesOf(requested)).toEqual(GetStatus ? ['EndWork', 'GetStatus'] : ['EndWork']);
  expect(getState().clockingReducer.Status).toBe(shown);
  // Holds for every row, also for the one whose answer has null as its Timesheet.
  expect(getState().clockingReducer.Timesheet.TimesheetBreaks).toEqual([]);
});

test('a break shows at once, and what the answer leaves out is made good', async () => {
  // The helper gives 120 seconds of break; startBreak adds one, hence the 121 below. The null list
  // of breaks and the null LDR have to come out as an empty list and an empty object.
  const { Timesheet, ...answer } = status('break');
  answerWith({ StartBreak: { ...answer, LDR: null, Timesheet: { ...Timesheet, TimesheetBreaks: null } } });
  const { dispatch, getState } = makeStore();
  await dispatch(actions.startBreak());
  expect(getState().clockingReducer).toMatchObject({
    Roster: { TotalRosterBreakSeconds: 3600 },
    Timesheet: { TotalBreakSeconds: 121, TimesheetBreaks: [] },
    LDR: {},
  });
});
