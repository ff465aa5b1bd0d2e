/*
 * Holds the shift that the service proposes for a transfer, with its times and work details. The
 * first value is null throughout, so it reads the same as an answer that proposes no shift.
 */
import type { ReferenceItem } from './records';

export interface ClockingShiftTransferState {
  /** Null when the service proposes no shift. */
  RosterItemGuidKey: string | null;
  DTRStart: string | null;
  DTREnd: string | null;
  Location: ReferenceItem | null;
  Department: ReferenceItem | null;
  Role: ReferenceItem | null;
  ShiftType: ReferenceItem | null;
  Area: ReferenceItem | null;
  Event: ReferenceItem | null;
  Function: ReferenceItem | null;
}

export const initialClockingShiftTransfer = (): ClockingShiftTransferState => ({
  RosterItemGuidKey: null,
  DTRStart: null,
  DTREnd: null,
  Location: null,
  Department: null,
  Role: null,
  ShiftType: null,
  Area: null,
  Event: null,
  Function: null,
});
