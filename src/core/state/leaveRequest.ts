/*
 * State of the one leave request that is being made or viewed: its choices, dates, hours,
 * attachments and the service's questions. The selections keep only keys, and the entries with
 * their names and hours stay in `shiftTypes` and `sourceTypes`. The hours start at 0, which alone
 * doesn't show whether a look-up has succeeded.
 */
import type { LeaveRequestAction, LeaveRequestHoursSourceType } from '@/core/codes';

import type { AttachmentEntry, ServerProblem } from './records';

export interface LeaveShiftType {
  ShiftTypeGuidKey: string;
  Name: string;
  /**
   * The type's own hours, which count when `HasShiftTypeOverride` is left out; that case is
   * undefined, not false, so a plain truth test would mix the two.
   */
  RequestedHours?: number;
  AvailableHours?: number;
  TotalHours?: number;
  IsBalanceHidden?: boolean;
  /** Older services leave it out; the type then carries its own hours. */
  HasShiftTypeOverride?: boolean;
}

export interface LeaveHoursSource {
  Key: LeaveRequestHoursSourceType;
  Value: string;
}

export interface LeaveRequestState {
  /** Null while a new request is made. */
  guidKey: string | null;
  selectedShiftTypeGuid: string | null;
  selectedSourceTypeKey: LeaveRequestHoursSourceType | null;
  /** "YYYY-MM-DDTHH:mm". */
  startDate: string | null;
  endDate: string | null;
  action: LeaveRequestAction | null;
  shiftTypes: LeaveShiftType[];
  sourceTypes: LeaveHoursSource[];
  /**
   * Each one's `Response` is null until it is answered with one of its `PossibleResponses`.
   */
  problems: ServerProblem[];
  attachments: AttachmentEntry[];
  totalRequestedHours: number;
  availableHours: number;
  requestedHours: number;
  isBalanceHidden: boolean;
  /** Why the last look-up of the hours failed; empty when it didn't. */
  hoursError: string;
  hasSubmittedLeaveRequest: boolean;
  hasCancelledLeaveRequest: boolean;
  isCancellationRequested: boolean;
  comment: string;
}

export const initialLeaveRequest = (): LeaveRequestState => ({
  guidKey: null,
  selectedShiftTypeGuid: null,
  selectedSourceTypeKey: null,
  startDate: null,
  endDate: null,
  action: null,
  shiftTypes: [],
  sourceTypes: [],
  problems: [],
  attachments: [],
  totalRequestedHours: 0,
  availableHours: 0,
  requestedHours: 0,
  isBalanceHidden: false,
  hoursError: '',
  hasSubmittedLeaveRequest: false,
  hasCancelledLeaveRequest: false,
  isCancellationRequested: false,
  comment: '',
});
