/*
 * Shows the tabs that getTabs derives from the store and opens the page of the one pressed. The
 * selector decides which tabs exist, their badges and which is active; the tabs table supplies
 * page, icon and label by the same name. A press replaces the whole stack, even on the active tab.
 */
import { StyleSheet, View } from 'react-native';

import { useKeyboard } from '@/components/useKeyboard';
import { c } from '@/core/constants';
import { isSame } from '@/core/helpers/records';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { testProps } from '@/core/sharedFunctions';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { setCalendarView } from '../featureActions';
import { navigator } from '../navigator';
import { _navPages } from '../pages';
import { TabBarItem } from './TabBarItem';
import { getTabs, tabs, type TabName } from './tabs';

/** The app's main areas. A press always starts its area afresh. */
export function TabBar() {
  const dispatch = useAppDispatch();
  // Compared with isSame rather than by identity, so an equal result in a new object does not draw
  // the bar again.
  const content = useAppSelector(getTabs, isSame);
  const { isVisible: isKeyboardVisible } = useKeyboard();
  const texts = useScreenTexts();
  // Stands after all hooks, which must run in the same order on each render.
  if (!content || (c.IS_ANDROID && isKeyboardVisible)) {
    return null;
  }

  const open = (name: TabName) => {
    const { page } = tabs[name];
    // Dispatched before the reset, so the store already holds this view when the calendar opens.
    if (page === 'CalendarPage') {
      dispatch(setCalendarView(true));
    }
    navigator.resetTo({ ..._navPages[page] });
  };
  return (
    <View {...testProps(content.id)} accessibilityRole="tablist" style={styles.bar}>
      {content.shown.map(({ name, badge, isActive }) => (
        <TabBarItem
          key={name}
          testID={name}
          icon={tabs[name].icon}
          label={tabs[name].label(texts)}
          badge={badge}
          isActive={isActive}
          onPress={() => open(name)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: c.TABBAR_HEIGHT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Color.lightGrey,
    backgroundColor: Color.white,
  },
});
