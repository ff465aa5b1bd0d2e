/*
 * Runs thunks against a test store with prepared answers and changes the company while they are
 * under way, to pin what asyncActions lets through afterwards. Two tests change it from outside
 * the running thunk, whose later actions must then miss the new company's data; the last changes
 * it from within, and the thunk goes along.
 */
import { actionTypes } from '@/core/actionTypes';
import { answerWith, later } from '@/core/answers.testing';
import { HttpMethod, Server } from '@/core/codes';
import type { AppThunk } from '@/core/store';
import { makeTestStore } from '@/core/testStore.testing';
import '@/slices';

const { GET_TITLES, FILTER_COUNTRIES } = actionTypes.COMMON;
const request = {
  type: GET_TITLES.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: '/Titles',
} as const;

/** A list as every feature loads it, which asks once more after a failure. */
const loadTitles = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch({ type: actionTypes.SHOW_GLOBAL_LOADER });
  try {
    const { data } = await dispatch(request);
    dispatch({ type: GET_TITLES.SUCCESS, payload: data });
  } catch {
    dispatch({ type: GET_TITLES.SUCCESS, payload: ['none'] });
    dispatch({ type: actionTypes.SET_ERROR_SETTINGS, text: 'The list of titles failed' });
    // Swallowing the second failure lets loadTitles resolve, so the test can await it even when
    // this request is refused.
    await dispatch(request).catch(() => {});
  } finally {
    dispatch({ type: actionTypes.HIDE_GLOBAL_LOADER });
  }
};

const changeCompany = (): AppThunk => (dispatch) => {
  const payload = { sessionToken: 'token-b', instances: [] };
  dispatch({ type: actionTypes.USER.SET_NEXT_INSTANCE_DATA, payload });
  dispatch({ type: actionTypes.RESET_INSTANCE_DATA });
};

const inCompanyA = () =>
  makeTestStore({ userReducer: { centralApiSessionToken: 'central', sessionToken: 'token-a' } });

it('keeps what was started in one company out of the next one', async () => {
  const { dispatch, getState } = inCompanyA();
  const answers = [later<string[]>(), later<string[]>()];
  // Each request takes the answer at its own position: the first gets answers[0], the second
  // answers[1].
  const asked = answerWith({ Titles: () => answers[asked.length - 1]!.answer() });
  // Waits until the request is recorded, so that the company changes only after A has really
  // asked.
  const nextRequest = async (count: number) => {
    while (asked.length < count) await new Promise(setImmediate);
  };
  const inA = dispatch(loadTitles());
  await nextRequest(1);
  dispatch(changeCompany());
  const inB = dispatch(loadTitles());
  await nextRequest(2);

  answers[0]!.give(['Dr']);
  await inA;
  expect(getState().commonReducer.titles).toEqual([]);
  expect(getState().alertReducer.alertText).toBe('');
  // B raised the loader and is still waiting, so it is A's late hide that lowers it.
  expect(getState().appSettingsReducer.isGlobalLoaderVisible).toBe(false);
  expect(asked).toHaveLength(2);

  answers[1]!.give(['Dr']);
  await inB;
  expect(getState().commonReducer.titles).toEqual(['Dr']);
});

it('leaves no loading flag in the next company, and asks the central service nothing for the last one', async () => {
  const { dispatch, getState } = inCompanyA();
  const { VALIDATE_PHONE } = actionTypes;
  const validate = (): AppThunk<Promise<unknown>> => async (inner) => {
    // Lets changeCompany run first; without this turn both dispatches below would still belong to
    // company A.
    await new Promise(setImmediate);
    inner({ type: VALIDATE_PHONE.REQUEST });
    return inner({ ...request, server: Server.centralApi, type: VALIDATE_PHONE.REQUEST });
  };
  const asked = answerWith({});
  const inA = dispatch(validate());
  dispatch(changeCompany());
  await expect(inA).rejects.toThrow();
  expect(getState().authorizationReducer.isValidatingPhone).toBe(false);
  expect(asked).toEqual([]);
});

it('goes along with an action that changes the company itself', () => {
  const { dispatch, getState } = inCompanyA();
  const search = (): AppThunk => (inner) => {
    // Dispatched through inner, the change moves this run's own stay, so the filter after it still
    // lands.
    inner(changeCompany());
    inner({ type: FILTER_COUNTRIES, payload: 'Aus' });
  };
  dispatch(search());
  expect(getState().commonReducer.countriesFilter).toBe('Aus');
});
