import '@/slices';
import { ClockingStatus } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';

import { startWork } from './actions';
import { answerWith, later, status } from './clocking.testing';
import { getClockingStatus, perform } from './status';

const cut = new Error('cut');
const { notWorking, working } = ClockingStatus;
const anywhere = async () => null;

const makeStore = () => makeTestStore({ userReducer: { sessionToken: 'harbour', guidKey: 'ava' } });

// Only the service knows what became of a request without an answer.
test.each([
  ['made', cut, status('work'), 'resolved', working],
  ['made, behind a page of some network', { html: 1 }, status('work'), 'resolved', working],
  ['not made', cut, status('off'), 'rejected', notWorking],
  ['not to be found out', cut, cut, 'rejected', null],
])('a clock-in whose answer is lost, and that was %s', async (_, StartWork, GetStatus, outcome, shown) => {
  const asked = answerWith({ StartWork, GetStatus });
  const { dispatch, getState } = makeStore();
  const settled = await dispatch(startWork()).then(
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
  const before = dispatch(getClockingStatus());
  const clockIn = dispatch(perform(anywhere, startWork));
  const after = dispatch(getClockingStatus());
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

test('after a change of company an earlier press is neither sent nor waited for', async () => {
  const asked = answerWith({ StartWork: status('work'), GetStatus: status('off') });
  const { dispatch, getState } = makeStore();
  const position = later<null>();
  const press = dispatch(perform(position.answer, startWork));
  dispatch({
    type: 'USER.SET_NEXT_INSTANCE_DATA',
    payload: { sessionToken: 'northside', instances: [] },
  });
  await dispatch(getClockingStatus());
  position.give(null);
  await press;
  expect(asked).toEqual(['GetStatus']);
  expect(getState().alertReducer.alertText).toBeFalsy();
});
