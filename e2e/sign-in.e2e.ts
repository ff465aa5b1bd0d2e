/*
 * Signs in through the login page in the ways the app offers (password, code, single sign-on,
 * employee code) and checks what the person sees, what stays in the browser's storage and what the
 * server was asked. Faults set on the test server and requests held back create the failures and
 * the unlucky timing. Several tests sign out or reload as well, because a session has to survive
 * the reload and end with the sign-out.
 */
import type { Page } from '@playwright/test';

import {
  asked,
  button,
  expect,
  hold,
  logOut,
  menu,
  PASSWORD,
  newestCode,
  setFaults,
  signIn,
  test,
} from './helpers';

/** Opens the side menu, which says who is signed in and where. */
async function expectToWorkAt(page: Page, person: string, company: string) {
  // Leaves the menu open, and callers build on that: they go on to click the logout button or the
  // company name inside it.
  await menu(page).click();
  await expect(page.getByTestId('side-menu-name')).toHaveText(person);
  await expect(page.getByTestId('side-menu-instance')).toHaveText(company);
}

/**
 * The spread turns the storage into a plain object, which can be passed from the browser to the
 * test.
 */
const stored = (page: Page) => page.evaluate(() => ({ ...localStorage }) as Record<string, string>);

test('a password opens the company, also after a reload; signing out leaves nothing behind', async ({
  page,
  request,
}) => {
  await signIn(page, 'ava');
  await expect(menu(page)).toBeVisible();
  await page.reload();
  await expectToWorkAt(page, 'Ava Brooks', 'Harbour Kitchen');

  // Read before the sign-out, which removes it from storage; it is needed below to ask the server
  // about the ended session.
  const token = (await stored(page))['kestrowane-secure.centralApiSessionToken']!;
  await page.getByTestId('logout-button').click();
  await expect(page.getByTestId('username-field')).toHaveValue('ava@demo.example');
  await expect(page.getByTestId('password-field')).toHaveValue('');
  // The list is exact, so any further key that outlives a sign-out fails here. The e-mail address
  // is among those that stay, in line with the username field still being filled in.
  expect(Object.keys(await stored(page)).sort()).toEqual([
    'clock24.en-AU',
    'kestrowane-device.id',
    'kestrowane.deviceLanguage',
    'kestrowane.sessionsCount',
    'kestrowane.startDayTimestamp',
    'kestrowane.userEmail',
  ]);
  // The old token gets a 401, which shows that the session ended on the server and was not just
  // forgotten by the browser.
  const list = await request.get('/central/ap/user/instancelist', { headers: { sessiontoken: token } });
  expect(list.status()).toBe(401);
  await page.reload();
  await expect(page.getByTestId('login-button')).toBeVisible();
});

test('a service that is down at the start ends no session', async ({ page, request }) => {
  await signIn(page, 'ava');
  await expect(menu(page)).toBeVisible();
  // One service answers with an error, the other with a 200 whose body is a web page instead of
  // data. Neither may be taken for a session that has ended.
  for (const fault of [
    { path: '/user/instancelist', status: 500, body: { message: 'Out of order.' } },
    { path: '/account/GetProfile', status: 200, body: '<html>Hotel Wi-Fi</html>' },
  ]) {
    // Without `times` the fault lasts through the reload until the empty call below clears it, so
    // "Try again" then meets a working service.
    await setFaults(request, fault);
    await page.reload();
    await expect(page.getByRole('alert')).toHaveText(/^(Out of order|Sorry, an error occurred)/);
    await setFaults(request);
    await button(page, 'Try again').click();
    await expect(menu(page)).toBeVisible();
  }
});

test('back while a code is checked leads to the login page, where somebody else can sign in', async ({
  page,
  request,
}) => {
  await signIn(page, 'sam');
  await expect(page.getByTestId('pincode-input')).toBeVisible();
  // Keeps the check of the code pending, so that going back really happens in the middle of it.
  const letThrough = await hold(page, '/user/authorisesession');
  await page.getByTestId('pincode-input').fill(await newestCode(request));
  // Starts listening before the request is let through; begun after that, it could miss the
  // answer.
  const answer = page.waitForResponse(/authorisesession/);
  await button(page, 'Next').click();
  await page.goBack();
  await expect(page.getByTestId('login-button')).toBeVisible();
  // The login page may show before the logout request has been recorded, so this asks repeatedly.
  await expect.poll(() => asked(request, '/user/logout')).toHaveLength(1);
  // The late answer for sam has to arrive before ava signs in, to show that it does not bring the
  // abandoned session back.
  letThrough();
  await answer;
  await signIn(page, 'ava');
  await expectToWorkAt(page, 'Ava Brooks', 'Harbour Kitchen');
});

test('somebody of the other region is found there, and the app stays with it', async ({ page, request }) => {
  await signIn(page, 'lena');
  await expect(menu(page)).toBeVisible();
  const logins = await asked(request, '/user/login/');
  // Index 2 of the split path is the region: "/central/ap/user/login/" splits into "", "central",
  // "ap" and so on. The order counts too: "ap" is asked first and does not know her, then "eu"
  // does.
  expect(logins.map(({ path, status }) => [path.split('/')[2], status])).toEqual([
    ['ap', 404],
    ['eu', 200],
  ]);
  await logOut(page);
  await expect(page.getByTestId('region-selector')).toContainText('EU');
});

test('with several companies one is chosen, and changed from the menu', async ({ page, request }) => {
  await signIn(page, 'ben');
  await expect(page.getByText('Select a company')).toBeVisible();
  await page.getByText('Northside Care').click();
  await button(page, 'Next').click();
  await expectToWorkAt(page, 'Ben Carter', 'Northside Care');
  await expect(page.getByText('CoronaVirus Health Check')).toBeVisible();

  // Uses the menu that the check above has left open.
  await page.getByTestId('side-menu-instance').click();
  await page.getByText('Events, Waiter').click();
  await expect(page.getByTestId('side-menu-instance')).toHaveText('Harbour Kitchen');
  await expectToWorkAt(page, 'Ben Carter', 'Harbour Kitchen');
  await expect(page.getByText('CoronaVirus Health Check')).toBeHidden();
  await page.getByTestId('side-menu-instance').click();
  // The other job at the same company is still there.
  await expect(page.getByText('Kitchen, Cook')).toBeVisible();

  // Each company saw only its own token, and none was refused.
  const calls = (await asked(request)).filter(({ path }) => path.startsWith('/tenant/'));
  expect(calls.filter(({ status }) => status === 401)).toEqual([]);
  const tokens = (company: string) =>
    new Set(calls.filter(({ path }) => path.includes(company)).map(({ headers }) => headers.sessiontoken));
  // The set holds the different tokens sent to one company, so 1 means the same one on all its
  // calls. A call without the header would add undefined and raise the size to 2.
  expect(tokens('northside').size).toBe(1);
  expect(tokens('harbour').size).toBe(1);
});

test('single sign-on goes through the company’s own page and ends with the sign-out', async ({
  page,
  context,
}) => {
  // The company's page opens in a new tab; waiting for it begins before the click so that the
  // event is not missed.
  const opened = context.waitForEvent('page');
  await page.goto('/');
  await page.getByText('Log in with SSO').click();
  await (await opened).getByRole('button', { name: 'Continue as sol@demo.example' }).click();
  await expect(menu(page)).toBeVisible();
  await page.reload();
  await logOut(page);
  await expect(page.getByTestId('login-button')).toBeVisible();
  // The key is given as an array because a plain string with a dot would be read as a path into
  // nested objects.
  expect(await stored(page)).not.toHaveProperty(['kestrowane-secure.ssoSession']);
});

test('an employee code that is missing is asked for until it is right', async ({ page }) => {
  await signIn(page, 'ella');
  const code = page.getByRole('textbox', { name: 'Employee code' });
  await code.fill('H-1');
  await button(page, 'Next').click();
  await expect(page.getByRole('alert')).toHaveText(
    'This employee code is wrong. Please check it and try again.',
  );
  await button(page, 'OK').click();
  await code.fill('H-1008');
  await button(page, 'Next').click();
  await expect(menu(page)).toBeVisible();
});

test('whatever goes wrong is said in plain words, and what was typed stays', async ({
  page,
  context,
  request,
}) => {
  const general = 'Sorry, an error occurred while processing your request.';
  const login = { path: '/user/login/' };
  // A row names only what differs from a good sign-in: the person falls back to ava and the
  // password to the right one.
  const failures: { person?: string; password?: string; fault?: object; says: string }[] = [
    { password: 'Sunset-6pm', says: 'The e-mail address or the password is wrong.' },
    { person: 'nobody', says: 'We do not know this e-mail address.' },
    { fault: { ...login, drop: true }, says: 'Please check your internet connection.' },
    { fault: { ...login, status: 502, body: '<html>Bad gateway</html>' }, says: general },
    { fault: { ...login, status: 200, body: '<html>Hotel Wi-Fi</html>' }, says: general },
    { fault: { path: '/account/GetProfile', status: 200, body: '<html>Hotel Wi-Fi</html>' }, says: general },
  ];
  for (const { person = 'ava', password = PASSWORD, fault, says } of failures) {
    // A row without a fault passes none, which leaves the server answering normally.
    await setFaults(request, ...(fault ? [fault] : []));
    await signIn(page, person, password);
    await expect(page.getByRole('alert')).toHaveText(says);
    await button(page, 'OK').click();
    await expect(page.getByTestId('username-field')).toHaveValue(`${person}@demo.example`);
    await expect(page.getByTestId('password-field')).toHaveValue(password);
  }

  await setFaults(request);
  // The alert appears and the button is disabled with nothing clicked, so the app has to notice
  // the lost connection by itself.
  await context.setOffline(true);
  await expect(page.getByRole('alert')).toHaveText('Please check your internet connection.');
  await expect(page.getByTestId('login-button')).toBeDisabled();
  await context.setOffline(false);
  // The fields still hold the login of the last row, ava with the right password, so one click is
  // enough once the line is back.
  await page.getByTestId('login-button').click();
  await expect(menu(page)).toBeVisible();
});
