/*
 * Keeps one flag for the whole app, which `set` changes, times and announces to the components
 * subscribed through the hook.
 */
import { useSyncExternalStore } from 'react';

const DISPLAY_TIME = 4000;

let isShown = false;
let timer: ReturnType<typeof setTimeout> | undefined;
const listeners = new Set<() => void>();

function set(value: boolean) {
  // Showing again restarts the full 4000 ms, and hiding early cancels the pending hide.
  clearTimeout(timer);
  timer = value ? setTimeout(() => set(false), DISPLAY_TIME) : undefined;
  isShown = value;
  listeners.forEach((listener) => listener());
}

/** The one in-app banner; it goes away by itself. */
export const inAppBanner = {
  show: () => set(true),
  hide: () => set(false),
};

export const useIsBannerShown = () =>
  useSyncExternalStore(
    (listener) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    () => isShown,
  );
