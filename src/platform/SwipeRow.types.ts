import type { ReactNode } from 'react';

export interface SwipeRowProps {
  /** How far the row opens, in points. */
  openValue: number;
  isDisabled: boolean;
  /** What lies behind the row, `openValue` wide. */
  hidden: ReactNode;
  /** The row starts to move open; `close` slides it shut again. */
  onOpening: (close: () => void) => void;
  testID?: string;
  /** The row itself: it must cover what lies behind it. */
  children: ReactNode;
}
