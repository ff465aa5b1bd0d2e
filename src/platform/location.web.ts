/*
 * Wraps the browser's geolocation callbacks in a promise for one fix and a stop function for a
 * watch, reshaping positions and errors on the way.
 */
import type { Location, Position } from './location.types';

/**
 * Fields are copied one by one, as the browser's are getters on the prototype, which a spread
 * would miss.
 */
const toPosition = ({ coords, timestamp }: GeolocationPosition): Position => ({
  coords: { latitude: coords.latitude, longitude: coords.longitude, accuracy: coords.accuracy },
  timestamp,
});

const toError = ({ message }: GeolocationPositionError) => new Error(message);

export const location: Location = {
  getCurrentPosition: ({ isHighAccuracy, timeoutMs }) =>
    new Promise((resolve, reject) => {
      // A `maximumAge` of 0 rules out a cached position.
      navigator.geolocation.getCurrentPosition(
        (position) => resolve(toPosition(position)),
        (error) => reject(toError(error)),
        { enableHighAccuracy: isHighAccuracy, maximumAge: 0, timeout: timeoutMs },
      );
    }),
  // `distanceFilter` has no counterpart here, so small moves are reported too.
  watchPosition({ isHighAccuracy }, onPosition, onError) {
    const id = navigator.geolocation.watchPosition(
      (position) => onPosition(toPosition(position)),
      (error) => onError(toError(error)),
      { enableHighAccuracy: isHighAccuracy },
    );
    return () => navigator.geolocation.clearWatch(id);
  },
};
