/*
 * Builds the actions of the timesheet editor: plain ones that change the form in
 * `timesheetEditorReducer`, and thunks that load, store, upload and sign through the API. Loads
 * that can overtake one another take a ticket from a `createLatest` counter and write to the state
 * only while it is the newest, often with a second check that the same timesheet, employee or
 * signature is still there. Storing is exclusive through `isStoring`. Signatures go furthest: when
 * an answer is lost, the list is read again and its keys are compared, so that a repeated press
 * doesn't store a second one.
 */
import { Keyboard } from 'react-native';

import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { analyticsActions } from '@/core/analytics';
import { asList, load, loadFile, loadList, loadRecord, refuse, send } from '@/core/api/answer';
import { ApiError } from '@/core/api/errors';
import { createTries, lookUp, orFindOut, tellAtEnd } from '@/core/api/outcome';
import { perform, type Outcomes } from '@/core/api/perform';
import type { RequestAction } from '@/core/api/types';
import { FilterType, type LeaveTypeFilter, type UserType } from '@/core/codes';
import * as lists from '@/core/common/requests';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { DateTimeHelper, parseUtc, timezoneOffset, toServer } from '@/core/dates';
import { toUploadForm, viewFile } from '@/core/files';
import { FileExt } from '@/core/helpers/FileExt';
import { createLatest } from '@/core/helpers/latest';
import type { RootState } from '@/core/state';
import type { FilterEmployee, ReferenceItem } from '@/core/state/records';
import type {
  AllowanceEntry,
  ApproverSignature,
  EmployeeDefaultHours,
  SelectedDetails,
  TimesheetAttachmentEntry,
  TimesheetAttachmentType,
  TimesheetBreak,
  TimesheetSignatureEntry,
} from '@/core/state/timesheetEditor';
import type { AppThunk } from '@/core/store';
import { loadTimesheet, setTimesheetData } from '@/core/timesheets/actions';
import { collectData } from '@/core/timesheets/payload';
import { timesheetRequest } from '@/core/timesheets/requests';
import { saveTimesheet } from '@/core/timesheets/saving';
import { getShift } from '@/core/timesheets/times';
import type { TimesheetPayload, TimesheetRecord } from '@/core/timesheets/types';
import { screenTexts } from '@/localisation/l';
import type { Position } from '@/platform/location.types';

import { createOnce, type Visit } from './creation';
import * as requests from './requests';
import { hasNewFilesOnly, withOthersChanges } from './saving';
import { getBreakSeconds } from './times';

const { TIMESHEET_EDITOR, GET_DETAILS_VALUES } = actionTypes;

// What the form holds

/** Empties the work details too. */
export const setEmployee = (employee: Partial<FilterEmployee>) => ({
  type: actionTypes.SET_EMPLOYEE,
  employee,
});
export const setStartTime = (startTime: string) => ({ type: actionTypes.SET_START_TIME, startTime });
export const setEndDay = (endDay: string) => ({ type: actionTypes.SET_END_DAY, endDay });
export const setEndTime = (endTime: string) => ({ type: actionTypes.SET_END_TIME, endTime });

/** The end day goes along. */
export const setStartDay =
  (startDay: string): AppThunk =>
  (dispatch) => {
    dispatch({ type: actionTypes.SET_START_DAY, startDay });
    dispatch(setEndDay(startDay));
  };

export const setPaidStatus = (isPaid: boolean) => ({ type: actionTypes.SET_PAID_STATUS, isPaid });
export const setLockedStatus = (isLocked: boolean) => ({ type: actionTypes.SET_LOCKED_STATUS, isLocked });
export const setAuthorisedStatus = (isAuthorised: boolean) => ({
  type: actionTypes.SET_AUTHORISED_STATUS,
  isAuthorised,
});
export const setComment = (comment: string) => ({ type: actionTypes.SET_COMMENT, comment });

/** Null empties a detail. */
export const updateSelectedDetails = (details: SelectedDetails) => ({
  type: actionTypes.UPDATE_SELECTED_DETAILS,
  details,
});

export const clearTimesheetDetailsSearchQuery = () => ({
  type: TIMESHEET_EDITOR.CLEAR_TIMESHEET_DETAILS_SEARCH_QUERY,
});

export const addBreak = (newBreak: TimesheetBreak) => ({ type: actionTypes.ADD_BREAK, newBreak });
export const removeBreak = (breakId: string | undefined) => ({ type: actionTypes.REMOVE_BREAK, breakId });
export const updateBreaks = (breaks: TimesheetBreak[]) => ({ type: actionTypes.UPDATE_BREAKS, breaks });
export const clearBreaks = () => ({ type: actionTypes.CLEAR_BREAKS });

/** Changes one break. Other times give it another length, which is what counts from then on. */
export const changeBreak =
  (
    breakId: string | undefined,
    changes: Partial<Pick<TimesheetBreak, 'BreakStart' | 'BreakEnd' | 'IsPaid'>>,
  ): AppThunk =>
  (dispatch, getState) => {
    // The rest of the state goes to getShift, which needs the form's day and times to place the
    // break within the shift.
    const { breaks, ...editor } = getState().timesheetEditorReducer;
    // Looks for the key, not its value, so a time that is given as undefined counts as a change as
    // well.
    const hasOtherTimes = 'BreakStart' in changes || 'BreakEnd' in changes;
    const change = (entry: TimesheetBreak): TimesheetBreak => {
      // Any change, even to IsPaid alone, makes the break the person's own. The mark of the usual
      // break has to go, or the next change of the start day would remove the break.
      const changed = { ...entry, ...changes, isUsual: undefined };
      return hasOtherTimes
        ? { ...changed, AdjustedDurationSeconds: getBreakSeconds(changed, getShift(editor)) }
        : changed;
    };
    // An id that matches nothing leaves the entries as they are.
    dispatch(
      updateBreaks(breaks.map((entry) => (entry.TimesheetBreakGuidKey === breakId ? change(entry) : entry))),
    );
  };

export const addAllowance = (newAllowance: AllowanceEntry) => ({
  type: actionTypes.ADD_ALLOWANCE,
  newAllowance,
});
export const removeAllowance = (allowanceId: string) => ({ type: actionTypes.REMOVE_ALLOWANCE, allowanceId });
export const changeAllowance =
  (id: string, changes: Partial<AllowanceEntry>): AppThunk =>
  (dispatch, getState) => {
    // An allowance that has been removed meanwhile is not brought back: without an entry nothing
    // is dispatched.
    const entry = getState().timesheetEditorReducer.allowances.find((each) => each.id === id);
    if (entry) {
      dispatch({ type: actionTypes.UPDATE_ALLOWANCE, allowance: { ...entry, ...changes } });
    }
  };

export const addAttachment = (newAttachment: TimesheetAttachmentEntry) => ({
  type: actionTypes.ADD_ATTACHMENT,
  newAttachment,
});
export const removeAttachment = (attachmentId: string) => ({
  type: actionTypes.REMOVE_ATTACHMENT,
  attachmentId,
});
/** Not while the file is on its way: the answer brings the entry back as it was when the upload began. */
export const setAttachmentType = (
  attachment: TimesheetAttachmentEntry,
  selectedType: TimesheetAttachmentType,
) => ({ type: actionTypes.SET_ATTACHMENT_TYPE, attachment, selectedType });
export const removeAttachmentFile = (attachment: TimesheetAttachmentEntry) => ({
  type: actionTypes.REMOVE_ATTACHMENT_FILE,
  attachment,
});

/** The editor does this when it closes; answers that come later find nothing to fill in. */
export const clearTimesheetData = () => ({ type: actionTypes.CLEAR_TIMESHEET_DATA });

// Loading and storing. These never reject: they resolve with whether the service did it, also when the editor has
// closed meanwhile. What the state says belongs to the editor that is open.

const latestLoad = createLatest();

/** Fills the form, if its editor is still open by then. */
export const getTimesheetForEdit =
  (timesheetId: string): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    // The ticket and the id guard different cases. The id notices that the editor has closed or
    // shows another timesheet; the ticket notices that the same timesheet was opened a second
    // time, where the ids would match.
    const isLatest = latestLoad.ask();
    // Set before the request starts, because the check at the end compares against it and clearing
    // the form removes it.
    dispatch(setTimesheetData({ timesheetId }));
    return dispatch(
      perform(
        TIMESHEET_EDITOR.GET_TIMESHEET_FOR_EDIT,
        loadTimesheet(TIMESHEET_EDITOR.GET_TIMESHEET_FOR_EDIT.REQUEST, timesheetId),
        (payload) => ({ payload }),
        () => isLatest() && getState().timesheetEditorReducer.timesheetId === timesheetId,
      ),
    );
  };

/** Whether the timesheet is on its way to the service: nothing else may be sent meanwhile. */
export const isStoring = ({ timesheetEditorReducer: editor, timesheetAuthorisationReducer }: RootState) =>
  editor.isCreateTimesheetLoading ||
  editor.isUpdateTimesheetLoading ||
  timesheetAuthorisationReducer.deletingTA;

const latestStoring = createLatest();

/** One at a time. The flags of an editor that has closed are no longer there to be lowered. */
const store =
  (
    outcomes: Outcomes & { REQUEST: RequestAction['type'] },
    flag: 'isCreateTimesheetLoading' | 'isUpdateTimesheetLoading',
    work: AppThunk<Promise<unknown>>,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Nothing is awaited between this check and the REQUEST below, so a second tap already finds
    // the flag raised and resolves with false.
    if (isStoring(getState())) {
      return false;
    }
    const isLatest = latestStoring.ask();
    // Clearing the form lowers the flag, which keeps a late answer out of the state. The flag
    // alone isn't enough: the next editor may have raised it for its own request, and then the
    // ticket tells the two apart.
    const isWanted = () => isLatest() && getState().timesheetEditorReducer[flag];
    dispatch({ type: outcomes.REQUEST });
    return dispatch(perform(outcomes, work, undefined, isWanted));
  };

export const createNewTimesheet = (payload: TimesheetPayload, visit: Visit) =>
  store(TIMESHEET_EDITOR.CREATE_NEW_TIMESHEET, 'isCreateTimesheetLoading', createOnce(payload, visit));

export const updateTimesheet = (timesheetId: string, payload: TimesheetPayload) =>
  store(TIMESHEET_EDITOR.UPDATE_TIMESHEET, 'isUpdateTimesheetLoading', (dispatch, getState) => {
    // The form as it was when the save was pressed. It is kept in case the editor closes before
    // `takeOver` is called.
    const pressed = getState().timesheetEditorReducer;
    // Updating presupposes a loaded record.
    const record = pressed.record!;
    const takeOver = (now: TimesheetRecord) => {
      const open = getState().timesheetEditorReducer;
      // Compares the object itself, not its contents: a form that was cleared or loaded anew holds
      // another record, even for the same timesheet.
      const isHere = open.record === record;
      // Changes made by others are merged into the open form when it is still the same one,
      // otherwise into the form as it was pressed. Only the open form is written back, so another
      // editor's state stays untouched.
      const editor = withOthersChanges(isHere ? open : pressed, now);
      if (isHere) {
        dispatch(setTimesheetData(editor));
      }
      // A new payload is collected from the merged form only when the one that was pressed brings
      // nothing but new files; otherwise the result is undefined.
      return hasNewFilesOnly(payload, record) ? collectData(editor) : undefined;
    };
    return dispatch(saveTimesheet(timesheetId, payload, record, takeOver));
  });

const latestHours = createLatest();

/**
 * When the employee usually works. Null when the editor has closed or turned to another question meanwhile;
 * rejects when there is no answer.
 */
export const getEmployeeDefaultHours =
  (
    employeeGuidKey: string,
    date: string | undefined,
    shouldRevert = false,
  ): AppThunk<Promise<Partial<EmployeeDefaultHours> | null>> =>
  async (dispatch, getState) => {
    const isLatest = latestHours.ask();
    // Kept as an object and compared by identity below, so choosing somebody or clearing the form
    // while the request is out makes the answer outdated.
    const { employee } = getState().timesheetEditorReducer;
    // An empty or missing date asks for today. A failure isn't caught here, so the caller can tell
    // it from null, the sign of an outdated answer.
    const defaultHours = await dispatch(
      loadRecord(
        requests.getEmployeeDefaultHours(toServer(date || new Date()), employeeGuidKey, shouldRevert),
      ),
    );
    if (!isLatest() || getState().timesheetEditorReducer.employee !== employee) {
      return null;
    }
    // Dispatched only after the check, so the hours of one employee don't end up in the form of
    // another.
    dispatch({ type: actionTypes.SET_EMPOYEE_DEFAULT_HOURS, defaultHours });
    return defaultHours;
  };

// What can be chosen

/** What the values of a detail depend on; null where nothing is chosen. */
export interface DetailValuesOptions {
  employeeKey?: string | null;
  locationKey?: string | null;
  departmentKey?: string | null;
  eventKey?: string | null;
  date?: string;
  timesheetKey?: string;
  leaveTypeFilterOption?: LeaveTypeFilter;
}

const toValuesRequest = (
  filterType: FilterType,
  given: DetailValuesOptions,
): RequestAction<ReferenceItem[]> => {
  // The caller gives what the detail depends on; a missing key travels as "null".
  const options = given as Record<keyof DetailValuesOptions, any>;
  switch (filterType) {
    case FilterType.location:
      return lists.getLocations(options);
    case FilterType.department:
      return lists.getDepartments(options);
    case FilterType.role:
      return lists.getRoles(options);
    case FilterType.shiftType:
      return lists.getShiftTypes(options);
    case FilterType.area:
      return lists.getAreas(options);
    case FilterType.event:
      return lists.getEvents(options);
    case FilterType.function:
      return lists.getFunctions(options);
    // Other filter types share the general request. It takes no parent items, so the given options
    // have no influence on it.
    default:
      return lists.getFiltersValues({ filterType, parentFilterItems: [] });
  }
};

const toPayload = (payload: unknown[]) => ({ payload });

const latestValues = createLatest();

export const getDetailsValues =
  ({
    filterType,
    options = {},
  }: {
    filterType: FilterType;
    options?: DetailValuesOptions;
  }): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    // All the details share one counter because their values go into one list in the state. If
    // departments are asked for after locations, late locations are dropped instead of appearing
    // under the wrong detail.
    const isLatest = latestValues.ask();
    dispatch({ type: GET_DETAILS_VALUES.REQUEST });
    const values = loadList(toValuesRequest(filterType, options));
    return dispatch(perform(GET_DETAILS_VALUES, values, toPayload, isLatest));
  };

const latestAllowanceTypes = createLatest();

/**
 * The ticket is taken when the action is created, not when its request starts, so each call
 * outdates the one before. Create it right where it is dispatched.
 */
export const getAllowanceTypes = (query: requests.AllowanceTypeQuery) =>
  perform(
    TIMESHEET_EDITOR.GET_ALLOWANCE_TYPES,
    loadList(requests.getAllowanceTypes(query)),
    toPayload,
    latestAllowanceTypes.ask(),
  );

const latestAttachmentTypes = createLatest();

/**
 * Has a counter of its own, so loading allowance types doesn't outdate this request.
 */
export const getAttachmentTypes = () =>
  perform(
    TIMESHEET_EDITOR.GET_ATTACHMENT_TYPES,
    loadList(requests.getAttachmentTypes()),
    toPayload,
    latestAttachmentTypes.ask(),
  );

// Files

interface AttachmentFile extends requests.AttachmentUpload {
  employeeGuidKey?: string | null;
  /** For the analytics: where it was done, and in which role. */
  screen: string;
  userType: UserType;
}

export const uploadAttachmentFile =
  ({ attachment, file, employeeGuidKey = null, screen, userType }: AttachmentFile): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // The same pair goes along with the request and with its success, so the entry can be found by
    // the local key it had when the upload began, even though the service gives it a new one.
    const upload = { attachment, file };
    try {
      const response = await dispatch(
        load(requests.uploadTimesheetAttachment(employeeGuidKey, toUploadForm(file), upload)),
      );
      // A stored file has a key. An answer without one, such as `Success: false` with a message,
      // is turned into an error here and ends in the failure below.
      if (!response.GuidKey) {
        dispatch(refuse(response));
      }
      // The analytics get the extension only, not the file's name.
      const attachmentType = FileExt.getPlainExtensionFromName(file.name);
      const { events, logEvent } = analyticsActions;
      // Not awaited, so that the entry doesn't have to wait for the analytics.
      void dispatch(logEvent(events.timesheetAttachmentAdded, { screen, userType, attachmentType }));
      dispatch({
        type: TIMESHEET_EDITOR.UPLOAD_ATTACHMENT_FILE.SUCCESS,
        payload: { ...upload, response },
      });
    } catch (error) {
      CrashReporter.notifyDefect(error);
      // Carries the attachment as it was before the upload, which takes back the file name shown
      // meanwhile.
      dispatch({ type: TIMESHEET_EDITOR.UPLOAD_ATTACHMENT_FILE.FAILURE, payload: attachment, error });
    }
  };

/** Loads a stored file and opens it in the phone's viewer. */
export const viewTimesheetAttachment = (timesheetId: string, attachmentKey: string, fileName: string) =>
  perform(
    TIMESHEET_EDITOR.FETCH_TIMESHEET_ATTACHMENT,
    async (dispatch) => {
      const request = requests.getTimesheetAttachment(timesheetId, attachmentKey, fileName);
      const pathToFile = await dispatch(loadFile(request));
      // For "taxi.pdf" the last dot is at 4, so the slice from 5 gives "pdf". A name without a dot
      // gives -1 + 1 = 0 and so the whole name; an empty name is treated as a PDF.
      const extension = fileName ? fileName.slice(fileName.lastIndexOf('.') + 1) : 'pdf';
      // Awaited, so a viewer that fails to open the file makes the whole action fail, not just the
      // loading.
      await dispatch(viewFile({ pathToFile, mime: FileExt.getMimeType(extension) }));
      return pathToFile;
    },
    (data) => ({ data }),
  );

// Signatures of approvers. The page that shows one closes itself by what these resolve with.

export const setSignatureData = <K extends keyof ApproverSignature>(key: K, value: ApproverSignature[K]) => ({
  type: actionTypes.SET_APPROVALS_SIGNATURE_DATA,
  key,
  value,
});
export const resetSignatureData = () => ({ type: actionTypes.RESET_APPROVALS_SIGNATURE });

const toSignature = (record: requests.ApproverSignatureRecord): Partial<ApproverSignature> => {
  // The service's time is UTC, and formatting turns it into local time: 02:00 on a day that is ten
  // hours ahead shows as 12:00.
  const signedAt = parseUtc(record.LastEdit);
  const format = (pattern: string) => DateTimeHelper.format(signedAt, pattern);
  return {
    date: `${format(c.DATE_FORMAT_CLIENT)} ${screenTexts.TimesheetEditor.str_At} ${format(c.TIME_FORMAT_CLIENT)}`,
    name: record.ApproverName ?? '',
    collector: record.CollectedBy ?? '',
    base64: `data:image/png;base64,${record.SignatureBase64}`,
    coordinates: {
      latitude: record.Coordinates?.Latitude ?? null,
      longitude: record.Coordinates?.Longitude ?? null,
    },
  };
};

const latestSignature = createLatest();

/** Loads the signature that `signature.guidKey` names; resolves with false when it can't be shown. */
export const getSignature =
  (timesheetId: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isLatest = latestSignature.ask();
    // Remembered before the request, to be compared with the key in the state when the answer is
    // there.
    const { guidKey } = getState().timesheetEditorReducer.signature;
    dispatch(setSignatureData('isLoading', true));
    try {
      const answer = await dispatch(load(requests.getSignature(timesheetId, guidKey ?? '')));
      // An answer without Data is refused, which leads to the catch below and to false.
      const signature = toSignature(answer.Data ?? dispatch(refuse(answer)));
      // A page that was left has emptied the record.
      if (isLatest() && getState().timesheetEditorReducer.signature.guidKey === guidKey) {
        dispatch({ type: actionTypes.SET_APPROVALS_SIGNATURE, signature });
      }
      // Also true when the page was left or a newer request took over: the signature could be
      // loaded, it just isn't written anywhere.
      return true;
    } catch (error) {
      CrashReporter.notifyDefect(error);
      return false;
    }
  };

/** Loads the list anew; undefined when it can't be had. */
const loadSignatures = (timesheetId: string) =>
  lookUp<Promise<TimesheetSignatureEntry[] | undefined>>(async (dispatch, getState) => {
    const { REQUEST } = TIMESHEET_EDITOR.UPDATE_TIMESHEET_SIGNATURES;
    const request = timesheetRequest<TimesheetRecord>(REQUEST, timesheetId);
    // One request serves twice: `perform` puts its list into the state, and the caller gets the
    // same list from the promise. A null list becomes an empty one.
    const loading = dispatch(load(request)).then(({ Signatures }) => asList(Signatures));
    const isLoaded = await dispatch(
      perform(
        TIMESHEET_EDITOR.UPDATE_TIMESHEET_SIGNATURES,
        () => loading,
        (signatures) => ({ signatures }),
        () => getState().timesheetEditorReducer.timesheetId === timesheetId,
      ),
    );
    // The list is returned even when the timesheet is no longer open and the state was left alone,
    // so a signature can still be confirmed after the editor has closed. An empty list is an
    // answer; undefined means that reading failed.
    return isLoaded ? loading : undefined;
  });

interface Signing {
  timesheetId: string;
  /**
   * Trimmed, because isSigned compares it with the trimmed name from the service.
   */
  name: string;
  /** The keys of the signatures that were there already. */
  before: readonly string[];
}

/**
 * Two presses are tries at the same signature when timesheet and name agree. `before` is left out
 * of the comparison, since the list may have changed between them.
 */
const signings = createTries<Signing>((a, b) => a.timesheetId === b.timesheetId && a.name === b.name);

/** Whether one of these tries has stored its signature; undefined when nobody can tell. */
const isSigned =
  (tried: readonly Signing[]): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    // Needs at least one try. Those that are passed together share the timesheet and the name, so
    // the first can speak for all.
    const { timesheetId, name } = tried[0]!;
    const signatures = await dispatch(loadSignatures(timesheetId));
    // The name alone proves nothing, since the same approver may have signed earlier. With "a" and
    // "b" there before and "a", "b", "c" now, only "c" can come from the try. The optional call
    // passes undefined on when the list couldn't be read.
    return signatures?.some(
      ({ GuidKey, ApproverName }) =>
        ApproverName?.trim() === name && tried.some(({ before }) => !before.includes(GuidKey)),
    );
  };

/** Stores a signature, unless an earlier try has done so, and shows it in the list. */
const signOnce =
  (
    timesheetId: string,
    before: Signing['before'],
    signature: requests.SignaturePayload,
  ): AppThunk<Promise<unknown>> =>
  (dispatch) => {
    const mine: Signing = { timesheetId, name: signature.ApproverName.trim(), before };
    // Raised once the list has been read after signing. It is handed over as a function because
    // its value is only known after `sign` has run.
    let isListed = false;
    const sign = (earlier: readonly Signing[]) => async () => {
      // The first press has no earlier tries and sends without reading the list. A later one looks
      // first whether its signature has arrived after all.
      const isDone = earlier.length > 0 && (await dispatch(isSigned(earlier)));
      // An earlier try may have been stored, but the list can't be read. Sending again could store
      // the signature twice, so this press fails and leaves the question to the next one.
      if (isDone === undefined) {
        throw new ApiError();
      }
      if (!isDone) {
        // Silent, because a lost answer may still prove to be a success. What remains a failure is
        // reported by `tellAtEnd` around the whole.
        const request = { ...requests.saveSignature(timesheetId, signature), isSilent: true };
        // When the answer is lost, the list decides, measured against the keys known before this
        // press only.
        await dispatch(orFindOut<unknown>(send(request), isSigned([mine])));
      }
      // A list that can't be read doesn't undo the signing: loadSignatures gives undefined instead
      // of rejecting, and the press still succeeds.
      isListed = (await dispatch(loadSignatures(timesheetId))) !== undefined;
    };
    return dispatch(tellAtEnd(signings.once(mine, sign, () => isListed)));
  };

const latestSaving = createLatest();

/** Sends the drawn signature, with the place where the phone can tell it. Resolves with whether it is stored. */
export const saveSignature =
  (
    timesheetId: string,
    { getCurrentPosition }: { getCurrentPosition: () => Promise<Position | null> },
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { signature, signatures } = getState().timesheetEditorReducer;
    const { name, base64 } = signature;
    // Taken at the press, before anything is awaited. Keys read later could already include the
    // new signature, which would then pass for an old one.
    const before = signatures.map(({ GuidKey }) => GuidKey);
    // Without a drawing there is nothing to store: an alert is set and no request, ticket or
    // saving flag comes into play.
    if (!base64) {
      dispatch(setErrorSettings());
      return false;
    }
    const isLatest = latestSaving.ask();
    Keyboard.dismiss();
    dispatch(setSignatureData('isSaving', true));
    try {
      // The place is waited for before sending. When the phone gives null, the signature goes
      // without Coordinates instead of with empty ones.
      const coords = (await getCurrentPosition())?.coords;
      await dispatch(
        signOnce(timesheetId, before, {
          ApproverName: name,
          SignatureBase64: base64,
          TimezoneOffset: timezoneOffset(),
          ...(coords && { Coordinates: { Latitude: coords.latitude, Longitude: coords.longitude } }),
        }),
      );
      return true;
    } catch (error) {
      CrashReporter.notifyDefect(error);
      return false;
    } finally {
      // An older save that ends late must not lower the flag while a newer one is still running.
      if (isLatest()) {
        dispatch(setSignatureData('isSaving', false));
      }
    }
  };

/** Takes the signature off the list at once, and puts it back when the service keeps it. */
export const removeSignature =
  (timesheetId: string, guidKey: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const before = getState().timesheetEditorReducer.signatures;
    // -1 when the key isn't in the list; `before[index]` is undefined then, and nothing is put
    // back below.
    const index = before.findIndex(({ GuidKey }) => GuidKey === guidKey);
    dispatch({ type: actionTypes.REMOVE_APPROVALS_SIGNATURE, guidKey });
    // Answers whether the removal worked: true when the key is no longer listed, which holds for
    // an empty list too, and undefined when the list can't be read.
    const findOut: AppThunk<Promise<boolean | undefined>> = async () => {
      const left = await dispatch(loadSignatures(timesheetId));
      return left?.every(({ GuidKey }) => GuidKey !== guidKey);
    };
    // Silent for the same reason as when signing: a lost answer or a 404 may mean that the
    // signature is gone, and then no alert should appear.
    const removal = send({ ...requests.removeSignature(timesheetId, guidKey), isSilent: true });
    try {
      // A refused removal is done, too, when the signature is gone already.
      await dispatch(tellAtEnd(orFindOut<unknown>(removal, findOut, () => true)));
    } catch (error) {
      CrashReporter.notifyDefect(error);
      // A list that could be read has already brought the state up to date, including the kept
      // signature, so there is nothing to restore by hand.
      if (await dispatch(loadSignatures(timesheetId))) {
        return;
      }
      // Read anew, because the list may have changed or the editor closed during the requests;
      // `before` only supplies the entry and its place.
      const { signatures, timesheetId: openId } = getState().timesheetEditorReducer;
      const isListed = signatures.some(({ GuidKey }) => GuidKey === guidKey);
      // All three have to hold: the same timesheet is open, the entry was known before, and it
      // isn't listed again already, which would show it twice.
      if (openId === timesheetId && before[index] && !isListed) {
        dispatch(
          setTimesheetData({
            signatures: [...signatures.slice(0, index), before[index], ...signatures.slice(index)],
          }),
        );
      }
    }
  };
