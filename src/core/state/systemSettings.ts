/** The company's settings under the service's own names; settings that are not listed are kept as sent. */
export interface SystemSettingsState {
  /** 0 Sunday to 6 Saturday. */
  RostWeekStartDay: number;
  HidePreferredAvailability: boolean;
  KWMobileAppAutoCapitalise: boolean;
  FaceRecognitionEnabled: boolean;
  AllowClockingBreaks: boolean;
  EnableNPSSurvey: boolean;
  [setting: string]: unknown;
}

export const initialSystemSettings = (): SystemSettingsState => ({
  RostWeekStartDay: 1,
  HidePreferredAvailability: false,
  KWMobileAppAutoCapitalise: false,
  FaceRecognitionEnabled: false,
  AllowClockingBreaks: false,
  EnableNPSSurvey: false,
});
