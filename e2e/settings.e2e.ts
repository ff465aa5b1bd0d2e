import { expect, test, type Page } from '@playwright/test';

import { menu, openSettings, signIn } from './helpers';

const title = (page: Page, text: string) => expect(page.getByTestId('nav-title').last()).toHaveText(text);
const back = (page: Page) => page.getByRole('button', { name: /^(Back|Zurück)$/ }).click();

test.beforeEach(async ({ page, request }) => {
  await request.post('/_demo/reset');
  await page.goto('/');
  await signIn(page);
  await openSettings(page);
  await title(page, 'Settings');
});

test('the language and the colours change at once; the colours outlast a restart', async ({ page }) => {
  await page.getByRole('button', { name: 'Select language' }).click();
  await expect(page.getByRole('radio', { name: 'English' })).toBeChecked();
  await page.getByRole('radio', { name: 'German' }).click();
  await title(page, 'Einstellungen');

  await page.getByRole('button', { name: 'Farben' }).click();
  const sample = page.getByTestId('day');
  const colour = () => sample.evaluate((element) => getComputedStyle(element).color);
  const before = await colour();
  await page.getByRole('radio', { name: 'Gelato' }).click();
  await expect(page.getByRole('radio', { name: 'Gelato' })).toBeChecked();
  expect(await colour()).not.toBe(before);

  await page.reload();
  await page.getByRole('button', { name: /^Men/ }).click();
  await page.getByTestId('settings-button').click();
  await page.getByRole('button', { name: 'Farben' }).click();
  await expect(page.getByRole('radio', { name: 'Gelato' })).toBeChecked();
});

test('a new password signs in from then on', async ({ page }) => {
  await page.getByRole('button', { name: 'Security Settings' }).click();
  await page.getByRole('button', { name: 'Change password' }).click();
  await page.getByLabel('Current password').fill('Sunrise-6am');
  await page.getByLabel('New password').fill('Sunset-9pm');
  await page.getByLabel('Confirm Password').fill('Sunset-9pm');
  await page.getByRole('button', { name: 'Change password' }).click();
  await title(page, 'Security Settings');
  await back(page);

  await back(page);
  await menu(page).click();
  await page.getByRole('button', { name: 'Log Out' }).click();
  await signIn(page, 'ava', 'Sunset-9pm');
  await expect(menu(page)).toBeVisible();
});

test('face recognition and the notifications open from the settings and lead back', async ({ page }) => {
  await page.getByRole('button', { name: 'Face recognition' }).click();
  await expect(page.getByRole('button', { name: 'Set up Face Recognition' })).toBeVisible();
  await back(page);

  await page.getByRole('button', { name: 'Push notifications' }).click();
  const offers = page.getByRole('switch', { name: 'Shift offers' });
  await offers.click();
  await expect(offers).not.toBeChecked();
  await back(page);
  await page.getByRole('button', { name: 'Push notifications' }).click();
  await expect(offers).not.toBeChecked();
});
