import { alertReducer } from '@/core/alertSlice/reducer';
import { appSettingsReducer } from '@/core/appSettings/reducer';
import { commonReducer } from '@/core/common/reducer';
import { registerSlices } from '@/core/reducer';
import { themeReducer } from '@/core/themeSlice/reducer';
import { pushNotificationsReducer } from '@/navigation/push/reducer';
import { routerReducer } from '@/navigation/reducer';
import { annualisedWageReducer } from '@/Scenes/AnnualisedWage/reducer';
import { approvalsReducer } from '@/Scenes/Approvals/reducer';
import { attendanceReducer } from '@/Scenes/Attendance/reducer';
import { calendarReducer } from '@/Scenes/Calendar/reducer';
import { leaveRequestReducer } from '@/Scenes/CalendarOptions/leave/reducer';
import { clockingReducer, clockingShiftTransferReducer } from '@/Scenes/Clocking/reducer';
import { covidSurveyReducer } from '@/Scenes/CovidSurvey/reducer';
import { MSSDashboardReducer } from '@/Scenes/Dashboard/reducer';
import { employeeSearchReducer, MSSFilterReducer } from '@/Scenes/Filters/reducer';
import { flexPayReducer } from '@/Scenes/FlexPay/reducer';
import { messagesReducer } from '@/Scenes/Messages/reducer';
import { noticeboardReducer } from '@/Scenes/Noticeboard/reducer';
import { npsReducer } from '@/Scenes/NPS/reducer';
import { rosterReducer, offersReducer, bidsReducer } from '@/Scenes/Offers/reducer';
import { payslipsReducer } from '@/Scenes/Payslips/reducer';
import { timesheetAuthorisationReducer } from '@/Scenes/TimesheetAuthorisation/reducer';
import { timesheetEditorReducer } from '@/Scenes/Timesheets/editor/reducer';
import { employeesReducer } from '@/Scenes/Timesheets/employees/reducer';
import { timesheetsReducer } from '@/Scenes/Timesheets/reducer';
import { authorizationReducer } from '@/session/employeeRecord/reducer';
import {
  loginReducer,
  appAuthenticationReducer,
  systemSettingsReducer,
  userReducer,
  accessLevelPermissionsReducer,
  faceRecognitionReducer,
} from '@/session/reducer';

registerSlices({
  appSettingsReducer,
  loginReducer,
  appAuthenticationReducer,
  systemSettingsReducer,
  routerReducer,
  clockingReducer,
  userReducer,
  calendarReducer,
  authorizationReducer,
  messagesReducer,
  pushNotificationsReducer,
  payslipsReducer,
  alertReducer,
  timesheetAuthorisationReducer,
  attendanceReducer,
  approvalsReducer,
  employeeSearchReducer,
  MSSFilterReducer,
  MSSDashboardReducer,
  rosterReducer,
  offersReducer,
  bidsReducer,
  employeesReducer,
  timesheetEditorReducer,
  leaveRequestReducer,
  accessLevelPermissionsReducer,
  commonReducer,
  clockingShiftTransferReducer,
  faceRecognitionReducer,
  timesheetsReducer,
  themeReducer,
  noticeboardReducer,
  npsReducer,
  annualisedWageReducer,
  covidSurveyReducer,
  flexPayReducer,
});
