/*
 * Checks how `perform` reports the end of some work: which action reaches the slices, what the
 * promise resolves with, and what goes to the crash reporter. Each case dispatches to a test store
 * that records its actions.
 */
import { actionTypes } from '@/core/actionTypes';
import { CrashReporter } from '@/core/crashReporter';
import { createLatest } from '@/core/helpers/latest';
import { makeTestStore } from '@/core/testStore.testing';

import { ApiError } from './errors';
import { perform } from './perform';

const { SUCCESS, FAILURE } = actionTypes.OFFERS.GET;

const run = async (work: () => Promise<string>, toFields?: (offers: string) => object) => {
  const { dispatch, actions } = makeTestStore();
  // `notify` is watched rather than `notifyDefect`, so the sorting of defects from failed requests
  // is tested as well. The reset drops the calls of earlier runs.
  const report = jest.spyOn(CrashReporter, 'notify').mockReset();
  const isDone = await dispatch(perform({ SUCCESS, FAILURE }, work, toFields));
  return { isDone, actions, reported: report.mock.calls.map(([error]) => error) };
};

test('work ends in one of its two types; only a defect is reported', async () => {
  const [refused, defect] = [new ApiError('closed'), new TypeError('rows is undefined')];
  const read = (offers: string) => ({ offers });
  const fail = () => {
    throw defect;
  };
  expect(await run(async () => 'two', read)).toEqual({
    isDone: true,
    actions: [{ type: SUCCESS, offers: 'two' }],
    reported: [],
  });
  expect(await run(() => Promise.reject(refused), read)).toEqual({
    isDone: false,
    actions: [{ type: FAILURE, error: refused }],
    reported: [],
  });
  // The work succeeds here, but `toFields` throws before SUCCESS is dispatched, so FAILURE is the
  // only action.
  expect(await run(async () => 'two', fail)).toEqual({
    isDone: false,
    actions: [{ type: FAILURE, error: defect }],
    reported: [defect],
  });
});

test('an answer that a newer question has overtaken reaches no slice', async () => {
  const { dispatch, actions } = makeTestStore();
  const latest = createLatest();
  const ask = (work: () => Promise<string>) =>
    dispatch(perform({ SUCCESS, FAILURE }, work, (offers) => ({ offers }), latest.ask()));
  // All three ask before any of them ends, so only the last is still wanted. The overtaken
  // rejection must not leave a FAILURE either.
  await Promise.all([
    ask(async () => 'old'),
    ask(() => Promise.reject(new ApiError())),
    ask(async () => 'new'),
  ]);
  expect(actions).toEqual([{ type: SUCCESS, offers: 'new' }]);
});
