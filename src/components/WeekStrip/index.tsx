import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Loader } from '@/components/Loader';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { getWeekStart, toDay, type Dayjs } from '@/core/dates';
import { Color } from '@/core/theme';

import { WeekStripDay, type DaySummaries } from './WeekStripDay';

interface WeekStripProps {
  /** "YYYY-MM-DD" */
  chosenDay: string;
  /** 0 Sunday to 6 Saturday; 7 is Sunday as well. */
  rostWeekStartDay: number;
  summary: DaySummaries;
  isLoading: boolean;
  /** Draws under each day how its timesheets stand. */
  isStripShown?: boolean;
  onDateSelected?: (date: Dayjs) => void;
  /** Gets the first day of the week that now shows. */
  onWeekChanged?: (date: Dayjs) => void;
}

/** "May 2026", or both months of a week that lies between them. */
function weekTitle(first: Dayjs, last: Dayjs): string {
  const title = last.format('MMMM YYYY');
  if (first.month() === last.month()) return title;
  return `${first.format(first.year() === last.year() ? 'MMMM' : 'MMMM YYYY')} - ${title}`;
}

/** A week of days to choose from; starts at the week of today each time it comes on screen. */
export function WeekStrip({
  chosenDay,
  rostWeekStartDay,
  summary,
  isLoading,
  isStripShown = false,
  onDateSelected,
  onWeekChanged,
}: WeekStripProps) {
  const { colors } = useThemeColors();
  const [first, setFirst] = useState(() => getWeekStart(rostWeekStartDay));
  const days = Array.from({ length: 7 }, (_, index) => first.add(index, 'day'));

  const move = (weeks: number) => {
    const next = first.add(weeks * 7, 'day');
    setFirst(next);
    onWeekChanged?.(next);
  };

  return (
    <View testID="root" style={styles.band}>
      <View style={[styles.inner, { backgroundColor: colors.DARK_ACCENT }]}>
        <View style={styles.header}>
          <Arrow
            testID="calendar-left-arrow-button"
            label="Previous week"
            icon={Icon.ion.iosArrowBack}
            onPress={() => move(-1)}
          />
          <Text testID="calendar-header-text" color={Color.white} numberOfLines={1} style={styles.title}>
            {weekTitle(first, days[6]!)}
          </Text>
          <Arrow
            testID="calendar-right-arrow-button"
            label="Next week"
            icon={Icon.ion.iosArrowForward}
            onPress={() => move(1)}
          />
        </View>
        <View style={styles.days}>
          {days.map((date) => (
            <WeekStripDay
              key={toDay(date)}
              date={date}
              isSelected={toDay(date) === chosenDay}
              isStripShown={isStripShown}
              summary={summary}
              onDateSelected={(day) => onDateSelected?.(day)}
            />
          ))}
        </View>
      </View>
      {isLoading && (
        <View pointerEvents="none" style={styles.loader}>
          <Loader size="small" color={Color.white} />
        </View>
      )}
    </View>
  );
}

interface ArrowProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  testID: string;
}

const Arrow = ({ icon, label, onPress, testID }: ArrowProps) => (
  <Touchable testID={testID} accessibilityLabel={label} onPress={onPress} style={styles.arrow}>
    <Icon name={icon} size={18} color={Color.white} />
  </Touchable>
);

const styles = StyleSheet.create({
  band: { height: 116, zIndex: 1 },
  inner: { minHeight: 116 },
  // The arrows stand beside the title, so that a day is wide enough for a thumb on the narrowest phone.
  header: { flexDirection: 'row', height: 44 },
  title: { flex: 1, marginVertical: 12, lineHeight: 20, textAlign: 'center' },
  days: { flexDirection: 'row' },
  arrow: { alignItems: 'center' },
  loader: { position: 'absolute', top: 4, right: 44 },
});
