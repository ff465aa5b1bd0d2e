/*
 * Describes the calls to the leave request service as plain data: the type to dispatch, the
 * method, the path and the body. Nothing is sent from here. The list is read in pages with GET,
 * the details with POST, and a decision goes out with PATCH.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import { timezoneOffset } from '@/core/dates';
import { UrlExt } from '@/core/helpers/UrlExt';
import type {
  LeaveApprovalEntry,
  LeaveConfirmPayload,
  LeaveDetailsRecord,
  LeaveRequestsQuery,
} from '@/core/state/approvals';
import type { ServerProblem } from '@/core/state/records';

const ROOT = '/LeaveRequest';
export const ATTACHMENTS = `${ROOT}/Attachment`;

/** A shorter page is the last one. */
export const PAGE_SIZE = 20;

/**
 * Both list calls share this and differ only in type and skip. The month counts from 1, as
 * buildLeaveRequestsQuery has already added one, and month and year are undefined when all are
 * shown.
 */
const getList = (
  type: RequestAction['type'],
  { isProcessed, month, year, isFromDashboard }: LeaveRequestsQuery,
  skip: number,
): RequestAction<LeaveApprovalEntry[]> => ({
  type,
  method: HttpMethod.get,
  server: Server.kw,
  path: UrlExt.withQuery(ROOT, {
    take: PAGE_SIZE,
    skip,
    isProcessed,
    timezoneOffset: timezoneOffset(),
    month,
    year,
    isFromDashboard,
  }),
});

/**
 * The query travels along in reducerData, because the reducer stores it as askedQuery when the
 * request starts.
 */
export const fetchLeaveRequests = (query: LeaveRequestsQuery) => ({
  ...getList(actionTypes.REFRESH_LEAVE_REQUESTS.REQUEST, query, 0),
  reducerData: { query },
});

/**
 * With pages of 20, a skip of 20 asks for rows 21 to 40.
 */
export const fetchMoreLeaveRequests = (query: LeaveRequestsQuery, skip: number) =>
  getList(actionTypes.FETCH_MORE_LEAVE_REQUESTS.REQUEST, query, skip);

/** The details as the service sends them. */
export type LeaveDetailsAnswer = Partial<Omit<LeaveDetailsRecord, 'Attachments'>> & {
  /**
   * May be missing or null, and its entries have other fields than those in the store, so they
   * need converting first.
   */
  Attachments?:
    | {
        ContentGuidKey: string;
        Name: string;
        Extension: string;
        AttachmentTypeGuidKey: string;
        AttachmentTypeName: string;
      }[]
    | null;
};

export const fetchLeaveDetails = (LeaveRequestGuidKeys: string[]): RequestAction<LeaveDetailsAnswer> => ({
  type: actionTypes.FETCH_LEAVE_DETAILS.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: `${ROOT}/Details`,
  body: { LeaveRequestGuidKeys },
});

/**
 * Success and Problems can both be absent, and Problems can be null, so a caller has to allow for
 * each.
 */
export const confirmLeaveRequest = (
  payload: LeaveConfirmPayload,
  ProblemsToOverride: ServerProblem[],
): RequestAction<{ Success?: boolean; Problems?: Partial<ServerProblem>[] | null }> => ({
  type: actionTypes.CONFIRM_LEAVE_REQUEST.REQUEST,
  method: HttpMethod.patch,
  server: Server.kw,
  path: `${ROOT}/Confirm`,
  body: { ...payload, ProblemsToOverride },
});
