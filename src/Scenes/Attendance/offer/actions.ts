import { actionTypes } from '@/core/actionTypes';
import { loadList, send } from '@/core/api/answer';
import { perform, type Outcomes } from '@/core/api/perform';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { createLatest } from '@/core/helpers/latest';
import type { AppThunk } from '@/core/store';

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

/** Resolves with whether the offer is out; otherwise the person has been told why not. Never rejects. */
export const sendOffer =
  ({ offer, useExistingRoster = false }: SendOfferQuery): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch({ type: SEND_OFFER.REQUEST });
    const build = useExistingRoster ? requests.createShiftUsingExistingOffer : requests.createNewShift;
    return dispatch(perform(SEND_OFFER, send(build(ObjectExt.sanitise(offer)))));
  };
