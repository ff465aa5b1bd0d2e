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

/** One turn: the calendar opens with few and with many shifts, then a finger goes through a year. */
export const prepareCalendar =
  (browser, { app }) =>
  async () =>
    withPage(browser, { before: [scripts.isSessionShown] }, async (page, context) => {
      await signIn(page, app);
      const open = async (count) => {
        const faults = [{ path: '/Calendar/GetCalendarByDateRange', status: 200, body: shifts(count) }];
        await context.request.put(`${app}/_demo/faults`, { data: faults });
        await page.getByTestId('ess-offers-tab').click();
        await page.waitForTimeout(300);
        return page.evaluate(scripts.openCalendar);
      };
      // The first visits also pay for loading and compiling.
      const best = { 20: Infinity, 1000: Infinity };
      for (let turn = 0; turn < 8; turn++) {
        for (const count of [20, 1000]) best[count] = Math.min(best[count], await open(count));
      }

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
        few: best[20],
        many: best[1000],
        worst: frames[0],
        late: (100 * frames.filter((gap) => gap > 34).length) / frames.length,
      };
    });
