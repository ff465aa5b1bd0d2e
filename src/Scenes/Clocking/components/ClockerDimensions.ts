import { DimensionsExt } from '@/core/helpers/DimensionsExt';

/** What stands above and below the big round button: bars, place, times and controls. */
const REST = 400;

export const ClockerDimensions = {
  /** Of the big round button. On a short phone it leaves room, so that nothing has to be scrolled to. */
  clockerSize: Math.round(Math.max(180, Math.min(0.8 * DimensionsExt.width, DimensionsExt.height - REST))),
};
