import { toDay } from '@/core/dates';
import { applyChanges, isSame } from '@/core/helpers/records';
import type { RootState } from '@/core/state';
import type { TimesheetAttachmentEntry, TimesheetEditorState } from '@/core/state/timesheetEditor';
import type { AppThunk } from '@/core/store';
import { toEditorData } from '@/core/timesheets/loadedTimesheet';
import { toPayload } from '@/core/timesheets/payload';
import type { NewTimesheetPageProps, TimesheetPayload, TimesheetRecord } from '@/core/timesheets/types';

import { getPermissionInput } from './permissions';
import { validateAttachmentsOnly, validateUserInput } from './validation';

/** Some companies want a timesheet to be authorised again when somebody has changed it. */
const losesAuthorisation = ({
  timesheetEditorReducer: { record },
  userReducer: { isManagerRole },
  accessLevelPermissionsReducer: can,
}: RootState): boolean =>
  Boolean(record?.IsAuthorised) &&
  (isManagerRole
    ? can.canManagerAuthoriseSelf && !can.shouldNotManagerUnauthoriseTimesheetOnEdit
    : can.canEmployeeAuthoriseSelf && !can.shouldNotUnauthoriseTimesheetOnEdit);

/** What a save sends; null when something is wrong with it. */
export const getChanges =
  (mode: NewTimesheetPageProps): AppThunk<TimesheetPayload | null> =>
  (dispatch, getState) => {
    // Of a running shift, too, only the files can be changed. Its end is still open.
    if (mode.isReadOnlyMode || getPermissionInput(getState(), mode).isActive) {
      return dispatch(validateAttachmentsOnly());
    }
    const payload = dispatch(validateUserInput());
    return payload && { ...payload, IsAuthorised: payload.IsAuthorised && !losesAuthorisation(getState()) };
  };

/** Of a running shift, for one, nothing else can be changed, while its breaks come and go. */
export const hasNewFilesOnly = (payload: TimesheetPayload, record: TimesheetRecord): boolean =>
  isSame({ ...toPayload(record), Attachments: payload.Attachments }, payload);

const byContent = (files: readonly TimesheetAttachmentEntry[]) =>
  Object.fromEntries(
    files.map((file) => [file.ContentGuidKey || file.TimesheetAttachmentGuidKey, file] as const),
  );

/** The form with all that others have changed since it was loaded; elsewhere what was typed stays. */
export function withOthersChanges(editor: TimesheetEditorState, record: TimesheetRecord) {
  const [before, now] = [toEditorData(editor.record!), toEditorData(record)];
  const files = applyChanges(
    byContent(before.attachments),
    byContent(now.attachments),
    byContent(editor.attachments),
  );
  const merged = applyChanges<TimesheetEditorState>({ ...editor, ...before }, { ...editor, ...now }, editor);
  // With a day that was moved here and one of theirs it would be a shift that nobody entered.
  const keepsDays =
    toDay(merged.startDay) === toDay(editor.startDay) && toDay(merged.endDay) === toDay(editor.endDay);
  const isSettled = record.IsAuthorised || record.IsLocked;
  return {
    ...merged,
    ...(!keepsDays && { startDay: now.startDay, endDay: now.endDay }),
    // Typed hours would pass for those that were authorised or locked. Comments and files can still be added.
    ...(isSettled && { ...now, comment: merged.comment }),
    attachments: Object.values(files).filter(Boolean),
    record,
  };
}
