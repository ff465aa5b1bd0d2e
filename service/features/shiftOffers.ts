/*
 * Lets a manager offer a shift to colleagues. The list ranks them by whether they are free at the
 * wanted time and whether they know the department. Both ways of offering share readOffer, which
 * checks the request and turns it into work, and send, which makes the offers and notifies people;
 * they differ in whether the planned shift is taken off the roster. Moments are text written year
 * first, so they are compared as text throughout.
 */
import {
  CalendarEventType,
  EmployeeAvailability,
  LeaveRequestAction,
  PushRouteType,
} from '../../src/core/codes';
import { availabilities, timesOf } from '../availability';
import { fullName, toListed, type Employee } from '../data/employees';
import { detailsOf } from '../data/workDetails';
import { addDays, addMinutes, weekday } from '../dates';
import { leaveOf, overlaps, type Period } from '../leave';
import { notify } from '../messages';
import { offerShift, type Work } from '../offers';
import { filledText, list, moment, number, optional, pageOf, read, text } from '../read';
import { refuse } from '../refusal';
import { plannedMinutes, roster, rosterOf, type RosterItem } from '../roster';
import { management, type EmployeeCall } from '../router';
import { timesheets } from '../timesheets';
import { world } from '../world';

/**
 * Returns the roster's own object, not a copy; offerPlanned depends on that to find its place
 * again. A shift of another company is treated as gone.
 */
const findPlanned = (companyId: string, key: string): RosterItem =>
  roster().find((item) => item.GuidKey === key && item.companyId === companyId) ??
  refuse(409, 'This shift is no longer planned. It may have been offered already.');

/** When somebody can't work: other shifts, leave, and what they said themselves. */
const busyTimes = (employeeKey: string, { start, end }: Period): Period[] => [
  ...rosterOf(employeeKey),
  // Whoever is at work stays there for a while.
  ...timesheets()
    .filter((entry) => entry.employeeKey === employeeKey && entry.clockedStart && !entry.end)
    .map((entry) => ({ start: entry.start, end: addMinutes(entry.start, 8 * 60) })),
  ...leaveOf(employeeKey).filter(({ action }) => action === LeaveRequestAction.approved),
  ...availabilities()
    .filter((entry) => entry.employeeKey === employeeKey && entry.type === CalendarEventType.unavailable)
    .flatMap((entry) => timesOf(entry, addDays(start, -1), end.slice(0, 10))),
];

const availabilityFor = (employeeKey: string, shift: Period): EmployeeAvailability => {
  // busyTimes also brings back times far from the shift, so they are narrowed down here.
  const busy = busyTimes(employeeKey, shift).filter((time) => overlaps(time, shift));
  if (busy.length === 0) return EmployeeAvailability.available;
  // One busy time has to cover the whole shift. For 09:00 to 17:00, being busy 08:00 to 18:00
  // means unavailable, but 08:00 to 13:00 and 13:00 to 18:00 as two entries give only partial.
  return busy.some(({ start, end }) => start <= shift.start && end >= shift.end)
    ? EmployeeAvailability.unavailable
    : EmployeeAvailability.partial;
};

/**
 * Handed out in turn by an employee's position in the list of all employees.
 */
const contracts = [
  { EmploymentType: 'Full time', MaxHours: 38, MinHours: 38 },
  { EmploymentType: 'Part time', MaxHours: 30, MinHours: 15 },
  { EmploymentType: 'Casual', MaxHours: 38, MinHours: 0 },
];

/** Planned from Monday to Sunday. */
const hoursInWeekOf = (employeeKey: string, day: string): number => {
  // Steps back to Monday, with Sunday counted as 0: Monday (1) goes back 0 days, Wednesday (3)
  // goes back 2, Sunday (0) goes back 6.
  const monday = addDays(day, -((weekday(day) + 6) % 7));
  // The next Monday is excluded. A shift belongs to the week in which it starts, so one running
  // over Sunday midnight counts in full.
  const week = rosterOf(employeeKey).filter(({ start }) => start >= monday && start < addDays(monday, 7));
  return plannedMinutes(week) / 60;
};

/**
 * The place in this list is the weight in the ranking, so moving an entry changes the order people
 * are shown in.
 */
const order = [
  EmployeeAvailability.available,
  EmployeeAvailability.partial,
  EmployeeAvailability.unavailable,
];

/** Everybody but who has the shift; first those who can take it, and of these those who know the department. */
const employeesFor = (call: EmployeeCall) => {
  const asked = read(call.body, {
    RosterItemGuidKey: filledText,
    DTRStart: moment,
    DTREnd: moment,
    SearchKey: text,
  });
  const planned = findPlanned(call.company.id, asked.RosterItemGuidKey);
  // The times asked about, which may differ from the planned ones. The planned shift only supplies
  // its holder and its department.
  const shift = { start: asked.DTRStart, end: asked.DTREnd };
  const department = detailsOf(call.company.id, planned.keys).Department?.Name;
  // Status outweighs department: available gives 0 in the same department and 1 in another,
  // partial 2 or 3, unavailable 4 or 5. Equal ranks are sorted by first name.
  const rank = ({ employee, Status }: { employee: Employee; Status: EmployeeAvailability }) =>
    2 * order.indexOf(Status) + (employee.department === department ? 0 : 1);
  // The position is noted before filtering, so that a person's contract stays the same whatever is
  // searched for.
  const found = world.employees
    .map((employee, position) => ({ employee, position }))
    .filter(
      ({ employee }) =>
        employee.companyId === call.company.id &&
        employee.GuidKey !== planned.employeeKey &&
        employee.GuidKey !== call.employee.GuidKey &&
        fullName(employee).toLowerCase().includes(asked.SearchKey.toLowerCase()),
    )
    .map((entry) => ({ ...entry, Status: availabilityFor(entry.employee.GuidKey, shift) }))
    .sort((a, b) => rank(a) - rank(b) || a.employee.FirstName.localeCompare(b.employee.FirstName));
  // The hours of the week are worked out after paging, for the people being returned.
  return pageOf(found, call.query).map(({ employee, position, Status }) => ({
    ...toListed(employee),
    Status,
    ...contracts[position % contracts.length],
    PeriodHours: hoursInWeekOf(employee.GuidKey, shift.start),
  }));
};

/**
 * For the parts of a workplace that a shift can do without.
 */
const key = optional(filledText);

/**
 * Changes nothing itself, so both ways of offering can call it before they touch the roster.
 */
const readOffer = (call: EmployeeCall): { planned: RosterItem; work: Work; employeeKeys: string[] } => {
  const asked = read(call.body, {
    RosterItemGuidKey: filledText,
    EmployeeGuidKeys: list(filledText),
    LocationGuidKey: filledText,
    DepartmentGuidKey: filledText,
    RoleGuidKey: filledText,
    AreaGuidKey: key,
    EventGuidKey: key,
    FunctionGuidKey: key,
    DTRStart: moment,
    DTREnd: moment,
    DTRBreakStart: optional(moment),
    Breaklength: number,
    Comments: optional(text),
  });
  // Somebody named twice gets one offer.
  const employeeKeys = [...new Set(asked.EmployeeGuidKeys)];
  const isColleague = (wanted: string) =>
    world.employees.some(({ GuidKey, companyId }) => GuidKey === wanted && companyId === call.company.id);
  // Needs a check of its own, since the one for colleagues passes on an empty list.
  if (employeeKeys.length === 0) refuse(400, 'Choose somebody to offer the shift to.');
  if (!employeeKeys.every(isColleague)) refuse(404, 'One of these people does not work here any more.');
  if (asked.DTREnd <= asked.DTRStart) refuse(400, 'The shift has to end after its start.');
  const planned = findPlanned(call.company.id, asked.RosterItemGuidKey);
  // Without a start there is no break: the end below becomes null too and the length is ignored. A
  // start of 12:00 with 30 minutes ends at 12:30.
  const breakStart = asked.DTRBreakStart ?? null;
  const { LocationGuidKey, DepartmentGuidKey, RoleGuidKey, AreaGuidKey, EventGuidKey, FunctionGuidKey } =
    asked;
  // The request doesn't name a shift type, so it is taken from the planned shift. An empty comment
  // is kept as null.
  return {
    planned,
    employeeKeys,
    work: {
      companyId: call.company.id,
      start: asked.DTRStart,
      end: asked.DTREnd,
      breakStart,
      breakEnd: breakStart && addMinutes(breakStart, asked.Breaklength),
      keys: {
        ShiftTypeGuidKey: planned.keys.ShiftTypeGuidKey,
        LocationGuidKey,
        DepartmentGuidKey,
        RoleGuidKey,
        AreaGuidKey,
        EventGuidKey,
        FunctionGuidKey,
      },
      comments: asked.Comments || null,
    },
  };
};

const send = ({ employee, company }: EmployeeCall, work: Work, employeeKeys: string[]) => {
  const { offers } = offerShift(work, employeeKeys);
  // A location that can't be found is replaced by the company's name, so the message still reads
  // well.
  const place = detailsOf(company.id, work.keys).Location?.Name ?? company.name;
  // "2030-03-07T09:00" is taken apart here and appears in the message as "07/03/2030, 09:00".
  const [day = '', start] = work.start.split('T');
  const [year, month, date] = day.split('-');
  // Each person has an offer of their own, and the message leads to exactly that one.
  for (const { employeeKey, GuidKey } of offers) {
    notify(employeeKey, {
      title: 'A shift for you?',
      text: `${employee.FirstName} offers you a shift at ${place} on ${date}/${month}/${year}, ${start} to ${work.end.slice(11)}.`,
      route: { Type: PushRouteType.offer, Value: GuidKey },
    });
  }
  return { Success: true };
};

/** A further shift, made after the planned one. */
const offerCopy = (call: EmployeeCall) => {
  // The planned shift is left alone; it had to exist only because the shift type comes from it.
  const { work, employeeKeys } = readOffer(call);
  return send(call, work, employeeKeys);
};

/** The planned shift itself: whoever had it loses it. */
const offerPlanned = (call: EmployeeCall) => {
  const { planned, work, employeeKeys } = readOffer(call);
  // Has to come before the removal, or a shift in progress would lose its place on the roster. A
  // timesheet without a clocked start doesn't block the offer.
  if (timesheets().some(({ rosterKey, clockedStart }) => rosterKey === planned.GuidKey && clockedStart)) {
    refuse(409, 'Somebody works this shift already.');
  }
  // Works because planned is the very object in the roster; for a copy indexOf would give -1 and
  // the last shift would be removed. Once it is gone, offering it again ends in findPlanned's
  // refusal.
  roster().splice(roster().indexOf(planned), 1);
  return send(call, work, employeeKeys);
};

/**
 * The method decides on the same path: POST adds a shift, PUT gives the planned one away.
 */
export const shiftOfferRoutes = [
  management('POST /Attendance/ShiftOffer/EmployeeList', employeesFor),
  management('POST /Attendance/ShiftOffer', offerCopy),
  management('PUT /Attendance/ShiftOffer', offerPlanned),
];
