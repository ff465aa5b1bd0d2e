export interface TimeZone {
  /** Whether the phone has come into another time zone than the one that the app's dates are in. */
  hasChanged(): boolean;
  /** Begins the app anew, in the zone of the phone. Once for each change, whatever comes of it. */
  restart(): Promise<void>;
}
