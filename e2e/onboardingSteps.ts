/*
 * Fills in single steps of the onboarding form on whatever page it is given. The fillers stop
 * before the button that leads on, so the caller decides with `next` when a step is left. Values
 * that the app derives from the input are awaited, so a caller can go on at once without losing
 * them.
 */
import { expect, type Page } from '@playwright/test';

import { button, field, pick } from './helpers';

/*
 * The steps of an onboarding in Australia, each filled in without a mistake.
 */

export const next = (page: Page) => button(page, 'Next').click();

export async function fillInPerson(page: Page) {
  await pick(page, /^Title name/, 'Ms');
  await pick(page, /^Gender/, 'Female');
  await page.getByLabel('Date of birth').fill('1994-05-17');
  // Sends a key event for each letter, and the suggestion clicked next completes the address. The
  // suburb is the sign that it has done so.
  await field(page, 'Address').pressSequentially('12 harb');
  await page.getByText('12 Harbour Street, Sydney').click();
  await expect(field(page, 'Suburb')).toHaveValue('Sydney');
  await field(page, 'Mobile').fill('0400 000 555');
}

export async function fillInBank(page: Page) {
  await field(page, 'BSB Code').pressSequentially('062000');
  await expect(field(page, 'Bank Name')).toHaveValue('First Harbour Bank');
}

export async function fillInDeclaration(page: Page) {
  await pick(page, /What is your tax file number/, 'Enter your tax file number (TFN).');
  await pick(page, /^Title name/, 'Ms');
  await field(page, 'Tax file number (TFN)').fill('123 456 782');
  await pick(page, /On what basis/, 'Casual employment');
  await pick(page, /Australian resident/, 'A working holiday maker');
  await pick(page, /tax-free threshold/, 'No');
  await pick(page, /Higher Education/, 'No');
}

export const chooseFund = (page: Page) =>
  pick(page, /future super/, 'The super fund nominated by my employer');
