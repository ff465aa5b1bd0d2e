import type { ComponentType } from 'react';

/** The gallery of controls exists in the browser only. */
export const Gallery: ComponentType | null = null;
