import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { store } from '@/core/store';
import { answers, freshLaunch, top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';
import { files } from '@/platform/files';

import { getPayslips, refreshPayslips } from './actions';
import { PayslipsPage } from './PayslipsPage';

const page = (from: number, count: number) =>
  Array.from({ length: count }, (_, i) => ({
    PayslipGuidKey: `p${from + i}`,
    DTPStart: '2024-07-01T00:00:00+14:00',
    DTPEnd: '2024-07-14T00:00:00Z',
  }));

const shown = () => store.getState().payslipsReducer.payslips.map(({ PayslipGuidKey }) => PayslipGuidKey);

function open() {
  navigator.resetTo({ ..._navPages.Payslips });
  return render(
    <Provider store={store}>
      <PayslipsPage testID="screen" route={top()} navigator={navigator} />
    </Provider>,
  );
}

beforeEach(freshLaunch);

test('no page is shown twice or left out when the list is loaded anew meanwhile', async () => {
  const asked: string[] = [];
  const replies: ((payslips: object[]) => void)[] = [];
  for (const skip of ['0', '20']) {
    answers[`take=20&skip=${skip}`] = () => {
      asked.push(skip);
      return new Promise((resolve) => replies.push(resolve));
    };
  }
  const waiting = (count: number) =>
    act(async () => {
      while (replies.length < count) await new Promise((resolve) => setTimeout(resolve));
    });

  const first = store.dispatch(refreshPayslips());
  await store.dispatch(getPayslips(0));
  await waiting(1);
  replies[0]!(page(0, 20));
  await first;

  const overtaken = store.dispatch(getPayslips(20));
  await waiting(2);
  const again = store.dispatch(refreshPayslips());
  await waiting(3);
  replies[2]!(page(0, 20));
  await again;
  replies[1]!(page(20, 5));
  await overtaken;
  expect(shown()).toEqual(page(0, 20).map(({ PayslipGuidKey }) => PayslipGuidKey));

  const more = store.dispatch(getPayslips(20));
  await waiting(4);
  replies[3]!(page(20, 5));
  await more;
  expect(shown()).toHaveLength(25);
  expect(store.getState().payslipsReducer.isAllPayslipsLoaded).toBe(true);
  expect(asked).toEqual(['0', '20', '0', '20']);
});

test('a list that could not be loaded is not called empty', async () => {
  answers['take=20&skip=0'] = () => new Error('down');
  open();
  await act(async () => {});
  answers['take=20&skip=0'] = () => null;
  const again = await screen.findByRole('button', { name: 'Try again' });
  await act(async () => void fireEvent.press(again));
  expect(await screen.findByText('No payslips')).toBeTruthy();
});

test('a payslip opens once, and only when it has come', async () => {
  const view = jest.spyOn(files, 'open').mockResolvedValue();
  const download = jest.spyOn(files, 'download');
  answers['take=20&skip=0'] = () => page(0, 2);
  const { unmount } = open();
  const rows = await screen.findAllByTestId('payslip');
  // Days, whatever zone the service writes behind them.
  expect(rows[0]).toHaveTextContent('1 July 2024 - 14 July 2024');
  const press = (row: number) =>
    act(async () => void fireEvent.press(screen.getAllByTestId('payslip')[row]!));

  download.mockResolvedValueOnce({ status: 404, errorBody: '{"Message":"No such payslip"}' });
  await press(0);
  expect(store.getState().alertReducer.alertText).toBe('No such payslip');
  expect(view).not.toHaveBeenCalled();

  let give = (_result: object) => {};
  download.mockReturnValueOnce(new Promise((resolve) => (give = resolve as typeof give)));
  await press(0);
  await press(1);
  await act(async () => give({ status: 200, path: 'file:///temp.pdf' }));
  expect(download).toHaveBeenCalledTimes(2);
  expect(download.mock.lastCall![1]).toMatchObject({ isTemporary: true });
  expect(view).toHaveBeenCalledTimes(1);

  unmount();
  expect(shown()).toEqual([]);
});
