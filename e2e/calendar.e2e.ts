/*
 * Checks that the month and the agenda below it stay in step while a finger moves either of them.
 * Real touch input goes through a browser session, and the results are read as positions on the
 * screen, since a list that jumps may still hold the right text. The other tests delay the events
 * to see that the list stays put, and ask for leave to see it appear.
 */
import type { Page } from '@playwright/test';

import { askForDayOff, button, expect, hold, pressDay, signIn, test } from './helpers';

async function openCalendar(page: Page) {
  await signIn(page);
  await page.getByTestId('ess-calendar-tab').click();
  await expect(page.getByTestId('calendar-agenda')).toBeVisible();
}

/**
 * A finger that moves over the page, rests and lets go. Without the rest the page would glide on, and a mouse, unlike
 * the next finger, doesn't stop it.
 */
async function drag(page: Page, [x, y]: [number, number], [dx, dy]: [number, number]) {
  const session = await page.context().newCDPSession(page);
  // Only a missing `part` gives an empty list of touches, as the end of a touch needs; 0 still
  // puts the finger down at the start.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part?: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: part === undefined ? [] : [{ x: x + dx * part, y: y + dy * part }],
    });
  await touch('touchStart', 0);
  // Eight steps cover the distance: from x 330 by -240, the finger moves 30 points at a time and
  // ends at 90. The frame awaited after each step lets the page follow.
  for (let step = 1; step <= 8; step += 1) {
    await touch('touchMove', step / 8);
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  await page.waitForTimeout(150);
  await touch('touchEnd');
  // The page learns in the next frame how far it was moved.
  await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))));
}

/** "YYYY-MM-DD" by the clock of the page. */
const getToday = (page: Page) =>
  page.evaluate(() => {
    const now = new Date();
    // toISOString gives the day in UTC, so the offset is taken off first. At 8:00 on the 5th in
    // UTC+10 it is still the 4th in UTC; the offset of -600 minutes adds ten hours and gives the
    // 5th.
    return new Date(now.getTime() - now.getTimezoneOffset() * 60_000).toISOString().slice(0, 10);
  });

const agendaDay = (page: Page, day: string) => page.getByTestId(`agenda-day-${day}`);
const month = (page: Page) => page.getByTestId('calendar-month');
const top = async (page: Page, day: string) => Math.round((await agendaDay(page, day).boundingBox())!.y);

/** The day at the top of the list, and where it stands. One of which less than 32 points are left doesn't count. */
const topDay = (page: Page) =>
  page.getByTestId('calendar-agenda').evaluate((list) => {
    const { left, top: edge } = list.getBoundingClientRect();
    const day = document.elementFromPoint(left + 30, edge + 32)!.closest('[data-testid^=agenda-day]')!;
    // Day and position are joined in one string, so a single comparison notices a change of
    // either.
    return `${day.getAttribute('data-testid')} at ${Math.round(day.getBoundingClientRect().top)}`;
  });

test('the month and the days below it follow each other, folded and open', async ({ page }) => {
  await openCalendar(page);
  const today = await getToday(page);
  await expect(agendaDay(page, today)).toContainText('Roster (Confirmed)');
  // Both are noted before anything moves, as the state to which the later steps must return.
  const [thisMonth, start] = [await month(page).innerText(), await top(page, today)];

  // Swiping the month sideways turns it without moving the days below; only pressing a day takes
  // the list along.
  await drag(page, [330, 260], [-240, 0]);
  await expect(month(page)).not.toHaveText(thisMonth);
  await expect(agendaDay(page, today)).toBeInViewport();
  const day = button(page, /^\w+ 15 /);
  await pressDay(day);
  await expect(day).toHaveAttribute('aria-pressed', 'true');
  await expect(agendaDay(page, today)).not.toBeInViewport();

  // An upward drag on the month folds it, which leaves the chosen day to the title.
  await drag(page, [200, 280], [0, -160]);
  await expect(page.getByTestId('nav-title').last()).toContainText('15');
  await drag(page, [200, 700], [0, -300]);
  await expect(page.getByTestId('nav-title').last()).not.toContainText('15');
  await page.getByTestId('nav-today-button').click();
  // Today now stands higher than at first because the folded month takes less room. It is polled
  // since the list may still be moving.
  await expect.poll(() => top(page, today)).toBeLessThan(start);
  await expect(month(page)).toHaveText(thisMonth);

  await agendaDay(page, today).getByRole('button').first().click();
  await expect(page.getByText('Rostered Time')).toBeVisible();
  await page.getByTestId('nav-back-arrow-button').click();
  await expect.poll(() => top(page, today)).toBe(start);
});

test('nothing moves under the finger when the events arrive late', async ({ page }) => {
  // The hold must be in place before the calendar opens, or the events could arrive before the
  // finger has moved.
  const letThrough = await hold(page, '/Calendar/GetCalendarByDateRange');
  await openCalendar(page);
  await drag(page, [200, 500], [0, 250]);
  const before = await topDay(page);
  letThrough();
  await expect(page.getByText('Roster (Confirmed)').first()).toBeVisible();
  // This is compared once and not polled, so a list that jumps and comes back later doesn't pass
  // as still.
  expect(await topDay(page)).toBe(before);
});

test('leave that was asked for is there on the way back', async ({ page }) => {
  await openCalendar(page);
  // The helper returns the day it asked for, which is then part of the name of that day's button
  // in the month.
  const day = await askForDayOff(page);
  await expect(button(page, `${day}, Leave`)).toHaveAttribute('aria-pressed', 'true');
  await expect(page.getByText('Leave (Requested)').first()).toBeVisible();
});
