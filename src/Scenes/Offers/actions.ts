import { actionTypes } from '@/core/actionTypes';
import { events, logEvent, screens } from '@/core/analytics';
import { loadList, send } from '@/core/api/answer';
import { createTries, lookUp, orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform, type Outcomes } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { underLoader } from '@/core/appActions';
import { BidStatus, CalendarEventStatus, CalendarEventType, OfferType } from '@/core/codes';
import { lookIntoCalendar } from '@/core/common/calendar';
import { CrashReporter } from '@/core/crashReporter';
import { toDay, toServer } from '@/core/dates';
import { createLatest } from '@/core/helpers/latest';
import type { ShiftBid } from '@/core/state/bids';
import type { CalendarEvent } from '@/core/state/calendar';
import type { RosterOffer } from '@/core/state/offers';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

import * as requests from './requests';
import { findShift } from './selectors';

const { BIDS, OFFERS, SET_ROSTER_DATE } = actionTypes;

const offersQuery = createLatest();
const bidsQuery = createLatest();

/** Resolves with its own answer, also when a newer one shows; with nothing after a failure. */
export const getOffers = (): AppThunk<Promise<RosterOffer[] | undefined>> => async (dispatch) => {
  const loading = dispatch(loadList(requests.getOffers()));
  const toFields = (offers: RosterOffer[]) => ({ offers });
  const isLoaded = await dispatch(perform(OFFERS.GET, () => loading, toFields, offersQuery.ask()));
  return isLoaded ? loading : undefined;
};

/** The same request again: the service may refuse what it has done already, though only its answer was lost. */
const tries = createTries<string>((earlier, next) => earlier === next);

/**
 * Never rejects: the pages show the outcome from the slice. When the answer is lost, `isDone` looks for what became of
 * it, at the next try if need be; `unknown` is what to say when nothing tells. After every failure the list loads again:
 * mostly somebody else was faster.
 */
const change = (
  request: RequestAction,
  outcomes: Outcomes,
  isDone: AppThunk<Promise<boolean>>,
  reload: AppThunk<Promise<unknown>>,
  unknown?: string,
) =>
  underLoader(async (dispatch) => {
    const work = tries.once(
      JSON.stringify([request.method, request.path, request.body]),
      (earlier) => async () =>
        (earlier.length > 0 && (await dispatch(lookUp(isDone)).catch(CrashReporter.notifyDefect))) ||
        dispatch(orFindOut<unknown>(send({ ...request, isSilent: true }), isDone)),
    );
    const hasSucceeded = await dispatch(perform(outcomes, tellAtEnd(work, unknown)));
    if (!hasSucceeded) {
      void dispatch(lookUp(reload));
    }
    return hasSucceeded;
  });

/** An offer that is gone may be somebody else's shift by now; one's own stands in the calendar. */
const isAccepted =
  (offer: RosterOffer | undefined): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    if (!offer) {
      return false;
    }
    // At the same hours there may be another shift elsewhere.
    const toText = ({ DateTimeStart, DateTimeEnd, LDR }: RosterOffer | CalendarEvent) =>
      [toServer(DateTimeStart), toServer(DateTimeEnd), LDR?.Location, LDR?.Department, LDR?.Role].join();
    const day = toDay(offer.DateTimeStart);
    const events = await dispatch(lookIntoCalendar(day, day));
    return events.some(
      (event) =>
        (event.Type === CalendarEventType.roster || event.Type === CalendarEventType.rosterOffer) &&
        event.Status !== CalendarEventStatus.offered &&
        toText(event) === toText(offer),
    );
  };

const isOfferGone =
  (guidKey: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const offers = await dispatch(getOffers());
    return offers !== undefined && !offers.some(({ GuidKey }) => GuidKey === guidKey);
  };

export const acceptOffer =
  (guidKey: string, offerType: number): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    // By the time that the answer is lost, the list may have loaded again without it.
    const offer = findShift(getState().offersReducer.offersByDate, guidKey);
    const request = requests.acceptOffer(guidKey, offerType, { payload: offerType });
    // What a manager has to approve may not be in the calendar yet.
    const unknown = offerType === OfferType.roster ? undefined : screenTexts.OffersAndBids.msg_MayBeAccepted;
    return dispatch(change(request, OFFERS.ACCEPT, isAccepted(offer), getOffers(), unknown));
  };

export const declineOffer = (guidKey: string) =>
  change(requests.declineOffer(guidKey), OFFERS.DECLINE, isOfferGone(guidKey), getOffers());

export const resetOffer = () => ({ type: OFFERS.RESET });

/** All shifts come in one answer. */
export const getBids =
  (take = 9999, skip = 0): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      perform(
        BIDS.GET_BIDS,
        loadList(requests.getBids(take, skip)),
        (bids: ShiftBid[]) => ({ bids }),
        bidsQuery.ask(),
      ),
    );

const isBidPlaced =
  (guidKey: string, isPlaced: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isLoaded = await dispatch(getBids());
    const bid = findShift(getState().bidsReducer.bidsByDate, guidKey);
    return isLoaded && (bid?.Status === BidStatus.requested) === isPlaced;
  };

export const placeBid =
  (guidKey: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const success = await dispatch(
      change(requests.placeBid(guidKey), BIDS.PLACE_BID, isBidPlaced(guidKey, true), getBids()),
    );
    void dispatch(logEvent(events.shiftBidSubmitted, { screen: screens.bids, success }));
  };

export const withdrawBid = (guidKey: string) =>
  change(requests.withdrawBid(guidKey), BIDS.WITHDRAW_BID, isBidPlaced(guidKey, false), getBids());

export const resetBid = () => ({ type: BIDS.RESET_BID });

/** Opens the offers or the bids of a day; without one the list of days. */
export const setRosterDate = (date: string | null = null) => ({ type: SET_ROSTER_DATE, date });
