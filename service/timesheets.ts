import { LeaveRequestAction } from '../src/core/codes';

import { fullName, type Employee } from './data/employees';
import { allowanceTypes, timesheetAttachmentTypes } from './data/payLists';
import { shiftTypes, type WorkDetailKeys } from './data/workDetails';
import {
  addDays,
  addMinutes,
  daysBetween,
  inDays,
  minutesBetween,
  now,
  secondsBetween,
  today,
} from './dates';
import { guid } from './keys';
import { leaveOf } from './leave';
import { daysBack, planOfPast, roster, rosterOf, shiftOn, type RosterItem } from './roster';
import { onClock, shifts, type Position, type Shift } from './shifts';
import { part, world } from './world';

export interface TimesheetBreak {
  GuidKey: string;
  start: string;
  end: string | null;
  clockedStart: string | null;
  clockedEnd: string | null;
  isPaid: boolean;
}

export interface Signature {
  GuidKey: string;
  name: string;
  collectedBy: string;
  /** In UTC. */
  signedAt: string;
  base64: string;
  position: Position | null;
}

/** The hours that somebody is paid for. Times are on the clock of the place of work; an end of null is open. */
export interface Timesheet {
  GuidKey: string;
  companyId: string;
  employeeKey: string;
  rosterKey: string | null;
  keys: WorkDetailKeys & { PeriodGuidKey?: string };
  start: string;
  end: string | null;
  clockedStart: string | null;
  clockedEnd: string | null;
  breaks: TimesheetBreak[];
  allowances: { PayTypeGuidKey: string; Quantity: number }[];
  attachments: { GuidKey: string; typeKey: string; contentKey: string; name: string }[];
  signatures: Signature[];
  comments: string;
  rating: number;
  isPaid: boolean;
  isLocked: boolean;
  /** The manager's name. */
  authorisedBy: string | null;
}

export const newTimesheet = ({
  GuidKey,
  companyId,
  employeeKey,
  start,
}: Pick<Timesheet, 'GuidKey' | 'companyId' | 'employeeKey' | 'start'>): Timesheet => ({
  GuidKey,
  companyId,
  employeeKey,
  start,
  rosterKey: null,
  keys: {},
  end: null,
  clockedStart: null,
  clockedEnd: null,
  breaks: [],
  allowances: [],
  attachments: [],
  signatures: [],
  comments: '',
  rating: 0,
  isPaid: true,
  isLocked: false,
  authorisedBy: null,
});

/** A clocked shift in a timesheet's words; `offset` is UTC less local time in minutes. */
const fromShift = (shift: Shift, offset: number) => {
  const moment = (time: number | null) => (time === null ? null : onClock(time, offset));
  const start = onClock(shift.startedAt, offset);
  const end = moment(shift.endedAt);
  return {
    start,
    end,
    clockedStart: start,
    clockedEnd: end,
    breaks: shift.breaks.map(({ startedAt, endedAt }, i): TimesheetBreak => {
      const times = { start: onClock(startedAt, offset), end: moment(endedAt) };
      const GuidKey = guid('break', shift.GuidKey, i);
      return { GuidKey, ...times, clockedStart: times.start, clockedEnd: times.end, isPaid: false };
    }),
  };
};

const ofShift = (shift: Shift, offset: number): Timesheet => ({
  ...newTimesheet({ ...shift, start: '' }),
  rosterKey: shift.rosterKey,
  keys: shift.keys,
  ...fromShift(shift, offset),
});

const jitter = [-4, 0, 3, -2, 6, 1, -1];
/** Minutes by which shifts ended later than planned, and what people wrote about it. */
const ends: [overtime: number, comments: string][] = [
  [0, ''],
  [45, 'Stayed for the delivery.'],
  [0, ''],
  [-90, 'Not much to do, so I went home early.'],
  [0, ''],
  [15, ''],
  [0, ''],
];

const managerOf = (companyId: string): string => {
  const manager = world.employees.find((other) => other.companyId === companyId && other.isManager);
  return manager ? fullName(manager) : '';
};

/** What became of a planned shift of the past: `age` counts the employee's shifts back from yesterday. */
const ofRoster = (item: RosterItem, age: number, position: number): Timesheet[] => {
  const turn = age + position;
  if (turn % 9 === 4) return []; // nobody came
  const isAuthorised = age >= 6 || (age >= 2 && turn % 3 === 0);
  const [overtime, comments] = ends[turn % ends.length]!;
  const end = addMinutes(item.end, overtime);
  const clocked = (moment: string, by: number) => addMinutes(moment, jitter[(turn + by) % jitter.length]!);
  const timesheet = {
    ...newTimesheet({ ...item, GuidKey: guid('timesheet', item.GuidKey) }),
    rosterKey: item.GuidKey,
    keys: item.keys,
    clockedStart: clocked(item.start, 0),
  };
  const isForgotten = age === 0 && position % 5 === 3; // to clock out
  if (isForgotten) return [timesheet];
  const [receipt] = timesheetAttachmentTypes;
  const [meal] = allowanceTypes;
  return [
    {
      ...timesheet,
      end,
      clockedEnd: clocked(end, 1),
      breaks:
        item.breakStart && item.breakEnd
          ? [
              {
                GuidKey: guid('break', item.GuidKey),
                start: item.breakStart,
                end: item.breakEnd,
                clockedStart: clocked(item.breakStart, 2),
                clockedEnd: clocked(item.breakEnd, 3),
                isPaid: false,
              },
            ]
          : [],
      allowances: turn % 4 === 1 ? [{ PayTypeGuidKey: meal!.AllowanceTypeGuidKey, Quantity: 1 }] : [],
      attachments:
        turn % 5 === 2
          ? [
              {
                GuidKey: guid('attachment', item.GuidKey),
                typeKey: receipt!.AttachmentTypeGuidKey,
                contentKey: guid('content', item.GuidKey),
                name: 'Taxi receipt.pdf',
              },
            ]
          : [],
      comments,
      rating: turn % 4,
      isLocked: age >= 12,
      authorisedBy: isAuthorised ? managerOf(item.companyId) : null,
    },
  ];
};

/** Days of approved leave are paid like a day at work. */
const ofLeave = (employee: Employee): Timesheet[] =>
  leaveOf(employee.GuidKey)
    .filter(({ action, end }) => action === LeaveRequestAction.approved && end < today())
    .flatMap(({ typeKey, start, end }) =>
      Array.from({ length: daysBetween(start.slice(0, 10), end.slice(0, 10)) + 1 }, (_, i) => {
        const usual = shiftOn(addDays(start, i), employee);
        return {
          ...newTimesheet({ ...usual, GuidKey: guid('leave timesheet', usual.GuidKey) }),
          keys: { ...usual.keys, ShiftTypeGuidKey: typeKey },
          end: usual.end,
          authorisedBy: managerOf(employee.companyId),
        };
      }),
    );

const ofPast = (items: RosterItem[], employee: Employee): Timesheet[] =>
  items
    .sort((a, b) => b.start.localeCompare(a.start))
    .flatMap((item, age) => ofRoster(item, age, world.employees.indexOf(employee)));

const seedTimesheets = (): Timesheet[] => {
  const before = today();
  const past = world.employees.flatMap((employee) => [
    ...ofPast(
      rosterOf(employee.GuidKey).filter(({ start, end }) => start < before && end <= now()),
      employee,
    ),
    ...ofLeave(employee),
  ]);
  return [...past, ...shifts().map((shift) => ofShift(shift, new Date().getTimezoneOffset()))];
};

/** Every timesheet of every company, in no order. */
export const timesheets = part<Timesheet[]>('timesheets', seedTimesheets);

/** The newest first. */
export const timesheetsOf = (employeeKey: string): Timesheet[] =>
  timesheets()
    .filter((timesheet) => timesheet.employeeKey === employeeKey)
    .sort((a, b) => b.start.localeCompare(a.start));

/**
 * What somebody worked on these days, the oldest first. What lies before the time that the service keeps in mind
 * is worked out anew, as nobody can change it any more.
 */
export const workedOn = (days: string[], employee: Employee): Timesheet[] => {
  const firstKept = inDays(-daysBack);
  const past = days.some((day) => day < firstKept)
    ? ofPast(planOfPast(employee, daysBetween(days[0]!, today())), employee)
    : [];
  return [...timesheetsOf(employee.GuidKey), ...past.filter(({ start }) => start < firstKept)]
    .filter(({ start, end }) => end !== null && days.includes(start.slice(0, 10)))
    .reverse();
};

/** Planned shifts that have ended and were never worked. */
export const noShows = (companyId: string): RosterItem[] => {
  const worked = new Set(timesheets().map(({ rosterKey }) => rosterKey));
  return roster().filter(
    (item) => item.companyId === companyId && item.end <= now() && !worked.has(item.GuidKey),
  );
};

/** Keeps the timesheet of a clocked shift up to date. What was added to it otherwise stays. */
export const recordShift = (shift: Shift, offset: number): void => {
  const known = timesheets().find(({ GuidKey }) => GuidKey === shift.GuidKey);
  const timesheet = known ?? ofShift(shift, offset);
  if (!known) timesheets().push(timesheet);
  Object.assign(timesheet, fromShift(shift, offset), {
    comments: shift.comments || timesheet.comments,
    rating: shift.rating || timesheet.rating,
  });
};

export const breakMinutes = ({ start, end }: Pick<TimesheetBreak, 'start' | 'end'>): number =>
  end ? minutesBetween(start, end) : 0;

/** In the service's words: the clocked times, then those that are paid. */
export const toBreak = (entry: TimesheetBreak) => ({
  TimesheetBreakGuidKey: entry.GuidKey,
  IsPaid: entry.isPaid,
  BreakStart: entry.clockedStart,
  BreakEnd: entry.clockedEnd,
  DTABreakStart: entry.start,
  DTABreakEnd: entry.end,
  ActualDurationSeconds: secondsBetween(entry.clockedStart, entry.clockedEnd),
  AdjustedDurationSeconds: secondsBetween(entry.start, entry.end),
});

/** Minutes that are paid; none while the end is open. */
export const netMinutes = ({ start, end, breaks }: Timesheet): number =>
  end
    ? minutesBetween(start, end) -
      breaks.filter(({ isPaid }) => !isPaid).reduce((sum, entry) => sum + breakMinutes(entry), 0)
    : 0;

export const isLeave = ({ companyId, keys }: Timesheet): boolean =>
  !shiftTypes(companyId, false).some(({ GuidKey }) => GuidKey === keys.ShiftTypeGuidKey);

const daysOfPeriod = 14;
/** People who try the app find most of the running period behind them. */
const daysToCome = 3;

/** The days of the running pay period, or of an earlier one. */
export const daysOfPayPeriod = (periodsBack = 0): string[] =>
  Array.from({ length: daysOfPeriod }, (_, i) =>
    inDays(i + 1 + daysToCome - daysOfPeriod * (periodsBack + 1)),
  );
