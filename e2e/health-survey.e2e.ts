/*
 * Answers the health survey twice as the same employee: first without symptoms while clocking in,
 * then with a cough from the menu. The first time the request is dropped, so the survey has to
 * keep its answers until the line is back.
 */
import { button, expect, menu, setFaults, signIn, test } from './helpers';

// Without a position nobody can clock in here.
test.use({ permissions: ['geolocation'], geolocation: { latitude: -33.85, longitude: 151.21 } });

test('the health check survives a lost line and says whether work may begin', async ({ page, request }) => {
  await signIn(page, 'noah');

  const none = page.getByRole('checkbox', { name: 'None of these' });
  const send = button(page, 'I will do my part');

  // The company asks for it with each clock-in.
  await page.getByTestId('ess-clockin-tab').click();
  await page.getByTestId('start-work-button').click();
  // Two questions offer this answer, and one alone doesn't release the button.
  await none.first().click();
  await expect(send).toBeDisabled();
  await none.last().click();
  await setFaults(request, { path: '/user/covidsurvey', drop: true });
  await send.click();
  await button(page, 'Return to survey').click();
  // Called without faults, this lifts the dropped line. The answers aren't ticked again before the
  // second attempt.
  await setFaults(request);
  await send.click();
  await expect(page.getByText('You can start work.')).toBeInViewport();

  await button(page, 'Back').click();
  // A break can only be offered once the shift has begun, so the clock-in went through after the
  // survey.
  await expect(page.getByTestId('start-break-button')).toBeVisible();
  await menu(page).click();
  await button(page, 'CoronaVirus Health Check').click();
  await page.getByRole('checkbox', { name: 'Cough' }).click();
  await none.last().click();
  await send.click();
  await expect(page.getByText('Do not start work.')).toBeInViewport();
});
