/*
 * Builds descriptions of requests as plain objects; nothing is sent until one is dispatched, and
 * the type argument of RequestAction tells what the answer holds.
 */
import type { RequestAction } from '@/core/api/types';
import { actionTypes } from '@/core/actionTypes';
import { HttpMethod, Server } from '@/core/codes';
import { c } from '@/core/constants';
import type { PushNotificationOption } from '@/core/state/appSettings';

/**
 * The reducer empties the list on this type, so findChanged puts another in its place to look
 * without disturbing the page.
 */
export const getPushNotifications = ({
  isESS,
}: {
  /** The employee's options; a manager has others. */
  isESS: boolean;
}): RequestAction<PushNotificationOption[]> => ({
  type: actionTypes.GET_PUSH_NOTIFICATIONS.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/Notification?isESS=${isESS}`,
});

/**
 * Its type differs from UPDATE_PUSH_NOTIFICATION, so sending it moves no switch;
 * updatePushNotification dispatches that action itself.
 */
export const updatePushNotification = ({
  NotificationGuidKey,
  IsActive,
}: PushNotificationOption): RequestAction<{ Success: boolean }> => ({
  type: actionTypes.UPDATE_NOTIFICATION.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Notification',
  body: { NotificationGuidKey, IsActive },
});

export const getRegion = (): RequestAction<{ region: string }> => ({
  type: actionTypes.GET_REGION.REQUEST,
  method: HttpMethod.get,
  server: Server.centralApi,
  path: '/termsandconditions',
});

export const getLatestAppInfo = (): RequestAction<{ version: string }> => ({
  type: actionTypes.GET_LATEST_APP_INFO.REQUEST,
  method: HttpMethod.post,
  server: Server.centralApi,
  path: '/getlatestappinfo',
  body: { platform: c.IS_IOS ? 0 : 1 },
  isSilent: true,
  keepsSession: true,
});
