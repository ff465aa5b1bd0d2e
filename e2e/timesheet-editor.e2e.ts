import { expect, test, type Page } from '@playwright/test';

import { menu, signIn } from './helpers';

const rows = (page: Page) => page.getByTestId('timesheet');
const netLength = (page: Page) => page.getByTestId('net-length');
const section = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
const save = (page: Page) => page.getByTestId('save-button').click();

test.beforeEach(async ({ page, request }) => {
  await request.post('/_demo/reset');
  await page.goto('/');
});

test('an employee adds a timesheet, corrects it and has it signed; a manager corrects and authorises it', async ({
  page,
}) => {
  await signIn(page);
  await page.getByTestId('ess-timesheets-tab').click();
  await page.getByTestId('timesheets-add-button').click();
  // The usual work details are there.
  await expect(section(page, 'Allowances')).toBeVisible();
  await page.getByLabel('Start time').fill('08:00');
  await page.getByLabel('End time').fill('07:00');
  await page.getByTestId('create-button').click();
  await expect(page.getByRole('alert')).toHaveText(
    'The end date you have entered occurs before the start date',
  );
  await page.getByLabel('End time').fill('16:30');
  await expect(page.getByRole('alert')).toBeHidden();
  await page.getByTestId('create-button').click();
  await expect(rows(page).first()).toContainText('8:00 AM - 4:30 PM');

  await rows(page).first().click();
  await page.getByLabel('End time').fill('18:30');
  await section(page, 'Breaks').click();
  const before = await netLength(page).innerText();
  await page.getByRole('button', { name: 'add a break' }).click();
  await save(page);
  await expect(page.getByText('All breaks should have start and end date')).toBeInViewport();
  await page.getByLabel('Start time').last().fill('17:00');
  await page.getByLabel('End time').last().fill('18:00');
  await expect(netLength(page)).toHaveText(`${parseFloat(before) - 1} hours`);

  await section(page, 'Attachments').click();
  await page.getByRole('button', { name: 'Add an attachment' }).click();
  await page.getByTestId('attachment').getByText('Type').click();
  await page.getByRole('radio', { name: 'Receipt' }).click();
  await page.getByRole('button', { name: 'Upload file' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Documents' }).click();
  await (
    await chooser
  ).setFiles({ name: 'Taxi.PDF', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') });
  await expect(page.getByText('Document_Taxi.pdf')).toBeVisible();

  await section(page, 'Approvals').click();
  await page.getByRole('button', { name: 'Sign', exact: true }).click();
  await page.getByTestId('approver-field').fill('Rob, Pier Hall');
  const sign = page.getByRole('button', { name: 'Sign', exact: true });
  await expect(sign).toBeDisabled();
  const { x, y } = (await page.getByTestId('signature').boundingBox())!;
  await page.mouse.move(x + 40, y + 60);
  await page.mouse.down();
  await page.mouse.move(x + 200, y + 160, { steps: 5 });
  await page.mouse.up();
  await sign.click();
  // What was typed before is still there.
  await expect(section(page, 'Approvals')).toHaveText('Approvals (Signature) (1)');
  await page.getByRole('button', { name: 'Rob, Pier Hall', exact: true }).click();
  await expect(page.getByTestId('preview')).toBeVisible();
  await page.getByTestId('nav-back-arrow-button').click();
  await save(page);
  await expect(rows(page).first()).toContainText('8:00 AM - 6:30 PM');

  await menu(page).click();
  await page.getByTestId('logout-button').click();
  await signIn(page, 'mia');
  await menu(page).click();
  await page.getByTestId('switch-to-mss-button').click();
  await page.getByTestId('mss-timesheet-auth-tab').click();
  await page.getByTestId('unauthorised-tab').click();
  const unauthorised = page.getByTestId('timesheet-auth-item').filter({ hasText: '8:00 AM - 6:30 PM' });
  await unauthorised.click();
  await page.getByLabel('End time', { exact: true }).first().fill('18:00');
  await page.getByTestId('authorised-switcher').click();
  await save(page);
  await expect(page.getByTestId('save-button')).toBeHidden();
  await expect(unauthorised).toBeHidden();
  await page.getByTestId('authorised-tab').click();
  await page.getByTestId('timesheet-auth-item').filter({ hasText: '8:00 AM - 6:00 PM' }).click();
  await expect(page.getByText('Authorised by Mia Novak')).toBeVisible();
  await expect(page.getByTestId('end-time-picker')).toContainText('6:00 PM');
});
