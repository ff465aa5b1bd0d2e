/*
 * Checks how shifts are offered, accepted, declined and bid for, and how a notification leads to
 * one of them. Shifts are picked by the times they show, so the tests rely on the demo data having
 * those times. After each action the message is dismissed before the list is looked at, and the
 * counts on the list and the tab must agree with what was done.
 */
import type { Page } from '@playwright/test';

import { asked, button, choose, expect, push, setFaults, signIn, test } from './helpers';

const ok = (page: Page) => button(page, 'OK');
/**
 * The whole button counts as the row, found by the times within its text.
 */
const row = (page: Page, time: string) => page.getByRole('button').filter({ hasText: time });

test.beforeEach(({ page }) => signIn(page));

test('an offered shift is accepted or declined in its day or on its page', async ({ page, request }) => {
  await page.getByTestId('ess-offers-tab').click();
  await page.getByText('2 Shifts').click();
  await choose(page, row(page, '4:00 PM - 11:30 PM'), 'Accept');
  await expect(page.getByText('Almost there.')).toBeVisible();
  await ok(page).click();
  await expect(row(page, '4:00 PM - 11:30 PM')).toBeHidden();
  await choose(page, row(page, '6:30 AM - 11:00 AM'), 'Decline');
  await expect(page.getByText('You have successfully declined the offer')).toBeVisible();
  await ok(page).click();

  // With its last shift the day closes.
  await expect(page.getByTestId('nav-title')).toHaveText('Offers');
  // More than one day can carry this label, so the first one is taken.
  await page.getByText('1 Shift').first().click();
  await row(page, '8:00 AM - 2:00 PM').click();
  await expect(page.getByText('Two buses are booked')).toBeVisible();
  const accept = page.getByTestId('accept-offer-button');
  // A plain failure comes first: nothing is taken, the message is dismissed, and the same button
  // must still work for the next try.
  await setFaults(request, { path: '/Roster/ConfirmOffer', status: 500, times: 1 });
  await accept.click();
  await ok(page).click();
  // This time the shift is taken, and only the answer is lost.
  await setFaults(request, { path: '/Roster/ConfirmOffer', status: 502, afterwards: true, times: 1 });
  await accept.click();
  // The answer was a 502, yet the page has to report success, because the service did assign the
  // shift.
  await expect(page.getByText('You have been assigned to this shift.')).toBeVisible();
  await ok(page).click();
  await expect(accept).toBeHidden();
  // The day has no shift left, and the list below tells of none of this again.
  await expect(page.getByText('1 Shift')).toHaveCount(1);
  // The text must end in a 1 with no digit before it, so a count of 11 or 21 does not pass.
  await expect(page.getByTestId('ess-offers-tab')).toContainText(/\D1$/);
  await expect(ok(page)).toBeHidden();
});

test('a bid is placed and withdrawn', async ({ page, request }) => {
  await page.getByTestId('ess-offers-tab').click();
  await page.getByRole('tab', { name: 'Bids (5)' }).click();
  await page.getByText('2 Shifts').click();
  await choose(page, row(page, '3:00 PM - 10:00 PM'), 'Bid');
  await expect(page.getByText('You have successfully requested this shift.')).toBeVisible();
  await ok(page).click();

  // The row is opened anew after each action, which shows that the list itself has learned of the
  // bid and of its withdrawal.
  await row(page, '3:00 PM - 10:00 PM').click();
  await expect(page.getByTestId('requested-label')).toBeVisible();
  await page.getByTestId('withdraw-button').click();
  await expect(page.getByText('You have successfully withdrawn')).toBeVisible();
  await ok(page).click();
  await row(page, '3:00 PM - 10:00 PM').click();
  await expect(page.getByTestId('bid-button')).toBeVisible();

  const bids = (await asked(request)).filter(({ path }) => path.includes('/Roster/ShiftBid/'));
  // One request for the bid and one for the withdrawal, both successful. A repeated or failed one
  // would change the list.
  expect(bids.map(({ status }) => status)).toEqual([200, 200]);
});

test('a notification opens the offer that it names', async ({ page, request }) => {
  // Started before the click and awaited after it, since the answer could otherwise arrive before
  // anybody listens.
  const answer = page.waitForResponse(/GetRosterOffers/);
  await page.getByTestId('ess-offers-tab').click();
  const [offer] = await (await answer).json();
  // Leaves the offers, so that it is the notification that leads to the shift and not a page
  // already open.
  await page.getByTestId('ess-clockin-tab').click();

  await push(request, {
    title: 'A shift for you',
    message: 'Have a look.',
    payload: { Route: { Type: 1, Value: offer.GuidKey }, Data: { OffersCount: 4 } },
  });
  await button(page, 'A shift for you').click();
  await expect(page.getByTestId('accept-offer-button')).toBeVisible();
  await button(page, 'Back').click();
  // The number comes from OffersCount in the notification, which the tab has to take over.
  await expect(page.getByTestId('ess-offers-tab')).toContainText('4');
});
