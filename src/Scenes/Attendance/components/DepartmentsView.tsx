/*
 * Draws the tabs and the departments of the chosen day out of `attendanceReducer`. Presses load
 * nothing here: they change the tab or the department in the store, and `AttendancePage`, which
 * watches both, loads and swaps this view for the shifts once a department is open.
 */
import { useEffect } from 'react';

import { ListPage } from '@/components/ListPage';
import { TabsItemView, TabsView } from '@/components/Tabs';
import { DebugError } from '@/core/api/errors';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AttendanceDepartment } from '@/core/state/attendance';
import { l, useScreenTexts } from '@/localisation/l';

import { chooseDepartment, setActiveScreenAttendance } from '../actions';
import { getListState, getShownDepartments } from '../selectors';
import { AttendanceEmptyState } from './AttendanceEmptyState';
import { DepartmentRow } from './departments';

/** The departments with people in the open tab. */
export function DepartmentsView({ onRefresh }: { onRefresh: () => void }) {
  const dispatch = useAppDispatch();
  const { Attendance } = useScreenTexts();
  const attendance = useAppSelector(({ attendanceReducer }) => attendanceReducer);
  const { attendanceList, chosenDay, activeScreen } = attendance;
  const departments = getShownDepartments(attendance);
  const state = getListState(attendance, departments.length);

  // An effect, so that a missing entry is reported after drawing and again only when the lists,
  // day or tab change. An entry that is merely empty counts as present.
  useEffect(() => {
    if (!attendanceList[chosenDay]) {
      const error = new DebugError(`There are no lists for ${chosenDay}`);
      CrashReporter.notifyDebug(error, 'ZT-3613', attendanceList, chosenDay, activeScreen);
    }
  }, [attendanceList, chosenDay, activeScreen]);

  const open = ({ DepartmentGuidKey, DepartmentName, EmployeeCount }: AttendanceDepartment) =>
    dispatch(
      chooseDepartment({
        departmentKey: DepartmentGuidKey,
        departmentName: DepartmentName,
        employeeCount: EmployeeCount,
      }),
    );

  // The second label uses `||`, so an empty text gives way to `tab_NoStart` as well as a missing
  // one. The list counts as refreshing only in the `ready` state; in other states `state` alone
  // tells the list what to show.
  return (
    <>
      <TabsView
        testID="tabs"
        activeTab={activeScreen}
        onTabPress={(tab) => dispatch(setActiveScreenAttendance(tab))}
      >
        <TabsItemView testID="all-tab" label={Attendance.tab_All} />
        <TabsItemView testID="no-start-tab" label={l.Attendance.tab_NoShow || Attendance.tab_NoStart} />
        <TabsItemView testID="non-rostered-tab" label={Attendance.tab_NonRostered} />
      </TabsView>
      <ListPage
        // Each tab and day starts at its top.
        key={`${chosenDay}/${activeScreen}`}
        testID="list"
        state={state}
        items={departments}
        keyExtractor={getKey}
        renderRow={renderRow}
        onRowPress={open}
        empty={<AttendanceEmptyState tab={activeScreen} />}
        onRefresh={onRefresh}
        isRefreshing={state === 'ready' && attendance.gettingAttendance}
      />
    </>
  );
}

/**
 * Kept outside the component so that the list gets the same function at every drawing.
 */
const renderRow = (item: AttendanceDepartment, onPress: (item: AttendanceDepartment) => void) => (
  <DepartmentRow item={item} onPress={onPress} />
);

const getKey = ({ DepartmentGuidKey }: AttendanceDepartment) => DepartmentGuidKey;
