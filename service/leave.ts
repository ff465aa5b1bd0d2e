import { LeaveRequestAction, LeaveRequestHoursSourceType } from '../src/core/codes';

import type { Employee } from './data/employees';
import { leaveSamples, type LeaveSample } from './data/leave';
import { leaveTypes } from './data/workDetails';
import { at, daysBetween, minutesBetween } from './dates';
import { findFile } from './files';
import { guid } from './keys';
import { pdf } from './pdf';
import { plannedMinutes, rosterOf } from './roster';
import { part, world } from './world';

/** A file that lies with a leave request; `AttachmentGuidKey` is the key of its content. */
export interface LeaveAttachment {
  AttachmentGuidKey: string;
  Name: string;
  Extension: string;
  AttachmentTypeGuidKey: string;
  AttachmentTypeName: string;
}

/** What an employee asked for and what became of it. Its times are on the clock of the place of work. */
export interface LeaveRequest {
  GuidKey: string;
  companyId: string;
  employeeKey: string;
  /** Key of one of the company's `leaveTypes`. */
  typeKey: string;
  hoursSource: LeaveRequestHoursSourceType;
  start: string;
  end: string;
  minutes: number;
  /** The status. A manager's answer sets it, and the two fields below it. */
  action: LeaveRequestAction;
  managerComments: string | null;
  decidedAt: string | null;
  /** The employee asks to cancel what was approved already. */
  isCancellationRequested: boolean;
  comments: string;
  /** What the employee answered to the service's questions, in words. */
  details: string[];
  requestedAt: string;
  attachments: LeaveAttachment[];
}

export type Period = Pick<LeaveRequest, 'start' | 'end'>;

const { custom, roster, profile, rosterTemplate } = LeaveRequestHoursSourceType;
const ended: readonly LeaveRequestAction[] = [
  LeaveRequestAction.declined,
  LeaveRequestAction.unauthorised,
  LeaveRequestAction.delete,
  LeaveRequestAction.cancelled,
];

/** Whether the request still takes up its time: it waits for an answer or was approved. */
export const isInForce = ({ action }: LeaveRequest): boolean => !ended.includes(action);

export const overlaps = (a: Period, b: Period): boolean => a.start < b.end && b.start < a.end;

const fullDay = 24 * 60;

/** Five of seven days, whichever they are: these companies work at weekends too. */
const workdays = ({ start, end }: Period): number => {
  const days = daysBetween(start.slice(0, 10), end.slice(0, 10)) + 1;
  return Math.floor(days / 7) * 5 + Math.min(days % 7, 5);
};

const minutesADay = { [profile]: 7.6 * 60, [rosterTemplate]: 7.5 * 60 } as Record<number, number>;

/** The working time that a request takes, by the way in which its hours are worked out. */
export const leaveMinutes = (
  employeeKey: string,
  source: LeaveRequestHoursSourceType,
  period: Period,
): number => {
  if (source === custom) {
    // The same time of every day.
    const total = minutesBetween(period.start, period.end);
    return total % fullDay === 0 ? total : Math.ceil(total / fullDay) * (total % fullDay);
  }
  if (source === roster) {
    return plannedMinutes(rosterOf(employeeKey).filter((shift) => overlaps(shift, period)));
  }
  return workdays(period) * (minutesADay[source] ?? 8 * 60);
};

/** The kinds of files that can lie with a request. */
export const attachmentTypes = ['Medical certificate', 'Statutory declaration', 'Other'].map((Name) => ({
  GuidKey: guid('attachment type', Name),
  Name,
}));

const toRequest = (employee: Employee, sample: LeaveSample): LeaveRequest => {
  const { day } = sample;
  const period = { start: at(day, '08:00'), end: at(day + (sample.days ?? 1) - 1, '17:30') };
  const hoursSource = LeaveRequestHoursSourceType.default;
  const key = guid('leave', employee.GuidKey, sample.type, day);
  const action = sample.action ?? LeaveRequestAction.requested;
  return {
    GuidKey: key,
    companyId: employee.companyId,
    employeeKey: employee.GuidKey,
    typeKey: leaveTypes(employee.companyId).find(({ Name }) => Name === sample.type)?.GuidKey ?? '',
    hoursSource,
    ...period,
    minutes: leaveMinutes(employee.GuidKey, hoursSource, period),
    action,
    managerComments: sample.managerComments ?? null,
    decidedAt: action === LeaveRequestAction.requested ? null : at(Math.min(day, 0) - 1, '15:10'),
    isCancellationRequested: sample.isCancellationRequested ?? false,
    comments: sample.comments ?? '',
    details: [],
    requestedAt: at(Math.min(day, 0) - 2, '09:40'),
    attachments: sample.certificate
      ? [
          {
            AttachmentGuidKey: guid(key, sample.certificate),
            Name: sample.certificate,
            Extension: '.pdf',
            AttachmentTypeGuidKey: attachmentTypes[0]!.GuidKey,
            AttachmentTypeName: attachmentTypes[0]!.Name,
          },
        ]
      : [],
  };
};

/** The leave requests of every company, in no order. */
export const leaveRequests = part<LeaveRequest[]>('leaveRequests', () =>
  leaveSamples.flatMap((sample) =>
    world.employees
      .filter(({ FirstName }) => FirstName === sample.of)
      .map((employee) => toRequest(employee, sample)),
  ),
);

export const leaveOf = (employeeKey: string): LeaveRequest[] =>
  leaveRequests()
    .filter((request) => request.employeeKey === employeeKey)
    .sort((a, b) => a.start.localeCompare(b.start));

/** What an employee has of each type before anything is asked for. */
const yearly: Record<string, number> = { 'Annual leave': 152, 'Sick leave': 76, 'Parental leave': 640 };

/**
 * Hours of a type: those asked for and not refused, and those left. `but` replaces the hours of a request by
 * others, or adds a request that isn't sent yet.
 */
export const leaveBalance = (
  employee: Employee,
  typeKey: string,
  but: { key?: string; hours?: number } = {},
) => {
  const name = leaveTypes(employee.companyId).find(({ GuidKey }) => GuidKey === typeKey)?.Name ?? '';
  const others = leaveOf(employee.GuidKey).filter(
    (request) => request.typeKey === typeKey && request.GuidKey !== but.key && isInForce(request),
  );
  const requestedHours = others.reduce((sum, { minutes }) => sum + minutes, 0) / 60 + (but.hours ?? 0);
  const allowance = yearly[name];
  return { requestedHours, availableHours: allowance === undefined ? 0 : allowance - requestedHours };
};

/** The content of an attachment; those of the demo data are written when somebody asks for them. */
export const leaveFile = ({ AttachmentGuidKey, Name: name }: LeaveAttachment) => ({
  name,
  ...(findFile(AttachmentGuidKey) ?? {
    type: 'application/pdf',
    content: pdf(name.replace(/\.pdf$/, ''), ['This certifies that the holder was unfit for work.']),
  }),
});
