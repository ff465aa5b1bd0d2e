/*
 * Runs a thunk through the app's real store and checks the typing of `dispatch`. The bare import
 * of the slices is there for its effect, bringing in their reducers.
 */
import { actionTypes } from '@/core/actionTypes';
import { store, type AppThunk } from '@/core/store';
import '@/slices';

it('gives back what an asynchronous action returns, and the state it has changed', async () => {
  const goOffline = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    dispatch({ type: actionTypes.SET_INTERNET_STATUS, hasInternetConnection: false });
    return getState().appSettingsReducer.hasInternetConnection;
  };
  await expect(store.dispatch(goOffline())).resolves.toBe(false);
});

it('refuses a misspelt action type when the app is compiled', () => {
  const compiles: AppThunk = (dispatch) => {
    // @ts-expect-error -- the real one is SET_ROUTE
    dispatch({ type: 'SET_ROOT' });
  };
  expect(compiles).toBeDefined();
});
