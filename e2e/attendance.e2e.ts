import type { Page } from '@playwright/test';

import { button, expect, signInAsManager, test } from './helpers';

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
  const kim = row(page, 'Kim Tran');
  await expect(kim.getByText('No start')).toBeVisible();

  const kimsPhone = await phoneOf('kim');
  await kimsPhone.getByTestId('ess-clockin-tab').click();
  await kimsPhone.getByTestId('start-work-button').click();
  await expect(kimsPhone.getByTestId('finish-work-button')).toBeVisible();
  await button(page, 'Back').click();
  await departments(page).filter({ hasText: 'Kitchen' }).click();
  await expect(kim.getByText('Working')).toBeVisible();
  await kim.click();
  await expect(button(page, 'Make a call')).toBeVisible();
});

test('a manager narrows the page to a department, and to one employee', async ({ page }) => {
  await expect(departments(page)).toHaveCount(3);
  await button(page, 'Filter').click();
  await page.getByTestId('filter').filter({ hasText: 'Department' }).click();
  await page.getByRole('checkbox', { name: 'Kitchen' }).click();
  await button(page, 'Back').click();
  await button(page, 'Apply').click();
  await expect(departments(page)).toHaveCount(1);

  await button(page, 'Search').click();
  await page.getByTestId('attendance-employee-search-field').fill('leo');
  await page.getByTestId('searched-employee').click();
  await departments(page).click();
  await expect(page.getByTestId('attendance-shift')).toHaveCount(1);
  await expect(row(page, 'Leo Marsh')).toBeVisible();
});
