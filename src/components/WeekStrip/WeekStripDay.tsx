/*
 * Draws a day of the strip: a button with the number on a disc and a coloured stripe below, and
 * the weekday above it. The date, turned into a day key, finds the figures in the summary. From
 * these come the stripe, the colour of the number and the spoken label, which puts into words what
 * the colours tell. Picks go to the parent, which decides what is selected.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { DateTimeHelper, now, toDay, type Dayjs } from '@/core/dates';
import type { DaySummary } from '@/core/state/records';
import { Color, FontSize, type ThemeColors } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/** Figures by day, "YYYY-MM-DD". */
export type DaySummaries = Readonly<Record<string, DaySummary>>;

interface WeekStripDayProps {
  date: Dayjs;
  isSelected: boolean;
  isStripShown: boolean;
  /**
   * A day may have no entry; it then gets a transparent stripe and no counts in its label.
   */
  summary: DaySummaries;
  onDateSelected: (date: Dayjs) => void;
}

/** The worst of a day's timesheets gives its colour. */
function stripeColor(date: Dayjs, figures: DaySummary, colors: ThemeColors): string {
  // Days to come are grey whatever their figures, so this must stay ahead of the checks below.
  if (date.isAfter(now())) return Color.lightGrey;
  // The order is the ranking: 2 no-shows, 3 unauthorised and 1 authorised give red, and without
  // the no-shows it would be orange.
  if (figures.NoShows) return Color.red;
  if (figures.Unauthorised) return colors.ORANGE;
  if (figures.Authorised) return colors.GREEN;
  return Color.lightGrey;
}

/** What the number and the stripe tell by their colours. */
function useFigures(figures: DaySummary | undefined, isStripShown: boolean): string[] {
  const { Calendar, TimesheetAuthorisation: texts } = useScreenTexts();
  const holiday = figures?.IsPublicHoliday ? [Calendar.str_CalendarTypes_publicHoliday] : [];
  // With the stripe hidden its counts are not told either, but the holiday still is, since the
  // number keeps its colour.
  if (!isStripShown) {
    return holiday;
  }
  const counts: [string, number | undefined][] = [
    [texts.tab_NoShows, figures?.NoShows],
    [texts.tab_UnAuth, figures?.Unauthorised],
    [texts.tab_Auth, figures?.Authorised],
  ];
  // Zero and missing counts are dropped, so figures of 2, 0 and 0 on a holiday give two entries:
  // the holiday and the no-shows.
  return [...holiday, ...counts.filter(([, count]) => count).map(([name, count]) => `${name}: ${count}`)];
}

export function WeekStripDay({ date, isSelected, isStripShown, summary, onDateSelected }: WeekStripDayProps) {
  const { colors } = useThemeColors();
  const day = toDay(date);
  const figures = summary[day];
  const told = useFigures(figures, isStripShown);
  // Today wins over a holiday. On other days this is undefined or false, and the number is then
  // plain white. A selected day shows a black number whatever the mark, but stays bold if it has
  // one.
  const markColor = day === toDay(now()) ? colors.GREEN : figures?.IsPublicHoliday && colors.ORANGE;

  return (
    <View style={styles.cell}>
      <Touchable
        testID="root"
        accessibilityLabel={[DateTimeHelper.formatDay(date, 'dddd D MMMM'), ...told].join(', ')}
        accessibilityState={{ selected: isSelected }}
        onPress={() => onDateSelected(date)}
        style={styles.touch}
      >
        <View style={[styles.disc, Boolean(markColor) && styles.marked, isSelected && styles.selected]}>
          <Text
            isBold={Boolean(markColor)}
            color={isSelected ? Color.black : markColor || Color.white}
            style={isSelected && styles.selectedNumber}
          >
            {date.date()}
          </Text>
        </View>
        <View
          testID="stripe"
          style={[
            styles.stripe,
            {
              backgroundColor:
                isStripShown && figures ? stripeColor(date, figures, colors) : Color.transparent,
            },
          ]}
        />
      </Touchable>
      {/* The button has the day's whole name: beside it, "Fri" would only be read a second time. */}
      <View pointerEvents="none" aria-hidden style={styles.weekday}>
        <Text variant="small" color={Color.white} numberOfLines={1}>
          {date.format('ddd')}
        </Text>
      </View>
    </View>
  );
}

/**
 * The zero minWidth lifts the minimum that Touchable sets, so that seven days can share a narrow
 * screen. The button fills the cell and keeps its content at the bottom, which leaves the top for
 * the weekday. In the disc's style list selected comes after marked, so its white ground wins.
 */
const styles = StyleSheet.create({
  cell: { flex: 1, minWidth: 0, height: 72 },
  touch: { flex: 1, minWidth: 0, alignItems: 'center', justifyContent: 'flex-end', gap: 6 },
  weekday: { position: 'absolute', top: 0, left: 0, right: 0, alignItems: 'center' },
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  // Not every theme's green and yellow can be read on its band.
  marked: { backgroundColor: Color.semiTransparentBlack },
  selected: { backgroundColor: Color.white },
  selectedNumber: { fontSize: FontSize.body + 4 },
  stripe: { alignSelf: 'stretch', height: 4 },
});
