/** @jest-environment node */
import { FilterType, PayPeriod } from '../src/core/codes';

import { confirmationKeyOf } from './keys';
import { startTestService } from './testClient';
import { noShows, timesheets } from './timesheets';
import { world } from './world';

/**
 * The service runs in the test's own process, so the tests can call it over HTTP and also read its
 * state directly through timesheets, noShows and world.
 */
let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

type Work = Awaited<ReturnType<typeof service.signIn>>['work'];

const listOf = async (work: Work, range: object = { Take: 10, Skip: 0 }) =>
  (await work('POST', '/Timesheet/GetTimesheetsByDateRange', range)).data;

/** What the editor sends for a stored timesheet that nobody has changed. */
const toPayload = ({ Employee, Details, Breaks, ...record }: any) => {
  // Turns each named item of the details into a key field: Location with a GuidKey becomes
  // LocationGuidKey. Items that are null are left out, and Comments is split off first because it
  // is plain text.
  const { Comments, ...details } = Details;
  const keys = Object.entries<any>(details).flatMap(([name, item]) =>
    item ? [[`${name}GuidKey`, item.GuidKey]] : [],
  );
  return {
    ...record,
    EmployeeGuidKey: Employee.GuidKey,
    Details: { ...Object.fromEntries(keys), Comments },
    Breaks: (Breaks ?? []).map((entry: any) => ({
      ...entry,
      BreakStart: entry.DTABreakStart,
      BreakEnd: entry.DTABreakEnd,
    })),
  };
};

/**
 * Picks a timesheet from the service's own state but reads it over HTTP as the given person, so
 * that person must be allowed to see it. If none fits, the test fails on found.GuidKey.
 */
const openOne = async (work: Work, isWanted: (timesheet: (typeof list)[number]) => boolean) => {
  const found = list.find(isWanted)!;
  const path = `/Timesheet/${found.GuidKey}`;
  return { path, sent: toPayload((await work('GET', path)).data) };
};
let list: ReturnType<typeof timesheets>;
let ava: string;
// Runs after the reset above, as Jest keeps the order in which hooks are declared. Read earlier,
// the list would belong to the state before the reset.
beforeEach(() => {
  list = timesheets();
  ava = world.employees.find(({ FirstName }) => FirstName === 'Ava')!.GuidKey;
});
/**
 * A finished, unlocked timesheet of Ava's with at least one break, so tests can change it and have
 * a break to compare.
 */
const isOpen = (timesheet: (typeof list)[number]) =>
  timesheet.employeeKey === ava &&
  !timesheet.isLocked &&
  timesheet.end !== null &&
  timesheet.breaks.length > 0;

test('a shift stands in the list from clocking in, and has its end from clocking out', async () => {
  const { work } = await service.signIn('ava');
  await work('POST', '/clocking/StartWork', {});
  // The list begins with the newest, so its first entry is the shift that has just begun.
  const [running] = await listOf(work);
  // In the evening Ava has another job.
  const Role = expect.stringMatching(/^(Barista|Waiter)$/);
  expect(running).toMatchObject({ AdjustedDateTimeEnd: null, Status: 1, LDR: { Role } });
  // A running shift can't be deleted. The refusal is told by Success in the body.
  expect((await work('DELETE', `/Timesheet/${running.TimesheetGuidKey}`)).data.Success).toBe(false);

  const end = { comments: 'Quiet day', Rating: 4, ProblemsToOverride: [] as object[] };
  const { data } = await work('POST', '/clocking/EndWork', end);
  // The first EndWork only reports the problems. The second sends them back, each with the answer
  // 1, and that ends the shift.
  end.ProblemsToOverride = data.Problems.map((problem: object) => ({ ...problem, Response: 1 }));
  await work('POST', '/clocking/EndWork', end);
  const [ended] = await listOf(work);
  // The key is the same as before: clocking out completes the entry and doesn't add another.
  expect(ended).toMatchObject({
    TimesheetGuidKey: running.TimesheetGuidKey,
    AdjustedDateTimeEnd: expect.stringMatching(/^20/),
    Comments: 'Quiet day',
    ShiftRating: 4,
  });
});

test('pages begin with the newest timesheet, a range of dates with the oldest', async () => {
  const { work } = await service.signIn('ava');
  const starts = (entries: any[]) => entries.map(({ AdjustedDateTimeStart }) => AdjustedDateTimeStart);
  // The two pages hold at most 20 entries, and the range must return the same ones. The test
  // therefore needs between 11 and 20 timesheets for Ava in the demo data.
  const pages = [...(await listOf(work)), ...(await listOf(work, { Take: 10, Skip: 10 }))];
  const range = { Take: 9999, Skip: 0, DateFrom: '2000-01-01T00:00', DateTo: '2999-01-01T00:00' };
  expect(pages.length).toBeGreaterThan(10);
  // The starts are text with the year first, so sorting them as text sorts them by time.
  expect(starts(pages)).toEqual([...starts(pages)].sort().reverse());
  expect(starts(await listOf(work, range))).toEqual(starts(pages).reverse());
});

test('what a manager decides shows to the employee, who can’t decide it', async () => {
  const [employee, manager] = [await service.signIn('ava'), await service.signIn('mia')];
  const { path, sent } = await openOne(employee.work, (entry) => isOpen(entry) && !entry.authorisedBy);

  // The employee tries to authorise and lock the timesheet. What counts is what the manager reads
  // next: both flags are still false.
  await employee.work('PUT', path, { ...sent, IsAuthorised: true, IsLocked: true });
  expect((await manager.work('GET', path)).data).toMatchObject({ IsAuthorised: false, IsLocked: false });

  const decided = { ...sent, IsAuthorised: true, IsLocked: true };
  expect((await manager.work('PUT', path, decided)).data).toEqual({ Success: true });
  expect((await employee.work('GET', path)).data).toMatchObject({
    IsLocked: true,
    AuthorisedBy: 'Mia Novak',
    Breaks: [{ DTABreakStart: sent.Breaks[0].BreakStart }],
  });
  const refused = await employee.work('PUT', path, sent);
  expect(refused.data).toMatchObject({ Success: false, Message: 'This timesheet is locked.' });
  // The lock holds against deletion even for the manager who set it.
  expect((await manager.work('DELETE', path)).data.Success).toBe(false);
  // The payload was read before the decision and has IsLocked false, so saving it as manager takes
  // the lock off again.
  expect((await manager.work('PUT', path, sent)).data.Success).toBe(true);
});

// Each row gives the fields to change and a part of the expected message. For the break outside
// the shift, the start is moved to the end, which leaves the shift no length and the break before
// it.
test.each<[string, (sent: any) => object, string]>([
  [
    'an end before the start',
    ({ DTAEnd }) => ({ DTAStart: DTAEnd, DTAEnd: '2000-01-01T00:00' }),
    'ends before',
  ],
  ['no end', () => ({ DTAEnd: null }), 'end of the shift is missing'],
  ['a break outside the shift', ({ DTAEnd }) => ({ DTAStart: DTAEnd }), 'outside the shift'],
  [
    'a department of another place',
    ({ Details }) => ({ Details: { ...Details, DepartmentGuidKey: 'elsewhere' } }),
    'Choose a location',
  ],
  [
    'a file that nobody sent',
    () => ({ Attachments: [{ ContentGuidKey: 'x', AttachmentTypeGuidKey: '', FileName: 'x.pdf' }] }),
    'file is missing',
  ],
])('refuses %s and keeps the timesheet', async (_, change, reason) => {
  const { work } = await service.signIn('ava');
  const { path, sent } = await openOne(work, isOpen);
  const { data } = await work('PUT', path, { ...sent, ...change(sent) });
  expect(data).toMatchObject({ Success: false, Message: expect.stringContaining(reason) });
  // Reading it again must give the very payload from before, so a refused change may not be stored
  // in part.
  expect(toPayload((await work('GET', path)).data)).toEqual(sent);
});

test('nobody but managers reaches the timesheets of others, and nobody those of another company', async () => {
  const manager = await service.signIn('mia');
  const isOfAva = ({ employeeKey }: { employeeKey: string }) => employeeKey === ava;
  // isOpen accepts just Ava's timesheets. To use its other conditions for somebody else, it gets a
  // copy of the entry that bears Ava's key.
  const { path, sent } = await openOne(
    manager.work,
    (entry) => !isOfAva(entry) && isOpen({ ...entry, employeeKey: ava }),
  );
  // Mia must come last, because her DELETE succeeds and removes the timesheet. Noah, from another
  // company, gets 404, which doesn't tell him that it exists; Ava gets 403.
  for (const [name, status] of [
    ['ava', 403],
    ['noah', 404],
    ['mia', 200],
  ] as const) {
    const { work } = await service.signIn(name);
    // The name is compared along with the status, so a failure shows whose turn it was.
    expect([name, (await work('GET', path)).status]).toEqual([name, status]);
    expect([name, (await work('POST', '/Timesheet', sent)).status]).toEqual([name, status]);
    expect([name, (await work('DELETE', path)).status]).toEqual([name, status]);
  }
});

test('a new timesheet counts in the hours of its pay period, and fills the place of a no-show', async () => {
  const { work } = await service.signIn('ava');
  const missed = noShows('harbour').filter(({ employeeKey }) => employeeKey === ava);
  const { sent } = await openOne(work, isOpen);
  // Adds up the net minutes of the current and the previous period, since the missed shift may lie
  // in either.
  const hours = async () => {
    const periods = [PayPeriod.current, PayPeriod.previous].map((period) =>
      work('GET', `/Timesheet/GetSummaryModel?periodState=${period}`),
    );
    const days = (await Promise.all(periods)).flatMap(({ data }) => data);
    return days.reduce((sum: number, { NetMins }: { NetMins: number }) => sum + NetMins, 0);
  };
  const before = await hours();
  const { start, end } = missed.at(-1)!;
  // A copy of a stored timesheet is moved to the times of the latest no-show. Its breaks are
  // emptied, as they would lie outside the new times.
  const created = await work('POST', '/Timesheet', { ...sent, DTAStart: start, DTAEnd: end, Breaks: [] });
  expect(created.data.Success).toBe(true);
  // The missed shift is eight hours long and has no break here, so the sum grows by 480 minutes.
  expect((await hours()) - before).toBe(8 * 60);
  expect(noShows('harbour').filter(({ employeeKey }) => employeeKey === ava)).toHaveLength(missed.length - 1);
});

test('files and signatures come back as they were sent', async () => {
  const { work, instance } = await service.signIn('ava');
  const { path, sent } = await openOne(work, isOpen);
  // The empty entries matter: the first parts the headers from the content, the last ends the body
  // with a line break.
  const form = [
    '--x',
    'Content-Disposition: form-data; name="fileupload"; filename="taxi%20ride.png"',
    'Content-Type: image/png',
    '',
    'picture',
    '--x--',
    '',
  ].join('\r\n');
  // Goes through service.call because work takes no headers, and the boundary has to be named in
  // one.
  const upload = await service.call(
    'POST',
    `${instance.endpointUrl}/Timesheet/TimesheetAttachment?employeeGuidKey=${ava}`,
    {
      token: instance.sessionToken,
      body: form,
      headers: { 'Content-Type': 'multipart/form-data; boundary=x' },
    },
  );
  const Attachments = [
    { ContentGuidKey: upload.data.GuidKey, AttachmentTypeGuidKey: '', FileName: 'taxi ride.png' },
  ];
  await work('PUT', path, { ...sent, Attachments });
  const [attachment] = (await work('GET', path)).data.Attachments;
  // The saved attachment is fetched by a key of its own, TimesheetAttachmentGuidKey, not by the
  // key that the upload returned.
  const file = await work('GET', `${path}/Attachment/${attachment.TimesheetAttachmentGuidKey}`);
  expect([file.text, file.headers['content-type']]).toEqual(['picture', 'image/png']);

  const Coordinates = { Latitude: -33.9, Longitude: 151.2 };
  await work('POST', `${path}/Signature`, { ApproverName: 'Ann', SignatureBase64: 'iVBO', Coordinates });
  const [signature] = (await work('GET', path)).data.Signatures;
  const signaturePath = `${path}/Signature/${signature.GuidKey}`;
  // CollectedBy wasn't sent: the service fills in the person who is signed in.
  expect((await work('GET', signaturePath)).data.Data).toMatchObject({
    ApproverName: 'Ann',
    CollectedBy: 'Ava Brooks',
    SignatureBase64: 'iVBO',
    Coordinates,
  });
  await work('DELETE', signaturePath);
  // With the last signature gone the field is null, not an empty list.
  expect((await work('GET', path)).data.Signatures).toBeNull();
});

test('the hours behind an annual wage are confirmed by the link that was sent', async () => {
  const { work } = await service.signIn('ava');
  // Works out the key from the employee's key with the service's own function, in place of opening
  // the link.
  const key = confirmationKeyOf(ava);
  const { data } = await work('GET', `/Timesheet/AnnualWage?confirmationGuidKey=${key}`);
  const sum = data.Breakdowns.reduce((hours: number, { WorkHrs }: { WorkHrs: number }) => hours + WorkHrs, 0);
  // The hours of the breakdowns must add up to the total that is shown above them.
  expect([data.CompanyName, sum]).toEqual(['Harbour Kitchen', data.WorkHrs]);
  const confirm = (AnnualWageConfirmationGuidKey: string) =>
    work('POST', '/AnnualWage/Confirm', { AnnualWageConfirmationGuidKey });
  expect((await confirm(key)).data).toEqual({ Success: true });
  expect((await confirm('another')).status).toBe(404);
});

test('managers find employees and the values of their filters', async () => {
  const { work } = await service.signIn('mia');
  // The search text is " BEN", with a space in front and in capitals, so neither may matter to the
  // search.
  const found = await work('GET', '/Filter/Employee?pageType=200&take=9999&skip=0&searchKey=%20BEN');
  expect(found.data.map(({ EmployeeCode }: { EmployeeCode: string }) => EmployeeCode)).toEqual([
    'H-1002',
    'H-1003',
  ]);

  const values = async (dimension: number, ParentFilterItems: object[] | null = null) =>
    (await work('POST', '/Filter/ListValues', { FilterType: dimension, ParentFilterItems })).data;
  const [street] = await values(FilterType.location);
  // Limits the next list to one location: "Events" drops out, as it doesn't belong to that place.
  const below = [{ FilterType: FilterType.location, GuidKeys: [street.GuidKey] }];
  const names = (items: { Name: string }[]) => items.map(({ Name }) => Name);
  expect(names(await values(FilterType.department))).toEqual(['Front of house', 'Kitchen', 'Events']);
  expect(names(await values(FilterType.department, below))).toEqual(['Front of house', 'Kitchen']);
  expect(names(await values(FilterType.period))).toContain('Peak season');
  const employee = await service.signIn('ava');
  expect((await employee.work('GET', '/Filter/Employee?pageType=200&take=9&skip=0&searchKey=')).status).toBe(
    403,
  );
});
