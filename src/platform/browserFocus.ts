/** Browser files only: where the keyboard goes on after what had the focus was covered or taken away. */

const isLost = (): boolean => {
  const { activeElement } = document;
  return !activeElement || activeElement === document.body || activeElement.closest('[inert]') !== null;
};

/** On a touch screen a field that gets the focus would call the keyboard up. */
const callsKeyboard = (element: Element): boolean =>
  element.matches('input, textarea') && window.matchMedia('(pointer: coarse)').matches;

/** Gives a lost focus to the first of `elements` that is still there; one that is somewhere stays. */
export function recoverFocus(...elements: (Element | null | undefined)[]): void {
  if (!isLost()) {
    return;
  }
  const next = elements.find(
    (element) => element?.isConnected && !element.closest('[inert]') && !callsKeyboard(element),
  );
  (next as HTMLElement | undefined)?.focus({ preventScroll: true });
}
