/*
 * Draws a title, an optional description and a switch in one row. Both the texts and the switch
 * report to the same onChange, and the row holds no state: the owner must pass the new isActive
 * back, or the switch keeps showing the old value. Disabling stops both ways of flipping.
 */
import {
  Pressable,
  StyleSheet,
  View,
  type StyleProp,
  type SwitchChangeEvent,
  type ViewStyle,
} from 'react-native';

import { Text } from '@/components/Text';
import { ThemedSwitch } from '@/components/ThemedSwitch';
import { Color } from '@/core/theme';

interface ToggleRowProps {
  title?: string;
  description?: string;
  /**
   * Off when omitted.
   */
  isActive?: boolean;
  isUnderlined?: boolean;
  isDisabled?: boolean;
  /** Called at each flip; the row shows it when `isActive` comes back changed. */
  onChange?: (event?: SwitchChangeEvent) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /**
   * Names the switch for screen readers; the title serves when this is omitted.
   */
  accessibilityLabel?: string;
  switcherTestID?: string;
}

/**
 * A press on the texts calls onChange without an event, while the switch passes its own. An owner
 * should therefore work out the new value from its isActive and not count on the event.
 */
export function ToggleRow({
  title = '',
  description = '',
  isActive = false,
  isUnderlined = false,
  isDisabled = false,
  onChange,
  style,
  testID = 'root',
  accessibilityLabel,
  switcherTestID = '',
}: ToggleRowProps) {
  return (
    <View testID={testID} style={[styles.row, isUnderlined && styles.underlined, style]}>
      {/* A thumb aims at the text as well; for screen readers and keyboards the switch is the only control. */}
      <Pressable
        accessible={false}
        focusable={false}
        tabIndex={-1}
        disabled={isDisabled}
        onPress={() => onChange?.()}
        style={styles.texts}
      >
        <Text isBold numberOfLines={1} testID="title" color={isDisabled ? Color.grey : undefined}>
          {title}
        </Text>
        {description !== '' && (
          <View testID="description-view" style={styles.description}>
            <Text
              testID="description"
              variant="caption"
              color={Color.darkGrey}
              style={styles.descriptionText}
            >
              {description}
            </Text>
          </View>
        )}
      </Pressable>
      <ThemedSwitch
        testID={switcherTestID}
        accessibilityLabel={accessibilityLabel ?? title}
        value={isActive}
        isDisabled={isDisabled}
        onChange={onChange}
      />
    </View>
  );
}

/**
 * The texts' negative margin of 16 cancels the row's padding of 16, and their own padding puts it
 * back, so the words stay in place while the pressable area grows to the row's full height. Change
 * these numbers together.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 16,
    paddingLeft: 0,
  },
  underlined: { borderBottomWidth: 1, borderColor: Color.lightGrey },
  // As high as the row, for the thumb.
  texts: { flex: 1, paddingRight: 10, marginVertical: -16, paddingVertical: 16 },
  description: { flexDirection: 'row', marginTop: 4 },
  descriptionText: { flexShrink: 1 },
});
