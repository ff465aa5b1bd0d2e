import { useMemo, useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Loader } from '@/components/Loader';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { HtmlFrame } from '@/platform/HtmlFrame';
import { linking } from '@/platform/linking';

import { NoticeMessage, toNoticeDocument } from '../noticeDocument';

interface WebViewAutoHeightProps {
  html: string;
  /** Names the document for screen readers. */
  label: string;
  style?: StyleProp<ViewStyle>;
}

/** Shows the whole of an HTML document, so that it scrolls together with what stands around it. */
export function WebViewAutoHeight({ html, label, style }: WebViewAutoHeightProps) {
  const [height, setHeight] = useState<number | null>(null);
  const document = useMemo(() => toNoticeDocument(html), [html]);

  const receive = (text: string) => {
    const { type, payload } = (ObjectExt.parse(text) ?? {}) as { type?: unknown; payload?: unknown };
    if (type === NoticeMessage.height && Number.isFinite(payload)) {
      setHeight(Math.ceil(payload as number));
    }
    if (type === NoticeMessage.link && typeof payload === 'string') {
      linking.open(payload).catch(ErrorExt.log);
    }
  };

  return (
    <>
      {height === null && <Loader size="small" style={styles.loader} />}
      {/* Without any height a phone would not load it. */}
      <View testID="root" style={[style, { height: height ?? 1 }]}>
        <HtmlFrame html={document} label={label} onMessage={receive} style={styles.frame} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 }, loader: { flex: 0, height: 72 } });
