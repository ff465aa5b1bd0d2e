import type { ShownToast, Toast } from './toast.types';

type Listener = (toast: ShownToast | null) => void;

const listeners = new Set<Listener>();
let shown: ShownToast | null = null;
let lastId = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

function publish(toast: ShownToast | null): void {
  shown = toast;
  listeners.forEach((listener) => listener(toast));
}

function hide(id: number): void {
  if (id !== lastId) return;
  clearTimeout(timer);
  if (shown) publish(null);
}

/** The same on every platform: `ToastHost` draws what is published here. A new toast takes the old one's place. */
export const toast: Toast = {
  durations: { SHORT: 2000, LONG: 3500 },
  positions: { TOP: 'top', CENTER: 'center', BOTTOM: 'bottom' },
  show(text, options) {
    const id = ++lastId;
    const appear = () => {
      publish({ ...options, id, text });
      timer = setTimeout(() => hide(id), options.duration);
    };
    clearTimeout(timer);
    if (options.delay > 0) timer = setTimeout(appear, options.delay);
    else appear();
    return { hide: () => hide(id) };
  },
  hide,
  subscribe(listener) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};
