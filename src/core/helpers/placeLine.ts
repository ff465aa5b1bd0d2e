import type { LDR } from '@/core/state/records';

/** The names that are there, in one line. */
export const toPlaceLine = ({ Location, Department, Role }: LDR): string =>
  [Location, Department, Role].filter(Boolean).join(', ');
