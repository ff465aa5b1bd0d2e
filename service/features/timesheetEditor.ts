/*
 * Serves the form of one timesheet: reads, creates, changes and deletes it, and proposes hours and
 * allowances for it. Calls with a key in their path go through findTimesheet, which settles
 * whether the caller may have it. Both kinds of save pass readPayload and then apply, which checks
 * times and work details before it writes. A new timesheet joins the shared list after apply has
 * gone through; a changed one is altered in place.
 */
import { hasFile } from '../files';
import {
  allowanceTypes,
  findAllowance,
  hourlyRate,
  payPeriods,
  timesheetAttachmentTypes,
  weekendFactor,
} from '../data/payLists';
import { fullName } from '../data/employees';
import { detailsOf } from '../data/workDetails';
import { weekday } from '../dates';
import { newGuid } from '../keys';
import {
  bool,
  day,
  filledText,
  list,
  moment,
  number,
  oneOf,
  optional,
  read,
  record,
  text,
  type Reader,
} from '../read';
import { deny, refuse } from '../refusal';
import { rosterOf } from '../roster';
import { employeeAskedFor, listOrNull, tenant, type EmployeeCall } from '../router';
import { endShift, runningShift } from '../shifts';
import { isLeave, netMinutes, newTimesheet, timesheets, toBreak, type Timesheet } from '../timesheets';
import { findEmployee } from '../world';

/** One's own, or anybody's of the company for its managers. */
export const findTimesheet = (call: EmployeeCall): Timesheet => {
  // The company is part of the search, so the key of another company's timesheet gives the same
  // 404 as an unknown key.
  const timesheet =
    timesheets().find(
      ({ GuidKey, companyId }) => GuidKey === call.params.key && companyId === call.company.id,
    ) ?? refuse(404, 'There is no such timesheet any more.');
  employeeAskedFor(call, timesheet.employeeKey);
  return timesheet;
};

/** How the timesheet is paid; nothing while its end is open. */
const payOf = (timesheet: Timesheet) => {
  const hours = netMinutes(timesheet) / 60;
  // Without positive net time there is no breakdown at all, so the allowances aren't listed
  // either.
  if (hours <= 0) return null;
  // The day of the start decides for the whole shift: one from Friday 22:00 to Saturday 06:00 is
  // paid at the ordinary rate throughout.
  const isWeekend = [0, 6].includes(weekday(timesheet.start));
  const rate = hourlyRate * (isWeekend ? weekendFactor : 1);
  // Leave goes before weekend in the name alone; the rate above follows the day, for leave as
  // well.
  const name = isLeave(timesheet) ? 'Leave' : isWeekend ? 'Weekend' : 'Ordinary';
  return [
    { PayType: name, Units: hours, Cost: hours * rate },
    ...timesheet.allowances.map(({ PayTypeGuidKey, Quantity }) => {
      const type = findAllowance(PayTypeGuidKey);
      return { PayType: type?.AllowanceTypeName ?? '', Units: Quantity, Cost: Quantity * (type?.rate ?? 0) };
    }),
  ];
};

/**
 * The DTA times are the adjusted ones that the form edits, DTStart and DTEnd those of the clock.
 * The pay is worked out anew at each call.
 */
const toRecord = (timesheet: Timesheet) => {
  const { companyId, keys, employeeKey } = timesheet;
  const employee = findEmployee(employeeKey);
  return {
    GuidKey: timesheet.GuidKey,
    Employee: { Name: employee ? fullName(employee) : '', GuidKey: employeeKey },
    DTAStart: timesheet.start,
    DTAEnd: timesheet.end,
    DTStart: timesheet.clockedStart,
    DTEnd: timesheet.clockedEnd,
    DateTimeStart: null,
    DateTimeEnd: null,
    Details: {
      ...detailsOf(companyId, keys),
      Period: payPeriods.find(({ GuidKey }) => GuidKey === keys.PeriodGuidKey) ?? null,
      Comments: timesheet.comments || null,
    },
    IsLocked: timesheet.isLocked,
    IsPaid: timesheet.isPaid,
    IsAuthorised: timesheet.authorisedBy !== null,
    AuthorisedBy: timesheet.authorisedBy,
    ShiftRating: timesheet.rating || null,
    Breaks: listOrNull(timesheet.breaks.map(toBreak)),
    Allowances: listOrNull(
      timesheet.allowances.map(({ PayTypeGuidKey, Quantity }) => ({
        PayTypeGuidKey,
        PayTypeName: findAllowance(PayTypeGuidKey)?.AllowanceTypeName,
        Quantity,
      })),
    ),
    Attachments: listOrNull(
      timesheet.attachments.map(({ GuidKey, typeKey, contentKey, name }) => ({
        TimesheetAttachmentGuidKey: GuidKey,
        AttachmentTypeGuidKey: typeKey,
        AttachmentTypeName:
          timesheetAttachmentTypes.find(({ AttachmentTypeGuidKey }) => AttachmentTypeGuidKey === typeKey)
            ?.AttachmentTypeName ?? '',
        ContentGuidKey: contentKey,
        FileName: name,
      })),
    ),
    PayBreakdowns: payOf(timesheet),
    Signatures: listOrNull(
      timesheet.signatures.map(({ GuidKey, name }) => ({ GuidKey, ApproverName: name })),
    ),
  };
};

const key = optional(text);
/** Null empties it; one that isn't sent stays as it is. */
const comment: Reader<string | undefined> = (value, name) => (value === null ? '' : key(value, name));
/**
 * Breaks, Allowances and Attachments may be left out, and apply then keeps the stored list. A list
 * that is sent, even an empty one, replaces it whole.
 */
const payload = {
  EmployeeGuidKey: filledText,
  DTAStart: moment,
  DTAEnd: optional(moment),
  Details: record({
    LocationGuidKey: key,
    DepartmentGuidKey: key,
    RoleGuidKey: key,
    ShiftTypeGuidKey: key,
    AreaGuidKey: key,
    EventGuidKey: key,
    FunctionGuidKey: key,
    PeriodGuidKey: key,
    Comments: comment,
  }),
  IsLocked: bool,
  IsPaid: bool,
  IsAuthorised: bool,
  Breaks: optional(
    list(
      record({
        TimesheetBreakGuidKey: key,
        BreakStart: moment,
        BreakEnd: optional(moment),
        IsPaid: optional(bool),
      }),
    ),
  ),
  Allowances: optional(list(record({ PayTypeGuidKey: filledText, Quantity: number }))),
  Attachments: optional(
    list(record({ ContentGuidKey: filledText, AttachmentTypeGuidKey: key, FileName: filledText })),
  ),
};

type Payload = ReturnType<typeof readPayload>;
const readPayload = (body: unknown) => read(body, payload);

/**
 * Moments are compared as text, which works because they run from the year down to the minute. In
 * a shift from 09:00 to 17:00 a break from 16:45 to 17:15 is refused, and one that ends at 17:00
 * passes. A running shift may have open ends.
 */
const checkTimes = ({ DTAStart, DTAEnd, Breaks }: Payload, isRunning: boolean): void => {
  if (!DTAEnd && !isRunning) deny('The end of the shift is missing.');
  if (DTAEnd && DTAEnd < DTAStart) deny('The shift ends before it starts.');
  for (const { BreakStart, BreakEnd } of Breaks ?? []) {
    if (!BreakEnd && !isRunning) deny('The end of a break is missing.');
    if (BreakEnd && BreakEnd < BreakStart) deny('A break ends before it starts.');
    if (BreakStart < DTAStart || (DTAEnd && (BreakEnd ?? BreakStart) > DTAEnd))
      deny('A break lies outside the shift.');
  }
};

const checkDetails = (
  companyId: string,
  { Comments: _, PeriodGuidKey, ...keys }: Payload['Details'],
): void => {
  const found: Record<string, unknown> = detailsOf(companyId, keys);
  // The results of detailsOf are named without the suffix: LocationGuidKey is looked up as
  // Location.
  const isMissing = (name: string) => !found[name.replace('GuidKey', '')];
  const required = ['LocationGuidKey', 'DepartmentGuidKey', 'RoleGuidKey', 'ShiftTypeGuidKey'];
  if (required.some(isMissing)) deny('Choose a location, a department, a role and a shift type.');
  // Keys that aren't required, such as AreaGuidKey, may be empty, but one that is filled in has to
  // be found.
  const chosen = Object.entries(keys).flatMap(([name, value]) => (value ? [name] : []));
  const isKnownPeriod = !PeriodGuidKey || payPeriods.some(({ GuidKey }) => GuidKey === PeriodGuidKey);
  if (chosen.some(isMissing) || !isKnownPeriod) deny('These work details do not exist together.');
};

/** Puts what was sent into the timesheet. What employees may not decide stays as it is. */
const apply = (call: EmployeeCall, timesheet: Timesheet, sent: Payload): void => {
  const { company, employee } = call;
  // Judged by the stored timesheet, before the sent end overwrites it: clocked in and not yet
  // ended.
  checkTimes(sent, timesheet.end === null && timesheet.clockedStart !== null);
  checkDetails(company.id, sent.Details);
  const { Comments, ...keys } = sent.Details;
  const { breaks, attachments } = timesheet;
  // The keys are replaced as a whole, so a work detail that isn't sent is dropped, while comments
  // that aren't sent stay. A timesheet saved as authorised again keeps the name it has; a missing
  // name is filled in only when a manager saves. Sending false clears it.
  Object.assign(timesheet, {
    keys,
    comments: Comments ?? timesheet.comments,
    start: sent.DTAStart,
    end: sent.DTAEnd ?? null,
    ...(employee.isManager && { isPaid: sent.IsPaid, isLocked: sent.IsLocked }),
    authorisedBy: !sent.IsAuthorised
      ? null
      : (timesheet.authorisedBy ?? (employee.isManager ? fullName(employee) : null)),
  });
  if (sent.Breaks) {
    // The order of the parts matters: empty clock times, then the stored break with its own, then
    // what was sent. A break clocked at 12:03 and moved to 12:00 thus keeps 12:03 as its
    // clockedStart. One without a match has no clock times, and one sent without a key gets a new
    // key.
    timesheet.breaks = sent.Breaks.map((entry) => ({
      clockedStart: null,
      clockedEnd: null,
      ...breaks.find(({ GuidKey }) => GuidKey === entry.TimesheetBreakGuidKey),
      GuidKey: entry.TimesheetBreakGuidKey ?? newGuid(),
      start: entry.BreakStart,
      end: entry.BreakEnd ?? null,
      isPaid: entry.IsPaid ?? false,
    }));
  }
  if (sent.Allowances) {
    timesheet.allowances = sent.Allowances.map(({ PayTypeGuidKey, Quantity }) => {
      if (!findAllowance(PayTypeGuidKey) || Quantity <= 0) deny('There is no such allowance.');
      return { PayTypeGuidKey, Quantity };
    });
  }
  if (sent.Attachments) {
    timesheet.attachments = sent.Attachments.map(({ ContentGuidKey, AttachmentTypeGuidKey, FileName }) => {
      // Matching by content keeps the GuidKey of a file that is attached already, so downloads by
      // that key go on working. Such a file also passes without hasFile, which has no entry for
      // demo files.
      const known = attachments.find(({ contentKey }) => contentKey === ContentGuidKey);
      if (!known && !hasFile(company.id, ContentGuidKey)) deny('A file is missing.');
      return {
        GuidKey: known?.GuidKey ?? newGuid(),
        typeKey: AttachmentTypeGuidKey ?? '',
        contentKey: ContentGuidKey,
        name: FileName,
      };
    });
  }
};

const create = (call: EmployeeCall) => {
  const sent = readPayload(call.body);
  const employeeKey = employeeAskedFor(call, sent.EmployeeGuidKey).GuidKey;
  const timesheet = newTimesheet({
    GuidKey: newGuid(),
    companyId: call.company.id,
    employeeKey,
    start: sent.DTAStart,
  });
  // Takes the first shift planned on the same calendar day, whatever the hour: the first ten
  // characters of 2024-03-04T22:00 are its date.
  const planned = rosterOf(employeeKey).find(
    ({ start }) => start.slice(0, 10) === sent.DTAStart.slice(0, 10),
  );
  // A planned shift that another timesheet holds isn't linked again. The new timesheet then gets
  // null, as it does on a day with nothing planned.
  const isTaken = timesheets().some(({ rosterKey }) => rosterKey === planned?.GuidKey);
  timesheet.rosterKey = (!isTaken && planned?.GuidKey) || null;
  apply(call, timesheet, sent);
  timesheets().push(timesheet);
  return { Success: true, GuidKey: timesheet.GuidKey };
};

const update = (call: EmployeeCall) => {
  const timesheet = findTimesheet(call);
  const sent = readPayload(call.body);
  if (sent.EmployeeGuidKey !== timesheet.employeeKey) deny('A timesheet stays with its employee.');
  // A manager unlocks it with the same save.
  if (timesheet.isLocked && (!call.employee.isManager || sent.IsLocked)) deny('This timesheet is locked.');
  apply(call, timesheet, sent);
  // By now apply has put the sent end in place. An end on the running timesheet ends the shift
  // too; without one it goes on.
  const running = runningShift(timesheet.employeeKey);
  // Somebody forgot to clock out.
  if (running?.GuidKey === timesheet.GuidKey && timesheet.end) endShift(running);
  return { Success: true };
};

const remove = (call: EmployeeCall) => {
  const timesheet = findTimesheet(call);
  // The lock holds for managers too, who have to unlock the timesheet with a save first.
  if (timesheet.isLocked) deny('This timesheet is locked.');
  if (runningShift(timesheet.employeeKey)?.GuidKey === timesheet.GuidKey)
    deny('This shift is still running.');
  // This is the very object that findTimesheet took from the list, so indexOf finds it. A copy
  // would give -1, and splice would then remove the last timesheet.
  timesheets().splice(timesheets().indexOf(timesheet), 1);
  return { Success: true };
};

const usualHours = (call: EmployeeCall) => {
  const asked = read(call.query, {
    Date: day,
    EmployeeGuidKey: filledText,
    RevertToDefaultPeriod: oneOf('true', 'false'),
  });
  const { GuidKey } = employeeAskedFor(call, asked.EmployeeGuidKey);
  const planned = rosterOf(GuidKey).find(({ start }) => start.startsWith(asked.Date));
  // With nothing planned on 2024-03-04, the answer is 2024-03-04T09:00 to 2024-03-04T17:00 without
  // a break.
  return {
    StartTime: planned?.start ?? `${asked.Date}T09:00`,
    EndTime: planned?.end ?? `${asked.Date}T17:00`,
    Break: planned?.breakStart
      ? {
          StartActual: null,
          StartAdjusted: planned.breakStart,
          EndActual: null,
          EndAdjusted: planned.breakEnd,
        }
      : null,
  };
};

/** The form of a single timesheet. */
export const timesheetEditorRoutes = [
  tenant('GET /Timesheet/EmployeeDefaultHours', usualHours),

  tenant('GET /Timesheet/AllowanceTypeList', (call) => {
    const asked = read(call.query, { employeeGuidKey: filledText, roleGuidKey: filledText, date: day });
    employeeAskedFor(call, asked.employeeGuidKey);
    return allowanceTypes.map(({ rate: _, ...type }) => type);
  }),

  tenant('POST /Timesheet', create),
  tenant('GET /Timesheet/:key', (call) => toRecord(findTimesheet(call))),
  tenant('PUT /Timesheet/:key', update),
  tenant('DELETE /Timesheet/:key', remove),
];
