import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

/** What a part of the store says; the pages themselves don't tell their names. */
export const readState = (page: Page, slice: 'routerReducer' | 'themeReducer'): Promise<any> =>
  page.evaluate((name) => {
    const root = document.getElementById('root')! as unknown as Record<string, any>;
    const fibers = [root[Object.keys(root).find((key) => key.startsWith('__reactContainer'))!]];
    for (const fiber of fibers) {
      const store = fiber.memoizedProps?.store;
      if (store) {
        (window as any).appStore = store;
        const { route, theme, colors } = store.getState()[name];
        return { title: route?.title, theme, colors };
      }
      fibers.push(...[fiber.child, fiber.sibling].filter(Boolean));
    }
    throw new Error('The app has no store');
  }, slice);

/** Puts down what the browser calls an error from now on, with the page it happened on. */
export function listenToErrors(page: Page, report: (fault: string) => void) {
  page.on('pageerror', (error) => report(error.message));
  page.on('console', (message) => {
    if (message.type() === 'error') report(`${message.text()} ${message.location().url}`);
  });
}

/** Nothing moves any more, and nothing is waited for. */
export async function waitUntilSettled(page: Page) {
  await expect(page.locator('[role=progressbar]:visible, [data-testid=skeleton]:visible')).toHaveCount(0);
  await page.evaluate(() =>
    Promise.allSettled(
      document
        .getAnimations()
        .filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity)
        .map(({ finished }) => finished),
    ),
  );
}

/** Texts that can't be read to their end, neither as they stand nor after scrolling. */
export const findCutTexts = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const isCut = (text: Node) => {
      const range = document.createRange();
      range.selectNodeContents(text);
      const box = range.getBoundingClientRect();
      let { left, right, top, bottom } = box;
      for (let parent = text.parentElement; parent; parent = parent.parentElement) {
        const { overflowX, overflowY } = getComputedStyle(parent);
        const frame = parent.getBoundingClientRect();
        if (overflowX === 'auto' || overflowX === 'scroll') [left, right] = [frame.left, frame.left];
        if (overflowY === 'auto' || overflowY === 'scroll') [top, bottom] = [frame.top, frame.top];
        const isWide = overflowX !== 'visible' && (left < frame.left - 1 || right > frame.right + 1);
        // The line box is higher than its letters.
        const isHigh = overflowY !== 'visible' && (top < frame.top - 4 || bottom > frame.bottom + 4);
        if (isWide || isHigh) return true;
      }
      return left < -1 || right > innerWidth + 1;
    };
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const cut: string[] = [];
    while (texts.nextNode()) {
      const { parentElement: parent, textContent } = texts.currentNode;
      const isShown =
        textContent?.trim() &&
        parent!.checkVisibility({ visibilityProperty: true, opacityProperty: true }) &&
        !parent!.closest('[inert], [aria-hidden=true], script, style, noscript');
      if (isShown && isCut(texts.currentNode)) cut.push(textContent!);
    }
    for (const input of Array.from(document.querySelectorAll('input'))) {
      const isShown = input.checkVisibility({ visibilityProperty: true }) && !input.closest('[inert]');
      if (isShown && input.scrollWidth > input.clientWidth + 1) cut.push(input.value || input.placeholder);
    }
    return cut;
  });

/** What shuts people out who don't see well or don't use their fingers. */
export async function findBarriers(page: Page): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page }).setLegacyMode().exclude('[inert]').analyze();
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ html, any }) => `${id}: ${html.slice(0, 250)} ${any[0]?.message ?? ''}`),
    );
}
