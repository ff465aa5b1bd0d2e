import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { Touchable } from '@/components/Touchable';
import { Color, Radius, Shadow, Space } from '@/core/theme';

interface AgendaItemProps {
  children: ReactNode;
  /** The first one of its day. */
  isFirst?: boolean;
  isClickable?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The card of one event. */
export const AgendaItem = ({
  children,
  isFirst = false,
  isClickable = false,
  onPress = () => {},
  style,
}: AgendaItemProps) => (
  <Touchable
    testID="calendar-agenda-item"
    disabled={!isClickable}
    accessibilityRole={isClickable ? 'button' : 'none'}
    // The card dims before the next page takes the time to come.
    onPress={() => requestAnimationFrame(onPress)}
    style={[styles.card, isFirst && styles.first, style]}
  >
    {children}
  </Touchable>
);

/** The room that a card takes beside its content. */
export const cardSpace = { first: Space.size2x, below: Space.size0_75x, right: Space.size2_5x };

const styles = StyleSheet.create({
  card: {
    marginRight: cardSpace.right,
    marginBottom: cardSpace.below,
    borderRadius: Radius.small,
    backgroundColor: Color.white,
    ...Shadow.card,
  },
  first: { marginTop: cardSpace.first },
});
