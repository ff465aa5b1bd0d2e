export interface Haptics {
  /** A light tick under the finger. */
  tap(): void;
  success(): void;
  warning(): void;
  error(): void;
}
