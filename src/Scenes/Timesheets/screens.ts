/*
 * Maps names to the page components of the timesheet area; apart from `Timesheets`, the keys are
 * the components' own names, so renaming an import here renames its key too.
 */
import { NewTimesheetDetailsValuesPage } from './editor/NewTimesheetDetailsValuesPage';
import { NewTimesheetPage } from './editor/NewTimesheetPage';
import { TimesheetApproverPage } from './editor/TimesheetApproverPage';
import { AllowanceTypesPage, AttachmentTypesPage } from './editor/TypePages';
import { Employees } from './employees/Employees';
import { TimesheetsPage } from './TimesheetsPage';

export const screens = {
  Timesheets: TimesheetsPage,
  NewTimesheetPage,
  NewTimesheetDetailsValuesPage,
  Employees,
  AttachmentTypesPage,
  AllowanceTypesPage,
  TimesheetApproverPage,
};
