import type { PageContainer } from './pageContainer.types';

let keys: readonly string[] = [];
const listeners = new Set<() => void>();

/** A browser has no swipes to follow, so a list is all that it needs. */
export const pageContainer: PageContainer & { subscribe(listener: () => void): () => void } = {
  isReady: () => true,
  getKeys: () => keys,
  setKeys(next) {
    keys = next;
    listeners.forEach((listener) => listener());
  },
  subscribe(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
