import { actionTypes } from '@/core/actionTypes';

/**
 * How one manager page changes the filters of another. They stand here because features can't import each other;
 * each feature handles its own in its reducer and takes the creators from here.
 */

const { DASHBOARD, TIMESHEET_AUTHORISATION } = actionTypes;

// Without stored filters a page asks the service for them at its next load.

export const clearAttendanceFilters = () => ({ type: actionTypes.CLEAR_ATTENDANCE_FILTERS });

export const clearTimesheetAuthFilters = () => ({
  type: TIMESHEET_AUTHORISATION.CLEAR_TIMESHEET_AUTH_FILTERS,
});

export const clearApprovalsFilters = () => ({ type: actionTypes.CLEAR_APPROVALS_FILTERS });

export const clearDashboardFilters = () => ({ type: DASHBOARD.CLEAR_DASHBOARD_FILTERS });

// A page that opens from the dashboard takes over what is chosen there, until its own filters are applied.

export const preferDashboardFiltersInTimesheetAuth = () => ({
  type: TIMESHEET_AUTHORISATION.PREFER_DASHBOARD_FILTERS_IN_TIMESHEET_AUTH,
});

export const preferTimesheetAuthFilters = () => ({
  type: TIMESHEET_AUTHORISATION.PREFER_TIMESHEET_AUTH_FILTERS,
});

export const preferDashboardFiltersInApprovals = () => ({
  type: actionTypes.PREFER_DASHBOARD_FILTERS_IN_APPROVALS,
});

export const preferApprovalsFilters = () => ({ type: actionTypes.PREFER_APPROVALS_FILTERS });
