/*
 * Checks what stands between a person and the app: a PIN at the start, codes by SMS at sign-in,
 * and a link from outside that has to wait behind the PIN. A hook signs in before each test, so
 * those that need another account or a new sign-in log out first. Reloading the page serves as a
 * restart of the app. Codes are read back from the service, where the newest one is the one that
 * counts.
 */
import type { Page } from '@playwright/test';

import {
  button,
  expect,
  hold,
  logOut,
  menu,
  newestCode,
  openSettings,
  sentCodes,
  setFaults,
  signIn,
  test,
} from './helpers';
import { waitUntilSettled } from './pageChecks';

const openSecuritySettings = async (page: Page) => {
  await openSettings(page);
  await button(page, 'Security Settings').click();
};

/** Once the keys have come to rest: on a busy machine they slide away from under a press, as from no finger. */
const typePin = async (page: Page, pin: string) => {
  // The keypad may not be on the page yet, and there would be nothing to settle. The key of the
  // first digit stands for the whole pad.
  await page.getByTestId(`pin-key-${pin[0]}`).waitFor();
  await waitUntilSettled(page);
  for (const digit of pin) await page.getByTestId(`pin-key-${digit}`).click();
};

test.beforeEach(({ page }) => signIn(page));

test('a PIN locks the app from the next start on, and the fifth wrong one signs out', async ({ page }) => {
  await openSecuritySettings(page);
  await page.getByTestId('pin-switcher').click();
  await typePin(page, '2580');
  // The second entry has to wait for this text, or its presses could still land on the first pad.
  await expect(page.getByText('Confirm PIN')).toBeVisible();
  await typePin(page, '2580');
  await expect(page.getByTestId('change-pin-button')).toBeVisible();
  // A browser has no sensor to offer.
  await expect(page.getByText('Face/Touch ID')).toBeHidden();

  await page.reload();
  await expect(page.getByText('Enter your PIN')).toBeVisible();
  await expect(menu(page)).toBeHidden();
  await typePin(page, '2580');
  await expect(menu(page)).toBeVisible();

  await page.reload();
  // Four wrong tries, each dismissed with OK and leaving the dots empty. The restart falls after
  // the second, so two tries lie before it and two after it, and the one below the loop is the
  // fifth.
  for (let wrong = 1; wrong < 5; wrong += 1) {
    await typePin(page, '1111');
    await button(page, 'OK').click();
    await expect(page.getByTestId('dot-filled')).toHaveCount(0);
    // A restart gives nobody new tries.
    if (wrong === 2) await page.reload();
  }
  await typePin(page, '1111');
  // The fifth try leads straight to the login without a message to dismiss, and the reload shows
  // that the session has really ended.
  await expect(page.getByTestId('login-button')).toBeVisible();
  await page.reload();
  await expect(page.getByTestId('login-button')).toBeVisible();
});

test('a link from outside asks behind the lock before it ends a session', async ({ page }) => {
  await openSecuritySettings(page);
  await page.getByTestId('pin-switcher').click();
  await typePin(page, '2580');
  // A second PIN that differs is refused. One more 2580 is then enough, so the first entry is kept
  // and the confirmation alone is asked for again.
  await typePin(page, '2581');
  await expect(page.getByText(/The two PINs do not match/)).toBeVisible();
  await typePin(page, '2580');
  await expect(page.getByTestId('change-pin-button')).toBeVisible();

  const question = page.getByText('Log out?');
  // The order matters: "Cancel" keeps the session, which the second round needs in order to meet
  // the lock again, while "Log Out" ends it.
  for (const answer of ['Cancel', 'Log Out']) {
    await page.goto('/onboaring?email=nora@demo.example&code=246801');
    await expect(page.getByText('Enter your PIN')).toBeVisible();
    // The address is already bare while the lock still shows, so the email and code of the link no
    // longer stand in it.
    await expect(page).toHaveURL(/\/$/);
    // Whoever can't enter the PIN must not get to see the question, let alone answer it.
    await expect(question).toBeHidden();
    await typePin(page, '2580');
    await expect(question).toBeVisible();
    await button(page, answer).click();
    // After "Cancel" the menu has to be there, and after "Log Out" the same line demands that it
    // is gone.
    await expect(menu(page)).toBeVisible({ visible: answer === 'Cancel' });
  }
  // Nora has an account already, and proves that it is hers.
  await expect(page.getByText('Kestrowane Account')).toBeVisible();
});

test('codes by SMS can be switched on again when the answer to "off" was lost', async ({ page, request }) => {
  await logOut(page);
  await signIn(page, 'sam');
  // A locator is looked up anew at each use, so this one serves the sign-in and later the settings
  // page.
  const code = page.getByTestId('pincode-input');
  await code.fill(await newestCode(request));
  await button(page, 'Next').click();
  await openSecuritySettings(page);
  const toggle = page.getByRole('switch', { name: 'Two factor authentication' });
  await expect(toggle).toBeChecked();

  // The service carries out the change and then answers 502, so the page has to find out that the
  // codes are off in spite of the error.
  await setFaults(request, { path: '/user/confirmmobilenumber', status: 502, afterwards: true, times: 1 });
  await page.getByTestId('two-factor-auth-switcher').click();
  await expect(code).toBeVisible();
  await code.fill(await newestCode(request));
  await button(page, 'Next').click();
  await button(page, 'OK').click();
  await expect(toggle).not.toBeChecked();
  await page.getByTestId('two-factor-auth-switcher').click();
  // Being asked for a phone number shows that the press started switching on, and did not try to
  // switch off a second time.
  await expect(page.getByLabel('Phone')).toBeVisible();
});

test('once switched on, a sign-in asks for the newest code by SMS', async ({ page, request }) => {
  const code = page.getByTestId('pincode-input');
  await openSecuritySettings(page);
  await page.getByTestId('two-factor-auth-switcher').click();
  await page.getByLabel('Phone').fill('+61400000999');
  await button(page, 'Enable').click();
  await expect(code).toBeVisible();
  await code.fill(await newestCode(request));
  await button(page, 'Next').click();
  await expect(page.getByRole('switch', { name: 'Two factor authentication' })).toBeChecked();

  await button(page, 'Back').click();
  await button(page, 'Back').click();
  await logOut(page);
  await signIn(page);
  await expect(code).toBeVisible();
  // The codes sent so far are kept for two uses: to count the new ones, and to try the outdated
  // one below.
  const before = await sentCodes(request);
  // Holding the answer back keeps the first click unfinished while the second one comes, and a
  // single new code may result from both.
  const letThrough = await hold(page, '/user/login/');
  await page.getByText('Resend the code').dblclick();
  letThrough();
  await expect(page.getByText('A new code is on its way')).toBeVisible();
  expect(await sentCodes(request)).toHaveLength(before.length + 1);

  // This code was valid until the resend. It has to be refused now, since the newest one alone
  // counts.
  await code.fill(before.at(-1)!);
  await button(page, 'Next').click();
  await expect(page.getByText('The code is wrong. Please try again.')).toBeVisible();
  await button(page, 'OK').click();
  // The wrong one is out of sight under the dots, and whoever begins anew types over it.
  await code.click();
  // One Backspace empties all the dots, not just the last.
  await page.keyboard.press('Backspace');
  await expect(page.getByTestId('dot-filled')).toHaveCount(0);
  await page.keyboard.type(await newestCode(request));
  await button(page, 'Next').click();
  await expect(menu(page)).toBeVisible();
});
