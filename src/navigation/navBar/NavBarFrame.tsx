import { isValidElement, useState, type ReactElement, type ReactNode } from 'react';
import {
  StyleSheet,
  View,
  type LayoutChangeEvent,
  type StyleProp,
  type TextProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { Text } from '@/components/Text';
import { testProps } from '@/core/sharedFunctions';
import { Color, Space } from '@/core/theme';

export interface TitleConfig {
  title: string;
  style: StyleProp<TextStyle>;
  customProps: TextProps;
}

interface NavBarFrameProps {
  route: { style?: StyleProp<ViewStyle> };
  /** A text, or a control to stand in its place. */
  titleConfig?: TitleConfig | ReactElement;
  leftButton?: ReactNode;
  rightButton?: ReactNode;
}

/**
 * The row of the bar. A title that has room stands in the middle of the screen; a longer one first takes the
 * free space beside the smaller control, and is shortened only when the row is full.
 */
export function NavBarFrame({ route, titleConfig, leftButton, rightButton }: NavBarFrameProps) {
  const [left, setLeft] = useState(0);
  const [right, setRight] = useState(0);
  const measure = (set: (width: number) => void) => (event: LayoutChangeEvent) =>
    set(Math.ceil(event.nativeEvent.layout.width));
  const isControl = isValidElement(titleConfig);
  const config = isControl ? undefined : (titleConfig as TitleConfig | undefined);
  // If they gave way less readily, the title would lose a fraction of a point, and so its last letters.
  const sideOf = (own: number): ViewStyle =>
    isControl ? {} : { flexGrow: 1, flexShrink: 1e6, flexBasis: Math.max(left, right), minWidth: own };

  return (
    <View {...testProps('root')} style={[styles.bar, route.style]}>
      <View style={[styles.side, sideOf(left)]}>
        <View style={styles.slot} onLayout={measure(setLeft)}>
          {leftButton}
        </View>
      </View>
      {isControl ? (
        <View style={styles.control}>{titleConfig}</View>
      ) : (
        <View style={styles.title}>
          <Text accessibilityRole="header" {...config?.customProps} style={config?.style}>
            {config?.title}
          </Text>
        </View>
      )}
      <View style={[styles.side, styles.right, sideOf(right)]}>
        <View style={styles.slot} onLayout={measure(setRight)}>
          {rightButton}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: Space.size0_5x,
    backgroundColor: Color.lightestGrey,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
  side: { flexDirection: 'row' },
  right: { justifyContent: 'flex-end' },
  slot: { flexDirection: 'row', alignItems: 'center', flexShrink: 0 },
  title: { flexShrink: 1, maxWidth: '67%', alignItems: 'center', marginHorizontal: Space.size0_75x },
  control: { flex: 1, paddingRight: Space.size1x },
});
