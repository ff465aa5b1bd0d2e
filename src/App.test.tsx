import 'react-native-gesture-handler/jestSetup';

import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { startTestService } from '../service/testClient';

let mockOrigin = '';
jest.mock('expo-modules-core', () => require('./phone.testing').mockNativeSide(() => mockOrigin));
jest.mock('react-native/Libraries/AppState/AppState', () => ({
  __esModule: true,
  default: require('./phone.testing').appState,
}));
// The bundles leave it out too (`metro.config.js`).
jest.mock('react-native-reanimated', () => ({}));

const press = async (id: string) => fireEvent.press(await screen.findByTestId(id));

it('a day on a phone', async () => {
  const service = await startTestService();
  mockOrigin = service.origin;
  const { Kestrowane } = require('./App');
  render(<Kestrowane />);
  fireEvent.changeText(await screen.findByTestId('username-field'), 'ava@demo.example');
  fireEvent.changeText(screen.getByTestId('password-field'), 'Sunrise-6am');
  await press('login-button');
  await press('ess-clockin-tab');
  await press('start-work-button');
  await screen.findByTestId('finish-work-button');
  await service.stop();
}, 60000);
