/*
 * Checks the empty state alone and through the offline stub that shows it. The test renderer
 * measures nothing, so the picture, texts and children appear only after a layout event is fired
 * by hand. The offline test runs on the app's real store.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { OfflineStub } from '@/components/OfflineStub';
import { Text } from '@/components/Text';
import { setInternetStatus } from '@/core/appActions';
import { store } from '@/core/store';
import { network } from '@/platform/network';
import '@/slices';

import { EmptyState, getFontSize } from '.';

const layOut = (height: number) =>
  fireEvent(screen.getByTestId('empty-state'), 'layout', { nativeEvent: { layout: { height } } });

// A height of exactly 300 gets no spacer; 301 is the first that does.
test('fits its picture to the room it gets', () => {
  render(<EmptyState image="offers" title="No offers" message="Come back later" />);
  layOut(300);
  expect(screen.queryByTestId('spacer')).toBeNull();
  layOut(301);
  expect(screen.getByTestId('spacer')).toBeTruthy();
});

// 640 * 0.035 is 22.4, rounded to 22; 900 * 0.035 is about 31.5 and is cut to 28.
test.each([
  [640, 0.035, 28, 22],
  [900, 0.035, 28, 28],
])('on a screen %i high, %f of it up to %i gives type of %i', (height, scale, maximum, size) => {
  expect(getFontSize(height, scale, maximum)).toBe(size);
});

test('says that there are no results when it has nothing better to say', () => {
  render(
    <EmptyState image="offers" title="" message="Come back later">
      <Text>Reload</Text>
    </EmptyState>,
  );
  expect(screen.getByText('No Results')).toBeTruthy();
  expect(screen.queryByText('Reload')).toBeNull();
});

test('offline, retry brings the screens back as soon as the network is there', async () => {
  // Starting from false means that the true at the end can only come from the retry.
  store.dispatch(setInternetStatus(false));
  jest.spyOn(network, 'getState').mockResolvedValue({ isConnected: true });
  render(
    <Provider store={store}>
      <OfflineStub />
    </Provider>,
  );
  layOut(500);
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
  expect(store.getState().appSettingsReducer.hasInternetConnection).toBe(true);
});
