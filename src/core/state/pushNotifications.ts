/** What a push notification asks of the app. */
export interface PushPayload {
  ActionType?: number;
  Data?: any;
  Route?: { Type: number; Value: any };
  instance?: { id: string | number };
}

export interface PushNotificationsState {
  deviceToken: string;
  /** The in-app banner and what a tap on it opens. */
  localNotification: { title: string; message: string; payload: PushPayload | null };
  /** Opened before the person's company was known. */
  pendingRoute: PushPayload | null;
}

export const initialPushNotifications = (): PushNotificationsState => ({
  deviceToken: '',
  localNotification: { title: '', message: '', payload: null },
  pendingRoute: null,
});
