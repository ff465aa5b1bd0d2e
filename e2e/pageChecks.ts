import { expect, type Page } from '@playwright/test';
import axe from 'axe-core';

/** The pages don't tell their names, and a theme can't be changed on each: the app's store can do both. */
const findStore = (page: Page) =>
  page.evaluateHandle(() => {
    const root = document.getElementById('root')! as unknown as Record<string, any>;
    const container = root[Object.keys(root).find((key) => key.startsWith('__reactContainer'))!];
    const fibers = [container.stateNode.current];
    for (const fiber of fibers) {
      const store = fiber.memoizedProps?.store;
      if (store) return store;
      fibers.push(...[fiber.child, fiber.sibling].filter(Boolean));
    }
    throw new Error('The app has no store');
  });

/** As the page table calls the page that shows. */
export const shownPage = async (page: Page): Promise<string> =>
  (await findStore(page)).evaluate((store) => store.getState().routerReducer.route?.title);

export interface Look {
  theme: string;
  colors: Record<string, string>;
}

/** The app's themes with their colours, read off an app that starts with each. */
export async function readThemes(page: Page): Promise<Look[]> {
  const looks: Look[] = [];
  for (const theme of ['gelato', 'espresso']) {
    await page.goto('/');
    await page.evaluate((name) => localStorage.setItem('kestrowane.theme', name), theme);
    await page.reload();
    await expect(page.getByTestId('login-button')).toBeVisible();
    looks.unshift(await (await findStore(page)).evaluate((store) => store.getState().themeReducer));
    expect(looks[0]!.theme).toBe(theme);
  }
  return looks;
}

export const dress = async (page: Page, { theme, colors }: Look) =>
  (await findStore(page)).evaluate((store, look) => store.dispatch({ type: 'SET_THEME', ...look }), {
    theme,
    colors,
  });

/** Puts down what the browser calls an error from now on, with the page it happened on. */
export function listenToErrors(page: Page, report: (fault: string) => void) {
  page.on('pageerror', (error) => report(error.message));
  page.on('console', (message) => {
    const { url } = message.location();
    // Not everybody has a picture, and browsers call that an error.
    if (message.type() === 'error' && !url.includes('/Employee/Avatar')) report(`${message.text()} ${url}`);
  });
}

/** Nothing moves any more, and nothing is waited for. */
export async function waitUntilSettled(page: Page) {
  await expect(page.locator('[role=progressbar]:not([aria-valuenow]):visible')).toHaveCount(0);
  await page.evaluate(() =>
    Promise.allSettled(
      document
        .getAnimations()
        .filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity)
        .map(({ finished }) => finished),
    ),
  );
}

/**
 * Texts that can't be read to their end, neither as they stand nor after scrolling. A line of a row that opens
 * may end in dots: the page behind the row has all of it.
 */
export const findCutTexts = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const isCut = (text: Node) => {
      const range = document.createRange();
      range.selectNodeContents(text);
      const { left, right, top, bottom } = range.getBoundingClientRect();
      let [scrollsX, scrollsY] = [false, false];
      for (let parent = text.parentElement; parent; parent = parent.parentElement) {
        const { overflowX, overflowY } = getComputedStyle(parent);
        const frame = parent.getBoundingClientRect();
        scrollsX ||= /auto|scroll/.test(overflowX);
        scrollsY ||= /auto|scroll/.test(overflowY);
        const isWide = overflowX !== 'visible' && (left < frame.left - 1 || right > frame.right + 1);
        // The line box is higher than its letters; a high frame is a list that is held still for a moment.
        const isLow = overflowY !== 'visible' && frame.height < 200;
        const isHigh = isLow && (top < frame.top - 4 || bottom > frame.bottom + 4);
        if ((isWide && !scrollsX) || (isHigh && !scrollsY)) return true;
      }
      return !scrollsX && (left < -1 || right > innerWidth + 1);
    };
    const isPreview = (parent: Element) => {
      const row = parent.closest('button, [role=button]');
      const endsInDots = [parent, parent.parentElement!].some((element) => {
        const { textOverflow, webkitLineClamp } = getComputedStyle(element);
        return textOverflow === 'ellipsis' || webkitLineClamp !== 'none';
      });
      return endsInDots && !!row && row.textContent !== parent.textContent;
    };
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const cut: string[] = [];
    while (texts.nextNode()) {
      const { parentElement: parent, textContent } = texts.currentNode;
      const isShown =
        textContent?.trim() &&
        parent!.checkVisibility({ visibilityProperty: true, opacityProperty: true }) &&
        !parent!.closest('[inert], [aria-hidden=true], script, style, noscript');
      if (isShown && isCut(texts.currentNode) && !isPreview(parent!)) cut.push(textContent!);
    }
    for (const input of Array.from(document.querySelectorAll('input'))) {
      const isShown = input.checkVisibility({ visibilityProperty: true }) && !input.closest('[inert]');
      if (isShown && input.scrollWidth > input.clientWidth + 1) cut.push(input.value || input.placeholder);
    }
    return cut;
  });

/** A bar without a heading, or one whose heading runs into its buttons. */
export const findHeadingFaults = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const heading = document.querySelector('[data-testid=nav-title]');
    if (!heading) return [];
    if (!heading.textContent?.trim()) return ['no heading'];
    const { left, right } = heading.getBoundingClientRect();
    const bar = heading.closest('[data-testid=root]')!;
    const isHit = Array.from(bar.querySelectorAll('button, [role=button]')).some((control) => {
      const frame = control.getBoundingClientRect();
      return frame.left < right && left < frame.right;
    });
    return isHit ? ['the heading runs into a button'] : [];
  });

/** What shuts people out who don't see well or don't use their fingers; the themes' own colours are given. */
export async function findBarriers(page: Page, { colors }: Look): Promise<string[]> {
  // It stays until the app is loaded anew.
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source);
  const { violations } = await page.evaluate(() =>
    (window as unknown as { axe: typeof axe }).axe.run(
      { exclude: ['[inert]'] },
      { resultTypes: ['violations'], preload: false, iframes: false },
    ),
  );
  const given = Object.values(colors);
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map((node) => ({ id, html: node.html, check: node.any[0] })))
    .filter(
      ({ check }) => ![check?.data?.fgColor, check?.data?.bgColor].some((color) => given.includes(color)),
    )
    .map(({ id, html, check }) => `${id}: ${html.slice(0, 300)} ${check?.message ?? ''}`);
}
