import { signIn, withPage } from './measure.mjs';
import * as scripts from './pageScripts.mjs';

const SHIFTS_A_DAY = 3;

/** So many shifts from today on, which the service gives for any month. */
function shifts(count) {
  return Array.from({ length: count }, (_, at) => {
    const day = new Date(Date.now() + Math.floor(at / SHIFTS_A_DAY) * 86_400_000).toISOString().slice(0, 10);
    return {
      GuidKey: `shift-${at}`,
      Type: 4,
      Status: 7,
      DateTimeStart: `${day}T09:00`,
      DateTimeEnd: `${day}T17:00`,
      LDR: { Location: 'Harbour Street', Department: 'Kitchen', Role: 'Cook' },
      Roster: { DateActual: day },
    };
  });
}

/** A finger's quick swipe to the next month, and the time until it has come to rest. */
async function swipe(page, session) {
  const touch = (type, x) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: x === null ? [] : [{ x, y: 260 }] });
  await touch('touchStart', 330);
  for (let x = 310; x >= 90; x -= 20) {
    await touch('touchMove', x);
    await page.waitForTimeout(10);
  }
  await touch('touchEnd', null);
  await page.waitForTimeout(400);
}

/** Milliseconds that the page has worked so far. To wait for an answer and to read its bytes is none of it. */
async function workOf(session) {
  const { metrics } = await session.send('Performance.getMetrics');
  const parts = ['ScriptDuration', 'LayoutDuration', 'RecalcStyleDuration'];
  return 1000 * metrics.reduce((sum, { name, value }) => sum + (parts.includes(name) ? value : 0), 0);
}

/** The least work from a tap on the tab until the first rows stand there, with few and with many entries in the answer. */
async function compareVisits(page, context, app, { path, entries, few, many, tab, row }) {
  const session = await context.newCDPSession(page);
  await session.send('Performance.enable');
  const best = { few: Infinity, many: Infinity };
  // The first visits also pay for compiling.
  for (let turn = 0; turn < 8; turn++) {
    for (const [size, count] of Object.entries({ few, many })) {
      const faults = [{ path, status: 200, body: entries(count) }];
      await context.request.put(`${app}/_demo/faults`, { data: faults });
      // What was stored last time may show at once, so it is the second visit that meets so many entries.
      for (const visit of ['first', 'second']) {
        await page.getByTestId('ess-offers-tab').click();
        await page.waitForTimeout(300);
        const before = await workOf(session);
        await page.getByTestId(tab).click();
        await page.getByTestId(row).first().waitFor();
        const work = (await workOf(session)) - before;
        if (visit === 'second') best[size] = Math.min(best[size], work);
        await page.waitForTimeout(300);
      }
    }
  }
  return best;
}

/** One turn: the list of timesheets opens with few and with many of them. */
export const prepareTimesheets =
  (browser, { app }) =>
  async () =>
    withPage(browser, { before: [scripts.isSessionShown] }, async (page, context) => {
      await signIn(page, app);
      const path = '/Timesheet/GetTimesheetsByDateRange';
      const [answer] = await Promise.all([
        page.waitForResponse((response) => response.url().endsWith(path)),
        page.getByTestId('ess-timesheets-tab').click(),
      ]);
      const [entry] = await answer.json();
      return compareVisits(page, context, app, {
        path,
        entries: (count) =>
          Array.from({ length: count }, (_, at) => ({ ...entry, TimesheetGuidKey: `timesheet-${at}` })),
        few: 20,
        many: 2000,
        tab: 'ess-timesheets-tab',
        row: 'timesheet',
      });
    });

/** One turn: the calendar opens with few and with many shifts, then a finger goes through a year. */
export const prepareCalendar =
  (browser, { app }) =>
  async () =>
    withPage(browser, { before: [scripts.isSessionShown] }, async (page, context) => {
      await signIn(page, app);
      const best = await compareVisits(page, context, app, {
        path: '/Calendar/GetCalendarByDateRange',
        entries: shifts,
        few: 20,
        many: 1000,
        tab: 'ess-calendar-tab',
        row: 'calendar-agenda-item',
      });

      const month = page.getByTestId('calendar-month');
      const first = await month.innerText();
      const session = await context.newCDPSession(page);
      await page.evaluate(scripts.countFrames);
      for (let turn = 0; turn < 12; turn++) await swipe(page, session);
      const last = await month.innerText();
      const nextYear = first.replace(/\d+/, (year) => Number(year) + 1);
      if (last !== nextYear) throw new Error(`Twelve swipes went from ${first} to ${last}.`);
      const frames = await page.evaluate(() => globalThis.frames.sort((a, b) => b - a));
      return {
        ...best,
        worst: frames[0],
        late: (100 * frames.filter((gap) => gap > 34).length) / frames.length,
      };
    });
