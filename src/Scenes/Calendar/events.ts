import { CalendarEventType } from '@/core/codes';
import type { CalendarEvent } from '@/core/state/calendar';

const { available, unavailable, preferred, roster, rosterOffer, publicHoliday, grayOut, blackOut } =
  CalendarEventType;

const isOneOf =
  (...types: number[]) =>
  (type: CalendarEvent['Type']): boolean =>
    types.includes(type);

export const isAvailability = isOneOf(available, unavailable, preferred);

/** Covers every day from its first to its last one. */
export const isPeriod = isOneOf(grayOut, blackOut);

export const isShift = isOneOf(roster, rosterOffer);

/** Has no times of its own. */
export const isAllDayEvent = isOneOf(publicHoliday, grayOut, blackOut);
