import type { ServerRecord } from './records';

/** One company of the person, as the central service lists it. */
export interface Instance {
  instanceId: string | number;
  userGuidKey: string;
  name: string;
  customerName?: string;
  sfoGuidKey?: string;
  instanceType?: string;
  kwVersion?: string;
  accessLevel?: unknown;
  managementGroup?: unknown;
  defaultLocation?: unknown;
  defaultDepartment?: unknown;
  defaultRole?: unknown;
  userChoices?: ServerRecord;
  employeeCodeInfo?: string;
  employeePayCompanyInfo?: string;
  endpointUrl: string;
  /** Empty or missing: no active session in this company. */
  sessionToken?: string | null;
  /** The company that the person is in. */
  isDefault?: boolean;
  /** False: the person must first confirm the link with an employee code. */
  isConfirmed?: boolean | null;
  permissions?: any;
  features?: string[];
  systemSettings?: ServerRecord;
  localisationStrings?: any;
  /** The languages that its strings come in; a company that doesn't say has them all. */
  languages?: string[] | null;
}

const featureFlags = [
  'payslipsSupported',
  'managementSupported',
  'enhancedTimesheetsSupported',
  'attendanceShiftOffersSupported',
  'addEditLeaveRequestSupported',
  'addEditTimesheetSupported',
  'dashboardsSupported',
  'pushNotificationSettingsSupported',
  'addEditAvailabilitySupported',
  'useKWDictionariesSupported',
  'leaveRequestedHoursSupported',
  'shiftTransfersSupported',
  'faceRecognitionSupported',
  'lockScreenSupported',
  'languageSettingsSupported',
  'useEmployeeDefaultHoursSupported',
  'twoFactorAuthSupported',
  'UIRefreshSupported',
  'noticeboardSupported',
  'editAllDetailsForNewShiftReplacementSupported',
  'fetchLimitedTimesheetsSupported',
  'timesheetSignatureSupported',
  'showTimesheetAwardsBreakdownSupported',
  'allowDownloadTimesheetAttachmentSupported',
  'superChoiceAttachmentsSupported',
  'emptyStatesSupported',
  'leaveAttachmentsSupported',
  'messagesBulkActionsSupported',
  'annualWageSupported',
  'covidSurveySupported',
  'withdrawEarningsSupported',
  'wagestreamInterestSupported',
  'nextAppSupported',
  'clockingShiftFeedbackSupported',
  'availabilityTypesSupported',
] as const;

export type FeatureFlag = (typeof featureFlags)[number];
export type FeatureFlags = Record<FeatureFlag, boolean>;

export interface UserState extends FeatureFlags {
  email: string;
  password: string;
  firstName: string;
  lastName: string;
  endpointUrl: string | null;
  /** While it is set the person counts as signed in. */
  centralApiSessionToken: string | null;
  /** Of the current company. */
  sessionToken: string | null;
  guidKey: string | null;
  employeeCode: string | null;
  instances: Instance[];
  isManagerRole: boolean;
}

export const initialFeatureFlags = () =>
  Object.fromEntries(featureFlags.map((flag) => [flag, false])) as FeatureFlags;

export const initialUser = (): UserState => ({
  email: '',
  password: '',
  firstName: '',
  lastName: '',
  endpointUrl: null,
  centralApiSessionToken: null,
  sessionToken: null,
  guidKey: null,
  employeeCode: null,
  instances: [],
  isManagerRole: false,
  ...initialFeatureFlags(),
});
