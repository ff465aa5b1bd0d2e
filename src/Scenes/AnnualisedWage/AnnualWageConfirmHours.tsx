/*
 * Loads the hours named by the key in the route, shows them with their totals and breakdowns, and
 * sends the employee's confirmation. The store holds the answer, while a local flag keeps the page
 * in its loading state until its own load has succeeded. A failed load closes the page, and a
 * confirmation that succeeds leads back to the messages. Analytics hears of a press on the button,
 * or of leaving the page without one.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { LoadingContainer } from '@/components/LoadingContainer';
import { SectionSpacer } from '@/components/SectionSpacer';
import { Text } from '@/components/Text';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { eventEmitter } from '@/core/emitter';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { AnnualWageBreakdownEntry } from '@/core/state/annualisedWage';
import { Color, Space } from '@/core/theme';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { confirmHours, fetchSummary } from './actions';
import { AnnualWageBreakdownList } from './components/AnnualWageBreakdownList';
import { AnnualWageHours } from './components/AnnualWageHours';
import { AnnualWageRow } from './components/AnnualWageRow';

type Props = ScreenProps<{ confirmationGuidKey: string }> & WithAnalytics;

/** The hours behind an annual wage, which a message asks the employee to confirm. */
function ConfirmHours({ route, navigator, analytics }: Props) {
  const confirmationGuidKey = route.data?.confirmationGuidKey ?? '';
  const dispatch = useAppDispatch();
  const { AnnualWage } = useScreenTexts();
  const { companyName, summary, breakdowns, isConfirmingHours } = useAppSelector(
    (state) => state.annualisedWageReducer,
  );
  // Until then the state can hold the hours of an earlier message.
  const [isLoaded, setLoaded] = useState(false);

  const notifyAnalytics = (hoursConfirmed: boolean) =>
    analytics.log(analytics.events.timesheetHoursConfirmed, {
      screen: analytics.screens.confirmHours,
      hoursConfirmed,
    });

  // Pops this very route and not whatever is on top, because another page may have opened above it
  // while the answer was on its way.
  const load = async () => {
    if (await dispatch(fetchSummary(confirmationGuidKey))) {
      setLoaded(true);
    } else {
      navigator.popPage(route);
    }
  };

  /** Back from the full breakdown the person is still here, and may confirm yet. */
  const ignoreHours = () => {
    // While the full breakdown is on top this route is not the presented one, so going back from
    // there logs nothing.
    if (navigator.isPresented(route)) {
      notifyAnalytics(false);
    }
  };

  // The cleanup closes over the same ignoreHours that was registered, although later renders make
  // new ones; a different function would leave the listener in place.
  useVisit(() => {
    void load();
    eventEmitter.on('did-press-navigation-back', ignoreHours);
    return () => eventEmitter.off('did-press-navigation-back', ignoreHours);
  });

  const redirectToNotifications = () => {
    // Found by title among the open routes. If the messages page is not among them, nothing is
    // popped and this page stays.
    const messages = navigator.getCurrentRoutes().find(({ title }) => title === _navPages.MessagesPage.title);
    if (messages) {
      navigator.popToRoute(messages);
    }
  };

  const confirm = async () => {
    // The request is started first and awaited only after the press has been logged, so the log
    // says true even if the service then fails. Once the answer is here, isOpen keeps a person who
    // has already left from being moved again.
    const isConfirmed = dispatch(confirmHours(confirmationGuidKey));
    notifyAnalytics(true);
    if ((await isConfirmed) && navigator.isOpen(route)) {
      redirectToNotifications();
    }
  };

  // Hands over the whole entry as route data, so the breakdown page needs no request of its own.
  const showFullBreakdown = (data: AnnualWageBreakdownEntry) =>
    navigator.push({ ..._navPages.AnnualWageFullBreakdown, data });

  // The reducer empties the summary on each request, so the totals can be undefined here; the
  // zeros stand in until the load is done.
  const { period, workHours = 0, leaveHours = 0 } = summary;
  return (
    <LoadingContainer testID="root" style={styles.page} isLoading={!isLoaded} isWaiting={isConfirmingHours}>
      <ScrollView>
        <View style={styles.section}>
          <Text variant="small">
            {companyName
              ? fill(AnnualWage.msg_ConfirmHours, companyName)
              : AnnualWage.msg_ConfirmHoursGeneral}
          </Text>
          <View>
            <Text variant="title" accessibilityRole="header" style={styles.heading}>
              {`${AnnualWage.lbl_Summary}:`}
            </Text>
            <AnnualWageRow isSpaced isBold label={AnnualWage.lbl_Period} value={period} />
            <AnnualWageHours isSpaced isBold workHours={workHours} leaveHours={leaveHours} />
          </View>
        </View>
        <SectionSpacer />
        <AnnualWageBreakdownList data={breakdowns} onPress={showFullBreakdown} />
        <SectionSpacer />
        <View style={styles.section}>
          <Text isBold>{AnnualWage.msg_InaccurateRecord}</Text>
          <Button text={AnnualWage.btn_ConfirmHours} onPress={confirm} />
        </View>
      </ScrollView>
    </LoadingContainer>
  );
}

export const AnnualWageConfirmHours = withAnalytics(ConfirmHours);

const styles = StyleSheet.create({
  page: { backgroundColor: Color.white },
  section: { padding: Space.size3x, gap: 30 },
  heading: { textTransform: 'uppercase' },
});
