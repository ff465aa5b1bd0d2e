import { Account } from './Account';
import { AppCommon } from './AppCommon';
import { Attendance } from './Attendance';
import { Calendar } from './Calendar';
import { Clocking } from './Clocking';
import { Common } from './Common';
import { Dashboard } from './Dashboard';
import { FaceRecognition } from './FaceRecognition';
import { Introduction } from './Introduction';
import { LeaveApprovals } from './LeaveApprovals';
import { LeaveRequest } from './LeaveRequest';
import { LockScreen } from './LockScreen';
import { Messages } from './Messages';
import { NPS } from './NPS';
import { Navigation } from './Navigation';
import { Noticeboard } from './Noticeboard';
import { OffersAndBids } from './OffersAndBids';
import { Onboarding } from './Onboarding';
import { Payslips } from './Payslips';
import { PersonalDetails } from './PersonalDetails';
import { Settings } from './Settings';
import { TimesheetAuthorisation } from './TimesheetAuthorisation';
import { TimesheetEditor } from './TimesheetEditor';

/** The built-in English texts of the screens, in force until a company brings its own. */
export const dictionaries = {
  Common,
  FaceRecognition,
  LockScreen,
  Account,
  Attendance,
  Calendar,
  Clocking,
  Dashboard,
  Introduction,
  LeaveApprovals,
  LeaveRequest,
  Messages,
  OffersAndBids,
  Onboarding,
  Payslips,
  PersonalDetails,
  AppCommon,
  Navigation,
  Settings,
  TimesheetAuthorisation,
  TimesheetEditor,
  Noticeboard,
  NPS,
  // No texts of their own: these sections stand here so that a company's texts for them can be read.
  Timesheets: {},
  AnnualWage: {},
  FlexPay: {},
  NextApp: {},
};
