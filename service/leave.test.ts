/** @jest-environment node */
import { LeaveRequestAction, LeaveRequestHoursSourceType } from '../src/core/codes';

import { availabilities } from './availability';
import { at } from './dates';
import { leaveMinutes, leaveOf } from './leave';
import { startTestService } from './testClient';

let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
// The tests write to the one service they share, so its data is reset before each of them.
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

const { custom, profile } = LeaveRequestHoursSourceType;

it.each([
  ['the same time of each day', custom, '2024-03-04T08:00', '2024-03-05T17:30', 19],
  ['a night', custom, '2024-03-04T22:00', '2024-03-05T06:00', 8],
  ['a week and a day', profile, '2024-04-03T08:00', '2024-04-10T17:30', 45.6],
])('works out the hours of %s', (_, source, start, end, hours) => {
  expect(leaveMinutes('nobody', source, { start, end }) / 60).toBe(hours);
});

it('takes a request once its questions are answered, then changes it, and cancels by days', async () => {
  const { work, instance } = await service.signIn('ava');
  const EmployeeGuidKey = instance.userGuidKey;
  const types = await work(
    'GET',
    `/Availability/LeaveRequest/ShiftTypes?employeeGuidKey=${EmployeeGuidKey}&startDate=${at(1, '08:00')}`,
  );
  const [annual, sick] = types.data;
  const time = { DateStart: at(1, '08:00'), DateEnd: at(2, '17:30') };
  const request = {
    EmployeeGuidKey,
    ShiftTypeGuidKey: annual.ShiftTypeGuidKey,
    LeaveHoursSourceType: 0,
    ...time,
    TimeStart: time.DateStart,
    TimeEnd: time.DateEnd,
    Comments: '',
    ProblemsToOverride: [],
    Attachments: [],
  };
  const save = (changes: object = {}) =>
    work('POST', '/Availability/LeaveRequest', { ...request, ...changes });
  // Looks into the service's own state and searches anew at each call, so it shows what the last
  // request left there.
  const mine = () => leaveOf(EmployeeGuidKey).find(({ start }) => start === time.DateStart);
  const cancel = (days = time) =>
    work(
      'DELETE',
      `/Availability/LeaveRequest?employeeGuidKey=${EmployeeGuidKey}` +
        `&startDate=${days.DateStart.slice(0, 10)}&endDate=${days.DateEnd.slice(0, 10)}`,
    );

  const { Problems } = (await save()).data;
  expect(Problems).toMatchObject([{ Title: 'Short notice', Response: null }]);
  expect(mine()).toBeUndefined();
  // The first save came back with a question and stored nothing. The same problem, sent back with
  // a response, lets the next save through.
  const ProblemsToOverride = [{ ...Problems[0], Response: 1 }];
  expect((await save({ ProblemsToOverride })).data).toEqual({ Success: true, Problems: null });
  expect(mine()).toMatchObject({ action: LeaveRequestAction.requested });

  // The same start with an earlier end overlaps the stored request and is answered with 409.
  expect((await save({ DateEnd: at(1, '17:30'), TimeEnd: at(1, '17:30') })).status).toBe(409);
  // Stands in for a manager's answer. Saving with the same times then changes the comments and
  // leaves the approval.
  mine()!.action = LeaveRequestAction.approved;
  await save({ Comments: 'With my bike' });
  expect(mine()).toMatchObject({ comments: 'With my bike', action: LeaveRequestAction.approved });

  // An approved request is just marked for cancellation. Once it is set back to requested, the
  // same call removes it, and a third call finds nothing.
  await cancel();
  expect(mine()).toMatchObject({ isCancellationRequested: true });
  mine()!.action = LeaveRequestAction.requested;
  await cancel();
  expect(mine()).toBeUndefined();
  expect((await cancel()).status).toBe(404);
  expect(sick.AvailableHours + sick.RequestedHours).toBe(sick.TotalHours);
});

it('keeps the availability that was said last, and erases by its times', async () => {
  const { work, instance } = await service.signIn('mia');
  const EmployeeGuidKey = instance.userGuidKey;
  const mine = () =>
    availabilities()
      .filter(({ employeeKey }) => employeeKey === EmployeeGuidKey)
      .map(({ type, days, start }) => [type, days, start]);
  const say = (Type: number, RecurringDays: number[], DateStart: string, DateEnd: string) =>
    work('POST', '/Availability', {
      EmployeeGuidKey,
      Type,
      RecurringDays,
      DateStart,
      TimeStart: DateStart,
      DateEnd,
      TimeEnd: DateEnd,
      TimezoneOffset: 0,
    });
  const wholeDay = [at(5, '00:00'), at(6, '00:00')] as const;

  // A later entry displaces an earlier one of its kind where they overlap: the two hours replace
  // the whole day, and the last call takes day 2 from the pair, which keeps day 1. Single and
  // recurring entries leave each other alone.
  await say(0, [], ...wholeDay);
  await say(1, [], at(5, '12:00'), at(5, '14:00'));
  await say(0, [1, 2], at(5, '09:00'), at(5, '12:00'));
  await say(1, [2], ...wholeDay);
  expect(mine()).toEqual([
    [1, [], at(5, '12:00')],
    [0, [1], at(5, '09:00')],
    [1, [2], at(5, '00:00')],
  ]);
  const clear = () =>
    work(
      'DELETE',
      `/Availability?employeeGuidKey=${EmployeeGuidKey}&startDate=${at(5, '12:00')}&endDate=${at(5, '14:00')}`,
    );
  // The recurring whole day covers these hours too but has other times, so one entry of three
  // goes, and a second call finds none.
  expect((await clear()).data).toEqual({ Success: true });
  expect(mine()).toHaveLength(2);
  expect((await clear()).data).toEqual({ Success: false });
});
