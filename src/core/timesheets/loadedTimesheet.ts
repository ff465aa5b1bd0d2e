import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { TimesheetBreak } from '@/core/state/timesheetEditor';

import type { TimesheetRecord } from './types';

/**
 * The service sends the times that count as `DTA...` and the clocked ones without it; the editor edits `BreakStart`
 * and `BreakEnd`, and only shows the others. A break that was never clocked shows what counts in both places.
 */
const toBreak = (entry: TimesheetBreak): TimesheetBreak => {
  const isClocked = typeof entry.ActualDurationSeconds === 'number';
  return {
    ...entry,
    BreakStart: entry.DTABreakStart ?? '',
    BreakEnd: entry.DTABreakEnd ?? '',
    ...(isClocked
      ? { DTABreakStart: entry.BreakStart, DTABreakEnd: entry.BreakEnd }
      : { ActualDurationSeconds: entry.AdjustedDurationSeconds }),
  };
};

/** A stored timesheet as the editor holds it. */
export function toEditorData(record: TimesheetRecord) {
  const { Comments, ...details } = record.Details ?? {};
  const start = record.DTAStart ?? '';
  const end = record.DTAEnd ?? '';
  return {
    employee: { EmployeeName: record.Employee.Name, EmployeeGuidKey: record.Employee.GuidKey },
    startDay: start,
    startTime: start,
    endDay: end,
    endTime: end,
    actualStartTime: record.DTStart || record.DTAStart || record.DateTimeStart || null,
    actualEndTime: record.DTEnd || record.DTAEnd || record.DateTimeEnd || null,
    DTStart: record.DTStart,
    DTEnd: record.DTEnd,
    comment: Comments || null,
    selectedDetails: ObjectExt.sanitise(details),
    shiftRating: record.ShiftRating ?? null,
    isLocked: Boolean(record.IsLocked),
    isPaid: Boolean(record.IsPaid),
    isAuthorised: Boolean(record.IsAuthorised),
    authorisedBy: record.AuthorisedBy,
    breaks: (record.Breaks ?? []).map(toBreak),
    allowances: (record.Allowances ?? []).map(({ PayTypeGuidKey, PayTypeName, Quantity }, index) => ({
      id: String(index),
      PayTypeGuidKey,
      PayTypeName,
      Quantity,
    })),
    attachments: (record.Attachments ?? []).map((attachment) => ({
      TimesheetAttachmentGuidKey: attachment.TimesheetAttachmentGuidKey,
      AttachmentTypeGuidKey: attachment.AttachmentTypeGuidKey,
      AttachmentTypeName: attachment.AttachmentTypeName,
      ContentGuidKey: attachment.ContentGuidKey,
      FileName: attachment.FileName,
      isFileLoading: false,
      isFileLoaded: true,
      hasFileError: false,
    })),
    payBreakdown: record.PayBreakdowns ?? [],
    signatures: record.Signatures ?? [],
  };
}
