import { expect, test, type Page } from '@playwright/test';

import { choose, menu, openYesterday, setFaults, signIn } from './helpers';

const rows = (page: Page) => page.getByTestId('timesheet-auth-item');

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
