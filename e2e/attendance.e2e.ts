/*
 * Follows a manager through the attendance page, from departments to the shifts in them and on to
 * a single shift. The tests cover an employee who turns up late, an offer whose outcome is
 * unknown, and narrowing the list. Each starts signed in on the attendance tab, and some change
 * the service behind the page, through a second phone or a planned fault, to see whether the page
 * keeps up.
 */
import type { Page } from '@playwright/test';

import { asked, button, expect, setFaults, signInAsManager, test } from './helpers';

const row = (page: Page, name: string) => page.getByTestId('attendance-shift').filter({ hasText: name });
const departments = (page: Page) => page.getByTestId('departments-list-item');

test.beforeEach(async ({ page }) => {
  await signInAsManager(page);
  await page.getByTestId('mss-attendance-tab').click();
});

test('a manager sees who is missing and who comes after all, and can call them', async ({
  page,
  phoneOf,
}) => {
  await departments(page).filter({ hasText: 'Kitchen' }).click();
  // A locator is looked up anew at each use, so the same one finds the row again after the way
  // back, when its text has changed.
  const kim = row(page, 'Kim Tran');
  await expect(kim.getByText('No start')).toBeVisible();
  await kim.click();
  await expect(page.getByTestId('attendance-replace-button')).toBeVisible();

  const kimsPhone = await phoneOf('kim');
  await kimsPhone.getByTestId('ess-clockin-tab').click();
  await kimsPhone.getByTestId('start-work-button').click();
  // The clock-in must have been answered before the manager's page asks again, or it could still
  // be told that Kim is missing.
  await expect(kimsPhone.getByTestId('finish-work-button')).toBeVisible();
  // The manager was on the phone meanwhile, and comes back to the app.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  // Kim is at work now, so the shift no longer needs a replacement, even on the page that was
  // already open.
  await expect(page.getByTestId('attendance-replace-button')).toHaveCount(0);
  await expect(page.getByText('Working').last()).toBeVisible();
  await expect(button(page, 'Make a call')).toBeVisible();
  await button(page, 'Back').click();
  await expect(kim.getByText('Working')).toBeVisible();
});

test('a shift that may have been offered is not offered again without a question', async ({
  page,
  request,
}) => {
  await departments(page).filter({ hasText: 'Kitchen' }).click();
  await row(page, 'Kim Tran').click();
  await page.getByTestId('attendance-replace-button').click();
  await button(page, 'No, proceed with offer').click();
  await page.getByTestId('duplicate-shift-button').click();
  await button(page, 'Find People').click();
  await page.getByTestId('employee-info').first().click();
  // With `afterwards` the service handles the offer first and only then answers 502, so the sender
  // can't tell whether it went out.
  await setFaults(request, { path: '/Attendance/ShiftOffer', status: 502, afterwards: true, times: 1 });
  await page.getByTestId('send-offer-button').click();
  await expect(page.getByText(/the offer may be out/)).toBeVisible();
  await button(page, 'OK').click();

  // Somebody else is chosen, but it is the same vacancy.
  await page.getByTestId('employee-info').nth(1).click();
  await page.getByTestId('send-offer-button').click();
  // The second try asks first. Cancelling must leave the button usable, and the count below shows
  // that no second offer was sent.
  await page.getByRole('alertdialog').getByText('Cancel').click();
  await expect(page.getByTestId('send-offer-button')).toBeEnabled();
  expect(await asked(request, '/Attendance/ShiftOffer')).toHaveLength(1);
});

test('a manager narrows the page to a department, and to one employee', async ({ page }) => {
  await expect(departments(page)).toHaveCount(3);
  await button(page, 'Filter').click();
  await page.getByTestId('filter').filter({ hasText: 'Department' }).click();
  await page.getByRole('checkbox', { name: 'Kitchen' }).click();
  // The department is ticked on a page of its own; the way back leads to the filter, where Apply
  // puts it into effect.
  await button(page, 'Back').click();
  await button(page, 'Apply').click();
  await expect(departments(page)).toHaveCount(1);

  await button(page, 'Search').click();
  await page.getByTestId('attendance-employee-search-field').fill('leo');
  await page.getByTestId('searched-employee').click();
  // This click needs exactly one match, which holds because the filter has cut three departments
  // down to one.
  await departments(page).click();
  await expect(page.getByTestId('attendance-shift')).toHaveCount(1);
  await expect(row(page, 'Leo Marsh')).toBeVisible();
});
