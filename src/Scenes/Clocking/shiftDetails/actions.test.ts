/*
 * Runs the thunks for shift details on a test store with prepared answers, and checks what is sent
 * as well as what the store holds afterwards. The tests follow a proposal that is filled up with
 * defaults, a transfer whose answer is lost, and a chosen place through several clock-ins. The
 * employee may not use geolocation, so no request depends on a position.
 */
import '@/slices';
import { answerWith } from '@/core/answers.testing';
import { makeTestStore } from '@/core/testStore.testing';

import { startWork } from '../actions';
import { status } from '../clocking.testing';
import { getNextPlace } from '../selectors';
import { getClockingStatus } from '../status';

import {
  changeDefaultShiftDetails,
  getShiftTransferStats,
  getTransferDetails,
  transferShift,
} from './actions';

const somebody = {
  userReducer: { centralApiSessionToken: 'central', sessionToken: 'harbour', guidKey: 'ava' },
  accessLevelPermissionsReducer: { canUseGeolocation: false },
};

/**
 * The name is the key in capitals: the same item reads PIER in a text and pier in a request.
 */
const item = (GuidKey: string, IsDefault = false) => ({ GuidKey, Name: GuidKey.toUpperCase(), IsDefault });
/**
 * Left in the store by an earlier proposal. As the reducer merges, ShiftType becomes null only if
 * the new proposal says so itself.
 */
const earlier = { ShiftType: item('old'), RosterItemGuidKey: 'old', DTRStart: 'old' };

test('a proposal without details brings its own key and the defaults, and nothing of an earlier shift', async () => {
  const asked = answerWith({
    'GET ShiftTransfer': {
      RosterItemGuidKey: 'next',
      DTRStart: '2026-07-06T18:00',
      DTREnd: '2026-07-06T22:00',
      // Some services leave out what is empty.
      Department: null,
      Role: null,
    },
    'POST ShiftTransfer': { Success: true },
    LocationList: [item('bar'), item('pier', true)],
    DepartmentList: [item('events')],
    RoleList: [],
    GetStatus: status('work'),
  });
  const { dispatch, getState } = makeTestStore({ ...somebody, clockingShiftTransferReducer: earlier });
  const proposal = (await dispatch(getTransferDetails()))!;
  // Of two locations the one marked as default is taken, and the single department is taken
  // without a mark. The empty role list leaves no role, here or in the request.
  expect(getShiftTransferStats(proposal)).toBe('18:00 - 22:00\nLocation: PIER\nDepartment: EVENTS\n');
  expect(getState().clockingShiftTransferReducer).toMatchObject({ ...proposal, ShiftType: null });
  await dispatch(transferShift(proposal));
  const keys = { LocationGuidKey: 'pier', DepartmentGuidKey: 'events' };
  const sent = asked.find(({ path }) => path === 'POST /Clocking/ShiftTransfer')!;
  expect(sent.body).toEqual({ ...keys, RosterItemGuidKey: 'next' });
});

// With the answer cut, the status decides. A running shift marked 'next' is a new one, so the
// transfer counts as made; the same shift as before, or none, means that it failed, and then an
// alert must tell so.
test.each([
  ['was made', status('work', 'next'), true],
  ['was not made', status('work'), false],
  ['came too late: another device has ended the shift', status('off', ''), false],
])('a transfer whose answer is lost, and that %s', async (_, GetStatus, isDone) => {
  answerWith({ 'POST ShiftTransfer': new Error('cut'), GetStatus });
  const { dispatch, getState } = makeTestStore({ ...somebody, clockingReducer: status('work') });
  expect(Boolean(await dispatch(transferShift({})))).toBe(isDone);
  expect(Boolean(getState().alertReducer.alertText)).toBe(!isDone);
});

test('chosen work details go with every clock-in that no shift is planned for, until the company changes', async () => {
  const planned = status('off');
  planned.Roster.RosterStart = '2026-07-07T09:00';
  const answers = { StartWork: jest.fn(() => status('work')), GetStatus: status('off') };
  answerWith(answers);
  const { dispatch, getState } = makeTestStore(somebody);
  dispatch(changeDefaultShiftDetails({ Location: item('deck'), Area: item('bar') }));
  // Asks for the status first, since that tells whether a shift is planned. The place is read
  // before startWork, whose answer replaces the status.
  const clockIn = async () => {
    await dispatch(getClockingStatus());
    const place = getNextPlace(getState()).Location;
    await dispatch(startWork());
    return [place, (answers.StartWork.mock.lastCall as any)[0].LDR];
  };
  const chosen = ['DECK', { LocationGuidKey: 'deck', AreaGuidKey: 'bar' }];
  expect(await clockIn()).toEqual(chosen);
  // A valid RosterStart sets the choice aside without deleting it: the service's own Pier shows
  // and no keys are sent. The next status without a planned shift brings DECK back.
  answers.GetStatus = planned;
  expect(await clockIn()).toEqual(['Pier', {}]);
  answers.GetStatus = status('off');
  expect(await clockIn()).toEqual(chosen);
  // Drops the chosen names and keys together, so both the shown place and the request fall back to
  // the service's.
  dispatch({ type: 'RESET_INSTANCE_DATA' });
  expect(await clockIn()).toEqual(['Pier', {}]);
});
