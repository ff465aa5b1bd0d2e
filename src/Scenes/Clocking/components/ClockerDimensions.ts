import { DimensionsExt } from '@/core/helpers/DimensionsExt';

/** Of the big round button. A wide browser window or a phone on its side leaves it a fitting size. */
export const ClockerDimensions = {
  clockerSize: Math.round(Math.min(0.8 * DimensionsExt.width, 0.5 * DimensionsExt.height)),
  clockerBorderWidth: 6,
};
