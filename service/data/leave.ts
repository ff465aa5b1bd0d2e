import { LeaveRequestAction } from '../../src/core/codes';

/** Leave that somebody has asked for when the demo starts. */
export interface LeaveSample {
  /** First name of the employee. */
  of: string;
  type: string;
  /** The first day, counted from today, and how many there are. */
  day: number;
  days?: number;
  action?: LeaveRequestAction;
  comments?: string;
  managerComments?: string;
  certificate?: string;
  isCancellationRequested?: boolean;
}

const { approved, declined, preApproved } = LeaveRequestAction;

/** All on days on which the person would have worked. */
export const leaveSamples: LeaveSample[] = [
  {
    of: 'Ava',
    type: 'Sick leave',
    day: -18,
    days: 2,
    action: approved,
    comments: 'Flu',
    certificate: 'Medical certificate.pdf',
  },
  {
    of: 'Ava',
    type: 'Annual leave',
    day: 14,
    days: 2,
    action: approved,
    comments: 'Two days at the coast',
  },
  { of: 'Ava', type: 'Annual leave', day: 24, comments: 'My sister gets married' },
  {
    of: 'Ava',
    type: 'Annual leave',
    day: 31,
    days: 2,
    action: declined,
    managerComments: 'The street festival is on these days, sorry.',
  },
  { of: 'Ivy', type: 'Annual leave', day: 13, days: 5, comments: 'Visiting my parents' },
  { of: 'Leo', type: 'Sick leave', day: 1, certificate: 'Doctor.pdf' },
  { of: 'Zoe', type: 'Unpaid leave', day: 15, comments: 'Exams' },
  { of: 'Kim', type: 'Annual leave', day: 7, action: approved, isCancellationRequested: true },
  { of: 'Raj', type: 'Annual leave', day: 6, days: 2, action: preApproved },
  { of: 'Ruth', type: 'Annual leave', day: 11, days: 4, comments: 'Holidays' },
  { of: 'Omar', type: 'Sick leave', day: -4, action: approved },
];

/** Nobody is planned for days of approved leave; `day` counts from today. */
export const isOnLeave = (firstName: string, day: number): boolean =>
  leaveSamples.some(
    ({ of, day: first, days = 1, action }) =>
      of === firstName && action === approved && first <= day && day < first + days,
  );
