/*
 * Gives managers the attendance of a day: counts by department, the shifts of one department, the
 * details of one shift and the number of missing people over a range of days. The department
 * counts and the shift list start from the same filtered list, so they follow the same tab and the
 * same manager filters. Details go another way: a key leads to a day, and the attendance of that
 * day is searched for the shift. Nothing is changed here.
 */
import { MssPageEnum } from '../../src/core/codes';
import {
  attendanceOn,
  isLateStart,
  isMissing,
  isNonRostered,
  toAttendanceShift,
  toTimes,
  type Attendance,
} from '../attendance';
import { summariseDays } from '../companyDays';
import { payPeriods } from '../data/payLists';
import { detailsOf } from '../data/workDetails';
import { isShown } from '../managerFilters';
import { day, filledText, oneOf, optional, pageOf, read, text } from '../read';
import { refuse } from '../refusal';
import { listOrNull, management, type EmployeeCall } from '../router';
import { roster } from '../roster';
import { timesheets, toBreak } from '../timesheets';

/** By the `status` that is asked for: the tabs of the attendance page, then a section that only the summary has. */
const isAskedFor: ((entry: Attendance) => boolean)[] = [() => true, isMissing, isNonRostered, isLateStart];

const asked = {
  date: day,
  status: oneOf('0', '1', '2', '3'),
  timezoneOffset: optional(filledText),
  isFromDashboard: optional(oneOf('true', 'false')),
};

/** What a manager sees of a day, by the filters of the page that asks. */
const listOf = (call: EmployeeCall): Attendance[] => {
  // The status has been checked to be 0 to 3, so it is a valid index into isAskedFor: '1' picks
  // isMissing. A new tab needs an entry in both places.
  const { date, status, isFromDashboard } = read(call.query, asked);
  const page = isFromDashboard === 'true' ? MssPageEnum.dashboard : MssPageEnum.attendance;
  return attendanceOn(call.company.id, date)
    .filter(isAskedFor[Number(status)]!)
    .filter(({ keys }) => isShown(call.employee, page, keys));
};

const allDepartments = '00000000-0000-0000-0000-000000000000';

const departments = (call: EmployeeCall) => {
  const found = new Map<
    string,
    { DepartmentGuidKey: string; DepartmentName: string; EmployeeCount: number }
  >();
  for (const { keys } of listOf(call)) {
    const department = detailsOf(call.company.id, keys).Department;
    // Entries without a known department are left out, so the counts can add up to less than the
    // whole list.
    if (!department) continue;
    const { GuidKey, Name } = department;
    // The first entry of a department finds nothing and gives 0 + 1, the second finds 1 and gives
    // 2. It counts entries of the list, whoever they belong to.
    const EmployeeCount = (found.get(GuidKey)?.EmployeeCount ?? 0) + 1;
    found.set(GuidKey, { DepartmentGuidKey: GuidKey, DepartmentName: Name, EmployeeCount });
  }
  return [...found.values()].sort((a, b) => a.DepartmentName.localeCompare(b.DepartmentName));
};

/**
 * The planned start goes before the clocked one: a shift planned for 09:00 and begun at 09:12 is
 * sorted at 09:00.
 */
const startOf = ({ planned, worked }: Attendance): string => planned?.start ?? worked?.start ?? '';

const shiftsOf = (call: EmployeeCall) => {
  const { department } = call.params;
  const found = listOf(call)
    .filter(({ keys }) => department === allDepartments || keys.DepartmentGuidKey === department)
    .sort(
      (a, b) =>
        startOf(a).localeCompare(startOf(b)) || a.employee.FirstName.localeCompare(b.employee.FirstName),
    );
  // Paging comes after filtering and sorting, so that pages follow one order; only the entries of
  // the asked-for page are converted.
  return pageOf(found, call.query).map(toAttendanceShift);
};

const details = (call: EmployeeCall) => {
  const key = optional(text);
  const { RosterItemGuidKey, TimesheetGuidKey } = read(call.body, {
    RosterItemGuidKey: key,
    TimesheetGuidKey: key,
    CheckInGuidKey: key,
  });
  // The keys don't tell the day that attendanceOn needs, so it is taken from the stored shift: a
  // start of 2024-03-05T22:00 gives 2024-03-05. The timesheet is tried first, then the roster.
  const start =
    timesheets().find(({ GuidKey }) => GuidKey === TimesheetGuidKey)?.start ??
    roster().find(({ GuidKey }) => GuidKey === RosterItemGuidKey)?.start;
  // The two lookups above span all companies, but attendanceOn is asked for the caller's own. When
  // a timesheet key is given, the match goes by it alone and the roster key is not compared.
  const entry =
    attendanceOn(call.company.id, start?.slice(0, 10) ?? '-').find(({ planned, worked }) =>
      TimesheetGuidKey ? worked?.GuidKey === TimesheetGuidKey : planned?.GuidKey === RosterItemGuidKey,
    ) ?? refuse(404, 'This shift does not exist any more.');
  const { employee, planned, worked, keys } = entry;
  const found = detailsOf(call.company.id, keys);
  // The pay period hangs on the timesheet, so a shift that nobody has worked yet gets null for its
  // name and key.
  const period = payPeriods.find(({ GuidKey }) => GuidKey === worked?.keys.PeriodGuidKey);
  return {
    RosterGuidKey: planned?.GuidKey ?? null,
    TimesheetGuidKey: worked?.GuidKey ?? null,
    ...toTimes(entry),
    DTRBreakStart: planned?.breakStart ?? null,
    DTRBreakEnd: planned?.breakEnd ?? null,
    ActualBreaks: listOrNull(worked?.breaks.map(toBreak) ?? []),
    CheckInDate: null,
    LDR: {
      Location: found.Location?.Name ?? null,
      LocationGuidKey: found.Location?.GuidKey ?? null,
      Department: found.Department?.Name ?? null,
      DepartmentGuidKey: found.Department?.GuidKey ?? null,
      Role: found.Role?.Name ?? null,
      RoleGuidKey: found.Role?.GuidKey ?? null,
    },
    ShiftTypeName: found.ShiftType?.Name ?? null,
    ShiftTypeGuidKey: found.ShiftType?.GuidKey ?? null,
    PeriodName: period?.Name ?? null,
    PeriodGuidKey: period?.GuidKey ?? null,
    AreaName: found.Area?.Name ?? null,
    AreaGuidKey: found.Area?.GuidKey ?? null,
    Event: found.Event?.Name ?? null,
    EventGuidKey: found.Event?.GuidKey ?? null,
    Function: found.Function?.Name ?? null,
    FunctionGuidKey: found.Function?.GuidKey ?? null,
    Comments: worked?.comments || planned?.comments || null,
    Phone: null,
    Mobile: employee.Phone,
  };
};

const summary = (call: EmployeeCall) => {
  const range = read(call.query, { dateStart: day, dateEnd: day });
  // The callback gets one date at a time and returns the figures for that day.
  return summariseDays(call.company.id, range, (date) => ({
    NoShows: attendanceOn(call.company.id, date).filter(isMissing).length,
  }));
};

/**
 * The pattern with :department would also fit GetAttendanceSummary, so keep the fixed paths before
 * it.
 */
export const attendanceRoutes = [
  management('GET /Attendance', departments),
  management('GET /Attendance/GetAttendanceSummary', summary),
  management('POST /Attendance/Details', details),
  management('GET /Attendance/:department', shiftsOf),
];
