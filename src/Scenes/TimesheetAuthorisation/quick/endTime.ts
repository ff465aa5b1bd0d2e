import { mergeDayTime, toNextDay, toServer } from '@/core/dates';
import { toPayload } from '@/core/timesheets/payload';
import type { TimesheetPayload, TimesheetRecord } from '@/core/timesheets/types';

/** The picked time of day in the shift that began at `start`: on the next day when the shift had not begun by then. */
export function getEnd(start: string | null, picked: string): string {
  const end = mergeDayTime(start, picked);
  return start && end <= toServer(start) ? toNextDay(end) : end;
}

/** The stored timesheet with its end. Breaks, allowances and files aren't sent and stay as they are. */
export function getTimesheetData(
  record: TimesheetRecord,
  endTime: string,
  comment: string,
): TimesheetPayload {
  const { Breaks, Allowances, Attachments, Details, ...payload } = toPayload(record);
  const { Comments, ...details } = Details;
  return {
    ...payload,
    DTAEnd: getEnd(record.DTAStart, endTime),
    Details: { ...details, ...(comment !== '' && { Comments: comment }) },
  };
}
