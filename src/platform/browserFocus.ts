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

/** Who takes over from an element that was taken away with the focus, the nearest first. */
let heirs: Element[] = [];

const isUnderDialog = (): boolean => document.activeElement?.closest('[aria-modal="true"]') != null;

function resume(before?: Element): void {
  if (!isUnderDialog()) {
    const controls = heirs.map((heir) =>
      heir.matches('[tabindex]') ? heir : heir.querySelector('[tabindex]'),
    );
    recoverFocus(before, ...controls);
  }
}

/**
 * To be called just before an entry of a list goes. If somebody is in it, they go on with the entry that takes its
 * place, or with the page when none is left.
 */
export function passFocusOn(entry: Element): void {
  const entries = Array.from(entry.parentElement!.children);
  const at = entries.indexOf(entry);
  const page = entry.parentElement!.closest('[tabindex="-1"]');
  heirs = [...entries.slice(at + 1), ...entries.slice(0, at).reverse(), ...(page ? [page] : [])];
  setTimeout(resume);
}

/**
 * To be called as a dialog opens; answers what to call when it has closed. It holds the focus meanwhile, and often says
 * what became of an entry that has just gone.
 */
export function keepFocusPlace(): () => void {
  const { activeElement, body } = document;
  const before = activeElement && activeElement !== body ? activeElement : undefined;
  return () => {
    setTimeout(() => {
      resume(before);
      heirs = isUnderDialog() ? heirs : [];
    });
  };
}
