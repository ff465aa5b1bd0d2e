import { ObjectExt } from './ObjectExt';

/** Whether two records say the same. A field without a text is left out, null or empty: the service writes all. */
export function isSame(a: unknown, b: unknown): boolean {
  if (a === b) {
    return true;
  }
  if (Array.isArray(a) && Array.isArray(b)) {
    return a.length === b.length && a.every((item, index) => isSame(item, b[index]));
  }
  if (ObjectExt.isObject(a) && ObjectExt.isObject(b)) {
    return Object.keys({ ...a, ...b }).every((key) => isSame(a[key], b[key]));
  }
  return (a ?? '') === (b ?? '');
}

/**
 * A record that somebody has changed since it was `loaded`, while others may have changed it, too: each field is theirs,
 * unless it was changed here.
 */
export const withOwnChanges = <T extends object>(loaded: T, mine: T, theirs: T): T =>
  Object.fromEntries(
    (Object.keys({ ...theirs, ...mine }) as (keyof T)[]).map((name) => [
      name,
      isSame(mine[name], loaded[name]) ? theirs[name] : mine[name],
    ]),
  ) as T;
