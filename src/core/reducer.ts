import { Immer } from 'immer';

import { actionTypes, type ActionType } from '@/core/actionTypes';
import { freshInitialState, initialState, type RootState, type SliceKey } from '@/core/state';

export type Handler<S> = (state: S, action: any) => S;
/** What a slice does on an action: a handler, or the fields that are set whatever the action carries. */
export type HandlerTable<S> = { [T in ActionType]?: Handler<S> | Partial<S> };
export type SliceReducer<S> = (state?: S, action?: any) => S;
export type SliceReducers = { [K in SliceKey]: SliceReducer<RootState[K]> };

const { hasOwn } = Object;

/** A slice's reducer: its first value and what it does on which action. Other actions keep the very state. */
export function injectReducer<S>(initialValue: S, handlers: HandlerTable<NoInfer<S>>): SliceReducer<S> {
  return (state = initialValue, action = {}) => {
    const handler =
      hasOwn(action, 'type') && hasOwn(handlers, action.type)
        ? handlers[action.type as ActionType]
        : undefined;
    if (!handler) {
      return state;
    }
    return typeof handler === 'function' ? handler(state, action) : { ...state, ...handler };
  };
}

// Frozen state would break code that holds live objects (the navigator) in the store.
const immer = new Immer({ autoFreeze: false });

/** Lets a handler change a draft of its slice in place. Only the changes count, not what it returns. */
export function allowMutation<S>(
  handler: (draft: S, action: any, ...rest: any[]) => unknown,
): (state: S, action?: any, ...rest: any[]) => S {
  return (state, action, ...rest) =>
    immer.produce(state, (draft) => {
      handler(draft as S, action, ...rest);
    });
}

/**
 * How long a slice keeps its data: as long as the app runs, until the person logs out, or until the person
 * leaves the company. Both resets go by this table.
 */
const lifetimes: Record<SliceKey, 'app' | 'session' | 'company'> = {
  appSettingsReducer: 'app',
  loginReducer: 'session',
  appAuthenticationReducer: 'session',
  systemSettingsReducer: 'session',
  routerReducer: 'app',
  clockingReducer: 'company',
  userReducer: 'session',
  calendarReducer: 'company',
  authorizationReducer: 'company',
  messagesReducer: 'company',
  pushNotificationsReducer: 'app',
  payslipsReducer: 'company',
  alertReducer: 'session',
  timesheetAuthorisationReducer: 'company',
  attendanceReducer: 'company',
  approvalsReducer: 'company',
  employeeSearchReducer: 'company',
  MSSFilterReducer: 'company',
  MSSDashboardReducer: 'company',
  rosterReducer: 'company',
  offersReducer: 'company',
  bidsReducer: 'company',
  employeesReducer: 'company',
  timesheetEditorReducer: 'company',
  leaveRequestReducer: 'company',
  accessLevelPermissionsReducer: 'session',
  commonReducer: 'company',
  clockingShiftTransferReducer: 'company',
  faceRecognitionReducer: 'company',
  timesheetsReducer: 'company',
  themeReducer: 'app',
  noticeboardReducer: 'company',
  npsReducer: 'session',
  annualisedWageReducer: 'company',
  covidSurveyReducer: 'company',
  flexPayReducer: 'company',
};

const sliceKeys = Object.keys(lifetimes) as SliceKey[];

function reset(state: RootState, isLogout: boolean): RootState {
  const fresh = freshInitialState();
  const kept = sliceKeys.filter(
    (key) => lifetimes[key] === 'app' || (!isLogout && lifetimes[key] === 'session'),
  );
  const next: RootState = { ...fresh, ...Object.fromEntries(kept.map((key) => [key, state[key]])) };
  if (!isLogout) {
    // The badge counts the messages of all the person's companies.
    next.messagesReducer.messagesBadge = state.messagesReducer.messagesBadge;
  }
  return next;
}

function applyReset(state: RootState, type: unknown): RootState {
  switch (type) {
    case actionTypes.CLEAR_INITIAL_DATA:
      return reset(state, true);
    case actionTypes.RESET_INSTANCE_DATA:
      return reset(state, false);
    default:
      return state;
  }
}

const late = Symbol('late');

/** Marks an action from a company that the person has left. */
export const asLate = <A extends object>(action: A): A => ({ ...action, [late]: true });

/** What the next company's screens show is closed to it: the data, and the alert over them. */
const isClosedToLate = (key: SliceKey): boolean => lifetimes[key] === 'company' || key === 'alertReducer';

const reducers: Partial<Record<SliceKey, SliceReducer<unknown>>> = {};

export { reducers as registeredSlices };

/** Until its feature's reducer is registered, a slice stays at its first value. */
export function registerSlices(slices: SliceReducers): void {
  Object.assign(reducers, slices);
}

export function rootReducer(state: RootState = initialState, action: { type: unknown }): RootState {
  const current = applyReset(state, action.type);
  const isLate = late in action;
  let next = current;
  // Runs for every action and every slice, so it makes nothing unless a slice has changed.
  for (const key of sliceKeys) {
    const reduce = isLate && isClosedToLate(key) ? undefined : reducers[key];
    const slice = reduce ? reduce(current[key], action) : current[key];
    if (slice !== current[key]) {
      next = next === current ? { ...current } : next;
      Object.assign(next, { [key]: slice });
    }
  }
  return next;
}
