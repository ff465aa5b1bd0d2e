import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Touchable } from '@/components/Touchable';
import { Color, Space } from '@/core/theme';

interface WrapperActionFieldProps {
  children?: ReactNode;
  /** Drawn at the end of the row. */
  icon?: IconName;
  containerStyles?: StyleProp<ViewStyle>;
  contentStyles?: StyleProp<ViewStyle>;
  isBorderless?: boolean;
  isDisabled?: boolean;
  /** How far the row dims while pressed. */
  opacity?: number;
  onPress?: () => void;
  testID?: string;
  accessibilityLabel?: string;
  /** Of a row that opens something below itself. */
  isExpanded?: boolean;
}

/** A row of a form that takes a press as a whole. */
export function WrapperActionField({
  children,
  icon,
  containerStyles,
  contentStyles,
  isBorderless = false,
  isDisabled = false,
  opacity,
  onPress,
  testID = 'root',
  accessibilityLabel,
  isExpanded,
}: WrapperActionFieldProps) {
  return (
    <Touchable
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled: isDisabled, expanded: isExpanded }}
      disabled={isDisabled}
      pressedOpacity={opacity}
      onPress={() => onPress?.()}
      style={[styles.row, !isBorderless && styles.border, containerStyles]}
    >
      <View style={[styles.content, contentStyles]}>{children}</View>
      {icon !== undefined && <Icon name={icon} size={18} style={styles.icon} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  border: { borderBottomWidth: 1, borderColor: Color.lightGrey },
  content: { flex: 1 },
  icon: { marginHorizontal: Space.size1_5x },
});
