/*
 * Runs the clocking page against the real store and navigator, with the service's answers given by
 * each test. A test opens the page through open or openReview, presses buttons or sends the app
 * away and back, and then looks at the screen, the requests that were made, the alert or the route
 * stack. The store and the navigator are shared by all tests, so open sets both up anew each time.
 * Several tests hold an answer back or change it midway, because the order of requests and answers
 * is what they are about.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import '@/slices';
import { answerWith, later, namesOf } from '@/core/answers.testing';
import type { ServerProblem } from '@/core/state/records';
import { store } from '@/core/store';
import { navigator } from '@/navigation/navigator';
import { _navPages, type Route } from '@/navigation/pages';
import { screenReader } from '@/platform/screenReader';

import { status } from './clocking.testing';
import { ClockingPage } from './ClockingPage';
import { RoundControlButton } from './components/RoundControlButton';

// The real button is still drawn; the mock around it only lets the last test count how often that
// happens.
jest.mock('./components/RoundControlButton', () => {
  const { RoundControlButton: Real } = jest.requireActual('./components/RoundControlButton');
  return { RoundControlButton: jest.fn(Real) };
});

/**
 * A null Response means that nobody has answered yet. Pressing "Yes" turns it into 1.
 */
const question: ServerProblem = {
  Message: 'Are you sure?',
  ProblemHash: 'early',
  Response: null,
  PossibleResponses: [{ Response: 1, ResponseLabel: 'Yes' }],
};

/**
 * The given rights come last in the payload and so win over the two defaults, as when a test sets
 * canClockOutWithoutComment to false.
 */
const may = (rights: object) =>
  store.dispatch({
    type: 'SET_ACCESS_LEVEL_PERMISSIONS',
    payload: {
      ...store.getState().accessLevelPermissionsReducer,
      canUseGeolocation: false,
      canClockOutWithoutComment: true,
      ...rights,
    },
  });

/**
 * The async act also lets the promises run on that the change sets off, such as the status request
 * on coming back.
 */
const setAppState = (appState: string) =>
  act(async () => void store.dispatch({ type: 'SET_APP_STATE', appState }));
const press = (id: string) => act(async () => void fireEvent.press(screen.getByTestId(id)));
const alert = () => store.getState().alertReducer.alertText;

/**
 * Clearing has to come first, since the token, the rights and the features of this test are set on
 * top of the emptied store.
 */
async function open(rights = {}, features = ['shiftTransfers']) {
  store.dispatch({ type: 'CLEAR_INITIAL_DATA' });
  store.dispatch({ type: 'USER.SET_CENTRAL_API_TOKEN', payload: 'ava' });
  may({ canTransferShifts: true, ...rights });
  store.dispatch({ type: 'USER.SET_FEATURES', payload: features });
  navigator.resetTo({ ..._navPages.ClockingPage });
  // The page gets the route that the navigator itself holds, because it asks isPresented about
  // that route before it moves on.
  const route = navigator.getCurrentRoutes().at(-1) as Route;
  render(
    <Provider store={store}>
      <ClockingPage testID="screen" route={route} navigator={navigator} />
    </Provider>,
  );
}

/**
 * The button to finish work appears only after GetStatus has answered, so this waits for it before
 * it presses.
 */
async function openReview(rights = {}) {
  await open(rights);
  await screen.findByTestId('finish-work-button');
  await press('finish-work-button');
}

// Fake timers left on by one test would stall the waiting in the next.
afterEach(() => jest.useRealTimers());

test.each([
  ['made', 'work', 'CovidSurvey'],
  ['not made', 'off', 'ClockingPage'],
] as const)('a clock-in without any answer, which was %s after all', async (_, state, page) => {
  // The object is changed later in the test, and the requests that follow get the changed answers.
  const answers: Record<string, unknown> = { GetStatus: status('off'), StartWork: new Error('cut') };
  answerWith(answers);
  await open({}, ['covidSurvey']);
  await screen.findByTestId('start-work-button');
  // With the status cut off as well, nothing tells whether the clock-in was made, and the page can
  // only offer to ask again.
  answers.GetStatus = new Error('cut');
  await press('start-work-button');
  answers.GetStatus = status(state);
  await press('ask-status-button');
  const titles = () => navigator.getCurrentRoutes().map(({ title }) => title);
  expect(titles().at(-1)).toBe(page);
  // Coming back asks for the status once more. A clock-in that is already settled must not open
  // the survey a second time.
  await setAppState('background');
  await setAppState('active');
  expect(titles().filter((title) => title === 'CovidSurvey')).toHaveLength(state === 'work' ? 1 : 0);
});

test('a comment can be written wherever one is required', async () => {
  const asked = answerWith({ GetStatus: status('work'), EndWork: status('off') });
  await openReview({ canClockOutWithoutComment: false });
  // With this feature on but no right to leave the comment out, the review has to show the comment
  // field and no rating.
  act(() => void store.dispatch({ type: 'USER.SET_FEATURES', payload: ['clockingShiftFeedback'] }));
  expect(screen.queryByRole('radio')).toBeNull();
  // Spaces alone count as no comment, since endWork trims before it checks.
  fireEvent.changeText(screen.getByLabelText('Comment'), '  ');
  await press('clock-out-button');
  expect(alert()).toBe('Clock out comment is required');
  // The refusal comes before any request, so EndWork is not among the names.
  expect(namesOf(asked)).toEqual(['GetStatus']);

  fireEvent.changeText(screen.getByLabelText('Comment'), 'Done');
  await press('clock-out-button');
  expect(asked.at(-1)).toMatchObject({ name: 'EndWork', body: { comments: 'Done', Rating: 0 } });
  expect(navigator.getCurrentRoutes().map(({ title }) => title)).toEqual(['Timesheets']);
});

test('the dialog for the position, which takes the app away, does not end a clock-out', async () => {
  // EndWork stays open until the test gives its answer, which leaves time for the app to go away
  // and come back.
  const answer = later<object>();
  const asked = answerWith({ GetStatus: status('work'), EndWork: answer.answer });
  await openReview();
  await press('clock-out-button');
  await setAppState('inactive');
  await setAppState('active');
  // The status that is wanted on return has to wait while EndWork is open. It is sent only after
  // that answer, as the third name further down shows.
  expect(namesOf(asked)).toEqual(['GetStatus', 'EndWork']);
  await act(async () => answer.give({ Problems: [question] }));
  expect(await screen.findByText('Are you sure?')).toBeTruthy();
  expect(namesOf(asked)).toEqual(['GetStatus', 'EndWork', 'GetStatus']);
});

test('a review that was left open keeps its comment as long as the shift runs', async () => {
  const answers = { GetStatus: status('work') };
  answerWith(answers);
  await openReview();
  fireEvent.changeText(screen.getByLabelText('Tell us why you gave that rating'), 'Busy');
  await setAppState('background');
  await setAppState('active');
  // The page has asked for the status again in between, and the review must have stayed mounted
  // for its text to survive.
  expect(screen.getByDisplayValue('Busy')).toBeTruthy();

  // Another device has ended the shift.
  answers.GetStatus = status('off');
  await setAppState('background');
  await setAppState('active');
  expect(await screen.findByTestId('start-work-button')).toBeTruthy();
  // The flag in the store has to go down too; otherwise the review would still count as open after
  // the shift has ended.
  expect(store.getState().routerReducer.clockOutTab).toBe(false);
});

test('answers of an earlier round go with the next one, also those the service gave itself', async () => {
  // This question arrives with a Response of 2 already filled in, so there is nothing for the
  // person to choose.
  const second = { ...question, ProblemHash: 'break', Response: 2 };
  const rounds = [{ Problems: [question] }, { Problems: [second] }, status('off')];
  // Each EndWork takes the next entry of rounds: first the open question, then the answered one,
  // then the end of the shift.
  const asked = answerWith({ GetStatus: status('work'), EndWork: () => rounds.shift() });
  await openReview();
  await press('clock-out-button');
  await act(async () => void fireEvent.press(await screen.findByText('Yes')));
  // Choosing "Yes" has already sent the second round; this press sends the third, with both
  // answers in it.
  await press('clock-out-button');
  const answered = [{ ...question, Response: 1 }, second];
  expect(asked.at(-1)!.body).toMatchObject({ ProblemsToOverride: answered });
});

test('a question that is answered while the status is asked for is not lost', async () => {
  const slow = later<object>();
  const rounds = [{ Problems: [question] }, status('off')];
  const EndWork = jest.fn(() => rounds.shift());
  const answers: Record<string, any> = { GetStatus: status('work'), EndWork };
  answerWith(answers);
  await openReview();
  await press('clock-out-button');
  // From here on GetStatus hangs, so the question is answered while that request is still under
  // way.
  answers.GetStatus = slow.answer;
  await setAppState('inactive');
  await setAppState('active');
  await act(async () => void fireEvent.press(await screen.findByText('Yes')));
  // The late status still says "at work". It must neither swallow the second EndWork nor be what
  // shows in the end.
  await act(async () => slow.give(status('work')));
  expect(EndWork).toHaveBeenCalledTimes(2);
  expect(store.getState().clockingReducer.Status).toBe(0);
});

test('who went back from the review before the questions came is told that the shift runs on', async () => {
  const answer = later<object>();
  answerWith({ GetStatus: status('work'), EndWork: answer.answer });
  await openReview();
  await press('clock-out-button');
  // The review is closed while EndWork is still open, so the questions have no place to appear and
  // an alert has to tell instead.
  act(() => void store.dispatch({ type: 'SET_CLOCK_OUT_TAB', boolean: false }));
  await act(async () => answer.give({ Problems: [question] }));
  expect(alert()).toMatch(/still running/);
});

test('who is still clocked in after a clock-out is told so', async () => {
  // Both answers say "on a break": endWork asks for the status to make sure, and only then reports
  // that the shift still runs.
  answerWith({ GetStatus: status('break'), EndWork: status('break') });
  await openReview();
  await press('clock-out-button');
  expect(alert()).toMatch(/still running/);
  expect(screen.getByTestId('end-break-button')).toBeTruthy();
});

test('reads out only what the service has said, and nothing of a status that a sign-out empties', async () => {
  const read = jest.spyOn(screenReader, 'read').mockClear();
  answerWith({ GetStatus: status('work'), EndWork: status('off') });
  await openReview();
  // The sign-out resets the status while the page is still mounted. If that were read out, there
  // would be a fourth text in the list below.
  await act(async () => void store.dispatch({ type: 'CLEAR_INITIAL_DATA' }));
  screen.unmount();
  await openReview();
  await press('clock-out-button');
  expect(read.mock.calls.flat()).toEqual(['You are at work', 'You are at work', 'You are clocked out']);
});

test('each second draws the digits and not the page', async () => {
  answerWith({ GetStatus: status('work') });
  await openReview();
  // Timers are faked before the work view is mounted again, so that those it starts from here on
  // follow advanceTimersByTime.
  jest.useFakeTimers();
  act(() => void store.dispatch({ type: 'SET_CLOCK_OUT_TAB', boolean: false }));
  // The test status has 3600 seconds worked, which is why the text begins with 1:00.
  const before = screen.getByText(/^1:00:/).props.children;
  // Draws caused by mounting the view are forgotten here, so that only those of the next three
  // seconds count.
  jest.mocked(RoundControlButton).mockClear();
  act(() => jest.advanceTimersByTime(3000));
  await waitFor(() => expect(screen.getByText(/^1:00:/).props.children).not.toBe(before));
  expect(RoundControlButton).not.toHaveBeenCalled();
});
