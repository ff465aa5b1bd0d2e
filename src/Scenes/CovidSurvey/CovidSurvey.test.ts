/*
 * Checks the survey from the ticking of answers to the request and its outcome in the store. The
 * first test covers the pure answer rules; the others submit through a test store against prepared
 * answers.
 */
import '@/slices';
import { answerWith, later } from '@/core/answers.testing';
import { CovidSurveyAction } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';

import { resetSurvey, submitSurvey } from './actions';
import { canStartWork, isComplete, noAnswers, toggleAnswer, toSurvey } from './answers';

const none = 'None of these';

// The presses of a row are applied in order. 'Cough' followed by 'None of these' still bars the
// person from work, while 'Cough' pressed twice is unticked again, so 'None of these' then counts.
test.each<[string[], string[], boolean, boolean]>([
  // ticked of the first and of the second question; may be sent; may start work
  [[none], [], false, false],
  [[none], [none], true, true],
  [['Cough', none], [none], true, false],
  [['Cough'], [none], true, false],
  [['Cough', 'Cough', none], [none], true, true],
])('%j and %j', (first, second, canSend, canStart) => {
  const ticked = first.reduce((chosen, answer) => toggleAnswer(chosen, 0, answer), noAnswers);
  const chosen = second.reduce((all, answer) => toggleAnswer(all, 1, answer), ticked);
  expect([isComplete(chosen), canStartWork(chosen)]).toEqual([canSend, canStart]);
});

const place = { defaultLocation: 'Pier Hall', defaultRole: 'Waiter' };

/**
 * The running shift and the usual place differ on purpose, so that the request shows which one was
 * used. The shift has no role, and the survey must then carry none.
 */
function setUp() {
  const store = makeTestStore({
    userReducer: {
      firstName: 'Ava',
      lastName: 'Lee',
      employeeCode: '7',
      instances: [{ ...place, isDefault: true }] as any,
    },
    clockingReducer: { LDR: { Location: 'Harbour Street', Department: 'Kitchen', Role: null } },
  });
  // Month 6 is July, as months count from zero; the local time becomes 'MON 05 Jul 21 09:05am' in
  // the request.
  const submit = (action: CovidSurveyAction = 'direct') =>
    store.dispatch(
      submitSurvey(action, toSurvey([[none], ['I was told to isolate']]), +new Date(2021, 6, 5, 9, 5)),
    );
  const outcome = () => store.getState().covidSurveyReducer;
  return { ...store, submit, outcome };
}

test('the survey names the shift that runs, or else the usual place of work', async () => {
  const { submit } = setUp();
  const asked = answerWith({ covidsurvey: { success: true } });
  await submit(CovidSurveyAction.clockIn);
  await submit(CovidSurveyAction.direct);
  const [afterClockIn, direct] = asked.map(({ body }) => body);
  expect(afterClockIn).toEqual({
    employeeCode: '7',
    firstName: 'Ava',
    lastName: 'Lee',
    action: 'clockIn',
    dateTime: 'MON 05 Jul 21 09:05am',
    location: 'Harbour Street',
    department: 'Kitchen',
    survey: [
      { questionNumber: 1, question: expect.any(String), answer: [none] },
      { questionNumber: 2, question: expect.any(String), answer: ['I was told to isolate'] },
    ],
  });
  expect(direct).toMatchObject({ action: 'direct', location: 'Pier Hall', role: 'Waiter' });
  // The usual place has no department, and the one of the running shift must not fill the gap.
  expect(direct).not.toHaveProperty('department');
});

test('a refusal is a failure without a banner, and an answer to an earlier visit counts for nothing', async () => {
  const { submit, outcome, dispatch, getState } = setUp();
  // No usable answer, an explicit refusal, and a web page with status 200: the status alone
  // doesn't make a success.
  for (const covidsurvey of [
    undefined,
    { success: false },
    { status: 200, bodyString: '<html>Welcome to the hotel</html>' },
  ]) {
    answerWith({ covidsurvey });
    await submit();
    expect(outcome()).toEqual({ hasSubmittedSurvey: false, hasSurveyError: true });
  }
  const slow = later<object>();
  answerWith({ covidsurvey: slow.answer });
  const late = submit();
  // The reset comes while the request is under way, as when the person leaves the page.
  dispatch(resetSurvey());
  slow.give({ success: true });
  await late;
  expect(outcome()).toEqual({ hasSubmittedSurvey: false, hasSurveyError: false });
  expect(getState().alertReducer.alertText).toBeFalsy();
  // The loader must be gone even though the late answer was ignored.
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
});
