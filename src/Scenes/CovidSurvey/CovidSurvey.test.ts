import '@/slices';
import { CovidSurveyAction } from '@/core/codes';
import { makeTestStore } from '@/core/testStore.testing';
import { http } from '@/platform/http';

import { resetSurvey, submitSurvey } from './actions';
import { canStartWork, isComplete, noAnswers, toggleAnswer, toSurvey } from './answers';

const none = 'None of these';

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
  const request = jest.spyOn(http, 'request').mockClear();
  const reply = (body: object | string, status = 200) =>
    request.mockResolvedValueOnce({
      status,
      bodyString: typeof body === 'string' ? body : JSON.stringify(body),
    });
  const submit = (action: CovidSurveyAction = 'direct') =>
    store.dispatch(
      submitSurvey(action, toSurvey([[none], ['I was told to isolate']]), +new Date(2021, 6, 5, 9, 5)),
    );
  const outcome = () => store.getState().covidSurveyReducer;
  return { ...store, request, reply, submit, outcome };
}

test('the survey names the shift that runs, or else the usual place of work', async () => {
  const { request, reply, submit } = setUp();
  reply({ success: true });
  await submit(CovidSurveyAction.clockIn);
  reply({ success: true });
  await submit(CovidSurveyAction.direct);
  const [afterClockIn, direct] = request.mock.calls.map(([, { body }]) => JSON.parse(body as string));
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
  expect(direct).not.toHaveProperty('department');
});

test('a refusal is a failure without a banner, and an answer to an earlier visit counts for nothing', async () => {
  const { reply, submit, outcome, dispatch, getState } = setUp();
  for (const [body, status] of [
    [{}, 500],
    [{ success: false }, 200],
    ['<html>Welcome to the hotel</html>', 200],
  ] as const) {
    reply(body, status);
    await submit();
    expect(outcome()).toEqual({ hasSubmittedSurvey: false, hasSurveyError: true });
  }
  reply({ success: true });
  const late = submit();
  dispatch(resetSurvey());
  await late;
  expect(outcome()).toEqual({ hasSubmittedSurvey: false, hasSurveyError: false });
  expect(getState().alertReducer.alertText).toBeFalsy();
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
});
