/*
 * Shows the gallery's controls one by one on a narrow screen and collects those that stick out or
 * have no name. It runs once per theme, and errors of the page count as faults too. Only the end
 * of the test compares the list with an empty one, so a single run tells of every control at
 * fault.
 */
import { expect, test, type Locator } from '@playwright/test';

test.use({ viewport: { width: 320, height: 568 } });

/** A control that a screen reader can only call "button". */
const nameless = /^\s*- (button|tab|switch|radio|checkbox|link|textbox)( \[[^\]]*\])*:?$/gm;

/** What sticks out of its card at the sides; on a phone it would be cut off. */
const findOverflow = (card: Locator) =>
  card.evaluate((root) => {
    // The card itself is examined along with its contents. On a screen 320 wide, a card reaching
    // to 340 is measured against 320 plus one point of tolerance and gets reported. Elements
    // without width are skipped.
    const { left, right } = root.getBoundingClientRect();
    const wide = [root, ...Array.from(root.querySelectorAll('*'))].find((element) => {
      const box = element.getBoundingClientRect();
      return box.width > 0 && (box.left < left - 1 || box.right > Math.min(right, innerWidth) + 1);
    });
    return wide && `wider than the screen: ${wide.outerHTML.slice(0, 200)}`;
  });

for (const theme of ['espresso', 'gelato']) {
  test(`every control fits a narrow phone and has a name, in ${theme}`, async ({ page }) => {
    const faults: string[] = [];
    let entry = '';
    const report = (fault: string) => faults.push(`${entry}: ${fault}`);
    page.on('pageerror', (error) => report(error.message));
    page.on('console', (message) => {
      if (message.type() === 'error') report(message.text());
    });

    await page.goto(`/?gallery=Text&theme=${theme}`);
    const controls = page.getByRole('radiogroup', { name: 'Control' }).getByRole('radio');
    await expect(controls.first()).toBeVisible();
    // Widths measured with a fallback font could differ from the final ones.
    await page.evaluate(() => document.fonts.ready);
    // The loop assigns the outer variable, so that report names the control on show.
    for (entry of (await controls.allTextContents()).filter((name) => name !== 'all')) {
      // hasText also finds parts of a text, so the anchors keep a short name from matching a
      // longer one.
      await controls.filter({ hasText: new RegExp(`^${entry}$`) }).click();
      const card = page.getByTestId(`gallery-${entry}`);
      await expect(card).toBeVisible();
      const overflow = await findOverflow(card);
      if (overflow) report(overflow);
      // A line such as - button "Save" passes, whereas - button [disabled] has no name and is
      // reported.
      for (const [line] of (await card.ariaSnapshot()).matchAll(nameless)) {
        report(`without a name: ${line.trim()}`);
      }
    }
    expect(faults).toEqual([]);
  });
}
