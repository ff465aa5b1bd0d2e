/*
 * Draws one tab with its label, icon and badge, and tells a screen reader whether it is selected.
 * It holds no state: the caller decides which tab is active and what a press does. The active tab
 * differs in theme colour, bold label and a small bar at its top.
 */
import { StyleSheet, View } from 'react-native';

import { CountBadge } from '@/components/CountBadge';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { testProps } from '@/core/sharedFunctions';
import { Color, FontSize, Space, ThemeExt } from '@/core/theme';

interface TabBarItemProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  /**
   * Handed to CountBadge unchanged, including 0 and undefined.
   */
  badge?: string | number;
  isActive?: boolean;
  testID?: string;
}

export function TabBarItem({
  icon,
  label,
  onPress,
  badge,
  isActive = false,
  testID = 'root',
}: TabBarItemProps) {
  const { theme, colors } = useThemeColors();
  const activeColor = ThemeExt.resolveColors('tabbar.item.active', theme, colors);
  const color = isActive ? activeColor : Color.black;
  // The label comes first in the tree and is therefore read before the badge, while the reversed
  // column puts it at the bottom. The press event is not passed on to the caller.
  return (
    <Touchable
      {...testProps(testID)}
      accessibilityRole="tab"
      accessibilityState={{ selected: isActive }}
      onPress={() => onPress()}
      style={styles.item}
    >
      {isActive ? <View style={[styles.mark, { backgroundColor: activeColor }]} /> : null}
      <Text isBold={isActive} numberOfLines={1} color={color} style={styles.label}>
        {label}
      </Text>
      <View>
        <Icon name={icon} size={22} color={color} />
        <CountBadge value={badge} style={styles.badge} />
      </View>
    </Touchable>
  );
}

/**
 * The mark is positioned absolutely, so a tab that becomes active does not shift its label or
 * icon. The badge is placed against the view around the icon and overlaps its upper right corner.
 */
const styles = StyleSheet.create({
  item: {
    flex: 1,
    // Read out as "Messages 5", though the number stands above.
    flexDirection: 'column-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: Space.size1x,
    paddingBottom: Space.size0_5x,
  },
  /** The open area is told by more than a colour. */
  mark: { position: 'absolute', top: 0, width: 32, height: 3, borderRadius: 2 },
  badge: { position: 'absolute', top: -5, right: -10 },
  label: { fontSize: FontSize.badge, textAlign: 'center' },
});
