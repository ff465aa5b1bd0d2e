import { CalendarEventType } from '../src/core/codes';

import { addDays, at, inDays, weekday } from './dates';
import { guid } from './keys';
import { part, world } from './world';

/** When somebody can, can't or would like to work: once, or every week. */
export interface Availability {
  GuidKey: string;
  companyId: string;
  employeeKey: string;
  /** A kind of calendar event, or one of the company's own types. */
  type: number;
  /** 0 Sunday to 6 Saturday; empty for a single time from `start` to `end`. */
  days: number[];
  /** Of a weekly one only the times of day count, from the day of `start` on. */
  start: string;
  end: string;
}

const { unavailable, preferred } = CalendarEventType;

const nextSaturday = (): string => {
  const day = inDays(3);
  return addDays(day, 6 - weekday(day));
};

const seedAvailabilities = (): Availability[] =>
  world.employees.flatMap(({ FirstName, companyId, GuidKey: employeeKey }) => {
    const owner = { companyId, employeeKey };
    if (FirstName === 'Ava') {
      const saturday = nextSaturday();
      return [
        {
          ...owner,
          GuidKey: guid('availability', employeeKey, 'weekly'),
          type: unavailable,
          days: [2, 4],
          start: at(-28, '18:00'),
          end: at(-28, '22:00'),
        },
        {
          ...owner,
          GuidKey: guid('availability', employeeKey, 'once'),
          type: preferred,
          days: [],
          start: `${saturday}T09:00`,
          end: `${saturday}T15:00`,
        },
      ];
    }
    if (FirstName !== 'Ivy') return [];
    const key = guid('availability', employeeKey, 'once');
    return [
      { ...owner, GuidKey: key, type: unavailable, days: [], start: at(2, '00:00'), end: at(3, '00:00') },
    ];
  });

/** The availabilities of every company's employees, in no order. */
export const availabilities = part<Availability[]>('availabilities', seedAvailabilities);

/** The times that an availability means from day `first` to day `last`: a weekly one has one on each of its days. */
export const timesOf = (
  entry: Availability,
  first: string,
  last: string,
): { start: string; end: string }[] => {
  if (entry.days.length === 0) return [entry];
  const [startTime, endTime] = [entry.start.slice(10), entry.end.slice(10)];
  const times = [];
  const begin = entry.start.slice(0, 10);
  for (let day = first > begin ? first : begin; day <= last; day = addDays(day, 1)) {
    if (entry.days.includes(weekday(day))) {
      times.push({ start: day + startTime, end: (endTime > startTime ? day : addDays(day, 1)) + endTime });
    }
  }
  return times;
};
