import { mergeDayTime, toNextDay, toServer } from '@/core/dates';
import type { TimesheetPayload, TimesheetRecord } from '@/core/timesheets/types';

/** The picked time of day in the shift that began at `start`: on the next day when the shift had not begun by then. */
export function getEnd(start: string | null, picked: string): string {
  const end = mergeDayTime(start, picked);
  return start && end <= toServer(start) ? toNextDay(end) : end;
}

/** The stored timesheet with its end. Breaks, allowances and files aren't sent and stay as they are. */
export function getTimesheetData(
  { Employee, DTAStart, Details, IsLocked, IsPaid, IsAuthorised }: TimesheetRecord,
  endTime: string,
  comment: string,
): TimesheetPayload {
  const { Comments: _, ...details } = Details ?? {};
  return {
    EmployeeGuidKey: Employee.GuidKey,
    DTAStart,
    DTAEnd: getEnd(DTAStart, endTime),
    Details: {
      ...Object.fromEntries(
        Object.entries(details).flatMap(([name, value]) =>
          value ? [[`${name}GuidKey`, value.GuidKey]] : [],
        ),
      ),
      ...(comment !== '' && { Comments: comment }),
    },
    IsLocked,
    IsPaid,
    IsAuthorised,
  };
}
