import { AttendancePage } from './AttendancePage';
import { AttendanceDetailsPage } from './details/AttendanceDetailsPage';
import { AvailableEmployeesScreen } from './offer/AvailableEmployeesScreen';
import { SendOfferPage } from './offer/SendOfferPage';

export const screens = {
  Attendance: AttendancePage,
  AttendanceDetails: AttendanceDetailsPage,
  SendOfferPage,
  AvailableEmployeesScreen,
};
