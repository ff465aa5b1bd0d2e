import { CalendarEventType } from '@/core/codes';
import { c } from '@/core/constants';
import type { CalendarEvent } from '@/core/state/calendar';
import { Color, type ThemeColors } from '@/core/theme';

import type { ItemsByDay } from './selectors';

interface Dot {
  background: string;
  border?: string;
  backgroundSelected: string;
  borderSelected?: string;
}

/** How a day looks in the month: its number, and the dot below it. */
export interface DayMark {
  marked: true;
  fontWeight: '400' | '700';
  dateColor: string;
  /** Absent when the day has no dot. */
  dotColor?: string;
  dotBorderColor?: string;
  /** On the white disc of the selected day. */
  dotColorSelected?: string;
  dotBorderColorSelected?: string;
  /** What the dot stands for, in words. */
  label?: string;
}

export type MarkedDates = Readonly<Record<string, DayMark>>;

const { leave, roster, rosterOffer, grayOut, blackOut, publicHoliday } = CalendarEventType;

/** The most important kind first: a day has one dot. */
const dotTypes = [leave, roster, rosterOffer, grayOut, blackOut];

function getTypeDotColor(type: number | undefined, colors: ThemeColors): Partial<Dot> {
  switch (type) {
    case leave:
      return { background: Color.red, backgroundSelected: Color.red };
    case roster:
    case rosterOffer:
      return { background: Color.white, backgroundSelected: colors.DARK_ACCENT };
    case grayOut:
      return {
        background: Color.grey,
        border: Color.white,
        backgroundSelected: Color.white,
        borderSelected: Color.grey,
      };
    case blackOut:
      return {
        background: Color.black,
        border: Color.white,
        backgroundSelected: Color.white,
        borderSelected: Color.black,
      };
    default:
      return {};
  }
}

const hasType = (events: readonly CalendarEvent[], type: number) => events.some(({ Type }) => Type === type);

function getMark(events: readonly CalendarEvent[], colors: ThemeColors, labels: string[]): DayMark {
  const isHoliday = hasType(events, publicHoliday);
  const type = dotTypes.find((each) => hasType(events, each));
  const dot = getTypeDotColor(type, colors);
  return {
    marked: true,
    fontWeight: isHoliday ? '700' : '400',
    dateColor: isHoliday ? colors.ORANGE : Color.white,
    dotColor: dot.background,
    dotBorderColor: dot.border,
    dotColorSelected: dot.backgroundSelected,
    dotBorderColorSelected: dot.borderSelected,
    label: [isHoliday ? publicHoliday : undefined, type]
      .flatMap((each) => (each === undefined ? [] : labels[each]))
      .join(', '),
  };
}

/** The marks of all loaded days. */
export function getMarkedDates(items: ItemsByDay, colors: ThemeColors): MarkedDates {
  const labels = c.CALENDAR_TYPES;
  return Object.fromEntries(
    Object.entries(items).map(([day, events]) => [day, getMark(events, colors, labels)]),
  );
}
