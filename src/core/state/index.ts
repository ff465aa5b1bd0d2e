/*
 * Joins the state slices into one tree and builds its first value. Each slice module brings a type
 * and a factory; `RootState` lists the types under their reducer keys, and `freshInitialState`
 * calls every factory under the same keys. Each call therefore returns new slice objects, while
 * `initialState` is a single result made when this module loads and shared by all who import it. A
 * new slice needs its key in both places: a key that is only in `RootState` doesn't compile until
 * the factory call is added.
 */
import { initialAccessLevelPermissions, type AccessLevelPermissionsState } from './accessLevelPermissions';
import { initialAlert, type AlertState } from './alert';
import { initialAnnualisedWage, type AnnualisedWageState } from './annualisedWage';
import { initialAppAuthentication, type AppAuthenticationState } from './appAuthentication';
import { initialApprovals, type ApprovalsState } from './approvals';
import { initialAppSettings, type AppSettingsState } from './appSettings';
import { initialAttendance, type AttendanceState } from './attendance';
import { initialAuthorization, type AuthorizationState } from './authorization';
import { initialBids, type BidsState } from './bids';
import { initialCalendar, type CalendarState } from './calendar';
import { initialClocking, type ClockingState } from './clocking';
import { initialClockingShiftTransfer, type ClockingShiftTransferState } from './clockingShiftTransfer';
import { initialCommon, type CommonState } from './common';
import { initialCovidSurvey, type CovidSurveyState } from './covidSurvey';
import { initialEmployees, type EmployeesState } from './employees';
import { initialEmployeeSearch, type EmployeeSearchState } from './employeeSearch';
import { initialFaceRecognition, type FaceRecognitionState } from './faceRecognition';
import { initialFlexPay, type FlexPayState } from './flexPay';
import { initialLeaveRequest, type LeaveRequestState } from './leaveRequest';
import { initialLogin, type LoginState } from './login';
import { initialMessages, type MessagesState } from './messages';
import { initialMSSDashboard, type MSSDashboardState } from './mssDashboard';
import { initialMSSFilter, type MSSFilterState } from './mssFilter';
import { initialNoticeboard, type NoticeboardState } from './noticeboard';
import { initialNps, type NpsState } from './nps';
import { initialOffers, type OffersState } from './offers';
import { initialPayslips, type PayslipsState } from './payslips';
import { initialPushNotifications, type PushNotificationsState } from './pushNotifications';
import { initialRoster, type RosterState } from './roster';
import { initialRouter, type RouterState } from './router';
import { initialSystemSettings, type SystemSettingsState } from './systemSettings';
import { initialTheme, type ThemeState } from './theme';
import { initialTimesheetAuthorisation, type TimesheetAuthorisationState } from './timesheetAuthorisation';
import { initialTimesheetEditor, type TimesheetEditorState } from './timesheetEditor';
import { initialTimesheets, type TimesheetsState } from './timesheets';
import { initialUser, type UserState } from './user';

/** The whole state of the app, in the order in which the slices run. */
export interface RootState {
  appSettingsReducer: AppSettingsState;
  loginReducer: LoginState;
  appAuthenticationReducer: AppAuthenticationState;
  /**
   * Settings outside the named ones exist only once the service has sent them. A fresh value drops
   * them again, so they read undefined, while the named ones return to their defaults, such as 1
   * (Monday) for the start of the week.
   */
  systemSettingsReducer: SystemSettingsState;
  /**
   * Holds the live navigator, an object of functions, and routes that may carry callbacks, so this
   * slice can't be written out as JSON and read back whole. A fresh value has a null navigator.
   */
  routerReducer: RouterState;
  clockingReducer: ClockingState;
  userReducer: UserState;
  calendarReducer: CalendarState;
  authorizationReducer: AuthorizationState;
  /**
   * Also holds what exists nowhere else in this tree: unsent drafts and messages whose answers may
   * be lost. Taking the fresh value drops both.
   */
  messagesReducer: MessagesState;
  pushNotificationsReducer: PushNotificationsState;
  payslipsReducer: PayslipsState;
  alertReducer: AlertState;
  /**
   * Its factory reads the clock, so here the two first values differ. If the app starts on Monday
   * and is reset on Wednesday, `initialState` still has Monday as the chosen day, while
   * `freshInitialState()` gives Wednesday.
   */
  timesheetAuthorisationReducer: TimesheetAuthorisationState;
  attendanceReducer: AttendanceState;
  approvalsReducer: ApprovalsState;
  employeeSearchReducer: EmployeeSearchState;
  /**
   * Filters of the page being narrowed. The dashboard and timesheet authorisation slices each have
   * a `filters` list of their own, so a change here doesn't reach them by itself.
   */
  MSSFilterReducer: MSSFilterState;
  MSSDashboardReducer: MSSDashboardState;
  rosterReducer: RosterState;
  offersReducer: OffersState;
  bidsReducer: BidsState;
  employeesReducer: EmployeesState;
  timesheetEditorReducer: TimesheetEditorState;
  leaveRequestReducer: LeaveRequestState;
  accessLevelPermissionsReducer: AccessLevelPermissionsState;
  commonReducer: CommonState;
  clockingShiftTransferReducer: ClockingShiftTransferState;
  faceRecognitionReducer: FaceRecognitionState;
  timesheetsReducer: TimesheetsState;
  /**
   * A fresh value goes back to the espresso theme, so a choice that should outlast a reset has to
   * be put back afterwards.
   */
  themeReducer: ThemeState;
  noticeboardReducer: NoticeboardState;
  npsReducer: NpsState;
  annualisedWageReducer: AnnualisedWageState;
  covidSurveyReducer: CovidSurveyState;
  flexPayReducer: FlexPayState;
}

/**
 * Union of the reducer keys, derived from `RootState` so that it follows when a slice is added or
 * renamed. `RootState[K]` gives the matching slice type for a key `K`.
 */
export type SliceKey = keyof RootState;

/** First values as of now: what a reset takes, so that days are those of the reset and not of the start. */
export const freshInitialState = (): RootState => ({
  appSettingsReducer: initialAppSettings(),
  loginReducer: initialLogin(),
  appAuthenticationReducer: initialAppAuthentication(),
  systemSettingsReducer: initialSystemSettings(),
  routerReducer: initialRouter(),
  clockingReducer: initialClocking(),
  userReducer: initialUser(),
  calendarReducer: initialCalendar(),
  authorizationReducer: initialAuthorization(),
  messagesReducer: initialMessages(),
  pushNotificationsReducer: initialPushNotifications(),
  payslipsReducer: initialPayslips(),
  alertReducer: initialAlert(),
  timesheetAuthorisationReducer: initialTimesheetAuthorisation(),
  attendanceReducer: initialAttendance(),
  approvalsReducer: initialApprovals(),
  employeeSearchReducer: initialEmployeeSearch(),
  MSSFilterReducer: initialMSSFilter(),
  MSSDashboardReducer: initialMSSDashboard(),
  rosterReducer: initialRoster(),
  offersReducer: initialOffers(),
  bidsReducer: initialBids(),
  employeesReducer: initialEmployees(),
  timesheetEditorReducer: initialTimesheetEditor(),
  leaveRequestReducer: initialLeaveRequest(),
  accessLevelPermissionsReducer: initialAccessLevelPermissions(),
  commonReducer: initialCommon(),
  clockingShiftTransferReducer: initialClockingShiftTransfer(),
  faceRecognitionReducer: initialFaceRecognition(),
  timesheetsReducer: initialTimesheets(),
  themeReducer: initialTheme(),
  noticeboardReducer: initialNoticeboard(),
  npsReducer: initialNps(),
  annualisedWageReducer: initialAnnualisedWage(),
  covidSurveyReducer: initialCovidSurvey(),
  flexPayReducer: initialFlexPay(),
});

/** First values as of the start of the app. Templates for reading; never changed. */
export const initialState = freshInitialState();
