import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { SelectedDetails, TimesheetEditorState } from '@/core/state/timesheetEditor';

import { toEditorData } from './loadedTimesheet';
import { getShift, placeInShift } from './times';
import type { TimesheetPayload, TimesheetRecord } from './types';

const getDetails = (selected: SelectedDetails, comment: string | null): TimesheetPayload['Details'] => ({
  ...Object.fromEntries(
    Object.entries(selected)
      .filter(([, value]) => ObjectExt.isObject(value))
      .map(([name, value]) => [`${name.replace(/\s/g, '')}GuidKey`, value!.GuidKey]),
  ),
  Comments: comment?.trim() || null,
});

type Loaded = Pick<TimesheetEditorState, keyof ReturnType<typeof toEditorData>>;

/** The timesheet as it is sent. */
export function collectData(editor: Loaded): TimesheetPayload {
  const shift = getShift(editor);
  return {
    EmployeeGuidKey: editor.employee.EmployeeGuidKey,
    DTAStart: shift.start || null,
    DTAEnd: shift.end || null,
    Details: getDetails(editor.selectedDetails, editor.comment),
    IsLocked: editor.isLocked,
    IsPaid: editor.isPaid,
    IsAuthorised: editor.isAuthorised,
    Breaks: editor.breaks.map(({ TimesheetBreakGuidKey, BreakStart, BreakEnd, IsPaid }) => ({
      TimesheetBreakGuidKey,
      BreakStart: placeInShift(BreakStart, shift),
      // A break that still runs has no end.
      BreakEnd: placeInShift(BreakEnd, shift) || null,
      IsPaid,
    })),
    Allowances: editor.allowances.map(({ PayTypeGuidKey, PayTypeName, Quantity }) => ({
      PayTypeGuidKey,
      PayTypeName,
      Quantity,
    })),
    // A new card without a type is only a beginning. A stored file stays, also without one: what isn't sent is deleted.
    Attachments: editor.attachments
      .filter(
        ({ AttachmentTypeGuidKey, ContentGuidKey, isNew }) =>
          AttachmentTypeGuidKey || (!isNew && ContentGuidKey),
      )
      .map(({ ContentGuidKey, AttachmentTypeGuidKey, FileName }) => ({
        ContentGuidKey,
        AttachmentTypeGuidKey,
        FileName,
      })),
  };
}

/** A stored timesheet as it would be sent unchanged: all that a save overwrites. */
export const toPayload = (record: TimesheetRecord): TimesheetPayload => collectData(toEditorData(record));
