import { WebView } from 'react-native-webview';

import type { HtmlFrameProps } from './HtmlFrame.types';

/** A statement for scripts of the document, which hands the app the text in `message`. */
export const postToApp = 'window.ReactNativeWebView.postMessage(message);';

const anyOrigin = ['*'];

export function HtmlFrame({ html, onMessage, label, style }: HtmlFrameProps) {
  return (
    <WebView
      source={{ html }}
      originWhitelist={anyOrigin}
      javaScriptEnabled
      showsVerticalScrollIndicator={false}
      accessibilityLabel={label}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      style={style}
    />
  );
}
