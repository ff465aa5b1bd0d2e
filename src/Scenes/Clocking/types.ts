import type { ClockingShiftTransferState } from '@/core/state/clockingShiftTransfer';

/** The shift that a transfer leads to, or the details chosen for the next clock-in. */
export type ShiftTransferDetails = ClockingShiftTransferState;

/** The work details of a shift. */
export type ShiftDetails = Omit<ShiftTransferDetails, 'RosterItemGuidKey' | 'DTRStart' | 'DTREnd'>;

/** What a person changed in the form; null is a detail that was emptied. */
export type ShiftDetailsSelection = Partial<ShiftDetails>;
