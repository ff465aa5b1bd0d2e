/*
 * Holds settings that concern the whole app, such as the device's state, the language, the loader
 * and the notification switches. Entries that are functions return the whole next state, hence
 * their spread, while plain objects name just the fields they set.
 */
import { actionTypes } from '@/core/actionTypes';
import { getTimeFormat } from '@/core/dates';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { PushNotificationOption } from '@/core/state/appSettings';

export const appSettingsReducer = injectReducer(initialState.appSettingsReducer, {
  [actionTypes.SET_APP_STATE]: (state, { appState }) => ({ ...state, appState }),
  [actionTypes.SET_KEYBOARD_INDENT]: (state, { indent }) => ({ ...state, keyboardIndent: indent }),
  [actionTypes.SET_INTERNET_STATUS]: (state, { hasInternetConnection }) => ({
    ...state,
    hasInternetConnection,
  }),
  // Keeps the pattern, not the flag: true gives h:mm A, false or undefined H:mm.
  [actionTypes.SET_TIME_FORMAT]: (state, { is12hFormat }) => ({
    ...state,
    momentTimeFormat: getTimeFormat(is12hFormat),
  }),
  [actionTypes.SET_UNIQUE_DEVICE_ID]: (state, { id }) => ({ ...state, uniqueDeviceId: id }),
  [actionTypes.GET_PUSH_NOTIFICATIONS.REQUEST]: {
    isLoadingPushNotifications: true,
    pushNotificationsOptions: [],
  },
  [actionTypes.GET_PUSH_NOTIFICATIONS.SUCCESS]: (state, { payload }) => ({
    ...state,
    isLoadingPushNotifications: false,
    pushNotificationsOptions: payload,
  }),
  [actionTypes.GET_PUSH_NOTIFICATIONS.FAILURE]: {
    isLoadingPushNotifications: false,
    pushNotificationsOptions: [],
  },
  // The whole option is replaced, so the payload needs its name and description too. While a load
  // has the list empty no key matches and nothing changes, which is why updatePushNotification
  // shows the option again after the reply.
  [actionTypes.UPDATE_PUSH_NOTIFICATION]: (state, { payload }: { payload: PushNotificationOption }) => ({
    ...state,
    pushNotificationsOptions: state.pushNotificationsOptions.map((option) =>
      option.NotificationGuidKey === payload.NotificationGuidKey ? payload : option,
    ),
  }),
  [actionTypes.SET_REGION_ID]: (state, { payload }) => ({ ...state, regionId: payload }),
  [actionTypes.SET_LOCAL_AUTH_TYPE]: (state, { payload }) => ({ ...state, localAuthType: payload }),
  [actionTypes.SET_DEVICE_LANGUAGE]: (state, { payload }) => ({ ...state, deviceLanguage: payload }),
  [actionTypes.SET_ACTIVITY_STATUS]: (state, { payload }) => ({ ...state, isActivityBlocked: payload }),
  [actionTypes.SHOW_GLOBAL_LOADER]: { isGlobalLoaderVisible: true },
  [actionTypes.HIDE_GLOBAL_LOADER]: { isGlobalLoaderVisible: false },
  [actionTypes.SET_DRAWER_OPENED_TIMESTAMP]: (state, { drawerOpenedTimestamp }) => ({
    ...state,
    drawerOpenedTimestamp,
  }),
});
