/*
 * Keeps the state of the single leave request behind the form: choices, dates, hours, attachments
 * and the outcome of saving or cancelling. Simple setters copy named fields from the action, and a
 * field that the action lacks is written as undefined. Opening a stored request maps the service's
 * record onto the same fields, so the form reads new and stored requests alike. Attachments are
 * found by a local key, which lets upload and fetch results reach the right entry while others
 * change.
 */
import { actionTypes } from '@/core/actionTypes';
import { toServer } from '@/core/dates';
import { FileExt } from '@/core/helpers/FileExt';
import { allowMutation, injectReducer, type Handler } from '@/core/reducer';
import { initialState } from '@/core/state';
import { initialLeaveRequest, type LeaveRequestState } from '@/core/state/leaveRequest';
import type { AttachmentEntry } from '@/core/state/records';

import type { LeaveRequestRecord } from './requests';

const { LEAVE_REQUEST } = actionTypes;

type File = AttachmentEntry['file'];

/**
 * A function, so that each entry gets an object of its own. The empty guidKey and uri stand for a
 * file not yet chosen.
 */
const noFile = (): File => ({ guidKey: '', name: '', type: '', uri: '', isLoading: false });

/** Takes the named fields of the action over into the slice. */
const takeOver =
  (...names: (keyof LeaveRequestState)[]): Handler<LeaveRequestState> =>
  (state, action) => ({ ...state, ...Object.fromEntries(names.map((name) => [name, action[name]])) });

/** Changes the attachment with the key; one that was removed meanwhile stays away. */
const changeAttachment = (change: (entry: AttachmentEntry, action: any) => unknown) =>
  allowMutation((draft: LeaveRequestState, action: { guidKey: string; attachmentGuidKey?: string }) => {
    // Selecting an attachment type needs guidKey for the type itself, so there the entry is named
    // by attachmentGuidKey. Other actions can name the entry by guidKey alone.
    const key = action.attachmentGuidKey ?? action.guidKey;
    const entry = draft.attachments.find(({ guidKey }) => guidKey === key);
    if (entry) change(entry, action);
  });

/**
 * Merges only the fields returned, the rest of the file stays. An upload sets name at its start,
 * so its failure clears the name again; a failed fetch only ends the loading and keeps the name.
 */
const changeFile = (toChanges: (action: any) => Partial<File>) =>
  changeAttachment(({ file }, action) => Object.assign(file, toChanges(action)));

/**
 * Maps the record and leaves the other fields alone, guidKey among them. Minutes become hours: 450
 * gives 7.5. randomGuidKeys is matched by index and must hold at least one key per attachment;
 * these become the local keys, while the service's own key goes into file.guidKey.
 */
const takeRecord = (
  state: LeaveRequestState,
  { data, randomGuidKeys }: { data: LeaveRequestRecord; randomGuidKeys: string[] },
): LeaveRequestState => ({
  ...state,
  selectedShiftTypeGuid: data.ShiftTypeGuidKey,
  selectedSourceTypeKey: data.LeaveHoursSourceType,
  startDate: toServer(data.DateTimeStart) || null,
  endDate: toServer(data.DateTimeEnd) || null,
  requestedHours: data.TotalMinutes / 60,
  action: data.Action,
  comment: data.Comments || '',
  isCancellationRequested: data.IsCancellationRequested ?? false,
  attachments: (data.Attachments ?? []).map((attachment, index) => ({
    guidKey: randomGuidKeys[index]!,
    file: {
      ...noFile(),
      guidKey: attachment.AttachmentGuidKey,
      name: attachment.Name,
      type: FileExt.getMimeType(attachment.Extension),
      extension: attachment.Extension,
    },
    type: { guidKey: attachment.AttachmentTypeGuidKey, name: attachment.AttachmentTypeName },
  })),
});

/** The one leave request that is being made or changed. */
export const leaveRequestReducer = injectReducer(initialState.leaveRequestReducer, {
  [LEAVE_REQUEST.GET_SHIFT_TYPES.SUCCESS]: takeOver('shiftTypes'),
  [LEAVE_REQUEST.GET_SOURCE_TYPES.SUCCESS]: takeOver('sourceTypes'),
  // type is taken out so that the action's name doesn't land in the slice; everything else on the
  // action does. Clearing hoursError brings the figures back in the form.
  [LEAVE_REQUEST.GET_HOURS.SUCCESS]: (state, { type: _type, ...hours }) => ({
    ...state,
    ...hours,
    hoursError: '',
  }),
  // The old hours stay in the slice, but formatHours hides them as long as the message is not
  // empty.
  [LEAVE_REQUEST.GET_HOURS.FAILURE]: (state, { error }: { error: Error }) => ({
    ...state,
    hoursError: error.message,
  }),
  // Leaves hoursError as it is unless data carries it.
  [LEAVE_REQUEST.UPDATE_HOURS]: (state, { data }: { data: Partial<LeaveRequestState> }) => ({
    ...state,
    ...data,
  }),
  [LEAVE_REQUEST.SET_SHIFT_TYPE_GUID]: takeOver('selectedShiftTypeGuid'),
  [LEAVE_REQUEST.SET_SOURCE_TYPE_KEY]: takeOver('selectedSourceTypeKey'),
  [LEAVE_REQUEST.SET_DATES]: takeOver('startDate', 'endDate'),
  [LEAVE_REQUEST.SET_COMMENT]: takeOver('comment'),
  [LEAVE_REQUEST.SET_GUID_KEY]: takeOver('guidKey'),
  [LEAVE_REQUEST.GET.SUCCESS]: takeRecord,
  // Problems mean that the request is not through, so the submitted flag is taken back together
  // with storing them.
  [LEAVE_REQUEST.UPDATE_PROBLEMS]: (state, { problems }) => ({
    ...state,
    problems,
    hasSubmittedLeaveRequest: false,
  }),
  [LEAVE_REQUEST.RESET]: initialLeaveRequest(),

  // The entry starts without file or type; later actions fill it in by randomGuidKey.
  [LEAVE_REQUEST.ADD_ATTACHMENT]: (state, { randomGuidKey }: { randomGuidKey: string }) => ({
    ...state,
    attachments: [
      ...state.attachments,
      { guidKey: randomGuidKey, file: noFile(), type: { guidKey: '', name: '' } },
    ],
  }),
  [LEAVE_REQUEST.SELECT_ATTACHMENT_TYPE]: changeAttachment((entry, { guidKey, name }) => {
    entry.type = { guidKey, name };
  }),
  // Removes the whole entry, whereas REMOVE_ATTACHMENT_FILE empties only the file and keeps the
  // chosen type.
  [LEAVE_REQUEST.REMOVE_ATTACHMENT]: (state, { guidKey }) => ({
    ...state,
    attachments: state.attachments.filter((entry) => entry.guidKey !== guidKey),
  }),
  [LEAVE_REQUEST.REMOVE_ATTACHMENT_FILE]: changeAttachment((entry) => {
    entry.file = noFile();
  }),
  [LEAVE_REQUEST.UPLOAD_ATTACHMENT.REQUEST]: changeFile(({ name }) => ({ name, isLoading: true })),
  [LEAVE_REQUEST.UPLOAD_ATTACHMENT.SUCCESS]: changeFile(({ file }) => ({ ...file, isLoading: false })),
  [LEAVE_REQUEST.UPLOAD_ATTACHMENT.FAILURE]: changeFile(() => ({ name: '', isLoading: false })),
  [LEAVE_REQUEST.FETCH_ATTACHMENT.REQUEST]: changeFile(() => ({ isLoading: true })),
  [LEAVE_REQUEST.FETCH_ATTACHMENT.SUCCESS]: changeFile(({ uri }) => ({ uri, isLoading: false })),
  [LEAVE_REQUEST.FETCH_ATTACHMENT.FAILURE]: changeFile(() => ({ isLoading: false })),

  [LEAVE_REQUEST.SAVE.REQUEST]: { hasSubmittedLeaveRequest: false },
  [LEAVE_REQUEST.SAVE.SUCCESS]: { hasSubmittedLeaveRequest: true },
  [LEAVE_REQUEST.SAVE.FAILURE]: { hasSubmittedLeaveRequest: false },
  [LEAVE_REQUEST.CANCEL.REQUEST]: { hasCancelledLeaveRequest: false },
  [LEAVE_REQUEST.CANCEL.SUCCESS]: { hasCancelledLeaveRequest: true },
  [LEAVE_REQUEST.CANCEL.FAILURE]: { hasCancelledLeaveRequest: false },
});
