import 'react-native-gesture-handler/jestSetup';

import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { startTestService } from '../service/testClient';
import type { PageEntry } from './navigation/pageRegistry';
import { appState, send } from './phone.testing';

let mockOrigin = '';
jest.mock('expo-modules-core', () => require('./phone.testing').findModulesHere(() => mockOrigin));
jest.mock('react-native/Libraries/AppState/AppState', () => ({
  __esModule: true,
  default: require('./phone.testing').appState,
}));

// The view in which notices are shown.
NativeModules.RNCWebViewModule = {};

globalThis.requestIdleCallback = ((run: () => void) => setTimeout(run, 0)) as never;
// What analytics and error reports are sent with.
globalThis.fetch = send as unknown as typeof fetch;
// The first run on a machine compiles the whole app meanwhile, and others may be busy on it.
configure({ asyncUtilTimeout: 60_000 });

const isAndroid = Platform.OS === 'android';
const moveKeyboard = (move: 'Show' | 'Hide') =>
  act(() => {
    const event = `keyboard${isAndroid ? 'Did' : 'Will'}${move}`;
    DeviceEventEmitter.emit(event, { endCoordinates: { height: 300 } });
  });
const takesTouches = (node: ReactTestInstance | null): boolean =>
  !node || (node.props.pointerEvents !== 'none' && takesTouches(node.parent));
const press = async (...ids: string[]) => {
  for (const id of ids) {
    await waitFor(() => expect(takesTouches(screen.getByTestId(id))).toBe(true));
    fireEvent.press(screen.getByTestId(id));
  }
};
const typePin = () => press('pin-key-2', 'pin-key-5', 'pin-key-8', 'pin-key-0');

let stop = async () => {};
afterEach(() => stop());

test('a day on a phone, from the first start to signing out', async () => {
  // The app runs by itself here, as on a phone; the test only waits for what it shows.
  (globalThis as any).IS_REACT_ACT_ENVIRONMENT = false;
  const service = await startTestService();
  stop = async () => void (await service.stop());
  mockOrigin = service.origin;
  // The parts of the app read their settings as they load.
  const { Kestrowane } = require('./App');
  const { CrashReporter } = require('@/core/crashReporter');
  const { pageRegistry, prefetchScreens } = require('./navigation/pageRegistry');
  render(<Kestrowane />);

  fireEvent.changeText(await screen.findByTestId('username-field'), 'ava@demo.example');
  // An iPhone's keyboard lies over the app; on Android the app has to make room.
  moveKeyboard('Show');
  expect(screen.getByTestId('pages')).toHaveStyle({ marginBottom: isAndroid ? 300 : 0 });
  moveKeyboard('Hide');
  fireEvent.changeText(screen.getByTestId('password-field'), 'Sunrise-6am');
  await press('login-button');
  await press('ess-clockin-tab', 'start-work-button');
  await screen.findByTestId('finish-work-button');

  await press('nav-menu-button', 'settings-button', 'security-settings-button');
  fireEvent(await screen.findByTestId('pin-switcher'), 'change', { nativeEvent: { value: true } });
  await typePin();
  await screen.findByText('Confirm PIN');
  await typePin();
  await screen.findByTestId('change-pin-button');

  act(() => appState.change('background'));
  act(() => appState.change('active'));
  await screen.findByText('Enter your PIN');
  await typePin();
  await waitFor(() => expect(screen.queryByText('Enter your PIN')).toBeNull());

  await press('nav-back-arrow-button', 'nav-back-arrow-button', 'nav-menu-button', 'logout-button');
  await screen.findByTestId('login-button');

  // Every feature's code finds what it needs of the phone.
  for (const [title, page] of Object.entries<PageEntry>(pageRegistry)) {
    expect([title, typeof (await page.load())]).toEqual([title, expect.stringMatching(/function|object/)]);
  }
  await prefetchScreens();

  CrashReporter.notify(new Error('A screw is loose'));
  await waitFor(async () => {
    const events = JSON.stringify((await service.call('GET', '/_demo/events')).data);
    expect(events).toContain('A screw is loose');
  });
}, 300_000);
