/** @jest-environment node */
import { EmployeeAvailability } from '../src/core/codes';

import { today } from './dates';
import { startTestService } from './testClient';

/**
 * The service keeps its state between calls, so both people in the test see the same rosters and
 * offers, and the reset puts the missed shift back.
 */
let service: Awaited<ReturnType<typeof startTestService>>;
beforeAll(async () => (service = await startTestService()));
beforeEach(() => service.call('POST', '/_demo/reset'));
afterAll(() => service.stop());

const allDepartments = '00000000-0000-0000-0000-000000000000';

test('a missed shift is offered to a colleague, who takes it; the dashboard follows', async () => {
  const { work } = await service.signIn('mia');
  const { work: asAva } = await service.signIn('ava');
  const count = async () => (await work('GET', '/Dashboard/Summary')).data.Attendance;
  // Lists today's attendance for one status; take is high enough to get everything in one page.
  const shifts = async (status: number): Promise<any[]> =>
    (
      await work(
        'GET',
        `/Attendance/${allDepartments}?date=${today()}T00:00&status=${status}&take=9999&skip=0&isFromDashboard=true`,
      )
    ).data;
  const before = await count();
  const missed = await shifts(1);
  // Ties the dashboard to the lists: each count must equal the length of the list for its status,
  // 1, 2 and 3 in turn.
  expect([before.NoStart, before.NonRostered, before.LateStart]).toEqual([
    missed.length,
    (await shifts(2)).length,
    (await shifts(3)).length,
  ]);

  // Kim has a shift planned today but never clocks in in the demo data, which makes the shift a
  // missed one.
  const kim = missed.find(({ EmployeeName }) => EmployeeName === 'Kim Tran');
  const { RosterItemGuidKey, DTRStart, DTREnd } = kim;
  const { data: details } = await work('POST', '/Attendance/Details', { RosterItemGuidKey });
  const asked = { RosterItemGuidKey, DTRStart, DTREnd, SearchKey: '' };
  const found = await work('POST', '/Attendance/ShiftOffer/EmployeeList?take=20&skip=0', asked);
  const find = (name: string) => found.data.find(({ EmployeeName }: any) => EmployeeName === name);
  expect(find('Sam Okoye').Status).toBe(EmployeeAvailability.available); // has a day off
  // Whoever missed the shift isn't proposed for it again.
  expect(find('Kim Tran')).toBeUndefined();

  const { LocationGuidKey, DepartmentGuidKey, RoleGuidKey } = details.LDR;
  const offer = {
    ...{ RosterItemGuidKey, DTRStart, DTREnd, LocationGuidKey, DepartmentGuidKey, RoleGuidKey },
    Breaklength: 0,
    EmployeeGuidKeys: [find('Ava Brooks').EmployeeGuidKey],
  };
  const offersOfAva = async (): Promise<any[]> => (await asAva('POST', '/Roster/GetRosterOffers', {})).data;
  // Ava may have offers already, so the new one is counted against this number.
  const known = (await offersOfAva()).length;
  // Ava is no manager and gets 403. This comes before the real offer, since a repeated offer gives
  // 409 to the manager as well.
  expect((await asAva('PUT', '/Attendance/ShiftOffer', offer)).status).toBe(403);
  expect((await work('PUT', '/Attendance/ShiftOffer', offer)).data).toEqual({ Success: true });
  expect((await work('PUT', '/Attendance/ShiftOffer', offer)).status).toBe(409);
  // While the shift is on offer it belongs to nobody, so one fewer is rostered until Ava confirms.
  expect((await count()).TotalRostered).toBe(before.TotalRostered - 1);

  const offers = await offersOfAva();
  expect(offers).toHaveLength(known + 1);
  // Offers give their start with seconds and attendance without, so "T07:00" has to become
  // "T07:00:00" to match.
  const { GuidKey, OfferType } = offers.find(({ DateTimeStart }) => DateTimeStart === `${DTRStart}:00`);
  await asAva('POST', '/Roster/ConfirmOffer', { RosterOfferGuidKey: GuidKey, OfferType });
  // Exactly one entry may remain at that start: the shift is now Ava's, and still missed as she
  // hasn't clocked in.
  expect((await shifts(1)).filter((entry) => entry.DTRStart === DTRStart)).toMatchObject([
    { EmployeeName: 'Ava Brooks' },
  ]);
  expect((await count()).TotalRostered).toBe(before.TotalRostered);
});
