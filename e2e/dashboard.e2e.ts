import { expect, test, type Page } from '@playwright/test';

import { asked, menu, signIn } from './helpers';

const person = (page: Page, name: string) => page.getByTestId('employee-info').filter({ hasText: name });

test('a manager sees who is missing and offers the shift to a colleague, who takes it', async ({
  page,
  request,
  browser,
}) => {
  await request.post('/_demo/reset');
  const { baseURL, viewport, hasTouch, isMobile } = test.info().project.use;
  const phone = await browser.newContext({ baseURL, viewport, hasTouch, isMobile });
  const colleague = await phone.newPage();
  await colleague.goto('/');
  await signIn(colleague, 'ava');
  await colleague.getByTestId('ess-clockin-tab').click();

  await page.goto('/');
  await signIn(page, 'mia');
  await menu(page).click();
  await page.getByTestId('switch-to-mss-button').click();
  const card = page.getByTestId('dashboard-attendance-button');
  await expect(card.getByText('2 No Start')).toBeVisible();
  await card.click();
  await expect(page.getByTestId('attendance-shift')).toHaveCount(2);
  await page.getByRole('tab', { name: 'Late Start: 1' }).click();
  await expect(page.getByTestId('attendance-shift')).toHaveCount(1);
  await page.getByRole('tab', { name: 'No Start: 2' }).click();
  await page.getByTestId('attendance-shift').filter({ hasText: 'Kim Tran' }).click();

  await page.getByTestId('attendance-replace-button').click();
  await page.getByRole('button', { name: 'No, proceed with offer' }).click();
  await page.getByTestId('duplicate-shift-button').click();
  await page.getByRole('button', { name: 'Find People' }).click();
  await person(page, 'Ava Brooks').click();
  await person(page, 'Ella Lind').click();
  await person(page, 'Ella Lind').click();
  await page.getByTestId('send-offer-button').click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByTestId('departments-list-item')).toHaveCount(3);
  const sent = (await asked(request)).find(({ path }) => path.endsWith('/Attendance/ShiftOffer'));
  expect(sent).toMatchObject({
    status: 200,
    body: { Breaklength: 30, EmployeeGuidKeys: [expect.any(String)] },
  });

  await colleague.getByRole('button', { name: /A shift for you/ }).click();
  await colleague.getByTestId('accept-offer-button').click();
  await expect(colleague.getByText('Almost there.')).toBeVisible();
  await phone.close();

  // Kim keeps the planned shift; the copy is Ava's, who hasn't come yet either.
  await page.getByTestId('departments-list-item').filter({ hasText: 'Kitchen' }).click();
  for (const name of ['Kim Tran', 'Ava Brooks']) {
    await expect(page.getByTestId('attendance-shift').filter({ hasText: name })).toContainText('No start');
  }
});
