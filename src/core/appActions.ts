import { actionTypes } from '@/core/actionTypes';
import { load, loadList } from '@/core/api/answer';
import { orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import * as requests from '@/core/appRequests';
import { config } from '@/core/config';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { DateTimeHelper, loadDateLanguage, setDateLanguage } from '@/core/dates';
import { Device } from '@/core/device';
import { atMost } from '@/core/helpers/atMost';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest } from '@/core/helpers/latest';
import { StringExt } from '@/core/helpers/StringExt';
import { getParts } from '@/core/parts';
import type { PushNotificationOption } from '@/core/state/appSettings';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import { loginText } from '@/core/texts';
import { showAlert } from '@/platform/alert';
import { linking } from '@/platform/linking';

export const setKeyboardIndent = (indent: number) => ({ type: actionTypes.SET_KEYBOARD_INDENT, indent });
export const setInternetStatus = (hasInternetConnection: boolean) => ({
  type: actionTypes.SET_INTERNET_STATUS,
  hasInternetConnection,
});
export const setTimeFormat = (is12hFormat: boolean) => ({ type: actionTypes.SET_TIME_FORMAT, is12hFormat });
export const setAppState = (appState: string) => ({ type: actionTypes.SET_APP_STATE, appState });
export const setUniqueDeviceId = (id: string) => ({ type: actionTypes.SET_UNIQUE_DEVICE_ID, id });
export const showGlobalLoader = () => ({ type: actionTypes.SHOW_GLOBAL_LOADER });
export const hideGlobalLoader = () => ({ type: actionTypes.HIDE_GLOBAL_LOADER });
export const setDrawerOpenedTimestamp = () => ({
  type: actionTypes.SET_DRAWER_OPENED_TIMESTAMP,
  drawerOpenedTimestamp: Date.now(),
});

/** Does `work` while the global loader stops every touch. */
export const underLoader =
  <R>(work: AppThunk<Promise<R>>): AppThunk<Promise<R>> =>
  async (dispatch) => {
    dispatch(showGlobalLoader());
    try {
      return await dispatch(work);
    } finally {
      dispatch(hideGlobalLoader());
    }
  };

const pushOptions = createLatest();

/** Those of the employee must not replace the manager's after a change of mode. */
export const getPushNotifications = () =>
  perform(
    actionTypes.GET_PUSH_NOTIFICATIONS,
    (dispatch, getState) =>
      dispatch(loadList(requests.getPushNotifications({ isESS: !getState().userReducer.isManagerRole }))),
    (options) => ({ payload: options }),
    pushOptions.ask(),
  );

/** Whether the service holds the change, by a look that no page shows. */
const findChanged =
  ({
    NotificationGuidKey,
    IsActive,
  }: PushNotificationOption): AppThunk<Promise<false | { Success: boolean }>> =>
  async (dispatch, getState) => {
    const request = requests.getPushNotifications({ isESS: !getState().userReducer.isManagerRole });
    const type = actionTypes.UPDATE_NOTIFICATION.REQUEST;
    const options = await dispatch(loadList({ ...request, type }));
    const isMade = options.some(
      (option) => option.NotificationGuidKey === NotificationGuidKey && option.IsActive === IsActive,
    );
    return isMade && { Success: true };
  };

/** By switch, what was chosen last: the answer to an earlier choice doesn't move it. */
const choices = new Map<string, PushNotificationOption>();

/** Moves the switch at once and turns it back when the service did not take the change; then it rejects. */
export const updatePushNotification =
  (option: PushNotificationOption): AppThunk<Promise<{ Success: boolean }>> =>
  async (dispatch, getState) => {
    choices.set(option.NotificationGuidKey, option);
    const show = (payload: PushNotificationOption) =>
      choices.get(option.NotificationGuidKey) === option &&
      dispatch({ type: actionTypes.UPDATE_PUSH_NOTIFICATION, payload });
    try {
      const change = load({ ...requests.updatePushNotification(option), isSilent: true });
      const reply = dispatch(tellAtEnd(orFindOut(change, findChanged(option))));
      show(option);
      const answer = await reply;
      // A page that was opened again meanwhile has the switch as it was, or is about to get it so.
      show(option);
      if (getState().appSettingsReducer.isLoadingPushNotifications) {
        void dispatch(getPushNotifications());
      }
      return answer;
    } catch (error) {
      show({ ...option, IsActive: !option.IsActive });
      throw error;
    }
  };

/** Replaces the texts of all screens; an empty record leaves them. */
export const setLocalisation =
  (strings: object | null = {}): AppThunk =>
  () => {
    if (strings && Object.keys(strings).length > 0) {
      getParts().l?.setData(strings);
    }
  };

export const setPreLocalisation =
  (language: string): AppThunk =>
  () => {
    getParts().t?.setTranslation(language).catch(CrashReporter.notifyDefect);
  };

export const setDeviceLanguage =
  (language: string, persist = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const code = StringExt.normaliseLocale(language);
    if (persist) {
      await CustomStorage.setItem(CustomStorage.deviceLanguage, code);
    }
    await loadDateLanguage(code).catch(ErrorExt.log);
    setDateLanguage(code);
    dispatch({ type: actionTypes.SET_DEVICE_LANGUAGE, payload: code });
    dispatch(setPreLocalisation(code));
  };

export const resetDeviceLanguage = (): AppThunk<Promise<unknown>> => async (dispatch) => {
  const { changeLanguage } = getParts();
  return changeLanguage && dispatch(changeLanguage(Device.language));
};

/** How long a start may wait to hear of a newer version. */
const VERSION_PATIENCE = 5000;

/**
 * Shows the update alert when the store has a newer version, at most every second day. Never rejects: no
 * answer about versions, or a slow one, is a reason to keep anybody from the app.
 */
export const checkNewVersion = (): AppThunk<Promise<void>> => async (dispatch) => {
  try {
    const shownAt = await CustomStorage.getItem(CustomStorage.newVersionTimestamp);
    if (DateTimeHelper.getDaysDiff(Date.now(), Number(shownAt) || 0) <= 1) {
      return;
    }
    const reply = await atMost(dispatch(requests.getLatestAppInfo()), VERSION_PATIENCE);
    const version = reply?.data?.version;
    if (
      version &&
      /^\d+(\.\d+)*$/.test(version) &&
      StringExt.compareVersions(version, config.appVersion) === 1
    ) {
      await showUpdateAlert();
    }
  } catch (error) {
    CrashReporter.notifyDefect(error);
  }
};

export async function showUpdateAlert(): Promise<void> {
  const message = c.IS_IOS
    ? loginText('Common', 'msg_NewVersionAppStore')
    : loginText('Common', 'msg_NewVersionGooglePlay');
  await CustomStorage.setItem(CustomStorage.newVersionTimestamp, String(Date.now()));
  const pressed = await showAlert(loginText('Common', 'ttl_UpdateAvailable'), message, [
    { text: loginText('Common', 'btn_Cancel'), isCancel: true },
    { text: loginText('Common', 'btn_Update') },
  ]);
  if (pressed === 1) {
    linking.open(c.IS_IOS ? config.storeLinks.ios : config.storeLinks.android).catch(ErrorExt.log);
  }
}
