/*
 * Draws a title between two arrows and reports which way the user wants to turn. It keeps no
 * period itself: the owner works out the new one from `onTurn` and passes the new title back.
 */
import { StyleSheet, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Color, TouchTarget } from '@/core/theme';

interface PeriodSwitchProps {
  title: string;
  /** What the arrows lead to, for screen readers. */
  labels: readonly [previous: string, next: string];
  /**
   * -1 for the one before, 1 for the one after.
   */
  onTurn: (by: 1 | -1) => void;
  /** The period doesn't count now. */
  isDisabled?: boolean;
  /**
   * For finding the title in tests, as `arrowIDs` is for the arrows; both may be left out.
   */
  titleID?: string;
  arrowIDs?: readonly [previous: string, next: string];
}

/** A week or a month, between the one before and the one after it. Stands on a dark ground. */
export function PeriodSwitch({
  title,
  labels,
  onTurn,
  isDisabled = false,
  titleID,
  arrowIDs,
}: PeriodSwitchProps) {
  // `side` is also the index into `labels` and `arrowIDs`: 0 takes the first of each and turns by
  // -1, 1 the second and turns by 1. While disabled, an empty view of the same width stands in for
  // the arrow, so the title stays where it was.
  const drawArrow = (side: 0 | 1, icon: IconName) =>
    isDisabled ? (
      <View style={styles.arrow} />
    ) : (
      <Touchable
        testID={arrowIDs?.[side]}
        accessibilityLabel={labels[side]}
        onPress={() => onTurn(side ? 1 : -1)}
        style={styles.arrow}
      >
        <Icon name={icon} size={18} color={Color.white} />
      </Touchable>
    );
  return (
    <View style={styles.row}>
      {drawArrow(0, Icon.ion.iosArrowBack)}
      <Text
        testID={titleID}
        accessibilityRole="header"
        color={Color.white}
        numberOfLines={1}
        style={[styles.title, isDisabled && styles.disabled]}
      >
        {title}
      </Text>
      {drawArrow(1, Icon.ion.iosArrowForward)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: TouchTarget },
  arrow: { width: TouchTarget, alignItems: 'center' },
  title: { flex: 1, textAlign: 'center' },
  disabled: { opacity: 0.5 },
});
