import { expect, type APIRequestContext, type Page } from '@playwright/test';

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
