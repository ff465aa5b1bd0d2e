export type PermissionKind = 'camera' | 'location' | 'storage';

/** "denied" may still be asked; "blocked" only changes in the system's settings. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited';

export interface Permissions {
  check(kind: PermissionKind): Promise<PermissionStatus>;
  request(kind: PermissionKind): Promise<PermissionStatus>;
  /** The app's own page in the system's settings. */
  openSettings(): Promise<void>;
}
