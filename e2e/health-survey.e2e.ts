import { expect, test } from '@playwright/test';

import { menu, setFaults, signIn } from './helpers';

// Without a position nobody can clock in here.
test.use({ permissions: ['geolocation'], geolocation: { latitude: -33.85, longitude: 151.21 } });

test('the health check survives a lost line and says whether work may begin', async ({ page, request }) => {
  await request.post('/_demo/reset');
  await page.goto('/');
  await signIn(page, 'noah');

  const openFromMenu = async () => {
    await menu(page).click();
    await page.getByRole('button', { name: 'CoronaVirus Health Check' }).click();
  };
  const none = page.getByRole('checkbox', { name: 'None of these' });
  const send = page.getByRole('button', { name: 'I will do my part' });

  // The company asks for it with each clock-in.
  await page.getByTestId('ess-clockin-tab').click();
  await page.getByTestId('start-work-button').click();
  await none.first().click();
  await expect(send).toBeDisabled();
  await none.last().click();
  await setFaults(request, { path: '/user/covidsurvey', drop: true });
  await send.click();
  await page.getByRole('button', { name: 'Return to survey' }).click();
  await setFaults(request);
  await send.click();
  await expect(page.getByText('You can start work.')).toBeInViewport();

  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByTestId('start-break-button')).toBeVisible();
  await openFromMenu();
  await page.getByRole('checkbox', { name: 'Cough' }).click();
  await none.last().click();
  await send.click();
  await expect(page.getByText('Do not start work.')).toBeInViewport();
});
