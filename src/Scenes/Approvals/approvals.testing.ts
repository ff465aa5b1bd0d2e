/*
 * Builds rows of the list and signs a person in to the shared store for tests. The slices are
 * imported for their side effect alone.
 */
import '@/slices';

import type { LeaveApprovalEntry } from '@/core/state/approvals';
import { store } from '@/core/store';

/**
 * `changes` is spread last and so wins; rows built with the same name share their keys.
 */
export const request = (
  EmployeeName: string,
  changes: Partial<LeaveApprovalEntry> = {},
): LeaveApprovalEntry => ({
  LeaveRequestGuidKeys: [`leave of ${EmployeeName}`],
  EmployeeGuidKey: `key of ${EmployeeName}`,
  EmployeeName,
  EmployeeCode: 'H-1',
  HasAvatar: false,
  ShiftType: 'Annual leave',
  StartTime: '2024-03-06T08:00',
  EndTime: '2024-03-07T17:30',
  Action: 'REQUESTED',
  ...changes,
});

/** A whole page, so that there may be more. */
export const pageOf = (name: string) => Array.from({ length: 20 }, () => request(name));

export function enterCompany() {
  store.dispatch({ type: 'CLEAR_INITIAL_DATA' });
  // Written straight into the state, after the reset has been dispatched; no subscriber hears of
  // it.
  Object.assign(store.getState().userReducer, { sessionToken: 'token', guidKey: 'key of Mia' });
}
