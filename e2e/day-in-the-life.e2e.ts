/*
 * Follows one working day across three phones that stay signed in side by side: two employees and
 * their manager. What one of them does has to turn up on another's screen, so the steps alternate
 * between acting on one phone and waiting on the next. The demo's data are shared by all three,
 * and later steps build on earlier ones: the authorised hours need Kim's finished shift, and the
 * approval needs the request sent just before.
 */
import type { Page } from '@playwright/test';

import { askForDayOff, button, choose, clockOut, expect, openMenu, test } from './helpers';

const tab = (page: Page, name: string) => page.getByTestId(`${name}-tab`).click();
const row = (page: Page, testId: string, text: string) => page.getByTestId(testId).filter({ hasText: text });

/**
 * Leaving for the calendar first makes the timesheets open anew, so that a repeated call doesn't
 * read the old figure. The text after the prefix must begin with the number: "Hours: 12.5" gives
 * 12.5.
 */
async function hoursOnChart(page: Page) {
  await tab(page, 'ess-calendar');
  await tab(page, 'ess-timesheets');
  return parseFloat((await page.getByText(/^Hours: /).innerText()).slice('Hours: '.length));
}

test('a day at work, from a late start to authorised hours and a day off', async ({ phoneOf }) => {
  test.setTimeout(120_000);
  // The awaits inside the array run one after another, so the three sign-ins don't overlap.
  const [kim, ava, manager] = [await phoneOf('kim'), await phoneOf('ava'), await phoneOf('mia')];

  // Kim comes late; Max doesn't come at all.
  await openMenu(manager, 'switch-to-mss');
  await expect(manager.getByText('2 No Start')).toBeVisible();
  // Taken before Kim clocks in, as the starting point for the comparison after the authorisation.
  const before = await hoursOnChart(kim);
  await tab(kim, 'ess-clockin');
  await kim.getByTestId('start-work-button').click();
  await expect(kim.getByTestId('finish-work-button')).toBeVisible();
  await tab(manager, 'mss-attendance');
  await row(manager, 'departments-list-item', 'Kitchen').click();
  await expect(row(manager, 'attendance-shift', 'Kim Tran')).toContainText('Working');
  await button(manager, 'Back').click();

  // Ava takes over for Max.
  await row(manager, 'departments-list-item', 'Events').click();
  await row(manager, 'attendance-shift', 'Max Doyle').click();
  await manager.getByTestId('attendance-replace-button').click();
  await button(manager, 'No, proceed with offer').click();
  await manager.getByTestId('duplicate-shift-button').click();
  await button(manager, 'Find People').click();
  await row(manager, 'employee-info', 'Ava Brooks').click();
  await manager.getByTestId('send-offer-button').click();
  await button(manager, 'OK').click();
  await button(ava, /A shift for you/).click();
  await ava.getByTestId('accept-offer-button').click();
  await expect(ava.getByText('Almost there.')).toBeVisible();
  await button(ava, 'OK').click();
  await tab(ava, 'ess-clockin');
  await ava.getByTestId('start-work-button').click();
  // The list is left and entered again before Ava's copy is looked for in it.
  await button(manager, 'Back').click();
  await row(manager, 'departments-list-item', 'Events').click();
  await expect(row(manager, 'attendance-shift', 'Ava Brooks').getByText('Working')).toBeVisible();

  await clockOut(ava);
  await clockOut(kim);

  // Kim had begun at four and forgot the clock.
  await tab(manager, 'mss-timesheet-auth');
  await manager.getByTestId('unauthorised-tab').click();
  await row(manager, 'timesheet-auth-item', 'Kim Tran').click();
  await manager.getByLabel('Start time', { exact: true }).fill('02:00');
  await manager.getByLabel('End time', { exact: true }).fill('06:00');
  await manager.getByTestId('save-button').click();
  // The editor has to be gone before choose can drag the row in the list behind it.
  await expect(manager.getByTestId('save-button')).toBeHidden();
  await choose(manager, row(manager, 'timesheet-auth-item', 'Kim Tran'), 'Authorise');
  await expect(manager.getByTestId('authorised-tab')).toHaveText(/\(1\)/);
  // From 02:00 to 06:00 makes four hours, so a chart that stood at 10 must reach 14. Polling walks
  // through the tabs each time until the change has arrived.
  await expect.poll(() => hoursOnChart(kim)).toBe(before + 4);

  // After such a day somebody wants one off.
  await tab(kim, 'ess-calendar');
  const day = await askForDayOff(kim);
  await tab(manager, 'mss-approvals');
  await manager.getByTestId('show-all-tab').click();
  const requests = row(manager, 'leave-request-item', 'Kim');
  // Waiting for both requests matters: with only the older one loaded, last() would open that one.
  await expect(requests).toHaveCount(2);
  await requests.last().click();
  await manager.getByTestId('approve-button').click();
  await expect(manager.getByTestId('approve-button')).toBeHidden();
  // The detour over the messages opens the calendar afresh, and the month has to be turned once
  // more to reach the day.
  await tab(kim, 'ess-messages');
  await tab(kim, 'ess-calendar');
  await button(kim, 'Next month').click();
  // The label that askForDayOff returned names the free day; once leave lies on it, the same label
  // goes on with ", Leave".
  await button(kim, `${day}, Leave`).click();
  await expect(kim.getByText('Leave (Approved)').first()).toBeVisible();
});
