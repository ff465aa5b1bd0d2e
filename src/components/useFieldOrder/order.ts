/**
 * The fields of a form by name, in the order of the page. They come and go while the form is open; those whose name
 * isn't listed follow the others.
 */
export function createFieldOrder<F>(names: readonly string[]) {
  const shown = new Map<string, F>();

  const order = (): string[] => [
    ...names.filter((name) => shown.has(name)),
    ...[...shown.keys()].filter((name) => !names.includes(name)),
  ];

  return {
    /** Gives the way to take it out again, which does nothing once another field has its name. */
    add(name: string, field: F) {
      shown.set(name, field);
      return () => {
        if (shown.get(name) === field) shown.delete(name);
      };
    },
    get: (name: string) => shown.get(name),
    order,
    after(name: string): string[] {
      const all = order();
      return all.slice(all.indexOf(name) + 1);
    },
    isLast: (name: string): boolean => names.indexOf(name) === names.length - 1,
  };
}
