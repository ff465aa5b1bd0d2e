import { expect, test, type APIRequestContext, type Page } from '@playwright/test';

import { menu, PASSWORD, signIn } from './helpers';

const row = (page: Page, name: string) => page.getByTestId('attendance-shift').filter({ hasText: name });
const departments = (page: Page) => page.getByTestId('departments-list-item');

/** Somebody clocks in on a phone of their own. */
async function clockIn(request: APIRequestContext, person: string) {
  const answer = await request.post('/central/ap/user/login/', {
    data: { email: `${person}@demo.example`, password: PASSWORD, deviceId: 'another phone' },
  });
  const company = (await answer.json()).instances.find(({ isDefault }: { isDefault: boolean }) => isDefault);
  const begun = await request.post(`${company.endpointUrl}/clocking/StartWork`, {
    headers: { sessiontoken: company.sessionToken },
    data: {},
  });
  expect(begun.status()).toBe(200);
}

test.beforeEach(async ({ page, request }) => {
  await request.post('/_demo/reset');
  await page.goto('/');
  await signIn(page, 'mia');
  await menu(page).click();
  await page.getByTestId('switch-to-mss-button').click();
  await page.getByTestId('mss-attendance-tab').click();
});

test('a manager sees who is missing, calls, and sees the employee come', async ({ page, request }) => {
  await departments(page).filter({ hasText: 'Kitchen' }).click();
  const kim = row(page, 'Kim Tran');
  await expect(kim.getByText('No start')).toBeVisible();
  const call = page.waitForRequest('**/Attendance/Details');
  await page.getByTestId('call-employee-button').first().click();
  await call;

  await clockIn(request, 'kim');
  await page.getByTestId('nav-back-arrow-button').click();
  await departments(page).filter({ hasText: 'Kitchen' }).click();
  await expect(kim.getByText('Working')).toBeVisible();
  await expect(page.getByTestId('call-employee-button')).toHaveCount(0);

  await kim.click();
  await expect(page.getByRole('button', { name: 'Make a call' })).toBeVisible();
});

test('a manager narrows the page to a department, and to one employee', async ({ page }) => {
  await expect(departments(page)).toHaveCount(3);
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByTestId('filter').filter({ hasText: 'Department' }).click();
  await page.getByRole('checkbox', { name: 'Kitchen' }).click();
  await page.getByTestId('nav-back-arrow-button').click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(departments(page)).toHaveCount(1);

  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByTestId('attendance-employee-search-field').fill('leo');
  await page.getByTestId('searched-employee').click();
  await departments(page).click();
  await expect(page.getByTestId('attendance-shift')).toHaveCount(1);
  await expect(row(page, 'Leo Marsh')).toBeVisible();
});
