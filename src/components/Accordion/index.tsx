/*
 * Draws a bordered stack of titled sections with headers that can be pressed. A press just calls
 * `onItemPress`; the arrow, the coloured edge and the content follow when the owner renders the
 * item with another `isExpanded`. The content is mounted while the section is open, so state held
 * inside it is lost on closing.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { WrapperActionField } from '@/components/WrapperActionField';
import { Color, Space } from '@/core/theme';

/** Parts of a long form that open and close; the screen keeps which ones are open. */
export const Accordion = ({ children }: { children?: ReactNode }) => (
  <View testID="root" style={styles.accordion}>
    {children}
  </View>
);

interface AccordionItemProps {
  title: string;
  isExpanded?: boolean;
  isDisabled?: boolean;
  /**
   * Gets no arguments by its type, so the owner works out the next state itself.
   */
  onItemPress?: () => void;
  children?: ReactNode;
}

export function AccordionItem({
  title,
  isExpanded = false,
  isDisabled = false,
  onItemPress,
  children,
}: AccordionItemProps) {
  const { colors } = useThemeColors();
  return (
    <View testID="root" style={styles.item}>
      <WrapperActionField
        isBorderless
        isDisabled={isDisabled}
        isExpanded={isExpanded}
        accessibilityLabel={title}
        icon={isExpanded ? Icon.ion.iosArrowUp : Icon.ion.iosArrowDown}
        onPress={onItemPress}
        containerStyles={[styles.header, isExpanded && { borderColor: colors.ORANGE }]}
        contentStyles={styles.title}
      >
        <Text>{title}</Text>
      </WrapperActionField>
      {isExpanded && <View style={styles.body}>{children}</View>}
    </View>
  );
}

/**
 * The header's left border is 4 wide in both states and changes just its colour, so the title
 * doesn't shift when a section opens.
 */
const styles = StyleSheet.create({
  accordion: { borderTopWidth: 18, borderColor: Color.lightestGrey },
  item: { borderBottomWidth: 18, borderColor: Color.lightestGrey },
  // Its title stands in line with the fields of the form.
  header: { paddingLeft: Space.size2x - 4, borderLeftWidth: 4, borderColor: Color.transparent },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  body: { paddingHorizontal: Space.size2x },
});
