/**
 * Gives the last item, or undefined for an empty or missing list.
 */
export const ArrayExt = {
  last: <T>(list: readonly T[] | null | undefined): T | undefined => list?.[list.length - 1],
};
