import type { ComponentType } from 'react';

/** Draws the pages of the page container, each over the one before. */
export type PageStackComponent = ComponentType<{
  /** Once, when the container takes changes. */
  onReady: () => void;
  onChange: () => void;
}>;
