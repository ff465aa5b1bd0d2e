const entriesOf = (value: object) => Object.entries(value).filter(([, field]) => field !== undefined);

/** Whether two plain values have the same content: texts, numbers, flags, and lists and records of them. */
export function isSame(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) {
    return true;
  }
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b || Array.isArray(a) !== Array.isArray(b)) {
    return false;
  }
  const fields = entriesOf(a);
  return (
    fields.length === entriesOf(b).length &&
    fields.every(([name, field]) => isSame(field, (b as Record<string, unknown>)[name]))
  );
}
