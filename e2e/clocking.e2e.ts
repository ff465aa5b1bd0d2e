/*
 * Tests the clock for working time, from clocking in to clocking out, on good and bad connections.
 * Each test starts signed in on the clocking page. Most of them disturb the service or act from a
 * second device, then check that the page ends up showing what the service holds. Requests counted
 * at the service show what was really sent, which the page alone can't tell.
 */
import type { Page } from '@playwright/test';

import { asked, button, clockOut, expect, hold, setFaults, signIn, test } from './helpers';

test.beforeEach(async ({ page }) => {
  await signIn(page);
  await page.getByTestId('ess-clockin-tab').click();
});

async function startWork(page: Page) {
  await page.getByTestId('start-work-button').click();
  // The break button appears only with a running shift, so what follows doesn't act on a clock-in
  // that is still pending.
  await expect(page.getByTestId('start-break-button')).toBeVisible();
}

/**
 * Reads the running clock as a number: "0:01:05" gives 65. The pattern must match the whole text,
 * so times of day such as "9:30" don't count.
 */
const seconds = async (page: Page) => {
  const [hours, minutes, rest] = (
    await page
      .getByText(/^\d+:\d\d:\d\d$/)
      .first()
      .innerText()
  ).split(':');
  return Number(hours) * 3600 + Number(minutes) * 60 + Number(rest);
};

test('a shift from clocking in to clocking out, with a break, a reload and the questions at the end', async ({
  page,
  request,
}) => {
  await startWork(page);
  await expect.poll(() => seconds(page)).toBeGreaterThan(1);

  await page.getByTestId('start-break-button').click();
  await expect(page.getByTestId('end-break-button')).toBeVisible();
  // The reload drops what the page had in memory, so both the break and the time worked must be
  // restored.
  await page.reload();
  await page.getByTestId('ess-clockin-tab').click();
  await page.getByTestId('end-break-button').click();
  await expect(page.getByTestId('start-break-button')).toBeVisible();
  // Read once and without waiting, so a clock that began again at zero would not have time to
  // catch up.
  expect(await seconds(page)).toBeGreaterThan(1);

  await page.getByTestId('finish-work-button').click();
  await page.getByRole('radio', { name: '2/5' }).click();
  await page.getByTestId('clock-out-button').click();
  await button(page, /^Clock out$/).click();
  await button(page, 'Clock out without a comment').click();
  await expect(page.getByTestId('clock-out-button')).toBeHidden();

  // Clocking out took two requests. The first overrides nothing; the second names the two problems
  // that the person has confirmed in between.
  const [first, second] = await asked(request, '/clocking/EndWork');
  expect(first.body).toMatchObject({ comments: '', Rating: 2, ProblemsToOverride: [] });
  expect(second.body.ProblemsToOverride).toHaveLength(2);
  await page.getByTestId('ess-clockin-tab').click();
  await expect(page.getByTestId('start-work-button')).toBeVisible();
});

test('by keyboard and ear: the clock keeps the focus, and how the shift stands is read out', async ({
  page,
}) => {
  // Looks for the text in a live region and asks only that it is attached, as such a region may be
  // out of sight.
  const said = (text: string) => expect(page.locator('[aria-live]', { hasText: text })).toBeAttached();
  await page.getByTestId('start-work-button').press('Enter');
  await said('You are at work');
  // The button just pressed is replaced, so the focus has to move to one that remains, or the
  // keyboard user would lose their place.
  await expect(page.getByTestId('finish-work-button')).toBeFocused();
  await page.getByTestId('start-break-button').press('Enter');
  await said('You are on a break');
  await expect(page.getByTestId('end-break-button')).toBeFocused();
  await page.getByTestId('finish-work-button').press('Enter');
  await page.getByTestId('clock-out-button').press('Enter');
  await button(page, /^Clock out$/).press('Enter');
  // The page that comes next is named too, and doesn't silence it.
  await said('Timesheets');
  await said('You are clocked out');
});

test('one request for many taps on a slow line, also from a page that was left and opened again', async ({
  page,
  request,
}) => {
  // While the answer is held, the double tap and the reopened page both meet a clock-in that is
  // still under way.
  const letThrough = await hold(page, '/clocking/StartWork');
  await page.getByTestId('start-work-button').dblclick();
  await page.getByTestId('ess-timesheets-tab').click();
  await page.getByTestId('ess-clockin-tab').click();
  letThrough();
  await expect(page.getByTestId('start-break-button')).toBeVisible();
  // Counted at the service, since two requests could leave the page looking the same as one.
  expect(await asked(request, '/clocking/StartWork')).toHaveLength(1);
});

test('after a cut connection the page shows what the service knows', async ({ page, request }) => {
  // The clock-in got through and only its answer was lost.
  await setFaults(request, { path: '/clocking/StartWork', drop: true, afterwards: true, times: 1 });
  // This passes only if the page finds out by itself that the shift has begun, as the answer to
  // the clock-in never arrives.
  await startWork(page);

  // The clock-out did not get through, and for a while nobody can tell.
  await page.getByTestId('finish-work-button').click();
  await page.getByRole('textbox').fill('Long day');
  // Without `times` these faults last until they are replaced. GetStatus is cut as well, so the
  // page can't find out whether the shift has ended.
  const cut = ['EndWork', 'GetStatus'].map((name) => ({ path: `/clocking/${name}`, drop: true }));
  await setFaults(request, ...cut);
  await page.getByTestId('clock-out-button').click();
  await button(page, 'OK').click();
  await expect(page.getByTestId('clock-out-button')).toBeHidden();
  // Called without faults, this clears the earlier ones, and the status can be asked for again.
  await setFaults(request);
  await page.getByTestId('ask-status-button').click();
  await expect(page.getByTestId('clock-out-button')).toBeVisible();
  // The comment typed before the failure must survive it, so that the person can clock out without
  // writing it again.
  await expect(page.getByRole('textbox')).toHaveValue('Long day');
});

test('a shift that another device ended is over here too', async ({ page, phoneOf }) => {
  await startWork(page);
  // The same person on a second device: the first page isn't told that the shift ends there.
  const other = await phoneOf('ava');
  await other.getByTestId('ess-clockin-tab').click();
  await clockOut(other);

  // The page still offers a break for a shift that is over. The refusal has to bring it up to
  // date, not just show a message.
  await page.getByTestId('start-break-button').click();
  await button(page, 'OK').click();
  await expect(page.getByTestId('start-work-button')).toBeVisible();
});

test('a session that ends under a clock-out says that the shift runs on', async ({ page, request }) => {
  await startWork(page);
  await page.getByTestId('finish-work-button').click();
  // A 401 in place of an answer means that the clock-out was not accepted, so the shift goes on
  // although the session is over.
  await setFaults(request, { path: '/clocking/EndWork', status: 401, times: 1 });
  await page.getByTestId('clock-out-button').click();
  await expect(page.getByText('You were signed out, and your shift is still running.')).toBeVisible();
  // The live region must not claim success either, or someone who only hears the page would
  // believe the shift had ended.
  await expect(page.locator('[aria-live]', { hasText: 'clocked out' })).not.toBeAttached();
  await button(page, 'OK').click();
  await expect(page.getByTestId('login-button')).toBeVisible();
});
