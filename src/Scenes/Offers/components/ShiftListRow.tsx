/*
 * Draws one pressable row with an arrow, a small optional line above and a main line below. With
 * the dot indicator, the content gets a left border and a dot in the same colour, so that rows
 * stacked without a gap look like stops on one line.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { WrapperActionField } from '@/components/WrapperActionField';
import { Color, Space } from '@/core/theme';

interface ShiftListRowProps {
  /** The small first line; left out when empty. */
  topText?: string;
  bottomText?: string;
  /** Strings the rows of a day together by a line with a dot for each. */
  hasDotIndicator?: boolean;
  /** Colours the line and the dot. */
  isActive?: boolean;
  /** How far the row dims while pressed. */
  opacity?: number;
  onPress?: () => void;
  testID?: string;
}

export function ShiftListRow({
  topText = '',
  bottomText = '',
  hasDotIndicator = false,
  isActive = false,
  opacity = 0.2,
  onPress,
  testID,
}: ShiftListRowProps) {
  const { colors } = useThemeColors();
  // Shared by the border and the dot, so the two can't differ in colour.
  const lineColor = isActive ? colors.GREEN : Color.lightGrey;
  return (
    <WrapperActionField
      testID={testID}
      isBorderless
      icon={Icon.ion.iosArrowForward}
      opacity={opacity}
      onPress={onPress}
      containerStyles={styles.row}
      contentStyles={
        hasDotIndicator ? [styles.content, { borderLeftColor: lineColor }, styles.onLine] : styles.content
      }
    >
      {hasDotIndicator && <View style={[styles.dot, { backgroundColor: lineColor }]} />}
      {topText !== '' && (
        <Text variant="caption" color={Color.darkGrey} numberOfLines={2} style={styles.topText}>
          {topText}
        </Text>
      )}
      <Text>{bottomText}</Text>
    </WrapperActionField>
  );
}

/**
 * Width and height of the dot. The offsets below follow from it and from the border's width of 1:
 * an absolute child is placed from the inner edge of the border, so a left of -(7 + 1) / 2 = -4
 * makes the dot reach from -4 to 3, with its centre at -0.5, the middle of the border. Change the
 * border's width and the 1 must change too.
 */
const DOT = 7;

const styles = StyleSheet.create({
  row: { paddingHorizontal: 15, backgroundColor: Color.white },
  content: {
    alignSelf: 'stretch',
    justifyContent: 'center',
    minHeight: Space.size8x,
    paddingVertical: Space.size1_25x,
  },
  onLine: { paddingLeft: Space.size2x, borderLeftWidth: 1 },
  dot: {
    position: 'absolute',
    left: -(DOT + 1) / 2,
    top: '50%',
    width: DOT,
    height: DOT,
    marginTop: -DOT / 2,
    borderRadius: DOT,
  },
  topText: { marginBottom: Space.size0_5x },
});
