export interface PushNotification {
  title?: string;
  message?: string;
  badge?: number | string;
  /** Arrived while the app was in front. */
  foreground: boolean;
  /** The user opened it. */
  userInteraction: boolean;
  /**
   * Opened from, or posted by, this phone; false for one that just came from the server.
   */
  local: boolean;
  /** iOS: the whole push record with `aps`, and `remote` true when a server sent it; else the data fields. */
  data: Record<string, unknown>;
}

export interface LocalNotification {
  title: string;
  message: string;
  data?: Record<string, unknown>;
  channelId?: string;
  local?: boolean;
}

export interface PushCallbacks {
  onRegister: (registration: { token: string }) => void;
  onNotification: (notification: PushNotification) => void;
}

export interface Push {
  /** Does something on Android only. */
  createChannel(channel: { id: string; name: string }): Promise<void>;
  /** Asks for permission where needed, then reports the device's token and each notification. */
  configure(callbacks: PushCallbacks): Promise<void>;
  setBadgeNumber(count: number): Promise<void>;
  presentLocal(details: LocalNotification): Promise<void>;
  /** The notification that launched the app, once; null afterwards. */
  popInitialNotification(): Promise<PushNotification | null>;
}
