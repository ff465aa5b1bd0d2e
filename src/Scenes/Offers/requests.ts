/*
 * Builds the actions that describe the calls for offers and bids: method, path and, where needed,
 * a body. Nothing is sent here; the functions return plain objects. Their types are the REQUEST
 * types that the reducers answer by raising a loading flag.
 */
import { actionTypes, type ActionType } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import { timezoneOffset } from '@/core/dates';
import type { ShiftBid } from '@/core/state/bids';
import type { RosterOffer } from '@/core/state/offers';

const { BIDS, OFFERS } = actionTypes;

/**
 * `rest` is spread last, so calls without it carry neither a `body` nor a `reducerData` key.
 */
const request = <T>(
  type: ActionType,
  method: RequestAction['method'],
  path: string,
  rest?: Pick<RequestAction, 'body' | 'reducerData'>,
): RequestAction<T> => ({ type, method, server: Server.kw, path, ...rest });

export const getOffers = () =>
  request<RosterOffer[]>(OFFERS.GET.REQUEST, HttpMethod.post, '/Roster/GetRosterOffers');

/**
 * `reducerData` stays outside the body, next to it in the action.
 */
export const acceptOffer = (
  RosterOfferGuidKey: string,
  OfferType: number,
  reducerData: Record<string, unknown>,
) =>
  request(OFFERS.ACCEPT.REQUEST, HttpMethod.post, '/Roster/ConfirmOffer', {
    body: { RosterOfferGuidKey, OfferType },
    reducerData,
  });

export const declineOffer = (RosterOfferGuidKey: string) =>
  request(OFFERS.DECLINE.REQUEST, HttpMethod.post, '/Roster/DeclineOffer', { body: { RosterOfferGuidKey } });

/** The service takes the dates of a range too, as the word "null" for all days. */
export const getBids = (take: number, skip: number) =>
  request<ShiftBid[]>(
    BIDS.GET_BIDS.REQUEST,
    HttpMethod.get,
    `/Roster/ShiftBid?StartDate=null&EndDate=null&Take=${take}&Skip=${skip}&TimezoneOffset=${timezoneOffset()}`,
  );

/**
 * Encoding keeps the key one segment of the path: a "/" in it would become "%2F".
 */
export const placeBid = (guidKey: string) =>
  request(BIDS.PLACE_BID.REQUEST, HttpMethod.post, `/Roster/ShiftBid/${encodeURIComponent(guidKey)}`);

/**
 * Same path as for placing a bid; the method alone makes the difference.
 */
export const withdrawBid = (guidKey: string) =>
  request(BIDS.WITHDRAW_BID.REQUEST, HttpMethod.delete, `/Roster/ShiftBid/${encodeURIComponent(guidKey)}`);
