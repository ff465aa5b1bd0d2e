/*
 * Tests the permission rules by difference: all of them run on one record and again with a
 * circumstance added, and the flags that went off or on are compared. The starting records grant
 * every right, so an expected list shows what the circumstance alone changes. Two further tests
 * separate the rights of the roles and drop rights altogether. The last one checks how the record
 * is gathered from the state.
 */
import { freshInitialState } from '@/core/state';

import * as rules from './permissions';

/**
 * The rest of the module's exports are taken as rules, so a new rule function is covered without
 * being listed. Each one must accept the input record and return a record of flags, or findTrue
 * fails on it. getPermissionInput is taken out because it expects the state and a mode.
 */
const { getPermissionInput, ...table } = rules;
type Input = rules.TimesheetEditorPermissionInput;

const item = { GuidKey: 'key', Name: 'name' };
/**
 * The rights are read from the initial state, so one that is added there is granted here too. The
 * employee, Role and ShiftType are filled in because the sections for attachments and allowances
 * and the shift type row depend on them.
 */
const rights: Input = {
  ...Object.fromEntries(
    Object.keys(freshInitialState().accessLevelPermissionsReducer).map((name) => [name, true]),
  ),
  timesheetSignatureSupported: true,
  allowDownloadTimesheetAttachmentSupported: true,
  employee: { EmployeeGuidKey: 'ava' },
  selectedDetails: { Role: item, ShiftType: item },
};
const employee: Input = { ...rights, isEmployeeRole: true };
const manager: Input = { ...rights, isManagerRole: true };
/**
 * The id is needed beside the mode, since the signatures section stays hidden without one.
 */
const stored: Input = { isEditMode: true, timesheetId: 'shift' };

/**
 * Flattens the flags of all rules into one list of names, with isStartDayEditable becoming
 * StartDayEditable so that a sign can go in front. Two rules must not use the same flag name,
 * because a change in one could then hide behind the other.
 */
const findTrue = (input: Input): string[] =>
  Object.values(table).flatMap((rule) =>
    Object.entries(rule(input))
      .filter(([, value]) => value)
      .map(([name]) => name.replace(/^is/, '')),
  );

/** What a circumstance turns off ("-") and on ("+"). */
const compare = (before: Input, circumstance: Input): string[] => {
  // The circumstance is spread last, so it can take a right away as well as add a state, as
  // canChangeLock: false does.
  const [was, is] = [findTrue(before), findTrue({ ...before, ...circumstance })];
  // Flags that stay the same are left out, so an empty list means that the circumstance has no
  // effect.
  return [
    ...was.filter((name) => !is.includes(name)).map((name) => `-${name}`),
    ...is.filter((name) => !was.includes(name)).map((name) => `+${name}`),
  ].sort();
};

const days = ['-EndDayEditable', '-StartDayEditable'];
const times = ['-EndTimeEditable', '-StartTimeEditable'];
/**
 * The times are kept out of this group because authorising closes the days, breaks and details but
 * leaves the times open.
 */
const form = [...days, '-BreakAddable', '-BreakEditable', '-DetailsSectionEditable'];
/**
 * Kept apart from the additions: a lock or a running shift stops changes to what is attached,
 * while authorising stops both.
 */
const changes = ['-AttachmentEditable', '-SignatureEditable'];
const additions = ['-AttachmentAddable', '-SignatureAddable'];
/**
 * A lock takes these two from an employee but not from a manager, which is the main difference
 * between the two locked cases.
 */
const storing = ['-DeleteButtonVisible', '-SaveButtonVisible'];

// Each case has a title, the record before, the circumstance and the expected differences. A flag
// that was already off in the first record can't appear as turned off: the employee who loses the
// view of attachments on an authorised timesheet shows no missing save button for them, because
// authorising had hidden it before. Likewise the new timesheet without an employee lists no
// signatures section, as its empty id had hidden that.
test.each<[string, Input, Input, string[]]>([
  [
    'an authorised one, for its employee',
    { ...employee, ...stored },
    { isAuthorisedByDefault: true },
    [...form, ...changes, ...additions, '+StandaloneAuthorisedToggleVisible'],
  ],
  [
    'an authorised one, for a manager',
    { ...manager, ...stored },
    { isAuthorisedByDefault: true },
    [
      ...form,
      ...changes,
      ...additions,
      '-EmployeePickerEditable',
      '-ToggleSectionVisible',
      '+StandaloneAuthorisedToggleVisible',
    ],
  ],
  [
    'a locked one, for its employee',
    { ...employee, ...stored },
    { isLocked: true },
    [
      ...form,
      ...times,
      ...changes,
      ...storing,
      '-AllowanceEditable',
      '+AuthorisedToggleDisabled',
      '+PaidToggleDisabled',
    ],
  ],
  [
    'a locked one, for a manager',
    { ...manager, ...stored },
    { isLocked: true },
    [
      ...form,
      ...times,
      ...changes,
      '-AllowanceEditable',
      '-EmployeePickerEditable',
      '+AuthorisedToggleDisabled',
      '+PaidToggleDisabled',
    ],
  ],
  [
    'a shift that still runs',
    { ...employee, ...stored },
    { isActive: true },
    [...form, ...times, ...changes, '-AllowanceEditable', '-CommentEditable'],
  ],
  [
    'an employee who may only look',
    { ...employee, ...stored },
    { isReadOnlyMode: true },
    [
      ...form,
      ...times,
      ...storing,
      '-AllowanceEditable',
      '-CommentEditable',
      '+SaveAttachmentsButtonVisible',
      '+StandaloneAuthorisedToggleVisible',
    ],
  ],
  [
    'an employee who may only look at an authorised one',
    { ...employee, ...stored, isAuthorisedByDefault: true, isReadOnlyMode: true },
    { canUserViewAttachments: false },
    ['-AttachmentsSectionVisible', '-SignaturesSectionVisible'],
  ],
  [
    'clocked days that are not the employee’s to change',
    { ...employee, ...stored, DTStart: '2024-02-29T06:00', DTEnd: '2024-02-29T14:00' },
    { canEmployeeChangeTimesheetDate: false },
    days,
  ],
  [
    'days that were never clocked',
    { ...employee, ...stored, DTStart: '2024-02-29T06:00', DTEnd: null },
    { canEmployeeChangeTimesheetDate: false },
    [],
  ],
  [
    'a new one by an employee who may not look ahead',
    { ...employee, isNew: true },
    { canAddFutureTimesheet: false },
    ['-FutureAllowed'],
  ],
  [
    'a new one without an employee',
    { ...manager, isNew: true, timesheetId: '' },
    { employee: {}, selectedDetails: {} },
    ['-AllowancesSectionVisible', '-AttachmentsSectionVisible'],
  ],
  [
    'one for a shift that was worked',
    { ...manager, isNew: true },
    { isCreateExistingMode: true },
    ['-EmployeePickerEditable', '+ShiftTypeVisible'],
  ],
  [
    'a shift to be offered',
    manager,
    { isReplaceMode: true, isReadOnlyMode: true },
    [
      ...form,
      ...times,
      '-AllowanceEditable',
      '-AllowancesSectionVisible',
      '-AttachmentsSectionVisible',
      '-CommentEditable',
      '-CreateButtonVisible',
      '-EmployeePickerEditable',
      '-EmployeePickerVisible',
      '-ToggleSectionVisible',
      '+FindEmployeesButtonVisible',
    ],
  ],
  [
    'a manager who may not lock and pay',
    { ...manager, ...stored },
    { canChangeLock: false, canChangePaidFlagTimesheet: false },
    ['+LockedToggleDisabled', '+PaidToggleDisabled'],
  ],
  [
    'a company without signatures and downloads',
    { ...employee, ...stored },
    { timesheetSignatureSupported: false, allowDownloadTimesheetAttachmentSupported: false },
    ['-AttachmentDownloadable', '-SignatureDownloadable', '-SignaturesSectionVisible'],
  ],
])('%s', (_, before, circumstance, expected) => {
  // Both sides are sorted, so the cases can list their differences by group.
  expect(compare(before, circumstance)).toEqual([...expected].sort());
});

// The third column holds the rights that count for the role of that case. Turning them off must
// close the flags, and turning off those of the other role must change nothing.
test.each<[string, Input, (keyof Input)[]]>([
  [
    'employees',
    employee,
    [
      'canUserAddAttachments',
      'canUserEditAttachments',
      'canUserDownloadAttachments',
      'canEditAllowance',
      'canEmployeeChangePaidFlagBreak',
      'canEditComments',
    ],
  ],
  [
    'managers',
    manager,
    [
      'canManagerAddAttachments',
      'canManagerEditAttachments',
      'canManagerDownloadAttachments',
      'canEditAuthAllowance',
      'canManagerChangePaidFlagBreak',
      'canManagerEditComments',
    ],
  ],
])('%s go by rights of their own', (_, before, own) => {
  const none = Object.fromEntries(own.map((name) => [name, false]));
  // Rights for dates, locking, the paid flag of a timesheet and viewing attachments are left
  // granted. They steer flags outside this comparison: without canChangeLock, for example,
  // LockedToggleDisabled would turn up in a list that has to be empty.
  const others = Object.fromEntries(
    Object.keys(rights)
      .filter((name) => /^can/.test(name) && !own.includes(name as keyof Input))
      .filter((name) => !/Timesheet|Lock$|ViewAttachments/.test(name))
      .map((name) => [name, false]),
  );
  // Six rights turn off nine flags, because editing, adding and downloading each count for
  // signatures as well as attachments.
  expect(compare(before, none)).toEqual(
    [
      ...changes,
      ...additions,
      '-AllowanceEditable',
      '-AttachmentDownloadable',
      '-BreakPaidToggleEnabled',
      '-CommentEditable',
      '-SignatureDownloadable',
    ].sort(),
  );
  expect(compare(before, others)).toEqual([]);
});

test('without any right the modes decide alone', () => {
  // The two disabled flags are on because they are negated rights: a missing right disables the
  // switch. FutureAllowed is absent, since an employee's new timesheet needs the right for it.
  expect(findTrue({ isEmployeeRole: true, isNew: true }).sort()).toEqual([
    'BreakAddable',
    'BreakEditable',
    'CreateButtonVisible',
    'DetailsSectionEditable',
    'EmployeePickerVisible',
    'EndDayEditable',
    'EndTimeEditable',
    'LockedToggleDisabled',
    'PaidToggleDisabled',
    'StartDayEditable',
    'StartTimeEditable',
  ]);
});

test('a switch counts at once, and a shift runs until it has an end', () => {
  const state = freshInitialState();
  Object.assign(state.timesheetEditorReducer, {
    isAuthorised: true,
    actualStartTime: '2024-02-29T06:00',
    actualEndTime: null,
  });
  // Compares the named fields alone, as the record also carries the rights and the editor's
  // values.
  expect(getPermissionInput(state, { isEditMode: true })).toMatchObject({
    isAuthorisedByDefault: true,
    isActive: true,
    isEmployeeRole: true,
  });
  // The same state gives the opposite for a new timesheet: neither the switch nor a start without
  // an end counts before it is stored.
  expect(getPermissionInput(state, { isNew: true })).toMatchObject({
    isAuthorisedByDefault: false,
    isActive: false,
  });
});
