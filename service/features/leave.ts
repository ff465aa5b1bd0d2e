/*
 * Lets employees ask for leave, change it, take it back and attach files to it. A request has no
 * key when it is sent, so its exact start and end decide whether a save changes an earlier one or
 * adds a new one. A save may first return questions as Problems, and it stores nothing until a
 * later call brings the answers. Files are uploaded beforehand, and the save refers to them by the
 * key that the upload returned. Requests live in the shared list behind leaveRequests, which save
 * and cancel change in place, and askManagers is called once something has to be decided.
 */
import { LeaveRequestAction, LeaveRequestHoursSourceType } from '../../src/core/codes';
import type { Employee } from '../data/employees';
import { leaveTypes } from '../data/workDetails';
import { addDays, now } from '../dates';
import { hasFile, keepFile, uploadedFile } from '../files';
import { newGuid } from '../keys';
import {
  attachmentTypes,
  isInForce,
  leaveBalance,
  leaveFile,
  leaveMinutes,
  leaveOf,
  leaveRequests,
  overlaps,
  type LeaveAttachment,
  type LeaveRequest,
  type Period,
} from '../leave';
import { problemsToOverride, sortAnswers, type Question } from '../questions';
import { day, filledText, list, moment, oneOf, optional, read, record, text, type Reader } from '../read';
import { refuse } from '../refusal';
import { rosterOf } from '../roster';
import { FileReply, listOrNull, tenant, type EmployeeCall } from '../router';
import { askManagers } from './leaveApprovals';

/**
 * The Record type demands a text for each source, so a new source does not compile without one.
 */
const sources: Record<LeaveRequestHoursSourceType, string> = {
  [LeaveRequestHoursSourceType.default]: 'Default hours',
  [LeaveRequestHoursSourceType.custom]: 'Custom hours',
  [LeaveRequestHoursSourceType.profile]: 'Profile hours',
  [LeaveRequestHoursSourceType.rosterTemplate]: 'Roster template',
  [LeaveRequestHoursSourceType.roster]: 'Roster',
};
const sourceKeys = Object.values(LeaveRequestHoursSourceType);
/**
 * For queries, where the number arrives as text: it is matched against the known sources as text
 * and only then turned into a number. A saved body carries real numbers and uses sourceKeys
 * directly.
 */
const sourceText: Reader<LeaveRequestHoursSourceType> = (value, name) =>
  Number(oneOf(...sourceKeys.map(String))(value, name)) as LeaveRequestHoursSourceType;

/** Everybody asks for themselves. */
const checkOwn = ({ employee }: EmployeeCall, key: string): void => {
  if (key !== employee.GuidKey) refuse(403, 'You can ask for leave for yourself only.');
};

/**
 * The times are compared as text, which gives the right order only while both have the same form,
 * from year down to minute. Leave of no length is refused too.
 */
const checkPeriod = (start: string, end: string): Period =>
  start < end ? { start, end } : refuse(400, 'Leave has to end after it starts.');

const typeOf = ({ company }: EmployeeCall, key: string) =>
  leaveTypes(company.id).find(({ GuidKey }) => GuidKey === key) ?? refuse(400, 'There is no such leave.');

/**
 * A request can outlive its leave type; its name is then empty and the request can still be shown.
 */
const nameOf = (request: LeaveRequest): string =>
  leaveTypes(request.companyId).find(({ GuidKey }) => GuidKey === request.typeKey)?.Name ?? '';

/** Services of this age know no hours of a single request; their leave types carry the hours. */
const isOlder = ({ company }: EmployeeCall): boolean => !company.features.includes('leaveRequestedHours');

/**
 * Goes by the name of the type, so renaming the type would make its balance visible.
 */
const hidesBalance = (name: string): boolean => name === 'Parental leave';

const listTypes = (call: EmployeeCall) => {
  const asked = read(call.query, { employeeGuidKey: filledText, startDate: day });
  checkOwn(call, asked.employeeGuidKey);
  return leaveTypes(call.company.id).map(({ GuidKey, Name }) => {
    const { requestedHours, availableHours } = leaveBalance(call.employee, GuidKey);
    // The total is what was asked for plus what is left: 8 and 32 hours give 40. For an older
    // company HasShiftTypeOverride is absent rather than false, because spreading false adds no
    // field.
    return {
      ShiftTypeGuidKey: GuidKey,
      Name,
      RequestedHours: requestedHours,
      AvailableHours: availableHours,
      TotalHours: requestedHours + availableHours,
      IsBalanceHidden: hidesBalance(Name),
      ...(!isOlder(call) && { HasShiftTypeOverride: Name === 'Unpaid leave' }),
    };
  });
};

/** The request that a save changes: it carries no key, so the time of the leave tells which one is meant. */
const sameTime = (employee: Employee, { start, end }: Period): LeaveRequest | undefined =>
  leaveOf(employee.GuidKey).find((request) => request.start === start && request.end === end);

const getHours = (call: EmployeeCall) => {
  const asked = read(call.query, {
    EmployeeGuidKey: filledText,
    ShiftTypeGuidKey: filledText,
    LeaveHoursSourceType: sourceText,
    DateTimeStart: moment,
    DateTimeEnd: moment,
  });
  checkOwn(call, asked.EmployeeGuidKey);
  // The period is checked before hours are worked out, so leaveMinutes gets a start that lies
  // before its end.
  const period = checkPeriod(asked.DateTimeStart, asked.DateTimeEnd);
  const type = typeOf(call, asked.ShiftTypeGuidKey);
  // Minutes become hours with a fraction: 450 minutes are 7.5 hours.
  const hours = leaveMinutes(call.employee.GuidKey, asked.LeaveHoursSourceType, period) / 60;
  // If leave for exactly this time exists, the balance is told its key, since these hours would
  // replace that request and not come on top of it.
  const key = sameTime(call.employee, period)?.GuidKey;
  const { requestedHours, availableHours } = leaveBalance(call.employee, type.GuidKey, { key, hours });
  return {
    RequestedHours: hours,
    TotalRequestedHours: requestedHours,
    AvailableHours: availableHours,
    IsBalanceHidden: hidesBalance(type.Name),
  };
};

const getRequest = ({ employee, params }: EmployeeCall) => {
  // Only the employee's own leave is searched, so the key of somebody else's request gives the
  // same 404 as an unknown one.
  const found =
    leaveOf(employee.GuidKey).find(({ GuidKey }) => GuidKey === params.key) ??
    refuse(404, 'This leave request does not exist any more.');
  // Times are kept to the minute and sent with seconds: "T09:00" goes out as "T09:00:00". An empty
  // comment is sent as null.
  return {
    GuidKey: found.GuidKey,
    ShiftTypeGuidKey: found.typeKey,
    ShiftTypeName: nameOf(found),
    LeaveHoursSourceType: found.hoursSource,
    DateTimeStart: `${found.start}:00`,
    DateTimeEnd: `${found.end}:00`,
    TotalMinutes: found.minutes,
    Action: found.action,
    Comments: found.comments || null,
    ManagerComments: found.managerComments,
    Attachments: listOrNull(found.attachments),
    IsCancellationRequested: found.isCancellationRequested,
  };
};

const daysOfNotice = 7;

/** What has to be answered before a request is taken. */
const questionsAbout = ({ employee }: EmployeeCall, request: LeaveRequest): Question[] => {
  const questions: Question[] = [];
  const soon = addDays(now(), daysOfNotice);
  // Finds the first shift that overlaps the leave, has not begun and starts within the notice. A
  // shift in three days raises the question, one in eight days does not. One question is enough,
  // however many shifts are touched.
  const shift = rosterOf(employee.GuidKey).find(
    (planned) => overlaps(planned, request) && planned.start > now() && planned.start < soon,
  );
  if (shift) {
    questions.push({
      kind: 'short notice',
      Title: 'Short notice',
      Message:
        'You are rostered in this time, and it is less than a week away. Somebody has to take your shift.',
      PossibleResponses: [
        { Response: 1, ResponseLabel: 'I have found somebody' },
        { Response: 2, ResponseLabel: 'Please find somebody' },
      ],
    });
  }
  // The request is not stored yet, so its hours are handed over with its key; for a changed
  // request, the key is that of the earlier one.
  const { availableHours } = leaveBalance(employee, request.typeKey, {
    key: request.GuidKey,
    hours: request.minutes / 60,
  });
  // Using up the balance to exactly 0 raises no question. This one can come together with the
  // question about short notice.
  if (availableHours < 0) {
    questions.push({
      kind: 'balance',
      Title: 'Not enough leave',
      Message: 'This is more than the leave that you have left. What about the rest?',
      PossibleResponses: [
        { Response: 1, ResponseLabel: 'Take it unpaid' },
        { Response: 2, ResponseLabel: 'Take it in advance' },
        { Response: 3, ResponseLabel: 'Let my manager decide' },
      ],
    });
  }
  return questions;
};

/**
 * Both the check of a sent attachment and, through its return type, the input type of
 * toAttachment.
 */
const attachment = record({
  FileGuidKey: filledText,
  FileName: filledText,
  Extension: text,
  AttachmentTypeGuidKey: text,
});

/**
 * Takes the company and the earlier request first, so that the result can be handed straight to
 * map.
 */
const toAttachment =
  (companyId: string, request: LeaveRequest | undefined) =>
  (sent: ReturnType<typeof attachment>): LeaveAttachment => {
    // A file is known if it was uploaded for this company or already hangs on the earlier request.
    // The second case lets an employee save again with the attachments that getRequest listed.
    const isKnown =
      hasFile(companyId, sent.FileGuidKey) ||
      request?.attachments.some(({ AttachmentGuidKey }) => AttachmentGuidKey === sent.FileGuidKey);
    if (!isKnown) refuse(400, 'The file of an attachment was never sent.');
    // An unknown type of attachment is not refused; its key and name are left empty.
    const type = attachmentTypes.find(({ GuidKey }) => GuidKey === sent.AttachmentTypeGuidKey);
    return {
      AttachmentGuidKey: sent.FileGuidKey,
      Name: sent.FileName,
      Extension: sent.Extension,
      AttachmentTypeGuidKey: type?.GuidKey ?? '',
      AttachmentTypeName: type?.Name ?? '',
    };
  };

/**
 * The order matters: checks and questions come first, and the shared list is touched only at the
 * end, so a refusal or an open question leaves the stored leave as it was.
 */
const save = (call: EmployeeCall) => {
  const asked = read(call.body, {
    EmployeeGuidKey: filledText,
    ShiftTypeGuidKey: filledText,
    LeaveHoursSourceType: optional(oneOf(...sourceKeys)),
    DateStart: day,
    TimeStart: moment,
    DateEnd: day,
    TimeEnd: moment,
    Comments: text,
    ProblemsToOverride: problemsToOverride,
    Attachments: list(attachment),
  });
  checkOwn(call, asked.EmployeeGuidKey);
  const { company, employee } = call;
  // Date and time come in separate fields, but the time is a full moment with a date of its own.
  // Cutting its first ten characters leaves "T09:00", which is put behind the date that was really
  // meant.
  const period = checkPeriod(
    asked.DateStart + asked.TimeStart.slice(10),
    asked.DateEnd + asked.TimeEnd.slice(10),
  );
  // Only an exact match counts as a change. Leave moved by an hour is a new request, and it is
  // refused below if the old one is still in force.
  const earlier = sameTime(employee, period);
  // The earlier request is left out, or it would clash with its own change. Leave no longer in
  // force blocks nothing.
  const hasOther = leaveOf(employee.GuidKey).some(
    (other) => other !== earlier && isInForce(other) && overlaps(other, period),
  );
  if (hasOther) refuse(409, 'You have asked for leave in this time already.');

  const hoursSource = asked.LeaveHoursSourceType ?? LeaveRequestHoursSourceType.default;
  const typeKey = typeOf(call, asked.ShiftTypeGuidKey).GuidKey;
  // The time is equal already, so type and source of hours decide. Without an earlier request this
  // is false.
  const isSameLeave = earlier?.typeKey === typeKey && earlier.hoursSource === hoursSource;
  // A change keeps the key and the time of the first request. The details stay empty here because
  // they are made from answers that are not sorted yet.
  const request: LeaveRequest = {
    GuidKey: earlier?.GuidKey ?? newGuid(),
    companyId: company.id,
    employeeKey: employee.GuidKey,
    typeKey,
    hoursSource,
    ...period,
    minutes: leaveMinutes(employee.GuidKey, hoursSource, period),
    // A new comment leaves the manager's answer as it is; other leave has to be approved anew.
    ...(isSameLeave && isInForce(earlier)
      ? { action: earlier.action, managerComments: earlier.managerComments, decidedAt: earlier.decidedAt }
      : { action: LeaveRequestAction.requested, managerComments: null, decidedAt: null }),
    isCancellationRequested: earlier?.isCancellationRequested ?? false,
    comments: asked.Comments,
    details: [],
    requestedAt: earlier?.requestedAt ?? now(),
    attachments: asked.Attachments.map(toAttachment(company.id, earlier)),
  };

  // Unchanged leave raises no questions again, so a new comment or attachment is saved at once.
  const questions = isSameLeave ? [] : questionsAbout(call, request);
  // Employee, time and type are passed along to say which leave the answers are about.
  const about = [employee.GuidKey, period.start, period.end, typeKey];
  const { answers, open } = sortAnswers(questions, asked.ProblemsToOverride, ...about);
  if (open.length > 0) return { Problems: open };
  // No question is open any more, so each has its answer, and a detail reads like "Not enough
  // leave: Take it unpaid".
  request.details = questions.map(({ kind, Title }) => `${Title}: ${answers.get(kind)?.ResponseLabel}`);

  const all = leaveRequests();
  // Replaces the request where it stands, so the list keeps its order and holds one request for
  // this time. Changing a copy of the list would not reach the stored leave.
  if (earlier) all.splice(all.indexOf(earlier), 1, request);
  else all.push(request);
  // An approved request that only got a new comment stays approved, so managers are not asked
  // again.
  if (request.action === LeaveRequestAction.requested) askManagers(request);
  return { Success: true, Problems: null };
};

/** Takes back what nobody approved yet, and asks for the end of what was approved. */
const cancel = (call: EmployeeCall) => {
  const asked = read(call.query, { employeeGuidKey: filledText, startDate: day, endDate: day });
  checkOwn(call, asked.employeeGuidKey);
  // Only leave that lies wholly within the days is meant, both ends included. Leave from Monday to
  // Friday is not touched by a call for Tuesday to Friday.
  const meant = leaveOf(call.employee.GuidKey).filter(
    ({ start, end }) => start.slice(0, 10) >= asked.startDate && end.slice(0, 10) <= asked.endDate,
  );
  if (meant.length === 0) refuse(404, 'You have no leave in this time.');
  const all = leaveRequests();
  // The filter above made a list of its own, so removing requests from the shared one does not
  // make this loop skip any.
  for (const request of meant) {
    // Approved leave stays in the list, marked, until a manager answers. Any other request is
    // removed at once.
    if (request.action === LeaveRequestAction.approved) {
      request.isCancellationRequested = true;
      askManagers(request);
    } else all.splice(all.indexOf(request), 1);
  }
  return { Success: true };
};

const largestFile = 10 * 1024 * 1024;

const upload = (call: EmployeeCall) => {
  const file = uploadedFile(call);
  // The whole type has to match, so "image/png" passes while the same type with a parameter behind
  // it does not.
  if (!/^(application\/pdf|image\/(png|jpeg))$/.test(file.type)) {
    refuse(400, 'Files only in jpeg, png or pdf format can be uploaded.');
  }
  // The limit is 10 * 1024 * 1024 = 10,485,760 bytes, and a file of exactly that size is still
  // taken.
  if (file.content.length > largestFile) refuse(413, 'The file is larger than 10 MB.');
  return { GuidKey: keepFile(call.company.id, file) };
};

const download = ({ employee, params }: EmployeeCall) => {
  // Searches the attachments of the employee's own requests. An uploaded file can be fetched here
  // only after a request that names it was saved.
  const found = leaveOf(employee.GuidKey)
    .flatMap(({ attachments }) => attachments)
    .find(({ AttachmentGuidKey }) => AttachmentGuidKey === params.key);
  const { content, type, name } = leaveFile(found ?? refuse(404, 'There is no such file.'));
  return new FileReply(content, type, name);
};

/**
 * The fixed paths ShiftTypes, SourceTypes and Hours have to stand before ":key", because the first
 * route that fits answers and ":key" would take those words for keys.
 */
export const leaveRoutes = [
  tenant('GET /Availability/LeaveRequest/ShiftTypes', listTypes),
  tenant('GET /Availability/LeaveRequest/SourceTypes', (call) => {
    const asked = read(call.query, { employeeGuidKey: filledText, startDate: day, endDate: day });
    checkOwn(call, asked.employeeGuidKey);
    return sourceKeys.map((Key) => ({ Key, Value: sources[Key] }));
  }),
  tenant('GET /Availability/LeaveRequest/Hours', getHours),
  tenant('GET /Availability/LeaveRequest/:key', getRequest),
  tenant('POST /Availability/LeaveRequest', save),
  tenant('DELETE /Availability/LeaveRequest', cancel),
  tenant('POST /Availability/LeaveRequest/Attachment', upload),
  tenant('GET /Availability/LeaveRequest/Attachment/:key', download),
  tenant('GET /Common/AttachmentTypeList', () => attachmentTypes),
];
