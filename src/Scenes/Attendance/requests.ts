/*
 * Describes the requests that read attendance: departments of a day, the shifts in them, the
 * details of one shift and the summary of a period. Nothing is sent here; each function returns
 * the action type, method, path and data. Most go through `get`, which puts the query together,
 * while the details are asked for by POST with the keys in the body.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import { timezoneOffset } from '@/core/dates';
import { UrlExt } from '@/core/helpers/UrlExt';
import type { AttendanceDepartment, AttendanceShift, AttendanceShiftDetails } from '@/core/state/attendance';
import type { DaySummary } from '@/core/state/records';

import { TABS } from './tabs';

type ReducerData = RequestAction['reducerData'];

/**
 * `reducerData` is added only when it was given; otherwise the request has no such field at all,
 * instead of one that is undefined.
 */
const get = <T>(
  type: RequestAction['type'],
  path: string,
  query: Record<string, string | number>,
  reducerData?: ReducerData,
): RequestAction<T> => ({
  type,
  method: HttpMethod.get,
  server: Server.kw,
  path: UrlExt.withQuery(path, query),
  ...(reducerData && { reducerData }),
});

/** `date` is the start of the day, as the service takes it. */
export const getAttendance = (date: string, status: number, reducerData?: ReducerData) =>
  get<AttendanceDepartment[]>(
    actionTypes.GET_ATTENDANCE.REQUEST,
    '/Attendance',
    { date, status, timezoneOffset: timezoneOffset() },
    reducerData,
  );

/**
 * The key becomes a part of the path and is encoded, as a slash in it would otherwise make another
 * path. The action type is a parameter because the same rows serve both the list of a department
 * and the details of a shift.
 */
const getRows = (
  type: RequestAction['type'],
  departmentGuidKey: string,
  query: Record<string, string | number>,
  reducerData?: ReducerData,
) =>
  get<AttendanceShift[]>(
    type,
    `/Attendance/${encodeURIComponent(departmentGuidKey)}`,
    { ...query, timezoneOffset: timezoneOffset() },
    reducerData,
  );

/**
 * `status` is one of the `TABS` values. `skip` counts rows, not pages: with a `take` of 20 the
 * third page begins at 40.
 */
export const getAttendanceByDepartment = (
  departmentGuidKey: string,
  date: string,
  status: number,
  take: number,
  skip: number,
  reducerData?: ReducerData,
) =>
  getRows(
    actionTypes.GET_ATTENDANCE_BY_DEPARTMENT.REQUEST,
    departmentGuidKey,
    { date, status, take, skip },
    reducerData,
  );

/** The service finds a shift by any of its keys; those that it lacks stay out. */
export const getAttendanceDetails = ({
  CheckInGuidKey,
  RosterItemGuidKey,
  TimesheetGuidKey,
}: Pick<
  AttendanceShift,
  'CheckInGuidKey' | 'RosterItemGuidKey' | 'TimesheetGuidKey'
>): RequestAction<AttendanceShiftDetails> => ({
  type: actionTypes.GET_ATTENDANCE_DETAILS.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Attendance/Details',
  body: { TimesheetGuidKey, CheckInGuidKey, RosterItemGuidKey },
});

/** All rows of the day and department in which a shift is. */
export const getRowsAround = (date: string, departmentGuidKey: string, isFromDashboard: boolean) =>
  getRows(actionTypes.GET_ATTENDANCE_DETAILS.REQUEST, departmentGuidKey, {
    date,
    status: TABS.ALL,
    take: 9999,
    skip: 0,
    // Each page has filters of its own.
    ...(isFromDashboard && { isFromDashboard: 'true' }),
  });

/**
 * The answer is a list in which each day carries its `Date`. The reducer keeps a record of
 * summaries, so the list has to be turned into one before it is stored.
 */
export const getSummary = (dateStart: string, dateEnd: string) =>
  get<(DaySummary & { Date: string })[]>(
    actionTypes.GET_ATTENDANCE_SUMMARY.REQUEST,
    '/Attendance/GetAttendanceSummary',
    { dateStart, dateEnd },
  );
