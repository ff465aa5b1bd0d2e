import { recoverFocus } from './browserFocus';
import type { ScreenReader } from './screenReader.types';

/** Browsers read out only what changes in a place that they know already. */
const place = document.createElement('div');
place.setAttribute('aria-live', 'polite');
place.style.cssText = 'position:fixed;top:0;opacity:0;pointer-events:none';
document.body.append(place);

/** Long enough to be noticed. What stood there longer would be found by whoever comes next. */
const STAY = 5000;

export const screenReader: ScreenReader = {
  read(text) {
    // Each in a line of its own: what took the place of another would silence it.
    const line = document.createElement('div');
    line.textContent = text;
    place.append(line);
    setTimeout(() => line.remove(), STAY);
  },
  goOnIn(view) {
    const element = view as unknown as Element | null;
    recoverFocus(element?.querySelector('[tabindex="0"]:not([aria-disabled="true"], :disabled)'));
  },
};
