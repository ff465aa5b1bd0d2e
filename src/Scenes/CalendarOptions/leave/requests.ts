/*
 * Describes the calls to the leave service as plain action objects and gives the shapes of what
 * goes out and comes back. Nothing is sent here: a caller dispatches the object, and its REQUEST
 * type ties it to the SUCCESS and FAILURE handlers of the reducer. Reads go through one helper
 * that puts the parameters in the query, while saving and uploading carry a body.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server, type LeaveRequestAction, type LeaveRequestHoursSourceType } from '@/core/codes';
import { UrlExt } from '@/core/helpers/UrlExt';
import type { LeaveHoursSource, LeaveShiftType } from '@/core/state/leaveRequest';
import type { ServerProblem } from '@/core/state/records';

const { LEAVE_REQUEST } = actionTypes;
/**
 * Saving posts to this path itself and cancelling deletes on it; most reads add a segment.
 */
const ROOT = '/Availability/LeaveRequest';
export const ATTACHMENTS = `${ROOT}/Attachment`;

export interface LeaveRequestRecord {
  ShiftTypeGuidKey: string;
  LeaveHoursSourceType: LeaveRequestHoursSourceType;
  DateTimeStart: string;
  DateTimeEnd: string;
  /**
   * Minutes here, hours in the slice: the reducer divides by 60 when it takes the record over.
   */
  TotalMinutes: number;
  Action: LeaveRequestAction;
  Comments?: string | null;
  IsCancellationRequested?: boolean | null;
  Attachments?:
    | {
        AttachmentGuidKey: string;
        Name: string;
        Extension: string;
        AttachmentTypeGuidKey: string;
        AttachmentTypeName: string;
      }[]
    | null;
}

export interface LeaveHoursResult {
  RequestedHours: number | null;
  /** Of all requests of the type, this one included. Older services leave it out, and the balance is not theirs to tell. */
  TotalRequestedHours?: number;
  AvailableHours?: number;
  IsBalanceHidden?: boolean;
}

/**
 * Names differ from the record that is read back: one moment is split into a day and a time field,
 * and the file key is FileGuidKey instead of AttachmentGuidKey. The local key of an attachment
 * entry has no place here.
 */
export interface LeaveRequestPayload {
  EmployeeGuidKey: string | null;
  ShiftTypeGuidKey: string | null;
  LeaveHoursSourceType: LeaveRequestHoursSourceType | null;
  /** Day and time carry the same text: the service takes its part of each. */
  DateStart: string | null;
  TimeStart: string | null;
  DateEnd: string | null;
  TimeEnd: string | null;
  Comments: string;
  ProblemsToOverride: readonly ServerProblem[];
  Attachments: {
    FileGuidKey: string;
    FileName: string;
    Extension: string;
    AttachmentTypeGuidKey: string;
  }[];
}

/**
 * Null is allowed because employee, type, source and dates may not be chosen yet when a query is
 * built.
 */
type Value = string | number | null;

/**
 * T is the type of the answer and can't be inferred from the arguments, so each caller names it.
 */
const get = <T>(
  type: RequestAction['type'],
  path: string,
  query: Record<string, Value> = {},
): RequestAction<T> => ({
  type,
  method: HttpMethod.get,
  server: Server.kw,
  path: UrlExt.withQuery(path, query),
});

export const getShiftTypes = (employeeGuidKey: Value, startDate: Value) =>
  get<LeaveShiftType[]>(LEAVE_REQUEST.GET_SHIFT_TYPES.REQUEST, `${ROOT}/ShiftTypes`, {
    employeeGuidKey,
    startDate,
  });

export const getSourceTypes = (employeeGuidKey: Value, startDate: Value, endDate: Value) =>
  get<LeaveHoursSource[]>(LEAVE_REQUEST.GET_SOURCE_TYPES.REQUEST, `${ROOT}/SourceTypes`, {
    employeeGuidKey,
    startDate,
    endDate,
  });

/**
 * The query names start with a capital here, unlike those of the two calls above. The arguments
 * are positional and share one type, so the compiler won't notice two that are swapped.
 */
export const getHours = (
  employeeGuidKey: Value,
  shiftTypeGuidKey: Value,
  leaveHoursSourceType: Value,
  dateTimeStart: Value,
  dateTimeEnd: Value,
) =>
  get<LeaveHoursResult>(LEAVE_REQUEST.GET_HOURS.REQUEST, `${ROOT}/Hours`, {
    EmployeeGuidKey: employeeGuidKey,
    ShiftTypeGuidKey: shiftTypeGuidKey,
    LeaveHoursSourceType: leaveHoursSourceType,
    DateTimeStart: dateTimeStart,
    DateTimeEnd: dateTimeEnd,
  });

/**
 * The key is part of the path, not of the query, so it must not be empty: that would leave just
 * the root with a slash.
 */
export const getRequest = (guidKey: string) =>
  get<LeaveRequestRecord>(LEAVE_REQUEST.GET.REQUEST, `${ROOT}/${guidKey}`);

/**
 * An answer can still list Problems. ProblemsToOverride in the body carries problems of the same
 * type back to the service.
 */
export const save = (body: LeaveRequestPayload): RequestAction<{ Problems?: ServerProblem[] | null }> => ({
  type: LEAVE_REQUEST.SAVE.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: ROOT,
  body,
});

/** Both are days: the service cancels by them, whatever the status of the leave. */
export const cancel = (employeeGuidKey: Value, startDate: string, endDate: string): RequestAction => ({
  type: LEAVE_REQUEST.CANCEL.REQUEST,
  method: HttpMethod.delete,
  server: Server.kw,
  path: UrlExt.withQuery(ROOT, { employeeGuidKey, startDate, endDate }),
});

/**
 * Lives outside the leave path, under the common lists.
 */
export const getAttachmentTypes = () =>
  get<{ GuidKey: string; Name: string }[]>(
    LEAVE_REQUEST.GET_ATTACHMENT_TYPES.REQUEST,
    '/Common/AttachmentTypeList',
  );

/**
 * The body is a function, so the form data is built only when it is called. reducerData holds the
 * file name and the local key of the entry, the two fields that the reducer's handler for the
 * start of an upload reads.
 */
export const uploadAttachment = (
  body: () => Promise<FormData>,
  reducerData: { name: string; guidKey: string },
): RequestAction<{ GuidKey?: string }> => ({
  type: LEAVE_REQUEST.UPLOAD_ATTACHMENT.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: ATTACHMENTS,
  isMultipart: true,
  body,
  reducerData,
});
