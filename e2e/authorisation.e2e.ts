/*
 * Takes a manager through yesterday's timesheets in one long test, in which each step builds on
 * the rows and counts that the last one left. It first settles the missed shift, then completes
 * and authorises a timesheet without an end, and finally authorises two others together.
 */
import type { Page } from '@playwright/test';

import { choose, expect, menu, openYesterday, signInAsManager, test } from './helpers';

const rows = (page: Page) => page.getByTestId('timesheet-auth-item');

test('a manager settles a day: a no-show, a missing end, one by swipe and several at once', async ({
  page,
}) => {
  await signInAsManager(page);
  await page.getByTestId('mss-timesheet-auth-tab').click();
  await openYesterday(page);

  await expect(page.getByTestId('no-shows-tab')).toHaveText(/No Shows.*\(1\)/);
  await choose(page, rows(page).first(), 'Generate');
  await expect(page.getByText('No missed shifts to show')).toBeVisible();

  await page.getByTestId('unauthorised-tab').click();
  await choose(page, rows(page).filter({ hasText: 'No end time' }).first(), 'Set end time');
  await page.getByTestId('end-time').getByLabel('End time').fill('23:30');
  await page.getByTestId('ok-button').click();
  // Once the end is set, the row no longer says "No end time", so it is found by the new one:
  // 23:30 is shown as 11:30 PM.
  const completed = rows(page).filter({ hasText: '- 11:30 PM' });
  await choose(page, completed, 'Authorise');
  await expect(completed).toBeHidden();
  // Who works without a mouse goes on with the next one.
  await expect(page.locator(':focus')).toHaveAttribute('data-testid', 'timesheet-auth-item');
  await expect(page.getByTestId('authorised-tab')).toHaveText(/\(1\)/);

  await page.getByTestId('timesheet-auth-options-button').click();
  await page.getByRole('menuitem', { name: 'Select' }).click();
  const complete = rows(page).filter({ hasText: 'As rostered' });
  // Selecting leaves the rows in place, so the second index still means another timesheet after
  // the first click.
  await complete.nth(0).click();
  await complete.nth(1).click();
  await page.getByTestId('selection-action').click();
  // One was authorised alone before, and the two selected here make three.
  await expect(page.getByTestId('authorised-tab')).toHaveText(/\(3\)/);
  // The way out of the page is back.
  await expect(menu(page)).toBeVisible();
});
