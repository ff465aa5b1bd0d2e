import type { Routes } from '../router';
import { accountRoutes } from './accounts';
import { annualWageRoutes } from './annualWage';
import { appRoutes } from './app';
import { attendanceRoutes } from './attendance';
import { authorisationRoutes } from './authorisations';
import { availabilityRoutes } from './availability';
import { calendarRoutes } from './calendar';
import { clockingRoutes } from './clocking';
import { commonRoutes } from './common';
import { dashboardRoutes } from './dashboard';
import { employeeRoutes } from './employee';
import { leaveRoutes } from './leave';
import { leaveApprovalRoutes } from './leaveApprovals';
import { filterRoutes } from './filters';
import { lookupRoutes } from './lookups';
import { messageRoutes } from './messages';
import { noticeboardRoutes } from './noticeboard';
import { offerRoutes } from './offers';
import { onboardingRoutes } from './onboarding';
import { payslipRoutes } from './payslips';
import { sessionRoutes } from './session';
import { shiftOfferRoutes } from './shiftOffers';
import { surveyRoutes } from './surveys';
import { timesheetEditorRoutes } from './timesheetEditor';
import { timesheetFileRoutes } from './timesheetFiles';
import { timesheetRoutes } from './timesheets';

/** Every call that the service answers. The first that fits does: "/Timesheet/:key" stands behind "/Timesheet/AnnualWage". */
export const routes: Routes = [
  ...appRoutes,
  ...sessionRoutes,
  ...accountRoutes,
  ...commonRoutes,
  ...employeeRoutes,
  ...onboardingRoutes,
  ...lookupRoutes,
  ...clockingRoutes,
  ...calendarRoutes,
  ...messageRoutes,
  ...surveyRoutes,
  ...payslipRoutes,
  ...offerRoutes,
  ...noticeboardRoutes,
  ...leaveRoutes,
  ...leaveApprovalRoutes,
  ...availabilityRoutes,
  ...filterRoutes,
  ...attendanceRoutes,
  ...dashboardRoutes,
  ...shiftOfferRoutes,
  ...authorisationRoutes,
  ...annualWageRoutes,
  ...timesheetRoutes,
  ...timesheetFileRoutes,
  ...timesheetEditorRoutes,
];
