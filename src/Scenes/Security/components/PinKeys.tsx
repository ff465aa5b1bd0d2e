import { useRef, type ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Color, FontSize, LineHeight, Radius, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { haptics } from '@/platform/haptics';
import { Path, Svg } from '@/platform/vector';

interface PinKeysProps {
  onDigit: (digit: string) => void;
  onDelete: () => void;
}

const ROWS = ['123', '456', '789'];

/** The app's own number keys: there at once, and large enough for cold hands. */
export function PinKeys({ onDigit, onDelete }: PinKeysProps) {
  const { Common } = useScreenTexts();
  const digit = (value: string) => (
    <Key key={value} testID={`pin-key-${value}`} label={value} onType={() => onDigit(value)}>
      <Text style={styles.digit}>{value}</Text>
    </Key>
  );
  return (
    <View style={styles.keys}>
      {ROWS.map((row) => (
        <View key={row} style={styles.row}>
          {[...row].map(digit)}
        </View>
      ))}
      <View style={styles.row}>
        <View style={styles.place} />
        {digit('0')}
        <Key testID="pin-key-delete" label={Common.btn_Delete} isPlain onType={onDelete}>
          <Svg width={28} height={28} viewBox="0 0 24 24" fill="none" stroke={Color.black} strokeWidth={1.6}>
            <Path d="M8.5 5H21v14H8.5L2.5 12zM11.5 9l6 6M17.5 9l-6 6" strokeLinejoin="round" />
          </Svg>
        </Key>
      </View>
    </View>
  );
}

interface KeyProps {
  testID: string;
  label: string;
  isPlain?: boolean;
  onType: () => void;
  children: ReactNode;
}

/** The press that ends a touch comes this much later at most. */
const TOUCH_ENDS = 500;

function Key({ testID, label, isPlain = false, onType, children }: KeyProps) {
  const lastTouch = useRef(0);
  const type = () => {
    haptics.tap();
    onType();
  };
  // Two thumbs overlap: the second press is no press to the system while the first finger is still down, but it
  // is a touch. Presses count for screen readers, and in browsers, where the end of a touch would click what
  // shows by then.
  const onTouchStart = () => {
    lastTouch.current = Infinity;
    type();
  };
  const onTouchEnd = () => {
    lastTouch.current = Date.now();
  };
  return (
    <Touchable
      testID={testID}
      accessibilityLabel={label}
      style={[styles.place, styles.key, isPlain && styles.plain]}
      {...(Platform.OS !== 'web' && { onTouchStart, onTouchEnd, onTouchCancel: onTouchEnd })}
      onPress={() => {
        if (Date.now() - lastTouch.current > TOUCH_ENDS) type();
      }}
    >
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // Lower on a small phone, so that everything stays in sight.
  keys: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 320,
    maxHeight: 344,
    // Within reach of the thumb.
    marginTop: 'auto',
    width: '100%',
    maxWidth: 340,
    gap: Space.size1x,
  },
  row: { flex: 1, minHeight: 44, flexDirection: 'row', gap: Space.size1x },
  place: { flex: 1 },
  key: { alignItems: 'center', borderRadius: Radius.medium, backgroundColor: Color.lightestGrey },
  plain: { backgroundColor: Color.transparent },
  digit: { fontSize: FontSize.display, lineHeight: LineHeight.display },
});
