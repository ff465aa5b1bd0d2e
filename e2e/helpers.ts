import { expect, type APIRequestContext, type Locator, type Page } from '@playwright/test';

export const PASSWORD = 'Sunrise-6am';

/** On the login page, as one of the demo's people. */
export async function signIn(page: Page, person = 'ava', password = PASSWORD) {
  await page.getByTestId('username-field').fill(`${person}@demo.example`);
  await page.getByTestId('password-field').fill(password);
  await page.getByTestId('login-button').click();
}

export const menu = (page: Page) => page.getByTestId('nav-menu-button');

export async function openSettings(page: Page) {
  await menu(page).click();
  await page.getByTestId('settings-button').click();
}

export interface Call {
  path: string;
  status: number;
  headers: Record<string, string>;
  body: any;
}

/** What reached the service since the last reset. */
export const asked = async (request: APIRequestContext): Promise<Call[]> =>
  (await request.get('/_demo/requests')).json();

/** The codes that were sent by SMS and e-mail, the newest last. */
export const sentCodes = async (request: APIRequestContext): Promise<string[]> =>
  (await (await request.get('/_demo/outbox')).json()).map(({ code }: { code: string }) => code);

/** What goes wrong from now on; an empty list ends it. */
export const setFaults = (request: APIRequestContext, ...faults: object[]) =>
  request.put('/_demo/faults', { data: faults });

/** A camera that shows a test picture, and no question about it. */
export const withCamera = {
  permissions: ['camera'],
  launchOptions: {
    executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium',
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
};

/** Pages below the one that shows stay in the document, without a role. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
export const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });

/** Answers a question on the page that it opens. */
export async function pick(page: Page, question: RegExp, answer: string) {
  await button(page, question).click();
  await page.getByRole('radio', { name: answer, exact: true }).click();
  await expect(button(page, question)).toContainText(answer);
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

/** In the strip of days above a list. */
export const openYesterday = async (page: Page) => {
  const name = await page.evaluate(() => {
    const day = new Date();
    day.setDate(day.getDate() - 1);
    return day.toLocaleDateString('en-GB', { weekday: 'long', day: 'numeric', month: 'long' });
  });
  const day = page.getByRole('button', { name: name.replace(',', '') });
  await expect(page.getByTestId('calendar-header-text')).toBeVisible();
  if (!(await day.isVisible())) await page.getByTestId('calendar-left-arrow-button').click();
  await day.click();
};
