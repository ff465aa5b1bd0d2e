import type { ComponentType, ReactNode } from 'react';

/** A menu that comes in from the left, over the screen. */
export type DrawerComponent = ComponentType<{
  isOpen: boolean;
  /** A swipe, or a touch beside the menu, has moved it. */
  onMove: (isOpen: boolean) => void;
  /** The menu stands still and can be read. */
  onOpened: () => void;
  canSwipe: boolean;
  width: number;
  menu: ReactNode;
  children: ReactNode;
}>;
