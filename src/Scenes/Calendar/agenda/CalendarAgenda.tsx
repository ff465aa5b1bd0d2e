import {
  memo,
  useCallback,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
  type ReactElement,
  type Ref,
} from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';

import { makeStyles } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { fromDayNumber, now, toDay, toDayNumber } from '@/core/dates';
import { Space, TouchTarget } from '@/core/theme';

import type { MarkedDates } from '../markedDates';
import type { ItemsByDay } from '../selectors';
import { CalendarHeader, HEADER_HEIGHT } from './CalendarHeader';
import { DatePager, outOfReach } from './DatePager';
import { DayList, type DayListHandle } from './DayList';
import { firstDayOf, firstDayOfWeek, toMonth, weeksOf } from './days';
import { glide, useFold } from './useFold';
import { Month, Week, WEEK_HEIGHT } from './Week';

/** Months that can be reached to either side of today. */
const REACH = 60;
const HANDLE_HEIGHT = 24;
const KNOB = 4;

export interface CalendarAgendaHandle {
  /** As a tap on the day. */
  chooseDay: (day: string) => void;
  /** Turns the month's pages to the day and leaves the selected one. */
  scrollToDay: (day: string) => void;
}

function toReach(month: number) {
  const firstMonth = month - REACH;
  const first = firstDayOf(firstMonth);
  const last = firstDayOf(month + REACH + 1) - 1;
  return { firstMonth, first, last, clamp: (day: number) => Math.min(Math.max(day, first), last) };
}

interface CalendarAgendaProps {
  /** The month stands above the days; else only the week of the selected day. */
  isFullCalendarVisible: boolean;
  /** 1 Monday to 7 Sunday. */
  weekStartDay: number;
  /** All days are texts "YYYY-MM-DD". */
  selectedDay: string;
  items: ItemsByDay;
  markedDates: MarkedDates;
  /** Draws a day in the height that `getDayHeight` gives for its events; without events it isn't loaded. */
  renderDay: (day: string, events: ItemsByDay[string] | undefined) => ReactElement;
  getDayHeight: (events: ItemsByDay[string] | undefined) => number;
  onDayPress: (day: string) => void;
  /** Another day was scrolled to the top. */
  onDayChange: (day: string) => void;
  /** A month came into view; gets its first day. */
  onMonthAppear: (day: string) => void;
  onCalendarToggle: (isOpen: boolean) => void;
  ref?: Ref<CalendarAgendaHandle>;
}

/** A month that folds above a list of days. Both show the selected day, and each moves the other. */
export const CalendarAgenda = memo(function CalendarAgenda(props: CalendarAgendaProps) {
  const [width, setWidth] = useState(0);
  const styles = useStyles();
  return (
    // Under another page a browser gives it no width.
    <View
      testID="calendar-frame"
      style={styles.agenda}
      onLayout={({ nativeEvent }) => setWidth((known) => nativeEvent.layout.width || known)}
    >
      {width > 0 && <Content key={width} width={width} {...props} />}
    </View>
  );
});

function Content(props: CalendarAgendaProps & { width: number }) {
  const { width, isFullCalendarVisible, weekStartDay, selectedDay, items, markedDates } = props;
  const { renderDay, getDayHeight, ref } = props;
  const today = toDayNumber(toDay(now()));
  const [{ firstMonth, first, last, clamp }] = useState(() => toReach(toMonth(today)));

  /** Follows the finger at once; the caller is told, and may take its time to keep it. */
  const [day, setDay] = useState(() => clamp(toDayNumber(selectedDay)));
  /** The one that is looked at: the pages can be turned away from the selected day. */
  const [month, setMonth] = useState(() => toMonth(day));
  const list = useRef<DayListHandle>(null);

  const latest = useRef({ ...props, day });
  useEffect(() => {
    latest.current = { ...props, day };
  });

  const follow = useCallback((next: number) => {
    setDay(next);
    setMonth(toMonth(next));
    latest.current.onDayChange(fromDayNumber(next));
  }, []);
  const show = useCallback((next: number) => {
    setDay(next);
    setMonth(toMonth(next));
    list.current?.show(next);
  }, []);
  const choose = useCallback(
    (wanted: number) => {
      const next = clamp(wanted);
      show(next);
      latest.current.onDayPress(fromDayNumber(next));
    },
    [clamp, show],
  );
  const turnTo = (wanted: number) => setMonth(toMonth(clamp(firstDayOf(wanted))));

  // Mostly it comes back from here; else somebody else has selected a day.
  useEffect(() => {
    const next = clamp(toDayNumber(selectedDay));
    if (next !== latest.current.day) show(next);
  }, [selectedDay, clamp, show]);

  useImperativeHandle(ref, () => ({
    chooseDay: (wanted) => choose(toDayNumber(wanted)),
    scrollToDay: (wanted) => turnTo(toMonth(toDayNumber(wanted))),
  }));

  useEffect(() => {
    latest.current.onMonthAppear(fromDayNumber(firstDayOf(month)));
  }, [month]);

  const weeks = weeksOf(month, weekStartDay);
  const distance = (weeks.length - 1) * WEEK_HEIGHT;
  const { open, isFolded, pull } = useFold({
    isOpen: isFullCalendarVisible,
    distance,
    onStart: () => setMonth(toMonth(day)),
    onToggle: props.onCalendarToggle,
  });
  /** Months have four to six weeks, and the list stands right below the last one. */
  const [depth] = useState(() => new Animated.Value(distance));
  useEffect(() => glide(depth, distance), [depth, distance]);

  const week = firstDayOfWeek(day, weekStartDay);
  const firstWeek = firstDayOfWeek(first, weekStartDay);
  const above = Math.max(weeks.indexOf(week), 0) * WEEK_HEIGHT;
  const monthOffset = useMemo(
    () => open.interpolate({ inputRange: [0, 1], outputRange: [-above, 0] }),
    [open, above],
  );
  const listOffset = useMemo(() => Animated.multiply(open, depth), [open, depth]);

  const grid = { selectedDay: day, today, markedDates, onDayPress: choose };
  const turnWeek = (page: number) => choose(firstWeek + 7 * page + day - week);

  const themed = useStyles();
  const drawDay = useCallback(
    (number: number) => {
      const text = fromDayNumber(number);
      return renderDay(text, items[text]);
    },
    [renderDay, items],
  );
  return (
    <>
      <View {...pull}>
        <View style={[themed.band, styles.header]}>
          <CalendarHeader
            month={month}
            weekStartDay={weekStartDay}
            isFolded={isFolded}
            onTurn={(by) => (isFolded ? choose(day + 7 * by) : turnTo(month + by))}
          />
        </View>
        <Animated.View {...(isFolded && outOfReach)} style={{ transform: [{ translateY: monthOffset }] }}>
          <DatePager
            page={month - firstMonth}
            count={2 * REACH + 1}
            width={width}
            height={6 * WEEK_HEIGHT}
            renderPage={(page) => <Month month={firstMonth + page} weekStartDay={weekStartDay} {...grid} />}
            onPage={(page) => turnTo(firstMonth + page)}
          />
        </Animated.View>
        {isFolded && (
          <View style={[themed.band, styles.week]}>
            <DatePager
              page={(week - firstWeek) / 7}
              count={Math.ceil((last + 1 - firstWeek) / 7)}
              width={width}
              height={WEEK_HEIGHT}
              renderPage={(page) => <Week first={firstWeek + 7 * page} month={month} {...grid} />}
              onPage={turnWeek}
            />
          </View>
        )}
      </View>
      <Animated.View style={[styles.list, { transform: [{ translateY: listOffset }] }]}>
        <DayList
          ref={list}
          first={first}
          last={last}
          initialDay={day}
          items={items}
          renderDay={drawDay}
          getHeight={getDayHeight}
          onDay={follow}
        />
        <View {...pull} style={[themed.band, styles.handle]}>
          <Touchable
            testID="calendar-knob"
            accessibilityLabel={isFullCalendarVisible ? 'Show one week' : 'Show the month'}
            accessibilityState={{ expanded: isFullCalendarVisible }}
            onPress={() => props.onCalendarToggle(!isFullCalendarVisible)}
            style={styles.knobTarget}
          >
            <View style={themed.knob} />
          </Touchable>
        </View>
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  header: { zIndex: 2 },
  week: { position: 'absolute', top: HEADER_HEIGHT, left: 0, right: 0, zIndex: 1 },
  list: {
    position: 'absolute',
    top: HEADER_HEIGHT + WEEK_HEIGHT,
    bottom: 0,
    left: 0,
    right: 0,
    paddingTop: HANDLE_HEIGHT,
    zIndex: 3,
  },
  handle: { position: 'absolute', top: 0, left: 0, right: 0, height: HANDLE_HEIGHT },
  // A finger takes it from above the first card on.
  knobTarget: { height: TouchTarget, paddingTop: (HANDLE_HEIGHT - KNOB) / 2, justifyContent: 'flex-start' },
});

const useStyles = makeStyles((colors) => ({
  agenda: {
    flex: 1,
    // A browser would scroll what is only hidden, to bring a focused control into view.
    overflow: Platform.OS === 'web' ? ('clip' as 'hidden') : 'hidden',
    backgroundColor: colors.DARK_ACCENT,
  },
  band: { backgroundColor: colors.DARK_ACCENT },
  knob: {
    alignSelf: 'center',
    width: Space.size5x,
    height: KNOB,
    borderRadius: KNOB / 2,
    backgroundColor: colors.LIGHT_ACCENT,
  },
}));
