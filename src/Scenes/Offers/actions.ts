import { actionTypes } from '@/core/actionTypes';
import { events, logEvent, screens } from '@/core/analytics';
import { loadList, send } from '@/core/api/answer';
import { perform, type Outcomes } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { underLoader } from '@/core/appActions';
import { createLatest } from '@/core/helpers/latest';
import type { ShiftBid } from '@/core/state/bids';
import type { RosterOffer } from '@/core/state/offers';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

const { BIDS, OFFERS, SET_ROSTER_DATE } = actionTypes;

/** Never rejects: the pages show the outcome from the slice. */
const change = (request: RequestAction, outcomes: Outcomes) => underLoader(perform(outcomes, send(request)));

const offersQuery = createLatest();
const bidsQuery = createLatest();

/** Resolves with its own answer, also when a newer one shows; with nothing after a failure. */
export const getOffers = (): AppThunk<Promise<RosterOffer[] | undefined>> => async (dispatch) => {
  const loading = dispatch(loadList(requests.getOffers()));
  const toFields = (offers: RosterOffer[]) => ({ offers });
  const isLoaded = await dispatch(perform(OFFERS.GET, () => loading, toFields, offersQuery.ask()));
  return isLoaded ? loading : undefined;
};

export const acceptOffer = (guidKey: string, offerType: number) =>
  change(requests.acceptOffer(guidKey, offerType, { payload: offerType }), OFFERS.ACCEPT);

export const declineOffer = (guidKey: string) => change(requests.declineOffer(guidKey), OFFERS.DECLINE);

export const resetOffer = () => ({ type: OFFERS.RESET });

/** All shifts come in one answer. */
export const getBids = (take = 9999, skip = 0) =>
  perform(
    BIDS.GET_BIDS,
    loadList(requests.getBids(take, skip)),
    (bids: ShiftBid[]) => ({ bids }),
    bidsQuery.ask(),
  );

export const placeBid =
  (guidKey: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const success = await dispatch(change(requests.placeBid(guidKey), BIDS.PLACE_BID));
    void dispatch(logEvent(events.shiftBidSubmitted, { screen: screens.bids, success }));
  };

export const withdrawBid = (guidKey: string) => change(requests.withdrawBid(guidKey), BIDS.WITHDRAW_BID);

export const resetBid = () => ({ type: BIDS.RESET_BID });

/** Opens the offers or the bids of a day; without one the list of days. */
export const setRosterDate = (date: string | null = null) => ({ type: SET_ROSTER_DATE, date });
