/*
 * Dispatches the rating request that `getParts` supplies for a trigger, and does nothing when
 * there is none.
 */
import type { NpsTrigger } from '@/core/codes';
import { getParts } from '@/core/parts';
import type { AppThunk } from '@/core/store';

export const askForRating =
  (trigger: NpsTrigger): AppThunk =>
  (dispatch) => {
    const { requestNps } = getParts();
    if (requestNps) {
      dispatch(requestNps(trigger));
    }
  };
