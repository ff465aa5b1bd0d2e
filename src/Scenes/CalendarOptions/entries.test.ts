/*
 * Runs the leave and availability thunks against a small fake service whose line can lose answers,
 * go down or be slow. The tests check that an entry whose answer was lost is neither reported as
 * failed nor made twice, that equal entries wait for each other, and when the person is asked.
 * Each test opens its own service and store, then compares what the service kept with what the
 * thunks reported.
 */
import '@/slices';
import { answerWith, later, reply } from '@/core/answers.testing';
import { CalendarEventType } from '@/core/codes';
import type { CalendarEvent } from '@/core/state/calendar';
import { makeTestStore } from '@/core/testStore.testing';
import * as alert from '@/platform/alert';

import { saveAvailability } from './availability/actions';
import { cancel, save } from './leave/actions';

const cut = new Error('cut');
const { leave, unavailable } = CalendarEventType;

/** A service that keeps what it is sent, one entry for each time, and whose line is as good as `line` says. */
function openService() {
  const events: CalendarEvent[] = [];
  const line = {
    isAnswerLost: false,
    isDown: false,
    wait: undefined as undefined | (() => Promise<unknown>),
  };
  // The entry is stored before the answer is chosen, so a lost answer still leaves it in the
  // calendar. A wait comes before both, which means a held request has stored nothing yet.
  const keep =
    (Type: number) =>
    async ({ DateStart, TimeStart, DateEnd, TimeEnd }: Record<string, string>) => {
      await line.wait?.();
      // The first ten characters are the day and the rest is the time: 2026-03-02T08:00 gives
      // 2026-03-02 and T08:00.
      const times = {
        DateTimeStart: DateStart!.slice(0, 10) + TimeStart!.slice(10),
        DateTimeEnd: DateEnd!.slice(0, 10) + TimeEnd!.slice(10),
      };
      // A second entry with the same start is not stored, so one event alone doesn't prove that
      // one request was sent. The test of two equal entries therefore counts the requests as well.
      if (!events.some(({ DateTimeStart }) => DateTimeStart === times.DateTimeStart)) {
        events.push({ GuidKey: `${events.length}`, Type, Status: 0, ...times });
      }
      return line.isAnswerLost ? cut : { Success: true };
    };
  const asked = answerWith({
    'POST LeaveRequest': keep(leave),
    'POST Availability': keep(unavailable),
    GetCalendarByDateRange: () => (line.isDown ? cut : events),
  });
  return { events, line, asked };
}

const open = () => {
  const { dispatch, getState } = makeTestStore({
    userReducer: { guidKey: 'me', sessionToken: `${Math.random()}` },
  });
  // Brings both kinds to the same shape, a day in and a boolean out, so that one set of tests can
  // run on each. Leave tells its success through the state, availability by resolving or
  // rejecting.
  const forms = {
    leave: async (day: string) => {
      const times = { startDate: `${day}T08:00`, endDate: `${day}T17:30` };
      dispatch({ type: 'LEAVE_REQUEST.SET_DATES', ...times });
      await dispatch(save());
      return getState().leaveRequestReducer.hasSubmittedLeaveRequest;
    },
    availability: (day: string) => {
      const [DateStart, DateEnd] = [`${day}T08:00`, `${day}T17:30`];
      const times = { DateStart, TimeStart: DateStart, DateEnd, TimeEnd: DateEnd };
      const payload = { EmployeeGuidKey: 'me', Type: unavailable, RecurringDays: [], ...times };
      return dispatch(saveAvailability(payload)).then(
        () => true,
        () => false,
      );
    },
  };
  return { forms, dispatch, getState };
};

describe.each(['leave', 'availability'] as const)('%s', (kind) => {
  test('is done when only its answer was lost', async () => {
    const { events, line } = openService();
    const { forms, getState } = open();
    line.isAnswerLost = true;
    expect(await forms[kind]('2026-03-02')).toBe(true);
    expect(events).toHaveLength(1);
    expect(getState().alertReducer.alertText).toBeFalsy();
  });

  // The columns are the name, the day of the second try, the button that the mocked alert answers
  // with, and the number of entries expected at the end.
  test.each([
    ['pressed again', '2026-03-02', 0, 1],
    ['corrected, and only the first is wanted', '2026-03-05', 0, 1],
    ['corrected, and both are wanted', '2026-03-05', 1, 2],
  ])('lost with the line down, then %s', async (_, day, pressed, count) => {
    const ask = jest.spyOn(alert, 'showAlert').mockClear().mockResolvedValue(pressed);
    const { events, line } = openService();
    const { forms } = open();
    // With the calendar out of reach too, nothing can show that the entry arrived, so the first
    // try reports false although the service has kept it.
    Object.assign(line, { isAnswerLost: true, isDown: true });
    expect(await forms[kind]('2026-03-02')).toBe(false);
    Object.assign(line, { isAnswerLost: false, isDown: false });
    // The same day succeeds without a question, since the entry is found. Another day brings one
    // question and succeeds only if the answer is 1.
    expect(await forms[kind](day)).toBe(day === '2026-03-02' || pressed === 1);
    expect(events).toHaveLength(count);
    expect(ask).toHaveBeenCalledTimes(day === '2026-03-02' ? 0 : 1);
  });

  test('entered again while the first is still on its way, it waits for that one', async () => {
    const { events, line, asked } = openService();
    const { forms } = open();
    const slow = later();
    line.wait = slow.answer;
    const first = forms[kind]('2026-03-02');
    const second = forms[kind]('2026-03-02');
    // Lets the pending promises run first, so that a second request would have gone out by now if
    // nothing held it back.
    await new Promise(setImmediate);
    expect(asked).toHaveLength(1);
    slow.give(undefined);
    await Promise.all([first, second]);
    expect(events).toHaveLength(1);
  });
});

test('leave waits for no availability, and nobody asks about what was answered', async () => {
  const ask = jest.spyOn(alert, 'showAlert').mockClear();
  const { events, line } = openService();
  const { forms } = open();
  const slow = later();
  const waits = [slow.answer];
  // The first request to arrive takes the slow wait, and later ones find the list empty and go
  // straight on.
  line.wait = async () => waits.shift()?.();
  const first = forms.availability('2026-03-02');
  const second = forms.availability('2026-03-03');
  expect(await forms.leave('2026-03-04')).toBe(true);
  // The one event is the leave: the first availability is still held, and the second has not been
  // stored either, as it waits behind the first.
  expect(events).toHaveLength(1);
  slow.give(undefined);
  expect(await Promise.all([first, second])).toEqual([true, true]);
  expect(ask).not.toHaveBeenCalled();
});

test.each([
  ['gone', reply(404, { Message: 'Unknown' }), true],
  ['to be cancelled', { Action: 2, IsCancellationRequested: true }, true],
  ['still there', { Action: 2 }, false],
])('leave whose cancellation went unanswered and that is %s', async (_, left, isCancelled) => {
  // The cancellation itself gets no answer, so the outcome rests on what reading the leave gives:
  // a 404 or a requested cancellation counts as done, and a leave without either does not.
  answerWith({ 'DELETE LeaveRequest': cut, 'GET key': left });
  const { dispatch, getState } = makeTestStore({
    leaveRequestReducer: { guidKey: 'key', startDate: '2026-03-02T08:00', endDate: '2026-03-02T17:30' },
  });
  await dispatch(cancel());
  expect(getState().leaveRequestReducer.hasCancelledLeaveRequest).toBe(isCancelled);
  // The person sees an alert in just the case where the leave still stands.
  expect(Boolean(getState().alertReducer.alertText)).toBe(!isCancelled);
});
