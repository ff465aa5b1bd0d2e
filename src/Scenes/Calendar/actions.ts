/*
 * Builds the calendar's two store actions: one asks the server for the events of a range of whole
 * months, the other clears the items held by month.
 */
import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { perform } from '@/core/api/perform';
import { parse, toServer } from '@/core/dates';
import type { CalendarEvent } from '@/core/state/calendar';

import type { LoadedRange } from './reducer';
import * as requests from './requests';

const { GET_BY_DATE_RANGE, RESET_ITEMS_BY_MONTH } = actionTypes.CALENDAR;

/**
 * Rises with each call and travels with the answer, so answers that arrive out of order can still
 * be told apart by age.
 */
let questions = 0;

/** Loads the months around the one that holds `timestamp` (milliseconds since 1970): `span` months to either side. */
export const getCalendarByDateRange = ({ timestamp }: { timestamp: number }, span = 2) => {
  const month = parse(timestamp).startOf('month');
  // For 15 May 2024 and a span of 2, the range runs from 1 March to the end of 31 July.
  const dateFrom = toServer(month.subtract(span, 'month'));
  const dateTo = toServer(month.add(span, 'month').endOf('month'));
  const question = ++questions;
  return perform(
    GET_BY_DATE_RANGE,
    loadList(requests.getCalendarByDateRange(dateFrom, dateTo)),
    (events: CalendarEvent[]): { payload: LoadedRange } => ({
      payload: { dateFrom, dateTo, events, question },
    }),
  );
};

export const resetItemsByMonth = () => ({ type: RESET_ITEMS_BY_MONTH });
