/*
 * Checks the rules of the shift details form: what a choice empties and which fields are open. The
 * rows write details as short keys, which `details` turns into full items, so that a row shows
 * only what matters to it.
 */
import { initialAccessLevelPermissions } from '@/core/state/accessLevelPermissions';

import type { ShiftDetails } from '../types';

import { choose, detailNames, getConfig, type DetailName } from './fields';

/** A detail is written as its key; an absent one is not chosen. */
const details = (keys: Partial<Record<DetailName, string>>) =>
  Object.fromEntries(
    detailNames.map((name) => [name, keys[name] ? { GuidKey: keys[name], Name: keys[name] } : null]),
  ) as unknown as ShiftDetails;

/**
 * By default the employee is known and a shift runs; the rights passed in replace the initial
 * ones.
 */
const context = (rights: Partial<ReturnType<typeof initialAccessLevelPermissions>> = {}) => ({
  can: { ...initialAccessLevelPermissions(), ...rights },
  employeeKey: 'me',
  timesheetKey: 'shift',
});

const all = {
  Location: 'l',
  Department: 'd',
  Role: 'r',
  Area: 'a',
  Event: 'e',
  Function: 'f',
  ShiftType: 's',
};

// The columns are the details before, the chosen detail and its key, the details after, and
// changed rights. A key left out of the details after must be null. In 'a first location' the role
// survives because it is read-only while no location is chosen, whereas the area is emptied.
test.each<[string, Partial<typeof all>, DetailName, string, Partial<typeof all>, object?]>([
  ['the same location', all, 'Location', 'l', all],
  ['another location', all, 'Location', 'x', { Location: 'x', ShiftType: 's' }],
  [
    'another location, with a department that is not the employee’s to change',
    all,
    'Location',
    'x',
    { Location: 'x', Department: 'd', ShiftType: 's' },
    { canEditDepartmentField: false },
  ],
  [
    'another location, with an event that is not the employee’s to change',
    all,
    'Location',
    'x',
    { Location: 'x', Event: 'e', Function: 'f', ShiftType: 's' },
    { canEditEventField: false },
  ],
  ['a first location', { Role: 'r', Area: 'a' }, 'Location', 'x', { Location: 'x', Role: 'r' }],
  ['another department', all, 'Department', 'x', { Location: 'l', Department: 'x', ShiftType: 's' }],
  ['the same event', all, 'Event', 'e', { ...all, Function: undefined }, { canEditFunctionField: false }],
  ['another role', all, 'Role', 'x', { ...all, Role: 'x' }],
])('choosing %s', (_, before, name, key, after, rights = {}) => {
  const item = { GuidKey: key, Name: key };
  expect(choose(details(before), name, item, context(rights))).toEqual(details(after));
});

// Without a shift, Event and ShiftType close, but Function stays open because an event is already
// chosen. Without an employee, Location, Role and ShiftType close.
test.each<[string, Partial<typeof all>, object, DetailName[]]>([
  ['nothing is chosen', {}, {}, ['Location', 'ShiftType']],
  ['a location is chosen', { Location: 'l' }, {}, ['Location', 'Department', 'ShiftType']],
  ['no shift runs', all, { timesheetKey: '' }, ['Location', 'Department', 'Role', 'Area', 'Function']],
  ['the employee is unknown', all, { employeeKey: '' }, ['Department', 'Area', 'Event', 'Function']],
])('when %s, only what can be looked up opens', (_, chosen, changes, open) => {
  const config = getConfig(details(chosen), { ...context(), ...changes });
  // Visibility plays no part here: a field counts as open when it is neither disabled nor
  // read-only.
  expect(detailNames.filter((name) => !config[name].isDisabled && !config[name].isReadOnly)).toEqual(open);
});
