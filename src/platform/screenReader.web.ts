import { recoverFocus } from './browserFocus';
import type { ScreenReader } from './screenReader.types';

/** Browsers read out only what changes in a place that they know already. */
const place = document.createElement('div');
place.setAttribute('aria-live', 'polite');
place.style.cssText = 'position:absolute;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';
document.body.append(place);

export const screenReader: ScreenReader = {
  read(text) {
    place.textContent = text;
  },
  goOnIn(view) {
    const element = view as unknown as Element | null;
    recoverFocus(element?.querySelector('[tabindex="0"]:not([aria-disabled="true"], :disabled)'));
  },
};
