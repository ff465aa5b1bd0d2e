/** Texts of this app in the browser's storage, each kind under its own prefix. Browser files only. */
export const browserStorage = (prefix: string) => ({
  get: (key: string): string | null => localStorage.getItem(prefix + key),
  set: (key: string, value: string): void => localStorage.setItem(prefix + key, value),
  remove: (key: string): void => localStorage.removeItem(prefix + key),
  keys: (): string[] =>
    Object.keys(localStorage)
      .filter((key) => key.startsWith(prefix))
      .map((key) => key.slice(prefix.length)),
});
