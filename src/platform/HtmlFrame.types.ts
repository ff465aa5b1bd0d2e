import type { StyleProp, ViewStyle } from 'react-native';

export interface HtmlFrameProps {
  /** A whole document. Its scripts run, out of reach of the app. */
  html: string;
  /** What a script of the document sends: see `postToApp`. */
  onMessage: (text: string) => void;
  /** Names the document for screen readers. */
  label: string;
  style?: StyleProp<ViewStyle>;
}
