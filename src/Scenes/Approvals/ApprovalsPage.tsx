/*
 * Lets a manager go through leave requests by month or all at once, and by whether they have been
 * processed. The choices live in the store: each control changes one of them and then asks for a
 * refresh, which works from what the store holds. The page also loads on a visit and when the day
 * changes. Pressing a row stores it as the selected request and opens its details.
 */
import { StyleSheet, View } from 'react-native';

import { TabsItemView, TabsView } from '@/components/Tabs';
import { useThemeColors } from '@/components/theme';
import type { ActionType } from '@/core/actionTypes';
import { MssPageEnum, type LeaveApprovalsStatusTab } from '@/core/codes';
import { parse } from '@/core/dates';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { getEmployeeSearch } from '@/session/filters/employeeSearch';
import { useSearchAgain } from '@/session/filters/useSearchAgain';

import * as actions from './actions';
import { LeaveRequestsList } from './components/LeaveRequestsList';
import { MonthSwitch } from './components/MonthSwitch';
import { ShowModeTabs } from './components/ShowModeTabs';
import { showAll } from './selectors';

interface ApprovalsData {
  /** 0 by month, 1 all. */
  defaultFilter?: number;
}

/** The leave that employees ask for, for the manager to decide. */
export function ApprovalsPage({ navigator, route }: ScreenProps<ApprovalsData>) {
  const dispatch = useAppDispatch();
  const { LeaveApprovals } = useScreenTexts();
  const { colors } = useThemeColors();
  const selectedDate = useAppSelector(({ approvalsReducer }) => approvalsReducer.selectedDate);
  const showTab = useAppSelector(({ approvalsReducer }) => approvalsReducer.showTab);
  const statusTab = useAppSelector(({ approvalsReducer }) => approvalsReducer.statusTab);
  // Used only in the key of the list, so that searching for another employee also starts the list
  // afresh.
  const employee = useAppSelector((state) => getEmployeeSearch(state, MssPageEnum.approvals).employee);
  useSearchAgain(MssPageEnum.approvals);

  // The route may say which mode to open in; without data the argument is undefined and
  // openApprovals decides.
  useVisit(() => dispatch(actions.openApprovals(route.data?.defaultFilter)));

  // The order matters: refreshLeaveRequests takes no arguments, so the new choice must be in the
  // store before it runs, or the old one would be asked for again.
  const change = (action: { type: ActionType }) => {
    dispatch(action);
    void dispatch(actions.refreshLeaveRequests());
  };

  useToday((today, before) => {
    // Compares month and year together, so January of one year is not taken for that of another.
    const isThisMonth = (day: string) => {
      const { month, year } = actions.toSelectedDate(parse(day));
      return selectedDate.month === month && selectedDate.year === year;
    };
    // Moves on only if the month shown was the current one and no longer is. With January open,
    // going from 31 January to 1 February shows February; a month picked by hand stays, and so
    // does the month when just the day has changed.
    if (isThisMonth(before) && !isThisMonth(today)) {
      dispatch(actions.setDate(actions.toSelectedDate(parse(today))));
    }
    // Runs in either case, and after setDate, so that it asks for the month now shown.
    void dispatch(actions.refreshLeaveRequests());
  });

  return (
    <View testID="root" style={styles.page}>
      <View style={{ backgroundColor: colors.DARK_ACCENT }}>
        <MonthSwitch
          currentDate={selectedDate.dateString}
          isDisabled={showTab === showAll}
          onChange={(date) => change(actions.setDate(actions.toSelectedDate(date)))}
        />
        <ShowModeTabs
          titles={[LeaveApprovals.str_ShowByMonth, LeaveApprovals.str_ShowAll]}
          testIDs={['show-by-month-tab', 'show-all-tab']}
          activeTab={showTab}
          onTabPress={(tab) => change(actions.setShowTab(tab))}
        />
      </View>
      <TabsView
        activeTab={statusTab}
        onTabPress={(tab) => change(actions.setStatusTab(tab as LeaveApprovalsStatusTab))}
      >
        <TabsItemView testID="unprocessed-tab" label={LeaveApprovals.tab_Unprocessed} />
        <TabsItemView testID="processed-tab" label={LeaveApprovals.tab_Processed} />
      </TabsView>
      <LeaveRequestsList
        // Each choice starts at its top.
        key={[statusTab, showTab, selectedDate.dateString, employee].join()}
        onOpen={(row) => {
          // Stored before the push, so the details page finds the request as soon as it opens.
          dispatch(actions.selectLeaveRequest(row));
          navigator.push({ ..._navPages.LeaveDetails, LeaveRequestGuidKeys: row.LeaveRequestGuidKeys });
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.white } });
