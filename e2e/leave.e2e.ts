/*
 * Drives the leave and availability forms in a browser and checks both what the page shows and
 * what reached the service. The tests enter through a shared helper that signs in and opens the
 * forms from the calendar. Faults set on the service make a request fail either outright or after
 * it has taken effect. The service's own record of requests is then read back, because the page
 * alone can't prove what was saved or how often.
 */
import type { Page } from '@playwright/test';

import { asked, button, chooseDocument, expect, setFaults, signIn, test } from './helpers';

async function openForms(page: Page) {
  await signIn(page);
  await page.getByTestId('ess-calendar-tab').click();
  await page.getByTestId('calendar-add-button').click();
}

test('leave with its hours, a note of the doctor and an answer to the question of the service', async ({
  page,
  request,
}) => {
  // The first try finds no line; the page offers another one.
  await setFaults(request, { path: '/Availability/LeaveRequest/ShiftTypes', status: 500, times: 1 });
  // The fault is set before the forms open, so it meets the first request for the shift types. As
  // it counts for one time, "Try again" gets through.
  await openForms(page);
  await button(page, 'OK').click();
  await button(page, 'Try again').click();

  await page.getByTestId('leave-type-button').click();
  await page.getByRole('radio', { name: 'Sick leave' }).click();
  await page.getByTestId('hours-button').click();
  await page.getByTestId('custom-hours-button').click();
  await expect(page.getByTestId('total-field')).toHaveValue('9.50');
  // Moving the end to 12:00 takes the total from 9.50 to 4.00, which shows that the hours follow
  // the times and are not a fixed figure.
  await page.getByTestId('end-time-picker').locator('input').fill('12:00');
  await expect(page.getByTestId('total-field')).toHaveValue('4.00');

  await page.getByTestId('add-attachment').click();
  await page.getByTestId('attachment').getByRole('button', { name: 'Type' }).click();
  await page.getByRole('radio', { name: 'Medical certificate' }).click();
  await page.getByTestId('upload').click();
  await chooseDocument(page, 'my note.pdf');
  // Applying has to wait until the file's button can be pressed, because the saved request is
  // expected to carry this attachment.
  await expect(button(page, /^my note.pdf$/)).toBeEnabled();

  // The double click must count as one. The first save is answered with a question and the second
  // carries the reply, so two saves are right and a third would mean that both clicks were sent.
  await page.getByTestId('apply-for-leave-button').dblclick();
  await button(page, 'Please find somebody').click();
  await expect(page.getByText('Your leave request has been sent for approval.')).toBeVisible();
  await button(page, 'OK').click();

  // Requests on this path without a body are left out, so that the count covers the saves alone.
  const saves = (await asked(request, '/Availability/LeaveRequest')).filter(({ body }) => body);
  expect(saves).toHaveLength(2);
  // The second save repeats the form together with the answer that was chosen. Fields not named
  // here may hold anything.
  expect(saves[1]!.body).toMatchObject({
    LeaveHoursSourceType: 1,
    ProblemsToOverride: [{ Response: 2 }],
    Attachments: [{ FileName: 'my note.pdf', Extension: '.pdf' }],
  });

  // The calendar shows it at once, and takes it back, also when the answer is lost.
  const today = page.getByTestId(`agenda-day-${saves[1]!.body.DateStart.slice(0, 10)}`);
  // The day is found by the first ten characters of the saved DateStart, its date without the
  // time, so the test does not depend on the day it runs.
  await today.getByRole('button', { name: /Leave/ }).click();
  await expect(button(page, /^my note.pdf$/)).toBeVisible();
  const cancellation = { path: '/Availability/LeaveRequest', method: 'DELETE', status: 502 };
  // The method keeps the fault away from other requests on the same path. With "afterwards" the
  // leave is deleted although the page receives a 502.
  await setFaults(request, { ...cancellation, afterwards: true, times: 1 });
  await page.getByTestId('cancel').click();
  await button(page, 'Proceed').click();
  // Without this check the count of zero below would also pass while the calendar is not on the
  // page at all.
  await expect(today).toBeVisible();
  await expect(today.getByText('Leave')).toHaveCount(0);
});

test('dates on the way to the one that somebody types move nothing', async ({ page }) => {
  await openForms(page);
  const day = (end: string) => page.getByTestId(`${end}-day-picker`).locator('input');
  await day('start').fill('2031-05-10');
  // An end that has not been touched follows the start.
  await expect(day('end')).toHaveValue('2031-05-10');

  await day('start').focus();
  // Two Tabs go from the first part of the date to its year, and two ArrowUps take that from 2031
  // to 2033.
  for (const key of ['Tab', 'Tab', 'ArrowUp', 'ArrowUp']) await page.keyboard.press(key);
  await expect(day('start')).toHaveValue('2033-05-10');
  await expect(page.getByTestId('start-day-picker')).toContainText('2033');
  await page.keyboard.press('ArrowDown');
  // ArrowDown makes it 2032 and Enter settles it. The end now shows 2032, the year that was
  // settled, and not 2033, which was passed on the way.
  await page.keyboard.press('Enter');
  await expect(day('end')).toHaveValue('2032-05-10');
});

test('evenings of every week on which somebody can not work', async ({ page, request }) => {
  await openForms(page);
  await page.getByTestId('availability-tab').click();
  await page.getByTestId('availability-kind-button').click();
  // A role's name matches by part of its text unless it is exact, so a longer name containing this
  // word would match too.
  await page.getByRole('radio', { name: 'Recurring', exact: true }).click();
  await expect(page.getByTestId('nav-title').last()).toHaveText('Availability');
  await page.getByRole('checkbox', { name: 'Friday' }).click();
  await page.getByTestId('start-time-picker').locator('input').fill('18:00');
  await page.getByTestId('save').click();
  await expect(page.getByText('Please select type')).toBeVisible();
  await button(page, 'OK').click();
  await page.getByTestId('availability-type-button').click();
  await page.getByRole('radio', { name: 'Unavailable' }).click();
  await page.getByTestId('save').click();
  await expect(page.getByTestId('calendar-add-button')).toBeVisible();
  // This takes the first request with a body. Had the save without a type been sent as well, it
  // would be found here and fail the comparison. Friday is expected as 5.
  const saved = (await asked(request, '/Availability')).find(({ body }) => body);
  expect(saved).toMatchObject({ status: 200, body: { Type: 1, RecurringDays: [5] } });
});
