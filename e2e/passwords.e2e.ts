/*
 * Changes passwords through the app's pages and proves each new one by signing in with it. One
 * test goes by way of a code sent by e-mail, the other by way of a temporary password whose change
 * is answered with an error.
 */
import { button, expect, menu, newestCode, setFaults, signIn, test } from './helpers';

test('a forgotten password is replaced with the code from the e-mail', async ({ page, request }) => {
  await page.goto('/');
  await page.getByText('Forgot your password?').click();
  await page.getByRole('textbox', { name: 'Email' }).fill('ava@demo.example');
  await button(page, 'Reset password').click();
  await button(page, 'OK').click();

  const code = page.getByLabel('Enter a reset password code');
  // A wrong code comes first, to show that the step can be repeated with the right one.
  await code.fill('wrong');
  await button(page, 'Change password').click();
  // The dialog before may still be fading.
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click();
  await code.fill(await newestCode(request));
  await button(page, 'Change password').click();

  await page.getByLabel('New password').fill('Later-8am');
  await page.getByLabel('Confirm Password').fill('Later-8am');
  await page.getByLabel('Confirm Password').press('Enter');
  await expect(page.getByText('Password was changed')).toBeVisible();

  await signIn(page, 'ava', 'Later-8am');
  await expect(menu(page)).toBeVisible();
});

test('a temporary password gives way to an own one, which then signs in, also when no answer comes', async ({
  page,
  request,
}) => {
  await setFaults(request, { path: '/user/changepassword', status: 502, afterwards: true, times: 1 });
  await signIn(page, 'tom', 'Welcome-1');
  // The spaces at both ends belong to the password. Signing in below with the same spaces shows
  // that they are kept.
  await page.getByLabel('Create Password').fill(' own word 1 ');
  await page.getByLabel('Confirm Password').fill(' own word 1 ');
  await button(page, 'Create').click();
  await button(page, 'OK').click();
  // The first try ended in an error, so the same input is sent again without being typed anew.
  await button(page, 'Create').click();
  await expect(page.getByTestId('password-field')).toHaveValue('');

  await signIn(page, 'tom', ' own word 1 ');
  await expect(menu(page)).toBeVisible();
});
