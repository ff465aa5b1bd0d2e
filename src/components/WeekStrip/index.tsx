import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Loader } from '@/components/Loader';
import { PeriodSwitch } from '@/components/PeriodSwitch';
import { useThemeColors } from '@/components/theme';
import { DateTimeHelper, getWeekStart, toDay, type Dayjs } from '@/core/dates';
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
  const title = DateTimeHelper.formatDay(last, 'MMMM YYYY');
  if (first.month() === last.month()) return title;
  const isSameYear = first.year() === last.year();
  return `${isSameYear ? first.format('MMMM') : DateTimeHelper.formatDay(first, 'MMMM YYYY')} - ${title}`;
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
        <PeriodSwitch
          titleID="calendar-header-text"
          title={weekTitle(first, days[6]!)}
          labels={['Previous week', 'Next week']}
          arrowIDs={['calendar-left-arrow-button', 'calendar-right-arrow-button']}
          onTurn={move}
        />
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

const styles = StyleSheet.create({
  band: { height: 116, zIndex: 1 },
  inner: { minHeight: 116 },
  days: { flexDirection: 'row' },
  loader: { position: 'absolute', top: 4, right: 44 },
});
