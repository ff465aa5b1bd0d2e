export type PermissionKind = 'camera' | 'location' | 'storage';

/**
 * "denied" may still be asked; "blocked" only changes in the system's settings. "limited" is a location that may be a
 * kilometre away: the person has said so, and can be asked for the precise one.
 */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited';

export interface Permissions {
  check(kind: PermissionKind): Promise<PermissionStatus>;
  request(kind: PermissionKind): Promise<PermissionStatus>;
  /** The app's own page in the system's settings. */
  openSettings(): Promise<void>;
}
