/*
 * Lays titles out as a row of tabs and reports a press by its position. It keeps no state: another
 * tab shows as chosen only once the owner passes a new `activeTab`.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Color, Space } from '@/core/theme';

/**
 * `titles` and `testIDs` run in parallel. The ID is also the React key, so both need the same
 * length and the IDs must differ.
 */
interface ShowModeTabsProps {
  titles: string[];
  testIDs: string[];
  activeTab: number;
  onTabPress: (position: number) => void;
}

/** Chooses between one month and all of them. Stands on a dark ground. */
export const ShowModeTabs = ({ titles, testIDs, activeTab, onTabPress }: ShowModeTabsProps) => (
  <View accessibilityRole="tablist" style={styles.row}>
    {titles.map((title, position) => {
      // The active tab is disabled as well, so `onTabPress` never hears of the tab that already
      // shows.
      const isActive = position === activeTab;
      return (
        <Touchable
          key={testIDs[position]}
          testID={testIDs[position]}
          accessibilityRole="tab"
          accessibilityLabel={title}
          accessibilityState={{ selected: isActive }}
          disabled={isActive}
          onPress={() => onTabPress(position)}
        >
          <Text
            variant="small"
            isBold={isActive}
            color={Color.white}
            style={[styles.title, isActive && styles.active]}
          >
            {title}
          </Text>
        </Touchable>
      );
    })}
  </View>
);

/**
 * Each title has its border, transparent until active, so choosing a tab moves no text.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-evenly' },
  title: { paddingBottom: Space.size0_5x, borderBottomWidth: 2, borderColor: Color.transparent },
  active: { borderColor: Color.white },
});
