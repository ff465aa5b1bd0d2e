import type { NavPage } from '@/core/state/router';
import { screenTexts } from '@/localisation/l';

import { sceneConfigs } from './sceneConfigs';

export type { NavPage, Route } from '@/core/state/router';

type PageDefinition = Partial<Omit<NavPage, 'navTitle'>> & { navTitle?: string | (() => string | undefined) };

const back = 'ion/ios-arrow-back';
const menu = 'ion/md-menu';

const usual = {
  navTitle: '',
  index: 1,
  drawerLockMode: true,
  tabBarLockMode: true,
  isProtected: true,
  navBarLeftIcon: back,
};

/** Only what differs from `usual` stands here. A title given as a function is read at each visit. */
const definitions = {
  LoginPage: { navBarLockMode: true, isProtected: false, navBarLeftIcon: undefined, data: undefined },
  ForgotPasswordPage: {
    navBarLockMode: true,
    isProtected: false,
    navBarLeftIcon: undefined,
    data: undefined,
  },
  ChangePasswordPage: {
    navTitle: () => screenTexts.Settings?.ttl_ChangePassword,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  ChangePasswordWithCodePage: {
    navTitle: () => screenTexts.Settings?.ttl_ChangePassword,
    navBarLockMode: true,
    navBarLeftIcon: undefined,
  },
  ConfirmResetPasswordPage: {
    navBarLockMode: true,
    isProtected: false,
    navBarLeftIcon: undefined,
    data: undefined,
  },
  CreatePasswordPage: {
    navBarLockMode: true,
    isProtected: false,
    navBarLeftIcon: undefined,
    sceneConfig: sceneConfigs.pushFromRight,
    data: undefined,
  },
  EnterOnboardingCode: {
    navBarLockMode: true,
    isProtected: false,
    navBarLeftIcon: undefined,
    sceneConfig: sceneConfigs.pushFromRight,
    data: undefined,
  },
  OnboardingFinal: { navBarLockMode: true, isProtected: false, navBarLeftIcon: undefined, data: undefined },
  Step1Page: {
    navTitle: () => screenTexts.Onboarding?.ttl_Onboarding,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  BankAccountPage: {
    navTitle: () => screenTexts.Onboarding?.ttl_Onboarding,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  TFNDeclarationPage: {
    navTitle: () => screenTexts.Onboarding?.ttl_Onboarding,
    isProtected: false,
    navBarRightIcon: 'ion/ios-information-circle-outline',
    sceneConfig: sceneConfigs.pushFromRight,
  },
  Step4Page: {
    navTitle: () => screenTexts.Onboarding?.ttl_Onboarding,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  UploadsPage: {
    navTitle: () => screenTexts.Onboarding?.ttl_Onboarding,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  SuperannuationChoiceForm: {
    navTitle: () => screenTexts.Onboarding?.ttl_Onboarding,
    isProtected: false,
    navBarRightIcon: 'ion/ios-information-circle-outline',
    sceneConfig: sceneConfigs.pushFromRight,
  },
  SetPassword: {
    navTitle: () => screenTexts.Onboarding?.ttl_Onboarding,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  Countries: {
    navTitle: () => screenTexts.AppCommon?.ttl_Countries,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  Nationalities: {
    navTitle: () => screenTexts.AppCommon?.ttl_Nationalities,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  States: { navTitle: () => screenTexts.AppCommon?.ttl_States, sceneConfig: sceneConfigs.pushFromRight },
  Gender: { navTitle: () => screenTexts.AppCommon?.ttl_Gender, sceneConfig: sceneConfigs.pushFromRight },
  VisaTypes: {
    navTitle: screenTexts.Onboarding?.lbl_VisaType ?? '',
    sceneConfig: sceneConfigs.pushFromRight,
  },
  Titles: { sceneConfig: sceneConfigs.pushFromRight },
  DocumentTypes: {
    navTitle: () => screenTexts.Onboarding?.ttl_DocumentTypes,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  ChooseSuperannuationFund: {
    navTitle: () => screenTexts.AppCommon?.ttl_Choose,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  PersonalDetails: {
    navTitle: () => screenTexts.PersonalDetails?.ttl_PersonalDetails,
    drawerLockMode: false,
  },
  ClockingPage: {
    navTitle: () => screenTexts.Clocking?.ttl_Clocking,
    index: 4,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: menu,
  },
  ClockingShiftEditor: {
    navTitle: () => screenTexts.Clocking?.ttl_NewShift,
    index: 4,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  ShiftTransferEditor: {
    navTitle: () => screenTexts.Clocking?.ttl_NewShift,
    index: 4,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  CalendarPage: {
    navTitle: () => screenTexts.Calendar?.ttl_Calendar,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: menu,
  },
  CalendarOptionsPage: { sceneConfig: sceneConfigs.pushFromRight },
  OffersPage: {
    navTitle: () => screenTexts.OffersAndBids?.ttl_Offers,
    index: 2,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: menu,
  },
  OfferDetailsPage: {
    navTitle: () => screenTexts.OffersAndBids?.ttl_Offers,
    index: 2,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  BidDetailsPage: {
    navTitle: () => screenTexts.OffersAndBids?.ttl_Bids,
    index: 2,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  Timesheets: {
    navTitle: () => screenTexts.TimesheetEditor?.ttl_Timesheets,
    index: 3,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: menu,
  },
  MessagesPage: {
    navTitle: () => screenTexts.Messages?.ttl_Messages,
    index: 0,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: undefined,
  },
  Dialog: { index: 0, drawerLockMode: false, tabBarLockMode: false, sceneConfig: sceneConfigs.pushFromRight },
  NotificationDetails: {
    navTitle: () => screenTexts.Messages?.ttl_Notifications,
    index: 0,
    tabBarLockMode: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  EmployeeSearchPage: {
    navTitle: () => screenTexts.AppCommon?.ttl_SearchEmployees,
    drawerLockMode: false,
    tabBarLockMode: false,
  },
  FilteredEmployeesPage: {
    navTitle: () => screenTexts.AppCommon?.ttl_SearchEmployees,
    drawerLockMode: false,
  },
  SettingsPage: { navTitle: () => screenTexts.Settings?.ttl_Settings, drawerLockMode: false },
  AfterSplash: { index: 3, navBarLockMode: true, isProtected: false, navBarLeftIcon: undefined },
  DocumentEditorPage: {
    navTitle: 'Document',
    index: 0,
    isProtected: false,
    // A swipe would skip the question about unsaved changes.
    sceneConfig: sceneConfigs.pushFromRightWithoutGesture,
  },
  SigningDocuments: { navTitle: () => screenTexts.Onboarding?.ttl_Onboarding, index: 0, isProtected: false },
  TFNOptions: {
    navTitle: () => screenTexts.AppCommon?.ttl_Choose,
    index: 0,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  AccountValidationPage: {
    navTitle: () => screenTexts.Account?.ttl_AccountValidation,
    index: 0,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  SmsAuthFinal: {
    index: 0,
    navBarLockMode: true,
    isProtected: false,
    navBarLeftIcon: undefined,
    data: undefined,
  },
  Payslips: { navTitle: () => screenTexts.Payslips?.ttl_Payslips, index: 0, drawerLockMode: false },
  TimesheetAuthorisation: {
    navTitle: () => screenTexts.TimesheetAuthorisation?.ttl_TimesheetAuthorisation,
    index: 2,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: menu,
    navBarRightIcon: 'rightTimesheetAuthorisation',
  },
  QuickAuthorisation: { index: 2, sceneConfig: sceneConfigs.pushFromRight },
  Attendance: {
    navTitle: () => screenTexts.Attendance?.ttl_Attendance,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: menu,
    navBarRightIcon: 'rightAttendance',
  },
  AttendanceDetails: {
    navTitle: () => screenTexts.Attendance?.ttl_AttendanceDetails,
    drawerLockMode: false,
    tabBarLockMode: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  Approvals: {
    navTitle: () => screenTexts.LeaveApprovals?.ttl_Approvals,
    index: 3,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: menu,
    navBarRightIcon: 'rightApprovals',
  },
  LeaveDetails: {
    navTitle: () => screenTexts.LeaveApprovals?.ttl_LeaveDetails,
    index: 3,
    drawerLockMode: false,
    tabBarLockMode: false,
  },
  SelectMSSFilter: { navTitle: () => screenTexts.Account?.ttl_Filter },
  SelectMSSFilterValue: {},
  PushNotificationsPage: {
    navTitle: () => screenTexts.Settings?.lbl_PushNotifications,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  MSSDashboardPage: {
    navTitle: 'Dashboard',
    index: 4,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: menu,
    navBarRightIcon: 'rightMSSDashboard',
  },
  AttendanceSummaryPage: {
    navTitle: () => screenTexts.Dashboard?.lbl_AttendanceSummary,
    index: 4,
    drawerLockMode: false,
  },
  NewTimesheetPage: {
    navTitle: () => screenTexts.TimesheetEditor?.ttl_NewTimesheet,
    index: 2,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  Employees: { sceneConfig: sceneConfigs.pushFromRight },
  NewTimesheetDetailsValuesPage: { sceneConfig: sceneConfigs.pushFromRight },
  AttachmentTypesPage: { sceneConfig: sceneConfigs.pushFromRight },
  AllowanceTypesPage: { sceneConfig: sceneConfigs.pushFromRight },
  AvailableEmployees: {
    title: 'AvailableEmployeesScreen',
    navTitle: () => screenTexts.Attendance?.ttl_AvailableEmployees,
    navBarRightIcon: 'rightAvailableEmployees',
    sceneConfig: sceneConfigs.pushFromRight,
  },
  SendOfferPage: {
    navTitle: () => screenTexts.Attendance?.ttl_SendOffer,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  RosterDetailsPage: {
    navTitle: () => screenTexts.Calendar?.ttl_ShiftDetails,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  SelectPreloaded: { index: 0, sceneConfig: sceneConfigs.pushFromRight },
  SignaturePage: {
    navTitle: () => screenTexts.Onboarding?.ttl_Signature,
    isProtected: false,
    navBarLeftIcon: 'cancel',
    sceneConfig: sceneConfigs.pushFromRightWithoutGesture,
  },
  SecuritySettings: {
    navTitle: () => screenTexts.Settings?.ttl_SecuritySettings,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  PincodeChange: {
    navTitle: () => screenTexts.Settings?.ttl_ChangePin,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  LockScreen: { navBarLockMode: true, isProtected: false, navBarLeftIcon: undefined },
  Languages: {
    navTitle: () => screenTexts.Settings?.ttl_SelectLanguage,
    navBarRightIcon: 'rightLanguages',
    sceneConfig: sceneConfigs.pushFromRight,
  },
  ShiftDetails: { sceneConfig: sceneConfigs.pushFromRight },
  FaceRecognition: {
    navTitle: () => screenTexts.FaceRecognition?.ttl_FaceRecognition,
    drawerLockMode: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  FaceRecognitionSetup: {
    navBarLockMode: true,
    navBarLeftIcon: undefined,
    sceneConfig: sceneConfigs.floatFromBottomWithoutGesture,
  },
  EnterPhoneNumber: {
    navTitle: () => screenTexts.Settings?.ttl_PhoneNumber,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  SelectInstancePage: {
    navBarLockMode: true,
    isProtected: false,
    navBarLeftIcon: undefined,
    sceneConfig: sceneConfigs.floatFromBottomWithoutGesture,
  },
  SelectEntryPoint: {
    navBarLockMode: true,
    isProtected: false,
    navBarLeftIcon: undefined,
    sceneConfig: sceneConfigs.floatFromBottomWithoutGesture,
  },
  Theme: {
    navTitle: screenTexts.Settings?.ttl_Theme ?? '',
    drawerLockMode: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  Noticeboard: {
    navTitle: () => screenTexts.Noticeboard?.ttl_Noticeboard,
    index: 5,
    drawerLockMode: false,
    tabBarLockMode: false,
    navBarLeftIcon: menu,
  },
  NoticePage: {
    navTitle: () => screenTexts.Noticeboard?.ttl_Notice,
    index: 5,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  TimesheetApproverPage: {
    navTitle: screenTexts.TimesheetEditor?.ttl_Signature ?? '',
    sceneConfig: sceneConfigs.pushFromRight,
  },
  Select: { sceneConfig: sceneConfigs.pushFromRight },
  NPS: {
    index: 5,
    navBarLockMode: true,
    navBarLeftIcon: undefined,
    sceneConfig: sceneConfigs.floatFromBottomWithoutGesture,
  },
  ValidateOnboardingPassword: {
    navTitle: () => screenTexts.Onboarding?.ttl_Onboarding,
    isProtected: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  AnnualWageConfirmHours: {
    navTitle: () => screenTexts.AnnualWage?.ttl_ConfirmHours,
    index: 0,
    drawerLockMode: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  AnnualWageFullBreakdown: {
    navTitle: () => screenTexts.AnnualWage?.ttl_ConfirmHours,
    index: 0,
    drawerLockMode: false,
    sceneConfig: sceneConfigs.pushFromRight,
  },
  CovidSurvey: { navTitle: 'CoronaVirus Health Check', index: 0, sceneConfig: sceneConfigs.pushFromRight },
  FlexiblePayScreen: {
    index: 0,
    navBarLockMode: true,
    navBarLeftIcon: undefined,
    sceneConfig: sceneConfigs.floatFromBottom,
  },
} satisfies Record<string, PageDefinition>;

export type PageName = keyof typeof definitions;

function toPage(name: string, definition: PageDefinition): NavPage {
  const page: Record<string, unknown> = { title: name, ...usual, data: {}, ...definition };
  for (const field of Object.keys(page)) {
    if (page[field] === undefined) {
      delete page[field];
    }
  }
  const { navTitle } = definition;
  if (typeof navTitle === 'function') {
    Object.defineProperty(page, 'navTitle', { enumerable: true, get: () => navTitle() ?? '' });
  }
  return page as unknown as NavPage;
}

/** The page table. To visit a page, hand the navigator a copy: `{ ..._navPages.Dialog, data }`. */
export const _navPages = Object.fromEntries(
  Object.entries(definitions).map(([name, definition]) => [name, toPage(name, definition)]),
) as Readonly<Record<PageName, NavPage>>;
