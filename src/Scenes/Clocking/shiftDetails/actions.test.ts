import '@/slices';
import { makeTestStore } from '@/core/testStore.testing';

import { startWork } from '../actions';
import { answerWith, status } from '../clocking.testing';

import {
  changeDefaultShiftDetails,
  getShiftTransferStats,
  getTransferDetails,
  transferShift,
} from './actions';

const userReducer = { sessionToken: 'harbour', guidKey: 'ava' };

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
    userReducer,
    clockingShiftTransferReducer: earlier,
  });
  expect(await dispatch(getTransferDetails())).toMatchObject({ RosterItemGuidKey: 'next' });
  expect(dispatch(getShiftTransferStats())).toBe('6:00 PM - 10:00 PM\nLocation: PIER\nDepartment: EVENTS\n');
  await dispatch(transferShift());
  const keys = { LocationGuidKey: 'pier', DepartmentGuidKey: 'events' };
  const TimezoneOffset = new Date().getTimezoneOffset();
  expect(sent).toHaveBeenLastCalledWith({ ...keys, RosterItemGuidKey: 'next', TimezoneOffset });
  // Emptied details overrule the proposal, and an edited shift is not the proposed one.
  await dispatch(transferShift({ userInput: { Department: null }, isEdited: true }));
  expect(sent).toHaveBeenLastCalledWith({ LocationGuidKey: 'pier', TimezoneOffset });
});

test.each([
  ['was made', status('work', 'next'), true],
  ['was not made', status('work'), false],
  ['came too late: another device has ended the shift', status('off', ''), false],
])('a transfer whose answer is lost, and that %s', async (_, GetStatus, isDone) => {
  answerWith({ 'POST ShiftTransfer': new Error('cut'), GetStatus });
  const { dispatch } = makeTestStore({ userReducer, clockingReducer: status('work') });
  const outcome = dispatch(transferShift()).then(
    () => true,
    () => false,
  );
  expect(await outcome).toBe(isDone);
});

test('chosen work details go with each clock-in until the company changes', async () => {
  const sent = jest.fn(() => status('break'));
  answerWith({ StartWork: sent });
  const { dispatch, getState } = makeTestStore({ userReducer });
  dispatch(changeDefaultShiftDetails({ Location: item('pier'), Area: item('deck') }));
  await dispatch(startWork());
  const LDR = { LocationGuidKey: 'pier', AreaGuidKey: 'deck' };
  expect(sent).toHaveBeenCalledWith(expect.objectContaining({ LDR }));
  dispatch({ type: 'RESET_INSTANCE_DATA' });
  expect(getState().clockingReducer.customShiftDetailsKeys).toEqual({});
});
