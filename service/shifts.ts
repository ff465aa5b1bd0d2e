import { keysOf, type WorkDetailKeys } from './data/workDetails';
import { newGuid } from './keys';
import { part, world } from './world';

export interface Position {
  latitude: number;
  longitude: number;
}

/** A clocked shift. Times are milliseconds since 1970; an end of null runs still. */
export interface Shift {
  GuidKey: string;
  companyId: string;
  employeeKey: string;
  /** The planned shift that it fulfils. */
  rosterKey: string | null;
  keys: WorkDetailKeys;
  startedAt: number;
  endedAt: number | null;
  breaks: { startedAt: number; endedAt: number | null }[];
  positions: Position[];
  rating: number;
  comments: string;
  /** Answers that the employee gave when clocking out, by kind of question. */
  answers: Record<string, number>;
}

const minute = 60_000;

export const newShift = (
  start: Pick<Shift, 'companyId' | 'employeeKey' | 'rosterKey' | 'keys' | 'startedAt'>,
  position?: Position,
): Shift => ({
  GuidKey: newGuid(),
  endedAt: null,
  breaks: [],
  positions: position ? [position] : [],
  rating: 0,
  comments: '',
  answers: {},
  ...start,
});

/** Colleagues who are at work when the demo starts. */
const seedShifts = (): Shift[] => {
  const now = Date.now();
  const begun = (name: string, minutesAgo: number, breakMinutesAgo?: number): Shift[] =>
    world.employees
      .filter(({ FirstName }) => FirstName === name)
      .map((employee) => ({
        ...newShift({
          companyId: employee.companyId,
          employeeKey: employee.GuidKey,
          rosterKey: null,
          keys: keysOf(employee.companyId, employee),
          startedAt: now - minutesAgo * minute,
        }),
        breaks: breakMinutesAgo ? [{ startedAt: now - breakMinutesAgo * minute, endedAt: null }] : [],
      }));
  return [...begun('Leo', 185), ...begun('Zoe', 140, 12), ...begun('Ruth', 95)];
};

/** Every clocked shift since the demo began, in the order of their starts. */
export const shifts = part<Shift[]>('shifts', seedShifts);

export const runningShift = (employeeKey: string): Shift | undefined =>
  shifts().find((shift) => shift.employeeKey === employeeKey && shift.endedAt === null);

export const runningBreak = (shift: Shift | undefined) =>
  shift?.breaks.find(({ endedAt }) => endedAt === null);

export const endShift = (shift: Shift, position?: Position): void => {
  const now = Date.now();
  const open = runningBreak(shift);
  if (open) open.endedAt = now;
  shift.endedAt = now;
  if (position) shift.positions.push(position);
};

const length = (span: { startedAt: number; endedAt: number | null }, now: number): number =>
  (span.endedAt ?? now) - span.startedAt;

export const breakSeconds = (shift: Shift, now = Date.now()): number =>
  Math.floor(shift.breaks.reduce((sum, entry) => sum + length(entry, now), 0) / 1000);

/** Time at work without the breaks. */
export const workSeconds = (shift: Shift, now = Date.now()): number =>
  Math.floor(length(shift, now) / 1000) - breakSeconds(shift, now);

/** A moment on the caller's clock, "YYYY-MM-DDTHH:mm"; `offset` is UTC less local time in minutes. */
export const onClock = (time: number, offset: number): string =>
  new Date(time - offset * minute).toISOString().slice(0, 16);
