/*
 * Checks in a browser that changes made in the settings take effect and last: language, colours,
 * password and notifications. Each test begins signed in on the settings page, which `beforeEach`
 * sees to, and moves on by the names of buttons. Once the language is German, the names to look
 * for are German too.
 */
import type { Page } from '@playwright/test';

import { button, expect, logOut, menu, openSettings, signIn, test } from './helpers';

/**
 * Pages can lie over one another, each with a title; the last one counts.
 */
const title = (page: Page, text: string) => expect(page.getByTestId('nav-title').last()).toHaveText(text);
const back = (page: Page) => button(page, /^(Back|Zurück)$/).click();

test.beforeEach(async ({ page }) => {
  await signIn(page);
  await openSettings(page);
  await title(page, 'Settings');
});

test('the language and the colours change at once; the colours outlast a restart', async ({ page }) => {
  await button(page, 'Select language').click();
  await expect(page.getByRole('radio', { name: 'English' })).toBeChecked();
  await page.getByRole('radio', { name: 'German' }).click();
  await title(page, 'Einstellungen');

  await button(page, 'Farben').click();
  const sample = page.getByTestId('day');
  const colour = () => sample.evaluate((element) => getComputedStyle(element).color);
  const before = await colour();
  await page.getByRole('radio', { name: 'Gelato' }).click();
  // `colour` reads once without waiting, so the choice has to have arrived before the next
  // reading.
  await expect(page.getByRole('radio', { name: 'Gelato' })).toBeChecked();
  expect(await colour()).not.toBe(before);

  await page.reload();
  await openSettings(page);
  // Found by its German name after the reload, so the language has to have lasted too.
  await button(page, 'Farben').click();
  await expect(page.getByRole('radio', { name: 'Gelato' })).toBeChecked();
});

test('a new password signs in from then on', async ({ page }) => {
  await button(page, 'Security Settings').click();
  await button(page, 'Change password').click();
  await page.getByLabel('Current password').fill('Sunrise-6am');
  await page.getByLabel('New password').fill('Sunset-9pm');
  await page.getByLabel('Confirm Password').fill('Sunset-9pm');
  await button(page, 'Change password').click();
  await title(page, 'Security Settings');
  await back(page);

  await back(page);
  await logOut(page);
  await signIn(page, 'ava', 'Sunset-9pm');
  await expect(menu(page)).toBeVisible();
});

test('face recognition and the notifications open from the settings and lead back', async ({ page }) => {
  await button(page, 'Face recognition').click();
  await expect(button(page, 'Set up Face Recognition')).toBeVisible();
  await back(page);

  await button(page, 'Push notifications').click();
  const offers = page.getByRole('switch', { name: 'Shift offers' });
  await offers.click();
  await expect(offers).not.toBeChecked();
  await back(page);
  // Opening the page again shows that the change outlived the page it was made on.
  await button(page, 'Push notifications').click();
  await expect(offers).not.toBeChecked();
});
