/*
 * Checks which dot and which number colour a day gets from the types of its events. The events
 * carry nothing but a type, and the expected colours stand in the order dot, dot when selected,
 * date.
 */
import { CalendarEventType } from '@/core/codes';
import type { CalendarEvent } from '@/core/state/calendar';
import { Color, themes } from '@/core/theme';

import { getMarkedDates } from './markedDates';

const { available, leave, roster, publicHoliday, grayOut, blackOut } = CalendarEventType;
const colors = themes.espresso;

// Where two types meet, the weaker one comes first, so a mark that followed the order of the
// events would fail.
test.each([
  ['no events', [], [undefined, undefined, Color.white]],
  ['availability alone', [available], [undefined, undefined, Color.white]],
  ['leave above a shift', [roster, leave], [Color.red, Color.red, Color.white]],
  ['a shift above a period', [grayOut, roster], [Color.white, colors.DARK_ACCENT, Color.white]],
  ['grey-out above black-out', [blackOut, grayOut], [Color.grey, Color.white, Color.white]],
  ['a holiday', [publicHoliday], [undefined, undefined, colors.ORANGE]],
])('a day with %s has one dot, if any', (_name, types, expected) => {
  const events = types.map((Type) => ({ Type }) as CalendarEvent);
  const { dotColor, dotColorSelected, dateColor } = getMarkedDates({ '2024-03-04': events }, colors)[
    '2024-03-04'
  ]!;
  expect([dotColor, dotColorSelected, dateColor]).toEqual(expected);
});
