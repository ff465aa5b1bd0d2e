/*
 * Shows one section of today's shifts as a list, under the buttons that choose the section. The
 * choice lives here; a change of it is logged and starts a load, whose shifts reach the list
 * through the store. Whether the last load failed is kept here as well, to tell an error from a
 * section with nobody in it.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AttendanceShiftItem } from '@/components/AttendanceShiftItem';
import { ListPage, type ListState } from '@/components/ListPage';
import { LoadingContainer } from '@/components/LoadingContainer';
import { SectionSpacer } from '@/components/SectionSpacer';
import { events, logEvent } from '@/core/analytics';
import { getRowKeys } from '@/core/attendance/shifts';
import { AttendanceSummarySection, AttendanceType } from '@/core/codes';
import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch, useAppSelector, useToday } from '@/core/hooks';
import type { AttendanceShift } from '@/core/state/attendance';
import { Color } from '@/core/theme';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { fetchAttendanceSummary } from '../actions';
import { AttendanceSummaryEmptyView } from './AttendanceSummaryEmptyView';
import { SectionButtons } from './SectionButtons';

/**
 * A `Record` over the sections, so that a new section doesn't compile until it has a type for the
 * log.
 */
const attendanceTypes: Record<AttendanceSummarySection, AttendanceType> = {
  [AttendanceSummarySection.noStart]: AttendanceType.nonStart,
  [AttendanceSummarySection.nonRostered]: AttendanceType.nonRostered,
  [AttendanceSummarySection.lateStart]: AttendanceType.lateStart,
};

/** Today's shifts that a manager should look at: nobody came, nobody was planned, or somebody came late. */
export function AttendanceSummaryPage({ navigator }: ScreenProps) {
  const dispatch = useAppDispatch();
  const latest = useLatest();
  const timeFormat = useAppSelector(({ appSettingsReducer }) => appSettingsReducer.momentTimeFormat);
  const { attendanceSummary: shifts, isAttendanceSummaryLoading } = useAppSelector(
    (state) => state.MSSDashboardReducer,
  );
  const [section, setSection] = useState<AttendanceSummarySection>(AttendanceSummarySection.noStart);
  // Also read when the page is renewed: after a failure `useToday` asks for a full load, even on
  // the same day.
  const [hasFailed, setFailed] = useState(false);
  // Looked up by position in `keyExtractor`, so they have to be made from the very `shifts` that
  // the list is given.
  const keys = useMemo(() => getRowKeys(shifts), [shifts]);

  const load = async (isRenewal = false) => {
    const isLatest = latest.ask();
    // Taken back at once, so that the error of an earlier load doesn't stand for the one now
    // running.
    setFailed(false);
    const hasLoaded = await dispatch(fetchAttendanceSummary(section, isRenewal));
    // When the section changes during a load, two calls overlap. The older one finds here that it
    // is no longer the latest and leaves `hasFailed` alone, so its failure isn't shown for the new
    // section.
    if (isLatest()) {
      setFailed(!hasLoaded);
    }
  };
  useEffect(() => {
    void dispatch(logEvent(events.attendanceSummaryOpened, { attendanceType: attendanceTypes[section] }));
  }, [dispatch, section]);
  // Before anything is drawn, or the list of the last visit would flash up.
  const loadAnew = useEffectEvent(() => load());
  // The effect event calls `load` as it is in the latest render, with the new `section`. That
  // keeps `load` out of the dependencies, where a mere redraw could start another load.
  useLayoutEffect(() => void loadAnew(), [section]);

  // Yesterday's list says nothing of today.
  useToday((today, before) => void load(today === before && !hasFailed));

  const open = (shift: AttendanceShift, isLate: boolean) =>
    navigator.push({ ..._navPages.AttendanceDetails, shift, isLate, isFromDashboard: true });

  // Matters for an empty list alone: as long as the store holds shifts they are shown, even if the
  // last load failed.
  const emptyState: ListState = hasFailed ? 'error' : 'empty';
  return (
    <View testID="root" style={styles.page}>
      <SectionButtons chosen={section} onChoose={setSection} />
      <SectionSpacer />
      <LoadingContainer isLoading={isAttendanceSummaryLoading}>
        <ListPage
          testID="list"
          state={shifts.length > 0 ? 'ready' : emptyState}
          items={shifts}
          keyExtractor={(_, position) => keys[position]!}
          renderRow={(shift) => <AttendanceShiftItem shift={shift} timeFormat={timeFormat} onPress={open} />}
          empty={<AttendanceSummaryEmptyView section={section} />}
          onRetry={() => load()}
        />
      </LoadingContainer>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.white } });
