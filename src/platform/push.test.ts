import type { PushCallbacks } from './push.types';

const press = (identifier: string, date: number, trigger: object | null = null) => ({
  actionIdentifier: 'default',
  notification: { date, request: { identifier, content: { title: 'New', data: {} }, trigger } },
});

const mockReceive = jest.fn();
const mockPress = jest.fn();
const mockSetBadge = jest.fn();
const mockLaunch = press('roster', 1);
jest.mock('expo-notifications', () => ({
  AndroidImportance: {},
  getLastNotificationResponse: () => mockLaunch,
  clearLastNotificationResponse: () => undefined,
  setBadgeCountAsync: mockSetBadge,
  setNotificationHandler: () => undefined,
  addNotificationReceivedListener: mockReceive,
  addNotificationResponseReceivedListener: mockPress,
  requestPermissionsAsync: async () => undefined,
  addPushTokenListener: () => undefined,
  getDevicePushTokenAsync: async () => ({ data: 'token' }),
}));

/** A launch of the app by a press on a notification. */
const start = async (system: 'ios' | 'android') => {
  jest.resetModules();
  jest.doMock('react-native', () => ({ Platform: { OS: system } }));
  const { push } = require('./push') as typeof import('./push');
  const onNotification = jest.fn<void, Parameters<PushCallbacks['onNotification']>>();
  await push.configure({ onRegister: () => undefined, onNotification });
  return { push, onNotification, report: mockPress.mock.lastCall![0] as (response: object) => void };
};

it('opens each pressed notification once, also one that replaced another', async () => {
  const { push, onNotification, report } = await start('android');
  expect(await push.popInitialNotification()).toMatchObject({ userInteraction: true });
  report(press('roster', 1));
  expect(onNotification).toHaveBeenCalledTimes(1);
  report(press('roster', 2));
  report(press('roster', 3));
  report(press('roster', 3));
  expect(onNotification).toHaveBeenCalledTimes(3);
});

it('opens nothing for what comes while the system has a question above the app', async () => {
  const { onNotification } = await start('ios');
  const [receive] = mockReceive.mock.lastCall!;
  receive(press('offer', 2, { type: 'push', payload: { aps: {} } }).notification);
  expect(onNotification).toHaveBeenLastCalledWith(
    expect.objectContaining({ foreground: true, userInteraction: false }),
  );
});

it.each([
  ['ios', [[3], [0]]],
  ['android', [[3]]],
] as const)('%s: a count of none leaves the notifications that show', async (system, set) => {
  const { push } = await start(system);
  mockSetBadge.mockClear();
  await push.setBadgeNumber(3);
  await push.setBadgeNumber(0);
  expect(mockSetBadge.mock.calls).toEqual(set);
});
