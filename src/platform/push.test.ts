import { push } from './push';

const press = (identifier: string, date: number) => ({
  actionIdentifier: 'default',
  notification: { date, request: { identifier, content: { title: 'New', data: {} }, trigger: null } },
});

const mockListen = jest.fn();
const mockLaunch = press('roster', 1);
jest.mock('expo-notifications', () => ({
  getLastNotificationResponse: () => mockLaunch,
  clearLastNotificationResponse: () => undefined,
  setNotificationHandler: () => undefined,
  addNotificationReceivedListener: () => undefined,
  addNotificationResponseReceivedListener: mockListen,
  requestPermissionsAsync: async () => undefined,
  addPushTokenListener: () => undefined,
  getDevicePushTokenAsync: async () => ({ data: 'token' }),
}));

it('opens each pressed notification once, also one that replaced another', async () => {
  const onNotification = jest.fn();
  await push.configure({ onRegister: () => undefined, onNotification });
  const [report] = mockListen.mock.calls[0];
  report(press('roster', 1));
  expect(onNotification).toHaveBeenCalledTimes(1);
  report(press('roster', 2));
  report(press('roster', 3));
  expect(onNotification).toHaveBeenCalledTimes(3);
});
