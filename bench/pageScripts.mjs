// These functions run inside the measured page, before its own scripts.

/** Notes when `window.isUsable()` first holds, and which scripts had been loaded by then. */
export function watchStart() {
  const look = () => {
    if (globalThis.start || !globalThis.isUsable()) return;
    const at = performance.now();
    const scripts = performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname);
    globalThis.start = { at, scripts: scripts.filter((name) => name.endsWith('.js')) };
  };
  new MutationObserver(look).observe(document, { childList: true, subtree: true, attributes: true });
}

export function isTextShown() {
  globalThis.isUsable = () => !!document.getElementById('root')?.textContent;
}

/** A letter typed into the first field stays there: React has taken the page over. */
export function isLoginUsable() {
  const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set;
  const type = (field, text) => {
    setValue.call(field, text);
    field.dispatchEvent(new Event('input', { bubbles: true }));
  };
  globalThis.isUsable = () => {
    const field = document.querySelector('[data-testid=username-field]');
    if (!field) return false;
    type(field, 'a');
    return field.value === 'a';
  };
}

/** The default page stands there between its bars, and nothing on it still loads. */
export function isSessionShown() {
  const isShown = (element) => element.checkVisibility({ visibilityProperty: true });
  globalThis.isUsable = () =>
    !!document.querySelector('[role=tablist]') &&
    !document.querySelector('[data-testid=username-field]') &&
    ![...document.querySelectorAll('[role=progressbar]')].some(isShown);
}

/** The shift of the person stands there, asked for on the page that most people open the app for. */
export function isShiftShown() {
  let isAsked = false;
  globalThis.isUsable = () => {
    const tab = [...document.querySelectorAll('[role=tab]')].find((each) => each.textContent === 'Clocking');
    if (tab && !isAsked) {
      isAsked = true;
      tab.click();
    }
    return !!document.querySelector('[data-testid=start-work-button]');
  };
}

/** Counts the components that React draws, in the way its developer tools find them. */
export function countDrawn() {
  const DRAWN = 1;
  const componentTags = new Set([0, 1, 11, 14, 15]);
  const drawn = (globalThis.drawn = []);

  const visit = (fiber) => {
    const isMounted = fiber.alternate === null;
    if (componentTags.has(fiber.tag) && (isMounted || fiber.flags & DRAWN)) {
      const type = fiber.type?.render ?? fiber.type?.type ?? fiber.type;
      drawn.push(type?.displayName || type?.name || 'a component');
    }
    if (isMounted || fiber.child !== fiber.alternate.child) {
      for (let child = fiber.child; child; child = child.sibling) visit(child);
    }
  };

  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_id, root) => visit(root.current),
    onCommitFiberUnmount: () => {},
    onPostCommitFiberRoot: () => {},
  };
}

/** Notes the time between each two frames. */
export function countFrames() {
  const frames = (globalThis.frames = []);
  let last = performance.now();
  const note = (now) => {
    frames.push(now - last);
    last = now;
    requestAnimationFrame(note);
  };
  requestAnimationFrame(note);
}
