/*
 * Describes the editor's calls to the timesheet service as action objects; nothing is sent here.
 * One helper gives them their common shape, and the functions around it fill in type, method, path
 * and body, some adding a timeout or data for the reducer. Several of the types are those that the
 * editor's reducer handles to track loading, while storing and finding timesheets share a single
 * type.
 */
import { actionTypes } from '@/core/actionTypes';
import type { DownloadAction, RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import { c } from '@/core/constants';
import { UrlExt } from '@/core/helpers/UrlExt';
import type {
  AllowanceType,
  EmployeeDefaultHours,
  TimesheetAttachmentEntry,
  TimesheetAttachmentType,
} from '@/core/state/timesheetEditor';
import type { TimesheetListEntry } from '@/core/state/timesheets';
import { getAuthorisations, type AuthorisationsQuery } from '@/core/timesheets/requests';
import type { TimesheetPayload } from '@/core/timesheets/types';
import type { LocalFile } from '@/platform/files.types';

const { TIMESHEET_EDITOR } = actionTypes;

interface Coordinates {
  Latitude: number;
  Longitude: number;
}

export interface SignaturePayload {
  ApproverName: string;
  /** A PNG. */
  SignatureBase64: string;
  TimezoneOffset: number;
  Coordinates?: Coordinates;
}

/**
 * Unlike in the payload that is sent, the name can be null here, and so can the coordinates.
 */
export interface ApproverSignatureRecord {
  ApproverName: string | null;
  CollectedBy: string | null;
  /** In UTC. */
  LastEdit: string;
  /** A PNG, without what makes it an address. */
  SignatureBase64: string;
  Coordinates: Coordinates | null;
}

/**
 * Both keys can be undefined, but the day is required.
 */
export interface AllowanceTypeQuery {
  employeeId: string | undefined;
  roleId: string | undefined;
  /** As the service takes it. */
  date: string;
}

/** The entry as it was when its upload began. */
export interface AttachmentUpload {
  /**
   * The reducer finds the entry by this one's key, so it must be the key from before the answer.
   */
  attachment: TimesheetAttachmentEntry;
  /**
   * Its name becomes the entry's `FileName`, when the upload starts and again when it succeeds.
   */
  file: LocalFile;
}

/**
 * Without a body the action has no `body` property at all, since spreading undefined adds nothing.
 * `T` only tells callers the type of the answer; nothing checks it at run time.
 */
const request = <T>(
  type: RequestAction['type'],
  method: HttpMethod,
  path: string,
  body?: object,
): RequestAction<T> => ({ type, method, server: Server.kw, path, ...(body && { body }) });

/** No slice hears of these: they go on when their editor has closed, and must not cover the next one. */
const storing = TIMESHEET_EDITOR.STORE_ONCE.REQUEST;

/** With the key of a timesheet that an earlier try has stored, that one takes the payload. */
export const createNewTimesheet = (payload: TimesheetPayload, storedKey?: string) =>
  storedKey
    ? request(storing, HttpMethod.put, `/Timesheet/${storedKey}`, payload)
    : request(storing, HttpMethod.post, '/Timesheet', payload);

/** One's own, from the first day to the last. */
export const findOwnTimesheets = (firstDay: string, lastDay: string) =>
  request<TimesheetListEntry[]>(storing, HttpMethod.post, '/Timesheet/GetTimesheetsByDateRange', {
    Take: 9999,
    Skip: 0,
    DateFrom: `${firstDay}T00:00`,
    DateTo: `${lastDay}T23:59`,
  });

/** Those of a manager's employees. */
export const findTimesheets = (query: AuthorisationsQuery) => getAuthorisations(storing, query);

/**
 * The parameters are capitalised because their names become those of the query, so renaming one
 * changes the request. `Date` hides the global one in here. The form waits for this answer, which
 * has a time limit of its own.
 */
export const getEmployeeDefaultHours = (
  Date: string,
  EmployeeGuidKey: string,
  RevertToDefaultPeriod: boolean,
) => ({
  ...request<EmployeeDefaultHours>(
    TIMESHEET_EDITOR.GET_EMPLOYEE_DEFAULT_HOURS.REQUEST,
    HttpMethod.get,
    UrlExt.withQuery('/Timesheet/EmployeeDefaultHours', { Date, EmployeeGuidKey, RevertToDefaultPeriod }),
  ),
  timeoutMs: c.HELP_TIMEOUT,
});

/**
 * Translates the editor's names into those of the query, `roleId` into `roleGuidKey` for one.
 */
export const getAllowanceTypes = ({ employeeId, roleId, date }: AllowanceTypeQuery) =>
  request<AllowanceType[]>(
    TIMESHEET_EDITOR.GET_ALLOWANCE_TYPES.REQUEST,
    HttpMethod.get,
    UrlExt.withQuery('/Timesheet/AllowanceTypeList', {
      employeeGuidKey: employeeId,
      roleGuidKey: roleId,
      date,
    }),
  );

/**
 * Asks for the whole list; the reducer then leaves out types without a name.
 */
export const getAttachmentTypes = () =>
  request<TimesheetAttachmentType[]>(
    TIMESHEET_EDITOR.GET_ATTACHMENT_TYPES.REQUEST,
    HttpMethod.get,
    '/Timesheet/AttachmentTypeList',
  );

/**
 * The body is a function that makes the form data, so building the action doesn't need the file's
 * content yet. `reducerData` carries the upload along, because the reducer needs the entry's key
 * and the file's name, which the answer's type doesn't have.
 */
export const uploadTimesheetAttachment = (
  employeeGuidKey: string | null,
  body: () => Promise<FormData>,
  payload: AttachmentUpload,
): RequestAction<{ GuidKey?: string }> => ({
  ...request(
    TIMESHEET_EDITOR.UPLOAD_ATTACHMENT_FILE.REQUEST,
    HttpMethod.post,
    UrlExt.withQuery('/Timesheet/TimesheetAttachment', { employeeGuidKey }),
    body,
  ),
  isMultipart: true,
  reducerData: { payload },
});

/**
 * The editor's reducer notes only whether a download is running and doesn't keep the file.
 */
export const getTimesheetAttachment = (
  timesheetGuidKey: string,
  attachmentGuidKey: string,
  fileName: string,
): DownloadAction => ({
  ...request(
    TIMESHEET_EDITOR.FETCH_TIMESHEET_ATTACHMENT.REQUEST,
    HttpMethod.get,
    `/Timesheet/${timesheetGuidKey}/Attachment/${attachmentGuidKey}`,
  ),
  isBLOB: true,
  isMultipart: true,
  fileName,
  reducerData: { timesheetGuidKey, attachmentGuidKey, fileName },
});

/**
 * Reading and removing share this path and differ in the method. Saving has no key yet and posts
 * to the path above it.
 */
const toSignature = (timesheetGuidKey: string, guidKey: string) =>
  `/Timesheet/${timesheetGuidKey}/Signature/${guidKey}`;

/**
 * `Data` can be null even when the call succeeds, so look before reading from it.
 */
export const getSignature = (timesheetGuidKey: string, guidKey: string) =>
  request<{ Data: ApproverSignatureRecord | null }>(
    TIMESHEET_EDITOR.GET_SIGNATURE.REQUEST,
    HttpMethod.get,
    toSignature(timesheetGuidKey, guidKey),
  );

/**
 * The editor's reducer has no handler for this type; the form's own list is changed by other
 * actions, such as REMOVE_APPROVALS_SIGNATURE.
 */
export const removeSignature = (timesheetGuidKey: string, guidKey: string) =>
  request(
    TIMESHEET_EDITOR.REMOVE_SIGNATURE.REQUEST,
    HttpMethod.delete,
    toSignature(timesheetGuidKey, guidKey),
  );

/**
 * Needs the key of a timesheet, so a new one has to be stored before it can be signed.
 */
export const saveSignature = (timesheetGuidKey: string, body: SignaturePayload) =>
  request(
    TIMESHEET_EDITOR.SAVE_SIGNATURE.REQUEST,
    HttpMethod.post,
    `/Timesheet/${timesheetGuidKey}/Signature`,
    body,
  );
