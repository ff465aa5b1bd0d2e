import type { RootState } from '@/core/state';

/** A selector that builds a list or record anew only when what it reads has changed: readers draw only then. */
export function remember<P, R>(
  read: (state: RootState) => P,
  build: (part: P) => R,
): (state: RootState) => R {
  let last: { part: P; result: R } | undefined;
  return (state) => {
    const part = read(state);
    if (!last || last.part !== part) {
      last = { part, result: build(part) };
    }
    return last.result;
  };
}
