import { StyleSheet } from 'react-native';

import { Icon } from '@/components/Icon';
import { Moving } from '@/components/Moving';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useKeyboard } from '@/components/useKeyboard';
import { Shadow } from '@/core/theme';

const DIAMETER = 55;

interface FloatingAddButtonProps {
  onPress: () => void;
  testID?: string;
  accessibilityLabel?: string;
}

/** The screen places it over the lower right corner of its list; it makes room for the keyboard. */
export function FloatingAddButton({ onPress, testID = 'root', accessibilityLabel }: FloatingAddButtonProps) {
  const { colors } = useThemeColors();
  const { isVisible: isKeyboardVisible } = useKeyboard();
  return (
    <Touchable
      testID={testID}
      accessibilityLabel={accessibilityLabel ?? 'Add'}
      // What has shrunk away must not catch a tap meant for the list.
      disabled={isKeyboardVisible}
      onPress={() => onPress()}
    >
      <Moving
        isOn={!isKeyboardVisible}
        scale={[0, 1]}
        duration={500}
        style={[styles.disc, { backgroundColor: colors.ORANGE }]}
      >
        <Icon name={Icon.kw.plus} size={DIAMETER / 2} />
      </Moving>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  disc: {
    width: DIAMETER,
    height: DIAMETER,
    borderRadius: DIAMETER / 2,
    alignItems: 'center',
    justifyContent: 'center',
    ...Shadow.floating,
  },
});
