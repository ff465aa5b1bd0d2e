/*
 * Finds the phone's place through `expo-location`, which is loaded on demand. A single fix races
 * against a timer. A watch hands back its stop function before the subscription exists, and the
 * two sides meet through `isStopped` and `remove`.
 */
import type { Location, Position } from './location.types';

const load = () => import('expo-location');

export const location: Location = {
  async getCurrentPosition({ isHighAccuracy, timeoutMs }) {
    const { Accuracy, getCurrentPositionAsync } = await load();
    let timer: ReturnType<typeof setTimeout>;
    const timeout = new Promise<Position>((_resolve, reject) => {
      timer = setTimeout(() => reject(new Error('No position came in time')), timeoutMs);
    });
    // A timeout ends only the waiting: the search itself isn't cancelled, and a fix that comes
    // later is dropped.
    const fix = getCurrentPositionAsync({
      accuracy: isHighAccuracy ? Accuracy.Highest : Accuracy.Balanced,
      mayShowUserSettingsDialog: true,
    });
    return Promise.race([fix, timeout]).finally(() => clearTimeout(timer));
  },
  watchPosition({ isHighAccuracy, distanceFilter }, onPosition, onError) {
    let isStopped = false;
    let remove: (() => void) | undefined;
    // Holds back positions and errors that arrive after the stop, also a failed load.
    const unlessStopped =
      <T>(report: (value: T) => void) =>
      (value: T) => {
        if (!isStopped) report(value);
      };
    load()
      .then(({ Accuracy, watchPositionAsync }) =>
        watchPositionAsync(
          {
            accuracy: isHighAccuracy ? Accuracy.Highest : Accuracy.Balanced,
            distanceInterval: distanceFilter,
          },
          unlessStopped(onPosition),
          unlessStopped((reason: string) => onError(new Error(reason))),
        ),
      )
      .then((subscription) => {
        remove = () => subscription.remove();
        // Stopped while still loading: `remove` was undefined then, so the subscription must end
        // here or it would run on.
        if (isStopped) remove();
      })
      .catch(unlessStopped(onError));
    return () => {
      if (isStopped) return;
      isStopped = true;
      remove?.();
    };
  },
};
