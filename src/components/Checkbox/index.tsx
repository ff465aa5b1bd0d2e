import { Platform, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { Color } from '@/core/theme';

const type = { ios: 0, android: 1, auto: 2 } as const;
type CheckboxType = (typeof type)[keyof typeof type];

interface CheckboxProps {
  isChecked?: boolean;
  /** Round, a rounded square, or what the system uses. */
  type?: CheckboxType;
  style?: StyleProp<ViewStyle>;
}

const round = { borderRadius: 11, mark: 16 };
const square = { borderRadius: 5, mark: 20 };

/** Only the mark: the row around it takes the press and has the role "checkbox". */
export function Checkbox({ isChecked = false, type: shapeType = type.auto, style }: CheckboxProps) {
  const { colors } = useThemeColors();
  const isRound = shapeType === type.ios || (shapeType === type.auto && Platform.OS === 'ios');
  const { borderRadius, mark } = isRound ? round : square;
  return (
    <View
      testID="root"
      style={[
        styles.box,
        { borderRadius },
        isChecked && { borderColor: colors.GREEN, backgroundColor: colors.GREEN },
        style,
      ]}
    >
      <Icon
        name={Icon.ion.mdCheckmark}
        color={Color.white}
        size={mark}
        style={{ opacity: isChecked ? 1 : 0 }}
      />
    </View>
  );
}

Checkbox.type = type;

const styles = StyleSheet.create({
  box: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Color.grey,
    backgroundColor: Color.transparent,
  },
});
