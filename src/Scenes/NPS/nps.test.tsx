/*
 * Checks the survey from both ends: first the pure rule that decides whether someone is due, then
 * the page with the real store, navigator and actions. Network answers come from the shared
 * answers table, and bodies posted to the survey path collect in an array that the tests compare.
 * The helper that rates and submits needs a fresh launch before it, because it counts on an empty
 * record of sent bodies.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { NpsTrigger } from '@/core/codes';
import { now } from '@/core/dates';
import { StoreReview } from '@/core/services';
import { CustomStorage } from '@/core/storage';
import { store } from '@/core/store';
import { answers, freshLaunch, titles, top } from '@/navigation/appShell.testing';
import { navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';

import { openNpsSurvey, prepareNpsForTest, requestNps, resetNps, sendNps } from './actions';
import { NPSPage } from './NPSPage';
import { isTimeForSurvey } from './rule';

/**
 * Moments are milliseconds written as text, the form in which the rule gets its counters.
 */
const before = (count: number, unit: 'day' | 'month') => String(now().subtract(count, unit).valueOf());
/**
 * Every counter stands exactly on its limit, so a row below can change a single one and show that
 * this condition alone decides.
 */
const ready = {
  sessionsCount: '10',
  startDayTimestamp: before(30, 'day'),
  npsReceivedTimestamp: null,
  successfulClockInsCount: '20',
};

// Rows test the edges. A start day moved 60,000 ms later is one minute short of 30 days and fails,
// while a survey received exactly 3 months ago no longer blocks a new one. One received an hour
// after that point still does, and so does a moment in the future, whose difference is below 3.
// The text 'many' becomes NaN, and NaN >= 10 is false.
test.each([
  [{}, true],
  [{ sessionsCount: '9' }, false],
  [{ sessionsCount: 'many' }, false],
  [{ startDayTimestamp: String(Number(ready.startDayTimestamp) + 60_000) }, false],
  [{ startDayTimestamp: null }, false],
  [{ successfulClockInsCount: '19' }, false],
  [{ npsReceivedTimestamp: before(3, 'month') }, true],
  [{ npsReceivedTimestamp: String(now().subtract(3, 'month').add(1, 'hour').valueOf()) }, false],
  [{ npsReceivedTimestamp: String(now().add(1, 'day').valueOf()) }, false],
])('with %j it is time for a survey: %s', (changes, isTime) => {
  expect(isTimeForSurvey({ ...ready, ...changes })).toBe(isTime);
});

describe('the survey', () => {
  const sent: any[] = [];

  beforeEach(async () => {
    await freshLaunch();
    // Emptied in place, since the answer below pushes into this same array.
    sent.length = 0;
    answers['/user/sendnpssurvey'] = (body) => {
      sent.push(body);
      return {};
    };
    store.dispatch({ type: 'SET_SYSTEM_SETTINGS', payload: { EnableNPSSurvey: true } });
  });

  // Opens the survey over the clocking page, so that a closed survey leaves only that page among
  // the titles. Submitting is tried once without a score to prove that nothing goes out before one
  // is chosen.
  async function answer(rating: number) {
    navigator.resetTo({ ..._navPages.ClockingPage });
    await store.dispatch(openNpsSurvey(NpsTrigger.clockIn));
    const { unmount } = render(
      <Provider store={store}>
        <NPSPage testID="screen" route={top()} navigator={navigator} />
      </Provider>,
    );
    const submit = screen.getByTestId('submit-button');
    fireEvent.press(submit);
    expect(sent).toEqual([]);
    fireEvent.press(screen.getByRole('radio', { name: String(rating) }));
    // The blank space around the word must be gone from the comment that is sent.
    fireEvent.changeText(screen.getByLabelText('Why did you give us this score?'), '\n Good \n');
    // The async act lets the promises started by the press settle before a test looks at the
    // result.
    await act(async () => void fireEvent.press(submit));
    return unmount;
  }

  test('two things that go well right after each other bring one survey, and only to who is due', async () => {
    navigator.resetTo({ ..._navPages.Timesheets });
    await store.dispatch(prepareNpsForTest());
    // Not due yet: the survey appears only after the clock-in count below reaches 20.
    await store.dispatch(requestNps(NpsTrigger.deleteTimesheet));
    expect(titles()).toEqual(['Timesheets']);
    await CustomStorage.setItem(CustomStorage.successfulClockInsCount, '20');
    const ask = () => store.dispatch(requestNps(NpsTrigger.deleteTimesheet));
    // Both calls start before either has finished, and a third follows once the survey is open.
    // Together they may add only one page.
    await Promise.all([ask(), ask()]);
    await ask();
    expect(titles()).toEqual(['Timesheets', 'NPS']);
    expect(top().data).toEqual({ npsTrigger: NpsTrigger.deleteTimesheet });
  });

  test('whoever gives 8 is thanked, also when nobody knows their country', async () => {
    // With this permission set and the details request failing, the country has to fall back to
    // 'N/A' and the score must still be sent.
    store.dispatch({ type: 'SET_ACCESS_LEVEL_PERMISSIONS', payload: { canViewPersonalInfo: true } });
    answers['/Employee/GetDetails'] = () => new Error('down');
    await answer(8);
    expect(sent).toEqual([
      expect.objectContaining({ country: 'N/A', score: 8, comment: 'Good', actionType: 5 }),
    ]);
    expect(screen.queryByTestId('close-button')).toBeNull();
    fireEvent.press(screen.getByTestId('done-button'));
    expect(titles()).toEqual(['ClockingPage']);
  });

  test('whoever gives 9 is sent on to the store', async () => {
    // Replaced so that no real store prompt is asked for.
    const review = jest.spyOn(StoreReview, 'request').mockResolvedValue();
    await answer(9);
    expect(titles()).toEqual(['ClockingPage']);
    expect(review).toHaveBeenCalled();
  });

  test('a failed answer can be sent again, and one that comes after the page has closed counts for nothing', async () => {
    answers['/user/sendnpssurvey'] = () => new Error('down');
    await answer(3);
    expect(screen.getByTestId('close-button')).toBeTruthy();
    expect(store.getState().alertReducer.alertText).toBeTruthy();

    answers['/user/sendnpssurvey'] = () => ({});
    // Started without waiting, so the reset below comes before the answer. If its success still
    // reached the reducer, the flag would turn true.
    const late = store.dispatch(sendNps(3, '', 5));
    store.dispatch(resetNps());
    await late;
    expect(store.getState().npsReducer.hasSentNpsResults).toBe(false);
  });
});
