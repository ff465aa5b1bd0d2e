import { CalendarEventType } from '@/core/codes';
import type { CalendarEvent } from '@/core/state/calendar';
import { Color, type ThemeColors } from '@/core/theme';

import type { ItemsByDay } from './selectors';

interface Dot {
  dotColor: string;
  dotBorderColor?: string;
  /** On the white disc of the selected day. */
  dotColorSelected: string;
  dotBorderColorSelected?: string;
}

/** How a day looks in the month: its number, and the dot below it, which not every day has. */
export interface DayMark extends Partial<Dot> {
  dateColor: string;
  isHoliday: boolean;
  /** What the dot stands for. */
  type?: number;
}

export type MarkedDates = Readonly<Record<string, DayMark>>;

const { leave, roster, rosterOffer, grayOut, blackOut, publicHoliday } = CalendarEventType;

/** The most important kind first: a day has one dot. */
const dotTypes = [leave, roster, rosterOffer, grayOut, blackOut];

function getTypeDotColor(type: number | undefined, colors: ThemeColors): Dot | undefined {
  switch (type) {
    case leave:
      return { dotColor: Color.red, dotColorSelected: Color.red };
    case roster:
    case rosterOffer:
      return { dotColor: Color.white, dotColorSelected: colors.DARK_ACCENT };
    case grayOut:
      return {
        dotColor: Color.grey,
        dotBorderColor: Color.white,
        dotColorSelected: Color.white,
        dotBorderColorSelected: Color.grey,
      };
    case blackOut:
      return {
        dotColor: Color.black,
        dotBorderColor: Color.white,
        dotColorSelected: Color.white,
        dotBorderColorSelected: Color.black,
      };
    default:
      return undefined;
  }
}

const hasType = (events: readonly CalendarEvent[], type: number) => events.some(({ Type }) => Type === type);

function getMark(events: readonly CalendarEvent[], colors: ThemeColors): DayMark {
  const isHoliday = hasType(events, publicHoliday);
  const type = dotTypes.find((each) => hasType(events, each));
  return {
    dateColor: isHoliday ? colors.ORANGE : Color.white,
    ...getTypeDotColor(type, colors),
    isHoliday,
    type,
  };
}

/** The marks of all loaded days. */
export function getMarkedDates(items: ItemsByDay, colors: ThemeColors): MarkedDates {
  return Object.fromEntries(Object.entries(items).map(([day, events]) => [day, getMark(events, colors)]));
}
