/*
 * Runs the payslip thunks, reducer and page together against faked answers and checks what ends up
 * in the store or on the screen. Some tests dispatch the thunks directly to control the order of
 * replies; the others render the page and press its rows. They share one store, so the list has to
 * be reset between them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';
import { files } from '@/platform/files';

import { getPayslips, refreshPayslips } from './actions';
import { PayslipsPage } from './PayslipsPage';

/**
 * Keys count up from `from`, so page(20, 5) gives p20 to p24 and joins page(0, 20) without
 * overlap. The start lies at +14:00, which is still 30 June in UTC; a conversion between zones
 * would show the wrong day.
 */
const page = (from: number, count: number) =>
  Array.from({ length: count }, (_, i) => ({
    PayslipGuidKey: `p${from + i}`,
    DTPStart: '2024-07-01T00:00:00+14:00',
    DTPEnd: '2024-07-14T00:00:00Z',
  }));

const shown = () => store.getState().payslipsReducer.payslips.map(({ PayslipGuidKey }) => PayslipGuidKey);

function open() {
  navigator.resetTo({ ..._navPages.Payslips });
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  return render(
    <Provider store={store}>
      <PayslipsPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
}

beforeEach(() => void store.dispatch({ type: 'CLEAR_INITIAL_DATA' }));

test('no page is shown twice or left out when the list is loaded anew meanwhile', async () => {
  const replies = [later(), later(), later(), later()];
  const waiting = replies.map(({ answer }) => answer);
  // Replies are handed out in the order of the requests, so replies[1] belongs to the second
  // request, whenever it is given.
  const asked = answerWith({ '/Payslips': () => waiting.shift()!() });

  const first = store.dispatch(refreshPayslips());
  // Sends nothing, because the refresh is still running; otherwise it would use up replies[1].
  await store.dispatch(getPayslips(0));
  replies[0]!.give(page(0, 20));
  await first;

  const overtaken = store.dispatch(getPayslips(20));
  const again = store.dispatch(refreshPayslips());
  replies[2]!.give(page(0, 20));
  await again;
  // The older request is answered last. Its isLatest() is false by now, so p20 to p24 are not
  // appended to the renewed list.
  replies[1]!.give(page(20, 5));
  await overtaken;
  expect(shown()).toEqual(page(0, 20).map(({ PayslipGuidKey }) => PayslipGuidKey));

  const more = store.dispatch(getPayslips(20));
  replies[3]!.give(page(20, 5));
  await more;
  expect(shown()).toHaveLength(25);
  expect(store.getState().payslipsReducer.isAllPayslipsLoaded).toBe(true);
  // Four requests, not five: the call made during the first refresh never went out.
  expect(asked.map(({ path }) => path.split('&skip=')[1])).toEqual(['0', '20', '0', '20']);
});

test('a list that could not be loaded is not called empty', async () => {
  const answers: Record<string, unknown> = {};
  answerWith(answers);
  open();
  await act(async () => {});
  // The first load found no answer and failed. With null the retry succeeds as an empty page,
  // which sets isAllPayslipsLoaded and so turns the list state to 'empty'.
  answers['/Payslips'] = null;
  const again = await screen.findByRole('button', { name: 'Try again' });
  await act(async () => void fireEvent.press(again));
  expect(await screen.findByText('No payslips')).toBeTruthy();
});

test('a payslip without its days takes none of the others away', async () => {
  answerWith({ '/Payslips': [{ ...page(0, 1)[0], DTPStart: null, DTPEnd: null }, ...page(1, 1)] });
  open();
  const rows = await screen.findAllByTestId('payslip');
  expect(rows[0]).toHaveTextContent('--/-- - --/--');
  expect(rows[1]).toHaveTextContent('1 July 2024 - 14 July 2024');
});

test('coming back loads as many as were there, and knows whether more follow', async () => {
  const asked = answerWith({ '/Payslips': page(0, 40) });
  // 25 payslips need two pages of 20, so 40 are asked for at once. All 40 come, 40 % 20 is 0, and
  // more may follow.
  await store.dispatch(refreshPayslips(25));
  expect(asked[0]!.path).toMatch(/take=40&skip=0$/);
  expect(store.getState().payslipsReducer.isAllPayslipsLoaded).toBe(false);
  // 26 % 20 leaves 6, so the last page was not full and the list is complete.
  answerWith({ '/Payslips': page(0, 26) });
  await store.dispatch(refreshPayslips(25));
  expect(store.getState().payslipsReducer.isAllPayslipsLoaded).toBe(true);
});

test('a payslip opens once, and only when it has come', async () => {
  const view = jest.spyOn(files, 'open').mockResolvedValue();
  const download = jest.spyOn(files, 'download');
  answerWith({ '/Payslips': page(0, 2) });
  const { unmount } = open();
  const rows = await screen.findAllByTestId('payslip');
  // Days, whatever zone the service writes behind them.
  expect(rows[0]).toHaveTextContent('1 July 2024 - 14 July 2024');
  const press = (row: number) =>
    act(async () => void fireEvent.press(screen.getAllByTestId('payslip')[row]!));

  // A failed download has to show the service's message and open nothing.
  download.mockResolvedValueOnce({ status: 404, errorBody: '{"Message":"No such payslip"}' });
  await press(0);
  expect(store.getState().alertReducer.alertText).toBe('No such payslip');
  expect(view).not.toHaveBeenCalled();

  const file = later<{ status: number; path: string }>();
  download.mockReturnValueOnce(file.answer());
  await press(0);
  // Pressed while the first file is still on its way, so it must start no download of its own.
  await press(1);
  await act(async () => file.give({ status: 200, path: 'file:///temp.pdf' }));
  // One for the failed attempt and one for the good one.
  expect(download).toHaveBeenCalledTimes(2);
  expect(download.mock.lastCall![1]).toMatchObject({ isTemporary: true });
  expect(view).toHaveBeenCalledTimes(1);

  // Leaving the page empties the list in the store.
  unmount();
  expect(shown()).toEqual([]);
});
