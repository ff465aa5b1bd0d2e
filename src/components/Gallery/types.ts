import type { ReactNode } from 'react';

/** A control in all its states: the default export of `src/components/<Name>/gallery.tsx`. */
export interface GalleryEntry {
  title: string;
  /** Called as a component: hooks are welcome. */
  render: () => ReactNode;
}
