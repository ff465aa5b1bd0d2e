/*
 * Checks where a week starts, then drives a whole strip with the clock fixed. The strip test
 * follows one rendered tree: colours first, then a pick, then two turns of the week, so later
 * steps build on the week that earlier ones left showing.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import { Theme } from '@/core/codes';
import { getWeekStart, toDay } from '@/core/dates';
import type { DaySummary } from '@/core/state/records';
import { Color, themes } from '@/core/theme';

import { WeekStrip } from '.';

const { ORANGE, GREEN } = themes[Theme.espresso];
/**
 * Without a zone the moment is local time, nine in the morning, so the day is the same wherever
 * the test runs.
 */
const at = (moment: string) => jest.useFakeTimers({ now: new Date(`${moment}T09:00:00`) });

test.each([
  ['2026-05-20', 1, '2026-05-18'],
  ['2026-05-18', 1, '2026-05-18'],
  ['2026-05-24', 1, '2026-05-18'],
  ['2026-05-20', 0, '2026-05-17'],
  ['2026-05-20', 7, '2026-05-17'],
  ['2026-05-17', 7, '2026-05-17'],
  // the clocks went back on the 5th
  ['2026-04-07', 4, '2026-04-02'],
])('on %s, the week that starts on weekday %d began on %s', (today, weekday, start) => {
  // The start is the latest such weekday up to and including today: Wednesday the 20th goes back
  // to Monday the 18th, and the 18th stays. 0 and 7 both mean Sunday.
  at(today);
  expect(toDay(getWeekStart(weekday))).toBe(start);
});

const figures = (NoShows: number, Unauthorised: number, Authorised: number): DaySummary => ({
  NoShows,
  Unauthorised,
  Authorised,
  IsPublicHoliday: false,
});
/**
 * One day for each rule of the stripe. The 21st lies after today, so it is grey in spite of its
 * no-shows; the three days without an entry are transparent.
 */
const summary = {
  '2026-05-18': figures(2, 3, 1),
  '2026-05-19': figures(0, 1, 5),
  '2026-05-20': figures(0, 0, 5),
  '2026-05-21': { ...figures(2, 0, 0), IsPublicHoliday: true },
};

test('colours the days, hands picks on and moves by weeks', () => {
  at('2026-05-20');
  const props = { chosenDay: '2026-05-18', rostWeekStartDay: 1, summary, isLoading: false };
  const onDateSelected = jest.fn();
  const onWeekChanged = jest.fn();
  const strip = (
    <WeekStrip {...props} isStripShown onDateSelected={onDateSelected} onWeekChanged={onWeekChanged} />
  );
  render(strip);
  const stripes = () =>
    screen.getAllByTestId('stripe').map((stripe) => StyleSheet.flatten(stripe.props.style).backgroundColor);
  expect(stripes()).toEqual([
    Color.red,
    ORANGE,
    GREEN,
    Color.lightGrey,
    Color.transparent,
    Color.transparent,
    Color.transparent,
  ]);
  expect(screen.getByRole('button', { selected: true })).toBe(
    screen.getByLabelText('Monday 18 May, No Shows: 2, Unauthorised: 3, Authorised: 1'),
  );

  // The holiday comes before the counts and zero counts are left out. The label names the no-shows
  // although the stripe is still grey.
  fireEvent.press(screen.getByLabelText('Thursday 21 May, Public Holiday, No Shows: 2'));
  expect(toDay(onDateSelected.mock.lastCall[0])).toBe('2026-05-21');
  fireEvent.press(screen.getByTestId('calendar-right-arrow-button'));
  fireEvent.press(screen.getByTestId('calendar-right-arrow-button'));
  // Each turn starts from the week then showing, so two presses add 7 and 14 days to the 18th.
  expect(onWeekChanged.mock.calls.map(([date]) => toDay(date))).toEqual(['2026-05-25', '2026-06-01']);
  expect(screen.getByText('June 2026')).toBeTruthy();

  screen.rerender(<WeekStrip {...props} />);
  expect(new Set(stripes())).toEqual(new Set([Color.transparent]));
});
