/*
 * Covers the employee's list of timesheets: where a new one appears, how a delete changes the list
 * and the total hours, and that a locked one cannot be deleted. Each test starts signed in and
 * moves to the list by itself.
 */
import type { Page } from '@playwright/test';

import { button, choose, clockOut, expect, signIn, test } from './helpers';

const rows = (page: Page) => page.getByTestId('timesheet');
const hours = (page: Page) => page.getByText(/^Hours: /);

/**
 * The wheel acts where the mouse is, hence the hover first. Scrolling is repeated until more than
 * 12 rows are there, as further rows load with a delay.
 */
async function loadAll(page: Page) {
  await rows(page).last().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    expect(await rows(page).count()).toBeGreaterThan(12);
  }).toPass();
}

test.beforeEach(({ page }) => signIn(page));

test('a shift that has just ended stands first in the list', async ({ page }) => {
  await page.getByTestId('ess-clockin-tab').click();
  await page.getByTestId('start-work-button').click();
  await clockOut(page);

  // Takes the day from the browser's clock, which the app uses too, with two digits: the 5th gives
  // "05".
  const today = await page.evaluate(() => String(new Date().getDate()).padStart(2, '0'));
  await expect(rows(page).first().getByTestId('day')).toHaveText(today);
});

test('a timesheet goes when its delete is confirmed, with its hours, and a locked one stays', async ({
  page,
}) => {
  await page.getByTestId('ess-timesheets-tab').click();
  await expect(rows(page).first()).toBeVisible();
  const before = await hours(page).innerText();

  const newest = rows(page).first();
  // `newest` means whichever row is first at the moment. After the delete it points to the next
  // row, so a changed text shows that the old one has gone.
  const times = await newest.innerText();
  await choose(page, newest, 'Delete');
  await button(page, 'Cancel').click();
  expect(await newest.innerText()).toBe(times);
  await choose(page, newest, 'Delete');
  await button(page, 'Confirm').click();
  await expect(newest).not.toHaveText(times, { useInnerText: true });
  await expect(hours(page)).not.toHaveText(before);

  // The locked timesheet is the last one, so the older rows have to be loaded before it can be
  // reached.
  await loadAll(page);
  const count = await rows(page).count();
  await choose(page, rows(page).last(), 'Delete');
  await button(page, 'Confirm').click();
  await expect(page.getByText('This timesheet is locked.')).toBeVisible();
  await button(page, 'OK').click();
  expect(await rows(page).count()).toBe(count);
});
