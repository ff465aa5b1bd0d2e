import { CalendarEventType } from '@/core/codes';
import type { CalendarEvent } from '@/core/state/calendar';

const { leave, roster, rosterOffer, publicHoliday, grayOut, blackOut } = CalendarEventType;

const isOneOf =
  (...types: number[]) =>
  (type: CalendarEvent['Type']): boolean =>
    types.includes(type);

/** Covers every day from its first to its last one. */
export const isPeriod = isOneOf(grayOut, blackOut);

export const isShift = isOneOf(roster, rosterOffer);

/** Has no times of its own. */
export const isAllDayEvent = isOneOf(publicHoliday, grayOut, blackOut);

const isOther = isOneOf(leave, roster, rosterOffer, publicHoliday, grayOut, blackOut);

/** Companies have availability types of their own beside the listed ones. */
export const isAvailability = (type: CalendarEvent['Type']): boolean => !isOther(type);
