/*
 * Checks that creating a timesheet over an unreliable connection neither loses it nor makes it
 * twice. `open` builds a service in memory and a store that talks to it; a test steers the service
 * through `post` and `isDown`, creates timesheets in one or more visits, and then compares what
 * was stored. The main cases run both for the user's own timesheet and for somebody else's,
 * because the service offers different lists for the two. Where the outcome can't be known, a
 * mocked question stands in for the person's decision.
 */
import '@/slices';
import { answerWith, reply } from '@/core/answers.testing';
import { TimesheetType } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';
import type { TimesheetPayload } from '@/core/timesheets/types';
import * as alert from '@/platform/alert';

import { createNewTimesheet, setEmployee } from './actions';

interface Stored {
  key: string;
  employee: string;
  start: string;
  end: string;
}

const day = '2024-02-29';
/**
 * `at(9)` gives "2024-02-29T09:00". The padding matters, since `times` cuts the hour out by
 * position.
 */
const at = (hour: number) => `${day}T${String(hour).padStart(2, '0')}:00`;

/**
 * Each `open` takes the next number as its session token, so no two stores here share a session.
 */
let sessions = 0;

/**
 * A service that keeps what it is sent. `post` says what becomes of the next creations: the answer alone is lost, or the
 * line breaks with it; the service is out of order; or it waits. Without a line nothing can be looked up.
 */
function open(employee: string, stored: Stored[] = [], rights = {}) {
  // Tests change these fields after `open` has returned, and the handlers read them at each call.
  // Keep the one object and alter it; a copy would no longer steer anything.
  const service = {
    stored,
    isDown: false,
    post: [] as ('lost' | 'cut' | 'down' | Promise<unknown>)[],
  };
  // Replaces the entry of the same key or adds a new one. A PUT of 9-16 to `made-0` over 9-17
  // therefore leaves one entry, moved to the end.
  const keep = (key: string, { EmployeeGuidKey, DTAStart, DTAEnd }: TimesheetPayload) => {
    service.stored = [
      ...service.stored.filter((one) => one.key !== key),
      { key, employee: EmployeeGuidKey!, start: DTAStart!, end: DTAEnd! },
    ];
    return { Success: true };
  };
  // `isDown` is looked at when the request comes, and stops only the two lists; POST and PUT don't
  // check it.
  const lookUp = (find: (path: string) => unknown) => (_body: unknown, path: string) =>
    service.isDown ? new Error('down') : find(path);
  // The lists differ on purpose in their form. The one by date range returns only the entries of
  // "me", with seconds added to the times ("2024-02-29T09:00:00"). The authorisations return
  // everybody's, with the times as sent, and null for any type but unauthorised.
  const asked = answerWith({
    'POST /Timesheet': async (body: TimesheetPayload) => {
      // Takes the next instruction off the queue; with none left, the creation simply succeeds.
      // "down" returns before anything is stored, and a promise holds the storing back until the
      // test resolves it.
      const what = service.post.shift();
      if (what === 'down') return reply(503);
      if (what instanceof Promise) await what;
      // Numbered by how many are stored on arrival: `made-0` in an empty service, `made-1` when
      // one is there already. PUT is answered for these two keys only.
      const answer = keep(`made-${service.stored.length}`, body);
      // Both "lost" and "cut" have stored the timesheet by now and still answer with an error.
      // After "cut" the lists fail as well, until the test sets `isDown` back.
      service.isDown ||= what === 'cut';
      return what === 'lost' || what === 'cut' ? new Error() : answer;
    },
    'PUT /Timesheet/made-0': (body: TimesheetPayload) => keep('made-0', body),
    'PUT /Timesheet/made-1': (body: TimesheetPayload) => keep('made-1', body),
    '/Timesheet/GetTimesheetsByDateRange': lookUp(() =>
      service.stored
        .filter((one) => one.employee === 'me')
        .map(({ key, start, end }) => ({
          TimesheetGuidKey: key,
          AdjustedDateTimeStart: `${start}:00`,
          AdjustedDateTimeEnd: `${end}:00`,
        })),
    ),
    'GET /Authorisations': lookUp((path) =>
      path.includes(`type=${TimesheetType.unauthorised}`)
        ? service.stored.map(({ key, employee: EmployeeGuidKey, start, end }) => ({
            TimesheetGuidKey: key,
            EmployeeGuidKey,
            DTAStart: start,
            DTAEnd: end,
          }))
        : null,
    ),
  });
  // The user's key is "me", so a timesheet for the employee "me" is one's own and any other is
  // somebody else's.
  const store = makeTestStore({
    userReducer: { sessionToken: String(++sessions), guidKey: 'me' },
    accessLevelPermissionsReducer: rights,
  });
  /** One visit of the editor. Leaving it is what `clearTimesheetData` does. */
  const visit = () => {
    // Each visit has its own flag, which `createNewTimesheet` can ask through `own` while a
    // request is still running. `leave` lowers it before the state is cleared.
    let isOpen = true;
    const own = { isOpen: () => isOpen };
    return {
      create(start: number, end: number, EmployeeGuidKey = employee) {
        // Name and key are the same text, so a test can look for the employee's key in the
        // question that is shown.
        store.dispatch(setEmployee({ EmployeeName: EmployeeGuidKey, EmployeeGuidKey }));
        const payload = { EmployeeGuidKey, DTAStart: at(start), DTAEnd: at(end) } as TimesheetPayload;
        return store.dispatch(createNewTimesheet(payload, own));
      },
      leave() {
        isOpen = false;
        store.dispatch({ type: 'CLEAR_TIMESHEET_DATA' });
      },
    };
  };
  // "2024-02-29T09:00" has its hour at positions 11 and 12; the plus turns "09" into 9, which
  // gives "9-17".
  const times = () => service.stored.map(({ start, end }) => `${+start.slice(11, 13)}-${+end.slice(11, 13)}`);
  return { service, store, visit, times, asked };
}

/**
 * Answers with the index of a button: in these tests 1 sends the timesheet and 0 doesn't. The
 * reset also forgets earlier calls, so count the questions before calling this again.
 */
const answerQuestion = (index: number) => jest.spyOn(alert, 'showAlert').mockReset().mockResolvedValue(index);

describe.each([
  ['one’s own timesheet', 'me'],
  ['one for somebody else', 'ben'],
])('%s', (_, employee) => {
  test('whose answer is lost counts as created', async () => {
    const { service, store, visit, times } = open(employee);
    // The lists still work here, so the creation can be confirmed within the same call, without a
    // second press or an alert.
    service.post = ['lost'];
    expect(await visit().create(9, 17)).toBe(true);
    expect(times()).toEqual(['9-17']);
    expect(store.getState().alertReducer.alertText).toBeFalsy();
  });

  test.each([
    ['pressed again', 17],
    ['corrected and pressed again', 16],
  ])('is there once when its answer is lost with the line, and it is %s', async (_name, end) => {
    const { service, visit, times, asked } = open(employee);
    const { create } = visit();
    // 9-17 is stored, but neither the answer nor a list can say so, hence the false. On the second
    // press, 17 matches what is there and needs no PUT, while 16 corrects it through one.
    service.post = ['cut'];
    expect(await create(9, 17)).toBe(false);
    service.isDown = false;
    expect(await create(9, end)).toBe(true);
    expect(times()).toEqual([`9-${end}`]);
    // Sent unchanged, it would undo what a manager has decided since.
    expect(asked.some(({ path }) => path.startsWith('PUT'))).toBe(end !== 17);
  });

  test('is there once when the line is slow, the person goes back and enters it again', async () => {
    // In the first round the second visit starts while the first request is still waiting; in the
    // other the request has arrived by then.
    for (const isInTime of [false, true]) {
      const { service, visit, times } = open(employee);
      let arrive = (_: unknown) => {};
      service.post = [new Promise((resolve) => (arrive = resolve))];
      const [before, after] = [visit(), visit()];
      const first = before.create(9, 17);
      before.leave();
      if (isInTime) {
        arrive(null);
        await first;
      }
      const second = after.create(9, 17);
      // Must come before the results are awaited, as the first creation can't end without it. In
      // the round where it was already called, resolving again does nothing.
      arrive(null);
      expect(await Promise.all([first, second])).toEqual([true, true]);
      expect(times()).toEqual(['9-17']);
    }
  });

  test('leaves others alone: one of the same hours, and one of the same day that is still on its way', async () => {
    const ask = answerQuestion(1);
    const leave = { key: 'leave', employee, start: at(9), end: at(17) };
    const { service, visit } = open(employee, [leave]);
    // The 503 stores nothing, so the entry of the same hours that was there beforehand must not be
    // taken for the new one.
    service.post = ['down'];
    const { create } = visit();
    expect(await create(9, 17)).toBe(false);
    expect(await create(9, 17)).toBe(true);
    // The first one may still be on its way to the list.
    expect(ask).toHaveBeenCalledTimes(1);
    expect(service.stored).toEqual([leave, { ...leave, key: 'made-1' }]);

    // The afternoon is created while the morning still waits, so it is stored first. `sort`
    // compares text, which puts "13-17" before "9-12".
    const slow = open(employee);
    let arrive = (_: unknown) => {};
    slow.service.post = [new Promise((resolve) => (arrive = resolve))];
    const morning = slow.visit();
    const first = morning.create(9, 12);
    morning.leave();
    expect(await slow.visit().create(13, 17)).toBe(true);
    arrive(null);
    await first;
    expect(slow.times().sort()).toEqual(['13-17', '9-12']);
  });

  test('stays when another shift is entered in the same form, which the person is asked about', async () => {
    const ask = answerQuestion(1);
    const { service, visit, times } = open(employee);
    service.post = ['cut'];
    const { create } = visit();
    await create(9, 12);
    service.isDown = false;
    expect(await create(13, 17)).toBe(true);
    // The second argument of the alert is its message, which has to name the employee and the
    // hours of the earlier shift.
    expect(ask.mock.calls[0]![1]).toContain(`${employee} (Thu 29 Feb, 9:00 - 12:00)`);
    expect(times()).toEqual(['9-12', '13-17']);
  });

  test('is sent again only by the person’s own word when nobody can tell what became of it', async () => {
    const ask = answerQuestion(0);
    const { service, visit, times } = open(employee);
    const { create } = visit();
    service.isDown = true;
    // Stored, but with the lists down from the start nobody can confirm it.
    service.post = ['lost'];
    expect(await create(9, 17)).toBe(false);
    expect(await create(9, 17)).toBe(false);
    // It is there, but may have been before.
    service.isDown = false;
    expect(await create(9, 17)).toBe(false);
    expect(times()).toEqual(['9-17']);
    // Three presses bring two questions, since the first had nothing unresolved before it.
    expect(ask).toHaveBeenCalledTimes(2);
    answerQuestion(1);
    // The queue is empty by now, so the consent leads to an ordinary creation and a second entry
    // of the same hours.
    expect(await create(9, 17)).toBe(true);
    expect(times()).toEqual(['9-17', '9-17']);
  });
});

test('a manager who may not see authorisations asks for none', async () => {
  const { visit, asked } = open('ben', [], { canViewTimesheetAuthorization: false });
  expect(await visit().create(9, 17)).toBe(true);
  // The whole list of requests is compared, so a lookup before or after the creation would fail
  // this.
  expect(asked.map(({ path }) => path)).toEqual(['POST /Timesheet']);
});

test('whoever turns to another employee in the same form hears that the first one may have a timesheet', async () => {
  const ask = answerQuestion(0);
  const { service, visit } = open('zoe');
  const employees = () => service.stored.map(({ employee }) => employee);
  service.post = ['cut'];
  const { create } = visit();
  await create(9, 17);
  service.isDown = false;
  expect(await create(9, 17, 'ben')).toBe(false);
  // Comparing all the calls also proves that there was exactly one question. It names zoe,
  // although ben's timesheet is the one being sent.
  expect(ask.mock.calls).toEqual([[expect.anything(), expect.stringContaining('zoe'), expect.anything()]]);
  expect(employees()).toEqual(['zoe']);

  answerQuestion(1);
  expect(await create(9, 17, 'ben')).toBe(true);
  // And hers is still known for what it is.
  expect(await visit().create(9, 17)).toBe(true);
  // Had the last visit sent hers again, "zoe" would be listed twice.
  expect(employees().sort()).toEqual(['ben', 'zoe']);
});
