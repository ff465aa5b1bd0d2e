/*
 * Keeps the store's state for offers, bids and the chosen day. Each kind of request has three
 * flags, for loading, loaded and failed, and a prepared set of them is put in place as its actions
 * arrive. Lists that come in are sorted and grouped by day before they are stored, which is the
 * shape that `ShiftList` and `findShift` read.
 */
import { actionTypes } from '@/core/actionTypes';
import { parse } from '@/core/dates';
import { injectReducer } from '@/core/reducer';
import { getListByDate } from '@/core/sharedFunctions';
import { initialState } from '@/core/state';
import type { ShiftBid } from '@/core/state/bids';
import type { RosterOffer } from '@/core/state/offers';

const { BIDS, OFFERS, SET_ROSTER_DATE, CLEAR_ROSTER_DATE } = actionTypes;

/** The flags of one kind of request: at most one of them is up. */
const flagsOf = <L extends string, D extends string, E extends string>(loading: L, loaded: D, error: E) => {
  // Called with one name, it raises that flag and lowers the other two; called with none, it
  // lowers all three. For example, `flags('isOffersListLoaded')` gives loading false, loaded true
  // and error false.
  const flags = (up?: L | D | E) =>
    ({ [loading]: up === loading, [loaded]: up === loaded, [error]: up === error }) as Record<
      L | D | E,
      boolean
    >;
  return { idle: flags(), loading: flags(loading), loaded: flags(loaded), failed: flags(error) };
};

/** The service sends them in no order. What has no day can't stand under one, and nobody could say yes to it. */
const byDay = <T extends object>(records: readonly T[], start: keyof T): Record<string, T[]> =>
  getListByDate(
    records
      .map((record) => ({ record, at: parse(record[start] as string).valueOf() }))
      .filter(({ at }) => !Number.isNaN(at))
      .sort((a, b) => a.at - b.at)
      .map(({ record }) => record),
    start,
  );

/**
 * The names must match the fields of the initial state, since they become its keys.
 */
const offersList = flagsOf('isOffersListLoading', 'isOffersListLoaded', 'hasOffersListError');
const acceptance = flagsOf('isOfferAcceptLoading', 'isOfferAcceptLoaded', 'hasOfferAcceptError');
const refusal = flagsOf('isOfferDeclineLoading', 'isOfferDeclineLoaded', 'hasOfferDeclineError');

export const offersReducer = injectReducer(initialState.offersReducer, {
  [OFFERS.GET.REQUEST]: offersList.loading,
  // The new record replaces the old one as a whole, so a day without offers disappears. Offers
  // whose start can't be parsed are dropped by `byDay` on the way.
  [OFFERS.GET.SUCCESS]: (state, { offers }: { offers: RosterOffer[] }) => ({
    ...state,
    ...offersList.loaded,
    offersByDate: byDay(offers, 'DateTimeStart'),
  }),
  [OFFERS.GET.FAILURE]: offersList.failed,
  // The type is noted at the request because the success modal picks its text by it later. Entries
  // that take data from the action are functions and spread the state themselves.
  [OFFERS.ACCEPT.REQUEST]: (state, { payload }: { payload: number }) => ({
    ...state,
    ...acceptance.loading,
    lastOfferType: payload,
  }),
  [OFFERS.ACCEPT.SUCCESS]: acceptance.loaded,
  [OFFERS.ACCEPT.FAILURE]: acceptance.failed,
  [OFFERS.DECLINE.REQUEST]: refusal.loading,
  [OFFERS.DECLINE.SUCCESS]: refusal.loaded,
  [OFFERS.DECLINE.FAILURE]: refusal.failed,
  [OFFERS.RESET]: { ...acceptance.idle, ...refusal.idle },
  // Touches the badge alone; the number doesn't come from `offersByDate`.
  [OFFERS.SET_BADGE]: (state, { badge }: { badge: number }) => ({ ...state, offersBadge: badge }),
});

const bidsList = flagsOf('isBidsListLoading', 'isBidsListLoaded', 'hasBidsListError');
const placement = flagsOf('isBidPlacementLoading', 'isBidPlacementLoaded', 'hasBidPlacementError');
const withdrawal = flagsOf('isBidWithdrawalLoading', 'isBidWithdrawalLoaded', 'hasBidWithdrawalError');

/**
 * Same pattern as for offers, with placing and withdrawing in the roles of accepting and
 * declining. The reset lowers the flags of both and names none of the list's, so the loaded bids
 * are not affected by it.
 */
export const bidsReducer = injectReducer(initialState.bidsReducer, {
  [BIDS.GET_BIDS.REQUEST]: bidsList.loading,
  // Bids are grouped by `DTRStart`, where offers use `DateTimeStart`. Each success replaces the
  // earlier bids, so a second portion would not be added to the first.
  [BIDS.GET_BIDS.SUCCESS]: (state, { bids }: { bids: ShiftBid[] }) => ({
    ...state,
    ...bidsList.loaded,
    bidsByDate: byDay(bids, 'DTRStart'),
  }),
  [BIDS.GET_BIDS.FAILURE]: bidsList.failed,
  [BIDS.PLACE_BID.REQUEST]: placement.loading,
  [BIDS.PLACE_BID.SUCCESS]: placement.loaded,
  [BIDS.PLACE_BID.FAILURE]: placement.failed,
  [BIDS.WITHDRAW_BID.REQUEST]: withdrawal.loading,
  [BIDS.WITHDRAW_BID.SUCCESS]: withdrawal.loaded,
  [BIDS.WITHDRAW_BID.FAILURE]: withdrawal.failed,
  [BIDS.RESET_BID]: { ...placement.idle, ...withdrawal.idle },
});

export const rosterReducer = injectReducer(initialState.rosterReducer, {
  // Null means that no day is open, the same state that `CLEAR_ROSTER_DATE` sets.
  [SET_ROSTER_DATE]: (state, { date }: { date: string | null }) => ({ ...state, selectedRosterDate: date }),
  [CLEAR_ROSTER_DATE]: { selectedRosterDate: null },
});
