import { actionTypes, type ActionType } from '@/core/actionTypes';
import { events, logEvent, screens } from '@/core/analytics';
import { loadList, send } from '@/core/api/answer';
import type { RequestAction } from '@/core/api/types';
import { underLoader } from '@/core/appActions';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { createLatest, type Latest } from '@/core/helpers/latest';
import type { ShiftBid } from '@/core/state/bids';
import type { RosterOffer } from '@/core/state/offers';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

const { BIDS, OFFERS, SET_ROSTER_DATE } = actionTypes;

interface Outcomes {
  SUCCESS: Extract<ActionType, `${string}.SUCCESS`>;
  FAILURE: Extract<ActionType, `${string}.FAILURE`>;
}

/** Stores only the newest answer; whoever asked gets their own, or nothing after a failure. */
const loadNewest =
  <T>(
    latest: Latest,
    request: RequestAction<T[]>,
    { SUCCESS, FAILURE }: Outcomes,
    name: string,
  ): AppThunk<Promise<T[] | undefined>> =>
  async (dispatch) => {
    const isLatest = latest.ask();
    try {
      const list = await dispatch(loadList(request));
      if (isLatest()) dispatch({ type: SUCCESS, [name]: list });
      return list;
    } catch (error) {
      if (isLatest()) dispatch({ type: FAILURE });
      ErrorExt.log(error);
      return undefined;
    }
  };

/** Never rejects: the pages show the outcome from the slice. */
const change = (
  request: RequestAction,
  { SUCCESS, FAILURE }: Outcomes,
  onOutcome?: (success: boolean) => AppThunk<unknown>,
): AppThunk<Promise<void>> =>
  underLoader(async (dispatch) => {
    const error = await dispatch(send(request)).then(
      () => null,
      (reason: unknown) => reason,
    );
    if (onOutcome) void dispatch(onOutcome(!error));
    if (error) ErrorExt.log(error);
    dispatch(error ? { type: FAILURE, error } : { type: SUCCESS });
  });

const offersQuery = createLatest();
const bidsQuery = createLatest();

export const getOffers = () =>
  loadNewest<RosterOffer>(offersQuery, requests.getOffers(), OFFERS.GET, 'offers');

export const acceptOffer = (guidKey: string, offerType: number) =>
  change(requests.acceptOffer(guidKey, offerType, { payload: offerType }), OFFERS.ACCEPT);

export const declineOffer = (guidKey: string) => change(requests.declineOffer(guidKey), OFFERS.DECLINE);

export const resetOffer = () => ({ type: OFFERS.RESET });

/** All shifts come in one answer. */
export const getBids = (take = 9999, skip = 0) =>
  loadNewest<ShiftBid>(bidsQuery, requests.getBids(take, skip), BIDS.GET_BIDS, 'bids');

export const placeBid = (guidKey: string) =>
  change(requests.placeBid(guidKey), BIDS.PLACE_BID, (success) =>
    logEvent(events.shiftBidSubmitted, { screen: screens.bids, success }),
  );

export const withdrawBid = (guidKey: string) => change(requests.withdrawBid(guidKey), BIDS.WITHDRAW_BID);

export const resetBid = () => ({ type: BIDS.RESET_BID });

/** Opens the offers or the bids of a day; without one the list of days. */
export const setRosterDate = (date: string | null = null) => ({ type: SET_ROSTER_DATE, date });
