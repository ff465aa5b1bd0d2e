import { keysOf, type WorkDetailKeys } from './data/workDetails';
import { today } from './dates';
import { newGuid } from './keys';
import { rosterOf } from './roster';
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
  ...start,
});

/** They clock in themselves in the demo, or are missed. */
const notAtWork = ['Ava', 'Ben', 'Sam', 'Kim', 'Max'];
/** Minutes by which somebody came late; the others come in time. */
const late: Record<string, number> = { Zoe: 12, Ella: 4 };

/** What the others have worked of today's shifts when the demo starts. */
const seedShifts = (): Shift[] => {
  const now = Date.now();
  const time = (moment: string) => new Date(moment).getTime();
  const begun = world.employees.flatMap((employee): Shift[] => {
    const { FirstName: name, companyId, GuidKey: employeeKey } = employee;
    const keys = keysOf(companyId, employee);
    if (name === 'Raj') {
      return [newShift({ companyId, employeeKey, rosterKey: null, keys, startedAt: now - 50 * minute })];
    }
    const planned = rosterOf(employeeKey).find(({ start }) => start.startsWith(today()));
    if (!planned || notAtWork.includes(name) || time(planned.start) > now) return [];
    const startedAt = Math.min(time(planned.start) + (late[name] ?? 0) * minute, now);
    const isOver = time(planned.end) <= now;
    return [
      {
        ...newShift({ companyId, employeeKey, rosterKey: planned.GuidKey, keys, startedAt }),
        endedAt: isOver ? time(planned.end) : null,
        breaks: name === 'Zoe' ? [{ startedAt: Math.max(startedAt, now - 12 * minute), endedAt: null }] : [],
      },
    ];
  });
  return begun.sort((a, b) => a.startedAt - b.startedAt);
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
