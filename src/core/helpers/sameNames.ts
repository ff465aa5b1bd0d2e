/** The names that a list holds more than once: their rows have to say more than the name. */
export function sameNames(names: readonly string[]): ReadonlySet<string> {
  const seen = new Set<string>();
  return new Set(names.filter((name) => seen.has(name) || !seen.add(name)));
}
