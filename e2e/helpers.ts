import { expect, test as base, type APIRequestContext, type Locator, type Page } from '@playwright/test';

export { expect };

export const PASSWORD = 'Sunrise-6am';

interface Fixtures {
  freshWorld: void;
  /** Signs somebody else in, on a phone of their own. */
  phoneOf: (person: string) => Promise<Page>;
}

/** Each journey begins with the demo's data as they were. */
export const test = base.extend<Fixtures>({
  freshWorld: [
    async ({ request }, run) => {
      await request.post('/_demo/reset');
      await run();
    },
    { auto: true },
  ],
  phoneOf: async ({ browser }, run) => {
    const phones: Page[] = [];
    await run(async (person) => {
      const phone = await browser.newPage();
      phones.push(phone);
      await signIn(phone, person);
      return phone;
    });
    await Promise.all(phones.map((phone) => phone.close()));
  },
});

/** Pages below the one that shows stay in the document, without a role. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
export const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });

/** As one of the demo's people; opens the app where it isn't open yet. */
export async function signIn(page: Page, person = 'ava', password = PASSWORD) {
  if (page.url() === 'about:blank') await page.goto('/');
  await page.getByTestId('username-field').fill(`${person}@demo.example`);
  await page.getByTestId('password-field').fill(password);
  await page.getByTestId('login-button').click();
}

export const menu = (page: Page) => page.getByTestId('nav-menu-button');

export async function openMenu(page: Page, entry: string) {
  await menu(page).click();
  await page.getByTestId(`${entry}-button`).click();
}

export const openSettings = (page: Page) => openMenu(page, 'settings');
export const logOut = (page: Page) => openMenu(page, 'logout');

/** Mia works as an employee too, so the manager's side is one press away. */
export async function signInAsManager(page: Page) {
  await signIn(page, 'mia');
  await openMenu(page, 'switch-to-mss');
}

/** Answers a question on the page that it opens. */
export async function pick(page: Page, question: RegExp, answer: string) {
  await button(page, question).click();
  await page.getByRole('radio', { name: answer, exact: true }).click();
  await expect(button(page, question)).toContainText(answer);
}

/** Ends a shift earlier than planned, which the app doubts. */
export async function clockOut(page: Page) {
  await page.getByTestId('finish-work-button').click();
  await page.getByTestId('clock-out-button').click();
  await button(page, 'Confirm').click();
  await button(page, /^Clock out$/).click();
  await expect(page.getByTestId('clock-out-button')).toBeHidden();
}

/** Presses a day of the calendar once its month has turned all the way; until then another one may lie there. */
export async function pressDay(day: Locator) {
  const week = day.locator('..');
  await expect.poll(async () => Math.abs((await week.boundingBox())?.x ?? NaN)).toBeLessThan(1);
  await day.click();
}

/** Asks for leave on a free day of next month, and answers which day it is. */
export async function askForDayOff(page: Page): Promise<string> {
  const month = page.getByTestId('calendar-month');
  const thisMonth = await month.innerText();
  await button(page, 'Next month').click();
  await expect(month).not.toHaveText(thisMonth);
  // Before its shifts have come, every day looks free.
  await expect(button(page, /^\w+ 1\d \w+, Roster/).first()).toBeVisible();
  const free = button(page, /^\w+ (1\d|2[0-7]) \w+$/).last();
  const day = (await free.getAttribute('aria-label'))!;
  await pressDay(free);
  await page.getByTestId('calendar-add-button').click();
  await page.getByTestId('apply-for-leave-button').click();
  await button(page, 'OK').click();
  return day;
}

/** Opens a row over its actions and presses one; a list that is drawn anew meanwhile closes the row again. */
export async function choose(page: Page, row: Locator, action: string) {
  const button = row.locator('xpath=ancestor::*[.//*[@role="button"][@aria-label]][1]').getByLabel(action);
  await expect(async () => {
    await row.scrollIntoViewIfNeeded();
    const { x, y, width } = (await row.boundingBox())!;
    await page.mouse.move(x + width - 20, y + 20);
    await page.mouse.down();
    await page.mouse.move(x + 20, y + 20, { steps: 5 });
    await page.mouse.up();
    await button.click({ timeout: 1500 });
  }).toPass();
}

/** Answers where a file comes from, and which one it is. */
export async function chooseDocument(page: Page, name: string) {
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Documents').click();
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
}

/** A level line, 100 points long, from 50 points right of and below the corner. */
export async function drawSignature(page: Page) {
  const pad = page.getByTestId('signature');
  const measure = async () => (await pad.boundingBox())!;
  await pad.waitFor();
  // Its page slides in from the right.
  const right = async () => (await measure()).x + (await measure()).width;
  await expect.poll(right).toBeLessThanOrEqual(page.viewportSize()!.width);
  const { x, y } = await measure();
  await page.mouse.move(x + 50, y + 50);
  await page.mouse.down();
  await page.mouse.move(x + 150, y + 50, { steps: 10 });
  await page.mouse.up();
}

/** In the strip of days above a list. */
export const openPastDay = async (page: Page, daysAgo: number) => {
  const name = await page.evaluate((days) => {
    const day = new Date();
    day.setDate(day.getDate() - days);
    return day.toLocaleDateString('en-GB', { weekday: 'long', day: 'numeric', month: 'long' });
  }, daysAgo);
  const day = button(page, name.replace(',', ''));
  await expect(page.getByTestId('calendar-header-text')).toBeVisible();
  if (!(await day.isVisible())) await page.getByTestId('calendar-left-arrow-button').click();
  await day.click();
};
export const openYesterday = (page: Page) => openPastDay(page, 1);

export interface Call {
  path: string;
  status: number;
  headers: Record<string, string>;
  body: any;
}

/** What reached the service in this journey; `path` is how the address ends. */
export const asked = async (request: APIRequestContext, path = ''): Promise<Call[]> =>
  ((await (await request.get('/_demo/requests')).json()) as Call[]).filter((call) =>
    call.path.endsWith(path),
  );

/** The codes that were sent by SMS and e-mail, the newest last. */
export const sentCodes = async (request: APIRequestContext): Promise<string[]> =>
  (await (await request.get('/_demo/outbox')).json()).map(({ code }: { code: string }) => code);

/** The first one may still be on its way. */
export async function newestCode(request: APIRequestContext): Promise<string> {
  await expect.poll(() => sentCodes(request)).not.toHaveLength(0);
  return (await sentCodes(request)).at(-1)!;
}

/** What goes wrong from now on; an empty list ends it. */
export const setFaults = (request: APIRequestContext, ...faults: object[]) =>
  request.put('/_demo/faults', { data: faults });

/** A line so slow that requests to `path` wait until the returned function is called. */
export async function hold(page: Page, path: string): Promise<() => void> {
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => (release = resolve));
  await page.route(`**${path}`, async (route) => {
    await isReleased;
    await route.continue();
  });
  return release;
}

interface Push {
  title: string;
  message: string;
  badge?: number;
  /** What the app is told beside the text: the page behind the notification, and numbers for its tabs. */
  payload: object;
}

export const push = (request: APIRequestContext, { payload, ...notification }: Push) =>
  request.post('/_demo/push', {
    data: { ...notification, data: { aps: { additionalPayload: JSON.stringify(payload) } } },
  });

export const withCamera = { permissions: ['camera'] };
