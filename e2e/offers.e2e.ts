import { expect, test, type Locator, type Page } from '@playwright/test';

import { asked, setFaults, signIn } from './helpers';

const ok = (page: Page) => page.getByRole('button', { name: 'OK' });

/** Opens a row and presses one of the actions behind it. */
async function swipe(page: Page, row: Locator, action: string) {
  const { x, y, width, height } = (await row.boundingBox())!;
  await page.mouse.move(x + width - 20, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width - 220, y + height / 2, { steps: 5 });
  await page.mouse.up();
  const button = page.getByRole('button', { name: action, exact: true });
  const count = await button.count();
  for (let i = 0; i < count; i += 1) {
    const box = (await button.nth(i).boundingBox())!;
    if (Math.abs(box.y - y) < 2) return button.nth(i).click();
  }
  throw new Error(`"${action}" is not behind the row.`);
}

const row = (page: Page, time: string) => page.getByRole('button').filter({ hasText: time });

test.beforeEach(async ({ page, request }) => {
  await request.post('/_demo/reset');
  await page.goto('/');
  await signIn(page);
});

test('an offered shift is accepted or declined in its day or on its page', async ({ page, request }) => {
  await page.getByTestId('ess-offers-tab').click();
  await page.getByText('2 Shifts').click();
  await swipe(page, row(page, '16:00 - 23:30'), 'Accept');
  await expect(page.getByText('Almost there.')).toBeVisible();
  await ok(page).click();
  await expect(row(page, '16:00 - 23:30')).toBeHidden();
  await swipe(page, row(page, '06:30 - 11:00'), 'Decline');
  await expect(page.getByText('You have successfully declined the offer')).toBeVisible();
  await ok(page).click();
  await page.getByRole('button', { name: 'Back' }).click();

  await page.getByText('1 Shift').first().click();
  await row(page, '08:00 - 14:00').click();
  await expect(page.getByText('Two buses are booked')).toBeVisible();
  const accept = page.getByTestId('accept-offer-button');
  await setFaults(request, { path: '/Roster/ConfirmOffer', status: 500, times: 1 });
  await accept.click();
  await ok(page).click();
  await accept.click();
  await expect(page.getByText('You have been assigned to this shift.')).toBeVisible();
  await ok(page).click();
  await expect(accept).toBeHidden();
  // The day has no shift left, and the list below tells of none of this again.
  await expect(page.getByText('1 Shift')).toHaveCount(1);
  await expect(ok(page)).toBeHidden();
});

test('a bid is placed and withdrawn', async ({ page, request }) => {
  await page.getByTestId('ess-offers-tab').click();
  await page.getByRole('tab', { name: 'Bids (5)' }).click();
  await page.getByText('2 Shifts').click();
  await swipe(page, row(page, '15:00 - 22:00'), 'Bid');
  await expect(page.getByText('You have successfully requested this shift.')).toBeVisible();
  await ok(page).click();

  await row(page, '15:00 - 22:00').click();
  await expect(page.getByTestId('requested-label')).toBeVisible();
  await page.getByTestId('withdraw-button').click();
  await expect(page.getByText('You have successfully withdrawn')).toBeVisible();
  await ok(page).click();
  await row(page, '15:00 - 22:00').click();
  await expect(page.getByTestId('bid-button')).toBeVisible();

  const bids = (await asked(request)).filter(({ path }) => path.includes('/Roster/ShiftBid/'));
  expect(bids.map(({ status }) => status)).toEqual([200, 200]);
});

test('a notification opens the offer that it names', async ({ page, request }) => {
  await page.getByTestId('ess-offers-tab').click();
  const answer = page.waitForResponse(/GetRosterOffers/);
  await page.reload();
  await page.getByTestId('ess-offers-tab').click();
  const [offer] = await (await answer).json();
  await page.getByTestId('ess-clockin-tab').click();

  const additionalPayload = JSON.stringify({
    Route: { Type: 1, Value: offer.GuidKey },
    Data: { OffersCount: 4 },
  });
  await request.post('/_demo/push', {
    data: { title: 'A shift for you', message: 'Have a look.', data: { aps: { additionalPayload } } },
  });
  await page.getByRole('button', { name: 'A shift for you' }).click();
  await expect(page.getByTestId('accept-offer-button')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByTestId('ess-offers-tab')).toContainText('4');
});
