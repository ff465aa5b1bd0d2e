/*
 * Draws one pay period as a pressable line: its two dates, and at the end an arrow that gives way
 * to a spinner while the payslip loads. The row keeps no state of its own; the flags come in
 * through props, and a press hands the key back to the caller.
 */
import { memo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { Color, Space } from '@/core/theme';

interface PayslipRowProps {
  /**
   * Both dates are shown as they come, so the caller has to format them first.
   */
  startDate: string;
  endDate: string;
  guidKey: string;
  /**
   * Independent of isLoading: a disabled row shows no wheel by itself, and the wheel alone doesn't
   * block presses.
   */
  isDisabled?: boolean;
  /** It is on its way. */
  isLoading?: boolean;
  /**
   * Gets the row's own key, so one function can serve many rows; a new function on each render
   * would defeat memo.
   */
  onPress: (guidKey: string) => void;
}

/** A pay period, as the way to its payslip. */
export const PayslipRow = memo(function PayslipRow(props: PayslipRowProps) {
  const { startDate, endDate, guidKey, isDisabled = false, isLoading = false, onPress } = props;
  const { colors } = useThemeColors();
  return (
    <Touchable
      testID="payslip"
      disabled={isDisabled}
      accessibilityState={{ disabled: isDisabled, busy: isLoading }}
      pressedOpacity={1}
      pressedColor={colors.ORANGE}
      onPress={() => onPress(guidKey)}
    >
      <View style={styles.row}>
        <Icon name={Icon.kw.payslip} size={18} style={styles.faint} />
        <Text style={styles.text}>{`${startDate} - ${endDate}`}</Text>
        <View style={styles.end}>
          {isLoading ? (
            <ActivityIndicator size="small" color={Color.darkGrey} />
          ) : (
            <Icon name={Icon.ion.iosArrowForward} size={18} style={styles.faint} />
          )}
        </View>
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size1_5x,
    minHeight: Space.size7x,
    paddingVertical: Space.size1x,
    paddingHorizontal: Space.size2x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
  text: { flex: 1 },
  faint: { opacity: 0.6 },
  // As wide with the wheel as with the arrow.
  end: { width: Space.size2_5x, alignItems: 'center' },
});
