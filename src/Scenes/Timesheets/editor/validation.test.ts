/*
 * Runs the checks of the form against a real store, which the bare import of the slices prepares
 * by its side effects. Each test opens a store with one valid overnight timesheet and a few
 * changes, dispatches a check, and looks at the payload it returns or at what it leaves in the
 * state. A refusal shows in three places: the null result, `failedChecks` and, for allowances and
 * attachments, the alert.
 */
import '@/slices';
import type { TimesheetEditorState } from '@/core/state/timesheetEditor';
import { makeTestStore } from '@/core/testStore.testing';

import { setEndDay, updateSelectedDetails } from './actions';
import { canChooseDetails, getWarning, validateAttachmentsOnly, validateUserInput } from './validation';

/**
 * The key doubles as the name, which keeps the expected payloads readable.
 */
const item = (GuidKey: string) => ({ GuidKey, Name: GuidKey });
const file = { isFileLoading: false, isFileLoaded: true, hasFileError: false, AttachmentTypeName: '' };
/**
 * The type and the content key decide whether an attachment passes: a type without content is
 * refused.
 */
const attachment = (key: string, type: string, ContentGuidKey: string, more = {}) => ({
  ...file,
  TimesheetAttachmentGuidKey: key,
  AttachmentTypeGuidKey: type,
  ContentGuidKey,
  FileName: `${key}.pdf`,
  ...more,
});

/**
 * Valid as it stands, so each refusal below comes from its own changes. The date is taken from the
 * day fields and the clock time from the time fields; the 2020 dates must not reach the payload.
 * The blank comment is sent as null, and the missing event is not a required detail.
 */
const timesheet: Partial<TimesheetEditorState> = {
  employee: { EmployeeGuidKey: 'ava' },
  startDay: '2024-02-29T00:00',
  startTime: '2020-01-01T22:00',
  endDay: '2024-03-01T00:00',
  endTime: '2020-01-01T06:00',
  selectedDetails: {
    Location: item('pier'),
    Department: item('bar'),
    Role: item('barista'),
    ShiftType: item('ordinary'),
    Event: null,
  },
  comment: '  ',
};

/**
 * Changes replace whole fields and are not merged deeper: a test that passes `selectedDetails`
 * gives up all four preset details.
 */
const open = (changes: Partial<TimesheetEditorState> = {}) =>
  makeTestStore({ timesheetEditorReducer: { ...timesheet, ...changes } });

// Both break times were picked on 5 May and go to the night of the shift: 23:45 to 29 February,
// 00:15 to 1 March. The attachment that was begun with neither type nor content is left out, while
// a stored one without a type is kept. Allowances lose their local `id`.
test('sends what was chosen, breaks on the days of the shift, and every stored file', () => {
  const { dispatch } = open({
    breaks: [
      {
        TimesheetBreakGuidKey: 'b',
        BreakStart: '2024-05-05T23:45',
        BreakEnd: '2024-05-05T00:15',
        IsPaid: true,
      },
    ],
    allowances: [{ id: '0', PayTypeGuidKey: 'meal', PayTypeName: 'Meal', Quantity: 2 }],
    attachments: [
      attachment('stored without a type', '', 'content'),
      attachment('begun', '', '', { isNew: true }),
      attachment('new', 'receipt', 'other', { isNew: true }),
    ],
  });
  expect(dispatch(validateUserInput())).toEqual({
    EmployeeGuidKey: 'ava',
    DTAStart: '2024-02-29T22:00',
    DTAEnd: '2024-03-01T06:00',
    Details: {
      LocationGuidKey: 'pier',
      DepartmentGuidKey: 'bar',
      RoleGuidKey: 'barista',
      ShiftTypeGuidKey: 'ordinary',
      Comments: null,
    },
    IsLocked: false,
    IsPaid: true,
    IsAuthorised: false,
    Breaks: [
      {
        TimesheetBreakGuidKey: 'b',
        BreakStart: '2024-02-29T23:45',
        BreakEnd: '2024-03-01T00:15',
        IsPaid: true,
      },
    ],
    Allowances: [{ PayTypeGuidKey: 'meal', PayTypeName: 'Meal', Quantity: 2 }],
    Attachments: [
      { ContentGuidKey: 'content', AttachmentTypeGuidKey: '', FileName: 'stored without a type.pdf' },
      { ContentGuidKey: 'other', AttachmentTypeGuidKey: 'receipt', FileName: 'new.pdf' },
    ],
  });
});

const required = 'This field is required';
const allowance = (PayTypeGuidKey: string, Quantity: number) => ({
  allowances: [{ id: '0', PayTypeGuidKey, PayTypeName: '', Quantity }],
});

// The columns are the changes, the failed checks in the order of the form, the text under the
// first of them, and the alert. An empty warning skips the look under a field, since allowances
// and attachments speak through the alert. When both fail, the alert is about the attachments,
// though `failedChecks` names the allowances first. NaN is refused because the check asks for a
// quantity above 0, which NaN never is.
test.each<[string, Partial<TimesheetEditorState>, string[], string, string?]>([
  ['no employee', { employee: {} }, ['Employee'], required],
  ['no start', { startDay: '', startTime: '' }, ['dates'], 'The start date/time is invalid'],
  ['no end', { endDay: '', endTime: '' }, ['dates'], 'The end date/time is invalid'],
  [
    'an end before the start',
    { endDay: '2024-02-29T00:00' },
    ['dates'],
    'The end date you have entered occurs before the start date',
  ],
  [
    'missing details',
    { selectedDetails: { Location: item('pier'), Department: null } },
    ['Department', 'Role', 'ShiftType'],
    required,
  ],
  [
    'a break without an end',
    { breaks: [{ BreakStart: '2024-02-29T23:00', BreakEnd: '' }] },
    ['breaks'],
    'All breaks should have start and end date',
  ],
  [
    'an allowance without a type',
    allowance('', 0),
    ['allowances'],
    '',
    'Please select type for your allowance',
  ],
  [
    'an allowance of nothing',
    allowance('meal', NaN),
    ['allowances'],
    '',
    'Allowance quantity must be greater than 0',
  ],
  [
    'an attachment without a file, beside an allowance of nothing',
    { ...allowance('meal', 0), attachments: [attachment('a', 'receipt', '')] },
    ['allowances', 'attachments'],
    '',
    'Please upload files for your attachments',
  ],
])('refuses %s', (_, changes, failedChecks, warning, alert = '') => {
  const { dispatch, getState } = open(changes);
  expect(dispatch(validateUserInput())).toBeNull();
  expect(getState().timesheetEditorReducer.failedChecks).toEqual(failedChecks);
  if (warning) {
    // The table types the names as plain strings, hence the cast.
    expect(getWarning(failedChecks[0] as any)(getState())).toBe(warning);
  }
  expect(getState().alertReducer.alertText ?? '').toBe(alert);
});

test('warnings wait for the first check and go with what they are about', () => {
  const { dispatch, getState } = open({
    endDay: '2024-02-29T00:00',
    selectedDetails: { Location: item('pier') },
  });
  // Reads the state anew with each call, so it can be used before and after every action.
  const warning = (name: Parameters<typeof getWarning>[0]) => getWarning(name)(getState());
  expect(warning('dates')).toBe('');
  // Details stay closed from the start, although no warning shows yet: this rule does not wait for
  // the first check.
  expect(canChooseDetails(getState())).toBe(false);

  dispatch(validateUserInput());
  expect(warning('dates')).toMatch(/before the start/);
  // Choosing a department takes only that name out of the failed checks, so the role keeps its
  // warning without a new check.
  dispatch(updateSelectedDetails({ Department: item('bar') }));
  expect([warning('Department'), warning('Role')]).toEqual(['', required]);
  // The end moves to 06:00 on 1 March, after the start at 22:00. Dates are judged anew from the
  // form, so the warning goes without another check.
  dispatch(setEndDay('2024-03-01T00:00'));
  expect(warning('dates')).toBe('');
  expect(canChooseDetails(getState())).toBe(true);
});

// The open end would fail the full check, but here it passes and is sent as null. A typed
// attachment without its file is still refused.
test('a running shift can be sent for its attachments', () => {
  const running = { endDay: '', endTime: '' };
  expect(open(running).dispatch(validateAttachmentsOnly())).toMatchObject({ DTAEnd: null });
  const unfinished = { ...running, attachments: [attachment('a', 'receipt', '')] };
  expect(open(unfinished).dispatch(validateAttachmentsOnly())).toBeNull();
});
