/*
 * Keeps an employee's availabilities: lists the types, shows one entry, saves one and clears a
 * span of time. An entry with weekdays repeats weekly, one without them is for its own dates, and
 * saving compares a new entry with older ones of its own kind. Overlapped older entries give way
 * before the new one joins the shared list. Callers reach only their own entries, through checkOwn
 * or ofEmployee.
 */
import { CalendarEventType } from '../../src/core/codes';
import { availabilities, type Availability } from '../availability';
import { addDays, today } from '../dates';
import { newGuid } from '../keys';
import { day, filledText, list, moment, number, oneOf, optional, read } from '../read';
import { refuse } from '../refusal';
import { tenant, type EmployeeCall } from '../router';

const { available, unavailable, preferred } = CalendarEventType;
/** A type of this company's own, beyond the calendar's. */
const onCall = 20;

/**
 * The keys are also the types that saving accepts, so a type added here can be both listed and
 * chosen.
 */
const names = new Map<number, string>([
  [available, 'Available'],
  [unavailable, 'Unavailable'],
  [preferred, 'Preferred'],
  [onCall, 'On call'],
]);

/** The roster of the next days is made already: wishes come too late for it. */
const isTooLate = (type: number, start: string | undefined): boolean =>
  type === preferred && start !== undefined && start.slice(0, 10) < addDays(today(), 3);

const checkOwn = ({ employee }: EmployeeCall, key: string): void => {
  if (key !== employee.GuidKey) refuse(403, 'You can change your own availability only.');
};

const ofEmployee = ({ employee }: EmployeeCall): Availability[] =>
  availabilities().filter(({ employeeKey }) => employeeKey === employee.GuidKey);

/**
 * The entry must be the stored object itself and still be in the list: for anything else indexOf
 * gives -1, and splice would take away the last entry.
 */
const remove = (entry: Availability): void => {
  const all = availabilities();
  all.splice(all.indexOf(entry), 1);
};

/**
 * Times that merely touch don't overlap: 09:00 to 12:00 and 12:00 to 15:00 can stand side by side.
 */
const overlaps = (a: { start: string; end: string }, b: { start: string; end: string }): boolean =>
  a.start < b.end && b.start < a.end;

const timeOf = ({ start, end }: { start: string; end: string }) => ({
  start: start.slice(11),
  // Midnight at the end is the end of the day.
  end: end.slice(11) === '00:00' ? '24:00' : end.slice(11),
});

const save = (call: EmployeeCall) => {
  const asked = read(call.body, {
    EmployeeGuidKey: filledText,
    Type: oneOf(...names.keys()),
    RecurringDays: list(oneOf(0, 1, 2, 3, 4, 5, 6)),
    DateStart: day,
    TimeStart: moment,
    DateEnd: day,
    TimeEnd: moment,
    TimezoneOffset: number,
  });
  checkOwn(call, asked.EmployeeGuidKey);
  // The day comes from the date field and the clock time from the time field, whose own date is
  // dropped: 2024-05-06 and 2024-01-01T09:00 give 2024-05-06T09:00.
  const saved: Availability = {
    GuidKey: newGuid(),
    companyId: call.company.id,
    employeeKey: call.employee.GuidKey,
    type: asked.Type,
    days: [...asked.RecurringDays].sort(),
    start: asked.DateStart + asked.TimeStart.slice(10),
    end: asked.DateEnd + asked.TimeEnd.slice(10),
  };
  const isWeekly = saved.days.length > 0;
  // Equal times pass this check; only an end before the start is refused.
  if (saved.start > saved.end) refuse(400, 'An availability can not end before it starts.');
  if (!isWeekly && isTooLate(saved.type, saved.start)) refuse(409, 'The roster of this day is made already.');
  // What is said last about a time holds.
  for (const entry of ofEmployee(call).filter(({ days }) => days.length > 0 === isWeekly)) {
    // Weekly entries are compared by time of day, as their dates don't matter for the overlap;
    // single ones are compared with their dates.
    if (!overlaps(isWeekly ? timeOf(entry) : entry, isWeekly ? timeOf(saved) : saved)) continue;
    // A weekly entry loses just the weekdays that are said anew: [1, 2, 3] against [2] leaves [1,
    // 3]. A single entry has no days to begin with, so an overlapped one is removed whole.
    entry.days = entry.days.filter((weekday) => !saved.days.includes(weekday));
    if (entry.days.length === 0) remove(entry);
  }
  availabilities().push(saved);
  return { Success: true };
};

const clear = (call: EmployeeCall) => {
  const asked = read(call.query, { employeeGuidKey: filledText, startDate: moment, endDate: moment });
  checkOwn(call, asked.employeeGuidKey);
  // An entry has to lie wholly within the span; one that reaches beyond either end stays. With
  // nothing to clear, Success is false.
  const gone = ofEmployee(call).filter(
    (entry) => entry.start >= asked.startDate && entry.end <= asked.endDate,
  );
  gone.forEach(remove);
  return { Success: gone.length > 0 };
};

export const availabilityRoutes = [
  tenant('GET /availability/types', ({ query }) => {
    const { dateStart } = read(query, { dateStart: optional(moment), dateEnd: optional(moment) });
    return {
      AvailabilityTypes: [...names].map(([CalendarType, Name]) => ({
        CalendarType,
        Name,
        Disabled: isTooLate(CalendarType, dateStart),
      })),
    };
  }),
  tenant('GET /Availability/:key', (call) => {
    // The search covers the caller's own entries, so the key of somebody else's gives the same 404
    // as an unknown one.
    const found =
      ofEmployee(call).find(({ GuidKey }) => GuidKey === call.params.key) ??
      refuse(404, 'This availability does not exist any more.');
    const isWeekly = found.days.length > 0;
    return {
      GuidKey: found.GuidKey,
      IsRecurring: isWeekly,
      Type: found.type,
      DateTimeStart: found.start,
      DateTimeEnd: found.end,
      RecurringDays: isWeekly ? found.days : null,
    };
  }),
  tenant('POST /Availability', save),
  tenant('DELETE /Availability', clear),
];
