/*
 * Puts together the calendar of one employee for a span of time. Shifts, offers, leave,
 * availabilities and company days each have a converter that brings them into the common Entry
 * shape. The calendar function joins the results, keeps what touches the span, sorts by start and
 * adds seconds to the times last. Nothing is stored, so each call shows the present state of the
 * sources.
 */
import { CalendarEventStatus, CalendarEventType, LeaveRequestAction } from '../../src/core/codes';
import { availabilities, timesOf } from '../availability';
import { companyDays } from '../companyDays';
import { detailsOf, leaveTypes, placeNames } from '../data/workDetails';
import { addDays, today } from '../dates';
import { leaveOf, type LeaveRequest } from '../leave';
import { offersTo } from '../offers';
import { moment, read } from '../read';
import { tenant, type EmployeeCall } from '../router';
import { rosterOf, type RosterItem } from '../roster';

/** What every kind of entry has; both times belong to it. */
interface Entry {
  GuidKey: string;
  Type: number;
  Status: number;
  /**
   * Converters give times to the minute, as in 2024-05-06T09:00. The seconds are added when the
   * calendar is finished, so a converter must not add them.
   */
  DateTimeStart: string;
  DateTimeEnd: string;
  /**
   * Set for leave alone.
   */
  IsCancellationRequested?: boolean;
  ShiftType?: string | null;
  LDR?: ReturnType<typeof placeNames>;
  Roster?: object;
}

/** Rosters further ahead wait for a word of the employee. */
const confirmedDays = 14;

const toShift = (item: RosterItem): Entry => {
  const details = detailsOf(item.companyId, item.keys);
  // Counted in whole days, and the last one still belongs to the near side: on 2024-05-01 a shift
  // on the 15th is confirmed and one on the 16th is not.
  const isFarAhead = item.start.slice(0, 10) > addDays(today(), confirmedDays);
  return {
    GuidKey: item.GuidKey,
    Type: CalendarEventType.roster,
    Status: isFarAhead ? CalendarEventStatus.unconfirmed : CalendarEventStatus.confirmed,
    DateTimeStart: item.start,
    DateTimeEnd: item.end,
    LDR: placeNames(details),
    ShiftType: details.ShiftType?.Name ?? null,
    Roster: {
      DateActual: `${item.start.slice(0, 10)}T00:00`,
      Area: details.Area?.Name ?? null,
      Event: details.Event && { Name: details.Event.Name, Place: details.Location?.Name, Comments: null },
      EventFunction: details.Function?.Name ?? null,
      Comments: item.comments ?? null,
      RostData1: item.uniform ? { Name: 'Uniform', Value: item.uniform } : null,
      RostData2: null,
      RostData3: null,
      IsNonAttended: item.isNonAttended ?? false,
    },
  };
};

/**
 * Company days are stored as dates, so they are stretched from the first minute of the first day
 * to the last minute of the last. A single day from 2024-12-25 to 2024-12-25 thus runs from 00:00
 * to 23:59.
 */
const companyEntries = (companyId: string): Entry[] =>
  companyDays()
    .filter((days) => days.companyId === companyId)
    .map(({ GuidKey, type, first, last }) => ({
      GuidKey,
      Type: type,
      Status: CalendarEventStatus.none,
      DateTimeStart: `${first}T00:00`,
      DateTimeEnd: `${last}T23:59`,
    }));

const toOffer = ({ shift, offer }: ReturnType<typeof offersTo>[number]): Entry => ({
  GuidKey: offer.GuidKey,
  Type: CalendarEventType.rosterOffer,
  Status: CalendarEventStatus.offered,
  DateTimeStart: shift.start,
  DateTimeEnd: shift.end,
  LDR: placeNames(detailsOf(shift.companyId, shift.keys)),
});

/**
 * Says which leave requests appear at all: an action that is not listed here has no status, and
 * its request is left out of the calendar.
 */
const leaveStatuses = new Map<LeaveRequestAction, number>([
  [LeaveRequestAction.requested, CalendarEventStatus.requested],
  [LeaveRequestAction.approved, CalendarEventStatus.approved],
  [LeaveRequestAction.preApproved, CalendarEventStatus.preApproved],
  [LeaveRequestAction.declined, CalendarEventStatus.declined],
  [LeaveRequestAction.unauthorised, CalendarEventStatus.unauthorised],
  [LeaveRequestAction.cancelled, CalendarEventStatus.cancelled],
]);

/**
 * Returns a list so that flatMap can drop a request without a status: an empty list adds nothing.
 */
const toLeave = (request: LeaveRequest): Entry[] => {
  const Status = leaveStatuses.get(request.action);
  if (Status === undefined) return [];
  return [
    {
      GuidKey: request.GuidKey,
      Type: CalendarEventType.leave,
      Status,
      DateTimeStart: request.start,
      DateTimeEnd: request.end,
      IsCancellationRequested: request.isCancellationRequested,
      ShiftType: leaveTypes(request.companyId).find(({ GuidKey }) => GuidKey === request.typeKey)?.Name,
    },
  ];
};

/**
 * One availability can give several entries within the span, and all of them carry its GuidKey.
 * The key therefore doesn't identify a single entry in the answer.
 */
const availabilityEntries = (employeeKey: string, first: string, last: string): Entry[] =>
  availabilities()
    .filter((entry) => entry.employeeKey === employeeKey)
    .flatMap((entry) =>
      timesOf(entry, first, last).map(({ start, end }) => ({
        GuidKey: entry.GuidKey,
        Type: entry.type,
        Status: CalendarEventStatus.approved,
        DateTimeStart: start,
        DateTimeEnd: end,
      })),
    );

/** Everything of the caller's calendar that touches the asked-for time, in the order of its start. */
const calendar = ({ body, company, employee }: EmployeeCall): Entry[] => {
  // Availabilities are worked out for whole days, so just the dates of the bounds go to them; the
  // filter below then applies the exact times.
  const { DateFrom, DateTo } = read(body, { DateFrom: moment, DateTo: moment });
  // Both bounds count: an entry that ends exactly at DateFrom or starts exactly at DateTo is kept.
  // The filter has to run before the seconds are added, because these are text comparisons and
  // 2024-05-06T09:00:00 sorts after 2024-05-06T09:00.
  return [
    ...rosterOf(employee.GuidKey).map(toShift),
    ...offersTo(employee.GuidKey).map(toOffer),
    ...leaveOf(employee.GuidKey).flatMap(toLeave),
    ...availabilityEntries(employee.GuidKey, DateFrom.slice(0, 10), DateTo.slice(0, 10)),
    ...companyEntries(company.id),
  ]
    .filter(({ DateTimeStart, DateTimeEnd }) => DateTimeStart <= DateTo && DateTimeEnd >= DateFrom)
    .sort((a, b) => a.DateTimeStart.localeCompare(b.DateTimeStart))
    .map((entry) => ({
      ...entry,
      DateTimeStart: `${entry.DateTimeStart}:00`,
      DateTimeEnd: `${entry.DateTimeEnd}:00`,
    }));
};

export const calendarRoutes = [tenant('POST /Calendar/GetCalendarByDateRange', calendar)];
