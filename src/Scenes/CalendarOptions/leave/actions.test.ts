/*
 * Runs the leave actions against a real test store with canned service answers, and checks what
 * ends up in the slice, what was sent and which alerts were raised. `open` builds a store with a
 * two-day request that a test can override, `answerWith` sets the answers by request name, and
 * `later` holds an answer back so that a test decides the order of events. The cases cover dates,
 * opening, hours, saving with questions, cancelling, attachments and the handover between two
 * forms.
 */
import { answerWith, later, namesOf } from '@/core/answers.testing';
import { LeaveRequestAction } from '@/core/codes';
import type { LeaveRequestState, LeaveShiftType } from '@/core/state/leaveRequest';
import { makeTestStore } from '@/core/testStore.testing';
import { http } from '@/platform/http';
import '@/slices';

import * as actions from './actions';
import { getMissing } from './selectors';

/**
 * With no available hours the balance falls back to the total, so this type counts as having 40
 * hours left.
 */
const annual: LeaveShiftType = {
  ShiftTypeGuidKey: 'annual',
  Name: 'Annual leave',
  RequestedHours: 16,
  AvailableHours: 0,
  TotalHours: 40,
  HasShiftTypeOverride: false,
};
/**
 * The override is what lets a request of zero hours pass without an alert.
 */
const unpaid: LeaveShiftType = { ShiftTypeGuidKey: 'unpaid', Name: 'Unpaid', HasShiftTypeOverride: true };
/**
 * Differs from `annual` only in saying nothing about the override; the cases for a service without
 * requested hours expect the same result from both.
 */
const older: LeaveShiftType = { ...annual, HasShiftTypeOverride: undefined };

/**
 * A complete answer of the service: `hours(7.5)` gives a total of 27.5, which the slice must take
 * over rather than work out from the type.
 */
const hours = (RequestedHours: number) => ({
  RequestedHours,
  TotalRequestedHours: 20 + RequestedHours,
  AvailableHours: 10,
  IsBalanceHidden: false,
});

/**
 * The request runs from 4 March 08:00 to 5 March 17:30, while the calendar stands on the 5th, so a
 * test can tell which of the two a date came from. Passing false as the second argument keeps the
 * hours from being asked for at all.
 */
const open = (leave: Partial<LeaveRequestState> = {}, leaveRequestedHoursSupported = true) =>
  makeTestStore({
    userReducer: { guidKey: 'me', leaveRequestedHoursSupported },
    calendarReducer: { selectedDay: '2024-03-05' },
    leaveRequestReducer: {
      shiftTypes: [annual, unpaid],
      selectedShiftTypeGuid: 'annual',
      selectedSourceTypeKey: 0,
      startDate: '2024-03-04T08:00',
      endDate: '2024-03-05T17:30',
      ...leave,
    },
  });

/**
 * Texts of the alerts in the order they were raised, read from the recorded actions because a
 * later alert could replace an earlier one in the state.
 */
const alerts = (store: ReturnType<typeof open>) =>
  store.actions.filter(({ type }) => type === 'SET_ERROR_SETTINGS').map(({ text }) => text);

// In the first row the start becomes 7 March 08:00, past the end on the 5th, so the end moves to
// 17:30 on the 8th, again one day later. Across the clock change the end must keep its clock time;
// adding the elapsed 33.5 hours would land an hour early. In the last row only 07:00 is taken from
// the picked value, and its day in 2020 is ignored.
test.each([
  ['a later start takes the end along', ['2024-03-07T00:00', null], '2024-03-07T08:00', '2024-03-08T17:30'],
  ['an earlier end, the start', [null, '2024-03-03T00:00'], '2024-03-02T08:00', '2024-03-03T17:30'],
  ['an end within keeps the start', [null, '2024-03-04T00:00'], '2024-03-04T08:00', '2024-03-04T17:30'],
  // The clocks go back in the night to the 7th.
  ['over a clock change', ['2024-04-06T00:00', null], '2024-04-06T08:00', '2024-04-07T17:30'],
  ['a time keeps the day', [null, '2020-01-01T07:00', false, false], '2024-03-04T08:00', '2024-03-05T07:00'],
] as [string, [string | null, string | null, boolean?, boolean?], string, string][])(
  'dates: %s',
  async (_, [start, end, , isDayChange], startDate, endDate) => {
    const { dispatch, getState } = open();
    // The third argument is false so that no hours are asked for. Rows without a fourth value pass
    // undefined, which selects the default of a day change.
    await dispatch(actions.setDates(start, end, false, isDayChange));
    expect(getState().leaveRequestReducer).toMatchObject({ startDate, endDate });
  },
);

test('a new request begins with the day of the calendar, the first choices and one look at the hours', async () => {
  const asked = answerWith({
    ShiftTypes: [annual, unpaid],
    SourceTypes: [{ Key: 0, Value: 'Default' }],
    Hours: hours(7.5),
  });
  const { dispatch, getState } = open({ startDate: null, endDate: null, shiftTypes: [] });
  await dispatch(actions.getInitialData());
  // Setting the dates and both first choices skips the refresh, which leaves a single question
  // about the hours, put once everything is chosen.
  expect(namesOf(asked)).toEqual(['ShiftTypes', 'SourceTypes', 'Hours']);
  expect(getState().leaveRequestReducer).toMatchObject({
    startDate: '2024-03-05T08:00',
    endDate: '2024-03-05T17:30',
    selectedShiftTypeGuid: 'annual',
    selectedSourceTypeKey: 0,
    requestedHours: 7.5,
    totalRequestedHours: 27.5,
    availableHours: 10,
  });
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
});

// A refusal of the hours is reported but doesn't reject the opening, unlike a failure that would
// keep the form from being shown. New and stored requests are both checked, as they load by
// different actions.
test('a form whose hours are refused opens all the same, with its types to choose from', async () => {
  const refused = { Success: false };
  answerWith({ ShiftTypes: [annual, unpaid], SourceTypes: [{ Key: 0, Value: 'Default' }], Hours: refused });
  const store = open({ shiftTypes: [] });
  await store.dispatch(actions.getInitialData());
  expect(store.getState().leaveRequestReducer.shiftTypes).toHaveLength(2);
  expect(alerts(store)).toHaveLength(1);
  // What the form says of its missing hours is the reason of the refusal.
  expect(store.getState().leaveRequestReducer.hoursError).toBe(alerts(store)[0]);
  // Zero hours is still an answer, so it clears the earlier reason.
  answerWith({ Hours: hours(0) });
  await store.dispatch(actions.setSelectedSourceTypeKey(0));
  expect(store.getState().leaveRequestReducer.hoursError).toBe('');

  answerWith({ key: { ShiftTypeGuidKey: 'annual' }, ShiftTypes: [annual], SourceTypes: [], Hours: refused });
  const stored = open({ guidKey: 'key' });
  await stored.dispatch(actions.get());
  expect(stored.getState().leaveRequestReducer.selectedShiftTypeGuid).toBe('annual');
});

test('of two looks at the hours the newer question counts, and none after the form was closed', async () => {
  // One held answer for each question, handed out in the order of asking.
  const answers = [later<object>(), later<object>(), later<object>()];
  let question = 0;
  answerWith({ Hours: () => answers[question++]!.answer() });
  const { dispatch, getState } = open();
  const first = dispatch(actions.setSelectedSourceTypeKey(1));
  const second = dispatch(actions.setSelectedSourceTypeKey(2));
  // The second question is answered first. When the first answer arrives afterwards, its 1 must
  // not replace the 2.
  answers[1]!.give(hours(2));
  await second;
  answers[0]!.give(hours(1));
  await first;
  expect(getState().leaveRequestReducer.requestedHours).toBe(2);

  // The reset sets the hours to 0 and cancels the open question, so the 3 that arrives later is
  // dropped.
  const third = dispatch(actions.setSelectedSourceTypeKey(3));
  dispatch(actions.reset());
  answers[2]!.give(hours(3));
  await third;
  expect(getState().leaveRequestReducer.requestedHours).toBe(0);
});

// Without a total in the answer, the hours are worked out from the type: 16 + 7.5 = 23.5 requested
// in total and 40 - 7.5 = 32.5 available. Where the service knows no hours of a request, the
// type's own 16 and 40 are taken as they are. The last column counts alerts: zero hours raise one
// for `annual` and none for `unpaid`.
test.each([
  ['no hours', annual, hours(0), { requestedHours: 0 }, 'hours', 1],
  ['no hours, which the type allows', unpaid, hours(0), { requestedHours: 0 }, null, 0],
  [
    'an answer without a total',
    annual,
    { RequestedHours: 7.5 },
    { requestedHours: 7.5, totalRequestedHours: 23.5, availableHours: 32.5, isBalanceHidden: true },
    null,
    0,
  ],
  [
    'a type that carries its hours, at a service that knows none of a request',
    older,
    null,
    { requestedHours: 0, totalRequestedHours: 16, availableHours: 40, isBalanceHidden: false },
    'hoursSource',
    0,
  ],
  [
    'the same, whatever its type says',
    annual,
    null,
    { requestedHours: 0, totalRequestedHours: 16, availableHours: 40, isBalanceHidden: false },
    'hoursSource',
    0,
  ],
] as const)('hours: %s', async (_, type, Hours, result, missing, count) => {
  answerWith(Hours ? { Hours } : {});
  // The balance starts out hidden to tell the paths apart: an answer without a total leaves the
  // flag as it was, while the other paths set it to false.
  const store = open({ shiftTypes: [type], isBalanceHidden: true }, Hours !== null);
  await store.dispatch(actions.setSelectedShiftTypeGuid(type.ShiftTypeGuidKey));
  expect(store.getState().leaveRequestReducer).toMatchObject(result);
  expect(getMissing(store.getState())).toBe(missing);
  expect(alerts(store)).toHaveLength(count);
});

// Follows one request from loading through a refused save to an accepted one. Requested hours are
// switched off, so the 1.5 comes from the stored 90 minutes and not from a question about the
// hours.
test('a stored request goes back with its file kinds as they came, and its questions answered', async () => {
  const problem = { Message: 'Sure?', ProblemHash: 'p', Response: null, PossibleResponses: [] };
  const sent: any[] = [];
  const attachment = (AttachmentGuidKey: string, Name: string, Extension: string) => ({
    AttachmentGuidKey,
    Name,
    Extension,
    AttachmentTypeGuidKey: 't',
    AttachmentTypeName: 'Letter',
  });
  answerWith({
    key: {
      ShiftTypeGuidKey: 'annual',
      LeaveHoursSourceType: 1,
      DateTimeStart: '2024-03-05T08:00:00',
      DateTimeEnd: '2024-03-05T09:30:00',
      TotalMinutes: 90,
      Action: LeaveRequestAction.requested,
      Comments: null,
      Attachments: [attachment('a', 'a.PDF', 'PDF'), attachment('b', 'b', '.xyz')],
    },
    ShiftTypes: [annual],
    SourceTypes: [],
    'POST LeaveRequest': (body: object) => {
      // The first save is refused with a question, the second is taken.
      sent.push(body);
      return sent.length === 1 ? { Success: false, Problems: [problem] } : { Problems: [] };
    },
  });
  const { dispatch, getState } = open({ guidKey: 'key' }, false);
  await dispatch(actions.get());
  expect(getState().leaveRequestReducer).toMatchObject({ requestedHours: 1.5, comment: '', guidKey: 'key' });

  await dispatch(actions.save());
  // Day and time fields carry the same full value. The known kind goes out as '.pdf' although it
  // came as 'PDF', and the unknown '.xyz' is passed on unchanged.
  expect(sent[0]).toMatchObject({
    EmployeeGuidKey: 'me',
    DateStart: '2024-03-05T08:00',
    TimeStart: '2024-03-05T08:00',
    TimeEnd: '2024-03-05T09:30',
    ProblemsToOverride: [],
    Attachments: [
      { FileGuidKey: 'a', Extension: '.pdf', AttachmentTypeGuidKey: 't' },
      { FileGuidKey: 'b', Extension: '.xyz' },
    ],
  });
  expect(getState().leaveRequestReducer).toMatchObject({
    problems: [problem],
    hasSubmittedLeaveRequest: false,
  });
  const answered = [{ ...problem, Response: 1 }];
  // Storing the answers also saves again, so no second call of `save` is needed, and the second
  // body carries them.
  await dispatch(actions.updateProblems(answered));
  expect(sent[1].ProblemsToOverride).toEqual(answered);
  expect(getState().leaveRequestReducer.hasSubmittedLeaveRequest).toBe(true);
});

// The answer is held until the form has been reset, so the save finds that it is no longer the
// newest. Questions then lead to an alert instead of entering the slice, where the next form would
// show them.
test.each([
  ['is told that a question kept it from being taken', [{ Message: 'Short notice' }], [/was not taken/]],
  ['hears nothing of one that was taken', [], []],
])('whoever goes back while a request waits %s', async (_, Problems, told) => {
  const { answer, give } = later<object>();
  answerWith({ 'POST LeaveRequest': answer });
  const store = open();
  const saving = store.dispatch(actions.save());
  store.dispatch(actions.reset());
  give({ Problems });
  await saving;
  expect(alerts(store)).toEqual(told.map((text) => expect.stringMatching(text)));
  expect(store.getState().leaveRequestReducer.problems).toEqual([]);
});

// Without both days the action refuses before sending anything, since the service finds the leave
// by its days.
test('cancels by the days of the request, and nothing while they are not known', async () => {
  const asked = answerWith({ 'DELETE LeaveRequest': { Success: true } });
  const unknown = open({ guidKey: 'key', startDate: null, endDate: null });
  await unknown.dispatch(actions.cancel());
  expect(asked).toEqual([]);
  expect(alerts(unknown)).toHaveLength(1);

  const { dispatch, getState } = open({ guidKey: 'key' });
  await dispatch(actions.cancel());
  // The times are cut off: 2024-03-04T08:00 goes out as 2024-03-04. The `$` makes sure that
  // nothing follows the end day.
  expect(jest.mocked(http.request).mock.lastCall![0]).toMatch(
    /\?employeeGuidKey=me&startDate=2024-03-04&endDate=2024-03-05$/,
  );
  expect(getState().leaveRequestReducer.hasCancelledLeaveRequest).toBe(true);
});

// A fresh entry has no file key, which stops the save before any request is made.
test('an attachment without its file keeps the request back', async () => {
  const asked = answerWith({});
  const store = open();
  store.dispatch(actions.addAttachment());
  await store.dispatch(actions.save());
  expect(asked).toEqual([]);
  expect(alerts(store)).toEqual(['Please upload files for your attachments']);
});

// Closing the first form after the second has entered must change nothing; closing the second,
// which is the newest, empties the slice.
test('a form that leaves the screen late takes nothing from the next one', () => {
  const { dispatch, getState } = open();
  const leaveFirst = dispatch(actions.enter('first'));
  const leaveSecond = dispatch(actions.enter('second'));
  leaveFirst();
  expect(getState().leaveRequestReducer.guidKey).toBe('second');
  leaveSecond();
  expect(getState().leaveRequestReducer.guidKey).toBeNull();
});
