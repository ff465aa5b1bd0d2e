import type { RefObject } from 'react';

/** A value while off, and while on. */
export type Range = readonly [off: number, on: number];

export interface Glide {
  isOn: boolean;
  duration: number;
  enters: boolean;
  onStill: RefObject<((isOn: boolean) => void) | undefined>;
}
