/*
 * Follows an employee through payslips, early pay, the survey after a clock-in and the
 * confirmation of hours. Where a click opens another page, the wait for it starts before the
 * click. Where the page can't show what was sent, `asked` fetches the requests that reached the
 * service, and the test checks those.
 */
import type { Page } from '@playwright/test';

import { asked, button, expect, logOut, menu, openMenu, setFaults, signIn, test } from './helpers';

const payslips = (page: Page) => page.getByTestId('payslip');

test('all payslips can be reached, and each opens as a document', async ({ page, context }) => {
  await signIn(page);
  await openMenu(page, 'payslips');
  // The wheel scrolls what lies under the mouse, so the mouse is first put over the list.
  await payslips(page).first().hover();
  // Repeats scrolling and counting until 45 payslips are there. The short timeout of 500 ms makes
  // a round fail soon, so that the next one can scroll further.
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(payslips(page)).toHaveCount(45, { timeout: 500 });
  }).toPass();

  const opened = context.waitForEvent('page');
  await payslips(page).last().click();
  // A blob address means that the document was put together in the browser.
  expect((await opened).url()).toMatch(/^blob:/);
});

test('earned pay is withdrawn on the page of the provider', async ({ page, context }) => {
  await signIn(page);
  await page.getByTestId('ess-timesheets-tab').click();
  const opened = context.waitForEvent('page');
  await page.getByTestId('withdraw-button').click();
  await expect((await opened).getByRole('heading', { name: 'Withdraw earnings' })).toBeVisible();
});

test('the survey comes after a clock-in, outlasts a lost answer and thanks for the next one', async ({
  page,
  request,
}) => {
  await signIn(page);
  await menu(page).click();
  // The way in for testers.
  await page.getByTestId('side-menu-role').click({ delay: 800 });
  await button(page, 'Close menu').click({ position: { x: 385, y: 300 } });
  await page.getByTestId('ess-clockin-tab').click();
  await page.getByTestId('start-work-button').click();

  await page.getByRole('radio', { name: '8', exact: true }).click();
  await page.getByLabel('Why did you give us this score?').fill('Quick');
  await setFaults(request, { path: '/user/sendnpssurvey', drop: true });
  await button(page, 'Submit').click();
  await button(page, 'OK').click();
  // Called without a fault, this ends the one above, which has no `times` and would otherwise meet
  // the next sending too.
  await setFaults(request);
  // Score and comment aren't entered again. They must have outlasted the failure, which the body
  // checked below confirms.
  await button(page, 'Submit').click();
  await expect(page.getByText('Thank you for your feedback!')).toBeVisible();
  await button(page, 'Done').click();
  await expect(page.getByTestId('finish-work-button')).toBeVisible();

  const sent = await asked(request, '/user/sendnpssurvey');
  expect(sent.at(-1)?.body).toMatchObject({ score: 8, comment: 'Quick', country: 'Australia' });
});

test('the offer of early pay goes once it is answered, for good', async ({ page }) => {
  const signInToWork = async () => {
    await signIn(page, 'omar');
    await page.getByRole('radio', { name: 'Login' }).click();
    await button(page, 'Next').click();
    await page.getByTestId('ess-timesheets-tab').click();
    // Waits for the hours, so that the button's absence is checked on a page that has loaded.
    await expect(page.getByText(/^Hours: /)).toBeVisible();
  };
  await signInToWork();
  await button(page, 'Get paid early?').click();
  await button(page, 'Not for me').click();
  await button(page, 'Close').click();
  await expect(page.getByTestId('flexible-pay-button')).toHaveCount(0);

  // A new sign-in shows that the refusal lasts longer than the page on which it was given.
  await logOut(page);
  await signInToWork();
  await expect(page.getByTestId('flexible-pay-button')).toHaveCount(0);
});

test('a message asks to confirm the hours behind the wage, and takes the person back when it is done', async ({
  page,
  request,
}) => {
  await signIn(page);
  await page.getByRole('tab', { name: /^Notifications/ }).click();
  await page.getByText('Confirm your hours').click();
  await page.getByRole('link').click();
  await page.getByTestId('breakdown').first().click();
  await expect(page.getByText(/Ordinary hours/).first()).toBeVisible();
  await button(page, 'Back').click();

  await button(page, 'Confirm hours').click();
  await expect(page.getByRole('tab', { name: /^Notifications/ })).toBeVisible();
  const sent = await asked(request, '/AnnualWage/Confirm');
  // Compares the whole list: exactly one confirmation was sent, and it succeeded. A second one
  // would give two entries and fail.
  expect(sent.map(({ status }) => status)).toEqual([200]);
});
