/*
 * Lets managers look through the shifts of a day and decide on them. Attendance entries, with a
 * planned shift, a worked one or both, are narrowed to what the manager is shown and then turned
 * into rows or counted by type. Two routes change the shared timesheets: generating adds one for a
 * planned shift that has none, and authorising sets or clears the name of the manager on existing
 * ones.
 */
import { MssPageEnum, TimesheetType } from '../../src/core/codes';
import { attendanceOn, timesheetTypeOf, type Attendance } from '../attendance';
import { summariseDays } from '../companyDays';
import { fullName, toListed, type Employee } from '../data/employees';
import { detailsOf } from '../data/workDetails';
import { now } from '../dates';
import { newGuid } from '../keys';
import { isShown } from '../managerFilters';
import { bool, day, filledText, list, oneOf, pageOf, read, text } from '../read';
import { deny } from '../refusal';
import { roster } from '../roster';
import { management, type EmployeeCall } from '../router';
import { runningShift } from '../shifts';
import { breakMinutes, netMinutes, newTimesheet, timesheets, type Timesheet } from '../timesheets';

const { noShow, unauthorised, authorised } = TimesheetType;

/**
 * The page matters because the manager's filters are looked up for each page; without one, those
 * of the timesheet page apply.
 */
const shownOn = (manager: Employee, date: string, page: MssPageEnum = MssPageEnum.timesheetAuth) =>
  attendanceOn(manager.companyId, date).filter(({ keys }) => isShown(manager, page, keys));

/** What a manager should know before deciding. */
const reasonOf = ({ worked, planned }: Attendance): string => {
  if (!worked) return 'Nobody clocked in';
  if (!worked.end) {
    // A timesheet carries the same GuidKey as the shift it records. An open timesheet that is not
    // the running shift was left without an end.
    return runningShift(worked.employeeKey)?.GuidKey === worked.GuidKey ? 'Still working' : 'No end time';
  }
  if (!planned) return 'Not rostered';
  // The times are strings in one format, so comparing them as text compares them in time: an end
  // of 17:10 against a planned 17:00 is late. The checks above must come first, as both ends have
  // to exist here.
  if (worked.end > planned.end) return 'Finished late';
  return worked.end < planned.end ? 'Finished early' : 'As rostered';
};

const toRow = (entry: Attendance) => {
  const { employee, planned, worked, keys } = entry;
  const breakLength = (breaks: Timesheet['breaks']) =>
    breaks.reduce((sum, current) => sum + breakMinutes(current), 0);
  // Net hours are rounded to two decimals: 455 minutes are 7.5833 hours and become 7.58. DTR
  // fields come from the planned shift and DTA fields from the worked one; where that side is
  // missing, times are null and lengths 0.
  return {
    ...toListed(employee),
    NetHrs: worked ? Math.round((netMinutes(worked) / 60) * 100) / 100 : 0,
    Reason: reasonOf(entry),
    ShiftType: detailsOf(employee.companyId, keys).ShiftType?.Name ?? null,
    IsLocked: worked?.isLocked ?? false,
    ...(worked && { TimesheetGuidKey: worked.GuidKey }),
    ...(planned && { RosterItemGuidKey: planned.GuidKey }),
    DTRStart: planned?.start ?? null,
    DTREnd: planned?.end ?? null,
    DTRBreak: planned?.breakStart ? breakMinutes({ start: planned.breakStart, end: planned.breakEnd }) : 0,
    DTAStart: worked?.start ?? null,
    DTAEnd: worked?.end ?? null,
    DTABreak: worked ? breakLength(worked.breaks) : 0,
  };
};

const rows = (call: EmployeeCall) => {
  // Query values arrive as text, so the types are offered as strings here and turned back into a
  // number for the comparison below.
  const asked = read(call.query, {
    date: day,
    timezoneOffset: filledText,
    type: oneOf(...Object.values(TimesheetType).map(String)),
    isFromDashboard: oneOf('true', 'false'),
  });
  const page = asked.isFromDashboard === 'true' ? MssPageEnum.dashboard : MssPageEnum.timesheetAuth;
  const found = shownOn(call.employee, asked.date, page)
    .filter((entry) => timesheetTypeOf(entry) === Number(asked.type))
    .map(toRow)
    .sort((a, b) => a.EmployeeName.localeCompare(b.EmployeeName));
  // The page is cut after the sort by name, so that consecutive pages continue the same order.
  return pageOf(found, call.query);
};

const summary = (call: EmployeeCall) => {
  const range = read(call.query, { dateStart: day, dateEnd: day });
  return summariseDays(call.company.id, range, (date) => {
    // The types of a day are worked out once and then counted three times, which saves fetching
    // the attendance for each figure.
    const types = shownOn(call.employee, date).map(timesheetTypeOf);
    const count = (wanted: TimesheetType) => types.filter((type) => type === wanted).length;
    return { NoShows: count(noShow), Unauthorised: count(unauthorised), Authorised: count(authorised) };
  });
};

/** Takes a planned shift as worked; says why not. */
const generateOne = (companyId: string, key: string): string | null => {
  // The company is part of the search, so a key of another company gets the same answer as one
  // that is gone.
  const planned = roster().find((item) => item.GuidKey === key && item.companyId === companyId);
  if (!planned) return 'This shift is no longer planned.';
  // A shift that ends at this very minute is accepted; only a later end is turned down.
  if (planned.end > now()) return 'This shift has not ended yet.';
  // The rosterKey ties a timesheet to its planned shift, so each shift is generated once. A key
  // sent twice in one request succeeds the first time and gets this message the second.
  if (timesheets().some(({ rosterKey }) => rosterKey === key)) return 'This shift has a timesheet already.';
  const { employeeKey, start, end, keys, breakStart, breakEnd } = planned;
  // The planned values are spread over a new timesheet, so they must come after it. The break
  // keeps its clocked times null because nobody clocked it.
  timesheets().push({
    ...newTimesheet({ GuidKey: newGuid(), companyId, employeeKey, start }),
    rosterKey: key,
    keys,
    end,
    breaks: breakStart
      ? [
          {
            GuidKey: newGuid(),
            start: breakStart,
            end: breakEnd,
            clockedStart: null,
            clockedEnd: null,
            isPaid: false,
          },
        ]
      : [],
  });
  return null;
};

const generate = (call: EmployeeCall) => {
  // Each key is handled by itself and has its own result, so one that can't be generated doesn't
  // stop the others.
  return read(call.body, { GuidKeys: list(text) }).GuidKeys.map((key) => {
    const ErrorMessage = generateOne(call.company.id, key);
    return { RosterItemGuidKey: key, Success: ErrorMessage === null, ErrorMessage };
  });
};

/** All or none. Those that somebody has deleted meanwhile don't count. */
const authorise = (call: EmployeeCall) => {
  const { GuidKeys, IsAuthorise } = read(call.body, { GuidKeys: list(text), IsAuthorise: bool });
  // Unknown keys and those of other companies simply drop out here; if none is left, the answer is
  // still a success.
  const meant = timesheets().filter(
    ({ GuidKey, companyId }) => companyId === call.company.id && GuidKeys.includes(GuidKey),
  );
  for (const timesheet of meant) {
    if (timesheet.isLocked) deny('One of the timesheets is locked.');
    if (IsAuthorise && !timesheet.end) deny('The end of a shift is missing.');
    timesheet.authorisedBy = IsAuthorise ? fullName(call.employee) : null;
  }
  return { Success: true };
};

export const authorisationRoutes = [
  management('GET /Authorisations', rows),
  management('GET /Authorisations/GetAuthTimesheetSummary', summary),
  management('PATCH /Authorisations/Generate', generate),
  management('PATCH /Authorisations/Authorise', authorise),
];
