/*
 * Keeps the push state of the store: the device token, the content of the in-app banner and the
 * tap that still waits for its page. The receiving side fills these fields, and the routing side
 * reads the pending route and clears it with null.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { PushNotificationsState, PushPayload } from '@/core/state/pushNotifications';

export const setDeviceTokenNotification = (payload: string) => ({
  type: actionTypes.SET_DEVICE_TOKEN_NOTIFICATION,
  payload,
});

/**
 * The payload falls back to null and not to undefined, so a banner without one overwrites the
 * payload of the banner before it.
 */
export const setLocalNotificationData = (
  title: string,
  message: string,
  payload: PushPayload | null = null,
) => ({
  type: actionTypes.SET_LOCAL_NOTIFICATION_DATA,
  title,
  message,
  payload,
});

export const setPendingRoute = (payload: PushPayload | null) => ({
  type: actionTypes.SET_PENDING_ROUTE,
  payload,
});

export const pushNotificationsReducer = injectReducer(initialState.pushNotificationsReducer, {
  [actionTypes.SET_DEVICE_TOKEN_NOTIFICATION]: (state: PushNotificationsState, { payload }) => ({
    ...state,
    deviceToken: payload,
  }),
  [actionTypes.SET_LOCAL_NOTIFICATION_DATA]: (
    state: PushNotificationsState,
    { title, message, payload },
  ) => ({
    ...state,
    localNotification: { ...state.localNotification, title, message, payload },
  }),
  [actionTypes.SET_PENDING_ROUTE]: (state: PushNotificationsState, { payload }) => ({
    ...state,
    pendingRoute: payload,
  }),
});
