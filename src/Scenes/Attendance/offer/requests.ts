/*
 * Describes the requests for offering a shift, without sending them. The three employee lists make
 * the same call and differ only in their action type, by which the reducer tells a first page, a
 * further page and a refresh apart. Sending uses one path for both kinds of offer, and the method
 * decides which kind it is.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import type { AvailableEmployee } from '@/core/state/attendance';

type Text = string | null | undefined;

/** A shift that looks for somebody. */
export interface ShiftOfferPayload {
  /** The planned shift that is offered, or of which a copy is. */
  RosterItemGuidKey: Text;
  LocationGuidKey?: Text;
  DepartmentGuidKey?: Text;
  RoleGuidKey?: Text;
  AreaGuidKey?: Text;
  EventGuidKey?: Text;
  FunctionGuidKey?: Text;
  DTRStart: Text;
  DTREnd: Text;
  /**
   * The break is given by its start and length, not its end: 02:00 to 02:30 is sent as 02:00 and
   * 30. Without a break it is null, with a length of 0.
   */
  DTRBreakStart: Text;
  /** In minutes. */
  Breaklength: number;
  Comments: Text;
  /** Who gets the offer; empty until they are chosen. */
  EmployeeGuidKeys: string[];
}

/**
 * Takes the action type first and returns the function that takes the shift and the page, so the
 * variants can't drift apart in path or body.
 */
const listRequest =
  (type: RequestAction['type']) =>
  (
    RosterItemGuidKey: Text,
    DTRStart: Text,
    DTREnd: Text,
    take: number,
    skip: number,
  ): RequestAction<AvailableEmployee[]> => ({
    type,
    method: HttpMethod.post,
    server: Server.kw,
    path: `/Attendance/ShiftOffer/EmployeeList?take=${take}&skip=${skip}`,
    body: { RosterItemGuidKey, DTRStart, DTREnd, SearchKey: '' },
  });

export const getAvailableEmployees = listRequest(actionTypes.GET_AVAILABLE_EMPLOYEES.REQUEST);
export const getMoreAvailableEmployees = listRequest(actionTypes.GET_MORE_AVAILABLE_EMPLOYEES.REQUEST);
export const refreshAvailableEmployees = listRequest(actionTypes.REFRESH_AVAILABLE_EMPLOYEES.REQUEST);

/**
 * POST offers a copy as a new shift.
 */
export const createNewShift = (body: object): RequestAction => ({
  type: actionTypes.CREATE_NEW_SHIFT.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Attendance/ShiftOffer',
  body,
});

/**
 * PUT offers the planned shift itself.
 */
export const createShiftUsingExistingOffer = (body: object): RequestAction => ({
  type: actionTypes.CREATE_SHIFT_USING_EXISTING_OFFER.REQUEST,
  method: HttpMethod.put,
  server: Server.kw,
  path: '/Attendance/ShiftOffer',
  body,
});
