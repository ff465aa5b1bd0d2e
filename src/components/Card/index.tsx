/*
 * Draws a bordered box with a title row and whatever content it is given, and offers a control to
 * remove the entry. It removes nothing itself: the press goes to the owner, who has to stop
 * rendering the card.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Color, Radius, Space, TouchTarget } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface CardProps {
  /**
   * Also completes the spoken name of the remove control, so that several cards can be told apart
   * by ear; with no title the name is trimmed to the word for deleting.
   */
  title?: string;
  /** Without the control that removes it. */
  isReadOnly?: boolean;
  /**
   * Called without the press event. If it is left out, the control still shows unless isReadOnly
   * is set.
   */
  onRemove?: () => void;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** One of several like entries of a form: a break, an allowance, an attachment. */
export function Card({
  title = '',
  isReadOnly = false,
  onRemove,
  children,
  style,
  testID = 'root',
}: CardProps) {
  const { Common } = useScreenTexts();
  return (
    <View testID={testID} style={[styles.card, style]}>
      <View style={styles.header}>
        <Text isBold accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {!isReadOnly && (
          <Touchable
            testID="remove-button"
            accessibilityLabel={`${Common.btn_Delete} ${title}`.trim()}
            onPress={() => onRemove?.()}
            style={styles.remove}
          >
            <Icon name={Icon.ion.iosRemoveCircleOutline} size={24} color={Color.red} />
          </Touchable>
        )}
      </View>
      {children}
    </View>
  );
}

/**
 * The card has no padding at the top because the header brings its own height. That least height
 * holds without the remove control too, so a read-only card has a header no lower than an editable
 * one's.
 */
const styles = StyleSheet.create({
  card: {
    marginVertical: Space.size1x,
    paddingHorizontal: Space.size2x,
    paddingBottom: Space.size2x,
    borderWidth: 1,
    borderColor: Color.border,
    borderRadius: Radius.medium,
    backgroundColor: Color.white,
  },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: TouchTarget + Space.size0_5x },
  title: { flex: 1, paddingVertical: Space.size1x },
  // The glyph, not its target, ends at the card's inset.
  remove: { alignItems: 'center', marginRight: -10 },
});
