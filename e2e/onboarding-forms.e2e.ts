/*
 * Checks the forms a new employee fills in and the page where an employee changes personal details
 * later. The service is reset before each test, so nothing saved by one reaches the next. The long
 * test goes through the forms in their fixed order, meets refusals and a failed save on the way,
 * then starts again from the first page to see that the draft holds it all.
 */
import { expect, test } from '@playwright/test';

import { button, field, menu, pick, setFaults, signIn } from './helpers';
import { chooseFund, fillInBank, fillInDeclaration, fillInPerson, next } from './onboardingSteps';

test.beforeEach(async ({ page, request }) => {
  // The reset comes before the page loads, so the app starts out with fresh data.
  await request.post('/_demo/reset');
  await page.goto('/');
});

test('a new employee fills in the forms, is stopped only with a reason, and finds it all the day after', async ({
  page,
  request,
}) => {
  await signIn(page, 'nora');

  await field(page, 'First Name').press('Enter');
  await expect(field(page, 'Last Name')).toBeFocused();

  await next(page);
  // The first missing field comes to the top of the page, and says what is wrong.
  await expect(button(page, /^Title name/)).toBeInViewport();
  // Proves that the page really scrolled: this field was in use a moment ago and now lies outside
  // the view.
  await expect(field(page, 'First Name')).not.toBeInViewport();
  await expect(page.getByRole('alert').first()).toHaveText('This field is required');
  // Suggested addresses can be reached and chosen by keyboard alone.
  await field(page, 'Address').pressSequentially('12 harr');
  await expect(button(page, /^12 Harris Street/)).toBeVisible();
  // One Tab leads from the field to the first suggestion and Enter takes it, which fills in the
  // suburb too.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(field(page, 'Suburb')).toHaveValue('Pyrmont');
  // Emptied again so that the shared step below starts from a blank address.
  await field(page, 'Address').clear();
  await fillInPerson(page);

  // Next is pressed while the number is still being typed, on a slow line.
  await setFaults(request, { path: '/user/checkphonenumber', delayMs: 500 });
  await field(page, 'Mobile').fill('0400 1');
  // Pressed at once, while the check of the number takes at least half a second. The form must
  // wait for the result and stay, not move on with an unfinished number.
  await next(page);
  await expect(page.getByText('Invalid mobile number')).toBeVisible();
  await field(page, 'Mobile').fill('0400 000 555');
  await next(page);

  await fillInBank(page);
  await next(page);

  await pick(page, /What is your tax file number/, 'Enter your tax file number (TFN).');
  // Nine digits, but not a valid number: weighted by 1, 4, 3, 7, 5, 8, 6, 9 and 10 they add up to
  // 323, which 11 does not divide. The 123456782 expected further down gives 253, which is 23
  // times 11.
  await field(page, 'Tax file number (TFN)').fill('123 456 789');
  await next(page);
  // The focus on this field shows that Next was refused and where the reason lies.
  await expect(field(page, 'Tax file number (TFN)')).toBeFocused();
  await fillInDeclaration(page);
  await next(page);

  await chooseFund(page);
  await next(page);

  await field(page, 'Name').fill('Jo Quinn');
  await setFaults(request, { path: '/Onboarding/Save', status: 500, times: 1 });
  await button(page, 'Save draft').click();
  await button(page, 'OK').click();
  await expect(field(page, 'Name')).toHaveValue('Jo Quinn');
  await button(page, 'Save draft').click();
  // The same mark may be in the document more than once, so a visible one is asked for.
  await expect(page.getByTestId('draft-saved').filter({ visible: true })).toBeVisible();

  await page.goto('/');
  await signIn(page, 'nora');
  // What was typed as 0400 000 555 comes back in its international form, with +61 in place of the
  // leading 0 and without spaces.
  await expect(field(page, 'Mobile')).toHaveValue('+61400000555');
  await next(page);
  await expect(field(page, 'Bank Name')).toHaveValue('First Harbour Bank');
  await next(page);
  await expect(field(page, 'Tax file number (TFN)')).toHaveValue('123456782');
  // This and the next press pass the tax and fund pages and lead to the contact.
  await next(page);
  await next(page);
  await expect(field(page, 'Name')).toHaveValue('Jo Quinn');
});

test('an employee changes their own details and learns that a new account has to be approved', async ({
  page,
}) => {
  await signIn(page);
  await menu(page).click();
  await page.getByTestId('personal-details-button').click();
  await page.getByRole('tab', { name: 'Bank Account' }).click();
  await field(page, 'Account Number').fill('99887766');
  await button(page, 'Submit changes').click();
  await expect(page.getByText('Your changes have been sent for approval.')).toBeVisible();
  await button(page, 'OK').click();
  // Once sent, the details wait for approval. The BSB code is locked too, although the account
  // number alone was changed.
  await expect(button(page, 'Submit changes')).toBeHidden();
  await expect(field(page, 'BSB Code')).not.toBeEditable();
});
