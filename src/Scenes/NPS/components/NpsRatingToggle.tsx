/*
 * Draws one choice of the rating scale as a pill with a numbered knob and acts as a radio button.
 * It holds no state: a press reports to the owner, whose new isOn then moves the knob and changes
 * the colours.
 */
import { StyleSheet, View } from 'react-native';

import { Moving } from '@/components/Moving';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { Color, Radius } from '@/core/theme';

import { layout } from '../layout';

interface NpsRatingToggleProps {
  value: number;
  isOn: boolean;
  /**
   * Gets true in practice, because a chosen toggle is disabled and can't be pressed to switch it
   * off.
   */
  onChange: (isOn: boolean) => void;
}

/**
 * Shared with the rest of the survey through layout. The number ignores the system's font scaling,
 * since the knob doesn't grow with it.
 */
const { width, height, knob, fontSize } = layout.toggle;
/**
 * How far below its resting place the knob sits while off: it moves from 26 to 0 when chosen. It
 * has to fit the pill's height and the knob's size, so change them together.
 */
const KNOB_TRAVEL = 26;

/** One number of the scale; its knob rises when it is chosen. */
export function NpsRatingToggle({ value, isOn, onChange }: NpsRatingToggleProps) {
  const { colors } = useThemeColors();
  return (
    <Touchable
      testID="root"
      accessibilityRole="radio"
      accessibilityLabel={String(value)}
      accessibilityState={{ checked: isOn }}
      disabled={isOn}
      onPress={() => onChange(!isOn)}
      style={styles.target}
    >
      <View style={[styles.pill, isOn && { backgroundColor: colors.ORANGE, borderColor: colors.ORANGE }]}>
        <Moving
          isOn={isOn}
          translateY={[KNOB_TRAVEL, 0]}
          duration={100}
          style={[styles.knob, isOn && styles.knobOn]}
        >
          <Text isBold allowFontScaling={false} style={styles.number}>
            {value}
          </Text>
        </Moving>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // Ten of them share the width of a phone; what they lack in width they have in height.
  target: { flex: 1, minWidth: 0, alignItems: 'center' },
  pill: {
    width,
    height,
    alignItems: 'center',
    paddingTop: 1,
    borderWidth: 1,
    borderColor: Color.lightGrey,
    borderRadius: Radius.round,
    backgroundColor: Color.white,
  },
  knob: {
    width: knob,
    height: knob,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.round,
    backgroundColor: Color.lightestGrey,
  },
  knobOn: { backgroundColor: Color.white },
  number: { fontSize },
});
