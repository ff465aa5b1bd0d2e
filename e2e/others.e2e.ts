/*
 * Opens a form on one page, changes the same record on a second page, and then goes on with the
 * first. Each entry of `meetings` names the two people and gives the steps, which the loop runs in
 * the order `open`, `meanwhile`, `then`, so the first form holds what it read before the change.
 * With timesheets the first save is expected to stop at a message and the second to go through.
 * Personal details and onboarding drafts are expected to keep both people's changes without a
 * message. The last test swaps a contract between reading and signing.
 */
import type { Page } from '@playwright/test';

import {
  button,
  choose,
  drawSignature,
  expect,
  field,
  newestCode,
  openMenu,
  openPastDay,
  setFaults,
  signIn,
  test,
} from './helpers';
import { fillInBank, fillInPerson, next } from './onboardingSteps';

/* Two people at one record: what somebody else changed since a form was opened stays, whatever the form sends. */

interface Meeting {
  /** Who opens the form, and who changes the same record meanwhile on another phone. */
  people: [first: string, other: string];
  open: (page: Page) => Promise<void>;
  /**
   * Has to end with a sign that the change is saved, because `then` starts as soon as it returns.
   */
  meanwhile: (phone: Page) => Promise<void>;
  /** The first person goes on, sends the form, and sees what must hold. */
  then: (page: Page) => Promise<void>;
}

/**
 * `exact` keeps out longer labels that contain these words.
 */
const endTime = (page: Page) => page.getByLabel('End time', { exact: true }).first();
const save = (page: Page) => page.getByTestId('save-button').click();
const row = (page: Page, text: string) => page.getByTestId('timesheet-auth-item').filter({ hasText: text });

async function openHours(page: Page, daysAgo: number) {
  await openMenu(page, 'switch-to-mss');
  await page.getByTestId('mss-timesheet-auth-tab').click();
  await openPastDay(page, daysAgo);
  await page.getByTestId('unauthorised-tab').click();
}

/**
 * The first timesheet in the employee's list must be the one that `openAvas` finds three days
 * back. Otherwise the two people would not be at the same record.
 */
const openOwn = async (page: Page) => {
  await page.getByTestId('ess-timesheets-tab').click();
  await page.getByTestId('timesheet').first().click();
};

const openAvas = async (page: Page) => {
  // Two days off lie between.
  await openHours(page, 3);
  await row(page, 'Ava Brooks').click();
};

const openMissingEnd = async (page: Page) => {
  await openHours(page, 1);
  await choose(page, row(page, 'Mia Novak'), 'Set end time');
  await expect(endTime(page)).toBeVisible();
};

const setEnd = async (page: Page, time: string) => {
  await endTime(page).fill(time);
  await page.getByTestId('ok-button').click();
};

/** Nothing was sent yet. */
const readThatItChanged = async (page: Page) => {
  await expect(page.getByText('has changed since you opened it')).toBeVisible();
  await button(page, 'OK').last().click();
};

const openOwnDetails = (page: Page) => openMenu(page, 'personal-details');

const submitDetails = async (page: Page) => {
  await button(page, 'Submit changes').click();
  await expect(page.getByText('Your details have been saved.')).toBeVisible();
  await button(page, 'OK').click();
};

const saveDraft = async (page: Page) => {
  await button(page, 'Save draft').click();
  // Hidden elements with this id are left out, since the expectation fails when its locator
  // matches several.
  await expect(page.getByTestId('draft-saved').filter({ visible: true })).toBeVisible();
};

const meetings: Record<string, Meeting> = {
  'hours that an employee corrects while a manager authorises them': {
    people: ['mia', 'ava'],
    open: openAvas,
    meanwhile: async (phone) => {
      await openOwn(phone);
      await endTime(phone).fill('23:10');
      await save(phone);
      await expect(phone.getByTestId('timesheet').first()).toContainText('11:10 PM');
    },
    // The first save brings the message and the employee's end time instead of an authorisation.
    // The switch is set once and must outlast this, as the second save alone authorises the hours,
    // now until 11:10 PM.
    then: async (page) => {
      await page.getByTestId('authorised-switcher').click();
      await save(page);
      await readThatItChanged(page);
      await expect(endTime(page)).toHaveValue('23:10');
      await save(page);
      await page.getByTestId('authorised-tab').click();
      await expect(row(page, 'Ava Brooks')).toContainText('11:10 PM');
    },
  },
  'hours that a manager authorises while the employee comments on them': {
    people: ['ava', 'mia'],
    open: openOwn,
    meanwhile: async (phone) => {
      await openAvas(phone);
      await endTime(phone).fill('23:10');
      await phone.getByTestId('authorised-switcher').click();
      await save(phone);
      // The button goes when the save is through. Without this wait the employee could save before
      // the manager's change has arrived.
      await expect(phone.getByTestId('save-button')).toBeHidden();
    },
    then: async (page) => {
      await button(page, /^Details/).click();
      await page.getByTestId('comment').fill('The delivery was late');
      await save(page);
      await readThatItChanged(page);
      // The employee was at the comment under Details. After the message the changed hours must be
      // in view, so that they are seen before the second save.
      await expect(endTime(page)).toBeInViewport();
      await save(page);
      await page.getByTestId('timesheet').first().click();
      // Opened again to see both changes in one record: the manager's hours and authorisation, and
      // the employee's comment.
      await expect(page.getByText('Authorised by Mia Novak')).toBeVisible();
      await expect(page.getByTestId('end-time-picker')).toContainText('11:10 PM');
      await button(page, /^Details/).click();
      await expect(page.getByTestId('comment')).toContainText('The delivery was late');
    },
  },
  'the missing end of a shift, set from two phones': {
    people: ['mia', 'mia'],
    open: openMissingEnd,
    meanwhile: async (phone) => {
      await openMissingEnd(phone);
      await setEnd(phone, '23:10');
      await expect(row(phone, 'Mia Novak')).toContainText('11:10 PM');
    },
    then: async (page) => {
      // This time is given up: after the message the form holds 23:10 from the other phone, and
      // that is what OK then confirms.
      await setEnd(page, '22:30');
      await readThatItChanged(page);
      await expect(endTime(page)).toHaveValue('23:10');
      await page.getByTestId('ok-button').click();
      await expect(row(page, 'Mia Novak')).toContainText('11:10 PM');
    },
  },
  'an address that somebody changes on a phone, and a mobile number on a laptop': {
    people: ['ava', 'ava'],
    open: openOwnDetails,
    meanwhile: async (phone) => {
      await openOwnDetails(phone);
      await field(phone, 'Address').fill('7 Pier Lane');
      // Both tabs have a field called Mobile. The phone changes the one of the emergency contact,
      // the laptop the person's own, so the numbers ending in 888 and 999 must both remain.
      await phone.getByRole('tab', { name: 'Emergency Contact' }).click();
      await field(phone, 'Mobile').fill('+61400000888');
      await submitDetails(phone);
    },
    then: async (page) => {
      await field(page, 'Mobile').fill('+61400000999');
      await submitDetails(page);
      await expect(field(page, 'Mobile')).toHaveValue('+61400000999');
      await expect(field(page, 'Address')).toHaveValue('7 Pier Lane');
      await page.getByRole('tab', { name: 'Emergency Contact' }).click();
      await expect(field(page, 'Mobile')).toHaveValue('+61400000888');
    },
  },
  'an onboarding that goes on by phone while its first form is open on a laptop': {
    people: ['nora', 'nora'],
    open: fillInPerson,
    meanwhile: async (phone) => {
      await fillInPerson(phone);
      await next(phone);
      await fillInBank(phone);
      await saveDraft(phone);
    },
    // This page is still at the first step and knows nothing of the bank details. Saving its draft
    // must not wipe them, so the next step is expected to show the bank that the phone entered.
    then: async (page) => {
      await field(page, 'First Name').fill('Eleonora');
      await saveDraft(page);
      await next(page);
      await expect(field(page, 'Bank Name')).toHaveValue('First Harbour Bank');
    },
  },
};

for (const [name, { people, open, meanwhile, then }] of Object.entries(meetings)) {
  test(name, async ({ page, phoneOf }) => {
    await signIn(page, people[0]);
    await open(page);
    // The second page comes into play after the form is open. The other way round, the form would
    // already hold the change.
    await meanwhile(await phoneOf(people[1]));
    await then(page);
  });
}

test('a contract that the company replaces after it was read is read again before it is signed', async ({
  page,
  context,
  request,
}) => {
  const [email, code] = ['petra@demo.example', '864209'];
  const path = '/Onboarding/GetStagingDetails';
  // Fetched before the fault is set, which counts for one request and would be used up here.
  const record = await (await request.post(`/tenant/harbour${path}`, { data: { email, code } })).json();
  const [contract, rules] = record.Documents;
  // The page first gets a single document: the rules under the contract's name. When the true
  // record comes later, the same button leads to a document that nobody has read.
  const before = { ...record, Documents: [{ ...rules, Name: contract.Name }] };
  await setFaults(request, { path, status: 200, body: before, times: 1 });

  const read = async () => {
    // The wait for the new page is set up before the click, so a viewer that opens quickly isn't
    // missed.
    const [viewer] = await Promise.all([context.waitForEvent('page'), button(page, contract.Name).click()]);
    await viewer.close();
  };
  const sign = async () => {
    await button(page, 'Sign documents').click();
    await drawSignature(page);
    await button(page, /^Sign$/).click();
  };
  await page.goto(`/?email=${email}&code=${code}`);
  await page.getByRole('checkbox').click();
  await read();
  await sign();
  // The first signature is refused, and signing stays disabled until the document has been opened
  // again.
  await expect(page.getByText('a document here that you have not read yet')).toBeVisible();
  await button(page, 'OK').click();
  await expect(button(page, 'Sign documents')).toBeDisabled();
  await read();
  await sign();
  await field(page, 'Security code').fill(await newestCode(request));
  await button(page, 'Continue').click();
  await expect(page.getByRole('heading').first()).toHaveText('Your documents are signed');
});
