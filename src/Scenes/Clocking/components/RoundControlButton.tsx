/*
 * Draws a small round control with its name below, for the row under the big ring. Icon and name
 * lie in the same touch area, so a press on either counts. The caller owns the state: this
 * component only turns its flags into looks and accessibility.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { makeStyles } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { Color, Radius, Space } from '@/core/theme';

interface RoundControlButtonProps {
  icon: IconName;
  label: string;
  testID?: string;
  isDisabled?: boolean;
  /** A spinner takes the icon's place. */
  isWaiting?: boolean;
  onPress: () => void;
}

/**
 * The two flags are independent. `isDisabled` blocks presses and fades the control to half, while
 * `isWaiting` only swaps the icon for a spinner and reports busy, so it doesn't stop a second
 * press.
 */
export function RoundControlButton({
  icon,
  label,
  testID = 'root',
  isDisabled = false,
  isWaiting = false,
  onPress,
}: RoundControlButtonProps) {
  const styles = useStyles();
  return (
    <Touchable
      testID={testID}
      accessibilityLabel={label}
      accessibilityState={{ disabled: isDisabled, busy: isWaiting }}
      disabled={isDisabled}
      onPress={() => onPress()}
      style={[styles.root, isDisabled && styles.disabled]}
    >
      <View style={styles.disc}>
        {isWaiting ? (
          <ActivityIndicator size="large" color={Color.white} />
        ) : (
          <Icon name={icon} size={icon === Icon.kw.transfer ? 28 : 36} color={Color.white} />
        )}
      </View>
      <Text variant="small" isBold style={styles.label}>
        {label}
      </Text>
    </Touchable>
  );
}

/**
 * Made from the theme because the disc takes its accent colour. `flex: 1` gives controls in one
 * row equal widths.
 */
const useStyles = makeStyles((colors) =>
  StyleSheet.create({
    root: { flex: 1, alignItems: 'center' },
    disabled: { opacity: 0.5 },
    disc: {
      width: 70,
      height: 70,
      borderRadius: Radius.round,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.DARK_ACCENT,
    },
    label: { marginTop: Space.size0_5x, textAlign: 'center' },
  }),
);
