/*
 * Draws one pay period as a card: a title, a bar for the days, the totals and at most one money
 * button. The chosen period is not held here. The title opens a small list with the other period,
 * a tap on it goes out through onSelectPeriod, and the card changes once the owner hands down a
 * new selectedPeriod and new items. While the owner loads, a spinner stands in for bars, totals
 * and button, but the title can still be pressed. Withdrawing opens an outside link from here,
 * whereas the flexible pay press is left to the owner.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { TimesheetButton } from '@/components/TimesheetButton';
import { Touchable } from '@/components/Touchable';
import { setErrorSettings } from '@/core/alert';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { PayPeriod } from '@/core/codes';
import { config } from '@/core/config';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppDispatch } from '@/core/hooks';
import type { PayPeriodDay } from '@/core/state/timesheets';
import { Color, FontSize, Radius, Shadow, Space, TouchTarget } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { linking } from '@/platform/linking';

import { BARS_HEIGHT, PayPeriodBars } from './PayPeriodBars';
import { PayPeriodTotals } from './PayPeriodTotals';

interface PayPeriodChartProps {
  items: readonly PayPeriodDay[];
  /** The owner keeps it, because the chart goes whenever the list is loaded anew. */
  selectedPeriod: PayPeriod;
  isLoading: boolean;
  isEarndButtonVisible: boolean;
  /** Counts only without the other button. */
  isFlexPayButtonVisible: boolean;
  /**
   * Gets the period that is not shown at the moment. The title and the option follow
   * selectedPeriod, so nothing changes on the card until the owner answers with a new value.
   */
  onSelectPeriod: (period: PayPeriod) => void;
  onFlexiblePayPress: () => void;
}

/** What somebody worked in a pay period, day by day. */
function Chart({
  items,
  selectedPeriod,
  isLoading,
  isEarndButtonVisible,
  isFlexPayButtonVisible,
  onSelectPeriod,
  onFlexiblePayPress,
  analytics,
}: PayPeriodChartProps & WithAnalytics) {
  const { colors } = useThemeColors();
  const { TimesheetEditor, Timesheets } = useScreenTexts();
  const dispatch = useAppDispatch();
  // Unlike the period, this may be lost with the chart: after a remount the list simply starts
  // closed.
  const [isDropdownVisible, setIsDropdownVisible] = useState(false);

  // Title, option and selectOther all hang on this one flag, and whatever is not current counts as
  // the previous period. With PayPeriod.previous the title speaks of the last period, the list
  // offers this one, and a tap on it sends PayPeriod.current.
  const isCurrent = selectedPeriod === PayPeriod.current;
  const title = isCurrent
    ? TimesheetEditor.msg_ThisPayPeriodYouWorked
    : TimesheetEditor.msg_LastPayPeriodYouWorked;
  const otherPeriod = isCurrent ? TimesheetEditor.lbl_LastPayPeriod : TimesheetEditor.lbl_ThisPayPeriod;

  // The list has to be closed here, because the chart can stay mounted after the choice. Left
  // open, it would at once offer the period that was just left.
  const selectOther = () => {
    setIsDropdownVisible(false);
    onSelectPeriod(isCurrent ? PayPeriod.previous : PayPeriod.current);
  };

  // The event is logged before the link is tried, so it counts presses and not successful
  // openings. The await must stay inside the try: without it a rejected open would slip past the
  // catch, and the person would see no alert.
  const withdraw = async () => {
    analytics.log(analytics.events.withdrawEarningsSelected);
    try {
      await linking.open(config.wagestream);
    } catch (error) {
      ErrorExt.log(error);
      dispatch(setErrorSettings());
    }
  };

  return (
    <View testID="pay-period-chart" style={[styles.chart, { backgroundColor: colors.DARK_ACCENT }]}>
      <View style={styles.header}>
        <Touchable
          testID="pay-period-button"
          accessibilityState={{ expanded: isDropdownVisible }}
          onPress={() => setIsDropdownVisible(!isDropdownVisible)}
          style={styles.title}
        >
          <Text color={Color.white} style={styles.titleText}>
            {title}
          </Text>
          <Icon
            name={Icon.ion.iosArrowDown}
            size={22}
            color={Color.white}
            style={isDropdownVisible && styles.turned}
          />
        </Touchable>
        {isDropdownVisible && (
          <View style={styles.dropdown}>
            <Touchable testID="other-pay-period" onPress={selectOther} style={styles.option}>
              <Text variant="small">{otherPeriod}</Text>
            </Touchable>
          </View>
        )}
      </View>
      {isLoading ? (
        <View style={styles.content}>
          <Loader size="small" color={Color.white} />
        </View>
      ) : (
        <View style={styles.content}>
          <PayPeriodBars items={items} />
          <View style={styles.footer}>
            <PayPeriodTotals items={items} />
            {isEarndButtonVisible ? (
              <TimesheetButton
                testID="withdraw-button"
                type="withdraw"
                label={Timesheets.btn_WithdrawEarnings}
                onPress={withdraw}
              />
            ) : (
              isFlexPayButtonVisible && (
                <TimesheetButton
                  testID="flexible-pay-button"
                  type="tertiary"
                  label={Timesheets.btn_FlexPay}
                  onPress={onFlexiblePayPress}
                />
              )
            )}
          </View>
        </View>
      )}
    </View>
  );
}

/**
 * The wrapper supplies the analytics prop, so owners pass only what PayPeriodChartProps lists.
 */
export const PayPeriodChart = withAnalytics(Chart);

/**
 * The dropdown is positioned absolutely at the lower edge of the header, so opening it moves
 * nothing below. That is also why the header needs its zIndex: the content comes later in the tree
 * and would otherwise be painted over the list.
 */
const styles = StyleSheet.create({
  chart: { paddingHorizontal: Space.size2x, paddingBottom: Space.size1x, marginBottom: Space.size0_5x },
  // The list of periods lies over the bars.
  header: { zIndex: 1 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.size1x,
    minHeight: TouchTarget + Space.size1x,
  },
  titleText: { flexShrink: 1, textAlign: 'center', fontSize: FontSize.title },
  turned: { transform: [{ rotate: '180deg' }] },
  dropdown: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    backgroundColor: Color.lightestGrey,
    borderRadius: Radius.small,
    ...Shadow.floating,
  },
  option: { alignItems: 'center' },
  // As high with the loader as with the bars, so that the rows below stay where they are.
  content: { minHeight: BARS_HEIGHT + Space.size1x + TouchTarget, justifyContent: 'center' },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    columnGap: Space.size2x,
    minHeight: TouchTarget,
    marginTop: Space.size1x,
  },
});
