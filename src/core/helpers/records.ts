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

/** `target` with what has changed from `before` to `after`. Where both have changed a field, that of `after` counts. */
export const applyChanges = <T extends object>(before: T, after: T, target: T): T =>
  Object.fromEntries(
    (Object.keys({ ...target, ...after }) as (keyof T)[]).map((name) => [
      name,
      isSame(after[name], before[name]) ? target[name] : after[name],
    ]),
  ) as T;
