import { lazy, type ComponentType } from 'react';

/** Open the app at `/?gallery` to see every control in its states. */
export const Gallery: ComponentType | null = new URLSearchParams(globalThis.location?.search).has('gallery')
  ? lazy(() => import('./index'))
  : null;
