/*
 * Shows the strip with two weeks of sample figures, last week's and this week's, and keeps the
 * picked day in state. Each turn of the week switches the loader on or off.
 */
import { useState } from 'react';

import type { GalleryEntry } from '@/components/Gallery/types';
import { getWeekStart, toDay } from '@/core/dates';
import type { DaySummary } from '@/core/state/records';

import { WeekStrip } from '.';

const figures = (
  NoShows: number,
  Unauthorised: number,
  Authorised: number,
  IsPublicHoliday = false,
): DaySummary => ({
  NoShows,
  Unauthorised,
  Authorised,
  IsPublicHoliday,
});

/**
 * Between them the days cover each stripe colour, a day without timesheets and a holiday.
 */
const week = [
  figures(2, 3, 1),
  figures(0, 1, 4),
  figures(0, 0, 5),
  figures(0, 0, 0),
  figures(0, 0, 5, true),
  figures(1, 0, 0),
  figures(0, 0, 2),
];

function Strip() {
  // Held in state so that the dates stay the same across redraws.
  const [start] = useState(() => getWeekStart(1).subtract(7, 'day'));
  // Eight days after last week's Monday is this week's Tuesday, so the pick is in view at first.
  const [chosenDay, setChosenDay] = useState(() => toDay(start.add(8, 'day')));
  const [isLoading, setIsLoading] = useState(false);
  const summary = Object.fromEntries(
    [...week, ...week].map((day, index) => [toDay(start.add(index, 'day')), day]),
  );
  return (
    <WeekStrip
      isStripShown
      chosenDay={chosenDay}
      rostWeekStartDay={1}
      summary={summary}
      isLoading={isLoading}
      onDateSelected={(date) => setChosenDay(toDay(date))}
      onWeekChanged={() => setIsLoading(!isLoading)}
    />
  );
}

export default { title: 'Week strip', render: Strip } satisfies GalleryEntry;
