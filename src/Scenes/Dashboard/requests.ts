/*
 * Describes the two GET requests of the dashboard as plain action objects; building one sends
 * nothing until it is dispatched. The summary comes back under the service's own field names,
 * which differ from the DashboardData that the reducer stores, so it has to be converted in
 * between.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { ALL_DEPARTMENTS } from '@/core/attendance/shifts';
import { HttpMethod, Server, type AttendanceSummarySection } from '@/core/codes';
import { UrlExt } from '@/core/helpers/UrlExt';
import type { AttendanceShift } from '@/core/state/attendance';

const { GET_SUMMARY, FETCH_ATTENDANCE_SUMMARY } = actionTypes.DASHBOARD;

/**
 * Each count can be missing or null, so it needs a default before it is added up.
 */
export interface AuthorisationCounts {
  NoShows?: number | null;
  Unauthorised?: number | null;
  Authorised?: number | null;
}

/** The counts of a day as the service sends them. */
export interface DashboardSummary {
  /**
   * The key is required but its value can be null, so check it before reading a count.
   */
  Attendance: {
    TotalRostered: number;
    NoStart: number;
    NonRostered: number;
    Working: number;
    LateStart: number;
    WorkingLateStart: number;
    WorkingRostered: number;
    WorkingNonRostered: number;
    FinishedLateStart: number;
    FinishedRostered: number;
    FinishedNonRostered: number;
    /** Older services don't have it. */
    TotalFinished?: number | null;
  } | null;
  /** Older services send one record. */
  Authorisation?: AuthorisationCounts | AuthorisationCounts[] | null;
  LeaveApprovalCount?: number | null;
}

export const getSummary = (): RequestAction<DashboardSummary> => ({
  type: GET_SUMMARY.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: '/Dashboard/Summary',
});

interface AttendanceSummaryQuery {
  /** The start of the day, as the service takes it. */
  date: string;
  status: AttendanceSummarySection;
  /**
   * Both numbers go into the query unchanged; no page number is turned into an offset here.
   */
  take: number;
  skip: number;
}

/**
 * The action carries no isRenewal, so dispatched as it is it makes the reducer empty the summary
 * and raise its loading flag.
 */
export const fetchAttendanceSummary = ({
  date,
  status,
  take,
  skip,
}: AttendanceSummaryQuery): RequestAction<AttendanceShift[]> => ({
  type: FETCH_ATTENDANCE_SUMMARY.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: UrlExt.withQuery(`/Attendance/${ALL_DEPARTMENTS}`, {
    date,
    status,
    take,
    skip,
    isFromDashboard: true,
  }),
});
