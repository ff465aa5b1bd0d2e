import type { Permissions, PermissionKind, PermissionStatus } from './permissions.types';

const names = { camera: 'camera', location: 'geolocation' } as const;

async function check(kind: PermissionKind): Promise<PermissionStatus> {
  if (kind === 'storage') return 'granted';
  if (kind === 'camera' && !navigator.mediaDevices) return 'unavailable';
  // Not every browser can tell about every permission; asking then shows.
  const state = await navigator.permissions.query({ name: names[kind] as PermissionName }).then(
    (answer) => answer.state,
    () => 'prompt',
  );
  return state === 'granted' ? 'granted' : state === 'denied' ? 'blocked' : 'denied';
}

// A browser asks when a page first uses the thing, so using it is the way to ask.
const uses: Record<Exclude<PermissionKind, 'storage'>, () => Promise<boolean>> = {
  camera: async () => {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    stream.getTracks().forEach((track) => track.stop());
    return true;
  },
  location: () =>
    new Promise((resolve) => {
      navigator.geolocation.getCurrentPosition(
        () => resolve(true),
        ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
      );
    }),
};

export const permissions: Permissions = {
  check,
  request: async (kind) => {
    // A permission for this one time may be gone again already: that it worked is the answer.
    const isUsable = kind === 'storage' || (await uses[kind]().catch(() => false));
    return isUsable ? 'granted' : check(kind);
  },
  // Pages can't open the browser's settings.
  openSettings: async () => undefined,
};
