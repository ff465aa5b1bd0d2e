/*
 * Plays a replacement from both ends at once: a manager's page offers an absent employee's shift,
 * and a second phone, signed in through phoneOf, takes it. The manager narrows the attendance
 * list, opens the absent person's shift, duplicates it and picks whom to ask. The request log then
 * shows what was really sent, before the colleague accepts on the other phone. Finally the
 * manager's list has to show both people, so a copy that replaced the original would fail.
 */
import type { Page } from '@playwright/test';

import { asked, button, expect, signInAsManager, test } from './helpers';

const person = (page: Page, name: string) => page.getByTestId('employee-info').filter({ hasText: name });

test('a manager sees who is missing and offers the shift to a colleague, who takes it', async ({
  page,
  request,
  phoneOf,
}) => {
  const colleague = await phoneOf('ava');
  await colleague.getByTestId('ess-clockin-tab').click();

  await signInAsManager(page);
  const card = page.getByTestId('dashboard-attendance-button');
  await expect(card.getByText('2 No Start')).toBeVisible();
  await card.click();
  await expect(page.getByTestId('attendance-shift')).toHaveCount(2);
  await page.getByRole('tab', { name: '1 Late Start' }).click();
  await expect(page.getByTestId('attendance-shift')).toHaveCount(1);
  // The late tab has left only one shift in the list, so the walk returns to this tab before it
  // looks for Kim.
  await page.getByRole('tab', { name: '2 No Start' }).click();
  await page.getByTestId('attendance-shift').filter({ hasText: 'Kim Tran' }).click();

  await page.getByTestId('attendance-replace-button').click();
  await button(page, 'No, proceed with offer').click();
  await page.getByTestId('duplicate-shift-button').click();
  await button(page, 'Find People').click();
  await person(page, 'Ava Brooks').click();
  await person(page, 'Ella Lind').click();
  // The second press takes Ella out again, which is why the offer below may carry just one key.
  await person(page, 'Ella Lind').click();
  await page.getByTestId('send-offer-button').click();
  await button(page, 'OK').click();
  await expect(page.getByTestId('departments-list-item')).toHaveCount(3);
  // An array given to toMatchObject must also match in length, so a second offer would fail here
  // as well.
  expect(await asked(request, '/Attendance/ShiftOffer')).toMatchObject([
    { status: 200, body: { Breaklength: 30, EmployeeGuidKeys: [expect.any(String)] } },
  ]);

  await button(colleague, /A shift for you/).click();
  await colleague.getByTestId('accept-offer-button').click();
  await expect(colleague.getByText('Almost there.')).toBeVisible();

  // Kim keeps the planned shift; the copy is Ava's, who hasn't come yet either.
  await page.getByTestId('departments-list-item').filter({ hasText: 'Kitchen' }).click();
  for (const name of ['Kim Tran', 'Ava Brooks']) {
    await expect(page.getByTestId('attendance-shift').filter({ hasText: name })).toContainText('No start');
  }
});
