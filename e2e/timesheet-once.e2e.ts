/*
 * Checks that a timesheet is stored once even when its answer is lost, the line is slow or
 * somebody goes back and tries again. The first two tests run for an employee and for a manager; a
 * small object per role supplies signing in, opening a new timesheet and finding the rows, so the
 * steps themselves are written once. Server faults and held requests create the bad line, and
 * counting rows with given times shows whether a duplicate was made.
 */
import type { APIRequestContext, Page } from '@playwright/test';

import { button, expect, hold, setFaults, signIn, signInAsManager, test } from './helpers';

const create = (page: Page) => page.getByTestId('create-button');

/**
 * What differs between the two roles; the tests in the loop below reach the role's own pages only
 * through it.
 */
interface Role {
  signIn: (page: Page) => Promise<void>;
  /** Opens a new timesheet for the same person each time, with the usual work details filled in. */
  open: (page: Page) => Promise<void>;
  /**
   * Gives a locator that is evaluated at each check, so it also sees rows that arrive later.
   */
  rows: (page: Page) => ReturnType<Page['getByTestId']>;
}

const employee: Role = {
  async signIn(page) {
    await signIn(page);
    await page.getByTestId('ess-timesheets-tab').click();
  },
  async open(page) {
    await page.getByTestId('timesheets-add-button').click();
  },
  rows: (page) => page.getByTestId('timesheet'),
};

const manager: Role = {
  async signIn(page) {
    await signInAsManager(page);
    await page.getByTestId('mss-timesheet-auth-tab').click();
    await page.getByTestId('unauthorised-tab').click();
  },
  // Picks the same person that `rows` filters by; changing one name without the other would leave
  // the tests counting nothing.
  async open(page) {
    await page.getByTestId('timesheet-auth-add-button').click();
    await page.getByTestId('employee-picker').click();
    await page.getByTestId('employees-item').filter({ hasText: 'Zoe Adler' }).click();
  },
  rows: (page) => page.getByTestId('timesheet-auth-item').filter({ hasText: 'Zoe Adler' }),
};

const endTime = (page: Page) => page.getByRole('textbox', { name: 'End time' });

async function fill(page: Page, start: string, end: string) {
  await expect(create(page)).toBeEnabled();
  // The usual one lies elsewhere in the day.
  await button(page, /^Breaks/).click();
  // `isVisible` below answers at once without waiting, so the section has to be open before it is
  // asked.
  await expect(button(page, 'add a break')).toBeVisible();
  const usualBreak = button(page, /^Delete Break/i);
  // Besides its place in the day, a break brings its own start and end fields, and `fill` fails
  // when more than one field matches.
  if (await usualBreak.isVisible()) await usualBreak.click();
  await page.getByRole('textbox', { name: 'Start time' }).fill(start);
  await endTime(page).fill(end);
}

/** The timesheet arrives, and with its answer the line breaks for all that would look for it. */
const loseAnswerAndLine = (page: Page, request: APIRequestContext) =>
  page.route(
    '**/Timesheet',
    async (route) => {
      // The faults begin only when the timesheet is being sent, so that loading the page before it
      // is not disturbed. Both list requests fail until the test clears them, which keeps the app
      // from finding out that the timesheet was stored.
      await setFaults(
        request,
        { path: '/Timesheet', status: 502, afterwards: true, times: 1 },
        { path: '/Timesheet/GetTimesheetsByDateRange', status: 503 },
        { path: '/Authorisations', status: 503 },
      );
      await route.continue();
    },
    { times: 1 },
  );

for (const [name, role] of Object.entries({ employee, manager })) {
  // Times serve as identity here, so each case in a test uses its own pair.
  const ofTimes = (page: Page, times: string) => role.rows(page).filter({ hasText: times });

  test(`${name}: a timesheet is there once when its answer is lost, also when it is corrected then`, async ({
    page,
    request,
  }) => {
    await role.signIn(page);
    await role.open(page);
    await fill(page, '01:10', '02:10');
    // The timesheet is stored although the app gets a 502. The lists still answer, so the row is
    // expected without a second click on create.
    await setFaults(request, { path: '/Timesheet', status: 502, afterwards: true, times: 1 });
    await create(page).click();
    await expect(ofTimes(page, '1:10 AM - 2:10 AM')).toHaveCount(1);

    await role.open(page);
    await fill(page, '02:20', '03:20');
    await loseAnswerAndLine(page, request);
    await create(page).click();
    await button(page, /^OK$/).click();
    await setFaults(request);
    // The server already holds 02:20 to 03:20. Sending the corrected end must change that
    // timesheet: one row until 3:30 and none until 3:20, where a second one would leave both.
    await endTime(page).fill('03:30');
    await create(page).click();
    await expect(ofTimes(page, '2:20 AM - 3:30 AM')).toHaveCount(1);
    await expect(ofTimes(page, '2:20 AM - 3:20 AM')).toHaveCount(0);
  });

  test(`${name}: on a slow line a timesheet entered again is there once, and another one beside it`, async ({
    page,
  }) => {
    await role.signIn(page);
    // No timesheet gets through until the release, so all three are entered and left while none
    // has been answered.
    const release = await hold(page, '/Timesheet');
    // The first and third entries are equal and must end as one row; the second has other times
    // and must not be swallowed with them.
    for (const [start, end] of [
      ['01:10', '02:10'],
      ['02:20', '03:20'],
      ['01:10', '02:10'],
    ] as const) {
      await role.open(page);
      await fill(page, start, end);
      await create(page).click();
      await page.getByTestId('nav-back-arrow-button').click();
    }
    await release();
    await expect(ofTimes(page, '1:10 AM - 2:10 AM')).toHaveCount(1);
    await expect(ofTimes(page, '2:20 AM - 3:20 AM')).toHaveCount(1);
  });
}

test('the timesheet of a shift that is offered on is created once, also when the manager goes back', async ({
  page,
}) => {
  await signInAsManager(page);
  await page.getByTestId('mss-attendance-tab').click();
  await page.getByTestId('departments-list-item').filter({ hasText: 'Kitchen' }).click();
  await page.getByTestId('attendance-shift').filter({ hasText: 'Kim Tran' }).click();
  const replace = page.getByTestId('attendance-replace-button');
  await replace.click();
  await button(page, 'Create a timesheet first').click();
  await create(page).click();
  await button(page, 'Yes, proceed with offer').click();
  await expect(page.getByTestId('send-existing-shift-button')).toBeVisible();
  // Going back from the offer must lead to the attendance page and skip the form, where a second
  // click could create the timesheet again.
  await page.getByTestId('nav-back-arrow-button').click();
  await expect(replace).toBeVisible();
  await expect(create(page)).toHaveCount(0);
});
