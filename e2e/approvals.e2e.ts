import { expect, test, type Page } from '@playwright/test';

import { menu, setFaults, signIn } from './helpers';

const row = (page: Page, name: string) => page.getByTestId('leave-request-item').filter({ hasText: name });

test.beforeEach(async ({ page, request }) => {
  await request.post('/_demo/reset');
  await page.goto('/');
});

async function openApprovals(page: Page) {
  await signIn(page, 'mia');
  await menu(page).click();
  await page.getByTestId('switch-to-mss-button').click();
  await page.getByTestId('mss-approvals-tab').click();
}

test('a manager approves leave and answers the questions; the employee sees it at once', async ({
  page,
  browser,
  baseURL,
}) => {
  await openApprovals(page);
  await page.getByTestId('show-all-tab').click();
  await row(page, 'Ava').click();
  await page.getByTestId('approve-button').dblclick();
  await page.getByLabel('Manager Comments:').fill('Congratulations to your sister!');
  await page.getByRole('button', { name: 'Take them out of the roster' }).click();
  await expect(page.getByTestId('processed-tab')).toHaveAttribute('aria-selected', 'true');
  await expect(row(page, 'Ava')).toHaveCount(4);

  const phone = await browser.newPage({ baseURL });
  await phone.goto('/');
  await signIn(phone, 'ava');
  await phone.getByTestId('notifications-tab').click();
  await phone.getByText('Your leave').first().click();
  await expect(phone.getByText(/has been approved.*Congratulations to your sister!/).first()).toBeVisible();
  await phone.close();
});

test('a push leads to the request; without its details nothing can be decided', async ({ page, request }) => {
  await openApprovals(page);
  const list = page.waitForResponse(/LeaveRequest\?/);
  await page.getByTestId('show-all-tab').click();
  const rows: { EmployeeName: string; LeaveRequestGuidKeys: string[] }[] = await (await list).json();
  const leo = rows.find(({ EmployeeName }) => EmployeeName === 'Leo Marsh')!;
  await page.getByTestId('mss-attendance-tab').click();

  await setFaults(request, { path: '/LeaveRequest/Details', status: 500, times: 1 });
  await request.post('/_demo/push', {
    data: {
      title: 'Leave request',
      message: 'Leo Marsh asks for sick leave.',
      data: {
        aps: {
          additionalPayload: JSON.stringify({ Route: { Type: 5, Value: leo.LeaveRequestGuidKeys } }),
        },
      },
    },
  });
  await page.getByText('Leo Marsh asks for sick leave.').click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByTestId('approve-button')).toHaveCount(0);
  await page.getByRole('button', { name: 'Try again' }).click();

  const opened = page.waitForResponse(/LeaveRequest\/Attachment/);
  await page.getByRole('button', { name: 'Doctor.pdf' }).click();
  expect((await opened).status()).toBe(200);
  await page.getByTestId('decline-button').click();
  await expect(row(page, 'Leo')).toBeVisible();
});
