import type { Notification, NotificationResponse } from 'expo-notifications';
import { Platform } from 'react-native';

import type { Push, PushNotification } from './push.types';

const load = () => import('expo-notifications');

const isAndroid = Platform.OS === 'android';

type Data = Record<string, unknown>;

const isFromServer = ({ request }: Notification): boolean =>
  request.trigger !== null && 'type' in request.trigger && request.trigger.type === 'push';

function getData({ request: { content, trigger } }: Notification): Data {
  if (trigger && 'type' in trigger && trigger.type === 'push') {
    if (isAndroid) return trigger.remoteMessage?.data ?? content.data ?? {};
    return { ...trigger.payload, remote: true };
  }
  return content.data ?? {};
}

const toRecord = (notification: Notification, isOpened: boolean): PushNotification => {
  const { title, body, badge } = notification.request.content as Notification['request']['content'] & {
    badge?: number | null;
  };
  return {
    title: title ?? undefined,
    message: body ?? undefined,
    badge: badge ?? undefined,
    // The app hears only of what comes while it is in front, be it under a question of the system or its controls.
    foreground: !isOpened,
    userInteraction: isOpened,
    // One that Android itself showed while the app was closed is opened like one that the app posted.
    local: isOpened || !isFromServer(notification),
    data: getData(notification),
  };
};

let launchedBy: Promise<PushNotification | null> = Promise.resolve(null);

export const push: Push = {
  async createChannel({ id, name }) {
    if (!isAndroid) return;
    const { AndroidImportance, setNotificationChannelAsync } = await load();
    await setNotificationChannelAsync(id, { name, importance: AndroidImportance.HIGH });
  },

  async configure({ onRegister, onNotification }) {
    const loading = load();
    /** The phone may tell of a press twice; the next one differs at least in its time. */
    let last = '';
    const reportOpened = ({ notification }: NotificationResponse) => {
      const press = `${notification.date} ${notification.request.identifier}`;
      if (press === last) return;
      last = press;
      onNotification(toRecord(notification, true));
    };

    launchedBy = loading.then(({ getLastNotificationResponse, clearLastNotificationResponse }) => {
      const response = getLastNotificationResponse();
      if (!response) return null;
      clearLastNotificationResponse();
      reportOpened(response);
      return toRecord(response.notification, true);
    });
    launchedBy.catch(() => undefined);

    const service = await loading;
    service.setNotificationHandler({
      // While the app is in front it shows what comes from the server by itself.
      handleNotification: async (notification) => {
        const isShown = !isFromServer(notification);
        return {
          shouldShowBanner: isShown,
          shouldShowList: isShown,
          shouldPlaySound: isShown,
          shouldSetBadge: false,
        };
      },
    });
    service.addNotificationReceivedListener((notification) => {
      if (isFromServer(notification)) onNotification(toRecord(notification, false));
    });
    service.addNotificationResponseReceivedListener(reportOpened);
    await service.requestPermissionsAsync();
    service.addPushTokenListener(({ data }) => onRegister({ token: String(data) }));
    const { data } = await service.getDevicePushTokenAsync();
    onRegister({ token: String(data) });
  },

  async setBadgeNumber(count) {
    // To Android 0 means to take all the app's notifications away. The icon's mark goes with the last of them anyway.
    if (isAndroid && !count) return;
    await (await load()).setBadgeCountAsync(count);
  },

  async presentLocal({ title, message, data, channelId }) {
    const { scheduleNotificationAsync } = await load();
    await scheduleNotificationAsync({
      content: { title, body: message, data },
      trigger: isAndroid && channelId ? { channelId } : null,
    });
  },

  async popInitialNotification() {
    const notification = await launchedBy;
    launchedBy = Promise.resolve(null);
    return notification;
  },
};
