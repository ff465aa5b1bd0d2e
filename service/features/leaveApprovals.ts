import { LeaveApprovalsAction, LeaveRequestAction, MssPageEnum, PushRouteType } from '../../src/core/codes';
import type { Employee } from '../data/employees';
import { keysOf, leaveTypes } from '../data/workDetails';
import { now } from '../dates';
import { guid } from '../keys';
import { isInForce, leaveBalance, leaveFile, leaveRequests, overlaps, type LeaveRequest } from '../leave';
import { isShown } from '../managerFilters';
import { notify } from '../messages';
import { anything, filledText, list, oneOf, optional, read, record, text } from '../read';
import { refuse } from '../refusal';
import { roster } from '../roster';
import { FileReply, tenant, type EmployeeCall } from '../router';
import { world } from '../world';

const status = LeaveRequestAction;
const decision = LeaveApprovalsAction;

const forManagers = ({ employee }: EmployeeCall): void => {
  if (!employee.isManager) refuse(403, 'Only managers can decide on leave.');
};

const ownerOf = ({ employeeKey }: LeaveRequest): Employee =>
  world.employees.find(({ GuidKey }) => GuidKey === employeeKey) ??
  refuse(404, 'This employee does not work here any more.');

const nameOf = ({ FirstName, LastName }: Employee): string => `${FirstName} ${LastName}`;

const typeOf = ({ companyId, typeKey }: LeaveRequest): string =>
  leaveTypes(companyId).find(({ GuidKey }) => GuidKey === typeKey)?.Name ?? '';

/** A manager has still to say something. */
const isOpen = ({ action, isCancellationRequested }: LeaveRequest): boolean =>
  action === status.requested ||
  action === status.preApproved ||
  (action === status.approved && isCancellationRequested);

const statusNames = Object.fromEntries(
  Object.entries(status).map(([name, value]) => [value, name.toUpperCase()]),
);

/** What a manager decides on: everybody's leave but their own. */
const managedBy = ({ company, employee }: EmployeeCall): LeaveRequest[] =>
  leaveRequests().filter(
    ({ companyId, employeeKey, action }) =>
      companyId === company.id && employeeKey !== employee.GuidKey && action !== status.delete,
  );

const flag = optional(oneOf('true', 'false'));

const listRequests = (call: EmployeeCall) => {
  forManagers(call);
  const asked = read(call.query, {
    take: filledText,
    skip: filledText,
    isProcessed: flag,
    timezoneOffset: filledText,
    month: optional(filledText),
    year: optional(filledText),
    isFromDashboard: flag,
  });
  const month = asked.month && asked.year && `${asked.year}-${asked.month.padStart(2, '0')}`;
  const page = asked.isFromDashboard === 'true' ? MssPageEnum.dashboard : MssPageEnum.approvals;
  const isProcessed = asked.isProcessed === 'true';
  const start = Number(asked.skip);
  return managedBy(call)
    .filter((request) => isOpen(request) !== isProcessed)
    .filter((request) => !month || (request.start.slice(0, 7) <= month && request.end.slice(0, 7) >= month))
    .filter((request) =>
      isShown(call.employee, page, {
        ...keysOf(call.company.id, ownerOf(request)),
        ShiftTypeGuidKey: request.typeKey,
      }),
    )
    .sort((a, b) =>
      // What comes first is most urgent, and what was decided last is looked for most.
      isProcessed ? (b.decidedAt ?? '').localeCompare(a.decidedAt ?? '') : a.start.localeCompare(b.start),
    )
    .slice(start, start + Number(asked.take))
    .map((request) => {
      const owner = ownerOf(request);
      return {
        LeaveRequestGuidKeys: [request.GuidKey],
        EmployeeGuidKey: owner.GuidKey,
        EmployeeName: nameOf(owner),
        EmployeeCode: owner.EmployeeCode,
        HasAvatar: owner.hasAvatar,
        ShiftType: typeOf(request),
        StartTime: request.start,
        EndTime: request.end,
        Action: statusNames[request.action],
      };
    });
};

const find = (call: EmployeeCall, keys: string[]): LeaveRequest =>
  managedBy(call).find(({ GuidKey }) => GuidKey === keys[0]) ??
  refuse(404, 'This leave request does not exist any more.');

/** Services of this age keep one comment, which employee and manager share. */
const sharesComment = ({ company }: EmployeeCall): boolean =>
  !company.features.includes('leaveRequestedHours');

const approvalOf = ({ action, decidedAt, isCancellationRequested }: LeaveRequest): string | null => {
  if (!decidedAt) return null;
  const name = statusNames[action]!;
  const text = `${name[0]}${name.slice(1).toLowerCase()} on ${decidedAt.replace('T', ' at ')}`;
  return isCancellationRequested ? `${text}, cancellation requested` : text;
};

const details = (call: EmployeeCall) => {
  forManagers(call);
  const request = find(
    call,
    read(call.body, { LeaveRequestGuidKeys: list(filledText) }).LeaveRequestGuidKeys,
  );
  const owner = ownerOf(request);
  return {
    EmployeeGuidKey: owner.GuidKey,
    EmployeeName: nameOf(owner),
    EmployeeCode: owner.EmployeeCode,
    HasAvatar: owner.hasAvatar,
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
    Attachments: request.attachments.length
      ? request.attachments.map(({ AttachmentGuidKey, ...file }) => ({
          ContentGuidKey: AttachmentGuidKey,
          ...file,
        }))
      : null,
  };
};

const takeShifts = 1;

const shiftsIn = (request: LeaveRequest) =>
  roster().filter((shift) => shift.employeeKey === request.employeeKey && overlaps(shift, request));

/** What the manager has to know before leave is approved. */
const questionsAbout = (request: LeaveRequest) => {
  const owner = ownerOf(request);
  const shifts = shiftsIn(request).length;
  const others = leaveRequests()
    .filter((other) => other.action === status.approved && overlaps(other, request))
    .filter((other) => other.employeeKey !== owner.GuidKey && other.companyId === owner.companyId)
    .map(ownerOf)
    .filter(({ department }) => department === owner.department);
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
            Message: `Also on leave in this time: ${[...new Set(others.map(nameOf))].join(', ')}.`,
            PossibleResponses: [{ Response: 1, ResponseLabel: 'Approve anyway' }],
          },
        ]
      : []),
  ];
};

/** The status that a decision leads to; a declined cancellation leaves the leave approved. */
const outcomeOf = (request: LeaveRequest, action: LeaveApprovalsAction): LeaveRequestAction => {
  const { isCancellationRequested, action: current } = request;
  const late = (): never => refuse(409, 'This request has been answered already.');
  switch (action) {
    case decision.approve:
      return isOpen(request) && !isCancellationRequested ? status.approved : late();
    case decision.cancel:
      return isCancellationRequested ? status.cancelled : late();
    case decision.decline:
      if (!isOpen(request)) return late();
      return isCancellationRequested ? current : status.declined;
    case decision.unauthorise:
      return isInForce(request) ? status.unauthorised : late();
    case decision.delete:
      return status.delete;
  }
};

const outcomes: Record<LeaveApprovalsAction, string> = {
  [decision.approve]: 'has been approved',
  [decision.decline]: 'has been declined',
  [decision.cancel]: 'has been cancelled, as you asked',
  [decision.unauthorise]: 'is not approved any more',
  [decision.delete]: 'has been deleted',
};

const confirm = (call: EmployeeCall) => {
  forManagers(call);
  const asked = read(call.body, {
    LeaveRequestGuidKeys: list(filledText),
    Action: oneOf(...Object.values(decision)),
    Comments: optional(text),
    ProblemsToOverride: list(record({ ProblemHash: filledText, Response: anything })),
  });
  const request = find(call, asked.LeaveRequestGuidKeys);
  const action = outcomeOf(request, asked.Action);

  const questions = asked.Action === decision.approve ? questionsAbout(request) : [];
  const answered = questions.map(({ kind, ...question }) => {
    const ProblemHash = guid('approval', request.GuidKey, kind);
    const given = asked.ProblemsToOverride.find((entry) => entry.ProblemHash === ProblemHash)?.Response;
    const answer = question.PossibleResponses.find(({ Response }) => Response === given);
    return { ...question, ProblemHash, kind, Response: answer?.Response ?? null };
  });
  if (answered.some(({ Response }) => Response === null)) {
    return { Success: false, Problems: answered.map(({ kind: _kind, ...question }) => question) };
  }
  if (answered.some(({ kind, Response }) => kind === 'shifts' && Response === takeShifts)) {
    const free = new Set(shiftsIn(request));
    const kept = roster().filter((shift) => !free.has(shift));
    roster().splice(0, Infinity, ...kept);
  }

  const wasCancellation = request.isCancellationRequested;
  const comment = asked.Comments ?? null;
  Object.assign(request, {
    action,
    decidedAt: now(),
    isCancellationRequested: false,
    ...(sharesComment(call) ? { comments: comment ?? '' } : { managerComments: comment }),
  });
  const outcome =
    wasCancellation && asked.Action === decision.decline ? 'stays as it is' : outcomes[asked.Action];
  const said = comment && !sharesComment(call) ? ` ${nameOf(call.employee)}: "${comment}"` : '';
  notify(request.employeeKey, {
    title: 'Your leave',
    text: `${typeOf(request)} from ${request.start.slice(0, 10)} ${outcome}.${said}`,
  });
  return { Success: true, Problems: null };
};

/** Tells the managers of a company that somebody waits for their answer. */
export const askManagers = (request: LeaveRequest): void => {
  const owner = ownerOf(request);
  const wish = request.isCancellationRequested ? 'wants to cancel' : 'asks for';
  world.employees
    .filter(({ companyId, isManager }) => companyId === owner.companyId && isManager)
    .filter(({ GuidKey }) => GuidKey !== owner.GuidKey)
    .forEach(({ GuidKey }) =>
      notify(GuidKey, {
        title: 'Leave request',
        text: `${nameOf(owner)} ${wish} ${typeOf(request).toLowerCase()} from ${request.start.slice(0, 10)}.`,
        route: { Type: PushRouteType.leaveApproval, Value: [request.GuidKey] },
      }),
    );
};

const download = (call: EmployeeCall) => {
  forManagers(call);
  const found = managedBy(call)
    .flatMap(({ attachments }) => attachments)
    .find(({ AttachmentGuidKey }) => AttachmentGuidKey === call.params.key);
  const { content, type, name } = leaveFile(found ?? refuse(404, 'There is no such file.'));
  return new FileReply(content, type, name);
};

export const leaveApprovalRoutes = [
  tenant('GET /LeaveRequest', listRequests),
  tenant('POST /LeaveRequest/Details', details),
  tenant('PATCH /LeaveRequest/Confirm', confirm),
  tenant('GET /LeaveRequest/Attachment/:key', download),
];
