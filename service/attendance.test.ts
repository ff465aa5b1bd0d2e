/** @jest-environment node */
import { AttendanceResponseStatus as status, FilterType } from '../src/core/codes';

import { today } from './dates';
import { startTestService } from './testClient';

/**
 * Tests the manager's attendance lists through requests to one test service, which starts once for
 * the file. Its data is reset before each test, so clockings and filters of one test don't reach
 * the next. Signing in gives a `work` function that sends requests as that person, which lets a
 * test act as manager and employee in turn.
 */
let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

type Work = Awaited<ReturnType<typeof service.signIn>>['work'];

const query = (tab: number) => `date=${today()}T00:00&status=${tab}&timezoneOffset=0`;
const departments = async (work: Work, tab = 0): Promise<any[]> =>
  (await work('GET', `/Attendance?${query(tab)}`)).data;
/**
 * Takes two requests: the first finds the key of the Kitchen department, the second lists its
 * shifts. Answers undefined if nobody there has a name that starts so.
 */
const find = async (work: Work, name: string) => {
  const [{ DepartmentGuidKey }] = (await departments(work)).filter(
    (entry) => entry.DepartmentName === 'Kitchen',
  );
  const path = `/Attendance/${DepartmentGuidKey}?${query(0)}&take=9999&skip=0`;
  return (await work('GET', path)).data.find((entry: any) => entry.EmployeeName.startsWith(name));
};

test('the manager sees a late employee come, take a break and go', async () => {
  const { work } = await service.signIn('mia');
  const { work: asKim } = await service.signIn('kim');
  const missed = await find(work, 'Kim');
  // The planned start has passed and the end hasn't, with no timesheet yet.
  expect(missed).toMatchObject({ Status: status.noStart, TimesheetGuidKey: null, DTStart: null });
  const details = await work('POST', '/Attendance/Details', { RosterItemGuidKey: missed.RosterItemGuidKey });
  expect(details.data).toMatchObject({ RosterGuidKey: missed.RosterItemGuidKey, DTRStart: missed.DTRStart });

  for (const [step, expected] of [
    ['StartWork', status.working],
    ['StartBreak', status.onBreak],
    ['EndBreak', status.working],
  ] as const) {
    await asKim('POST', `/clocking/${step}`, {});
    // The same roster key shows that the timesheet belongs to the planned shift.
    expect(await find(work, 'Kim')).toMatchObject({
      Status: expected,
      RosterItemGuidKey: missed.RosterItemGuidKey,
    });
  }
  // Kim may clock but not read the manager's list.
  expect((await asKim('GET', `/Attendance?${query(0)}`)).status).toBe(403);
});

test('confirmed filters narrow the page they belong to', async () => {
  const { work } = await service.signIn('mia');
  const before = await departments(work);
  const filtersOf = async (page: string): Promise<any[]> =>
    (await work('GET', `/Filter?pageType=${page}`)).data;
  const filter = (await filtersOf('100')).find(({ FilterType: type }) => type === FilterType.department);
  // Null instead of a list of keys takes the filter off again.
  const confirm = (keys: string[] | null) =>
    work('PATCH', '/Filter/Confirm', [
      { FilterItemGuidKey: filter.FilterItemGuidKey, ActiveItemGuidKeys: keys },
    ]);
  await confirm([before[1].DepartmentGuidKey]);
  expect(await departments(work)).toEqual([before[1]]);
  const chosen = (list: any[]) => list.flatMap(({ ActiveItems }) => ActiveItems ?? []);
  expect(chosen(await filtersOf('100'))).toMatchObject([{ Name: before[1].DepartmentName }]);
  // The filter was confirmed for page 100, so page 400 must have nothing chosen.
  expect(chosen(await filtersOf('400'))).toEqual([]);
  await confirm(null);
  expect(await departments(work)).toEqual(before);
});
