/*
 * Runs the real thunks and service over hand-built states and compares, in order, what reaches the
 * mocked client. The service's cache belongs to its module and outlives a single test, so the two
 * signed-in cases use different people, 'abc-def' and 'abc-other'. A new signed-in case needs a
 * key of its own if it expects an identify call.
 */
import { createHash } from 'node:crypto';

import { analyticsActions } from '@/core/analytics';
import type { AppDispatch } from '@/core/store';
import { freshInitialState, type RootState } from '@/core/state';
import { analyticsClient } from '@/platform/analyticsClient';
import { errorClient } from '@/platform/errorClient';
import { hashing } from '@/platform/hashing';

/**
 * The mocked platform digest answers in hex, while the ids expected below hold the same digest in
 * base64.
 */
const sha256 = (text: string, encoding: 'hex' | 'base64') =>
  createHash('sha256').update(text).digest(encoding);
const hash = jest.spyOn(hashing, 'sha256').mockImplementation(async (text) => sha256(text, 'hex'));

/**
 * Each entry is the name of the client call followed by its arguments, so one comparison covers
 * both content and order.
 */
const sent: unknown[][] = [];
beforeEach(() => {
  sent.length = 0;
  for (const call of ['identify', 'group', 'track'] as const) {
    jest.spyOn(analyticsClient, call).mockImplementation(async (...values: unknown[]) => {
      sent.push([call, ...values]);
    });
  }
});

/**
 * Leave is a bare boolean while the other two sit under `Value`, the shapes that the check for a
 * manager reads.
 */
const online = (attendance: boolean, timesheets: boolean, leave: boolean) => ({
  Online: {
    ViewAttendanceInfo: { Value: attendance },
    ViewTimesheetAuthorisation: { Value: timesheets },
    ViewLeaveAuthorisation: leave,
  },
});

/**
 * The spaces and capitals matter: the hashed key becomes 'abc-def', while the traits and the group
 * keep ' ABC ' untouched. Leave permission alone is enough to make this person a manager.
 */
const company = {
  isDefault: true,
  sfoGuidKey: ' ABC ',
  userGuidKey: 'Def',
  name: 'Cafe',
  customerName: 'Cafe Ltd',
  instanceType: 'KW Cloud',
  defaultRole: '',
  permissions: online(false, false, true),
};

function stateWith(
  instances: object[],
  centralApiSessionToken: string | null,
  regionId = 'ap-southeast-2',
): RootState {
  const state = freshInitialState();
  const userReducer = { ...state.userReducer, instances, centralApiSessionToken, email: 'kim@home.example' };
  return {
    ...state,
    userReducer: { ...userReducer, firstName: 'Kim', lastName: 'Lee' },
    appSettingsReducer: { ...state.appSettingsReducer, regionId, deviceLanguage: 'en' },
  } as unknown as RootState;
}

const run = <R>(action: (dispatch: AppDispatch, getState: () => RootState) => R, state: RootState): R => {
  // Hands itself to the thunk it runs, so thunks that dispatch others work. A plain action object
  // would throw, as it can't be called.
  const dispatch = ((inner: typeof action) => inner(dispatch, () => state)) as unknown as AppDispatch;
  return action(dispatch, () => state);
};

const userId = `R${sha256('abc-def', 'base64')}`;

it('identifies a signed-in person once, before the first event, under a pseudonym', async () => {
  const state = stateWith([company], 'token');
  await run(analyticsActions.logEvent('Clocked In', { screen: 'Clocking' }), state);
  // The key is cached by now, so this adds a single track entry.
  await run(analyticsActions.logEvent('Clocked Out'), state);
  expect(sent).toEqual([
    [
      'identify',
      userId,
      expect.objectContaining({
        companyId: ' ABC ',
        userType: 'Manager',
        userName: 'Kim Lee',
        awsRegion: 'ap-southeast-2',
        channel: 'Tamblor App',
      }),
    ],
    ['group', ' ABC ', { name: 'Cafe Ltd', groupValue: 'Account Name' }],
    ['track', 'Clocked In', { screen: 'Clocking' }],
    ['track', 'Clocked Out', {}],
  ]);
  // The empty `defaultRole` of the company is left out of the traits rather than sent as ''.
  expect(sent[0]![2]).not.toHaveProperty('defaultRole');
});

it('sends events before sign-in without anybody’s name', async () => {
  await run(analyticsActions.logEvent('Onboarding Started'), stateWith([], null));
  expect(sent).toEqual([['track', 'Onboarding Started', {}]]);
});

it('drops the event of a person who can’t be identified, and tries again with the next', async () => {
  // The new user key misses what the test before left in the cache. The empty type must come out
  // as 'unknown', and the region ending in '-test' gives the prefix Z.
  const state = stateWith(
    [{ ...company, userGuidKey: 'other', instanceType: '' }],
    'token',
    'ap-southeast-2-test',
  );
  const notify = jest.spyOn(errorClient, 'notify').mockImplementation(() => undefined);
  // Fails one digest: `getUserId` throws before it caches anything, `identify` reports the error
  // and `track` sends nothing. The next call gets the normal mock again.
  hash.mockRejectedValueOnce(new Error('No digest'));
  await run(analyticsActions.logEvent('Clocked In'), state);
  expect(sent).toEqual([]);
  expect(notify).toHaveBeenCalledTimes(1);

  await run(analyticsActions.logEvent('Clocked In'), state);
  // One track entry, not two: the event lost above is not sent later.
  expect(sent.map(([call]) => call)).toEqual(['identify', 'group', 'track']);
  expect(sent[0]![1]).toBe(`Z${sha256('abc-other', 'base64')}`);
  expect(sent[0]![2]).toMatchObject({ instanceType: 'unknown' });
  expect(sent[0]![2]).not.toHaveProperty('awsRegion');
});
