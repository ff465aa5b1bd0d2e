export interface Clock24 {
  /** Whether the system shows 14:00 rather than 2:00 PM. */
  is24Hour(): Promise<boolean>;
}
