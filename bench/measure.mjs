import { spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { createInterface } from 'node:readline';
import { gzipSync } from 'node:zlib';

import { chromium } from 'playwright-core';

import { findBrowser, root } from '../scripts/tools.mjs';
import * as scripts from './pageScripts.mjs';

const SLOWER = 4;
const account = { email: 'ava@demo.example', password: 'Sunrise-6am' };
const phone = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true, locale: 'en-AU' };

/** Compiled code comes and goes, and would hide what a page keeps. */
export const withoutCompiler = ['--no-opt', '--no-maglev', '--no-sparkplug'];

/** Serves the built apps and opens a browser, for as long as `work` runs. */
export async function withBrowser(work, engineFlags = []) {
  const server = spawn(process.execPath, ['--import', 'tsx', 'bench/serve.ts'], {
    cwd: root,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  let browser;
  try {
    const addresses = await new Promise((resolve, reject) => {
      createInterface(server.stdout).once('line', (line) => resolve(JSON.parse(line)));
      server.once('exit', () => reject(new Error('The service for the benchmark ended.')));
    });
    browser = await chromium.launch({
      executablePath: await findBrowser(),
      args: [`--js-flags=${['--expose-gc', ...engineFlags].join(' ')}`, '--enable-precise-memory-info'],
    });
    return await work(browser, addresses);
  } finally {
    await browser?.close();
    server.kill();
  }
}

export async function withPage(browser, { before = [], ...options }, work) {
  const context = await browser.newContext({ ...phone, ...options });
  try {
    const page = await context.newPage();
    for (const script of before) await page.addInitScript(script);
    return await work(page, context);
  } finally {
    await context.close();
  }
}

/** One launch in a browser that knows nothing yet but `storageState`: until when, and with which scripts. */
const launch = (browser, url, isUsable, { storageState, slower = 1 } = {}) =>
  withPage(browser, { storageState, before: [isUsable, scripts.watchStart] }, async (page, context) => {
    const session = await context.newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: slower });
    await page.goto(url, { waitUntil: 'commit' });
    const start = await page.waitForFunction(() => globalThis.start, undefined, { timeout: 60_000 });
    return start.jsonValue();
  });

export async function signIn(page, url) {
  await page.goto(url);
  await page.getByTestId('username-field').fill(account.email);
  await page.getByTestId('password-field').fill(account.password);
  await page.getByTestId('login-button').click();
  await page.getByTestId('username-field').waitFor({ state: 'detached' });
  await page.waitForFunction(() => globalThis.isUsable());
}

const sessionOf = (browser, url) =>
  withPage(browser, { before: [scripts.isSessionShown] }, async (page, context) => {
    await signIn(page, url);
    return context.storageState();
  });

/** Compressed bytes of the scripts that a launch loads until its first page can be used. */
export async function measureCode(browser, { app, empty }) {
  const compressed = (place, { scripts: names }) =>
    names.reduce((sum, name) => sum + gzipSync(readFileSync(path.join(root, 'dist', place, name))).length, 0);
  return {
    ours: compressed('web', await launch(browser, app, scripts.isLoginUsable)),
    base: compressed('bench/empty/web', await launch(browser, empty, scripts.isTextShown)),
  };
}

/** One turn: a launch of each kind, with a slow processor. */
export async function prepareStarts(browser, { app, empty }) {
  const storageState = await sessionOf(browser, app);
  const slower = SLOWER;
  const at = async (...args) => (await launch(browser, ...args)).at;
  return async () => ({
    empty: await at(empty, scripts.isTextShown, { slower }),
    login: await at(app, scripts.isLoginUsable, { slower }),
    session: await at(app, scripts.isSessionShown, { slower, storageState }),
    shift: await at(app, scripts.isShiftShown, { slower, storageState }),
  });
}

const openLab = async (page, url, part) => {
  await page.goto(`${url}/?part=${part}`);
  await page.waitForFunction(() => globalThis.lab?.isReady);
};

/** Components drawn by a digit in one field of a timesheet; most of the page has nothing to do with it. */
async function drawnByTyping(page) {
  await page.getByTestId('ess-timesheets-tab').click();
  await page.getByTestId('timesheet').first().click();
  await page.getByRole('button', { name: /^Allowances/ }).click();
  await page.getByText('add an allowance').click();
  const field = page.getByRole('textbox', { name: /^Quantity/ });
  await field.click();
  await field.press('1');
  await page.waitForTimeout(1000);
  await page.evaluate(() => void (globalThis.drawn.length = 0));
  await field.press('2');
  await page.waitForTimeout(100);
  return page.evaluate(() => [...globalThis.drawn]);
}

/** Components drawn again after actions that change what no open page reads, by page. */
export const measureRedraws = (browser, { lab }) =>
  withPage(browser, { before: [scripts.countDrawn, scripts.isSessionShown] }, async (page) => {
    const drawnAgain = async () => {
      // Whatever the page itself still does comes to rest first.
      await page.waitForTimeout(1500);
      return page.evaluate(async () => {
        const { store, actionTypes } = globalThis.lab;
        const tries = [];
        for (let turn = 0; turn < 3; turn++) {
          const before = store.getState();
          globalThis.drawn.length = 0;
          store.dispatch({ type: 'NOBODYS' });
          store.dispatch({ type: actionTypes.SET_UNIQUE_DEVICE_ID, id: `${Math.random()}` });
          if (store.getState() === before) throw new Error('The actions changed nothing.');
          await new Promise((resolve) => setTimeout(resolve, 50));
          tries.push([...globalThis.drawn]);
        }
        // A page that counts seconds may draw by itself at the very moment.
        return tries.sort((a, b) => a.length - b.length)[0];
      });
    };
    await openLab(page, lab, 'app');
    await page.getByTestId('username-field').waitFor();
    const login = await drawnAgain();
    await signIn(page, `${lab}/?part=app`);
    const show = (title) =>
      page.evaluate((name) => {
        const { navigator, pages } = globalThis.lab;
        navigator.resetTo({ ...pages[name] });
      }, title);
    await show('MessagesPage');
    const messages = await drawnAgain();
    await show('ClockingPage');
    const clocking = await drawnAgain();
    return { login, messages, clocking, typing: await drawnByTyping(page) };
  });

export const prepareStore =
  (browser, { lab }) =>
  async () =>
    withPage(browser, {}, async (page) => {
      await openLab(page, lab, 'store');
      return page.evaluate(() => globalThis.lab.measure());
    });

/** Kilobytes in use after everything that can go has gone. */
const heapOf = (page) =>
  page.evaluate(async () => {
    for (let turn = 0; turn < 4; turn++) {
      await new Promise((resolve) => setTimeout(resolve, 50));
      globalThis.gc();
    }
    return performance.memory.usedJSHeapSize / 1024;
  });

/** Opens the list of that kind with few and with many rows, and scrolls through so many screens of the latter. */
export const prepareLists =
  (browser, { lab }, { kind, few, many, screens }) =>
  async () =>
    withPage(browser, {}, async (page) => {
      await openLab(page, lab, 'list');
      const open = (count) => page.evaluate((args) => globalThis.lab.open(...args), [kind, count]);
      const close = () => page.evaluate(() => globalThis.lab.close());
      const visit = async (count) => {
        const time = await open(count);
        await close();
        return time;
      };
      // The first lists also pay for compiling.
      for (const count of [few, many, few, many, few, many]) await visit(count);
      const times = { few: await visit(few), many: await visit(many) };
      const scroll = async () => {
        await open(many);
        const rows = await page.evaluate((most) => globalThis.lab.scroll(most), screens);
        await close();
        return { rows, heap: await heapOf(page) };
      };
      const first = await scroll();
      const second = await scroll();
      return { ...times, rows: second.rows, growth: second.heap - first.heap };
    });

/** Kilobytes that stay after each hundred visits, in and out, of pages with a list and with fields. */
export const measureVisits = (browser, { lab }) =>
  withPage(browser, { before: [scripts.isSessionShown] }, async (page) => {
    await signIn(page, `${lab}/?part=app`);
    const visit = (count) =>
      page.evaluate(async (times) => {
        const { navigator, pages } = globalThis.lab;
        const titles = ['Languages', 'SecuritySettings', 'ClockingPage', 'PersonalDetails'];
        for (let turn = 0; turn < times; turn++) {
          navigator.push({ ...pages[titles[turn % titles.length]] });
          await new Promise((resolve) => setTimeout(resolve, 120));
          navigator.pop();
          await new Promise((resolve) => setTimeout(resolve, 120));
        }
      }, count);
    await visit(100);
    const levels = [await heapOf(page)];
    for (let turn = 0; turn < 2; turn++) {
      await visit(100);
      levels.push(await heapOf(page));
    }
    return levels;
  });
