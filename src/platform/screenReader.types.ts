import type { View } from 'react-native';

export interface ScreenReader {
  /** Reads out what has changed, after what it is saying. */
  read(text: string): void;
  /** The control that had the focus is gone: goes on with the first one in `view`. */
  goOnIn(view: View | null): void;
}
