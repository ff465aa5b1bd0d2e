import type { Employee } from './data/employees';
import { isOnLeave } from './data/leave';
import { areas, events, functions, keysOf, shiftTypes, type WorkDetailKeys } from './data/workDetails';
import { addDays, addMinutes, inDays, minutesBetween, now, today } from './dates';
import { guid } from './keys';
import { findEmployee, part, world } from './world';

/** A planned shift; its times are on the clock of the place of work. */
export interface RosterItem {
  GuidKey: string;
  companyId: string;
  employeeKey: string;
  start: string;
  end: string;
  breakStart: string | null;
  breakEnd: string | null;
  keys: WorkDetailKeys;
  comments?: string;
  /** A field of the company's own. */
  uniform?: string;
  /** Nobody comes in for it: on call, or training at home. */
  isNonAttended?: boolean;
}

export const daysBack = 28;
const daysAhead = 42;

/** Start, end and break of a day's shift by department. */
const hours: Record<string, [string, string, string, string]> = {
  'Front of house': ['09:00', '17:00', '13:00', '13:30'],
  Kitchen: ['07:00', '15:00', '11:00', '11:30'],
  Events: ['14:00', '22:00', '18:00', '18:30'],
  'Day care': ['07:00', '15:00', '11:00', '11:30'],
  'Night care': ['22:00', '06:00', '02:00', '02:30'],
};

/** What somebody works on a day like any other. */
export const shiftOn = (day: string, employee: Employee): RosterItem => {
  const { companyId, GuidKey: employeeKey } = employee;
  const [start, end, breakStart, breakEnd] = hours[employee.department] ?? [
    '09:00',
    '17:00',
    '13:00',
    '13:30',
  ];
  const moment = (time: string) => `${time < start ? addDays(day, 1) : day}T${time}`;
  return {
    GuidKey: guid('roster', employeeKey, day, start),
    companyId,
    employeeKey,
    start: `${day}T${start}`,
    end: moment(end),
    breakStart: moment(breakStart),
    breakEnd: moment(breakEnd),
    keys: keysOf(companyId, employee),
  };
};

/** Five days on and two off, so that everybody works today and tomorrow except the few who start at `dayOff`. */
const isWorkday = (offset: number, turn: number): boolean => (((offset + turn) % 7) + 7) % 7 < 5;
const dayOff = 5;

/** The shifts of an employee from the day `from`, counted from today, until before the day `to`. */
const plan = (employee: Employee, from: number, to: number): RosterItem[] => {
  const turn = employee.FirstName === 'Sam' ? dayOff : world.employees.indexOf(employee) % 4;
  return Array.from({ length: to - from }, (_, day) => from + day)
    .filter((offset) => isWorkday(offset, turn) && !isOnLeave(employee.FirstName, offset))
    .map((offset) => shiftOn(inDays(offset), employee));
};

/** What was planned for somebody in the last `days` days, also before the time that the roster keeps. */
export const planOfPast = (employee: Employee, days: number): RosterItem[] => plan(employee, -days, 0);

/** Further ahead: a party to serve at, and an evening on call. */
const occasions = (employee: Employee): RosterItem[] => {
  const place = { ...employee, location: 'Pier Hall', department: 'Events', role: 'Waiter' };
  const [party, onCall] = [shiftOn(inDays(9), place), shiftOn(inDays(2), place)];
  const { companyId, keys } = party;
  const [hall] = areas(companyId, keys.LocationGuidKey ?? '');
  const dinner = events(companyId, keys.LocationGuidKey ?? '').find(({ Name }) => Name === 'Company dinner');
  const [job] = functions(companyId, dinner?.GuidKey ?? '');
  return [
    {
      ...party,
      start: `${inDays(9)}T18:30`,
      end: `${inDays(10)}T00:30`,
      breakStart: null,
      breakEnd: null,
      keys: {
        ...keys,
        AreaGuidKey: hall?.GuidKey,
        EventGuidKey: dinner?.GuidKey,
        FunctionGuidKey: job?.GuidKey,
      },
      comments: 'Be there at six: the tables have to be laid before the first guests arrive.',
      uniform: 'White shirt, black apron',
    },
    {
      ...onCall,
      start: `${inDays(2)}T18:00`,
      breakStart: null,
      breakEnd: null,
      keys: {
        ...keys,
        ShiftTypeGuidKey: shiftTypes(companyId).find(({ Name }) => Name === 'On call')?.GuidKey,
      },
      isNonAttended: true,
    },
  ];
};

const seedRoster = (): RosterItem[] => {
  const items = world.employees.flatMap((employee) => plan(employee, -daysBack, daysAhead));
  const ava = world.employees.find(({ FirstName }) => FirstName === 'Ava');
  if (!ava) return items;
  // A second shift, to transfer to.
  const evenings = [0, 1].map((offset) => ({
    ...shiftOn(inDays(offset), { ...ava, location: 'Pier Hall', department: 'Events', role: 'Waiter' }),
    start: `${inDays(offset)}T18:00`,
    breakStart: null,
    breakEnd: null,
  }));
  return [...items, ...evenings, ...occasions(ava)];
};

/** Minutes since the shifts of these colleagues began: they run whenever the demo starts. */
const runningFor: Record<string, number> = { Leo: 170, Zoe: 140, Ruth: 80, Kim: 35, Max: 15 };
const quarter = 15;

const aroundNow = (item: RosterItem): RosterItem[] => {
  const name = findEmployee(item.employeeKey)?.FirstName ?? '';
  if (!item.start.startsWith(today())) return [item];
  // Helps out today without being planned.
  if (name === 'Raj') return [];
  const minutes = runningFor[name];
  if (minutes === undefined) return [item];
  const midnight = `${today()}T00:00`;
  const sinceMidnight = Math.max(minutesBetween(midnight, now()) - minutes, 0);
  const start = addMinutes(midnight, sinceMidnight - (sinceMidnight % quarter));
  return [
    {
      ...item,
      start,
      end: addMinutes(start, 8 * 60),
      breakStart: addMinutes(start, 4 * 60),
      breakEnd: addMinutes(start, 4.5 * 60),
    },
  ];
};

/** Working time without the breaks. */
export const plannedMinutes = (items: RosterItem[]): number =>
  items.reduce((sum, { start, end, breakStart, breakEnd }) => {
    const pause = breakStart && breakEnd ? minutesBetween(breakStart, breakEnd) : 0;
    return sum + minutesBetween(start, end) - pause;
  }, 0);

/** Every planned shift of every company, in no order. */
export const roster = part<RosterItem[]>('roster', () => seedRoster().flatMap(aroundNow));

export const rosterOf = (employeeKey: string): RosterItem[] =>
  roster()
    .filter((item) => item.employeeKey === employeeKey)
    .sort((a, b) => a.start.localeCompare(b.start));
