/*
 * Tests in a browser what surrounds the pages: where a start lands, tabs, menu and history,
 * titles, keyboard focus, the lock, a lost connection and notifications. Small helpers sign in,
 * leave the app, enter the PIN and send a push, and the tests combine them. The lock needs an
 * order: `signInWithPin` stores a PIN and restarts the app, and from then on `leaveAndReturn`
 * brings the lock back and `enterPin` opens it. Pushes and faults go to the service through
 * `request`, outside the page.
 */
import type { APIRequestContext, Page } from '@playwright/test';

import * as helpers from './helpers';
import { button, expect, hold, logOut, menu, openMenu, openSettings, setFaults, test } from './helpers';

/**
 * Several titles can exist at once, so this picks by text. `hasText` is content with a part of it
 * and ignores case.
 */
const heading = (page: Page, name: string) => page.getByTestId('nav-title').filter({ hasText: name });

async function signIn(page: Page, person = 'ava') {
  // The wait that follows keeps a reload or a click in a test from cutting into the sign-in.
  await helpers.signIn(page, person);
  await expect(heading(page, 'Messages')).toBeVisible();
}

/** As if the phone's owner looked at another app for a moment. */
async function leaveAndReturn(page: Page, meanwhile = async () => {}) {
  const show = (state: string) =>
    page.evaluate((value) => {
      // An own property hides the browser's getter. It has to be `configurable`, or the second
      // call, for `visible`, would throw when it defines the property again.
      Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => value });
      // The tab never really changes, so the browser wouldn't send this event by itself.
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await show('hidden');
  await meanwhile();
  await show('visible');
}

async function signInWithPin(page: Page) {
  await signIn(page);
  // Writes the PIN straight into the storage instead of going through the settings. This needs the
  // app's page to be open, as storage belongs to its origin, and the reload makes the app start
  // locked.
  await page.evaluate(() => {
    localStorage.setItem('kestrowane.isPincodeEnabled', 'true');
    localStorage.setItem('kestrowane.pincode', '1357');
  });
  await page.reload();
  await enterPin(page);
}

async function enterPin(page: Page) {
  await expect(page.getByText('Enter your PIN')).toBeVisible();
  for (const digit of '1357') await page.getByTestId(`pin-key-${digit}`).click();
  // No key confirms the PIN: the lock has to go by itself after the fourth digit.
  await expect(page.getByText('Enter your PIN')).toBeHidden();
}

const pushRosterChange = (request: APIRequestContext) =>
  helpers.push(request, {
    title: 'Your roster has changed',
    message: 'Have a look at Wednesday.',
    badge: 3,
    payload: { Route: { Type: 9, Value: ['2026-03-04T08:00:00'] } },
  });

test('a start finds its way to the login page, and later to where the session begins', async ({ page }) => {
  await signIn(page, 'mia');
  await page.reload();
  await expect(heading(page, 'Messages')).toBeVisible();

  await openMenu(page, 'switch-to-mss');
  await expect(heading(page, 'Dashboard')).toBeVisible();
  // The same person landed on Messages after the first reload, so the app has to remember the
  // switch to the manager's side.
  await page.reload();
  await expect(heading(page, 'Dashboard')).toBeVisible();
  await expect(page.getByTestId('mss-attendance-tab')).toBeVisible();

  await logOut(page);
  await expect(page.getByTestId('login-button')).toBeVisible();
  await page.reload();
  await expect(page.getByTestId('login-button')).toBeVisible();
});

test('pages are reached by tabs and menu, and left by the arrow and the back button', async ({ page }) => {
  await signIn(page);
  await page.getByTestId('ess-calendar-tab').click();
  await expect(page.getByRole('tab', { name: 'Calendar' })).toHaveAttribute('aria-selected', 'true');

  await openSettings(page);
  await expect(heading(page, 'Settings')).toBeVisible();
  await expect(page.getByTestId('logout-button')).toBeHidden();
  await expect(page.getByTestId('employee-tabs')).toBeHidden();
  await page.getByTestId('nav-back-arrow-button').click();
  await expect(heading(page, 'Calendar')).toBeVisible();

  await openSettings(page);
  await page.goBack();
  await expect(heading(page, 'Calendar')).toBeVisible();

  await menu(page).click();
  await expect(page.getByTestId('logout-button')).toBeVisible();
  // An open menu counts as a step in the history: going back closes it and leaves the page below
  // where it was.
  await page.goBack();
  await expect(page.getByTestId('logout-button')).toBeHidden();
  await expect(heading(page, 'Calendar')).toBeVisible();
});

test('each page is named, in the title of the window and by a screen reader', async ({ page }) => {
  await signIn(page);
  await expect(page).toHaveTitle(/Messages – Kestrowane$/);
  await page.evaluate(() => {
    // Collects the announcements in order. The list hangs on `window` so that later `evaluate`
    // calls can read it, and a reload would lose it.
    const read: (string | null)[] = ((window as any).read = []);
    const place = document.querySelector('body > [aria-live]')!;
    const listen = (changes: MutationRecord[]) =>
      changes.forEach(({ addedNodes }) => addedNodes.forEach((line) => read.push(line.textContent)));
    new MutationObserver(listen).observe(place, { childList: true, subtree: true });
  });
  const names: string[] = [];
  // A page that is left at once is not read out: nobody could hear of it in time.
  const isAt = async (name: string) => {
    names.push(name);
    // Allows for a count of unread messages in front and the app's name behind, so `Settings` also
    // matches when the title starts with `(2) `.
    await expect(page).toHaveTitle(new RegExp(`^(\\(\\d\\) )?${name}( – Kestrowane)?$`));
    // Compares the whole list so far, so a page that is read out twice, or one too many, fails as
    // well.
    await expect.poll(() => page.evaluate(() => (window as any).read)).toEqual(names);
  };
  await openSettings(page);
  await isAt('Settings');
  await page.goBack();
  await isAt('Messages');
  // Its bar shows a search in place of the name.
  await page.getByTestId('ess-timesheets-tab').click();
  await isAt('Timesheets');
  await page.getByTestId('timesheets-add-button').click();
  await isAt('New Timesheet');
  await button(page, 'Details').click();
  await button(page, /^Location/).click();
  await isAt('Location');
  await page.goBack();
  await isAt('New Timesheet');
  await page.goBack();
  await isAt('Timesheets');
  await logOut(page);
  await isAt('Kestrowane');
});

test('a page with a field that takes the focus slides in like any other', async ({ page }) => {
  // Has to be in place before the page loads. Scroll events of elements don't bubble, hence the
  // capturing listener, and `||=` keeps a single sideways scroll on record even if it is undone.
  await page.addInitScript(() => {
    document.addEventListener(
      'scroll',
      ({ target }) => ((window as any).wasPushed ||= target instanceof Element && target.scrollLeft > 0),
      true,
    );
  });
  await page.goto('/?email=maya@demo.example&code=112358');
  await expect(page.getByRole('textbox', { name: 'Create Password' })).toBeFocused();
  // Playwright hovers once the button has stopped moving, so this waits for the end of the slide
  // before the result is read.
  await button(page, 'Next').hover();
  expect(await page.evaluate(() => (window as any).wasPushed)).toBeFalsy();
});

test('without a mouse, the menu keeps the keyboard to itself and gives it back', async ({ page }) => {
  await signIn(page);
  await menu(page).press('Enter');
  // All that the menu has, and around again.
  for (let press = 0; press < 15; press++) {
    await page.keyboard.press('Tab');
    await expect(page.getByTestId('pages').locator(':focus')).toHaveCount(0);
  }
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('logout-button')).toBeHidden();
  await expect(menu(page)).toBeFocused();

  await openSettings(page);
  await page.getByTestId('security-settings-button').press('Enter');
  await expect(page.getByTestId('pin-switcher')).toBeVisible();
  // A single Tab has to reach the button, so the focus must have moved to the new page when it
  // opened.
  await page.keyboard.press('Tab');
  await expect(page.getByTestId('change-password-button')).toBeFocused();
  await page.goBack();
  await expect(page.getByTestId('security-settings-button')).toBeFocused();
});

test('without a mouse, a row comes before what can be done with it, and Space chooses a tab', async ({
  page,
}) => {
  await signIn(page);
  const chat = page.getByTestId('chat').filter({ hasText: 'Tom Reid' });
  await chat.focus();
  await page.keyboard.press('Tab');
  await expect(button(page, 'Delete Tom Reid')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(chat).toBeHidden();
  // The other chat still shows, which tells a deleted row from a list that has gone altogether.
  await expect(page.getByTestId('chat').filter({ hasText: 'Kim Tran' })).toBeVisible();

  const notifications = page.getByRole('tab', { name: 'Notifications' });
  await notifications.press('Space');
  await expect(notifications).toHaveAttribute('aria-selected', 'true');
});

test('a browser that refuses its storage gets the app all the same', async ({ page }) => {
  await page.addInitScript(() => {
    for (const name of ['localStorage', 'sessionStorage']) {
      // The property itself throws, not just its methods, so even touching `window.localStorage`
      // fails. The script runs before the app's own code and so covers its first access.
      Object.defineProperty(window, name, {
        get() {
          throw new DOMException('The user blocks cookies.', 'SecurityError');
        },
      });
    }
  });
  await signIn(page);
});

test('an onboarding link opens the onboarding over the login page, once', async ({ page }) => {
  await page.goto('/onboaring?email=nora@demo.example&code=246801');
  await expect(page.getByText('Kestrowane Account')).toBeVisible();
  // The arrow goes one step back inside the onboarding, so the login page stays covered; the
  // button after it leads out.
  await page.getByTestId('nav-back-arrow-button').click();
  await expect(page.getByTestId('login-button')).toBeHidden();
  await button(page, 'Back').click();
  await expect(page.getByTestId('login-button')).toBeVisible();
  await page.reload();
  await expect(page.getByTestId('login-button')).toBeVisible();
});

test('what was typed outlives a lost connection and the lock', async ({ page, context, request }) => {
  // Listens before the sign-in, because the picture for the offline page may be fetched at any
  // time from then on. It has to have arrived before the connection is cut.
  const picture = page.waitForEvent('requestfinished', (sent) => sent.url().includes('internetConnection'));
  await signInWithPin(page);
  await page.getByTestId('ess-clockin-tab').click();
  await page.getByTestId('start-work-button').click();
  await page.getByTestId('finish-work-button').click();
  const comment = page.locator('textarea');
  await comment.fill('The dishwasher leaks');

  await picture;
  await context.setOffline(true);
  const offline = page.getByText('You are offline');
  await expect(offline).toBeVisible();
  // An `img` element can be visible without its picture; a natural width shows that the picture
  // was loaded.
  await expect(page.locator('img[src*="internetConnection"]')).toHaveJSProperty('naturalWidth', 660);
  await expect(comment).toBeHidden();
  // Trying again without a connection has to leave the offline page where it is.
  await button(page, 'Try again').click();
  await expect(offline).toBeVisible();
  await context.setOffline(false);
  await expect(offline).toBeHidden();
  await expect(comment).toHaveValue('The dishwasher leaks');

  // An error that was open lies under the lock, and one that comes meanwhile waits for the PIN.
  const fails = { path: '/clocking/EndWork', status: 500, body: { Message: 'No till report' } };
  await setFaults(request, fails);
  await page.getByTestId('clock-out-button').click();
  const error = page.getByText('No till report');
  await expect(error).toBeVisible();
  await leaveAndReturn(page);
  await enterPin(page);
  await button(page, 'OK').click();
  await expect(error).toBeHidden();

  const letThrough = await hold(page, fails.path);
  // Set up before the click, so that the answer can't be missed.
  const answer = page.waitForResponse(/EndWork/);
  await page.getByTestId('clock-out-button').click();
  await leaveAndReturn(page);
  // The lock has to be up before the request is let through, as the error is meant to arrive
  // beneath it.
  await expect(page.getByText('Enter your PIN')).toBeVisible();
  letThrough();
  // Without this wait, the check that no error shows could pass merely because the answer hadn't
  // come yet.
  await answer;
  await expect(error).toBeHidden();
  await enterPin(page);
  await expect(error).toBeVisible();
  await button(page, 'OK').click();
  await expect(comment).toHaveValue('The dishwasher leaks');
});

test('a notification shows a banner, and a tap opens its page', async ({ page, request }) => {
  await signIn(page);
  const banner = button(page, 'Your roster has changed');
  await pushRosterChange(request);
  await expect(banner).toBeVisible();
  // The service counts unread messages meanwhile, and whichever number came last stands there.
  await expect(page).toHaveTitle(/^\(\d\)/);
  // Nobody taps it this time: the banner goes away by itself, which is why a second push follows
  // for the tap.
  await expect(banner).toBeHidden();

  await pushRosterChange(request);
  await banner.click();
  await expect(banner).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Calendar' })).toHaveAttribute('aria-selected', 'true');
});

test('under the lock, a tapped notification opens nothing before the PIN', async ({ page, request }) => {
  await signInWithPin(page);
  await leaveAndReturn(page, async () => {
    // Runs while the app counts as hidden: a cover lies over the page then, and the PIN is asked
    // for on return.
    await expect(page.getByTestId('lock-cover')).toBeVisible();
  });
  await expect(page.getByText('Enter your PIN')).toBeVisible();
  await pushRosterChange(request);
  await button(page, 'Your roster has changed').click();
  await expect(page.getByText('Enter your PIN')).toBeVisible();
  // No page title may show through, neither that of the page left behind nor that of the
  // notification's page.
  await expect(page.getByTestId('nav-title')).toBeHidden();
  await enterPin(page);
  // The tap isn't lost: the app keeps it and opens the calendar once the PIN is right.
  await expect(page.getByRole('tab', { name: 'Calendar' })).toHaveAttribute('aria-selected', 'true');
});
