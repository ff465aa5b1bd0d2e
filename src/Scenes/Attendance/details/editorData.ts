import { getRandomUUID } from '@/core/sharedFunctions';
import type { AttendanceShiftDetails } from '@/core/state/attendance';
import type { SelectedDetails, TimesheetBreak } from '@/core/state/timesheetEditor';

type Text = string | null | undefined;

const item = (GuidKey: Text, Name: Text) => ({ GuidKey: GuidKey ?? '', Name: Name ?? '' });

const optional = (GuidKey: Text, Name: Text) => (GuidKey && Name ? item(GuidKey, Name) : null);

/** Where and as what the shift is worked, for the timesheet editor. The first four have to be chosen there. */
export const toSelectedDetails = (shift: AttendanceShiftDetails): SelectedDetails => {
  const { LDR } = shift;
  return {
    Location: item(LDR?.LocationGuidKey, LDR?.Location),
    Department: item(LDR?.DepartmentGuidKey, LDR?.Department),
    Role: item(LDR?.RoleGuidKey, LDR?.Role),
    ShiftType: item(shift.ShiftTypeGuidKey, shift.ShiftTypeName),
    Period: optional(shift.PeriodGuidKey, shift.PeriodName),
    Area: optional(shift.AreaGuidKey, shift.AreaName),
    Event: optional(shift.EventGuidKey, shift.Event),
    Function: optional(shift.FunctionGuidKey, shift.Function),
  };
};

/** The planned break, if the shift has one: the editor refuses a break without times. */
export const toBreaks = ({ DTRBreakStart, DTRBreakEnd }: AttendanceShiftDetails): TimesheetBreak[] =>
  DTRBreakStart || DTRBreakEnd
    ? [
        {
          TimesheetBreakGuidKey: getRandomUUID(),
          BreakStart: DTRBreakStart ?? null,
          BreakEnd: DTRBreakEnd ?? null,
          DTABreakStart: DTRBreakStart,
          DTABreakEnd: DTRBreakEnd,
        },
      ]
    : [];
