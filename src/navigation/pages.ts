/*
 * Builds the page table once, when the module loads. `toPage` lays each definition over `usual`,
 * drops the fields that end up undefined and turns a function title into a getter; `_navPages`
 * then collects the results under the definitions' keys. Order decides throughout: a later spread
 * or field beats an earlier one, both inside a definition and between it and the defaults. The
 * finished records are shared, so a visit works on a copy, and making that copy is also what reads
 * a title function.
 */
import type { NavPage } from '@/core/state/router';
import { screenTexts } from '@/localisation/l';

import { sceneConfigs } from './sceneConfigs';

export type { NavPage, Route } from '@/core/state/router';

/**
 * `navTitle` is taken out and put back because it may be a function here, while a finished page
 * gives a plain value. All fields are optional, so even `{}` is a valid definition.
 */
type PageDefinition = Partial<Omit<NavPage, 'navTitle'>> & { navTitle?: string | (() => string) };

/**
 * A definition that says nothing gets all of these: `SelectMSSFilterValue: {}` becomes a page with
 * an empty title, index 1, both lock modes on, protection and the back arrow.
 */
const usual = {
  navTitle: '',
  index: 1,
  drawerLockMode: true,
  tabBarLockMode: true,
  isProtected: true,
  navBarLeftIcon: 'ion/ios-arrow-back',
};

// What groups of pages have in common.

const pushed = { sceneConfig: sceneConfigs.pushFromRight };
/**
 * An explicit undefined isn't the same as leaving the field out: it overwrites the arrow from
 * `usual`, and `toPage` then removes the key. Left out, the arrow would come back.
 */
const fullScreen = { navBarLockMode: true, navBarLeftIcon: undefined };
/**
 * Here undefined takes away the empty `data` object that `toPage` would otherwise supply, so these
 * pages have no `data` key until a visit adds one.
 */
const signedOut = { ...fullScreen, isProtected: false, data: undefined };
/**
 * No `sceneConfig` is set here, so each page chooses between `pushed` and a transition without a
 * gesture.
 */
const onboarding = { navTitle: () => screenTexts.Onboarding.ttl_Onboarding, isProtected: false };
/**
 * Unlocks the drawer alone; the tab bar stays locked through `usual`.
 */
const withMenu = { drawerLockMode: false };
const withTabs = { drawerLockMode: false, tabBarLockMode: false };
/**
 * The menu icon replaces the default arrow. A page that spreads this and still wants another icon
 * must name it after the spread.
 */
const mainArea = { ...withTabs, navBarLeftIcon: 'ion/md-menu' };

/** Only what differs from `usual` stands here. A title given as a function is read at each visit. */
const definitions = {
  LoginPage: signedOut,
  ForgotPasswordPage: signedOut,
  ChangePasswordPage: { ...pushed, navTitle: () => screenTexts.Settings.ttl_ChangePassword },
  ChangePasswordWithCodePage: { ...fullScreen, navTitle: () => screenTexts.Settings.ttl_ChangePassword },
  ConfirmResetPasswordPage: signedOut,
  CreatePasswordPage: { ...signedOut, ...pushed },
  EnterOnboardingCode: { ...signedOut, ...pushed },
  OnboardingFinal: signedOut,
  // As on the editor of documents, a swipe would skip the question about unsaved changes.
  Step1Page: { ...onboarding, sceneConfig: sceneConfigs.pushFromRightWithoutGesture },
  BankAccountPage: { ...onboarding, ...pushed },
  TFNDeclarationPage: { ...onboarding, ...pushed, navBarRightIcon: 'ion/ios-information-circle-outline' },
  Step4Page: { ...onboarding, ...pushed },
  UploadsPage: { ...onboarding, ...pushed },
  SuperannuationChoiceForm: {
    ...onboarding,
    ...pushed,
    navBarRightIcon: 'ion/ios-information-circle-outline',
  },
  SetPassword: { ...onboarding, ...pushed },
  Countries: { ...pushed, navTitle: () => screenTexts.AppCommon.ttl_Countries },
  Nationalities: { ...pushed, navTitle: () => screenTexts.AppCommon.ttl_Nationalities },
  States: { ...pushed, navTitle: () => screenTexts.AppCommon.ttl_States },
  Gender: { ...pushed, navTitle: () => screenTexts.AppCommon.ttl_Gender },
  VisaTypes: { ...pushed, navTitle: screenTexts.Onboarding.lbl_VisaType },
  Titles: { ...pushed, navTitle: () => screenTexts.Onboarding.lbl_TitleName },
  DocumentTypes: {
    ...pushed,
    navTitle: () => screenTexts.Onboarding.ttl_DocumentTypes,
    isProtected: false,
  },
  ChooseSuperannuationFund: {
    ...pushed,
    navTitle: () => screenTexts.AppCommon.ttl_Choose,
    isProtected: false,
  },
  PersonalDetails: { ...withMenu, navTitle: () => screenTexts.PersonalDetails.ttl_PersonalDetails },
  ClockingPage: { ...mainArea, navTitle: () => screenTexts.Clocking.ttl_Clocking, index: 4 },
  ClockingShiftEditor: { ...pushed, navTitle: () => screenTexts.Clocking.ttl_NewShift, index: 4 },
  ShiftTransferEditor: { ...pushed, navTitle: () => screenTexts.Clocking.ttl_NewShift, index: 4 },
  CalendarPage: { ...mainArea, navTitle: () => screenTexts.Calendar.ttl_Calendar },
  CalendarOptionsPage: pushed,
  OffersPage: { ...mainArea, navTitle: () => screenTexts.OffersAndBids.ttl_Offers, index: 2 },
  OfferDetailsPage: { ...pushed, navTitle: () => screenTexts.OffersAndBids.ttl_Offers, index: 2 },
  BidDetailsPage: { ...pushed, navTitle: () => screenTexts.OffersAndBids.ttl_Bids, index: 2 },
  Timesheets: { ...mainArea, navTitle: () => screenTexts.TimesheetEditor.ttl_Timesheets, index: 3 },
  MessagesPage: {
    ...withTabs,
    // This page takes `withTabs` rather than `mainArea`, so it gets no menu icon, and the
    // undefined icon below removes the default arrow too.
    navTitle: () => screenTexts.Messages.ttl_Messages,
    index: 0,
    navBarLeftIcon: undefined,
  },
  Dialog: { ...withTabs, ...pushed, index: 0 },
  NotificationDetails: {
    ...pushed,
    // Only the tab bar is unlocked here; `withTabs` would open the drawer as well.
    navTitle: () => screenTexts.Messages.ttl_Notifications,
    index: 0,
    tabBarLockMode: false,
  },
  EmployeeSearchPage: { ...withTabs, navTitle: () => screenTexts.AppCommon.ttl_SearchEmployees },
  FilteredEmployeesPage: { ...withMenu, navTitle: () => screenTexts.AppCommon.ttl_SearchEmployees },
  SettingsPage: { ...withMenu, navTitle: () => screenTexts.Settings.ttl_Settings },
  AfterSplash: { ...fullScreen, index: 3, isProtected: false },
  DocumentEditorPage: {
    navTitle: 'Document',
    index: 0,
    isProtected: false,
    // A swipe would skip the question about unsaved changes.
    sceneConfig: sceneConfigs.pushFromRightWithoutGesture,
  },
  SigningDocuments: { ...onboarding, index: 0 },
  TFNOptions: {
    ...pushed,
    navTitle: () => screenTexts.AppCommon.ttl_Choose,
    index: 0,
    isProtected: false,
  },
  AccountValidationPage: {
    ...pushed,
    navTitle: () => screenTexts.Account.ttl_AccountValidation,
    index: 0,
    isProtected: false,
  },
  SmsAuthFinal: { ...signedOut, index: 0 },
  Payslips: { ...withMenu, navTitle: () => screenTexts.Payslips.ttl_Payslips, index: 0 },
  TimesheetAuthorisation: {
    ...mainArea,
    navTitle: () => screenTexts.TimesheetAuthorisation.ttl_TimesheetAuthorisation,
    index: 2,
    navBarRightIcon: 'rightTimesheetAuthorisation',
  },
  QuickAuthorisation: {
    ...pushed,
    navTitle: () => screenTexts.TimesheetAuthorisation.btn_SetEndTime,
    index: 2,
  },
  Attendance: {
    ...mainArea,
    navTitle: () => screenTexts.Attendance.ttl_Attendance,
    navBarRightIcon: 'rightAttendance',
  },
  AttendanceDetails: {
    ...withTabs,
    ...pushed,
    // `withTabs` and `pushed` have no field in common, so their order doesn't matter.
    navTitle: () => screenTexts.Attendance.ttl_AttendanceDetails,
  },
  Approvals: {
    ...mainArea,
    navTitle: () => screenTexts.LeaveApprovals.ttl_Approvals,
    index: 3,
    navBarRightIcon: 'rightApprovals',
  },
  LeaveDetails: { ...withTabs, navTitle: () => screenTexts.LeaveApprovals.ttl_LeaveDetails, index: 3 },
  SelectMSSFilter: { navTitle: () => screenTexts.Account.ttl_Filter },
  SelectMSSFilterValue: {},
  PushNotificationsPage: { ...pushed, navTitle: () => screenTexts.Settings.lbl_PushNotifications },
  MSSDashboardPage: {
    ...mainArea,
    navTitle: 'Dashboard',
    index: 4,
    navBarRightIcon: 'rightMSSDashboard',
  },
  AttendanceSummaryPage: {
    ...withMenu,
    navTitle: () => screenTexts.Dashboard.lbl_AttendanceSummary,
    index: 4,
  },
  NewTimesheetPage: { ...pushed, navTitle: () => screenTexts.TimesheetEditor.ttl_NewTimesheet, index: 2 },
  Employees: pushed,
  NewTimesheetDetailsValuesPage: pushed,
  AttachmentTypesPage: { ...pushed, navTitle: () => screenTexts.TimesheetEditor.lbl_Attachment },
  AllowanceTypesPage: { ...pushed, navTitle: () => screenTexts.TimesheetEditor.lbl_Allowance },
  AvailableEmployees: {
    ...pushed,
    title: 'AvailableEmployeesScreen',
    // The `title` above wins over the key, because `toPage` spreads the definition after the name.
    // The page registry lists the screen as `AvailableEmployeesScreen`, so the two spellings must
    // change together or the page has no entry there.
    navTitle: () => screenTexts.Attendance.ttl_AvailableEmployees,
    navBarRightIcon: 'rightAvailableEmployees',
  },
  SendOfferPage: { ...pushed, navTitle: () => screenTexts.Attendance.ttl_SendOffer },
  RosterDetailsPage: { ...pushed, navTitle: () => screenTexts.Calendar.ttl_ShiftDetails },
  SelectPreloaded: { ...pushed, index: 0 },
  SignaturePage: {
    navTitle: () => screenTexts.Onboarding.ttl_Signature,
    isProtected: false,
    navBarLeftIcon: 'cancel',
    sceneConfig: sceneConfigs.pushFromRightWithoutGesture,
  },
  SecuritySettings: { ...pushed, navTitle: () => screenTexts.Settings.ttl_SecuritySettings },
  PincodeChange: { ...pushed, navTitle: () => screenTexts.Settings.ttl_ChangePin },
  LockScreen: { ...fullScreen, isProtected: false },
  Languages: {
    ...pushed,
    navTitle: () => screenTexts.Settings.ttl_SelectLanguage,
    navBarRightIcon: 'rightLanguages',
  },
  ShiftDetails: pushed,
  FaceRecognition: {
    ...withMenu,
    ...pushed,
    navTitle: () => screenTexts.FaceRecognition.ttl_FaceRecognition,
  },
  FaceRecognitionSetup: { ...fullScreen, sceneConfig: sceneConfigs.floatFromBottomWithoutGesture },
  EnterPhoneNumber: { ...pushed, navTitle: () => screenTexts.Settings.ttl_PhoneNumber },
  SelectInstancePage: {
    ...fullScreen,
    isProtected: false,
    sceneConfig: sceneConfigs.floatFromBottomWithoutGesture,
  },
  SelectEntryPoint: {
    ...fullScreen,
    isProtected: false,
    sceneConfig: sceneConfigs.floatFromBottomWithoutGesture,
  },
  Theme: { ...withMenu, ...pushed, navTitle: screenTexts.Settings.ttl_Theme },
  Noticeboard: { ...mainArea, navTitle: () => screenTexts.Noticeboard.ttl_Noticeboard, index: 5 },
  NoticePage: { ...pushed, navTitle: () => screenTexts.Noticeboard.ttl_Notice, index: 5 },
  TimesheetApproverPage: {
    navTitle: screenTexts.TimesheetEditor.ttl_Signature,
    // A stroke from the edge would be a swipe.
    sceneConfig: sceneConfigs.pushFromRightWithoutGesture,
  },
  Select: pushed,
  NPS: { ...fullScreen, index: 5, sceneConfig: sceneConfigs.floatFromBottomWithoutGesture },
  ValidateOnboardingPassword: { ...onboarding, ...pushed },
  AnnualWageConfirmHours: {
    ...withMenu,
    ...pushed,
    navTitle: () => screenTexts.AnnualWage.ttl_ConfirmHours,
    index: 0,
  },
  AnnualWageFullBreakdown: {
    ...withMenu,
    ...pushed,
    navTitle: () => screenTexts.AnnualWage.ttl_ConfirmHours,
    index: 0,
  },
  CovidSurvey: { ...pushed, navTitle: 'CoronaVirus Health Check', index: 0 },
  FlexiblePayScreen: { ...fullScreen, index: 0, sceneConfig: sceneConfigs.floatFromBottom },
} satisfies Record<string, PageDefinition>;

/**
 * `satisfies` checks the definitions but keeps their literal keys; a `Record<string, …>`
 * annotation would widen this type to string. It holds keys, not titles: `AvailableEmployees`
 * belongs to it, `AvailableEmployeesScreen` doesn't.
 */
export type PageName = keyof typeof definitions;

/**
 * For `LoginPage` the result has the title `LoginPage`, an empty `navTitle`, index 1, three lock
 * modes set to true and `isProtected` false, with neither `navBarLeftIcon` nor `data`.
 */
function toPage(name: string, definition: PageDefinition): NavPage {
  // The definition comes last so that it can override the name, the defaults and `data`. Each call
  // makes its own `data` object, but copies of a page are shallow and share it unless they bring
  // their own.
  const page: Record<string, unknown> = { title: name, ...usual, data: {}, ...definition };
  // `Object.keys` returns a fixed list, so deleting fields inside the loop skips none.
  for (const field of Object.keys(page)) {
    if (page[field] === undefined) {
      delete page[field];
    }
  }
  const { navTitle } = definition;
  if (typeof navTitle === 'function') {
    // Enumerable, so that spreading the page includes the title. The spread calls the getter and
    // stores its result, so a copy keeps the text of that moment, while the next copy reads it
    // afresh. There is no setter: assigning `navTitle` on the table's own record throws, whereas
    // on a copy it works.
    Object.defineProperty(page, 'navTitle', { enumerable: true, get: navTitle });
  }
  // The cast skips the check against `NavPage`, so a field newly required there must be added to
  // `usual` or to the definitions by hand.
  return page as unknown as NavPage;
}

/** The page table. To visit a page, hand the navigator a copy: `{ ..._navPages.Dialog, data }`. */
export const _navPages = Object.fromEntries(
  Object.entries(definitions).map(([name, definition]) => [name, toPage(name, definition)]),
) as Readonly<Record<PageName, NavPage>>;
