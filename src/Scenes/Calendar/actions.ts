import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { parse, toServer } from '@/core/dates';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import type { AppThunk } from '@/core/store';

import type { LoadedRange } from './reducer';
import * as requests from './requests';

const { GET_BY_DATE_RANGE, RESET_ITEMS_BY_MONTH } = actionTypes.CALENDAR;

let questions = 0;

/**
 * Loads the months around the one that holds `timestamp` (milliseconds since 1970): `span` months to either side.
 * Never rejects; the request itself tells what went wrong.
 */
export const getCalendarByDateRange =
  ({ timestamp }: { timestamp: number }, span = 2): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const month = parse(timestamp).startOf('month');
    const dateFrom = toServer(month.subtract(span, 'month'));
    const dateTo = toServer(month.add(span, 'month').endOf('month'));
    const question = ++questions;
    try {
      const events = await dispatch(loadList(requests.getCalendarByDateRange(dateFrom, dateTo)));
      const payload: LoadedRange = { dateFrom, dateTo, events, question };
      dispatch({ type: GET_BY_DATE_RANGE.SUCCESS, payload });
    } catch (error) {
      ErrorExt.log(error);
      dispatch({ type: GET_BY_DATE_RANGE.FAILURE, error });
    }
  };

export const resetItemsByMonth = () => ({ type: RESET_ITEMS_BY_MONTH });
