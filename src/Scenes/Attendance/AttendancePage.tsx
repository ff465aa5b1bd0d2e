/*
 * Shows one day's attendance: its departments or, once `departmentKey` is set, the shifts of that
 * department, with a week strip above for those who may change the day. Day, tab and department
 * live in `attendanceReducer`, where `loadShownAttendance` reads them, so the state has to change
 * before that thunk is dispatched. The lists are asked for again after a change of tab or
 * department, on a refresh, when filters are applied and on return from a covering page.
 */
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { WeekStrip } from '@/components/WeekStrip';
import { MssPageEnum } from '@/core/codes';
import { now, toDay } from '@/core/dates';
import { eventEmitter } from '@/core/emitter';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import type { AttendanceShift } from '@/core/state/attendance';
import { Color } from '@/core/theme';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { useSearchAgain } from '@/session/filters/useSearchAgain';

import * as actions from './actions';
import { DepartmentsView } from './components/DepartmentsView';
import { ShiftsView } from './components/ShiftsView';

/** Who is at work: the departments of a day, and the shifts of the one that is open. */
export function AttendancePage({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { chosenDay, activeScreen, departmentKey, summary, isSummaryLoading } = useAppSelector(
    ({ attendanceReducer }) => attendanceReducer,
  );
  const canChangeDay = useAppSelector(
    ({ accessLevelPermissionsReducer }) => accessLevelPermissionsReducer.canChangeAttendanceInfoDateFilter,
  );
  const weekStart = useAppSelector(({ systemSettingsReducer }) => systemSettingsReducer.RostWeekStartDay);
  const isPresented = useAppSelector(() => navigator.isPresented(route));
  // A ref, because `reload` below is made once per mount and must read the present value; changing
  // it needs no drawing.
  const isCovered = useRef(false);
  useSearchAgain(MssPageEnum.attendance);

  const refresh = () => dispatch(actions.loadShownAttendance());

  const open = useCallback(
    (shift: AttendanceShift, isLate: boolean) =>
      navigator.push({ ..._navPages.AttendanceDetails, shift, isLate }),
    [navigator],
  );

  /** The today with which the page shows its lists; it stays where somebody has chosen another day. */
  const [startDay, setStartDay] = useState(() => toDay(now()));
  const showToday = (today: string) => {
    dispatch(actions.setDateAttendance(today));
    void dispatch(actions.getSummary());
  };
  useToday((today, before) => {
    // If Monday was chosen and it turns Tuesday, the page moves along; with Sunday chosen it stays
    // on Sunday.
    if (today !== before && chosenDay === before) {
      setStartDay(today);
      showToday(today);
    }
    // Comes after `showToday`, since it loads for the day that the store holds by then.
    refresh();
  });

  // These come before anything is drawn, or a list that was never asked for would pass for an empty one.
  useVisit(() => showToday(startDay));
  // `chosenDay` is left out on purpose: `selectDay` loads by itself, or closes the department,
  // which runs this effect. With the day added, one tap could load twice.
  useLayoutEffect(() => {
    dispatch(actions.loadShownAttendance());
  }, [dispatch, activeScreen, departmentKey]);

  // On the pages above, shifts are replaced, timesheets made and filters changed.
  useEffect(() => {
    if (isPresented && isCovered.current) {
      dispatch(actions.loadShownAttendance());
    }
    // Set only after the test above, which would otherwise never see a return from covered to
    // presented.
    isCovered.current = !isPresented;
  }, [dispatch, isPresented]);

  useEffect(() => {
    const reload = () => {
      void dispatch(actions.getAttendanceData());
      // A covered page fetches just its filters here; its list follows when it is presented again.
      if (!isCovered.current) {
        dispatch(actions.loadShownAttendance());
      }
    };
    void dispatch(actions.getAttendanceData());
    eventEmitter.on('apply-filters-success', reload);
    return () => {
      eventEmitter.off('apply-filters-success', reload);
      dispatch(actions.setDateAttendance(toDay(now())));
    };
  }, [dispatch]);

  return (
    <View testID="root" style={styles.page}>
      {canChangeDay && (
        <WeekStrip
          key={startDay}
          chosenDay={chosenDay}
          rostWeekStartDay={weekStart}
          summary={summary}
          isLoading={isSummaryLoading}
          onDateSelected={(date) => dispatch(actions.selectDay(toDay(date)))}
        />
      )}
      {departmentKey ? (
        <ShiftsView onRefresh={refresh} onOpen={open} />
      ) : (
        <DepartmentsView onRefresh={refresh} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.white } });
