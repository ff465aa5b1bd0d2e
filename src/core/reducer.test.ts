/*
 * Checks the reducers against the real action types and slices; the bare import of `@/slices` is
 * there for its side effects alone. The reset cases send one global action through `rootReducer`
 * from a state of marked slices and tell by identity which of them survived. The last group tries
 * `injectReducer` and `allowMutation` on a small slice of its own, and ends with the root state,
 * which must stay the same object when nothing changes.
 */
import { actionTypes } from '@/core/actionTypes';
import { allowMutation, injectReducer, rootReducer } from '@/core/reducer';
import { freshInitialState, initialState, type RootState, type SliceKey } from '@/core/state';
import '@/slices';

/**
 * Walks nested groups down to their strings, so each entry must be a string or another table.
 */
const texts = (table: object): string[] =>
  Object.values(table).flatMap((entry) => (typeof entry === 'string' ? [entry] : texts(entry)));

/** A state in which every slice is a record of its own, told apart from its first value by a mark. */
const usedState = () =>
  Object.fromEntries(
    Object.entries(freshInitialState()).map(([key, slice]) => [key, { ...slice, mark: key }]),
  ) as unknown as RootState;

/**
 * Lists the slices that survive an action, in the key order of the state, which the expected lists
 * must follow too.
 */
const keptBy = (type: string) => {
  const state = usedState();
  const next = rootReducer(state, { type });
  const fresh = freshInitialState();
  return (Object.keys(state) as SliceKey[]).filter((key) => {
    if (next[key] === state[key]) {
      return true;
    }
    // A slice that wasn't kept must be wholly fresh; a leftover mark would fail here. The
    // carried-over messages badge doesn't show, as it is still 0 in this state.
    expect(next[key]).toEqual(fresh[key]);
    return false;
  });
};

describe('action types', () => {
  it('are built from one table without a clash', () => {
    const all = texts(actionTypes);
    expect(all.length).toBeGreaterThanOrEqual(842);
    // Two equal strings would let one action run the handlers of another.
    expect(new Set(all).size).toBe(all.length);
    expect(actionTypes.CLOCKING.START_WORK.FAILURE).toBe('CLOCKING.START_WORK.FAILURE');
    expect(actionTypes.CLOCKING.ABORT).toBe('CLOCKING.ABORT');
    expect(actionTypes.SET_ROUTE).toBe('SET_ROUTE');
  });
});

describe('global resets', () => {
  it('keep only what belongs to the app at logout', () => {
    expect(Object.keys(initialState)).toHaveLength(36);
    expect(keptBy(actionTypes.CLEAR_INITIAL_DATA)).toEqual([
      'appSettingsReducer',
      'routerReducer',
      'pushNotificationsReducer',
      'themeReducer',
    ]);
  });

  it('keep nothing of a company when the person goes to another', () => {
    // The four slices that live as long as the app and the seven that live as long as the session.
    expect(keptBy(actionTypes.RESET_INSTANCE_DATA)).toEqual([
      'appSettingsReducer',
      'loginReducer',
      'appAuthenticationReducer',
      'systemSettingsReducer',
      'routerReducer',
      'userReducer',
      'pushNotificationsReducer',
      'alertReducer',
      'accessLevelPermissionsReducer',
      'themeReducer',
      'npsReducer',
    ]);
  });

  it('leave the messages badge on a change of company, and clear it at logout', () => {
    const state = usedState();
    state.messagesReducer.messagesBadge = 5;
    const badgeAfter = (type: string) => rootReducer(state, { type }).messagesReducer.messagesBadge;
    expect(badgeAfter(actionTypes.RESET_INSTANCE_DATA)).toBe(5);
    expect(badgeAfter(actionTypes.CLEAR_INITIAL_DATA)).toBe(0);
    // The reset writes the badge into its fresh state in place. If that state shared its slices
    // with `initialState`, the 5 would turn up here.
    expect(initialState.messagesReducer.messagesBadge).toBe(0);
  });

  it('take the current day, not the day on which the app started', () => {
    // Month 11 is December. Half an hour before midnight, a day taken from UTC would already be
    // 2032-01-01 in time zones behind it.
    jest.useFakeTimers({ now: new Date(2031, 11, 31, 23, 30) });
    const { calendarReducer, attendanceReducer, timesheetAuthorisationReducer, approvalsReducer } =
      rootReducer(usedState(), { type: actionTypes.CLEAR_INITIAL_DATA });
    // Restored before the expectations, so that a failing one doesn't leave the fake clock to
    // later tests.
    jest.useRealTimers();
    expect(calendarReducer.selectedDay).toBe('2031-12-31');
    expect(attendanceReducer.attendanceList).toEqual({ '2031-12-31': [[], [], []] });
    expect(timesheetAuthorisationReducer.chosenDay).toBe('2031-12-31');
    expect(approvalsReducer.selectedDate).toEqual({ month: 11, year: 2031, dateString: '2031-12-31' });
  });
});

describe('slice reducers', () => {
  const initial = { list: [{ id: 1 }], other: { kept: true } };
  const reducer = injectReducer(initial, {
    [actionTypes.ADD_BREAK]: allowMutation((draft, { id }) => {
      draft.list.push({ id });
      draft.list[0].id = 0;
      // Immer throws when a producer both changes its draft and returns another value, so this
      // passes only while `allowMutation` drops the result.
      return 'not a state';
    }),
    [actionTypes.CLEAR_BREAKS]: allowMutation(() => undefined),
  });

  it('change a draft and never the state they were given', () => {
    const next = reducer(initial, { type: actionTypes.ADD_BREAK, id: 2 });
    expect(next).toEqual({ list: [{ id: 0 }, { id: 2 }], other: { kept: true } });
    // Untouched branches are shared with the old state, so comparing by reference still tells what
    // changed.
    expect(next.other).toBe(initial.other);
    expect(initial.list).toEqual([{ id: 1 }]);
    expect(Object.isFrozen(next)).toBe(false);
  });

  // `toString` is inherited by every plain table of handlers, and must not be taken for a handler.
  it.each([
    ['an unknown type', { type: 'SOMETHING_ELSE' }],
    ['the name of a built-in member', { type: 'toString' }],
    ['an action without a type', {}],
    ['no action', undefined],
    ['a handler that changes nothing', { type: actionTypes.CLEAR_BREAKS }],
  ])('keep the very state for %s', (_case, action) => {
    // A copy, so that getting the given state back can be told from falling back to `initial`.
    const state = { ...initial };
    expect(reducer(state, action)).toBe(state);
    expect(reducer(undefined, action)).toBe(initial);
  });

  it('keep the whole state identical when no slice changes', () => {
    const state = usedState();
    expect(rootReducer(state, { type: 'SOMETHING_ELSE' })).toBe(state);
  });
});
