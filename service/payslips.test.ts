/** @jest-environment node */
import { startTestService } from './testClient';
import { daysOfPayPeriod, timesheetsOf } from './timesheets';

/**
 * One service runs for the whole file, so the reset before each test matters: the test below edits
 * its data.
 */
let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

const range = 'startDate=2016-01-01T00:00&endDate=2099-01-01T00:00&take=20';

test('a payslip pays what the timesheets say, also of last year, and only its own employee can read it', async () => {
  const { work, instance } = await service.signIn('ava');
  // Three pages of 20 hold 45 payslips, so the last page has 5 and its index 4 is the oldest
  // listed.
  const pages = await Promise.all([0, 20, 40].map((skip) => work('GET', `/Payslips?${range}&skip=${skip}`)));
  expect(pages.map(({ data }) => data.length)).toEqual([20, 20, 5]);
  const read = async ({ PayslipGuidKey }: any, as = work) => as('GET', `/Payslips/${PayslipGuidKey}`);
  const [newest] = pages[0]!.data;

  const before = Number(/Hours worked: ([\d.]+)/.exec((await read(newest)).text)![1]);
  const days = daysOfPayPeriod(1);
  const timesheet = timesheetsOf(instance.userGuidKey).find(
    ({ start, breaks }) => days.includes(start.slice(0, 10)) && breaks.length > 0,
  )!;
  // This edits the object that the service itself reads, so the next payslip must show the removed
  // break as half an hour more work.
  timesheet.breaks = [];
  expect((await read(newest)).text).toContain(`Hours worked: ${(before + 0.5).toFixed(2)}`);

  expect((await read(pages[2]!.data[4])).text).toMatch(/Hours worked: [1-9]/);
  const { work: asMia } = await service.signIn('mia');
  // To another employee the payslip looks nonexistent: 404, not 403.
  expect((await read(newest, asMia)).status).toBe(404);
});
