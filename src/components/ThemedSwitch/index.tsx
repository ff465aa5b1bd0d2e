/*
 * A switch in the theme's colours that leaves its state to the caller: it shows `value` and
 * reports flips through `onChange`. The web and the phones get different handlers and styles.
 */
import { Platform, StyleSheet, Switch, type SwitchChangeEvent } from 'react-native';

import { useThemeColors } from '@/components/theme';
import { Color } from '@/core/theme';

interface ThemedSwitchProps {
  value?: boolean;
  isDisabled?: boolean;
  testID?: string;
  accessibilityLabel?: string;
  /** Called at each flip; the switch shows it when `value` comes back changed. */
  onChange?: (event?: SwitchChangeEvent) => void;
}

export function ThemedSwitch({
  value = false,
  isDisabled = false,
  testID = 'root',
  accessibilityLabel,
  onChange,
}: ThemedSwitchProps) {
  const { colors } = useThemeColors();
  // On the web the handler is called without an event, on phones with the native one. Callers
  // should therefore work out the new state from their own `value`, not from the event.
  return (
    <Switch
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      value={value}
      disabled={isDisabled}
      trackColor={{ false: Color.lightGrey, true: colors.GREEN }}
      ios_backgroundColor={Color.lightGrey}
      thumbColor={Color.white}
      {...(Platform.OS === 'web'
        ? { activeThumbColor: Color.white, onValueChange: () => onChange?.() }
        : { onChange })}
      style={[Platform.OS === 'web' && styles.browser, isDisabled && styles.disabled]}
    />
  );
}

/**
 * The fixed size applies to the web alone; fading to half applies to a disabled switch on every
 * platform.
 */
const styles = StyleSheet.create({
  browser: { height: 28, width: 56 },
  disabled: { opacity: 0.5 },
});
