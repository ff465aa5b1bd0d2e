/*
 * Turns the actions of the timesheet form into its next state: typed times and details, lists of
 * breaks, allowances and attachments, signatures, and how far the requests have come. A table maps
 * action types to handlers, many of them made by small factories that copy a field, append to a
 * list or filter it. Changes to one attachment go through a helper that finds the entry by its
 * key. The exported reducer runs the table first and then compares the state before and after, to
 * drop failed checks whose value has changed.
 */
import { actionTypes } from '@/core/actionTypes';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { type Handler, injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import {
  initialSignature,
  type AllowanceEntry,
  type ApproverSignature,
  type SelectedDetails,
  type TimesheetAttachmentEntry,
  type TimesheetAttachmentType,
  type TimesheetCheck,
  type TimesheetEditorState,
} from '@/core/state/timesheetEditor';
import { toEditorData } from '@/core/timesheets/loadedTimesheet';
import type { TimesheetRecord } from '@/core/timesheets/types';

import type { AttachmentUpload } from './requests';

const { TIMESHEET_EDITOR, GET_DETAILS_VALUES } = actionTypes;

type State = TimesheetEditorState;
type EditorHandler = Handler<State>;

/**
 * Both the state to start from and the one that clearing returns, so it is the same object each
 * time. Handlers must copy it and never write into it.
 */
const initial = initialState.timesheetEditorReducer;

/** Stores the field that the action carries under the same name, or under another one. */
const take =
  (field: keyof State, from: string = field): EditorHandler =>
  (state, action) => ({ ...state, [field]: action[from] });

/**
 * Puts the carried entry at the end of a new array and leaves the old one as it was. It doesn't
 * look for an entry with the same key, so adding twice gives two.
 */
const append =
  (field: 'breaks' | 'allowances' | 'attachments', from: string): EditorHandler =>
  (state, action) => ({ ...state, [field]: [...state[field], action[from]] });

/**
 * Ties the key given to `remove` to the entries of the list that is named, so a key which that
 * list's entries lack doesn't compile.
 */
type Lists = Pick<State, 'breaks' | 'allowances' | 'attachments' | 'signatures'>;

/** Drops the entries whose key the action carries. */
const remove =
  <L extends keyof Lists>(field: L, key: keyof Lists[L][number], from: string): EditorHandler =>
  (state, action) => ({
    ...state,
    [field]: (state[field] as Lists[L][number][]).filter((entry) => entry[key] !== action[from]),
  });

/** Puts a changed copy of `attachment` in its place; without a place, as after its removal, nothing changes. */
const replaceAttachment = (
  state: State,
  attachment: TimesheetAttachmentEntry,
  changes: Partial<TimesheetAttachmentEntry>,
): State => {
  // Compares keys and not objects, because the attachment in an action can be an older copy than
  // the one in the list.
  const isSame = (entry: TimesheetAttachmentEntry) =>
    entry.TimesheetAttachmentGuidKey === attachment.TimesheetAttachmentGuidKey;
  // The entry in the list only settles the place: the new one is made of the attachment passed in,
  // with `changes` on top. Without a match the very same state goes back.
  return state.attachments.some(isSame)
    ? {
        ...state,
        attachments: state.attachments.map((entry) =>
          isSame(entry) ? { ...attachment, ...changes } : entry,
        ),
      }
    : state;
};

/**
 * Handlers get the state and the whole action. Those that change a checked value needn't think of
 * `failedChecks`, since `timesheetEditorReducer` tidies them afterwards.
 */
const reduce = injectReducer(initial, {
  // Another employee works elsewhere.
  [actionTypes.SET_EMPLOYEE]: (state, { employee }: Pick<State, 'employee'>) => ({
    ...state,
    employee,
    selectedDetails: {},
  }),
  [actionTypes.SET_START_DAY]: take('startDay'),
  [actionTypes.SET_START_TIME]: take('startTime'),
  [actionTypes.SET_END_DAY]: take('endDay'),
  [actionTypes.SET_END_TIME]: take('endTime'),
  [actionTypes.SET_PAID_STATUS]: take('isPaid'),
  [actionTypes.SET_LOCKED_STATUS]: take('isLocked'),
  [actionTypes.SET_AUTHORISED_STATUS]: take('isAuthorised'),
  [actionTypes.SET_COMMENT]: take('comment'),
  [actionTypes.SET_EMPOYEE_DEFAULT_HOURS]: take('defaultHours'),
  // Fields that `data` leaves out keep their value, but one that is present as undefined
  // overwrites what was there.
  [actionTypes.SET_TIMESHEET_DATA]: (state, { data }: { data: Partial<State> }) => ({ ...state, ...data }),
  // Whole: what only some timesheets have must not stay for the next one.
  [actionTypes.CLEAR_TIMESHEET_DATA]: () => initial,

  [actionTypes.SET_DEFAULT_DETAILS_LOADING_STATUS]: take('isLoadingDefaultDetails', 'payload'),
  // Merged before it is sanitised: with Location and Role chosen and a new Role coming in,
  // sanitise sees the old Location beside the new Role.
  [actionTypes.UPDATE_SELECTED_DETAILS]: (state, { details }: { details: SelectedDetails }) => ({
    ...state,
    selectedDetails: ObjectExt.sanitise({ ...state.selectedDetails, ...details }),
  }),
  [GET_DETAILS_VALUES.REQUEST]: { isDetailsValuesListLoading: true, detailsValues: [] },
  // Replaces the list. The request has emptied it beforehand, so that values of an earlier
  // question aren't offered while the next one is under way.
  [GET_DETAILS_VALUES.SUCCESS]: (state, { payload }: { payload: State['detailsValues'] }) => ({
    ...state,
    isDetailsValuesListLoading: false,
    detailsValues: payload,
  }),
  [GET_DETAILS_VALUES.FAILURE]: { isDetailsValuesListLoading: false },
  // Stored in lower case, "Bar" as "bar". Whatever is compared with it has to be in lower case
  // too, or a name with a capital is never found.
  [TIMESHEET_EDITOR.SET_TIMESHEET_DETAILS_SEARCH_QUERY]: (state, { value }: { value: string }) => ({
    ...state,
    timesheetDetailsSearchQuery: value.toLowerCase(),
  }),
  [TIMESHEET_EDITOR.CLEAR_TIMESHEET_DETAILS_SEARCH_QUERY]: { timesheetDetailsSearchQuery: '' },

  [actionTypes.ADD_BREAK]: append('breaks', 'newBreak'),
  [actionTypes.REMOVE_BREAK]: remove('breaks', 'TimesheetBreakGuidKey', 'breakId'),
  [actionTypes.UPDATE_BREAKS]: take('breaks'),
  [actionTypes.CLEAR_BREAKS]: { breaks: [] },

  [actionTypes.ADD_ALLOWANCE]: append('allowances', 'newAllowance'),
  [actionTypes.REMOVE_ALLOWANCE]: remove('allowances', 'id', 'allowanceId'),
  // Takes the new entry whole, in the old one's place. With an unknown id the entries stay, yet
  // the array is a new one, which counts as a change for the failed checks.
  [actionTypes.UPDATE_ALLOWANCE]: (state, { allowance }: { allowance: AllowanceEntry }) => ({
    ...state,
    allowances: state.allowances.map((entry) => (entry.id === allowance.id ? allowance : entry)),
  }),
  [TIMESHEET_EDITOR.GET_ALLOWANCE_TYPES.REQUEST]: {
    isAllowanceTypesListLoading: true,
    isAllowanceTypesListLoaded: false,
    allowanceTypes: [],
  },
  // The loaded flag tells an empty answer, which is loaded with no types, from a failed one, which
  // isn't loaded.
  [TIMESHEET_EDITOR.GET_ALLOWANCE_TYPES.SUCCESS]: (
    state,
    { payload }: { payload: State['allowanceTypes'] },
  ) => ({
    ...state,
    isAllowanceTypesListLoading: false,
    isAllowanceTypesListLoaded: true,
    allowanceTypes: payload,
  }),
  [TIMESHEET_EDITOR.GET_ALLOWANCE_TYPES.FAILURE]: {
    isAllowanceTypesListLoading: false,
    isAllowanceTypesListLoaded: false,
  },

  [actionTypes.ADD_ATTACHMENT]: append('attachments', 'newAttachment'),
  [actionTypes.REMOVE_ATTACHMENT]: remove('attachments', 'TimesheetAttachmentGuidKey', 'attachmentId'),
  [TIMESHEET_EDITOR.GET_ATTACHMENT_TYPES.REQUEST]: {
    isAttachmentTypeListLoading: true,
    isAttachmentTypeListLoaded: false,
    attachmentTypes: [],
  },
  // Types without a name are left out: of "Visa" and null only "Visa" stays.
  [TIMESHEET_EDITOR.GET_ATTACHMENT_TYPES.SUCCESS]: (
    state,
    { payload }: { payload: State['attachmentTypes'] },
  ) => ({
    ...state,
    isAttachmentTypeListLoading: false,
    isAttachmentTypeListLoaded: true,
    attachmentTypes: payload.filter(({ AttachmentTypeName }) => AttachmentTypeName),
  }),
  [TIMESHEET_EDITOR.GET_ATTACHMENT_TYPES.FAILURE]: {
    isAttachmentTypeListLoading: false,
    isAttachmentTypeListLoaded: false,
    attachmentTypes: [],
  },
  // The fields of the type are spread into the entry itself; where both have a field, that of the
  // type wins.
  [actionTypes.SET_ATTACHMENT_TYPE]: (
    state,
    action: { attachment: TimesheetAttachmentEntry; selectedType: TimesheetAttachmentType },
  ) => replaceAttachment(state, action.attachment, action.selectedType),
  // Shows the new name at once and clears the error of an earlier try. The key stays as it is,
  // because the answer will look for the entry by it.
  [TIMESHEET_EDITOR.UPLOAD_ATTACHMENT_FILE.REQUEST]: (
    state,
    { payload: { attachment, file } }: { payload: AttachmentUpload },
  ) =>
    replaceAttachment(state, attachment, {
      FileName: file.name,
      isFileLoading: true,
      isFileLoaded: false,
      hasFileError: false,
    }),
  // Finds the entry by its old key and then gives it the one from the response. With "a1" uploaded
  // and "g7" answered, a later action that carries "a1" finds nothing.
  [TIMESHEET_EDITOR.UPLOAD_ATTACHMENT_FILE.SUCCESS]: (
    state,
    { payload }: { payload: AttachmentUpload & { response: { GuidKey: string } } },
  ) =>
    replaceAttachment(state, payload.attachment, {
      TimesheetAttachmentGuidKey: payload.response.GuidKey,
      ContentGuidKey: payload.response.GuidKey,
      FileName: payload.file.name,
      isFileLoading: false,
      isFileLoaded: true,
      hasFileError: false,
      isNew: true,
    }),
  // The payload is the attachment itself here, not an upload with its file as in the two steps
  // above. The key isn't changed, so another try can find the entry.
  [TIMESHEET_EDITOR.UPLOAD_ATTACHMENT_FILE.FAILURE]: (
    state,
    { payload }: { payload: TimesheetAttachmentEntry },
  ) => replaceAttachment(state, payload, { isFileLoading: false, isFileLoaded: false, hasFileError: true }),
  // Only the content goes; the entry stays in the list with its own key and type, unlike after
  // REMOVE_ATTACHMENT.
  [actionTypes.REMOVE_ATTACHMENT_FILE]: (state, action: { attachment: TimesheetAttachmentEntry }) =>
    replaceAttachment(state, action.attachment, { ContentGuidKey: '' }),
  [TIMESHEET_EDITOR.FETCH_TIMESHEET_ATTACHMENT.REQUEST]: { isFetchingTimesheetAttachment: true },
  [TIMESHEET_EDITOR.FETCH_TIMESHEET_ATTACHMENT.SUCCESS]: { isFetchingTimesheetAttachment: false },
  [TIMESHEET_EDITOR.FETCH_TIMESHEET_ATTACHMENT.FAILURE]: { isFetchingTimesheetAttachment: false },

  [TIMESHEET_EDITOR.CREATE_NEW_TIMESHEET.REQUEST]: {
    isCreateTimesheetLoading: true,
    isCreateTimesheetLoaded: false,
    hasCreateTimesheetError: false,
  },
  [TIMESHEET_EDITOR.CREATE_NEW_TIMESHEET.SUCCESS]: {
    isCreateTimesheetLoading: false,
    isCreateTimesheetLoaded: true,
    hasCreateTimesheetError: false,
  },
  [TIMESHEET_EDITOR.CREATE_NEW_TIMESHEET.FAILURE]: {
    isCreateTimesheetLoading: false,
    isCreateTimesheetLoaded: false,
    hasCreateTimesheetError: true,
  },
  [TIMESHEET_EDITOR.UPDATE_TIMESHEET.REQUEST]: {
    isUpdateTimesheetLoading: true,
    isUpdateTimesheetLoaded: false,
    hasUpdateTimesheetError: false,
  },
  [TIMESHEET_EDITOR.UPDATE_TIMESHEET.SUCCESS]: {
    isUpdateTimesheetLoading: false,
    isUpdateTimesheetLoaded: true,
    hasUpdateTimesheetError: false,
  },
  [TIMESHEET_EDITOR.UPDATE_TIMESHEET.FAILURE]: {
    isUpdateTimesheetLoading: false,
    isUpdateTimesheetLoaded: false,
    hasUpdateTimesheetError: true,
  },
  [TIMESHEET_EDITOR.GET_TIMESHEET_FOR_EDIT.REQUEST]: {
    isTimesheetDataLoading: true,
    isTimesheetDataLoaded: false,
  },
  // The record is spread over the form's fields and also kept whole, because saving compares the
  // form with it to tell typed values from those that others have changed. The last three fields
  // win over any of the same name from `toEditorData`.
  [TIMESHEET_EDITOR.GET_TIMESHEET_FOR_EDIT.SUCCESS]: (state, { payload }: { payload: TimesheetRecord }) => ({
    ...state,
    ...toEditorData(payload),
    record: payload,
    isTimesheetDataLoading: false,
    isTimesheetDataLoaded: true,
  }),
  [TIMESHEET_EDITOR.GET_TIMESHEET_FOR_EDIT.FAILURE]: {
    isTimesheetDataLoading: false,
    isTimesheetDataLoaded: false,
  },

  // `isLoading` stands last, so it ends as false whatever the action carries.
  [actionTypes.SET_APPROVALS_SIGNATURE]: (state, action: { signature: Partial<ApproverSignature> }) => ({
    ...state,
    signature: { ...state.signature, ...action.signature, isLoading: false },
  }),
  // Sets a single field by its name and, unlike the handler above, leaves `isLoading` alone unless
  // that is the name given.
  [actionTypes.SET_APPROVALS_SIGNATURE_DATA]: (state, { key, value }: { key: string; value: unknown }) => ({
    ...state,
    signature: { ...state.signature, [key]: value },
  }),
  [actionTypes.REMOVE_APPROVALS_SIGNATURE]: remove('signatures', 'GuidKey', 'guidKey'),
  // Only the signature in hand starts over; the list in `signatures` stays.
  [actionTypes.RESET_APPROVALS_SIGNATURE]: (state) => ({ ...state, signature: initialSignature() }),
  [TIMESHEET_EDITOR.UPDATE_TIMESHEET_SIGNATURES.SUCCESS]: take('signatures'),
});

/**
 * What a check looks at, in a form that `===` can compare before and after an action.
 */
const valueOf = (check: TimesheetCheck, { employee, selectedDetails, ...state }: State): unknown => {
  switch (check) {
    case 'Employee':
      // The key and not the object, so choosing the same employee again is no change.
      return employee.EmployeeGuidKey;
    case 'dates':
      // One string, because a new array would differ from the last at every call and the failed
      // check would vanish with any action.
      return [state.startDay, state.startTime, state.endDay, state.endTime].join();
    case 'breaks':
    case 'allowances':
    case 'attachments':
      // Compared by identity, which works because handlers build a new array instead of changing
      // the old one.
      return state[check];
    default:
      // The other checks bear the name of a detail. One that is missing before and after counts as
      // unchanged.
      return selectedDetails[check];
  }
};

/** What the last check refused counts as right again as soon as it changes, until the next check. */
export const timesheetEditorReducer = (state?: State, action?: any): State => {
  const next = reduce(state, action);
  // Without an earlier state there is nothing to compare with.
  if (!state || next === state || next.failedChecks.length === 0) {
    return next;
  }
  // Starts from the new list, so a check that this very action reports stays unless its value
  // changes too. With "breaks" and "Role" refused, adding a break leaves only "Role".
  const failedChecks = next.failedChecks.filter((check) => valueOf(check, next) === valueOf(check, state));
  // Makes another object only when a check was dropped.
  return failedChecks.length === next.failedChecks.length ? next : { ...next, failedChecks };
};
