/*
 * Answers from the state which parts of the app a person gets to see. Most answers join a feature
 * of the company with a right of the person, and some also ask whether the manager role is on. The
 * last two differ: one lays the choices of the dashboard over a list of filters, the other reads
 * an answer kept with the current company.
 */
import { getCurrentInstance } from '@/core/session';
import type { RootState } from '@/core/state';

export {
  getCurrentInstance,
  getFullName,
  isCloudOnly,
  isLoggedIn,
  isTestRegionEnabled,
} from '@/core/session';

/** Whether the lock has to lie over the app when somebody comes back to it. */
export const isLockNeeded = ({
  userReducer,
  appSettingsReducer,
  routerReducer: { route },
  appAuthenticationReducer: { isPincodeEnabled, isBiometricsEnabled },
}: RootState): boolean =>
  userReducer.lockScreenSupported &&
  !appSettingsReducer.isActivityBlocked &&
  (!route || Boolean(route.isProtected)) &&
  (isPincodeEnabled || isBiometricsEnabled);

/**
 * One of the three rights is enough. Whether the company has the manager view at all is left to
 * the callers, which both check `managementSupported`.
 */
const canSeeManagerView = ({ accessLevelPermissionsReducer: can }: RootState): boolean =>
  can.canViewAttendanceInfo || can.canViewTimesheetAuthorization || can.canViewLeaveAuthorisation;

/**
 * Does not ask for the present role, so that a manager can switch in both directions.
 */
export const isModeSwitchingAvailable = (state: RootState): boolean =>
  state.userReducer.managementSupported && canSeeManagerView(state);

/**
 * Needs the manager role to be on now, not just available.
 */
export const isDashboardAvailable = (state: RootState): boolean => {
  const { dashboardsSupported, managementSupported, isManagerRole } = state.userReducer;
  return dashboardsSupported && managementSupported && isManagerRole && canSeeManagerView(state);
};

/**
 * For the employee role only: the right alone does not show it to somebody in the manager role.
 */
export const isNoticeBoardAvailable = ({
  userReducer: { noticeboardSupported, isManagerRole },
  accessLevelPermissionsReducer: { canViewNoticeBoard },
}: RootState): boolean => noticeboardSupported && canViewNoticeBoard && !isManagerRole;

export const isPayslipsListAvailable = ({
  userReducer: { payslipsSupported, isManagerRole },
  accessLevelPermissionsReducer: { canViewPayslips },
}: RootState): boolean => payslipsSupported && canViewPayslips && !isManagerRole;

export const isAttendanceSummaryAvailable = (state: RootState): boolean =>
  state.accessLevelPermissionsReducer.canViewAttendanceInfo && !state.MSSDashboardReducer.isOldKwDashboard;

/**
 * Seeing one of these fields is enough. The shift type is left out here, and
 * `isShiftTransferAllowed` accepts it in addition.
 */
export const isShiftChangeAllowed = ({ accessLevelPermissionsReducer: can }: RootState): boolean =>
  can.canViewLocationField ||
  can.canViewDepartmentField ||
  can.canViewRoleField ||
  can.canViewAreaField ||
  can.canViewEventField ||
  can.canViewFunctionField;

export const isShiftTransferAllowed = (state: RootState): boolean => {
  const { canTransferShifts, canViewShiftTypeField } = state.accessLevelPermissionsReducer;
  return (
    state.userReducer.shiftTransfersSupported &&
    canTransferShifts &&
    (isShiftChangeAllowed(state) || canViewShiftTypeField)
  );
};

interface Filter {
  FilterType?: unknown;
  ActiveItems?: unknown;
}

/** The filters with what is chosen on the dashboard for the same kinds. */
export const mergeWithDashboardFilters = <F extends Filter>(state: RootState, filters: F[]): F[] => {
  const chosen: Filter[] = state.MSSDashboardReducer.filters ?? [];
  return filters.map((filter) => {
    // The first entry of the same kind decides, and its choice wins even when it is null or empty:
    // own items `['x']` become null if the dashboard has null. A filter without a match is
    // returned unchanged.
    const match = chosen.find(({ FilterType }) => FilterType === filter.FilterType);
    return match ? { ...filter, ActiveItems: match.ActiveItems } : filter;
  });
};

/** What the person said about being paid early in this company; null when there is no answer yet. */
export const selectWagestremInterest = (state: RootState): unknown =>
  getCurrentInstance(state).userChoices?.wagestreamInterest || null;
