/*
 * Holds the two sample companies, which differ in features, settings and permissions so that both
 * ends of the range can be tried. Other seed data hangs on them: company days are made for each
 * entry here, and employees point back by `id`. The feature list also steers content, since the
 * newest notification asks for confirmed hours only where `annualWage` is listed. A further entry
 * gets its company days by itself, but employees only when rows for it are added to their seed.
 */
import { everythingAllowed, managerPermissions, staffPermissions } from './permissions';

export interface Company {
  /**
   * Must match the ids that the employee seed passes in. It also goes into the generated keys of
   * employees and company days, so renaming a company changes all of those keys, and the one very
   * long chat is tied to `harbour` by this text.
   */
  id: string;
  name: string;
  customerName: string;
  sfoGuidKey: string;
  instanceType: string;
  kwVersion: string;
  /**
   * Names are looked up by exact text and typed as plain strings, so a misspelt one raises no
   * error and simply counts as switched off.
   */
  features: string[];
  /**
   * Values are of mixed kinds, such as the number in `RostWeekStartDay` and the booleans beside
   * it, so a reader has to check the type before using one.
   */
  systemSettings: Record<string, unknown>;
  /**
   * Northside's staff tree is a shallow spread: its `Kiosk` and `MobileApp` replace those whole
   * branches of `staffPermissions` rather than merging into them.
   */
  permissions: { manager: object; staff: object };
}

/** The first company uses everything; the second one is a small customer with older settings. */
export const companies: Company[] = [
  {
    id: 'harbour',
    name: 'Harbour Kitchen',
    customerName: 'Harbour Hospitality Group',
    sfoGuidKey: '5b0c3f7e-3f54-4c11-a7d0-0d8f6f0a1001',
    instanceType: 'KW Cloud',
    kwVersion: '24.3.1',
    features: [
      'payslips',
      'management',
      'enhancedTimesheets',
      'attendanceShiftOffers',
      'addEditLeaveRequest',
      'addEditTimesheet',
      'dashboards',
      'pushNotificationSettings',
      'addEditAvailability',
      'useKWDictionaries',
      'leaveRequestedHours',
      'shiftTransfers',
      'faceRecognition',
      'lockScreen',
      'languageSettings',
      'useEmployeeDefaultHours',
      'twoFactorAuth',
      'UIRefresh',
      'noticeboard',
      'editAllDetailsForNewShiftReplacement',
      'fetchLimitedTimesheets',
      'timesheetSignature',
      'showTimesheetAwardsBreakdown',
      'allowDownloadTimesheetAttachment',
      'superChoiceAttachments',
      'internetConnectionScreen',
      'leaveAttachments',
      'messagesBulkActions',
      'annualWage',
      'withdrawEarnings',
      'wagestreamInterest',
      'nextApp',
      'availabilityTypes',
    ],
    systemSettings: {
      RostWeekStartDay: 1,
      HidePreferredAvailability: false,
      KWMobileAppAutoCapitalise: false,
      FaceRecognitionEnabled: true,
      AllowClockingBreaks: true,
      EnableNPSSurvey: true,
    },
    permissions: { manager: managerPermissions, staff: staffPermissions },
  },
  {
    id: 'northside',
    name: 'Northside Care',
    customerName: 'Northside Care Homes',
    sfoGuidKey: '5b0c3f7e-3f54-4c11-a7d0-0d8f6f0a1002',
    instanceType: 'KW Hosted',
    kwVersion: '22.11.4',
    features: [
      'payslips',
      'management',
      'addEditLeaveRequest',
      'addEditTimesheet',
      'pushNotificationSettings',
      'addEditAvailability',
      'lockScreen',
      'languageSettings',
      'noticeboard',
      'clockingShiftFeedback',
      'UIRefresh',
      'wagestreamInterest',
      'covidSurvey',
    ],
    systemSettings: {
      RostWeekStartDay: 0,
      HidePreferredAvailability: true,
      KWMobileAppAutoCapitalise: true,
      FaceRecognitionEnabled: false,
      AllowClockingBreaks: false,
      EnableNPSSurvey: false,
    },
    // An empty tree is how the service says "no restrictions".
    permissions: {
      manager: everythingAllowed,
      staff: {
        ...staffPermissions,
        Kiosk: { AllowTransfers: false },
        MobileApp: { AllowClockOutWithoutComment: false, AllowTimesheetClocking: { Value: true } },
      },
    },
  },
];
