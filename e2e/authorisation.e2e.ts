import { expect, test, type Locator, type Page } from '@playwright/test';

import { menu, signIn } from './helpers';

const rows = (page: Page) => page.getByTestId('timesheet-auth-item');

/** Opens a row over its actions and presses one. */
async function choose(page: Page, row: Locator, action: string) {
  await row.scrollIntoViewIfNeeded();
  const { x, y, width } = (await row.boundingBox())!;
  await page.mouse.move(x + width - 20, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 20, y + 20, { steps: 5 });
  await page.mouse.up();
  await row.locator('xpath=ancestor::*[.//*[@role="button"][@aria-label]][1]').getByLabel(action).click();
}

const openYesterday = async (page: Page) => {
  const name = await page.evaluate(() => {
    const day = new Date();
    day.setDate(day.getDate() - 1);
    return day.toLocaleDateString('en-GB', { weekday: 'long', day: 'numeric', month: 'long' });
  });
  const day = page.getByRole('button', { name: name.replace(',', '') });
  await expect(page.getByTestId('calendar-header-text')).toBeVisible();
  if (!(await day.isVisible())) await page.getByTestId('calendar-left-arrow-button').click();
  await day.click();
};

test('a manager settles a day: a no-show, a missing end, one by swipe and several at once', async ({
  page,
  request,
}) => {
  await request.post('/_demo/reset');
  await page.goto('/');
  await signIn(page, 'mia');
  await menu(page).click();
  await page.getByTestId('switch-to-mss-button').click();
  await page.getByTestId('mss-timesheet-auth-tab').click();
  await openYesterday(page);

  await expect(page.getByTestId('no-shows-tab')).toHaveText(/No Shows.*\(1\)/);
  await choose(page, rows(page).first(), 'Generate');
  await expect(page.getByText('No no-shows')).toBeVisible();

  await page.getByTestId('unauthorised-tab').click();
  await choose(page, rows(page).filter({ hasText: 'No end time' }).first(), 'Set end time');
  await page.getByTestId('end-time').getByLabel('End time').fill('23:30');
  await page.getByTestId('ok-button').click();
  const completed = rows(page).filter({ hasText: '- 11:30 PM' });
  await choose(page, completed, 'Authorise');
  await expect(completed).toBeHidden();
  await expect(page.getByTestId('authorised-tab')).toHaveText(/\(1\)/);

  await page.getByTestId('timesheet-auth-options-button').click();
  await page.getByRole('menuitem', { name: 'Select' }).click();
  const complete = rows(page).filter({ hasText: 'As rostered' });
  await complete.nth(0).click();
  await complete.nth(1).click();
  await page.getByTestId('selection-action').click();
  await expect(page.getByTestId('authorised-tab')).toHaveText(/\(3\)/);
  // The way out of the page is back.
  await expect(menu(page)).toBeVisible();
});
