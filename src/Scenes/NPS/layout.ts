import { DimensionsExt } from '@/core/helpers/DimensionsExt';

const isCompact = DimensionsExt.width < 340;

/** Sizes of the survey, which has to fit the narrowest phones without scrolling. */
export const layout = isCompact
  ? {
      logoMargin: 0,
      questionMargin: 26,
      commentMargin: 26,
      commentHeight: 100,
      toggle: { width: 24, height: 53, knob: 20, fontSize: 14 },
    }
  : {
      logoMargin: 52,
      questionMargin: 48,
      commentMargin: 50,
      commentHeight: 166,
      toggle: { width: 29, height: 55, knob: 25, fontSize: 16 },
    };
