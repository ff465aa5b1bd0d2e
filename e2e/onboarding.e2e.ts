/*
 * Follows one newcomer from the link in an invitation to the signed contract. It is a single long
 * test because each part builds on what the service kept from the one before: account, forms,
 * documents, approval, signature. Between the parts the link is opened anew, which starts the app
 * afresh and shows that nothing depends on the page's memory. On the way answers are dropped, an
 * upload fails and a foreign network replies, and each time the next press has to carry on.
 */
import { expect, test, type Page } from '@playwright/test';

import { asked, button, drawSignature, field, pick, sentCodes, setFaults, withCamera } from './helpers';
import { chooseFund, fillInBank, fillInDeclaration, fillInPerson, next } from './onboardingSteps';

test.use(withCamera);

/**
 * Opened three times in the test, and each time it leads to the step that is due.
 */
const link = '/?email=maya@demo.example&code=112358';

/**
 * Takes one picture and submits it. A document that can have several pages asks a question before
 * that, which is answered with "No"; canHavePages has to match the chosen type or the clicks go
 * astray.
 */
async function takePhoto(page: Page, canHavePages = false) {
  await button(page, 'Capture photo').click();
  await page.getByTestId('shutter').click();
  await page.getByTestId('next').click();
  if (canHavePages) await button(page, 'No').click();
  await page.getByTestId('submit').click();
}

test('a newcomer goes from the link to the signed contract, over a bad line and with a night between', async ({
  page,
  context,
  request,
}) => {
  // The whole way is one test and would not fit the usual time limit.
  test.setTimeout(120_000);
  await request.post('/_demo/reset');
  await page.goto(link);

  // The account is made, but nobody hears of it.
  await setFaults(request, { path: '/company/createdummyaccount', drop: true, afterwards: true, times: 1 });
  await field(page, 'Create Password').fill('Sunrise-6am');
  await field(page, 'Confirm Password').fill('Sunrise-6am');
  await next(page);
  await button(page, 'OK').click();
  // The same data is sent a second time. The account exists by now, so the page must go on and not
  // stop at an account already made.
  await next(page);
  // The order of the steps is the order of the pages, with one press of Next after each.
  for (const fillIn of [fillInPerson, fillInBank, fillInDeclaration, chooseFund]) {
    await fillIn(page);
    await next(page);
  }
  // Nobody has to name a contact.
  await next(page);

  await button(page, 'Send').click();
  // Sending is refused, and the message names both documents that are still needed.
  await expect(page.getByText('Proof of identity, Food safety certificate')).toBeVisible();
  await button(page, 'OK').click();

  await button(page, 'Add Document').click();
  await pick(page, /^Choose type/, 'Proof of identity');
  await setFaults(request, { path: '/Onboarding/UploadDocument', status: 500, times: 1 });
  await takePhoto(page, true);
  await button(page, 'OK').click();
  // The photo is kept when its upload fails, so it can be sent again without being taken anew.
  await button(page, 'Try again Photo').click();
  await expect(button(page, 'Try again Photo')).toBeHidden();
  await button(page, 'Edit Photo').click();
  await field(page, 'Edit').fill('Passport');
  await button(page, 'Save').click();

  await button(page, 'Add Document').click();
  await pick(page, /^Choose type/, 'Food safety certificate');
  await takePhoto(page);
  await expect(button(page, 'Edit Photo')).toBeVisible();
  await button(page, 'Save').click();
  // This type of document needs a date of expiry, and Save is refused until there is one.
  await expect(page.getByRole('alert')).toHaveText('This field is required');
  await page.getByLabel('Date of expiry').fill('2031-05-31');
  await button(page, 'Save').click();
  await button(page, 'Save draft').click();
  await expect(page.getByTestId('draft-saved').filter({ visible: true })).toBeVisible();

  // The day after, in a fresh app, the link asks for the password and finds everything.
  await page.goto(link);
  await field(page, 'Confirm Password').fill('Sunrise-6am');
  // Six pages lie before the documents: the password, the four forms filled in above, and the
  // contact.
  for (let step = 0; step < 6; step += 1) await next(page);
  await button(page, 'Proof of identity').click();
  await expect(button(page, 'Edit Passport')).toBeVisible();
  await page.goBack();
  await button(page, 'Send').click();
  await expect(page.getByText('Nice to meet you!')).toBeVisible();
  await page.goBack();
  await button(page, 'Got it').click();
  await expect(page.getByTestId('login-button')).toBeVisible();

  // The company has approved the record and wants the contract signed.
  await page.goto(link);
  await page.getByRole('checkbox').click();
  // A hotel's network answers in place of the service.
  const welcome = { contentType: 'text/html', body: '<html>Welcome to the Grand Hotel</html>' };
  // The foreign reply is given twice, once for each document in the loop below. A web page must
  // not pass for a contract, though it comes with a status of 200.
  await page.route('**/GetGeneratedDocument', (route) => route.fulfill(welcome), { times: 2 });
  for (const name of ['Employment contract', 'House rules']) {
    await button(page, name).click();
    await button(page, 'OK').click();
  }
  for (const name of ['Employment contract', 'House rules']) {
    // Checked before each document is opened, so having opened one of the two is not yet enough to
    // sign.
    await expect(button(page, 'Sign documents')).toBeDisabled();
    const [viewer] = await Promise.all([context.waitForEvent('page'), button(page, name).click()]);
    await viewer.close();
  }
  await button(page, 'Sign documents').click();
  await drawSignature(page);
  await button(page, /^Sign$/).click();
  await expect(field(page, 'Security code')).toBeFocused();
  // Going back at this point asks first. "No" stays on the page, where the code can still be
  // entered.
  await page.goBack();
  await button(page, 'No').click();
  await field(page, 'Security code').fill((await sentCodes(request)).at(-1)!);
  // The service signs, but its answer is lost.
  await setFaults(request, { path: '/Onboarding/SubmitConfirmationCode', drop: true, afterwards: true });
  // The answer is dropped at every attempt, so the page has to learn in another way that the
  // signing went through.
  await button(page, 'Continue').click();
  await expect(page.getByRole('heading').first()).toHaveText('Your documents are signed');

  // The drawing travels in the same request as the code, so its body shows whether a picture was
  // really sent.
  const [signature] = await asked(request, '/SubmitConfirmationCode');
  expect(signature!.body.SignatureBase64).toMatch(/^iVBOR/);
});
