/*
 * Runs the thunks of `actions.ts` on a test store and checks what they return, what they leave in
 * the slices and which requests they make. `answerWith` supplies answers by path and returns the
 * list of requests asked for, so a test calls it before it dispatches. The first tests cover the
 * personal-data dictionaries, with and without the service's own lists. The later ones cover the
 * work details, above all how `getDefaultDetails` merges its defaults with choices made while its
 * requests are under way.
 */
import { answerWith } from '@/core/answers.testing';
import { registerSlices } from '@/core/reducer';
import type { RootState } from '@/core/state';
import { makeTestStore } from '@/core/testStore.testing';

import * as actions from './actions';
import { commonReducer } from './reducer';

const item = (GuidKey: string, IsDefault = false) => ({ GuidKey, Name: GuidKey, IsDefault });

beforeAll(() => {
  // The common slice is the real one. The other two handle just the one action that these tests
  // need and return their state unchanged for everything else.
  registerSlices({
    commonReducer,
    // Merges `data` without touching `employee`, so `getDefaultDetails` still finds the employee
    // it started with and goes on to store its defaults.
    timesheetEditorReducer: (state: RootState['timesheetEditorReducer'], action: any) =>
      action.type === 'SET_TIMESHEET_DATA' ? { ...state, ...action.data } : state,
    userReducer: (state: RootState['userReducer'], action: any) =>
      action.type === 'USER.RECORD_POST_LOGIN' ? { ...state, sessionToken: action.sessionToken } : state,
  } as any);
});

/**
 * With this flag `getDictionary` and `getStates` turn to the service instead of the built-in
 * lists.
 */
const withServerLists = { userReducer: { useKWDictionariesSupported: true } };

test('built-in lists serve a company without dictionaries, and no request is made', async () => {
  const asked = answerWith({});
  const { dispatch, getState } = makeTestStore();
  const nationalities = await dispatch(actions.getNationalities());
  // A built-in item's key is its index, so the second name has the number 1, although the type
  // says string.
  expect(nationalities[1]).toEqual({ GuidKey: 1, Name: 'Albanian', IsDefault: false });
  expect(getState().commonReducer.nationalities).toBe(nationalities);
  // `toBe` shows that the second call hands out the very list held in the slice, not an equal one
  // built again.
  expect(await dispatch(actions.getNationalities())).toBe(nationalities);
  expect((await dispatch(actions.getCountries())).AU).toBe('Australia');
  // The code is upper-cased before it is compared, so "au" finds the Australian states too.
  expect(await dispatch(actions.getStates('au'))).toHaveProperty('NSW');
  expect(await dispatch(actions.getStates('NZ'))).toEqual({});
  // States are replaced on each call: the empty result for NZ has overwritten those of Australia.
  expect(getState().commonReducer.states).toEqual({});
  expect(asked).toEqual([]);
});

test('the lists of the service are asked for once, with the escaped onboarding code', async () => {
  // The nationality without a name is filtered out before it is stored. The empty gender list
  // can't be told from one that was never fetched, so it is asked for twice below.
  const asked = answerWith({
    '/Common/NationalityList': [item('Fijian'), { GuidKey: 'x', Name: '' }],
    '/Common/GenderList': [],
    '/Common/GetAllVisaTypes': { VisaTypes: [item('417')] },
  });
  const { dispatch, getState } = makeTestStore({
    ...withServerLists,
    authorizationReducer: { onboardingEmail: 'a+b@example.com', onboardingCode: 'A&B#1' } as any,
  });
  await dispatch(actions.getNationalities());
  expect(await dispatch(actions.getNationalities())).toEqual([item('Fijian')]);
  await dispatch(actions.getGenders());
  await dispatch(actions.getGenders());
  // The call that fetches visa types only fills the slice and returns undefined; the next one
  // returns the list from there.
  expect(await dispatch(actions.getVisaTypes())).toBeUndefined();
  expect(await dispatch(actions.getVisaTypes())).toEqual([item('417')]);
  expect(getState().commonReducer.visaTypes).toEqual([item('417')]);
  // Unescaped, the "&" and "#" in the code would end its value early, and "+" could be read as a
  // space.
  const query = '?Email=a%2Bb%40example.com&Code=A%26B%231';
  expect(asked.map(({ path }) => path)).toEqual([
    `GET /Common/NationalityList${query}`,
    `GET /Common/GenderList${query}`,
    `GET /Common/GenderList${query}`,
    `POST /Common/GetAllVisaTypes${query}`,
  ]);
  // No answer is given for titles. The failure reaches the caller: built-in titles replace neither
  // a failed request nor an empty answer.
  await expect(dispatch(actions.getTitles())).rejects.toThrow();
});

test('a company that keeps no lists leaves nobody without a country and a state', async () => {
  // All four answer null. Countries and states then fall back to the built-in names, while titles
  // and visa types become empty lists.
  const none = ['CountryList', 'CountryStateList', 'GetAllVisaTypes', 'TitleList'];
  answerWith(Object.fromEntries(none.map((name) => [`/Common/${name}`, null])));
  const { dispatch, getState } = makeTestStore(withServerLists);
  expect((await dispatch(actions.getCountries())).AU).toBe('Australia');
  expect(await dispatch(actions.getStates('AU'))).toHaveProperty('NSW');
  expect(await dispatch(actions.getStates('NZ'))).toEqual({});
  expect(await dispatch(actions.getTitles())).toEqual([]);
  await dispatch(actions.getVisaTypes());
  expect(getState().commonReducer.visaTypes).toEqual([]);
});

test('a list of the company that was left is not kept for the next', async () => {
  const { dispatch, getState } = makeTestStore({
    userReducer: { ...withServerLists.userReducer, sessionToken: 'of this company' },
  });
  answerWith({ '/Common/TitleList': [item('Dr')] });
  const pending = dispatch(actions.getTitles());
  // The session changes while the request is under way. The request then rejects, so `getTitles`
  // never gets as far as storing its payload.
  dispatch({ type: 'USER.RECORD_POST_LOGIN', sessionToken: 'of the next company', endpointUrl: null });
  await expect(pending).rejects.toThrow();
  expect(getState().commonReducer.titles).toEqual([]);
});

test('shift types are asked for with the defaults of what is not given', async () => {
  // The thunk fills in an empty timesheet key, which stays in the address as "TimesheetGuidKey=",
  // and the filter "All".
  const asked = answerWith({ '/Common/ShiftTypeList': [] });
  await makeTestStore().dispatch(actions.getShiftTypes({ employeeKey: 'e', date: '2024-02-29T06:00' }));
  expect(asked.map(({ path }) => path)).toEqual([
    'GET /Common/ShiftTypeList?EmployeeGuidKey=e&Date=2024-02-29T06%3A00&TimesheetGuidKey=&LeaveTypeFilterOption=All',
  ]);
});

describe('default details of a new timesheet', () => {
  const lists = {
    '/Common/LocationList': [item('first'), item('home', true), item('other', true)],
    '/Common/DepartmentList': [item('kitchen')],
    '/Common/RoleList': [item('cook')],
    '/Common/ShiftTypeList': [item('ordinary')],
  };
  // "home" is the first location flagged as default, so it wins over "first" and "other". Lists
  // without a flag give their first item.
  const all = { Location: lists['/Common/LocationList'][1], Department: item('kitchen'), Role: item('cook') };
  const ShiftType = item('ordinary');

  // Each row holds a name, the answers that differ from `lists`, what is chosen meanwhile and the
  // details expected. Without a department no shift type is asked for, but a missing role doesn't
  // prevent that. A failed last request discards the place already found. Another location drops
  // the default department and role, and a chosen null counts as no choice.
  test.each([
    ['all levels', {}, {}, { ...all, ShiftType }],
    ['an employee without locations', { '/Common/LocationList': [] }, {}, {}],
    ['no departments', { '/Common/DepartmentList': [] }, {}, { Location: all.Location }],
    [
      'no roles',
      { '/Common/RoleList': [] },
      {},
      { Location: all.Location, Department: all.Department, ShiftType },
    ],
    ['a failed last request', { '/Common/ShiftTypeList': undefined }, {}, {}],
    [
      'another role chosen meanwhile',
      {},
      { Role: item('waiter') },
      { ...all, Role: item('waiter'), ShiftType },
    ],
    [
      'another location chosen meanwhile',
      {},
      { Location: item('beach'), Role: null },
      { Location: item('beach'), ShiftType },
    ],
  ])('%s', async (_name, answers, chosen, expected) => {
    answerWith({ ...lists, ...answers });
    const store = makeTestStore();
    // Not awaited yet, so that the choice below is in the store before the defaults arrive.
    const pending = store.dispatch(actions.getDefaultDetails('e', '2024-02-29'));
    store.dispatch({ type: 'SET_TIMESHEET_DATA', data: { selectedDetails: chosen } });
    await pending;
    expect(store.getState().timesheetEditorReducer.selectedDetails).toEqual(expected);
    // Loading is switched on once and off once in every row, the failed request included.
    expect(
      store.actions
        .filter(({ type }) => type === 'SET_DEFAULT_DETAILS_LOADING_STATUS')
        .map(({ payload }) => payload),
    ).toEqual([true, false]);
  });
});
