import '@/slices';
import type { ServerProblem } from '@/core/state/records';
import { makeTestStore } from '@/core/testStore.testing';

import * as actions from './actions';
import { answerWith, status } from './clocking.testing';
import * as requests from './requests';

const problem: ServerProblem = { Message: 'Early?', ProblemHash: 'a', Response: null, PossibleResponses: [] };
const review = { comments: '', rating: 0, problemsToOverride: [] };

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
  [
    'done, and nothing of a next shift',
    { Status: 0, Roster: null },
    { problems: null, isStillWorking: false },
  ],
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
