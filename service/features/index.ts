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
import { surveyRoutes } from './surveys';
import { timesheetRoutes } from './timesheets';

/** Every call that the service answers; a new feature adds its list here. */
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
  ...authorisationRoutes,
  ...annualWageRoutes,
  ...timesheetRoutes,
];
