/** For a browser that refuses its storage, as it does where cookies are blocked: lasts as long as the page. */
const memory = new Map<string, string>();

function find() {
  try {
    const storage = window.localStorage;
    return {
      get: (key: string) => storage.getItem(key),
      set: (key: string, value: string) => storage.setItem(key, value),
      remove: (key: string) => storage.removeItem(key),
      keys: () => Object.keys(storage),
    };
  } catch {
    return {
      get: (key: string) => memory.get(key) ?? null,
      set: (key: string, value: string) => void memory.set(key, value),
      remove: (key: string) => void memory.delete(key),
      keys: () => [...memory.keys()],
    };
  }
}

/** Texts of this app in the browser's storage, each kind under its own prefix. Browser files only. */
export const browserStorage = (prefix: string) => {
  const storage = find();
  return {
    get: (key: string): string | null => storage.get(prefix + key),
    set: (key: string, value: string): void => storage.set(prefix + key, value),
    remove: (key: string): void => storage.remove(prefix + key),
    keys: (): string[] =>
      storage
        .keys()
        .filter((key) => key.startsWith(prefix))
        .map((key) => key.slice(prefix.length)),
  };
};
