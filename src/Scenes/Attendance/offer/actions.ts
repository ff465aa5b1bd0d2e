import { actionTypes } from '@/core/actionTypes';
import { loadList, send } from '@/core/api/answer';
import { askToRepeat, createTries, tellAtEnd } from '@/core/api/outcome';
import { perform, type Outcomes } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { createLatest } from '@/core/helpers/latest';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

import * as requests from './requests';

export { selectAllAvailableEmployees } from '@/navigation/featureActions';

const {
  GET_AVAILABLE_EMPLOYEES,
  GET_MORE_AVAILABLE_EMPLOYEES,
  REFRESH_AVAILABLE_EMPLOYEES,
  SEND_OFFER,
  TOGGLE_AVAILABLE_EMPLOYEE,
  CLEAR_AVAILABLE_EMPLOYEES,
} = actionTypes;

export const toggleAvailableEmployee = (employeeKey: string) => ({
  type: TOGGLE_AVAILABLE_EMPLOYEE,
  employeeKey,
});

export const clearAvailableEmployees = () => ({ type: CLEAR_AVAILABLE_EMPLOYEES });

export interface EmployeesQuery {
  rosterKey: requests.ShiftOfferPayload['RosterItemGuidKey'];
  startDate: requests.ShiftOfferPayload['DTRStart'];
  endDate: requests.ShiftOfferPayload['DTREnd'];
  take?: number;
  skip?: number;
}

const latestEmployees = createLatest();

/** Only the last request for employees counts, and only while its page is open. Resolves with whether they came. */
const listAction =
  (build: typeof requests.getAvailableEmployees, outcomes: Outcomes) =>
  (
    { rosterKey, startDate, endDate, take = 9999, skip = 0 }: EmployeesQuery,
    isWanted: () => boolean = () => true,
  ) => {
    const isLatest = latestEmployees.ask();
    return perform(
      outcomes,
      loadList(build(rosterKey, startDate, endDate, take, skip)),
      (payload) => ({ payload }),
      () => isLatest() && isWanted(),
    );
  };

export const getAvailableEmployees = listAction(requests.getAvailableEmployees, GET_AVAILABLE_EMPLOYEES);
export const getMoreEmployees = listAction(requests.getMoreAvailableEmployees, GET_MORE_AVAILABLE_EMPLOYEES);
export const refreshEmployees = listAction(requests.refreshAvailableEmployees, REFRESH_AVAILABLE_EMPLOYEES);

interface SendOfferQuery {
  offer: requests.ShiftOfferPayload;
  /** The planned shift itself is offered, not a copy of it. */
  useExistingRoster?: boolean;
}

/** By the shift that somebody is looked for: also with other times or for other people it is the same vacancy. */
const offers = createTries<requests.ShiftOfferPayload>(
  (earlier, next) => earlier.RosterItemGuidKey === next.RosterItemGuidKey,
);

/** The service can't be asked for offers, so only the manager can know whether one more is meant. */
const sendOnce =
  (request: RequestAction, isSentBefore: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { ttl_OfferAgain, msg_OfferAgain, msg_OfferMayBeOut } = screenTexts.Attendance;
    if (isSentBefore) {
      await askToRepeat(ttl_OfferAgain, msg_OfferAgain);
    }
    await dispatch(tellAtEnd(send({ ...request, isSilent: true }), msg_OfferMayBeOut));
  };

/**
 * Resolves with whether the offer is out; otherwise the person knows why not, or that it may be. `isWatched` tells
 * whether its page is still open. Never rejects.
 */
export const sendOffer =
  (
    { offer, useExistingRoster = false }: SendOfferQuery,
    isWatched?: () => boolean,
  ): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch({ type: SEND_OFFER.REQUEST });
    const build = useExistingRoster ? requests.createShiftUsingExistingOffer : requests.createNewShift;
    const request = build(ObjectExt.sanitise(offer));
    const work = offers.once(offer, (earlier) => sendOnce(request, earlier.length > 0), isWatched);
    return dispatch(perform(SEND_OFFER, work));
  };
