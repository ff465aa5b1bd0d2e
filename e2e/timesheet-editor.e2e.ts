/*
 * Follows one timesheet from its creation by an employee to its authorisation by a manager, with a
 * break, an attachment and a signature added in between. The employee's part must come first,
 * because the manager later finds the timesheet by the times saved there. The times therefore link
 * the steps: 8:00 AM to 4:30 PM when created, 6:30 PM after the employee's correction and 6:00 PM
 * after the manager's.
 */
import type { Page } from '@playwright/test';

import {
  button,
  chooseDocument,
  drawSignature,
  expect,
  logOut,
  signIn,
  signInAsManager,
  test,
} from './helpers';

const rows = (page: Page) => page.getByTestId('timesheet');
const netLength = (page: Page) => page.getByTestId('net-length');
/**
 * Matches the beginning only, since a heading can go on after the name, as in "Approvals
 * (Signature) (1)".
 */
const section = (page: Page, name: string) => button(page, new RegExp(`^${name}`));
const save = (page: Page) => page.getByTestId('save-button').click();

test('an employee adds a timesheet, corrects it and has it signed; a manager corrects and authorises it', async ({
  page,
}) => {
  await signIn(page);
  await page.getByTestId('ess-timesheets-tab').click();
  await page.getByTestId('timesheets-add-button').click();
  // The usual work details are there.
  await expect(section(page, 'Allowances')).toBeVisible();
  await page.getByLabel('Start time').fill('08:00');
  // An end of 07:00 lies before the start of 08:00, so creating must be refused.
  await page.getByLabel('End time').fill('07:00');
  await page.getByTestId('create-button').click();
  await expect(page.getByRole('alert')).toHaveText(
    'The end date you have entered occurs before the start date',
  );
  await page.getByLabel('End time').fill('16:30');
  // The message goes as soon as the time is corrected, before another attempt to create.
  await expect(page.getByRole('alert')).toBeHidden();
  await page.getByTestId('create-button').click();
  await expect(rows(page).first()).toContainText('8:00 AM - 4:30 PM');

  await rows(page).first().click();
  await page.getByLabel('End time').fill('18:30');
  await section(page, 'Breaks').click();
  // Read after the new end time is filled in, so that only the break makes the difference. The
  // break from 17:00 to 18:00 takes off one hour: "10 hours" would become "9 hours".
  const before = await netLength(page).innerText();
  await button(page, 'add a break').click();
  await save(page);
  // The break is still empty, so saving is refused, and the message must be scrolled to where it
  // can be seen.
  await expect(page.getByText('All breaks should have start and end date')).toBeInViewport();
  // The timesheet has a field with the same label, and the new break's fields come last.
  await page.getByLabel('Start time').last().fill('17:00');
  await page.getByLabel('End time').last().fill('18:00');
  await expect(netLength(page)).toHaveText(`${parseFloat(before) - 1} hours`);

  await section(page, 'Attachments').click();
  await button(page, 'Add an attachment').click();
  await page.getByTestId('attachment').getByRole('button', { name: 'Type' }).click();
  await page.getByRole('radio', { name: 'Receipt' }).click();
  await button(page, 'Upload file').click();
  await chooseDocument(page, 'Taxi.PDF');
  // The shown name has a prefix, and the ending is in small letters although the chosen file ends
  // in "PDF".
  await expect(page.getByText('Document_Taxi.pdf')).toBeVisible();

  await section(page, 'Approvals').click();
  await button(page, /^Sign$/).click();
  await page.getByTestId('approver-field').fill('Rob, Pier Hall');
  const sign = button(page, /^Sign$/);
  // A name without a drawn signature is not enough to sign.
  await expect(sign).toBeDisabled();
  await drawSignature(page);
  await sign.click();
  // What was typed before is still there.
  await expect(section(page, 'Approvals')).toHaveText('Approvals (Signature) (1)');
  await button(page, /^Rob, Pier Hall$/).click();
  await expect(page.getByTestId('preview')).toBeVisible();
  await page.getByTestId('nav-back-arrow-button').click();
  await save(page);
  await expect(rows(page).first()).toContainText('8:00 AM - 6:30 PM');

  await logOut(page);
  await signInAsManager(page);
  await page.getByTestId('mss-timesheet-auth-tab').click();
  await page.getByTestId('unauthorised-tab').click();
  // Looked up anew at each use, so further down it asks whether a row with the old times is still
  // listed.
  const unauthorised = page.getByTestId('timesheet-auth-item').filter({ hasText: '8:00 AM - 6:30 PM' });
  await unauthorised.click();
  await page.getByLabel('End time', { exact: true }).first().fill('18:00');
  // The correction and the authorisation go out with the same save.
  await page.getByTestId('authorised-switcher').click();
  await save(page);
  await expect(page.getByTestId('save-button')).toBeHidden();
  await expect(unauthorised).toBeHidden();
  await page.getByTestId('authorised-tab').click();
  await page.getByTestId('timesheet-auth-item').filter({ hasText: '8:00 AM - 6:00 PM' }).click();
  await expect(page.getByText('Authorised by Mia Novak')).toBeVisible();
  await expect(page.getByTestId('end-time-picker')).toContainText('6:00 PM');
});
