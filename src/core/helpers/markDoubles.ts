/**
 * How a list names its people. Where two of them have the same name, the code (or what else `codeOf` gives) tells them
 * apart: "Ben Carter (H-1002)".
 */
export function markDoubles<T>(
  people: readonly T[],
  nameOf: (person: T) => string,
  codeOf: (person: T) => string | null | undefined,
): (person: T) => string {
  const counts = new Map<string, number>();
  people.map(nameOf).forEach((name) => counts.set(name, (counts.get(name) ?? 0) + 1));
  return (person) => {
    const name = nameOf(person);
    const code = codeOf(person);
    return code && counts.get(name)! > 1 ? `${name} (${code})` : name;
  };
}
