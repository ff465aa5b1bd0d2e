/** Offers and shifts to bid for are kept by their day. */
export const findShift = <T extends { GuidKey: string }>(
  shiftsByDate: Record<string, T[]>,
  guidKey: string,
): T | undefined =>
  Object.values(shiftsByDate)
    .flat()
    .find((shift) => shift.GuidKey === guidKey);
