import { StringExt } from '@/core/helpers/StringExt';
import { locales } from '@/platform/locales';

export interface PushNotificationOption {
  NotificationGuidKey: string;
  NotificationName: string;
  Description: string;
  IsActive: boolean;
}

export interface AppSettingsState {
  /** As the platform last reported it; null until the first change. */
  appState: string | null;
  uniqueDeviceId: string | null;
  /** How far screens lift their content above the keyboard, in points. */
  keyboardIndent: number;
  /** Milliseconds since the epoch; 0 before the side menu was first opened. */
  drawerOpenedTimestamp: number;
  hasInternetConnection: boolean;
  momentTimeFormat: string;
  isLoadingPushNotifications: boolean;
  pushNotificationsOptions: PushNotificationOption[];
  regionId: string;
  /** The biometric method that the lock screen may offer. */
  localAuthType: string | false;
  deviceLanguage: string;
  /** The app itself opened a system screen, so coming back from it must not lock the app. */
  isActivityBlocked: boolean;
  isGlobalLoaderVisible: boolean;
}

export const initialAppSettings = (): AppSettingsState => ({
  appState: null,
  uniqueDeviceId: null,
  keyboardIndent: 0,
  drawerOpenedTimestamp: 0,
  hasInternetConnection: true,
  momentTimeFormat: 'H:mm',
  isLoadingPushNotifications: false,
  localAuthType: false,
  isActivityBlocked: false,
  isGlobalLoaderVisible: false,
  pushNotificationsOptions: [],
  regionId: '',
  deviceLanguage: StringExt.normaliseLocale(locales.getLanguageTags()[0]),
});
