/*
 * Plays a manager who decides on leave requests in the approvals tab, where each test starts
 * signed in. One test approves from the list and follows the answer to the employee's own phone;
 * the other arrives through a push message while the details fail to load. Rows are found by the
 * text in them, so a name stands for a request.
 */
import type { Page } from '@playwright/test';

import { button, expect, push, setFaults, signInAsManager, test } from './helpers';

const row = (page: Page, name: string) => page.getByTestId('leave-request-item').filter({ hasText: name });

test.beforeEach(async ({ page }) => {
  await signInAsManager(page);
  await page.getByTestId('mss-approvals-tab').click();
});

test('a manager approves leave and answers the questions; the employee sees it at once', async ({
  page,
  phoneOf,
}) => {
  await page.getByTestId('show-all-tab').click();
  await row(page, 'Ava').click();
  // The second tap comes before the comment is filled in, so approving has to withstand an
  // impatient double tap.
  await page.getByTestId('approve-button').dblclick();
  await page.getByLabel('Manager Comments:').fill('Congratulations to your sister!');
  await button(page, 'Take them out of the roster').click();
  await expect(page.getByTestId('processed-tab')).toHaveAttribute('aria-selected', 'true');
  await expect(row(page, 'Ava')).toHaveCount(4);

  // The employee has a page of their own beside the manager's, so the notice must reach them
  // through the service.
  const ava = await phoneOf('ava');
  await ava.getByTestId('notifications-tab').click();
  await ava.getByText('Your leave').first().click();
  // The list below has it too, and is hidden once the notice has come.
  await expect(ava.getByText(/has been approved.*Congratulations to your sister!/).last()).toBeVisible();
});

test('a push leads to the request; without its details nothing can be decided', async ({ page, request }) => {
  // The wait begins before the tap that causes the request, or a quick answer could be missed. The
  // question mark keeps paths such as LeaveRequest/Details from matching.
  const list = page.waitForResponse(/LeaveRequest\?/);
  await page.getByTestId('show-all-tab').click();
  const rows: { EmployeeName: string; LeaveRequestGuidKeys: string[] }[] = await (await list).json();
  const leo = rows.find(({ EmployeeName }) => EmployeeName === 'Leo Marsh')!;
  // Leaving the approvals makes the message itself responsible for opening the request.
  await page.getByTestId('mss-attendance-tab').click();

  // One failure is enough for the first opening; "Try again" then gets the real details.
  await setFaults(request, { path: '/LeaveRequest/Details', status: 500, times: 1 });
  await push(request, {
    title: 'Leave request',
    message: 'Leo Marsh asks for sick leave.',
    payload: { Route: { Type: 5, Value: leo.LeaveRequestGuidKeys } },
  });
  await page.getByText('Leo Marsh asks for sick leave.').click();
  await button(page, 'OK').click();
  // Without details there must be no button to approve with.
  await expect(page.getByTestId('approve-button')).toHaveCount(0);
  await button(page, 'Try again').click();

  const opened = page.waitForResponse(/LeaveRequest\/Attachment/);
  await button(page, 'Doctor.pdf').click();
  expect((await opened).status()).toBe(200);
  await page.getByTestId('decline-button').click();
  await expect(row(page, 'Leo')).toBeVisible();
});
