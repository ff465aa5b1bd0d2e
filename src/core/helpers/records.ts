import { ObjectExt } from './ObjectExt';

/** Whether two records say the same. A field that one lacks is empty in the other: the service writes both. */
export function isSame(a: unknown, b: unknown): boolean {
  if (Array.isArray(a) && Array.isArray(b)) {
    return a.length === b.length && a.every((item, index) => isSame(item, b[index]));
  }
  if (ObjectExt.isObject(a) && ObjectExt.isObject(b)) {
    return Object.keys({ ...a, ...b }).every((key) => isSame(a[key], b[key]));
  }
  return (a ?? null) === (b ?? null);
}

/**
 * A record that somebody has changed since it was `loaded`, while others may have changed it, too: `theirs`, with all
 * that `mine` changes.
 */
export function withOwnChanges<T>(loaded: T, mine: T, theirs: T): T {
  if (isSame(mine, loaded)) {
    return theirs;
  }
  if (![loaded, mine, theirs].every(ObjectExt.isObject)) {
    return mine;
  }
  const [before, own, others] = [loaded, mine, theirs] as Record<string, unknown>[];
  const keys = Object.keys({ ...others, ...own });
  return Object.fromEntries(
    keys.map((key) => [key, withOwnChanges(before![key], own![key], others![key])]),
  ) as T;
}
