import Constants from 'expo-constants';

import { device } from './device';
import type { Push, PushNotification } from './push.types';
import { windowTitle } from './windowTitle';

/** Beside the stand-in service the browser hears of notifications from it; elsewhere the stream isn't there. */
const STREAM = `${Constants.expoConfig?.extra?.standInUrl ?? ''}/_demo/push`;

export const push: Push = {
  createChannel: async () => undefined,
  async configure({ onRegister, onNotification }) {
    const token = `browser-${device.uniqueId}`;
    const stream = new EventSource(`${STREAM}?deviceToken=${encodeURIComponent(token)}`);
    stream.onmessage = ({ data }) => {
      const sent = JSON.parse(data) as Partial<PushNotification>;
      onNotification({
        ...sent,
        foreground: true,
        userInteraction: false,
        local: false,
        data: { ...sent.data, remote: true },
      });
    };
    onRegister({ token });
  },
  setBadgeNumber: async (count) => windowTitle.setBadge(count),
  async presentLocal({ title, message }) {
    if (!('Notification' in window)) return;
    const permission =
      Notification.permission === 'default'
        ? await Notification.requestPermission()
        : Notification.permission;
    if (permission === 'granted') new Notification(title, { body: message });
  },
  popInitialNotification: async () => null,
};
