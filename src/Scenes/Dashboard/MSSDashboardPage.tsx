/*
 * Draws the manager's dashboard: a card each for attendance, timesheets and leave, as far as the
 * permissions allow. `getDashboardData` fills the store on a visit, on a retry and through
 * `useToday`, and the page reads the counts from there. Until there are counts the cards stand
 * without them but can still open their pages. Opening a page is logged first, and for timesheets
 * and leave the chosen filters are handed over through the store before the navigation.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { LoadingContainer } from '@/components/LoadingContainer';
import { SectionSpacer } from '@/components/SectionSpacer';
import { events, logEvent } from '@/core/analytics';
import { DashboardType } from '@/core/codes';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import {
  preferDashboardFiltersInApprovals,
  preferDashboardFiltersInTimesheetAuth,
} from '@/session/filters/pageFilters';
import { isAttendanceSummaryAvailable } from '@/session/selectors';

import { getDashboardData } from './actions';
import { AttendanceCard } from './components/AttendanceCard';
import { AuthorisationCard } from './components/AuthorisationCard';
import { DashboardCard } from './components/DashboardCard';
import { UnprocessedCountCircle } from './components/UnprocessedCountCircle';

const SHOW_ALL = 1;

/** What the manager should know today: who is missing, and what waits for a decision. */
export function MSSDashboardPage({ navigator }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { AppCommon, Dashboard } = useScreenTexts();
  const { isDashboardDataLoading, hasDashboardError, hasCounts, leaveApprovalCount } = useAppSelector(
    (state) => state.MSSDashboardReducer,
  );
  // Decides which cards are there, whereas `hasCounts` decides what stands in them.
  const can = useAppSelector((state) => state.accessLevelPermissionsReducer);
  // Comes on top of the permission: without it the attendance card still opens its page but shows
  // no counts.
  const hasAttendance = useAppSelector(isAttendanceSummaryAvailable);

  // A full load and not a renewal, so `REQUEST` goes out and what shows makes room. It takes no
  // parameter on purpose of its use as `onPress`: the press event would otherwise arrive as
  // `isRenewal`. The promise can be dropped because `getDashboardData` doesn't reject.
  const load = () => void dispatch(getDashboardData());
  useVisit(load);
  // The counts are those of a moment, and those of yesterday say nothing of today.
  useToday((today, before) => void dispatch(getDashboardData(today === before)));

  const log = (dashboardType: DashboardType) =>
    void dispatch(logEvent(events.dashboardOpened, { dashboardType }));

  // Needs no step between the log and the navigation, since no filters are handed over to this
  // page.
  const openAttendance = () => {
    log(DashboardType.attendanceSummary);
    navigator.push({ ..._navPages.AttendanceSummaryPage });
  };
  // These pages take over what is chosen here, so they have to know it before their first load.
  const openTimesheets = () => {
    log(DashboardType.timesheetAuth);
    dispatch(preferDashboardFiltersInTimesheetAuth());
    navigator.resetTo({ ..._navPages.TimesheetAuthorisation });
  };
  const openLeave = () => {
    log(DashboardType.leaveApprovals);
    dispatch(preferDashboardFiltersInApprovals());
    // `defaultFilter` travels with the navigation, while the filters chosen on the dashboard
    // travel through the store.
    navigator.resetTo({ ..._navPages.Approvals, data: { defaultFilter: SHOW_ALL } });
  };

  // The retry button stands above the cards and doesn't replace them, so after a failed load the
  // pages can still be opened. Each spacer shares the condition of its card, so that a card that
  // isn't allowed leaves no gap.
  return (
    <View testID="root" style={styles.page}>
      <LoadingContainer isLoading={isDashboardDataLoading} testID="cards">
        <ScrollView testID="content">
          {hasDashboardError && (
            <Button isBordered text={AppCommon.btn_Retry} onPress={load} style={styles.retry} />
          )}
          {can.canViewAttendanceInfo && (
            <>
              <DashboardCard
                testID="dashboard-attendance-button"
                label={Dashboard.lbl_AttendanceSummary}
                onPress={openAttendance}
              >
                {hasCounts && hasAttendance && <AttendanceCard />}
              </DashboardCard>
              <SectionSpacer />
            </>
          )}
          {can.canViewTimesheetAuthorization && (
            <>
              <DashboardCard
                testID="dashboard-timesheet-auth-button"
                label={Dashboard.lbl_TimesheetAuthorisation}
                onPress={openTimesheets}
              >
                {hasCounts && <AuthorisationCard />}
              </DashboardCard>
              <SectionSpacer />
            </>
          )}
          {can.canViewLeaveAuthorisation && (
            <>
              <DashboardCard
                testID="dashboard-approvals-button"
                label={Dashboard.lbl_LeaveApprovals}
                onPress={openLeave}
              >
                {hasCounts && <UnprocessedCountCircle value={leaveApprovalCount} style={styles.centred} />}
              </DashboardCard>
              <SectionSpacer />
            </>
          )}
        </ScrollView>
      </LoadingContainer>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  centred: { alignSelf: 'center' },
  retry: { padding: Space.size2x },
});
