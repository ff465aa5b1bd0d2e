/*
 * Creates records through the app while the answer to the request is lost or held back, and counts
 * afterwards how many there are. The table `creations` says for each kind of record how to open
 * its list, enter it, send it again and find it. The loop below turns each entry into a group of
 * tests: before each test it signs in and opens the list, the test disturbs the line, and the
 * count of one is checked after it. The tests at the end have their own expectations, for offers
 * and for timesheets that don't fit this pattern.
 */
import type { Locator, Page } from '@playwright/test';

import {
  button,
  drawSignature,
  expect,
  hold,
  pick,
  pressDay,
  signIn,
  signInAsManager,
  test,
} from './helpers';

/*
 * Nothing that somebody makes may come to be twice: not when nobody knows what became of the first try, nor when it is
 * corrected before the next one, nor when the person goes back on a slow line and begins anew.
 */

interface Creation {
  /**
   * Without it the loop uses the common `signIn` with its default person.
   */
  signIn?: (page: Page) => Promise<void>;
  /** Opens the list in which it will stand. */
  open: (page: Page) => Promise<void>;
  /** From there opens the form, fills it in and sends it. */
  enter: (page: Page) => Promise<void>;
  /** Sends again what the form holds. */
  send: (page: Page) => Promise<void>;
  /**
   * Where it is given, the lost-answer test runs a second time with this change before the next
   * sending. It must leave alone what `made` searches for, or the record would not be found.
   */
  correct?: (page: Page) => Promise<void>;
  /** From the list to the page that shows it, if it isn't the list. */
  show?: (page: Page) => Promise<void>;
  /** What is shown of it, corrected or not. */
  made: (page: Page) => Locator;
  /** Nobody gets away from the page before the answer is there. */
  isHeld?: true;
  /** The request that makes it, and those by which the app finds out what became of it. */
  path: string;
  lookUps: string[];
}

const back = (page: Page) => page.getByTestId('nav-back-arrow-button').click();
const create = (page: Page) => page.getByTestId('create-button').click();
const endTime = (page: Page) => page.getByRole('textbox', { name: 'End time' });

/**
 * The default start is what `made` looks for as 1:10 AM, so the two must be changed together.
 */
async function enterTimesheet(page: Page, start = '01:10', end = '02:10') {
  await expect(page.getByTestId('create-button')).toBeEnabled();
  // The usual break lies elsewhere in the day.
  await button(page, /^Breaks/).click();
  // `isVisible` below answers at once without waiting. The button that adds a break is therefore
  // awaited first, as the sign that the section is open.
  await expect(button(page, 'add a break')).toBeVisible();
  const usualBreak = button(page, /^Delete Break/i);
  if (await usualBreak.isVisible()) await usualBreak.click();
  await page.getByRole('textbox', { name: 'Start time' }).fill(start);
  await endTime(page).fill(end);
  await create(page);
}

/** A free day of next month. */
async function openFreeDay(page: Page) {
  await page.getByTestId('ess-calendar-tab').click();
  const month = page.getByTestId('calendar-month');
  // Read before the click, so that the change of month can be awaited. Otherwise a day of the old
  // month could be pressed.
  const thisMonth = await month.innerText();
  await button(page, 'Next month').click();
  await expect(month).not.toHaveText(thisMonth);
  // A rostered day shows that the entries have arrived. Before that, a day with a shift could pass
  // for a free one.
  await expect(button(page, /^\w+ 1\d \w+, Roster/).first()).toBeVisible();
  // The pattern ends after the month, so a day with anything behind its date is left out: "Monday
  // 24 June" fits, "Monday 24 June, Roster" doesn't. Days 10 to 27 qualify, and the last of them
  // is taken.
  await pressDay(button(page, /^\w+ (1\d|2[0-7]) \w+$/).last());
}

const write = async (page: Page) => {
  await page.getByTestId('message-field').fill('See you at nine');
  await page.getByTestId('send-button').click();
};

/**
 * Looks inside the open conversation, so the same words elsewhere on the page aren't counted.
 */
const writtenMessage = (page: Page) => page.getByTestId('chat-messages').getByText('See you at nine');

const creations: Record<string, Creation> = {
  'a timesheet': {
    open: (page) => page.getByTestId('ess-timesheets-tab').click(),
    enter: async (page) => {
      await page.getByTestId('timesheets-add-button').click();
      await enterTimesheet(page);
    },
    send: create,
    correct: (page) => endTime(page).fill('02:20'),
    // Found by its start, while `correct` changes the end. A first try ending at 2:10 and a
    // corrected one ending at 2:20 would both be counted, and the test would fail.
    made: (page) => page.getByTestId('timesheet').filter({ hasText: '1:10 AM' }),
    path: '/Timesheet',
    lookUps: ['/Timesheet/GetTimesheetsByDateRange'],
  },
  'a timesheet for somebody else': {
    signIn: signInAsManager,
    open: async (page) => {
      await page.getByTestId('mss-timesheet-auth-tab').click();
      await page.getByTestId('unauthorised-tab').click();
    },
    enter: async (page) => {
      await page.getByTestId('timesheet-auth-add-button').click();
      await page.getByTestId('employee-picker').click();
      await page.getByTestId('employees-item').filter({ hasText: 'Zoe Adler' }).click();
      await enterTimesheet(page);
    },
    send: create,
    correct: (page) => endTime(page).fill('02:20'),
    made: (page) =>
      page.getByTestId('timesheet-auth-item').filter({ hasText: 'Zoe Adler' }).filter({ hasText: '1:10 AM' }),
    path: '/Timesheet',
    lookUps: ['/Authorisations*'],
  },
  leave: {
    // She has asked for no other.
    signIn: (page) => signIn(page, 'kim'),
    open: openFreeDay,
    enter: async (page) => {
      await page.getByTestId('calendar-add-button').click();
      await page.getByTestId('apply-for-leave-button').click();
    },
    // Presses the same button with which `enter` ended, but this time expects success. It
    // therefore works after the line is mended, not while the answer is being lost.
    send: async (page) => {
      await page.getByTestId('apply-for-leave-button').click();
      await expect(page.getByText('Your leave request has been sent for approval.')).toBeVisible();
      await button(page, 'OK').click();
    },
    made: (page) => page.getByText('Leave (Requested)'),
    isHeld: true,
    path: '/Availability/LeaveRequest',
    lookUps: ['/Calendar/GetCalendarByDateRange'],
  },
  'an availability': {
    open: openFreeDay,
    enter: async (page) => {
      await page.getByTestId('calendar-add-button').click();
      await page.getByTestId('availability-tab').click();
      await pick(page, /^Type/, 'Unavailable');
      await page.getByTestId('save').click();
    },
    send: (page) => page.getByTestId('save').click(),
    // `enter` picks nothing but the type, so the entry is expected with midnight at both ends.
    made: (page) => page.getByText('Unavailable: 12:00 AM - 12:00 AM'),
    path: '/Availability',
    lookUps: ['/Calendar/GetCalendarByDateRange'],
  },
  "an approver's signature": {
    // Goes as far as the approvals of the first timesheet, so the same call finds the signature
    // again after the reload.
    open: async (page) => {
      await page.getByTestId('ess-timesheets-tab').click();
      await page.getByTestId('timesheet').first().click();
      await button(page, /^Approvals/).click();
    },
    enter: async (page) => {
      // Two buttons of the same name follow each other: this one opens the signing, the one at the
      // end sends it.
      await button(page, /^Sign$/).click();
      await page.getByTestId('approver-field').fill('Rob, Pier Hall');
      await drawSignature(page);
      await button(page, /^Sign$/).click();
    },
    send: (page) => button(page, /^Sign$/).click(),
    made: (page) => button(page, /^Rob, Pier Hall$/),
    path: '/Timesheet/*/Signature',
    lookUps: ['/Timesheet/*'],
  },
  'a message': {
    // The chats are already there after signing in, so nothing has to be opened. After the reload
    // it is `show` that enters the conversation.
    open: async () => undefined,
    enter: async (page) => {
      await page.getByTestId('chat').filter({ hasText: 'Mia Novak' }).click();
      await write(page);
    },
    send: (page) => page.getByTestId('send-button').click(),
    show: (page) => page.getByTestId('chat').filter({ hasText: 'Mia Novak' }).click(),
    made: writtenMessage,
    path: '/conversation/CreateConversationMessage',
    lookUps: ['/conversation/GetConversationMessages'],
  },
  'a new chat': {
    open: async () => undefined,
    enter: async (page) => {
      await page.getByTestId('floating-button').click();
      // Part of a surname is enough for the search: "ega" finds Vega.
      await page.getByTestId('input').fill('ega');
      await page.getByText('Sol Vega').click();
      await write(page);
    },
    send: (page) => page.getByTestId('send-button').click(),
    show: (page) => page.getByTestId('chat').filter({ hasText: 'Sol Vega' }).click(),
    made: writtenMessage,
    isHeld: true,
    path: '/conversation/CreateConversation',
    lookUps: ['/conversation/GetConversations', '/conversation/GetConversationMessages'],
  },
};

/** The service does it, and with the answer the line breaks for all that would look for it. Answers what mends it. */
async function loseAnswerAndLine(page: Page, path: string, lookUps: string[] = []) {
  const places = lookUps.map((each) => `**${each}`);
  await page.route(
    `**${path}`,
    async (route) => {
      // The look-ups are cut off before the request goes out. If this came after the fetch, the
      // app could still learn in between that the record was made.
      for (const place of places) await page.route(place, (lookUp) => lookUp.abort());
      // The service gets the request and carries it out, but its answer is dropped, and the page
      // sees a failed connection.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  // Mends the look-ups alone. The route for the request itself is used up after one call because
  // of `times: 1`, so the next sending reaches the service by itself.
  return () => Promise.all(places.map((place) => page.unroute(place)));
}

for (const [name, creation] of Object.entries(creations)) {
  const { open, enter, send, correct, made, path } = creation;

  test.describe(name, () => {
    test.beforeEach(async ({ page }) => {
      await (creation.signIn ?? signIn)(page);
      await open(page);
    });
    // As the page has it, and as the service has it.
    test.afterEach(async ({ page }) => {
      // Checked first on the page as the test left it, then after a reload that throws away what
      // the page held in memory. `show` is needed after the reload alone, since the test ends
      // where the record is shown.
      await expect(made(page)).toHaveCount(1);
      await page.reload();
      await open(page);
      await creation.show?.(page);
      await expect(made(page)).toHaveCount(1);
    });

    // With a correction this gives two tests, without one a single test. The title takes up the
    // difference, as titles within a group must be unique.
    for (const change of correct ? [undefined, correct] : [undefined]) {
      const between = change ? 'corrected and ' : '';
      test(`is there once when nobody knows what became of it, and it is ${between}sent again`, async ({
        page,
      }) => {
        // Has to be set up before `enter`, which already sends the form.
        const mend = await loseAnswerAndLine(page, path, creation.lookUps);
        await enter(page);
        await button(page, /^OK$/).click();
        // Must come before the next sending, so that the app can find out again what became of the
        // first try.
        await mend();
        await change?.(page);
        await send(page);
      });
    }

    // Leaves the group's callback early, so the test below isn't registered for these entries. The
    // hooks and tests above already are.
    if (creation.isHeld) return;
    test('is there once when it is entered again on a slow line', async ({ page }) => {
      // Held until both entries are sent, so the second is made while the first has no answer. The
      // check after the test waits for the outcome.
      const release = await hold(page, path);
      await enter(page);
      await back(page);
      await enter(page);
      release();
    });
  });
}

/** Ava is offered the shift of somebody who doesn't come. */
async function offerShift(page: Page) {
  await page.getByTestId('attendance-replace-button').click();
  await button(page, 'No, proceed with offer').click();
  await page.getByTestId('duplicate-shift-button').click();
  await button(page, 'Find People').click();
  await page.getByTestId('employee-info').filter({ hasText: 'Ava Brooks' }).click();
  await page.getByTestId('send-offer-button').click();
}

test('a shift is offered once, unless the manager wants it twice', async ({ page, phoneOf }) => {
  const offers = (await phoneOf('ava')).getByTestId('ess-offers-tab');
  // Waits until the label ends in a number. The `!` in the next line relies on it.
  await expect(offers).toHaveText(/\d$/);
  const before = Number(/\d+$/.exec(await offers.innerText())![0]);
  await signInAsManager(page);
  await page.getByTestId('mss-attendance-tab').click();
  await page.getByTestId('departments-list-item').filter({ hasText: 'Events' }).click();
  await page.getByTestId('attendance-shift').filter({ hasText: 'Max Doyle' }).click();

  // No look-ups are given, so only the answer to the offer is lost, and there is nothing to mend.
  await loseAnswerAndLine(page, '/Attendance/ShiftOffer');
  await offerShift(page);
  await button(page, /^OK$/).click();
  await page.getByTestId('send-offer-button').click();
  // The second sending asks first. Cancelling must leave the one offer that the service already
  // has.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByTestId('send-offer-button')).toBeEnabled();
  // `\D` keeps longer numbers out: with 3 offers before, "4" at the end passes but "14" doesn't.
  await expect(offers).toHaveText(new RegExp(`\\D${before + 1}$`));
});

test('on a slow line two timesheets of one day are both made', async ({ page }) => {
  await signIn(page);
  await page.getByTestId('ess-timesheets-tab').click();
  const release = await hold(page, '/Timesheet');
  // The third entry repeats the first while no answer has come yet. Three entries must therefore
  // give two timesheets, one for each pair of times.
  for (const [start, end] of [
    ['01:10', '02:10'],
    ['02:20', '03:20'],
    ['01:10', '02:10'],
  ]) {
    await page.getByTestId('timesheets-add-button').click();
    await enterTimesheet(page, start, end);
    await back(page);
  }
  release();
  for (const times of ['1:10 AM - 2:10 AM', '2:20 AM - 3:20 AM']) {
    await expect(page.getByTestId('timesheet').filter({ hasText: times })).toHaveCount(1);
  }
});

test('the timesheet of a shift that is offered on is made once, also when the manager goes back', async ({
  page,
}) => {
  await signInAsManager(page);
  await page.getByTestId('mss-attendance-tab').click();
  await page.getByTestId('departments-list-item').filter({ hasText: 'Kitchen' }).click();
  await page.getByTestId('attendance-shift').filter({ hasText: 'Kim Tran' }).click();
  const replace = page.getByTestId('attendance-replace-button');
  await replace.click();
  await button(page, 'Create a timesheet first').click();
  await create(page);
  await button(page, 'Yes, proceed with offer').click();
  await expect(page.getByTestId('send-existing-shift-button')).toBeVisible();
  await back(page);
  // Awaited first because the next check would also hold on the page being left. After going back,
  // no form may be there from which the timesheet could be created again.
  await expect(replace).toBeVisible();
  await expect(page.getByTestId('create-button')).toHaveCount(0);
});
