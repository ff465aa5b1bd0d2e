/*
 * Tests the lock page, the biometric prompt and the change of the PIN with the real store and
 * navigator, while alerts and the biometric sensor are mocked. The outcome is read from three
 * places: the titles of the open routes, the texts of the alerts and the number of filled dots.
 * Before each test the stored count of wrong PINs is removed, the PIN set to 2580 and the routes
 * built anew, since all of these outlive a test.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { provide } from '@/core/parts';
import { CustomStorage } from '@/core/storage';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';
import { biometrics } from '@/platform/biometrics';
import { ERRORS, updateAuthenticationSettings } from '@/session/actions/localAuth';
import { logout } from '@/session/actions/logout';

import { BiometricPrompt } from './biometricPrompt';
import { LockScreen } from './LockScreen';
import { PincodeChange } from './PincodeChange';

/**
 * Resolves at once, so code that waits for an alert to be closed goes on without a press.
 */
const mockAlert = jest.fn((..._parts: unknown[]) => Promise.resolve(0));
// Jest lifts this call above the imports, when mockAlert is not set yet; the inner function reads
// it only once an alert is shown. The name has to begin with "mock" for the factory to be allowed
// to use it.
jest.mock('@/platform/alert', () => ({ showAlert: (...parts: unknown[]) => mockAlert(...parts) }));
jest.mock('@/platform/biometrics', () => ({ biometrics: { authenticate: jest.fn() } }));
const authenticate = biometrics.authenticate as jest.Mock;

const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);
const messages = () => mockAlert.mock.calls.map(([, message]) => message);

/**
 * Renders just the one page, so a change of route shows in titles() and not on the screen.
 */
function open(Page: React.ComponentType<any>, page: Route) {
  navigator.push(page);
  const route = navigator.getCurrentRoutes().at(-1)!;
  return render(
    <Provider store={store}>
      <Page testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
}
const type = (pin: string) => {
  for (const digit of pin) fireEvent.press(screen.getByTestId(`pin-key-${digit}`));
};
/**
 * The query variant gives an empty array when no dot is filled, where getAllByTestId would throw.
 */
const filled = () => screen.queryAllByTestId('dot-filled').length;

beforeEach(async () => {
  jest.clearAllMocks();
  await CustomStorage.removeItem(CustomStorage.wrongPincodes);
  provide({ logout });
  AppState.currentState = 'active';
  store.dispatch(
    updateAuthenticationSettings({ pincode: '2580', isPincodeEnabled: true, isBiometricsEnabled: false }),
  );
  // Only the login page takes a lock away that the test before has left.
  navigator.resetTo({ ..._navPages.LoginPage });
  navigator.resetTo({ ..._navPages.MessagesPage });
  // A lock that closes only itself leaves these two routes behind.
  navigator.push({ ..._navPages.SecuritySettings });
});

describe('the lock', () => {
  const lock = () => open(LockScreen, { ..._navPages.LockScreen });
  // A wrong PIN stays in the field for 300 ms, so the next may be typed only when the dots are
  // gone. Not for the fifth wrong one, after which LockScreen starts no timer to clear the field.
  const failOnce = async (pin: string) => {
    type(pin);
    await waitFor(() => expect(filled()).toBe(0));
  };

  it('opens to the PIN after four wrong ones, and closes only itself', async () => {
    lock();
    for (const left of ['4 tries', '3 tries', '2 tries', 'One try']) {
      await failOnce('1111');
      expect(screen.getByText(`${left} left before you are logged out`)).toBeOnTheScreen();
    }
    expect(messages()).toEqual(Array(4).fill('Pincode is invalid'));
    // Deleting takes the 8 away again, and 25 with 80 makes 2580. Nothing is compared before the
    // fourth digit.
    type('258');
    fireEvent.press(screen.getByTestId('pin-key-delete'));
    type('80');
    expect(titles()).toEqual(['MessagesPage', 'SecuritySettings']);
  });

  it('ends the session at the fifth wrong PIN, without an alert, and then takes no PIN any more', async () => {
    lock();
    for (let i = 0; i < 4; i += 1) await failOnce('1111');
    type('1111');
    // The right PIN comes too late: the fifth wrong one has set isLeaving, and change() ignores
    // what follows.
    type('2580');
    await waitFor(() => expect(titles()).toEqual(['LoginPage']));
    // The fifth failure returns before the alert, so only the first four show one.
    expect(mockAlert).toHaveBeenCalledTimes(4);
  });

  it.each([
    ['at once', false],
    ['instead of counting tries, when a finger could open it too', true],
  ])('asks for the password when there is no PIN to compare with, %s', async (_when, isBiometricsEnabled) => {
    authenticate.mockRejectedValue({ code: ERRORS.USER_CANCELED });
    store.dispatch(updateAuthenticationSettings({ pincode: '', isBiometricsEnabled }));
    lock();
    // With biometrics on, opening the page only starts the prompt, and cancelling it says nothing.
    // The missing PIN is noticed once four digits are typed, whichever they are.
    if (isBiometricsEnabled) {
      await act(async () => undefined);
      expect(mockAlert).not.toHaveBeenCalled();
      type('2580');
    }
    await waitFor(() => expect(titles()).toEqual(['LoginPage']));
    expect(messages()).toEqual(['Your PIN could not be read. Please log in with your password.']);
  });

  it('counts on after a restart, until the right PIN', async () => {
    // Each round stands for one run of the app. Three wrong tries leave 5 - 3 = 2; one more after
    // the restart makes four and leaves one. The sum is the same whether the stored 3 are read
    // before or after the new try.
    for (const [wrong, left] of [
      [3, /^2 tries left/],
      [1, /^One try left/],
    ] as const) {
      const { unmount } = lock();
      for (let i = 0; i < wrong; i += 1) await failOnce('1111');
      await screen.findByText(left);
      unmount();
    }
    const { unmount } = lock();
    await screen.findByText(/^One try left/);
    // The right PIN removes the stored count, so the next wrong one is again the first and leaves
    // four.
    await act(async () => type('2580'));
    unmount();
    lock();
    await failOnce('1111');
    screen.getByText(/^4 tries left/);
  });

  it('counts a press that ends a touch once, and the touch of a second thumb too', () => {
    lock();
    // Key 1 gets a touch and the press that ends it, key 2 only a touch that overlaps the first.
    // Each is to count once, which makes two dots and not three.
    const [one, two] = [screen.getByTestId('pin-key-1'), screen.getByTestId('pin-key-2')];
    fireEvent(one, 'touchStart');
    fireEvent(two, 'touchStart');
    fireEvent(one, 'touchEnd');
    fireEvent.press(one);
    fireEvent(two, 'touchEnd');
    expect(filled()).toBe(2);
  });

  it.each([
    ['opens to a face or a finger without a tap', undefined, ['MessagesPage', 'SecuritySettings']],
    [
      'stays when the prompt is cancelled, without an alert',
      { code: 'USER_CANCELED' },
      ['MessagesPage', 'SecuritySettings', 'LockScreen'],
    ],
  ])('%s', async (_, failure, expected) => {
    store.dispatch(updateAuthenticationSettings({ isBiometricsEnabled: true }));
    authenticate.mockImplementation(() => (failure ? Promise.reject(failure) : Promise.resolve(true)));
    lock();
    // A thumb that is quicker than the system's prompt opens no second one.
    fireEvent.press(screen.getByText('Login using Biometric ID'));
    await waitFor(() => expect(authenticate).toHaveBeenCalled());
    // Lets the answer of the prompt take effect before the routes are read.
    await act(async () => undefined);
    expect(authenticate).toHaveBeenCalledTimes(1);
    expect(titles()).toEqual(expected);
    expect(mockAlert).not.toHaveBeenCalled();
  });
});

test('the biometric prompt explains the first lock-out and those that follow, until one succeeds', async () => {
  const attempt = async (code?: string, message = 'No sensor') => {
    authenticate.mockImplementationOnce(() =>
      code ? Promise.reject({ code, message }) : Promise.resolve(true),
    );
    // A failed prompt rejects; only the alerts matter here, so the rejection is swallowed.
    await BiometricPrompt.init().catch(() => undefined);
  };
  // Undefined stands for a success between the lock-outs. It brings no alert, so seven attempts
  // give six messages, and the LOCKOUT after it is explained as a first one again.
  for (const code of ['LOCKOUT', 'LOCKOUT_PERMANENT', undefined, 'LOCKOUT', 'NOT_AVAILABLE', 'UNKNOWN']) {
    await attempt(code);
  }
  // Without a message of its own, NOT_AVAILABLE is explained as a missing permission, not with the
  // "No sensor" of before.
  await attempt('NOT_AVAILABLE', '');
  expect(messages()).toEqual([
    expect.stringMatching(/^Too many failed attempts/),
    expect.stringMatching(/^Biometric ID is blocked/),
    expect.stringMatching(/^Too many failed attempts/),
    'No sensor',
    'Sorry, an error occurred while processing your request.',
    expect.stringMatching(/^This app may not use Biometric ID/),
  ]);
});

test('a new PIN is stored when it was typed twice the same', () => {
  const onPincodeCreate = jest.fn();
  open(PincodeChange, { ..._navPages.PincodeChange, data: { onPincodeCreate } });
  const stored = () => store.getState().appAuthenticationReducer.pincode;
  type('1379');
  // Differs in the last digit, so the old PIN stays and the callback isn't run.
  type('1370');
  screen.getByText(/The two PINs do not match/);
  expect([filled(), stored(), onPincodeCreate.mock.calls.length]).toEqual([0, '2580', 0]);
  // Once is enough: the first entry is kept after a mismatch, and only its repetition is typed
  // anew.
  type('1379');
  expect([stored(), onPincodeCreate.mock.calls.length]).toEqual(['1379', 1]);
  expect(titles()).toEqual(['MessagesPage', 'SecuritySettings']);
});
