import { PayPeriod, TimesheetStatus } from '../../src/core/codes';
import {
  allowanceTypes,
  hourlyRate,
  payPeriods,
  timesheetAttachmentTypes,
  weekendFactor,
} from '../data/payLists';
import { detailsOf } from '../data/workDetails';
import { minutesBetween, weekday } from '../dates';
import { newGuid } from '../keys';
import { pdf } from '../pdf';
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
import { refuse } from '../refusal';
import { FileReply, tenant, type EmployeeCall } from '../router';
import { roster, rosterOf } from '../roster';
import { endShift, runningShift } from '../shifts';
import {
  breakMinutes,
  daysOfPayPeriod,
  isLeave,
  netMinutes,
  newTimesheet,
  timesheets,
  timesheetsOf,
  type Timesheet,
  type TimesheetBreak,
} from '../timesheets';
import { part, world } from '../world';

/** Files that were sent in, by key. Those of the demo are drawn when somebody opens them. */
const files = part<Record<string, { companyId: string; type: string; base64: string }>>(
  'timesheetFiles',
  () => ({}),
);

/** The service's way of saying no to a change that it has understood. */
const deny = (Message: string): never => refuse(200, Message, { data: { Success: false, Message } });

const employeeOfKey = ({ company, employee }: EmployeeCall, key: string) => {
  const found =
    world.employees.find(({ GuidKey, companyId }) => GuidKey === key && companyId === company.id) ??
    refuse(404, 'There is no such employee.');
  return found === employee || employee.isManager
    ? found
    : refuse(403, 'This is the timesheet of somebody else.');
};

/** One's own, or anybody's of the company for its managers. */
const find = (call: EmployeeCall): Timesheet => {
  const timesheet =
    timesheets().find(
      ({ GuidKey, companyId }) => GuidKey === call.params.key && companyId === call.company.id,
    ) ?? refuse(404, 'There is no such timesheet any more.');
  employeeOfKey(call, timesheet.employeeKey);
  return timesheet;
};

const nameOf = (employeeKey: string): string => {
  const employee = world.employees.find(({ GuidKey }) => GuidKey === employeeKey);
  return `${employee?.FirstName ?? ''} ${employee?.LastName ?? ''}`.trim();
};

const seconds = (from: string | null, to: string | null): number | null =>
  from && to ? minutesBetween(from, to) * 60 : null;

const breakTimes = (entry: TimesheetBreak) => ({
  TimesheetBreakGuidKey: entry.GuidKey,
  IsPaid: entry.isPaid,
  BreakStart: entry.clockedStart,
  BreakEnd: entry.clockedEnd,
  DTABreakStart: entry.start,
  DTABreakEnd: entry.end,
  ActualDurationSeconds: seconds(entry.clockedStart, entry.clockedEnd),
  AdjustedDurationSeconds: seconds(entry.start, entry.end),
});

const allowanceOf = (key: string) =>
  allowanceTypes.find(({ AllowanceTypeGuidKey }) => AllowanceTypeGuidKey === key);

const toListEntry = (timesheet: Timesheet) => {
  const { start, end, clockedStart, clockedEnd } = timesheet;
  const details = detailsOf(timesheet.companyId, timesheet.keys);
  const planned = roster().find(({ GuidKey }) => GuidKey === timesheet.rosterKey);
  return {
    TimesheetGuidKey: timesheet.GuidKey,
    ShiftType: details.ShiftType?.Name ?? '',
    Status: timesheet.authorisedBy ? TimesheetStatus.authorised : 1,
    LDR: {
      Location: details.Location?.Name ?? '',
      Department: details.Department?.Name ?? '',
      Role: details.Role?.Name ?? '',
    },
    TimesheetBreaks: timesheet.breaks.map(breakTimes),
    TimesheetAllowances: timesheet.allowances.map(({ PayTypeGuidKey, Quantity }) => {
      const type = allowanceOf(PayTypeGuidKey);
      return {
        PayTypeName: type?.AllowanceTypeName ?? '',
        Qty: Quantity,
        Value: Quantity * (type?.rate ?? 0),
      };
    }),
    DateTimeStart: clockedStart,
    DateTimeEnd: clockedEnd,
    ActualDurationSeconds: seconds(clockedStart, clockedEnd),
    AdjustedDateTimeStart: start,
    AdjustedDateTimeEnd: end,
    AdjustedDurationSeconds: seconds(start, end),
    RosterStart: planned?.start ?? null,
    RosterEnd: planned?.end ?? null,
    RosterDurationSeconds: planned ? seconds(planned.start, planned.end) : null,
    DTRBreakStart: planned?.breakStart ?? null,
    DTRBreakEnd: planned?.breakEnd ?? null,
    TotalBreakSeconds: timesheet.breaks.reduce((sum, entry) => sum + breakMinutes(entry) * 60, 0),
    IsLeaveType: isLeave(timesheet),
    HasAttachments: timesheet.attachments.length > 0,
    Area: details.Area?.Name ?? null,
    Event: details.Event?.Name ?? null,
    Function: details.Function?.Name ?? null,
    ShiftRating: timesheet.rating,
    Comments: timesheet.comments || null,
  };
};

/** How the timesheet is paid; nothing while its end is open. */
const payOf = (timesheet: Timesheet) => {
  const hours = netMinutes(timesheet) / 60;
  if (hours <= 0) return null;
  const isWeekend = [0, 6].includes(weekday(timesheet.start));
  const rate = hourlyRate * (isWeekend ? weekendFactor : 1);
  const name = isLeave(timesheet) ? 'Leave' : isWeekend ? 'Weekend' : 'Ordinary';
  return [
    { PayType: name, Units: hours, Cost: hours * rate },
    ...timesheet.allowances.map(({ PayTypeGuidKey, Quantity }) => {
      const type = allowanceOf(PayTypeGuidKey);
      return { PayType: type?.AllowanceTypeName ?? '', Units: Quantity, Cost: Quantity * (type?.rate ?? 0) };
    }),
  ];
};

const toRecord = (timesheet: Timesheet) => {
  const { companyId, keys, employeeKey } = timesheet;
  return {
    GuidKey: timesheet.GuidKey,
    Employee: { Name: nameOf(employeeKey), GuidKey: employeeKey },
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
    Breaks: timesheet.breaks.length ? timesheet.breaks.map(breakTimes) : null,
    Allowances: timesheet.allowances.map(({ PayTypeGuidKey, Quantity }) => ({
      PayTypeGuidKey,
      PayTypeName: allowanceOf(PayTypeGuidKey)?.AllowanceTypeName,
      Quantity,
    })),
    Attachments: timesheet.attachments.map(({ GuidKey, typeKey, contentKey, name }) => ({
      TimesheetAttachmentGuidKey: GuidKey,
      AttachmentTypeGuidKey: typeKey,
      AttachmentTypeName:
        timesheetAttachmentTypes.find(({ AttachmentTypeGuidKey }) => AttachmentTypeGuidKey === typeKey)
          ?.AttachmentTypeName ?? '',
      ContentGuidKey: contentKey,
      FileName: name,
    })),
    PayBreakdowns: payOf(timesheet),
    Signatures: timesheet.signatures.map(({ GuidKey, name }) => ({ GuidKey, ApproverName: name })),
  };
};

const key = optional(text);
/** Null empties it; one that isn't sent stays as it is. */
const comment: Reader<string | undefined> = (value, name) => (value === null ? '' : key(value, name));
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
  const isMissing = (name: string) => !found[name.replace('GuidKey', '')];
  const required = ['LocationGuidKey', 'DepartmentGuidKey', 'RoleGuidKey', 'ShiftTypeGuidKey'];
  if (required.some(isMissing)) deny('Choose a location, a department, a role and a shift type.');
  const chosen = Object.entries(keys).flatMap(([name, value]) => (value ? [name] : []));
  const isKnownPeriod = !PeriodGuidKey || payPeriods.some(({ GuidKey }) => GuidKey === PeriodGuidKey);
  if (chosen.some(isMissing) || !isKnownPeriod) deny('These work details do not exist together.');
};

/** Puts what was sent into the timesheet. What employees may not decide stays as it is. */
const apply = (call: EmployeeCall, timesheet: Timesheet, sent: Payload): void => {
  const { company, employee } = call;
  checkTimes(sent, timesheet.end === null && timesheet.clockedStart !== null);
  checkDetails(company.id, sent.Details);
  const { Comments, ...keys } = sent.Details;
  const { breaks, attachments } = timesheet;
  Object.assign(timesheet, {
    keys,
    comments: Comments ?? timesheet.comments,
    start: sent.DTAStart,
    end: sent.DTAEnd ?? null,
    ...(employee.isManager && { isPaid: sent.IsPaid, isLocked: sent.IsLocked }),
    authorisedBy: !sent.IsAuthorised
      ? null
      : (timesheet.authorisedBy ?? (employee.isManager ? nameOf(employee.GuidKey) : null)),
  });
  if (sent.Breaks) {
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
      if (!allowanceOf(PayTypeGuidKey) || Quantity <= 0) deny('There is no such allowance.');
      return { PayTypeGuidKey, Quantity };
    });
  }
  if (sent.Attachments) {
    timesheet.attachments = sent.Attachments.map(({ ContentGuidKey, AttachmentTypeGuidKey, FileName }) => {
      const known = attachments.find(({ contentKey }) => contentKey === ContentGuidKey);
      if (!known && files()[ContentGuidKey]?.companyId !== company.id) deny('A file is missing.');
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
  const employeeKey = employeeOfKey(call, sent.EmployeeGuidKey).GuidKey;
  const timesheet = newTimesheet({
    GuidKey: newGuid(),
    companyId: call.company.id,
    employeeKey,
    start: sent.DTAStart,
  });
  const planned = rosterOf(employeeKey).find(
    ({ start }) => start.slice(0, 10) === sent.DTAStart.slice(0, 10),
  );
  const isTaken = timesheets().some(({ rosterKey }) => rosterKey === planned?.GuidKey);
  timesheet.rosterKey = (!isTaken && planned?.GuidKey) || null;
  apply(call, timesheet, sent);
  timesheets().push(timesheet);
  return { Success: true, GuidKey: timesheet.GuidKey };
};

const update = (call: EmployeeCall) => {
  const timesheet = find(call);
  const sent = readPayload(call.body);
  if (sent.EmployeeGuidKey !== timesheet.employeeKey) deny('A timesheet stays with its employee.');
  // A manager unlocks it with the same save.
  if (timesheet.isLocked && (!call.employee.isManager || sent.IsLocked)) deny('This timesheet is locked.');
  apply(call, timesheet, sent);
  const running = runningShift(timesheet.employeeKey);
  // Somebody forgot to clock out.
  if (running?.GuidKey === timesheet.GuidKey && timesheet.end) endShift(running);
  return { Success: true };
};

const remove = (call: EmployeeCall) => {
  const timesheet = find(call);
  if (timesheet.isLocked) deny('This timesheet is locked.');
  if (runningShift(timesheet.employeeKey)?.GuidKey === timesheet.GuidKey)
    deny('This shift is still running.');
  timesheets().splice(timesheets().indexOf(timesheet), 1);
  return { Success: true };
};

const usualHours = (call: EmployeeCall) => {
  const asked = read(call.query, {
    Date: day,
    EmployeeGuidKey: filledText,
    RevertToDefaultPeriod: oneOf('true', 'false'),
  });
  const { GuidKey } = employeeOfKey(call, asked.EmployeeGuidKey);
  const planned = rosterOf(GuidKey).find(({ start }) => start.startsWith(asked.Date));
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

const upload = (call: EmployeeCall) => {
  employeeOfKey(call, read(call.query, { employeeGuidKey: filledText }).employeeGuidKey);
  const file = call.files.find(({ field }) => field === 'fileupload') ?? refuse(400, 'The file is missing.');
  const GuidKey = newGuid();
  files()[GuidKey] = {
    companyId: call.company.id,
    type: file.type,
    base64: file.content.toString('base64'),
  };
  return { GuidKey, Success: true };
};

const download = (call: EmployeeCall) => {
  const timesheet = find(call);
  const attachment =
    timesheet.attachments.find(({ GuidKey }) => GuidKey === call.params.attachment) ??
    refuse(404, 'There is no such file.');
  const file = files()[attachment.contentKey];
  return file
    ? new FileReply(Buffer.from(file.base64, 'base64'), file.type, attachment.name)
    : new FileReply(
        pdf('Receipt', [`For ${nameOf(timesheet.employeeKey)}, ${timesheet.start.slice(0, 10)}`]),
        'application/pdf',
        attachment.name,
      );
};

const sign = (call: EmployeeCall) => {
  const timesheet = find(call);
  const sent = read(call.body, {
    ApproverName: filledText,
    SignatureBase64: filledText,
    Coordinates: optional(record({ Latitude: number, Longitude: number })),
  });
  timesheet.signatures.push({
    GuidKey: newGuid(),
    name: sent.ApproverName,
    collectedBy: nameOf(call.employee.GuidKey),
    signedAt: new Date().toISOString().slice(0, 16),
    base64: sent.SignatureBase64,
    position: sent.Coordinates
      ? { latitude: sent.Coordinates.Latitude, longitude: sent.Coordinates.Longitude }
      : null,
  });
  return { Success: true };
};

const signatureOf = (call: EmployeeCall) =>
  find(call).signatures.find(({ GuidKey }) => GuidKey === call.params.signature) ??
  refuse(404, 'There is no such signature.');

export const timesheetRoutes = [
  tenant('POST /Timesheet/GetTimesheetsByDateRange', ({ employee, body }) => {
    const range = read(body, {
      Take: number,
      Skip: number,
      DateFrom: optional(moment),
      DateTo: optional(moment),
    });
    const own = timesheetsOf(employee.GuidKey);
    // A range of dates begins with its oldest timesheet.
    const asked = range.DateFrom
      ? own.filter(({ start }) => start >= range.DateFrom! && start <= (range.DateTo ?? '9')).reverse()
      : own;
    return asked.slice(range.Skip, range.Skip + range.Take).map(toListEntry);
  }),

  tenant('GET /Timesheet/GetSummaryModel', ({ employee, query }) => {
    const { periodState } = read(query, { periodState: oneOf(...Object.values(PayPeriod).map(String)) });
    const worked = timesheetsOf(employee.GuidKey).filter((entry) => entry.end && !isLeave(entry));
    return daysOfPayPeriod(periodState === String(PayPeriod.previous) ? 1 : 0).map((date) => {
      const ofDay = worked.filter(({ start }) => start.startsWith(date));
      return {
        Date: `${date}T00:00`,
        NetMins: ofDay.reduce((sum, entry) => sum + netMinutes(entry), 0),
        Count: ofDay.length,
      };
    });
  }),

  tenant('GET /Timesheet/EmployeeDefaultHours', usualHours),

  tenant('GET /Timesheet/AllowanceTypeList', (call) => {
    const asked = read(call.query, { employeeGuidKey: filledText, roleGuidKey: filledText, date: day });
    employeeOfKey(call, asked.employeeGuidKey);
    return allowanceTypes.map(({ rate: _, ...type }) => type);
  }),

  tenant('GET /Timesheet/AttachmentTypeList', () => timesheetAttachmentTypes),
  tenant('POST /Timesheet/TimesheetAttachment', upload),

  tenant('POST /Timesheet', create),
  tenant('GET /Timesheet/:key', (call) => toRecord(find(call))),
  tenant('PUT /Timesheet/:key', update),
  tenant('DELETE /Timesheet/:key', remove),
  tenant('GET /Timesheet/:key/Attachment/:attachment', download),

  tenant('POST /Timesheet/:key/Signature', sign),
  tenant('GET /Timesheet/:key/Signature/:signature', (call) => {
    const signature = signatureOf(call);
    return {
      Data: {
        ApproverName: signature.name,
        CollectedBy: signature.collectedBy,
        LastEdit: signature.signedAt,
        SignatureBase64: signature.base64,
        Coordinates: signature.position && {
          Latitude: signature.position.latitude,
          Longitude: signature.position.longitude,
        },
      },
    };
  }),
  tenant('DELETE /Timesheet/:key/Signature/:signature', (call) => {
    const signature = signatureOf(call);
    const timesheet = find(call);
    timesheet.signatures = timesheet.signatures.filter((entry) => entry !== signature);
    return { Success: true };
  }),
];
