/*
 * Draws one company as a pressable row: picture, name, up to two lines of details and, on request,
 * a radio mark. The same flag that shows the mark also switches the role told to screen readers,
 * so what is seen and what is read out stay in step.
 */
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { Asset } from '@/components/Asset';
import { RadioIndicator } from '@/components/RadioIndicator';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Color, Space } from '@/core/theme';

/**
 * The selection shows up, to the eye and to screen readers, only together with
 * isRadioButtonVisible; without it the row is a plain button.
 */
interface InstanceListItemProps {
  name: string;
  employeePayCompany?: string | null;
  employeeCode?: string | null;
  isSelected: boolean;
  isRadioButtonVisible?: boolean;
  onPress: () => void;
}

export const InstanceListItem = memo(function InstanceListItem({
  name,
  employeePayCompany = null,
  employeeCode = null,
  isSelected,
  isRadioButtonVisible = false,
  onPress,
}: InstanceListItemProps) {
  // Null and undefined details take no line at all: null with "Employee 40012" gives one line. The
  // label read out is built from the same list, so here it would be the name, a comma and
  // "Employee 40012".
  const details = [employeePayCompany, employeeCode].filter((detail) => typeof detail === 'string');
  return (
    <Touchable
      testID="root"
      accessibilityRole={isRadioButtonVisible ? 'radio' : 'button'}
      accessibilityState={isRadioButtonVisible ? { checked: isSelected } : undefined}
      accessibilityLabel={[name, ...details].filter(Boolean).join(', ')}
      onPress={onPress}
      pressedOpacity={0.7}
      style={styles.row}
    >
      <Image source={Asset.kestrowaneIcon} style={styles.icon} />
      <View style={styles.body}>
        <View style={styles.texts}>
          <Text isBold>{name}</Text>
          {details.map((detail, index) => (
            <Text key={index} variant="small" color={Color.darkGrey}>
              {detail}
            </Text>
          ))}
        </View>
        {isRadioButtonVisible && <RadioIndicator isChecked={isSelected} />}
      </View>
    </Touchable>
  );
});

/**
 * The bottom border belongs to the body and not to the row, so the line begins after the picture.
 * The texts take all the width that is left, which pushes the radio mark to the right edge and
 * lets long names wrap before it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: Space.size2x },
  icon: { width: 30, height: 30, borderRadius: 15 },
  body: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: Space.size1_5x,
    paddingVertical: Space.size1_5x,
    paddingRight: Space.size2x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.border,
  },
  texts: { flex: 1 },
});
