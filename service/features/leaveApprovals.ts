/*
 * Lets managers list, inspect and decide on leave in their company, and tells them when somebody
 * waits for an answer. Each route starts from the requests that managedBy lets through, so a
 * manager's own leave is answered as if it did not exist. A decision runs in a fixed order: find
 * the request, work out its new status, collect the questions, and only when none is left open
 * change the roster and the request and notify the employee. Nothing is written here before that
 * point, so the client can send the same decision again together with its answers.
 */
import { LeaveApprovalsAction, LeaveRequestAction, MssPageEnum, PushRouteType } from '../../src/core/codes';
import { fullName, toListed, type Employee } from '../data/employees';
import { keysOf, leaveTypes } from '../data/workDetails';
import { now } from '../dates';
import { isInForce, leaveBalance, leaveFile, leaveRequests, overlaps, type LeaveRequest } from '../leave';
import { isShown } from '../managerFilters';
import { notify } from '../messages';
import { problemsToOverride, sortAnswers, type Question } from '../questions';
import { filledText, list, oneOf, optional, pageOf, read, text } from '../read';
import { refuse } from '../refusal';
import { roster } from '../roster';
import { FileReply, listOrNull, management, type EmployeeCall } from '../router';
import { findEmployee, world } from '../world';

/**
 * Short names for the two code tables: status is what a request is stored with, decision is what a
 * manager sends. outcomeOf translates the second into the first.
 */
const status = LeaveRequestAction;
const decision = LeaveApprovalsAction;

/**
 * refuse does not return, so callers get an Employee and need no check for undefined.
 */
const ownerOf = ({ employeeKey }: LeaveRequest): Employee =>
  findEmployee(employeeKey) ?? refuse(404, 'This employee does not work here any more.');

/**
 * A type that the company's list does not contain gives an empty string, so a list or a
 * notification can still be built without it.
 */
const typeOf = ({ companyId, typeKey }: LeaveRequest): string =>
  leaveTypes(companyId).find(({ GuidKey }) => GuidKey === typeKey)?.Name ?? '';

/** A manager has still to say something. */
export const isOpen = ({ action, isCancellationRequested }: LeaveRequest): boolean =>
  action === status.requested ||
  action === status.preApproved ||
  (action === status.approved && isCancellationRequested);

/**
 * Turns the code table around, so that the value stored in a request finds its own name: the value
 * of approved gives 'APPROVED', that of preApproved gives 'PREAPPROVED'.
 */
const statusNames = Object.fromEntries(
  Object.entries(status).map(([name, value]) => [value, name.toUpperCase()]),
);

/** What a manager decides on: everybody's leave but their own. */
const managedBy = ({ company, employee }: EmployeeCall): LeaveRequest[] =>
  leaveRequests().filter(
    ({ companyId, employeeKey, action }) =>
      companyId === company.id && employeeKey !== employee.GuidKey && action !== status.delete,
  );

/** By the filters of a page. */
export const leaveShownOn = (call: EmployeeCall, page: MssPageEnum): LeaveRequest[] =>
  managedBy(call).filter((request) =>
    isShown(call.employee, page, {
      ...keysOf(call.company.id, ownerOf(request)),
      ShiftTypeGuidKey: request.typeKey,
    }),
  );

/**
 * A query carries text, not booleans, so the handlers compare with 'true'; a flag that was left
 * out then counts as false.
 */
const flag = optional(oneOf('true', 'false'));

/**
 * Gives one page of either the open or the processed requests. Filters and order are applied to
 * the whole set before pageOf cuts it, otherwise a page would be sorted only within itself.
 */
const listRequests = (call: EmployeeCall) => {
  const asked = read(call.query, {
    isProcessed: flag,
    timezoneOffset: filledText,
    month: optional(filledText),
    year: optional(filledText),
    isFromDashboard: flag,
  });
  // Year 2031 and month 3 give '2031-03'. The padding matters because months are compared as text
  // below. If either part is missing the value is falsy and requests of every month pass.
  const month = asked.month && asked.year && `${asked.year}-${asked.month.padStart(2, '0')}`;
  // Dashboard and approvals page have their own filters, so the same manager can get different
  // requests from each.
  const page = asked.isFromDashboard === 'true' ? MssPageEnum.dashboard : MssPageEnum.approvals;
  const isProcessed = asked.isProcessed === 'true';
  // A request belongs to a month if it touches it: leave from 2031-02-27 to 2031-04-02 is found
  // for 2031-03, since '2031-02' is not later and '2031-04' is not earlier. The filters build new
  // arrays, so sorting leaves the stored order alone.
  const found = leaveShownOn(call, page)
    .filter((request) => isOpen(request) !== isProcessed)
    .filter((request) => !month || (request.start.slice(0, 7) <= month && request.end.slice(0, 7) >= month))
    .sort((a, b) =>
      // What comes first is most urgent, and what was decided last is looked for most.
      isProcessed ? (b.decidedAt ?? '').localeCompare(a.decidedAt ?? '') : a.start.localeCompare(b.start),
    );
  // Names and types are put in only for the requests of this page. The key is wrapped in a list
  // because details and confirm expect a list back.
  return pageOf(found, call.query).map((request) => ({
    LeaveRequestGuidKeys: [request.GuidKey],
    ...toListed(ownerOf(request)),
    ShiftType: typeOf(request),
    StartTime: request.start,
    EndTime: request.end,
    Action: statusNames[request.action],
  }));
};

/**
 * Only the first key counts. An empty list, a key of another company and the manager's own request
 * all end in the same 404.
 */
const find = (call: EmployeeCall, keys: string[]): LeaveRequest =>
  managedBy(call).find(({ GuidKey }) => GuidKey === keys[0]) ??
  refuse(404, 'This leave request does not exist any more.');

/** Services of this age keep one comment, which employee and manager share. */
const sharesComment = ({ company }: EmployeeCall): boolean =>
  !company.features.includes('leaveRequestedHours');

/**
 * Builds a line such as 'Approved on 2031-03-05 at 10:30' from the upper-case status name and the
 * moment of the decision, whose 'T' becomes ' at '.
 */
const approvalOf = ({ action, decidedAt, isCancellationRequested }: LeaveRequest): string | null => {
  // Without a moment there has been no decision to describe, even if the status is already
  // preApproved.
  if (!decidedAt) return null;
  const name = statusNames[action]!;
  const text = `${name[0]}${name.slice(1).toLowerCase()} on ${decidedAt.replace('T', ' at ')}`;
  // Leave that was approved and is now to be cancelled keeps the text of its first decision, so
  // the manager sees both.
  return isCancellationRequested ? `${text}, cancellation requested` : text;
};

/**
 * Reads the request through find, so the rules of managedBy hold here too. Hours come from
 * minutes, 450 giving 7.5, while the balance is text with two decimals. ManagerComments is left
 * out altogether where employee and manager share one comment.
 */
const details = (call: EmployeeCall) => {
  const request = find(
    call,
    read(call.body, { LeaveRequestGuidKeys: list(filledText) }).LeaveRequestGuidKeys,
  );
  const owner = ownerOf(request);
  return {
    ...toListed(owner),
    ShiftType: typeOf(request),
    IsProcessed: !isOpen(request),
    DateTimeStart: request.start,
    DateTimeEnd: request.end,
    RequestDate: request.requestedAt,
    HoursRequested: request.minutes / 60,
    LeaveBalance: leaveBalance(owner, request.typeKey).availableHours.toFixed(2),
    RequestDetails: request.details.join('\n') || null,
    ApprovalDetails: approvalOf(request),
    Comments: request.comments || null,
    ...(!sharesComment(call) && { ManagerComments: request.managerComments }),
    CancellationRequested: request.isCancellationRequested,
    IsMultipleChoices: request.action === status.preApproved,
    Attachments: listOrNull(
      request.attachments.map(({ AttachmentGuidKey, ...file }) => ({
        ContentGuidKey: AttachmentGuidKey,
        ...file,
      })),
    ),
  };
};

/**
 * The question offers this number and confirm compares the answer with it, so both must go on
 * using the same constant.
 */
const takeShifts = 1;

/**
 * Filtering keeps the roster's own shift objects. confirm depends on that, because it takes them
 * out by identity.
 */
const shiftsIn = (request: LeaveRequest) =>
  roster().filter((shift) => shift.employeeKey === request.employeeKey && overlaps(shift, request));

/** What the manager has to know before leave is approved. */
const questionsAbout = (request: LeaveRequest): Question[] => {
  // Builds up to two questions, one about the employee's shifts and one about absent colleagues.
  // An empty list means that approval can go through at once.
  const owner = ownerOf(request);
  const shifts = shiftsIn(request).length;
  // Colleagues count if they have approved leave that overlaps, in the same company and
  // department. The company is checked before ownerOf, so employees are looked up only for leave
  // that matters here. Leave with a cancellation still pending is approved and therefore counts.
  const others = leaveRequests()
    .filter((other) => other.action === status.approved && overlaps(other, request))
    .filter((other) => other.employeeKey !== owner.GuidKey && other.companyId === owner.companyId)
    .map(ownerOf)
    .filter(({ department }) => department === owner.department);
  // The kind is what confirm uses to find the answer again. A colleague with two periods of leave
  // is named once, because the names pass through a Set.
  return [
    ...(shifts
      ? [
          {
            kind: 'shifts',
            Title: 'Rostered',
            Message: `${owner.FirstName} is rostered for ${shifts} ${shifts === 1 ? 'shift' : 'shifts'} in this time.`,
            PossibleResponses: [
              { Response: takeShifts, ResponseLabel: 'Take them out of the roster' },
              { Response: 2, ResponseLabel: 'Leave the roster as it is' },
            ],
          },
        ]
      : []),
    ...(others.length
      ? [
          {
            kind: 'others',
            Title: 'Others are away',
            Message: `Also on leave in this time: ${[...new Set(others.map(fullName))].join(', ')}.`,
            PossibleResponses: [{ Response: 1, ResponseLabel: 'Approve anyway' }],
          },
        ]
      : []),
  ];
};

/** The status that a decision leads to; a declined cancellation leaves the leave approved. */
const outcomeOf = (request: LeaveRequest, action: LeaveApprovalsAction): LeaveRequestAction => {
  // Only reads the request; confirm stores the result. That lets a refusal here end the call
  // before anything has changed.
  const { isCancellationRequested, action: current } = request;
  // Typed as never, so that each branch below can use it in place of a status.
  const late = (): never => refuse(409, 'This request has been answered already.');
  switch (action) {
    case decision.approve:
      // While a cancellation is pending, approve is refused: the manager has to answer with cancel
      // or decline instead.
      return isOpen(request) && !isCancellationRequested ? status.approved : late();
    case decision.cancel:
      return isCancellationRequested ? status.cancelled : late();
    case decision.decline:
      // Declining has two meanings. A new request becomes declined, but for a pending cancellation
      // the current status is returned, so approved leave stays approved.
      if (!isOpen(request)) return late();
      return isCancellationRequested ? current : status.declined;
    case decision.unauthorise:
      return isInForce(request) ? status.unauthorised : late();
    // Deleting is possible from every status that managedBy lets through. Afterwards managedBy
    // hides the request, so it cannot be decided on again.
    case decision.delete:
      return status.delete;
  }
};

/**
 * Each phrase finishes the sentence that confirm sends to the employee, as in 'Annual leave from
 * 2031-03-05 has been approved.' The Record type asks for a phrase for each decision.
 */
const outcomes: Record<LeaveApprovalsAction, string> = {
  [decision.approve]: 'has been approved',
  [decision.decline]: 'has been declined',
  [decision.cancel]: 'has been cancelled, as you asked',
  [decision.unauthorise]: 'is not approved any more',
  [decision.delete]: 'has been deleted',
};

const confirm = (call: EmployeeCall) => {
  const asked = read(call.body, {
    LeaveRequestGuidKeys: list(filledText),
    Action: oneOf(...Object.values(decision)),
    Comments: optional(text),
    ProblemsToOverride: problemsToOverride,
  });
  const request = find(call, asked.LeaveRequestGuidKeys);
  // Comes before the questions, so a manager is not asked about a request that somebody else has
  // answered already.
  const action = outcomeOf(request, asked.Action);

  // Only an approval can clash with shifts or absent colleagues; the other decisions go through
  // without questions.
  const questions = asked.Action === decision.approve ? questionsAbout(request) : [];
  const { answers, open } = sortAnswers(questions, asked.ProblemsToOverride, request.GuidKey);
  // Returns before the first change. The client shows these problems and repeats the call with the
  // answers in ProblemsToOverride.
  if (open.length > 0) return { Success: false, Problems: open };
  if (answers.get('shifts')?.Response === takeShifts) {
    // The roster array is emptied and refilled in place, so whoever holds it sees the change. With
    // five shifts of which two fall into the leave, the three others are put back in their old
    // order.
    const free = new Set(shiftsIn(request));
    const kept = roster().filter((shift) => !free.has(shift));
    roster().splice(0, Infinity, ...kept);
  }

  // Has to be kept now, because the assignment below resets the flag and the notification still
  // depends on it.
  const wasCancellation = request.isCancellationRequested;
  const comment = asked.Comments ?? null;
  // Status, moment, flag and comment change together. A missing comment is stored as '' in the
  // shared field but as null in the manager's own.
  Object.assign(request, {
    action,
    decidedAt: now(),
    isCancellationRequested: false,
    ...(sharesComment(call) ? { comments: comment ?? '' } : { managerComments: comment }),
  });
  // The general phrase for decline would be wrong for a cancellation, since the leave itself goes
  // on.
  const outcome =
    wasCancellation && asked.Action === decision.decline ? 'stays as it is' : outcomes[asked.Action];
  // The comment is quoted with the manager's name only where managers have a comment of their own.
  const said = comment && !sharesComment(call) ? ` ${fullName(call.employee)}: "${comment}"` : '';
  notify(request.employeeKey, {
    title: 'Your leave',
    text: `${typeOf(request)} from ${request.start.slice(0, 10)} ${outcome}.${said}`,
  });
  return { Success: true, Problems: null };
};

/** Tells the managers of a company that somebody waits for their answer. */
export const askManagers = (request: LeaveRequest): void => {
  // Works for new leave and for a cancellation alike; the flag on the request picks the wording,
  // so it must be set before this is called.
  const owner = ownerOf(request);
  const wish = request.isCancellationRequested ? 'wants to cancel' : 'asks for';
  // A manager who asks for leave is left out, which matches managedBy: they could not open the
  // request. The key in the route lets the notification lead to this request.
  world.employees
    .filter(({ companyId, isManager }) => companyId === owner.companyId && isManager)
    .filter(({ GuidKey }) => GuidKey !== owner.GuidKey)
    .forEach(({ GuidKey }) =>
      notify(GuidKey, {
        title: 'Leave request',
        text: `${fullName(owner)} ${wish} ${typeOf(request).toLowerCase()} from ${request.start.slice(0, 10)}.`,
        route: { Type: PushRouteType.leaveApproval, Value: [request.GuidKey] },
      }),
    );
};

/**
 * Searches only the attachments of leave that the caller may manage, so a key from another company
 * or from the caller's own leave gives a 404.
 */
const download = (call: EmployeeCall) => {
  const found = managedBy(call)
    .flatMap(({ attachments }) => attachments)
    .find(({ AttachmentGuidKey }) => AttachmentGuidKey === call.params.key);
  const { content, type, name } = leaveFile(found ?? refuse(404, 'There is no such file.'));
  return new FileReply(content, type, name);
};

export const leaveApprovalRoutes = [
  management('GET /LeaveRequest', listRequests),
  management('POST /LeaveRequest/Details', details),
  management('PATCH /LeaveRequest/Confirm', confirm),
  management('GET /LeaveRequest/Attachment/:key', download),
];
