/*
 * Draws an icon, or a spinner in its place, above a bold label. The box around the icon keeps the
 * height iconSize either way, which is why the label stays put when the waiting begins.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';

interface ActionFaceProps {
  icon: IconName;
  /**
   * Also the height of the box in which the spinner is centred.
   */
  iconSize: number;
  label: string;
  fontSize: number;
  /** A spinner takes the icon's place, and nothing moves. */
  isWaiting?: boolean;
}

/** What stands in a big round button. */
export function ActionFace({ icon, iconSize, label, fontSize, isWaiting = false }: ActionFaceProps) {
  return (
    <>
      <View style={[styles.icon, { height: iconSize }]}>
        {isWaiting ? (
          <ActivityIndicator size="large" color={Color.black} />
        ) : (
          <Icon name={icon} size={iconSize} />
        )}
      </View>
      <Text isBold style={[styles.label, { fontSize }]}>
        {label}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  icon: { justifyContent: 'center' },
  label: { marginTop: Space.size1x, textAlign: 'center' },
});
