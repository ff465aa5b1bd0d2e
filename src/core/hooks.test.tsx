import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { setInternetStatus } from '@/core/appActions';
import { comeBack } from '@/core/comeBack.testing';
import { useToday } from '@/core/hooks';
import { store } from '@/core/store';
import '@/slices';

afterEach(() => jest.useRealTimers());

test('a page looks again once somebody is back and the phone has found its network', async () => {
  jest.useFakeTimers({ now: new Date('2024-03-05T22:00') });
  const lookAgain = jest.fn();
  const Page = () => {
    useToday(lookAgain);
    return null;
  };
  render(
    <Provider store={store}>
      <Page />
    </Provider>,
  );
  const connect = (isConnected: boolean) => act(() => void store.dispatch(setInternetStatus(isConnected)));
  connect(false);
  connect(true);
  expect(lookAgain).not.toHaveBeenCalled();

  connect(false);
  jest.setSystemTime(new Date('2024-03-06T06:00'));
  await comeBack();
  expect(lookAgain).not.toHaveBeenCalled();
  connect(true);
  await comeBack();
  expect(lookAgain.mock.calls).toEqual([
    ['2024-03-06', '2024-03-05'],
    ['2024-03-06', '2024-03-06'],
  ]);
});
