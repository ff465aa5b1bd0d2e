/*
 * Keeps the service's last status for the clocking pages, along with the press under way and the
 * work details chosen for a next clock-in; a second reducer holds what a shift transfer starts
 * from. An answer with a full status replaces its four parts and answeredAt together, so that a
 * running time goes on from the moment its seconds were told.
 */
import { actionTypes } from '@/core/actionTypes';
import { isRefused } from '@/core/api/answer';
import { ClockingStatus } from '@/core/codes';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type {
  ClockingButton,
  ClockingState,
  ClockingStatusRecord,
  ShiftDetailsKeys,
} from '@/core/state/clocking';
import type { LDR } from '@/core/state/records';

import type { ShiftTransferDetails } from './types';

const { CLOCKING, CLOCKING_SHIFT_TRANSFER } = actionTypes;

interface Answer<T> {
  payload: T;
  answeredAt: number;
}

/**
 * Takes its fields by name, so that others in the answer, such as Problems, don't get into the
 * state.
 */
const setStatus = (
  state: ClockingState,
  { payload: { Status, Roster, Timesheet, LDR }, answeredAt }: Answer<ClockingStatusRecord>,
) => ({ ...state, Status, Roster, Timesheet, LDR, answeredAt });

export const clockingReducer = injectReducer(initialState.clockingReducer, {
  [CLOCKING.GET_STATUS.SUCCESS]: setStatus,
  [CLOCKING.START_WORK.SUCCESS]: (state, action: Answer<ClockingStatusRecord>) => ({
    ...setStatus(state, action),
    isClockInUnclear: false,
  }),
  [CLOCKING.START_BREAK.SUCCESS]: setStatus,
  [CLOCKING.END_BREAK.SUCCESS]: setStatus,
  // The old Status stays, but without answeredAt it counts as unknown and the times stand still. A
  // failure while startWork is pressed leaves the clock-in unclear; a later GET_STATUS.SUCCESS
  // doesn't end that doubt, only START_WORK.SUCCESS or SETTLE_CLOCK_IN does.
  [CLOCKING.GET_STATUS.FAILURE]: (state, { error }: { error: Error }) => ({
    ...state,
    answeredAt: null,
    refusal: isRefused(error) ? error.message : null,
    isClockInUnclear: state.isClockInUnclear || state.pressed === 'startWork',
  }),
  [CLOCKING.SETTLE_CLOCK_IN]: { isClockInUnclear: false },
  // The next status tells all the rest.
  [CLOCKING.END_WORK.SUCCESS]: { Status: ClockingStatus.notWorking },
  [CLOCKING.SET_PRESSED]: (state, { payload }: { payload: ClockingButton | null }) => ({
    ...state,
    pressed: payload,
  }),
  [CLOCKING.CHANGE_DEFAULT_SHIFT_DETAILS]: (
    state,
    { payload }: { payload: { LDR: LDR; customShiftDetailsKeys: ShiftDetailsKeys } },
  ) => ({
    ...state,
    LDR: payload.LDR,
    customShiftDetailsKeys: payload.customShiftDetailsKeys,
    customShiftDetailsNames: payload.LDR,
  }),
});

export const clockingShiftTransferReducer = injectReducer(initialState.clockingShiftTransferReducer, {
  // Merges: a field that the payload leaves out keeps its value from an earlier shift, so what has
  // to go must be named, for instance as null.
  [CLOCKING_SHIFT_TRANSFER.GET_DATA.SUCCESS]: (
    state,
    { payload }: { payload: Partial<ShiftTransferDetails> },
  ) => ({ ...state, ...payload }),
  [CLOCKING_SHIFT_TRANSFER.CLEAR_DATA]: initialState.clockingShiftTransferReducer,
});
