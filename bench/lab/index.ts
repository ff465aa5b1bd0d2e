// Loads code that is split off.
import 'expo';

/**
 * The app's own modules with handles for the measurements, which the real build doesn't have:
 * `/?part=app` is the whole app, the others are one piece alone.
 */
const parts: Record<string, () => Promise<unknown>> = {
  app: () => import('./app'),
  list: () => import('./list'),
  store: () => import('./store'),
};

const lab = { isReady: false };
export type Lab = typeof lab & Record<string, any>;

Object.assign(globalThis, { lab });

void parts[new URLSearchParams(location.search).get('part') ?? 'app']().then((part) => {
  Object.assign(lab, part, { isReady: true });
});
