/*
 * Translates between the roster calls of the app and the rules for offers and bids, which are kept
 * elsewhere. Offers are made to one employee, while open shifts are listed for the whole company
 * and show whether the caller has bid. Both share describe for the details of the work.
 */
import { BidStatus } from '../../src/core/codes';
import { detailsOf, placeNames } from '../data/workDetails';
import { refreshBadges } from '../messages';
import { acceptOffer, biddableShifts, declineOffer, offersTo, setBid, type Work } from '../offers';
import { count, filledText, number, read } from '../read';
import { tenant, type EmployeeCall } from '../router';

/** What offers and open shifts have in common, in the words of the service. */
const describe = ({ companyId, keys, breakStart, breakEnd, comments }: Work) => {
  // Area, event and function may be missing from the work; each then becomes null.
  const details = detailsOf(companyId, keys);
  return {
    RosterBreakStart: breakStart,
    RosterBreakEnd: breakEnd,
    LDR: placeNames(details),
    Area: details.Area?.Name ?? null,
    Event: details.Event?.Name ?? null,
    Function: details.Function?.Name ?? null,
    Comments: comments,
  };
};

/**
 * Shift times are kept to the minute, so ':00' adds the seconds: '09:30' ends as '09:30:00'.
 */
const listOffers = ({ employee }: EmployeeCall) =>
  offersTo(employee.GuidKey).map(({ shift, offer }) => ({
    GuidKey: offer.GuidKey,
    OfferType: offer.type,
    DateTimeStart: `${shift.start}:00`,
    DateTimeEnd: `${shift.end}:00`,
    ...describe(shift),
  }));

const listBids = ({ company, employee, query }: EmployeeCall) => {
  // Skip 20 and Take 10 give the shifts from the 21st to the 30th.
  const { Take, Skip } = read(query, { Take: count, Skip: count });
  return biddableShifts(company.id)
    .slice(Skip, Skip + Take)
    .map((shift) => ({
      GuidKey: shift.GuidKey,
      Status: shift.bids.includes(employee.GuidKey) ? BidStatus.requested : BidStatus.none,
      DTRStart: `${shift.start}:00`,
      DTREnd: `${shift.end}:00`,
      ...describe(shift),
    }));
};

/**
 * Makes both bid handlers: POST passes true to place a bid, DELETE false to withdraw it.
 */
const changeBid =
  (isPlaced: boolean) =>
  ({ company, employee, params }: EmployeeCall) => {
    setBid(company.id, employee.GuidKey, params.key ?? '', isPlaced);
    return { Success: true };
  };

export const offerRoutes = [
  tenant('POST /Roster/GetRosterOffers', listOffers),
  tenant('POST /Roster/ConfirmOffer', ({ employee, body }) => {
    const asked = read(body, { RosterOfferGuidKey: filledText, OfferType: number });
    // acceptOffer returns the employees concerned, and each gets fresh badges; declining refreshes
    // only the caller's.
    acceptOffer(employee.GuidKey, asked.RosterOfferGuidKey).forEach(refreshBadges);
    return { Success: true };
  }),
  tenant('POST /Roster/DeclineOffer', ({ employee, body }) => {
    declineOffer(employee.GuidKey, read(body, { RosterOfferGuidKey: filledText }).RosterOfferGuidKey);
    refreshBadges(employee.GuidKey);
    return { Success: true };
  }),
  tenant('GET /Roster/ShiftBid', listBids),
  tenant('POST /Roster/ShiftBid/:key', changeBid(true)),
  tenant('DELETE /Roster/ShiftBid/:key', changeBid(false)),
];
