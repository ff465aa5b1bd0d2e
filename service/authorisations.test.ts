/** @jest-environment node */
import { FilterType, TimesheetType } from '../src/core/codes';

import { inDays } from './dates';
import { startTestService } from './testClient';
import { timesheets } from './timesheets';

/**
 * Tests how managers turn no-shows into timesheets, authorise them and edit them, and whether the
 * daily figures agree with the lists. The service runs in the same process as the tests, so
 * `timesheets()` shows, and lets a test change, the data behind the requests. Every test starts
 * from reset data and finds its days and rows in there instead of relying on fixed keys.
 */
let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

type Work = Awaited<ReturnType<typeof service.signIn>>['work'];
const { noShow, unauthorised, authorised } = TimesheetType;

const listOf = async (work: Work, date: string, type: TimesheetType): Promise<any[]> =>
  (
    await work(
      'GET',
      `/Authorisations?date=${date}&timezoneOffset=0&type=${type}&take=9999&skip=0&isFromDashboard=false`,
    )
  ).data;

/**
 * The summary of past days only: it ends yesterday, so shifts still running today can't shift the
 * figures.
 */
const daysOf = async (work: Work): Promise<any[]> => {
  const range = `dateStart=${inDays(-12)}T00:00&dateEnd=${inDays(-1)}T00:00`;
  return (await work('GET', `/Authorisations/GetAuthTimesheetSummary?${range}`)).data;
};

/**
 * In the order no-shows, unauthorised, authorised, which the tests rely on when they pick by
 * position. The date must lie in the range of `daysOf`, or there is nothing to take apart.
 */
const countsOn = async (work: Work, date: string) => {
  const { NoShows, Unauthorised, Authorised } = (await daysOf(work)).find(({ Date }) =>
    Date.startsWith(date),
  );
  return [NoShows, Unauthorised, Authorised];
};

/**
 * The first day in the summary where the named figure is above 0, as a date without time. It
 * throws if there is none, so the seeded data must hold such a day.
 */
const dayWith = async (work: Work, name: string): Promise<string> =>
  (await daysOf(work)).find((day) => day[name] > 0).Date.slice(0, 10);

test('a no-show becomes a timesheet that is authorised, and the figures follow', async () => {
  const { work } = await service.signIn('mia');
  const date = await dayWith(work, 'NoShows');
  const [before] = [await countsOn(work, date)];
  const [row] = await listOf(work, date, noShow);
  const generate = async () =>
    (await work('PATCH', '/Authorisations/Generate', { GuidKeys: [row.RosterItemGuidKey] })).data;
  expect(await generate()).toEqual([
    { RosterItemGuidKey: row.RosterItemGuidKey, Success: true, ErrorMessage: null },
  ]);
  // The second call with the same key is refused within the answer, entry by entry, and not with
  // an error status.
  expect(await generate()).toMatchObject([
    { Success: false, ErrorMessage: expect.stringContaining('already') },
  ]);

  // The roster key links the rows of the three lists; the no-show had no timesheet key to compare.
  const isSame = (other: any) => other.RosterItemGuidKey === row.RosterItemGuidKey;
  const made = (await listOf(work, date, unauthorised)).find(isSame);
  expect(made).toMatchObject({ DTAStart: row.DTRStart, DTAEnd: row.DTREnd, DTABreak: row.DTRBreak });
  // The second key belongs to no timesheet; it must not keep the first from being authorised.
  const change = { GuidKeys: [made.TimesheetGuidKey, 'deleted meanwhile'], IsAuthorise: true };
  expect((await work('PATCH', '/Authorisations/Authorise', change)).data).toEqual({ Success: true });
  expect((await listOf(work, date, authorised)).some(isSame)).toBe(true);
  // Generating moves one from no-shows to unauthorised, and authorising moves it on, so the middle
  // figure ends where it began: [2, 3, 4] becomes [1, 3, 5].
  expect(await countsOn(work, date)).toEqual([before![0] - 1, before![1], before![2] + 1]);
});

test('one timesheet that can’t be authorised keeps all of them back', async () => {
  const { work } = await service.signIn('mia');
  const yesterday = inDays(-1);
  const rows = await listOf(work, yesterday, unauthorised);
  // Makes sure that yesterday has a timesheet without an end; without one the refusal below would
  // have no cause.
  expect(rows.some(({ DTAEnd }) => DTAEnd === null)).toBe(true);
  const GuidKeys = rows.map(({ TimesheetGuidKey }) => TimesheetGuidKey);
  const { data } = await work('PATCH', '/Authorisations/Authorise', { GuidKeys, IsAuthorise: true });
  expect(data).toMatchObject({ Success: false, Message: 'The end of a shift is missing.' });
  // As many unauthorised rows as before: those with an end weren't authorised either.
  expect(await listOf(work, yesterday, unauthorised)).toHaveLength(rows.length);
});

test('the figures are those of the filtered lists, and only for managers', async () => {
  const { work } = await service.signIn('mia');
  const filters = (await work('GET', '/Filter?pageType=200')).data;
  const { FilterItemGuidKey } = filters.find((filter: any) => filter.FilterType === FilterType.department);
  const departments = { FilterType: FilterType.department, ParentFilterItems: null };
  const kitchen = (await work('POST', '/Filter/ListValues', departments)).data.find(
    ({ Name }: { Name: string }) => Name === 'Kitchen',
  );
  const date = await dayWith(work, 'Authorised');
  const [, , all] = await countsOn(work, date);
  await work('PATCH', '/Filter/Confirm', [{ FilterItemGuidKey, ActiveItemGuidKeys: [kitchen.GuidKey] }]);
  const [, , count] = await countsOn(work, date);
  // Holds only if someone outside the kitchen has an authorised timesheet that day; otherwise the
  // filter would change nothing.
  expect(count).toBeLessThan(all!);
  expect(await listOf(work, date, authorised)).toHaveLength(count!);

  const employee = await service.signIn('ava');
  // This timesheet exists and is still unauthorised, so the 403 comes from who asks.
  const own = timesheets().find(({ authorisedBy }) => !authorisedBy)!;
  const asked = { GuidKeys: [own.GuidKey], IsAuthorise: true };
  expect((await employee.work('PATCH', '/Authorisations/Authorise', asked)).status).toBe(403);
});

test('an end time that a manager sets stops the clock; a comment that isn’t sent stays', async () => {
  const [employee, manager] = [await service.signIn('ava'), await service.signIn('mia')];
  await employee.work('POST', '/clocking/StartWork', {});
  // Clocking in adds its timesheet at the end of the list, where the comment is then set directly.
  const { GuidKey, start } = timesheets().at(-1)!;
  timesheets().at(-1)!.comments = 'By the employee';
  const path = `/Timesheet/${GuidKey}`;
  const { Employee, Details } = (await manager.work('GET', path)).data;
  // The request wants keys alone, so each detail that was read is sent back as its key: `Role`
  // becomes `RoleGuidKey`. Comments are left out on purpose, for the check below.
  const names = ['Location', 'Department', 'Role', 'ShiftType'];
  const saved = await manager.work('PUT', path, {
    EmployeeGuidKey: Employee.GuidKey,
    DTAStart: start,
    DTAEnd: `${inDays(1)}T06:00`,
    Details: Object.fromEntries(names.map((name) => [`${name}GuidKey`, Details[name].GuidKey])),
    IsLocked: false,
    IsPaid: true,
    IsAuthorised: false,
  });
  expect(saved.data).toEqual({ Success: true });
  expect((await manager.work('GET', path)).data.Details.Comments).toBe('By the employee');
  // Clocking in again works because the first timesheet has an end now, even though that lies in
  // tomorrow's morning.
  expect((await employee.work('POST', '/clocking/StartWork', {})).status).toBe(200);
});
