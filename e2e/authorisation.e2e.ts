import { expect, test, type Locator, type Page } from '@playwright/test';

import { menu, setFaults, signIn } from './helpers';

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

test('a manager settles a day: a no-show, a missing end, one by swipe and the rest at once', async ({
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

  const unauthorised = page.getByTestId('unauthorised-tab');
  await unauthorised.click();
  const open = rows(page).filter({ hasText: 'No end time' });
  const count = await open.count();
  expect(count).toBeGreaterThan(0);
  for (let left = count; left > 0; left--) {
    await choose(page, open.first(), 'Set end time');
    await page.getByTestId('end-time').getByLabel('End time').fill('23:30');
    await page.getByTestId('ok-button').click();
    await expect(page.getByTestId('ok-button')).toBeHidden();
    await expect(open).toHaveCount(left - 1);
  }

  const total = await rows(page).count();
  // The second tap comes while the answer is on its way.
  await setFaults(request, { path: '/Authorisations/Authorise', delayMs: 500, times: 1 });
  await choose(page, rows(page).first(), 'Authorise');
  await expect(rows(page)).toHaveCount(total - 1);
  await expect(page.getByTestId('authorised-tab')).toHaveText(/\(1\)/);

  await page.getByTestId('timesheet-auth-options-button').click();
  await page.getByRole('menuitem', { name: 'Select' }).click();
  await page.getByText('Select all').click();
  await page.getByTestId('selection-action').click();
  await expect(page.getByText('All done')).toBeVisible();
  await expect(page.getByTestId('authorised-tab')).toHaveText(new RegExp(`\\(${total}\\)`));
  await expect(menu(page)).toBeVisible();
});
