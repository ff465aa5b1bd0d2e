/** @jest-environment node */
import { LeaveApprovalsAction as action } from '../src/core/codes';

import { today } from './dates';
import { startTestService } from './testClient';

/**
 * Jest awaits the promise each hook returns, so no test runs before the service is up, and each
 * test starts after a reset rather than from the decisions of the one before.
 */
let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

type Work = Awaited<ReturnType<typeof service.signIn>>['work'];

const list = async (work: Work, isProcessed = false, more = '') =>
  (await work('GET', `/LeaveRequest?take=20&skip=0&isProcessed=${isProcessed}&timezoneOffset=0${more}`)).data;
/**
 * Takes the first pending row whose employee name starts this way and returns its whole list of
 * keys, as `decide` expects. Without such a row it throws, and the test ends here.
 */
const find = async (work: Work, name: string) => {
  const row = (await list(work)).find((entry: any) => entry.EmployeeName.startsWith(name));
  return row.LeaveRequestGuidKeys as string[];
};
/**
 * `more` is spread last, so a ProblemsToOverride given there replaces the empty list.
 */
const decide = (work: Work, LeaveRequestGuidKeys: string[], Action: number, more: object = {}) =>
  work('PATCH', '/LeaveRequest/Confirm', { LeaveRequestGuidKeys, Action, ProblemsToOverride: [], ...more });

it('approves leave once its questions are answered, and the employee sees it', async () => {
  const [mia, ava] = [await service.signIn('mia'), await service.signIn('ava')];
  const keys = await find(mia.work, 'Ava');
  const { Success, Problems } = (await decide(mia.work, keys, action.approve)).data;
  expect([Success, Problems[0]]).toMatchObject([false, { Title: 'Rostered', Response: null }]);

  // Each problem goes back whole, with Response 1 written over the null it came with.
  const answers = {
    Comments: 'Have fun',
    ProblemsToOverride: Problems.map((entry: object) => ({ ...entry, Response: 1 })),
  };
  expect((await decide(mia.work, keys, action.approve, answers)).data.Success).toBe(true);
  expect((await decide(mia.work, keys, action.approve, answers)).status).toBe(409);
  expect((await list(mia.work, true))[0]).toMatchObject({ LeaveRequestGuidKeys: keys, Action: 'APPROVED' });

  const { data: seen } = await ava.work('GET', `/Availability/LeaveRequest/${keys[0]}`);
  expect(seen).toMatchObject({ Action: 2, ManagerComments: 'Have fun' });
  expect((await ava.work('GET', '/LeaveRequest?take=1&skip=0&timezoneOffset=0')).status).toBe(403);
});

it('answers a cancellation, and narrows the list to a month', async () => {
  const { work } = await service.signIn('mia');
  const keys = await find(work, 'Kim');
  // The refused approval leaves Kim's request undecided, so the same keys still work for the
  // cancellation below.
  expect((await decide(work, keys, action.approve)).status).toBe(409);
  expect((await decide(work, keys, action.cancel)).data.Success).toBe(true);
  expect((await list(work, true))[0]).toMatchObject({ Action: 'CANCELLED' });
  // Run in 2030, this asks for January 2032: more than a year ahead whatever the day, where no
  // leave is expected.
  const year = Number(today().slice(0, 4));
  expect(await list(work, false, `&month=1&year=${year + 2}`)).toEqual([]);
});

it('shares one comment between employee and manager where the service is old', async () => {
  const { work } = await service.signIn('noah');
  const LeaveRequestGuidKeys = await find(work, 'Ruth');
  const { data } = await work('POST', '/LeaveRequest/Details', { LeaveRequestGuidKeys });
  expect(data).toMatchObject({ Comments: 'Holidays', LeaveBalance: expect.any(String) });
  // toMatchObject passes over extra fields, so the absence of this one needs its own check.
  expect('ManagerComments' in data).toBe(false);
});
