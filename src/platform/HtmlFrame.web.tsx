import { useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { HtmlFrameProps } from './HtmlFrame.types';

export const postToApp = 'window.parent.postMessage(message, "*");';

/** The sandbox gives the document an origin of its own: it can't read what the app keeps in this browser. */
export function HtmlFrame({ html, onMessage, label, style }: HtmlFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useRef(onMessage);
  useEffect(() => {
    latest.current = onMessage;
  });

  // At once: on a busy machine the document may speak before a later effect would listen.
  useLayoutEffect(() => {
    const receive = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow && typeof data === 'string') latest.current(data);
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, []);

  return (
    <View style={style}>
      <iframe
        ref={frame}
        title={label}
        sandbox="allow-scripts"
        referrerPolicy="no-referrer"
        srcDoc={html}
        style={
          StyleSheet.flatten([
            StyleSheet.absoluteFill,
            { width: '100%', height: '100%', borderWidth: 0 },
          ]) as object
        }
      />
    </View>
  );
}
