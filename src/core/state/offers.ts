/*
 * State of the offered shifts: the list grouped by day, and separate loading, loaded and error
 * flags for listing, accepting and declining.
 */
import type { OpenShift } from './records';

export interface RosterOffer extends OpenShift {
  /** See `OfferType`. */
  OfferType: number;
  /**
   * Its day decides the key in `offersByDate`: a shift from Monday 22:00 to Tuesday 06:00 is
   * listed under Monday only.
   */
  DateTimeStart: string;
  DateTimeEnd: string;
}

export interface OffersState {
  isOffersListLoading: boolean;
  isOffersListLoaded: boolean;
  hasOffersListError: boolean;
  isOfferAcceptLoading: boolean;
  isOfferAcceptLoaded: boolean;
  hasOfferAcceptError: boolean;
  isOfferDeclineLoading: boolean;
  isOfferDeclineLoaded: boolean;
  hasOfferDeclineError: boolean;
  /** By the day on which they start, "YYYY-MM-DD". */
  offersByDate: Record<string, RosterOffer[]>;
  offersBadge: number;
  lastOfferType: number;
}

export const initialOffers = (): OffersState => ({
  isOffersListLoading: false,
  isOffersListLoaded: false,
  hasOffersListError: false,
  isOfferAcceptLoading: false,
  isOfferAcceptLoaded: false,
  hasOfferAcceptError: false,
  isOfferDeclineLoading: false,
  isOfferDeclineLoaded: false,
  hasOfferDeclineError: false,
  offersByDate: {},
  offersBadge: 0,
  lastOfferType: 0,
});
