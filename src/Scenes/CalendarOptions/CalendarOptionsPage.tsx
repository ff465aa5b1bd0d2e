/*
 * Shows the leave form or the availability editor, with tabs above them unless the caller named
 * one. The store settles which tab the person may use; the active one starts from that and then
 * follows the presses. Effects keep the page's title in step with the active tab and lead back to
 * the calendar when someone who is logged in has no tab left.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { TabsItemView, TabsView } from '@/components/Tabs';
import { CalendarOptionsTab } from '@/core/codes';
import { useAppSelector } from '@/core/hooks';
import { isLoggedIn } from '@/core/session';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { AvailabilityEditor } from './availability/AvailabilityEditor';
import { LeaveRequestForm } from './leave/LeaveRequestForm';
import { isTabAllowed, resolveTab } from './tabs';

interface CalendarOptionsPageProps extends ScreenProps {
  /** Null lets the person choose. */
  tab?: CalendarOptionsTab | null;
  /** The availability to change. */
  availabilityKey?: string | null;
}

/** Leave and availability: what employees say about their own time. */
export function CalendarOptionsPage({
  tab = null,
  availabilityKey = null,
  navigator,
  route,
}: CalendarOptionsPageProps) {
  const { Calendar } = useScreenTexts();
  const resolvedTab = useAppSelector((state) => resolveTab(state, tab));
  const canUseLeave = useAppSelector((state) => isTabAllowed(state, CalendarOptionsTab.leave));
  const canUseAvailability = useAppSelector((state) => isTabAllowed(state, CalendarOptionsTab.availability));
  // A log-out takes the rights away before it turns the page.
  const hasNothingToDo = useAppSelector(isLoggedIn) && resolvedTab === null;
  // resolvedTab counts here at the first render; afterwards a press decides.
  const [activeTab, setActiveTab] = useState(resolvedTab);

  // The order has to follow the values of CalendarOptionsTab, which serve as index here and as
  // position in the tab bar.
  const labels = [Calendar.tab_Leave, Calendar.tab_Availability];
  const navTitle = activeTab === null ? '' : labels[activeTab];

  useEffect(() => {
    if (navTitle) navigator.update(route, { navTitle });
  }, [navigator, navTitle, route]);

  useEffect(() => {
    // Waits for an effect, since navigating in the middle of a render would change state while
    // React draws.
    if (hasNothingToDo) navigator.resetTo({ ..._navPages.CalendarPage });
  }, [hasNothingToDo, navigator]);

  // Stands below the hooks because React needs the same ones in the same order at each render.
  if (resolvedTab === null) return null;

  return (
    <View style={styles.page}>
      {tab === null && (
        <TabsView
          activeTab={activeTab ?? resolvedTab}
          onTabPress={(position) => {
            // The rights stand in the order of the tabs: a press on position 1 without the right
            // to availability leaves the active tab as it was.
            if ([canUseLeave, canUseAvailability][position]) setActiveTab(position as CalendarOptionsTab);
          }}
        >
          <TabsItemView testID="leave-tab" label={Calendar.tab_Leave} />
          <TabsItemView testID="availability-tab" label={Calendar.tab_Availability} />
        </TabsView>
      )}
      <View style={styles.content}>
        {activeTab === CalendarOptionsTab.leave ? (
          <LeaveRequestForm isNew={tab !== CalendarOptionsTab.leave} navigator={navigator} route={route} />
        ) : (
          <AvailabilityEditor navigator={navigator} route={route} defaultKey={availabilityKey} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { flex: 1 },
});
