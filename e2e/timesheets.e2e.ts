import { expect, test, type Locator, type Page } from '@playwright/test';

import { signIn } from './helpers';

const rows = (page: Page) => page.getByTestId('timesheet');
const hours = (page: Page) => page.getByText(/^Hours: /);

async function swipeToDelete(page: Page, row: Locator) {
  await row.scrollIntoViewIfNeeded();
  const { x, y, width } = (await row.boundingBox())!;
  await page.mouse.move(x + width - 90, y + 30);
  await page.mouse.down();
  await page.mouse.move(x + 80, y + 30, { steps: 5 });
  await page.mouse.up();
  // The button lies where the row was.
  await expect(async () => {
    await page.mouse.click(x + width - 40, y + 30);
    await expect(page.getByRole('button', { name: 'Confirm' })).toBeVisible({ timeout: 500 });
  }).toPass();
}

async function loadAll(page: Page) {
  await rows(page).last().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    expect(await rows(page).count()).toBeGreaterThan(12);
  }).toPass();
}

test.beforeEach(async ({ page, request }) => {
  await request.post('/_demo/reset');
  await page.goto('/');
  await signIn(page);
});

test('a shift that has just ended stands first in the list', async ({ page }) => {
  await page.getByTestId('ess-clockin-tab').click();
  await page.getByTestId('start-work-button').click();
  await page.getByTestId('finish-work-button').click();
  await page.getByTestId('clock-out-button').click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('button', { name: 'Clock out', exact: true }).click();

  const today = await page.evaluate(() => String(new Date().getDate()).padStart(2, '0'));
  await expect(rows(page).first().getByTestId('day')).toHaveText(today);
});

test('a timesheet goes when its delete is confirmed, with its hours, and a locked one stays', async ({
  page,
}) => {
  await page.getByTestId('ess-timesheets-tab').click();
  await expect(rows(page)).toHaveCount(10);
  const before = await hours(page).innerText();

  const newest = rows(page).first();
  const times = await newest.innerText();
  await swipeToDelete(page, newest);
  await page.getByRole('button', { name: 'Cancel' }).click();
  expect(await newest.innerText()).toBe(times);
  await swipeToDelete(page, newest);
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(newest).not.toHaveText(times, { useInnerText: true });
  await expect(hours(page)).not.toHaveText(before);

  await loadAll(page);
  const count = await rows(page).count();
  await swipeToDelete(page, rows(page).last());
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('This timesheet is locked.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  expect(await rows(page).count()).toBe(count);
});
