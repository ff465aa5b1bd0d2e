/*
 * Lets the user pick the employee for the timesheet by opening the employees page. The choice
 * travels back through a callback, which dispatches selectEmployee; the name shown here is then
 * read from the store.
 */
import { memo } from 'react';
import { View } from 'react-native';

import { MssPageEnum } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';

import type { EmployeesProps } from '../../employees/Employees';
import { getEmployeePickerPermissions } from '../permissions';
import { useEditorShell } from '../shell';
import { selectEmployee } from '../startValues';
import { usePermissions } from '../usePermissions';

import { FieldWarning, ItemPicker, Row } from './controls';

/** Whose timesheet a new one is. */
export const EmployeeSection = memo(function EmployeeSection() {
  const { TimesheetEditor } = useScreenTexts();
  const dispatch = useAppDispatch();
  const { navigator, waitFor } = useEditorShell();
  const name = useAppSelector((state) => state.timesheetEditorReducer.employee.EmployeeName);
  const can = usePermissions(getEmployeePickerPermissions);
  // This return has to stay below all the hooks, since React needs the same hooks to run in the
  // same order on every render.
  if (!can.isEmployeePickerVisible) {
    return null;
  }

  const openEmployees = () => {
    const pageProps: EmployeesProps = {
      pageType: MssPageEnum.timesheetAuth,
      // The result of the dispatch is handed to the editor's waitFor and returned to the employees
      // page.
      onEmployeeSelect: (employee) => waitFor(dispatch(selectEmployee(employee))),
    };
    // The title comes after the spread so that it replaces any title the page definition brings
    // along.
    navigator.push({
      ..._navPages.Employees,
      navTitle: TimesheetEditor.lbl_Employee,
      pageProps: { ...pageProps },
    });
  };

  return (
    <View>
      <Row>
        <ItemPicker
          testID="employee-picker"
          placeholder={TimesheetEditor.lbl_Employee}
          value={name}
          isEditable={can.isEmployeePickerEditable}
          onPress={openEmployees}
        />
      </Row>
      <FieldWarning check="Employee" />
    </View>
  );
});
