/*
 * Runs the editor's actions against a test store and checks the state they leave, the alert text
 * and the requests they made. `answerWith` maps paths, with or without a method, to answers and
 * returns the list of requests asked; a path without an answer serves as a failing request.
 * `later()` holds an answer back until the test calls `give`, which leaves room to close the
 * editor or start something else in between. Stores are preloaded with just the parts of the state
 * that a test depends on.
 */
import '@/slices';
import { answerWith, later, reply } from '@/core/answers.testing';
import { FilterType, UserType } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';
import { deleteTA } from '@/core/timesheets/actions';
import type { TimesheetPayload, TimesheetRecord } from '@/core/timesheets/types';
import { provide } from '@/core/parts';
import { files } from '@/platform/files';
import { http } from '@/platform/http';

import * as actions from './actions';
import { selectEmployee, setInitialData, updateStartDay } from './startValues';

const userReducer = { sessionToken: 'harbour', useEmployeeDefaultHoursSupported: true };
const item = (GuidKey: string) => ({ GuidKey, Name: GuidKey });
const payload = { EmployeeGuidKey: 'ava' } as TimesheetPayload;
const visit = { isOpen: () => true };

/**
 * The adjusted times (DTA…) differ from the clocked ones (DT…) by a few minutes, so a test can
 * tell which pair has reached the form. `changes` replaces whole fields.
 */
const record = (changes: Partial<TimesheetRecord> = {}): TimesheetRecord => ({
  Employee: { Name: 'Ava Brooks', GuidKey: 'ava' },
  DTAStart: '2024-02-29T09:00',
  DTAEnd: '2024-02-29T17:00',
  DTStart: '2024-02-29T08:57',
  DTEnd: '2024-02-29T17:04',
  Details: { Location: item('pier'), Area: null, Comments: '' },
  IsLocked: false,
  IsPaid: true,
  IsAuthorised: true,
  Breaks: null,
  Allowances: null,
  Attachments: null,
  PayBreakdowns: null,
  Signatures: null,
  ...changes,
});

const editorOf = (store: ReturnType<typeof makeTestStore>) => store.getState().timesheetEditorReducer;

test('a stored timesheet fills the form: the times that count are edited, the clocked ones shown', async () => {
  // The names swap on the way into the form: a record's DTABreakStart becomes the form's
  // BreakStart, and its clocked BreakStart becomes DTABreakStart. Here 13:00 is the time to edit
  // and 13:02 the one to show.
  const kept = {
    DTABreakStart: '2024-02-29T13:00',
    DTABreakEnd: '2024-02-29T13:30',
    AdjustedDurationSeconds: 1800,
  };
  const clocked = { BreakStart: '2024-02-29T13:02', BreakEnd: '2024-02-29T13:31' };
  answerWith({
    '/Timesheet/shift': record({
      AuthorisedBy: 'Noah Reid',
      Breaks: [
        { ...kept, ...clocked, ActualDurationSeconds: 1740 },
        { ...kept, BreakStart: null, BreakEnd: null, ActualDurationSeconds: null },
      ],
      Allowances: [{ PayTypeGuidKey: 'meal', PayTypeName: 'Meal', Quantity: 1 }],
      Attachments: [
        {
          TimesheetAttachmentGuidKey: 'a',
          AttachmentTypeGuidKey: 'receipt',
          AttachmentTypeName: 'Receipt',
          ContentGuidKey: 'c',
          FileName: 'taxi.pdf',
        },
      ],
    }),
  });
  const store = makeTestStore({ userReducer });
  expect(await store.dispatch(actions.getTimesheetForEdit('shift'))).toBe(true);
  const edited = {
    BreakStart: kept.DTABreakStart,
    BreakEnd: kept.DTABreakEnd,
    AdjustedDurationSeconds: 1800,
  };
  // The second break was never clocked, so its adjusted times stand in for the clocked ones, and
  // its actual length falls back to the adjusted 1800 seconds. The empty Comments text becomes a
  // null comment.
  expect(editorOf(store)).toMatchObject({
    timesheetId: 'shift',
    employee: { EmployeeName: 'Ava Brooks', EmployeeGuidKey: 'ava' },
    startTime: '2024-02-29T09:00',
    endDay: '2024-02-29T17:00',
    actualStartTime: '2024-02-29T08:57',
    comment: null,
    breaks: [
      {
        ...edited,
        DTABreakStart: clocked.BreakStart,
        DTABreakEnd: clocked.BreakEnd,
        ActualDurationSeconds: 1740,
      },
      {
        ...edited,
        DTABreakStart: kept.DTABreakStart,
        DTABreakEnd: kept.DTABreakEnd,
        ActualDurationSeconds: 1800,
      },
    ],
    allowances: [{ id: '0', PayTypeGuidKey: 'meal', PayTypeName: 'Meal', Quantity: 1 }],
    payBreakdown: [],
    isTimesheetDataLoaded: true,
  });
  // The null Area sets no value. toEqual would still accept a key that is there but undefined.
  expect(editorOf(store).selectedDetails).toEqual({ Location: item('pier') });
  // Only an entry added in the form carries isNew; one that came with the record must not.
  expect(editorOf(store).attachments[0]).not.toHaveProperty('isNew');

  // Clearing has to bring back the whole initial slice, so it is compared with that of a fresh
  // store instead of field by field.
  store.dispatch(actions.clearTimesheetData());
  expect(editorOf(store)).toEqual(editorOf(makeTestStore()));
});

test('a timesheet that loads after its editor has closed fills no other form', async () => {
  const [first, second] = [later(), later()];
  answerWith({ '/Timesheet/first': first.answer, '/Timesheet/second': second.answer });
  const store = makeTestStore({ userReducer });

  const loads = [store.dispatch(actions.getTimesheetForEdit('first'))];
  // Closing empties timesheetId, so the answer given next no longer matches the timesheet it was
  // asked for.
  store.dispatch(actions.clearTimesheetData());
  first.give(record({ Employee: { Name: 'First', GuidKey: 'first' } }));
  await loads[0];
  expect(editorOf(store)).toMatchObject({ employee: {}, isTimesheetDataLoaded: false });

  // The answer for "first" has been given by now, so this load settles while "second" is still
  // out. It must neither fill the form nor lower the loading flag, which belongs to "second" by
  // then.
  loads.push(store.dispatch(actions.getTimesheetForEdit('first')));
  store.dispatch(actions.clearTimesheetData());
  loads.push(store.dispatch(actions.getTimesheetForEdit('second')));
  await loads[1];
  expect(editorOf(store)).toMatchObject({
    timesheetId: 'second',
    employee: {},
    isTimesheetDataLoading: true,
  });
  second.give(record({ Employee: { Name: 'Second', GuidKey: 'second' } }));
  await loads[2];
  expect(editorOf(store).employee.EmployeeName).toBe('Second');
});

// The columns are the answer, whether the save counts as done, and the alert text. Only an
// explicit `Success: false` is a refusal: an empty object passes as stored, without an alert.
test.each([
  ['a refusal', { Success: false, Message: 'This timesheet is locked.' }, false, 'This timesheet is locked.'],
  [
    'a refusal without a word',
    { Success: false },
    false,
    'Sorry, an error occurred while processing your request.',
  ],
  ['an answer that says nothing', {}, true, ''],
])('%s to a save', async (_, answer, isStored, alert) => {
  answerWith({
    'GET /Timesheet/shift': record(),
    'PUT /Timesheet/shift': answer,
    'POST /Timesheet': answer,
  });
  // updateTimesheet takes the loaded record from the state without checking for it, so one has to
  // be there beforehand.
  const store = makeTestStore({ userReducer, timesheetEditorReducer: { record: record() } });
  expect(await store.dispatch(actions.updateTimesheet('shift', payload))).toBe(isStored);
  // Creation can follow on the same store because the update has ended and lowered its loading
  // flag; while that was raised, this call would resolve with false.
  expect(await store.dispatch(actions.createNewTimesheet(payload, visit))).toBe(isStored);
  expect(editorOf(store)).toMatchObject({
    isUpdateTimesheetLoaded: isStored,
    hasUpdateTimesheetError: !isStored,
    isCreateTimesheetLoaded: isStored,
    hasCreateTimesheetError: !isStored,
  });
  expect(store.getState().alertReducer.alertText ?? '').toBe(alert);
});

test('a second tap makes no second timesheet, and a late answer no flag in the next editor', async () => {
  const creation = later();
  const asked = answerWith({ '/Timesheet': creation.answer });
  const store = makeTestStore({ userReducer });
  const first = store.dispatch(actions.createNewTimesheet(payload, visit));
  // The first call raised its loading flag before it waited for anything, so this one is turned
  // away at once and sends nothing.
  expect(await store.dispatch(actions.createNewTimesheet(payload, visit))).toBe(false);
  store.dispatch(actions.clearTimesheetData());
  creation.give({ Success: true });
  // The caller still learns that the timesheet was stored, although the editor has closed; only
  // the state is left alone.
  expect(await first).toBe(true);
  expect(asked.filter(({ path }) => path === 'POST /Timesheet')).toHaveLength(1);
  // Clearing lowered the loading flag, and without it the late success is not written into the
  // state.
  expect(editorOf(store).isCreateTimesheetLoaded).toBe(false);
});

// The columns are the manager role, the answer to the deletion, whether the timesheet is gone in
// the end, and how often the authorised day is reloaded. A lost answer and a 404 both count as
// gone here, because the timesheet can't be found afterwards. Only a manager's successful deletion
// reloads.
test.each([
  ['an employee', false, { Success: true }, true, 0],
  ['a manager', true, { Success: true }, true, 1],
  ['a manager who is refused', true, { Success: false }, false, 0],
  ['a manager whose answer is lost', true, new Error(), true, 1],
  ['a manager who presses again after that', true, reply(404, { Message: 'Gone.' }), true, 1],
])('%s deletes a timesheet', async (_, isManagerRole, answer, isGone, reloads) => {
  const reload = jest.fn();
  provide({ reloadAuthorisedDay: () => reload });
  // This answers the question whether the timesheet still exists: 404 when the deletion went
  // through, a record when it didn't.
  const now = isGone ? reply(404, { Message: 'Gone.' }) : {};
  answerWith({ 'DELETE /Timesheet/shift': answer, 'GET /Timesheet/shift': now });
  const row = { TimesheetGuidKey: 'shift' } as any;
  // The same row stands in the first two lists. With activeScreen 1, only the list at index 1 may
  // lose it, which shows that the removal keeps to the active screen.
  const store = makeTestStore({
    userReducer: { ...userReducer, isManagerRole },
    timesheetAuthorisationReducer: {
      chosenDay: '2024-02-29',
      activeScreen: 1,
      timesheetAuthShifts: { '2024-02-29': [[row], [row], []] },
    },
  });
  expect(await store.dispatch(deleteTA('shift'))).toBe(isGone);
  expect(reload).toHaveBeenCalledTimes(reloads);
  const { timesheetAuthShifts, ...flags } = store.getState().timesheetAuthorisationReducer;
  expect(flags).toMatchObject({ deletingTA: false, deletedTA: isGone, deleteTAFailure: !isGone });
  expect(timesheetAuthShifts['2024-02-29']).toEqual([[row], isGone ? [] : [row], []]);
});

test('the values of a detail are those that were asked for last', async () => {
  const locations = later();
  const asked = answerWith({
    '/Common/LocationList': locations.answer,
    '/Common/DepartmentList': [item('bar')],
    '/Filter/ListValues': null,
  });
  const store = makeTestStore({ userReducer });
  const { location, department, period } = FilterType;
  // This request is asked first but answered last. The department list has arrived by then, and
  // the late locations must not replace it.
  const first = store.dispatch(
    actions.getDetailsValues({ filterType: location, options: { employeeKey: 'a&b' } }),
  );
  // A null key is still sent, as the text "null", while a key that is left out, as in the request
  // before, doesn't appear in the query at all.
  const options = { employeeKey: 'ava', locationKey: null };
  await store.dispatch(actions.getDetailsValues({ filterType: department, options }));
  locations.give([item('pier')]);
  await first;
  expect(editorOf(store)).toMatchObject({ detailsValues: [item('bar')], isDetailsValuesListLoading: false });
  // This filter type has no list request of its own and goes to the general one, with no parent
  // items. Its null answer has to become an empty list.
  await store.dispatch(actions.getDetailsValues({ filterType: period }));
  expect(editorOf(store).detailsValues).toEqual([]);
  expect(asked.map(({ path }) => path)).toEqual([
    'GET /Common/LocationList?EmployeeGuidKey=a%26b',
    'GET /Common/DepartmentList?EmployeeGuidKey=ava&LocationGuidKey=null',
    'POST /Filter/ListValues',
  ]);
  expect(asked[2]!.body).toMatchObject({ FilterType: period, ParentFilterItems: [] });
});

test('other times give a break another length, its pay does not', () => {
  // The stored 1500 seconds deliberately differ from the 1800 between 13:00 and 13:30, so a length
  // that was worked out anew would show.
  const entry = {
    TimesheetBreakGuidKey: 'b',
    BreakStart: '2024-02-29T13:00',
    BreakEnd: '2024-02-29T13:30',
    AdjustedDurationSeconds: 1500,
  };
  const day = { startDay: '2024-02-29T09:00', startTime: '2024-02-29T09:00' };
  const store = makeTestStore({ timesheetEditorReducer: { ...day, breaks: [entry] } });
  store.dispatch(actions.changeBreak('b', { IsPaid: true }));
  expect(editorOf(store).breaks[0]).toEqual({ ...entry, IsPaid: true });
  // The new end lies a week later by its date, but only its time of day counts within the shift:
  // 13:00 to 13:45 is 2700 seconds.
  store.dispatch(actions.changeBreak('b', { BreakEnd: '2024-03-07T13:45' }));
  expect(editorOf(store).breaks[0]!.AdjustedDurationSeconds).toBe(2700);
});

describe('start values', () => {
  // The break has no actual start and no adjusted end, so each side must be taken from the one
  // value that is given: 11:00 from StartAdjusted, 11:30 from EndActual.
  const hours = {
    StartTime: '2024-02-29T07:00',
    EndTime: '2024-02-29T15:00',
    Break: { StartActual: null, StartAdjusted: '2024-02-29T11:00', EndActual: '2024-02-29T11:30' },
  };
  // The only location is expected to be chosen by itself, while the empty department list must add
  // nothing to the details.
  const lists = {
    '/Common/LocationList': [item('pier')],
    '/Common/DepartmentList': [],
  };
  const ava = { EmployeeGuidKey: 'ava', EmployeeName: 'Ava Brooks', EmployeeCode: '1', HasAvatar: false };
  // `changes` are further fields of the editor's state, laid over the chosen employee.
  const open = (employee: object = ava, changes = {}) =>
    makeTestStore({ userReducer, timesheetEditorReducer: { employee, ...changes } });
  const pause = { BreakStart: '2024-02-29T11:00', BreakEnd: '2024-02-29T11:30', IsPaid: false };

  test('the usual hours, break and place of the employee', async () => {
    answerWith({ ...lists, '/Timesheet/EmployeeDefaultHours': hours });
    const store = open();
    await store.dispatch(setInitialData());
    expect(editorOf(store)).toMatchObject({
      startDay: hours.StartTime,
      startTime: hours.StartTime,
      endDay: hours.EndTime,
      endTime: hours.EndTime,
      breaks: [pause],
    });
    // setInitialData can resolve before the lists of places have been handled, so two turns of the
    // queue are let pass before the details are checked.
    await new Promise(process.nextTick);
    await new Promise(process.nextTick);
    expect(editorOf(store).selectedDetails).toEqual({ Location: item('pier') });
  });

  test('a common day where nobody is chosen yet; without the usual hours, what the person picks', async () => {
    const asked = answerWith({});
    // With an empty employee there is nobody to ask the hours for: the day is filled with 08:00 to
    // 17:30 and no request is made.
    const forSomebody = open({});
    await forSomebody.dispatch(setInitialData('2024-02-29'));
    expect(editorOf(forSomebody)).toMatchObject({
      startTime: '2024-02-29T08:00',
      endDay: '2024-02-29T17:30',
    });
    expect(asked).toEqual([]);

    // Here somebody is chosen but the request for the hours fails. The times stay empty instead of
    // turning into a common day, and a start day picked later is taken over without inventing a
    // start time.
    const failing = open();
    await failing.dispatch(setInitialData());
    expect(editorOf(failing)).toMatchObject({ startDay: '', endTime: '' });
    await failing.dispatch(updateStartDay('2024-03-01T00:00', true));
    expect(editorOf(failing)).toMatchObject({ startDay: '2024-03-01T00:00', startTime: '' });
  });

  test('hours that come for somebody else, or for a closed editor, change nothing', async () => {
    const forAva = later();
    answerWith({ ...lists, '/Timesheet/EmployeeDefaultHours': forAva.answer });
    const store = open({}, { startDay: '2024-02-29T08:00', startTime: '2024-02-29T08:00' });
    const waiting = store.dispatch(selectEmployee(ava));
    // Another employee is chosen while the hours for the first are still out.
    // getEmployeeDefaultHours finds a different employee object in the state, resolves with null,
    // and the times, breaks and details stay as they were.
    store.dispatch(actions.setEmployee({ ...ava, EmployeeGuidKey: 'ben' }));
    forAva.give(hours);
    await waiting;
    expect(editorOf(store)).toMatchObject({ startTime: '2024-02-29T08:00', breaks: [], selectedDetails: {} });
  });

  test('the usual break goes with its day, what somebody has entered stays', async () => {
    const usual = (day: string, Break: object | null) => ({ ...hours, StartTime: `${day}T07:00`, Break });
    // The answer is read through a function at each request, so assigning this variable changes
    // what the next request gets.
    let answer = usual('2024-02-29', hours.Break);
    answerWith({ ...lists, '/Timesheet/EmployeeDefaultHours': () => answer });
    const store = open();
    // Cuts off the date and its T: "2024-02-29T14:00" becomes "14:00". The assertions are about
    // which breaks are left, not about their day.
    const times = () => editorOf(store).breaks.map(({ BreakStart }) => BreakStart?.slice(11));
    await store.dispatch(setInitialData());
    store.dispatch(actions.addBreak({ BreakStart: '2024-02-29T14:00', BreakEnd: '2024-02-29T14:10' }));

    // The new day has no usual break, so the one at 11:00 goes with the old day, while the one
    // entered at 14:00 stays.
    answer = usual('2024-03-01', null);
    await store.dispatch(updateStartDay('2024-03-01T00:00', true));
    expect(times()).toEqual(['14:00']);

    store.dispatch(actions.clearBreaks());
    answer = usual('2024-02-29', hours.Break);
    await store.dispatch(updateStartDay('2024-02-29T00:00', true));
    const { TimesheetBreakGuidKey } = editorOf(store).breaks[0]!;
    // Changing the usual break makes it the person's own. It then survives the change of day, and
    // the usual 11:00 break that the next answer still holds isn't added beside it.
    store.dispatch(actions.changeBreak(TimesheetBreakGuidKey, { BreakStart: '2024-02-29T10:45' }));
    await store.dispatch(updateStartDay('2024-03-07T00:00', true));
    expect(times()).toEqual(['10:45']);
  });

  test('the usual break of a day stays behind when the next day’s can’t be had', async () => {
    const answers: Record<string, unknown> = { ...lists, '/Timesheet/EmployeeDefaultHours': hours };
    answerWith(answers);
    const store = open();
    await store.dispatch(setInitialData());
    expect(editorOf(store).breaks).toHaveLength(1);
    // Removing the path from the object given to `answerWith` makes the next request for the hours
    // fail. The old start time may stay, but the break that belonged to the old day has to go.
    delete answers['/Timesheet/EmployeeDefaultHours'];
    await store.dispatch(updateStartDay('2024-03-01T00:00', true));
    expect(editorOf(store)).toMatchObject({
      startDay: '2024-03-01T00:00',
      startTime: hours.StartTime,
      breaks: [],
    });
  });

  test('somebody without usual hours begins with a common day', async () => {
    answerWith({ ...lists, '/Timesheet/EmployeeDefaultHours': null });
    const store = open();
    // A null answer means that the employee has no usual hours, which is different from a failed
    // request: the common day is used and no alert appears.
    await store.dispatch(setInitialData('2024-02-29'));
    expect(editorOf(store)).toMatchObject({ startTime: '2024-02-29T08:00', endTime: '2024-02-29T17:30' });
    expect(store.getState().alertReducer.alertText).toBeFalsy();
  });

  test('another start day of a new timesheet brings its hours, and the end day along', async () => {
    const asked = answerWith({ '/Timesheet/EmployeeDefaultHours': { ...hours, Break: null } });
    const store = open();
    // This isn't awaited yet, so that the check below sees the state while the hours are still
    // out.
    const loading = store.dispatch(updateStartDay('2024-03-01T00:00', true));
    // "Create" can be pressed before they are there.
    expect(editorOf(store).startDay).toBe('2024-03-01T00:00');
    await loading;
    expect(editorOf(store)).toMatchObject({
      endDay: '2024-03-01T00:00',
      startTime: hours.StartTime,
      endTime: hours.EndTime,
    });
    expect(asked[0]!.path).toBe(
      'GET /Timesheet/EmployeeDefaultHours?Date=2024-03-01T00%3A00&EmployeeGuidKey=ava&RevertToDefaultPeriod=false',
    );
    // With false as the second argument no hours are asked for, so the count of requests stays at
    // one, yet the end day still follows the start day.
    await store.dispatch(updateStartDay('2024-03-02T00:00', false));
    expect(asked).toHaveLength(1);
    expect(editorOf(store).endDay).toBe('2024-03-02T00:00');
  });
});

test('an upload names its file, fails back to what it was, and finds its entry by its key', async () => {
  const attachment = {
    TimesheetAttachmentGuidKey: 'local',
    AttachmentTypeGuidKey: 'receipt',
    AttachmentTypeName: 'Receipt',
    ContentGuidKey: '',
    FileName: '',
    isFileLoading: false,
    isFileLoaded: false,
    hasFileError: false,
    isNew: true as const,
  };
  // The mocked fetch reads this variable when its JSON is asked for, so each upload gets the
  // answer assigned before it. The HTTP status is 200 even for the refusal, which therefore shows
  // in the body alone.
  let answer = {};
  jest
    .spyOn(http, 'plainFetch')
    .mockImplementation(async () => ({ status: 200, json: async () => answer }) as any);
  const appended = jest.spyOn(files, 'appendToForm').mockResolvedValue(undefined);
  const file = { uri: 'file:///taxi.pdf', type: 'application/pdf', name: 'my taxi.pdf' };
  const upload = {
    attachment,
    file,
    employeeGuidKey: 'ava',
    screen: 'New Timesheet',
    userType: UserType.employee,
  };
  const store = makeTestStore({ userReducer, timesheetEditorReducer: { attachments: [attachment] } });

  answer = { Success: false, Message: 'Too large' };
  const failing = store.dispatch(actions.uploadAttachmentFile(upload));
  // The file's name appears in the entry as soon as the upload starts, before any answer.
  expect(editorOf(store).attachments[0]).toMatchObject({ isFileLoading: true, FileName: 'my taxi.pdf' });
  await failing;
  // The failure puts back the attachment given to the upload, so the empty FileName returns and
  // only hasFileError is new.
  expect(editorOf(store).attachments).toEqual([{ ...attachment, hasFileError: true }]);

  answer = { GuidKey: 'stored' };
  // The entry is found by its key "local", which the service's key then replaces. This answer has
  // no Success field; its GuidKey is enough.
  await store.dispatch(actions.uploadAttachmentFile(upload));
  // Leaves out the first argument, the form itself, and compares the field name and the file.
  expect(appended.mock.calls.at(-1)!.slice(1)).toEqual(['fileupload', file]);
  expect(editorOf(store).attachments).toEqual([
    {
      ...attachment,
      TimesheetAttachmentGuidKey: 'stored',
      ContentGuidKey: 'stored',
      FileName: 'my taxi.pdf',
      isFileLoaded: true,
    },
  ]);
});

describe('signatures', () => {
  const list = [
    { GuidKey: 'a', ApproverName: 'Ann' },
    { GuidKey: 'b', ApproverName: 'Bob' },
  ];
  // The given fields are laid over the signature of a fresh store, so the rest keep their initial
  // values.
  const open = (signature = {}) =>
    makeTestStore({
      userReducer,
      timesheetEditorReducer: {
        timesheetId: 'shift',
        signatures: list,
        signature: { ...makeTestStore().getState().timesheetEditorReducer.signature, ...signature },
      },
    });

  test('one that was given in winter shows the time of its own day', async () => {
    // LastEdit has no zone and is read as UTC: 02:00 appears as 12:00, with the ten hours that
    // apply on that July day. The null Coordinates must become an object with two null values.
    answerWith({
      '/Timesheet/shift/Signature/a': {
        Data: {
          ApproverName: 'Ann',
          CollectedBy: 'Ava',
          LastEdit: '2024-07-01T02:00',
          SignatureBase64: 'iVBO',
          Coordinates: null,
        },
      },
    });
    const store = open({ guidKey: 'a' });
    expect(await store.dispatch(actions.getSignature('shift'))).toBe(true);
    expect(editorOf(store).signature).toMatchObject({
      date: '01/07/2024 at 12:00',
      name: 'Ann',
      base64: 'data:image/png;base64,iVBO',
      coordinates: { latitude: null, longitude: null },
      isLoading: false,
    });
    // No answer exists for this key, so loading fails and resolves with false instead of
    // rejecting.
    expect(await open({ guidKey: 'gone' }).dispatch(actions.getSignature('shift'))).toBe(false);
  });

  test('is stored with the place, also when the list can’t be read again', async () => {
    // Only storing is answered, so reading the list again afterwards fails. The signature still
    // counts as stored and the old list stays.
    const asked = answerWith({ '/Timesheet/shift/Signature': { Success: true } });
    const store = open({ name: 'Ann, Pier Ltd', base64: 'iVBO' });
    const coords = { latitude: -33.9, longitude: 151.2, accuracy: 5 };
    const here = { getCurrentPosition: async () => ({ coords, timestamp: 0 }) };
    expect(await store.dispatch(actions.saveSignature('shift', here))).toBe(true);
    expect(asked[0]!.body).toMatchObject({
      ApproverName: 'Ann, Pier Ltd',
      SignatureBase64: 'iVBO',
      Coordinates: { Latitude: -33.9, Longitude: 151.2 },
    });
    expect(editorOf(store)).toMatchObject({ signatures: list, signature: { isSaving: false } });

    // Without a drawing nothing is sent. The two requests counted below are the storing and the
    // list reading from before.
    const empty = open({ name: 'Ann' });
    expect(await empty.dispatch(actions.saveSignature('shift', here))).toBe(false);
    expect(asked).toHaveLength(2);
  });

  test('is stored once when its answer is lost, also by a second press after the line was down', async () => {
    let signatures = list;
    let isDown = false;
    const asked = answerWith({
      '/Timesheet/shift/Signature': () => {
        // The signature is stored under the new key "c" and then the answer is lost, so only the
        // list can tell that it worked.
        signatures = [...signatures, { GuidKey: 'c', ApproverName: 'Ann' }];
        return new Error();
      },
      'GET /Timesheet/shift': () => (isDown ? new Error() : { Signatures: signatures }),
    });
    const nowhere = { getCurrentPosition: async () => null };
    // The loop assigns the outer variable, which the handler for the list reads. In the first
    // round the list answers and shows "c", so the press succeeds. In the second the list fails as
    // well, nobody can tell, and the press resolves with false.
    for (isDown of [false, true]) {
      signatures = list;
      // Emptied in place, because requests are still recorded in this same array.
      asked.length = 0;
      const store = open({ name: 'Ann', base64: 'iVBO' });
      const sign = () => store.dispatch(actions.saveSignature('shift', nowhere));
      expect(await sign()).toBe(!isDown);
      if (isDown) {
        isDown = false;
        // The second press looks at the list before it sends. It finds "c", which wasn't there
        // before the first try, and so stores nothing more.
        expect(await sign()).toBe(true);
      }
      expect(asked.filter(({ name }) => name === 'Signature')).toHaveLength(1);
      expect(editorOf(store).signatures).toEqual(signatures);
    }
  });

  test('an earlier one of the same name doesn’t pass for it when the editor was closed meanwhile', async () => {
    answerWith({ '/Timesheet/shift/Signature': reply(504), 'GET /Timesheet/shift': { Signatures: list } });
    // Bob's signature "b" was in the list before the press, so it can't prove that this try
    // succeeded. The save fails and says so, although the editor has closed.
    const store = open({ name: 'Bob', base64: 'iVBO' });
    const saving = store.dispatch(actions.saveSignature('shift', { getCurrentPosition: async () => null }));
    store.dispatch(actions.clearTimesheetData());
    expect(await saving).toBe(false);
    expect(store.getState().alertReducer.alertText).toBeTruthy();
  });

  test.each([
    ['only the answer to its deletion is lost', new Error()],
    ['it was gone before', reply(404, { Message: 'There is no such signature.' })],
  ])('the last one is gone when %s', async (_name, answer) => {
    // The service gives null instead of a list once the last signature is gone. That has to count
    // as an empty list, which proves the removal.
    answerWith({ '/Timesheet/shift/Signature/a': answer, 'GET /Timesheet/shift': { Signatures: null } });
    const store = open();
    await store.dispatch(actions.removeSignature('shift', 'a'));
    expect(editorOf(store).signatures).toEqual([]);
    expect(store.getState().alertReducer.alertText).toBeFalsy();
  });

  test('comes back to its place when the service keeps it', async () => {
    answerWith({ '/Timesheet/shift/Signature/a': { Success: false } });
    const store = open();
    const removal = store.dispatch(actions.removeSignature('shift', 'a'));
    // The entry leaves the list at once, before the service has answered.
    expect(editorOf(store).signatures).toEqual([list[1]]);
    await removal;
    // The list can't be read again in this test, so the entry is put back from memory, and at its
    // old first place rather than at the end.
    expect(editorOf(store).signatures).toEqual(list);
  });
});
