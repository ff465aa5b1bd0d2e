/*
 * Holds bids on open shifts, grouped by date. Listing, placing and withdrawing each have their own
 * loading, loaded and error flags, so a failed withdrawal leaves the state of the list alone.
 */
import type { BidStatus } from '@/core/codes';

import type { OpenShift } from './records';

/**
 * Adds the bid's status and the shift's start and end to the open shift.
 */
export interface ShiftBid extends OpenShift {
  Status: BidStatus;
  DTRStart: string;
  DTREnd: string;
}

export interface BidsState {
  isBidsListLoading: boolean;
  isBidsListLoaded: boolean;
  hasBidsListError: boolean;
  isBidPlacementLoading: boolean;
  isBidPlacementLoaded: boolean;
  hasBidPlacementError: boolean;
  isBidWithdrawalLoading: boolean;
  isBidWithdrawalLoaded: boolean;
  hasBidWithdrawalError: boolean;
  bidsByDate: Record<string, ShiftBid[]>;
}

export const initialBids = (): BidsState => ({
  isBidsListLoading: false,
  isBidsListLoaded: false,
  hasBidsListError: false,
  isBidPlacementLoading: false,
  isBidPlacementLoaded: false,
  hasBidPlacementError: false,
  isBidWithdrawalLoading: false,
  isBidWithdrawalLoaded: false,
  hasBidWithdrawalError: false,
  bidsByDate: {},
});
