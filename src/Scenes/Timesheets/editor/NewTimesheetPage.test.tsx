/*
 * Runs the editor page against the real store and navigator, with prepared answers in place of the
 * server. Each test calls open, which resets the shared store and page stack, renders the page and
 * waits for its first load. After that the tests type and press, then look at the requests that
 * went out, the editor's state, the alert text and the titles of the open pages. Much of it is
 * about timing: a save reads the timesheet again before it writes, and the answers may differ from
 * what was opened or come after the page has gone.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { provide } from '@/core/parts';
import type { AccessLevelPermissionsState } from '@/core/state/accessLevelPermissions';
import type { TimesheetAttachmentEntry } from '@/core/state/timesheetEditor';
import { store } from '@/core/store';
import { setTimesheetData } from '@/core/timesheets/actions';
import { getShift } from '@/core/timesheets/times';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';

import { NewTimesheetPage } from './NewTimesheetPage';

/** What was drawn, by its texts. */
const mockDrawn: unknown[] = [];
// The real Text is still returned, so queries by text keep working; each render merely leaves its
// children in mockDrawn. The name has to begin with "mock", or jest refuses a factory that reaches
// for an outer variable.
jest.mock('@/components/Text', () => {
  const { Text } = jest.requireActual('@/components/Text');
  return {
    Text: (props: any) => {
      mockDrawn.push(props.children);
      return <Text {...props} />;
    },
  };
});

const item = (Name: string) => ({ GuidKey: Name.toLowerCase(), Name });

/**
 * The two pairs of times differ on purpose: DTAStart to DTAEnd is exactly 8 hours, DTStart to
 * DTEnd is 8 hours and 1 minute. The test that reads the net length expects 8 hours, so it is the
 * DTA pair that counts.
 */
const record = {
  Employee: { Name: 'Ava Brooks', GuidKey: 'ava' },
  DTAStart: '2024-02-29T09:00',
  DTAEnd: '2024-02-29T17:00',
  DTStart: '2024-02-29T09:01',
  DTEnd: '2024-02-29T17:02',
  Details: {
    Location: item('Pier'),
    Department: item('Bar'),
    Role: item('Barista'),
    ShiftType: item('Ordinary'),
  },
  IsLocked: false,
  IsPaid: true,
  IsAuthorised: false,
  Allowances: [{ PayTypeGuidKey: 'km', PayTypeName: 'Travel', Quantity: 1 }],
};

interface Opening {
  props?: NewTimesheetPageProps;
  /**
   * Laid over the record at the top level only: a test that changes one of the Details has to
   * spread the others in again.
   */
  loaded?: object;
  rights?: Partial<AccessLevelPermissionsState>;
  isManager?: boolean;
  /**
   * Spread last, so a test can replace even the answer to the first load. A value may also be a
   * function, for answers that differ from call to call, or a promise that is settled later.
   */
  answers?: Record<string, unknown>;
}

/**
 * The order matters. Role and rights are set after the store was cleared, and the page is pushed
 * before rendering, because the route it is given must be the one on top of the stack.
 */
async function open({
  props = { isEditMode: true, timesheetId: 'a' },
  loaded = {},
  rights = {},
  isManager = false,
  answers = {},
}: Opening = {}) {
  provide({ requestNps: undefined });
  const asked = answerWith({
    'GET /Timesheet/a': { ...record, ...loaded },
    '/Timesheet/AllowanceTypeList': [],
    '/Timesheet/AttachmentTypeList': [],
    ...answers,
  });
  store.dispatch({ type: 'CLEAR_INITIAL_DATA' });
  store.dispatch({ type: 'USER.SET_USER_ROLE', payload: isManager });
  store.dispatch({
    type: 'SET_ACCESS_LEVEL_PERMISSIONS',
    payload: { ...store.getState().accessLevelPermissionsReducer, ...rights },
  });
  // Takes the lock away too.
  navigator.resetTo({ ..._navPages.LoginPage });
  navigator.resetTo({ ..._navPages.Timesheets });
  navigator.push({ ..._navPages.NewTimesheetPage, pageProps: { ...props } });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  render(
    <Provider store={store}>
      <NewTimesheetPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
  // Lets the first load settle, so a test starts from a filled form unless it holds that answer
  // back.
  await act(async () => {});
  // Emptied in place, because later requests are recorded in this same array. Tests therefore see
  // only what was asked after opening.
  asked.length = 0;
  return asked;
}

/**
 * The async act also waits for the promises that the press sets off. Tests that need to look or
 * act before an answer arrives call fireEvent.press directly.
 */
const press = (name: string | RegExp) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })));
const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);
const alertText = () => store.getState().alertReducer.alertText;

test.each([
  ['comment', 'The delivery came late', 'Comment'],
  ['quantity', '12', 'Quantity'],
])('typing the %s draws nothing else', async (id, text, label) => {
  await open();
  await press(/^Details/);
  await press(/^Allowances/);
  // Opening the sections has drawn a lot already. From here on only the keystroke counts, so one
  // more text in the list means that something besides the field was drawn again.
  mockDrawn.length = 0;
  fireEvent.changeText(screen.getByTestId(id), text);
  // A field draws its label anew.
  expect(mockDrawn).toEqual([label]);
});

const editor = () => store.getState().timesheetEditorReducer;
const saved = { 'PUT /Timesheet/a': { Success: true } };

const mustBeAuthorisedAgain = {
  canManagerAuthoriseSelf: true,
  shouldNotManagerUnauthoriseTimesheetOnEdit: false,
};

// The last column is what must be sent. An authorised timesheet that a manager changes goes out as
// not authorised under mustBeAuthorisedAgain, and stays authorised when no special rights are set.
test.each([
  ['authorises it', false, mustBeAuthorisedAgain, true],
  ['changes an authorised one, which has to be authorised again', true, mustBeAuthorisedAgain, false],
  ['changes an authorised one, which may stay so', true, {}, true],
])('a manager %s', async (_, IsAuthorised, rights, isSentAuthorised) => {
  const onSave = jest.fn();
  const props = { isEditMode: true, timesheetId: 'a', onSave };
  const asked = await open({ props, loaded: { IsAuthorised }, rights, isManager: true, answers: saved });
  // Only the first case starts unauthorised and uses the switch. The other two save without
  // touching it.
  if (!IsAuthorised) {
    fireEvent(screen.getByTestId('authorised-switcher'), 'change', { nativeEvent: { value: true } });
  }
  await press('Save');
  // Matching an array also compares its length, so exactly one fresh read and one write are
  // allowed.
  expect(asked).toMatchObject([
    { path: 'GET /Timesheet/a' },
    { path: 'PUT /Timesheet/a', body: { IsAuthorised: isSentAuthorised } },
  ]);
  expect(onSave.mock.calls).toEqual([[{ isAuthorised: isSentAuthorised }]]);
  expect(titles()).toEqual(['Timesheets']);
});

test.each([
  ['an employee', false, () => {}],
  ['a manager who goes back at once', true, () => act(() => navigator.pop())],
])(
  'a file added to a running shift by %s leaves the break and the file that came meanwhile',
  async (_, isManager, goOn) => {
    // A break that has begun and not ended, with its hour as the key, so that the same break can
    // be recognised in both copies.
    const toBreak = (hour: number) => ({
      TimesheetBreakGuidKey: String(hour),
      DTABreakStart: `2024-02-29T${hour}:00`,
      DTABreakEnd: null,
    });
    const running = { ...record, DTAEnd: null, DTEnd: null, Breaks: [toBreak(12)] };
    const other = { ContentGuidKey: 'o', AttachmentTypeGuidKey: 'photo', FileName: 'pier.jpg' };
    const now = { ...running, Breaks: [toBreak(12), toBreak(15)], Attachments: [other] };
    const { answer, give } = later<object>();
    // The first load, made by open, is answered at once. The second, made by the save, hangs until
    // give is called, which leaves room for goOn in between.
    const loads = [() => running, answer];
    const answers = { 'GET /Timesheet/a': () => loads.shift()!(), ...saved };
    const asked = await open({ answers, isManager });
    const file = { ContentGuidKey: 'c', AttachmentTypeGuidKey: 'receipt', FileName: 'taxi.pdf' };
    act(() => void store.dispatch(setTimesheetData({ attachments: [file as TimesheetAttachmentEntry] })));
    await press('Save');
    // For the manager the page is popped while the save still waits for its read. The write must
    // go out all the same.
    goOn();
    await act(async () => give(now));
    // Entry 0 is the second read, so entry 1 is the write. The break of 12:00 is in both copies
    // and appears once, the one of 15:00 exists only in the newer copy, and the file added here
    // stands beside the one that came from there.
    expect(asked[1]!.body).toMatchObject({
      DTAEnd: null,
      Breaks: [{ BreakStart: '2024-02-29T12:00', BreakEnd: null }, { BreakStart: '2024-02-29T15:00' }],
      Attachments: [file, other],
    });
    // The same stack for both cases: when the person has already gone back, the finished save must
    // not close another page.
    expect(titles()).toEqual(['Timesheets']);
  },
);

test('hours that were locked meanwhile show as they are, not as they were typed', async () => {
  // The first copy answers the opening, the second the read that the save makes.
  const loads = [record, { ...record, IsLocked: true }];
  await open({ answers: { 'GET /Timesheet/a': () => loads.shift() } });
  // Taken before typing, to compare with afterwards: the typed 22:40 has to give way to this
  // value, while the comment survives.
  const { endTime } = editor();
  act(() => void store.dispatch(setTimesheetData({ endTime: '2024-02-29T22:40', comment: 'Late delivery' })));
  await press('Save');
  expect(alertText()).toMatch('has changed since you opened it');
  expect(editor()).toMatchObject({ endTime, comment: 'Late delivery', isLocked: true });
});

/**
 * The day before the shift, and one o'clock on the morning after it: 2024 is a leap year, so 29
 * February is followed by 1 March.
 */
const [dayBefore, nextMorning] = ['2024-02-28T00:00', '2024-03-01T01:00'];

test.each([
  [
    'a day that was moved here and an end that was changed there',
    { startDay: dayBefore, endDay: dayBefore },
    { DTAEnd: '2024-02-29T18:00' },
    { start: '2024-02-29T09:00', end: '2024-02-29T18:00' },
  ],
  [
    'an end after midnight here and a start that was changed there',
    { endDay: nextMorning, endTime: nextMorning },
    { DTAStart: '2024-02-29T16:00' },
    { start: '2024-02-29T16:00', end: nextMorning },
  ],
])('%s make no shift that nobody entered', async (_, typed, changed, shift) => {
  // Start and end are judged together. In the first case a mix would run from 28 February to an
  // end of 18:00 that belonged to the 29th, so the newer copy's shift is taken whole. In the
  // second the typed end still fits the new start, and 16:00 to 01:00 is kept.
  const loads = [record, { ...record, ...changed }];
  await open({ answers: { 'GET /Timesheet/a': () => loads.shift() } });
  act(() => void store.dispatch(setTimesheetData(typed)));
  await press('Save');
  expect(getShift(editor())).toEqual(shift);
});

test('a refused save says why and keeps the form', async () => {
  const answers = { 'PUT /Timesheet/a': { Success: false, Message: 'This timesheet is locked.' } };
  await open({ answers });
  fireEvent.press(screen.getByRole('button', { name: /^Details/ }));
  fireEvent.changeText(screen.getByTestId('comment'), 'Late delivery');
  await press('Save');
  expect(alertText()).toBe('This timesheet is locked.');
  expect(titles()).toEqual(['Timesheets', 'NewTimesheetPage']);
  expect(screen.getByTestId('comment').props.value).toBe('Late delivery');
});

test('a work detail that may not be seen is named when it is missing', async () => {
  const loaded = { Details: { ...record.Details, Role: null } };
  // The right to see the role is taken away and the role is empty. The alert must still name it,
  // and no request may go out, not even the read that otherwise begins a save.
  const asked = await open({ loaded, rights: { canViewRoleField: false } });
  await press('Save');
  expect(alertText()).toBe('Role: This field is required');
  expect(asked).toEqual([]);
});

test('a timesheet that can not be had closes its own page only', async () => {
  const { answer, give } = later<Error>();
  await open({ answers: { 'GET /Timesheet/a': answer } });
  // Another page now lies on top. When the load fails, the editor has to be taken out from beneath
  // it, and the top page must stay.
  navigator.push({ ..._navPages.LockScreen });
  await act(async () => give(new Error('offline')));
  expect(titles()).toEqual(['Timesheets', 'LockScreen']);
});

test('an editor that is left keeps its face while it goes, and leaves the state to the next one', async () => {
  const onSave = jest.fn();
  const { answer, give } = later<object>();
  const props = { isEditMode: true, timesheetId: 'a', onSave };
  await open({ props, answers: { 'PUT /Timesheet/a': answer } });
  // Not awaited, as the write is still open while the page is left and the state passes to
  // timesheet b.
  fireEvent.press(screen.getByText('Save'));
  act(() => navigator.pop());
  act(() => void store.dispatch(setTimesheetData({ timesheetId: 'b', comment: 'next' })));
  // The page that is leaving is still mounted here and must go on showing its own 8 hours,
  // although the store already holds the next timesheet.
  expect(screen.getByTestId('net-length', { includeHiddenElements: true })).toHaveTextContent('8 hours');
  screen.unmount();
  // Unmounting the old page must not clear what the next one has set, and the empty startDay shows
  // that none of the old hours were carried over.
  expect(editor()).toMatchObject({ timesheetId: 'b', comment: 'next', startDay: '' });

  navigator.push({ ..._navPages.NewTimesheetPage });
  // The late answer still reports the save to onSave, but the editor that was opened meanwhile has
  // to stay.
  await act(async () => give({ Success: true }));
  expect(onSave).toHaveBeenCalledTimes(1);
  expect(titles()).toEqual(['Timesheets', 'NewTimesheetPage']);
});

test('a quantity takes the comma of the keypad, and stays as it is typed', async () => {
  await open();
  await press(/^Allowances/);
  const field = screen.getByTestId('quantity');
  // A comma is read as the decimal sign, so "2,5" is 2.5, while "1,250" is no number instead of
  // being guessed at. An empty field counts as 0. toBe treats NaN as equal to itself, so that row
  // can be compared like the others.
  for (const [typed, quantity] of [
    ['2,', 2],
    ['2,5', 2.5],
    ['1,250', NaN],
    ['', 0],
  ] as const) {
    fireEvent.changeText(field, typed);
    expect(field.props.value).toBe(typed);
    expect(editor().allowances[0]!.Quantity).toBe(quantity);
  }
});

test('two taps create one timesheet, and its shift can be offered on', async () => {
  const onCreate = jest.fn();
  const asked = await open({
    props: { isNew: true, isCreateExistingMode: true, onCreate },
    isManager: true,
    answers: { 'POST /Timesheet': { Success: true }, '/Authorisations': [] },
  });
  const { DTAStart: start, DTAEnd: end } = record;
  const shift = {
    employee: { EmployeeName: 'Ava Brooks', EmployeeGuidKey: 'ava' },
    startDay: start,
    startTime: start,
    endDay: end,
    endTime: end,
    selectedDetails: record.Details,
  };
  await act(async () => void store.dispatch(setTimesheetData(shift)));
  const create = screen.getByTestId('create-button');
  // The first tap is not awaited, so the second comes while the first may still be at work.
  fireEvent.press(create);
  await act(async () => void fireEvent.press(create));
  expect(asked.filter(({ path }) => path === 'POST /Timesheet')).toHaveLength(1);
  expect(screen.getByText(/You have created a timesheet for Ava Brooks/)).toBeTruthy();
  await press('Yes, proceed with offer');
  expect(onCreate.mock.calls).toEqual([[expect.objectContaining(shift)]]);
});
