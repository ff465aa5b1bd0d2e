/*
 * Checks which detail rows take input, what a choice writes and which options a value lookup gets.
 * The row cases build a store around one overnight shift and read it through getDetailRow. choose
 * and getValuesOptions are called directly, the latter with the editor part of the same state.
 */
import '@/slices';
import { FilterType, LeaveTypeFilter } from '@/core/codes';
import type { SelectedDetails } from '@/core/state/timesheetEditor';
import { makeTestStore } from '@/core/testStore.testing';

import { choose, detailNames, getDetailRow, getValuesOptions } from './details';

const item = (GuidKey: string) => ({ GuidKey, Name: GuidKey });
const Location = item('pier');
const Department = item('bar');
const Event = item('dinner');

/**
 * The days carry midnight and the times carry an unrelated date, so a right result has to take the
 * day from one field and the clock time from the other.
 */
const shift = {
  employee: { EmployeeGuidKey: 'ava' },
  startDay: '2024-02-29T00:00',
  startTime: '2020-01-01T22:00',
  endDay: '2024-03-01T00:00',
  endTime: '2020-01-01T06:00',
};
const stateWith = (selectedDetails: SelectedDetails, changes = {}) =>
  makeTestStore({ timesheetEditorReducer: { ...shift, selectedDetails, ...changes } }).getState();

/**
 * These have no other detail as a precondition, so they are open from the start. Without an
 * employee, Location and ShiftType close as well and Period is left.
 */
const first = ['Location', 'ShiftType', 'Period'];

test.each([
  ['nothing is chosen', {}, {}, first],
  ['there is no employee yet', {}, { employee: {} }, ['Period']],
  ['a location is', { Location }, {}, ['Department', ...first]],
  ['a department is', { Location, Department }, {}, ['Area', 'Department', 'Event', 'Role', ...first]],
  ['an event is', { Event }, {}, ['Function', ...first]],
  ['it is locked', { Location, Department, Event }, { isLocked: true }, []],
])('what can be chosen when %s', (_, selected, changes, enabled) => {
  const state = stateWith(selected, changes);
  const open = detailNames.filter((name) => getDetailRow(state, { isNew: true }, name).isEnabled);
  expect(open.sort()).toEqual([...enabled].sort());
});

test('another place empties what belonged to the last one; the same place again keeps it', () => {
  const selected = { Location, Department, Role: item('cook'), ShiftType: item('ordinary') };
  expect(choose('Location', item('hall'), selected)).toEqual({
    Location: item('hall'),
    Department: null,
    Role: null,
    Area: null,
    Event: null,
    Function: null,
  });
  // Choosing the same key again writes nothing, so Department and Role survive.
  expect(choose('Location', Location, selected)).toEqual({});
  expect(choose('Area', item('deck'), selected)).toEqual({ Area: item('deck'), Function: null });
});

test('shift types are asked for by the moment, for a shift that was worked by its day', () => {
  const editor = stateWith({}).timesheetEditorReducer;
  const options = { employeeKey: 'ava', leaveTypeFilterOption: LeaveTypeFilter.all };
  expect(getValuesOptions(FilterType.shiftType, editor, {})).toEqual({
    ...options,
    timesheetKey: '',
    date: '2024-02-29T22:00',
  });
  // The day goes in with its midnight here, and the given id takes the place of the empty
  // timesheet key.
  expect(
    getValuesOptions(FilterType.shiftType, editor, { isCreateExistingMode: true, timesheetId: 't' }),
  ).toEqual({ ...options, timesheetKey: 't', date: '2024-02-29T00:00' });
});
