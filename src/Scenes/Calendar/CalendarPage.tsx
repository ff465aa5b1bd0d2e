/*
 * Draws the calendar screen: a foldable month above a list of days, with buttons for a retry and
 * for a new entry. Mounting clears the stored items and selects a day; once the agenda is drawn,
 * it reports the month in view, and that report asks for the month's items. Days tapped or
 * scrolled to go through `keepDay` and `keepDayLater`, while a tapped event leads to its own page.
 * Coming back from the options page, or a change of date, asks for the items again.
 */
import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { FloatingAddButton } from '@/components/FloatingAddButton';
import { useThemeColors } from '@/components/theme';
import { CalendarOptionsTab, CalendarEventType } from '@/core/codes';
import { now, parse, toDay } from '@/core/dates';
import { InteractionExt } from '@/core/helpers/InteractionExt';
import { useAppDispatch, useAppSelector, useToday } from '@/core/hooks';
import type { CalendarEvent } from '@/core/state/calendar';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { selectDay, setCalendarView, setGuidKey } from '@/navigation/featureActions';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { resetItemsByMonth } from './actions';
import { CalendarAgenda, type CalendarAgendaHandle } from './agenda/CalendarAgenda';
import { getMarkedDates } from './markedDates';
import { getItems, isCreateButtonVisible } from './selectors';
import { useDays } from './useDays';
import { useLoading } from './useLoading';
import { useReturn } from './useReturn';
import { useSelectedDay } from './useSelectedDay';

/**
 * Shared by all instances of the page, so it has to live outside the component: a page compares
 * its own number with it to learn whether a later one has started.
 */
let visits = 0;

interface CalendarPageProps extends ScreenProps {
  /** "YYYY-MM-DD"; today when there is none. */
  initialDate?: string | null;
}

export function CalendarPage({ navigator, route, initialDate }: CalendarPageProps) {
  const dispatch = useAppDispatch();
  const { colors } = useThemeColors();
  const { AppCommon } = useScreenTexts();
  const language = useAppSelector((state) => state.appSettingsReducer.deviceLanguage);
  const [isVisible, setIsVisible] = useState(false);
  const selectedDay = useAppSelector((state) => state.calendarReducer.selectedDay);
  const isCentering = useAppSelector((state) => state.calendarReducer.isCentering);
  const isCalendarDisplayed = useAppSelector((state) => state.calendarReducer.isCalendarDisplayed);
  const weekStartDay = useAppSelector((state) => state.systemSettingsReducer.RostWeekStartDay);
  const items = useAppSelector(getItems);
  // `CalendarAgenda` is memoised, so the same object is handed on until the items or colours
  // change; a new one on each render would make it draw again.
  const markedDates = useMemo(() => getMarkedDates(items, colors), [items, colors]);
  const agenda = useRef<CalendarAgendaHandle>(null);
  const { loadItems, retry } = useLoading();

  // Every visit begins afresh. On a phone the page of an earlier one may go only after this one has come.
  useLayoutEffect(() => {
    // If the old page has number 1 and the new one has taken 2, the cleanup of the old page finds
    // 1 !== 2 and leaves the items of the new page alone.
    const visit = ++visits;
    dispatch(resetItemsByMonth());
    // `||` rather than `??`, so that an empty text leads to today as well.
    dispatch(selectDay(initialDate || toDay(now())));
    return () => {
      if (visit === visits) dispatch(resetItemsByMonth());
    };
  }, [dispatch, initialDate]);

  // Until the wait is over only the empty page is drawn. `isOpen` keeps a late answer from setting
  // state after the page has gone.
  useEffect(() => {
    let isOpen = true;
    void InteractionExt.wait().then(() => isOpen && setIsVisible(true));
    return () => {
      isOpen = false;
    };
  }, []);

  const { keepDay, keepDayLater } = useSelectedDay(selectedDay);

  const openOptions = useCallback(
    (pageProps?: object) => {
      // A new entry is for the day that the person sees, also when it has only just come to a stop.
      keepDay();
      navigator.push({ ..._navPages.CalendarOptionsPage, pageProps });
    },
    [keepDay, navigator],
  );

  const redirectToPage = useCallback(
    (event: CalendarEvent) => {
      // While a page slides in on a phone, a second tap could still choose another leave request for its form.
      if (!navigator.isPresented(route)) return;
      const { Type, GuidKey, LDR, Roster, DateTimeStart, DateTimeEnd, ShiftType } = event;
      dispatch(setCalendarView(true));
      if (Type === CalendarEventType.roster) {
        const pageProps = { GuidKey, LDR, Roster, DateTimeStart, DateTimeEnd, ShiftType };
        navigator.push({ ..._navPages.RosterDetailsPage, pageProps });
      } else if (Type === CalendarEventType.leave) {
        // The key of a leave entry travels through the store and is set before the page opens;
        // availability passes its key in the page props instead.
        dispatch(setGuidKey(GuidKey));
        openOptions({ tab: CalendarOptionsTab.leave });
      } else {
        openOptions({ tab: CalendarOptionsTab.availability, availabilityKey: GuidKey });
      }
    },
    [dispatch, navigator, route, openOptions],
  );

  /** The first day of the month that is looked at; the selected day can be far from it. */
  const shownMonth = useRef<string>(undefined);
  const onMonthAppear = useCallback(
    (day: string) => {
      // A ref, as noting the month needs no render; `reload` reads it later.
      shownMonth.current = day;
      void loadItems(day);
    },
    [loadItems],
  );

  // Covers both the month in view and that of the selected day. With 10 March selected and May in
  // view it loads March, then May; with both in one month it loads once. Before any month has been
  // reported, the selected day stands in.
  const reload = () => {
    const shown = shownMonth.current ?? selectedDay;
    if (!parse(shown).isSame(selectedDay, 'month')) void loadItems(selectedDay);
    void loadItems(shown);
  };

  // A return from another page, such as the roster details, sets the view but loads nothing.
  useReturn({ navigator, route }, (from) => {
    dispatch(setCalendarView(true));
    if (from === _navPages.CalendarOptionsPage.title) reload();
  });

  // The selection moves along only if it stood on the day that has just ended: a selected 4 March
  // becomes 5 March at midnight, while a selected 10 March stays. The items are loaded again in
  // both cases.
  useToday((today, before) => {
    if (selectedDay === before) keepDay(today);
    reload();
  });

  // Remembers the last value, so that the effect acts only when `isCentering` turns from false to
  // true. Folding or unfolding the month runs the effect too, and without this it would jump back
  // to today while the flag is still set.
  const wasCentering = useRef(isCentering);
  useEffect(() => {
    if (isCentering && !wasCentering.current) {
      const today = toDay(now());
      if (!isCalendarDisplayed) agenda.current?.chooseDay(today);
      agenda.current?.scrollToDay(today);
    }
    wasCentering.current = isCentering;
  }, [isCentering, isCalendarDisplayed]);

  const switchCalendarView = useCallback(
    (isOpen: boolean) => void dispatch(setCalendarView(isOpen)),
    [dispatch],
  );

  const { renderDay, getHeight } = useDays(redirectToPage);
  const isAddVisible = useAppSelector(isCreateButtonVisible);
  // This return has to stay below every hook, as React needs the same hooks in the same order on
  // each render.
  if (!isVisible) {
    return <View style={styles.page} />;
  }
  return (
    <View style={styles.page}>
      <CalendarAgenda
        // Names of months and days are written when they are first drawn.
        key={language}
        ref={agenda}
        isFullCalendarVisible={isCalendarDisplayed}
        weekStartDay={weekStartDay}
        selectedDay={selectedDay}
        items={items}
        markedDates={markedDates}
        renderDay={renderDay}
        getDayHeight={getHeight}
        onDayPress={keepDay}
        onDayChange={keepDayLater}
        onMonthAppear={onMonthAppear}
        onCalendarToggle={switchCalendarView}
      />
      {retry && (
        <View style={styles.retry}>
          <Button text={AppCommon.btn_Retry} width={160} onPress={retry} />
        </View>
      )}
      {isAddVisible && (
        <View style={styles.add}>
          <FloatingAddButton testID="calendar-add-button" onPress={() => openOptions()} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.lightestGrey },
  add: { position: 'absolute', right: Space.size2x, bottom: Space.size2x },
  retry: { position: 'absolute', left: 0, right: 0, bottom: Space.size2x, alignItems: 'center' },
});
