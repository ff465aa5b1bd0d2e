/*
 * Draws a plus or a minus in an orange circle, with an optional label beside it. The label lies
 * inside the pressable area, so pressing the text counts too.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';

const diameters = { large: 56, medium: 36, small: 24 };

interface RoundAddButtonProps {
  /**
   * Called without the press event, so a function with optional parameters can be passed as it is.
   */
  onPress: () => void;
  size?: keyof typeof diameters;
  /** A minus in place of the plus. */
  isRemoving?: boolean;
  /**
   * Also the name for screen readers; when empty, they hear "Add" or "Remove" and no text is
   * drawn.
   */
  label?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function RoundAddButton({
  onPress,
  size = 'medium',
  isRemoving = false,
  label = '',
  style,
  testID = 'root',
}: RoundAddButtonProps) {
  const { colors } = useThemeColors();
  // Everything in the circle scales with this: medium gives 36, so a radius of 18, a plus of 18
  // and a minus of 30.
  const diameter = diameters[size];
  return (
    <Touchable
      testID={testID}
      accessibilityLabel={label || (isRemoving ? 'Remove' : 'Add')}
      onPress={() => onPress()}
      style={[styles.root, style]}
    >
      <View
        style={[
          styles.circle,
          { width: diameter, height: diameter, borderRadius: diameter / 2, backgroundColor: colors.ORANGE },
        ]}
      >
        {isRemoving ? (
          <Icon name={Icon.ion.iosRemove} size={diameter / 1.2} />
        ) : (
          <Icon name={Icon.kw.plus} size={diameter / 2} />
        )}
      </View>
      {label !== '' && <Text style={styles.label}>{label}</Text>}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  root: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  circle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  label: { marginLeft: 10, flexShrink: 1 },
});
