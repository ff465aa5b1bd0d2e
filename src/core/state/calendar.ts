import type { CalendarEventStatus, CalendarEventType } from '@/core/codes';
import { now, toDay } from '@/core/dates';

import type { LDR } from './records';

type CustomRosterField = { Name?: string; Value?: string } | null;

export interface CalendarEvent {
  GuidKey: string;
  /** Companies may define availability types beyond the listed ones. */
  Type: CalendarEventType | number;
  Status: CalendarEventStatus | number;
  DateTimeStart: string;
  DateTimeEnd: string;
  IsCancellationRequested?: boolean;
  LDR?: LDR | null;
  ShiftType?: string | null;
  Roster?: {
    DateActual?: string;
    Area?: string | null;
    Event?: { Name?: string; Place?: string; Comments?: string } | null;
    EventFunction?: string | null;
    Comments?: string | null;
    RostData1?: CustomRosterField;
    RostData2?: CustomRosterField;
    RostData3?: CustomRosterField;
    IsNonAttended?: boolean;
  } | null;
  /** The next availability event of the same day; added by the app. */
  linkedItem?: CalendarEvent;
}

export type ItemsByMonth = Record<string, Record<string, CalendarEvent[]>>;

export interface CalendarState {
  /** "YYYY-MM" to "DD" to the day's events; a day that is missing is not loaded. */
  itemsByMonth: ItemsByMonth;
  /** The number of the request that a month comes from: answers may overtake each other. */
  questionByMonth: Record<string, number>;
  /** "YYYY-MM-DD". */
  selectedDay: string;
  getCalendarByRangeLoading: boolean;
  isCentering: boolean;
  /** False: only the agenda of the selected day is shown. */
  isCalendarDisplayed: boolean;
}

export const initialCalendar = (): CalendarState => ({
  itemsByMonth: {},
  questionByMonth: {},
  selectedDay: toDay(now()),
  getCalendarByRangeLoading: false,
  isCentering: false,
  isCalendarDisplayed: true,
});
