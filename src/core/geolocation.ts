import { Platform } from 'react-native';

import { ErrorExt } from '@/core/helpers/ErrorExt';
import { requestLocation, setActivityStatus } from '@/core/permissions';
import type { AppThunk } from '@/core/store';
import { location } from '@/platform/location';
import type { Position } from '@/platform/location.types';

const ONE_SHOT = { isHighAccuracy: false, timeoutMs: 20_000 };
const WATCH = { isHighAccuracy: true, distanceFilter: 0 };
const REFIX_MS = 1000;
/** After this long the phone may be at another place of work. */
const LAST_FIX_MS = 5 * 60_000;

/** A first fix on iOS takes many seconds, so a recent one is kept and only brought up to date. */
let lastFix: { position: Position; at: number } | undefined;

const hold = (position: Position): Position => {
  lastFix = { position, at: Date.now() };
  return position;
};

/** Where the phone is; null when it may not or can not tell. Never rejects. */
export const getCurrentPosition = (): AppThunk<Promise<Position | null>> => async (dispatch) => {
  try {
    if (!(await dispatch(requestLocation()))) {
      return null;
    }
    if (Platform.OS === 'ios' && lastFix && Date.now() - lastFix.at < LAST_FIX_MS) {
      return await refix(lastFix.position);
    }
    return hold(await dispatch(requestFix()));
  } catch (error) {
    ErrorExt.log(error);
    return null;
  }
};

/** Android may ask to switch location services on: coming back from that question is no return to the app. */
const requestFix = (): AppThunk<Promise<Position>> => async (dispatch) => {
  dispatch(setActivityStatus(true));
  try {
    return await location.getCurrentPosition(ONE_SHOT);
  } finally {
    dispatch(setActivityStatus(false));
  }
};

/** The first position that differs from the last one, or the last one when the phone has not moved. */
async function refix(last: Position): Promise<Position> {
  let stop = () => {};
  let timer: ReturnType<typeof setTimeout>;
  try {
    return await new Promise((resolve, reject) => {
      timer = setTimeout(() => resolve(last), REFIX_MS);
      stop = location.watchPosition(
        WATCH,
        (position) => {
          const { latitude, longitude } = position.coords;
          if (latitude !== last.coords.latitude || longitude !== last.coords.longitude) {
            resolve(hold(position));
          }
        },
        reject,
      );
    });
  } finally {
    clearTimeout(timer!);
    stop();
  }
}
