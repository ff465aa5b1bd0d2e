import { CalendarEventStatus, CalendarEventType } from '../../src/core/codes';
import { companyDays } from '../companyDays';
import { detailsOf } from '../data/workDetails';
import { addDays, today } from '../dates';
import { moment, read } from '../read';
import { tenant, type EmployeeCall } from '../router';
import { rosterOf, type RosterItem } from '../roster';

/** What every kind of entry has; both times belong to it. */
interface Entry {
  GuidKey: string;
  Type: number;
  Status: number;
  DateTimeStart: string;
  DateTimeEnd: string;
}

/** Rosters further ahead wait for a word of the employee. */
const confirmedDays = 14;

const toShift = (item: RosterItem) => {
  const details = detailsOf(item.companyId, item.keys);
  const isFarAhead = item.start.slice(0, 10) > addDays(today(), confirmedDays);
  return {
    GuidKey: item.GuidKey,
    Type: CalendarEventType.roster,
    Status: isFarAhead ? CalendarEventStatus.unconfirmed : CalendarEventStatus.confirmed,
    DateTimeStart: item.start,
    DateTimeEnd: item.end,
    LDR: {
      Location: details.Location?.Name ?? null,
      Department: details.Department?.Name ?? null,
      Role: details.Role?.Name ?? null,
    },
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

const entriesOf = ({ company, employee }: EmployeeCall): Entry[] => [
  ...rosterOf(employee.GuidKey).map(toShift),
  ...companyEntries(company.id),
];

/** Everything of the caller's calendar that touches the asked-for time, in the order of its start. */
const calendar = (call: EmployeeCall): Entry[] => {
  const { DateFrom, DateTo } = read(call.body, { DateFrom: moment, DateTo: moment });
  return entriesOf(call)
    .filter(({ DateTimeStart, DateTimeEnd }) => DateTimeStart <= DateTo && DateTimeEnd >= DateFrom)
    .sort((a, b) => a.DateTimeStart.localeCompare(b.DateTimeStart));
};

export const calendarRoutes = [tenant('POST /Calendar/GetCalendarByDateRange', calendar)];
