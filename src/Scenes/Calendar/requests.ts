/*
 * Requests the events between two dates under the calendar's own action type.
 */
import { actionTypes } from '@/core/actionTypes';
import { getEvents } from '@/core/common/calendar';

export const getCalendarByDateRange = (DateFrom: string, DateTo: string) =>
  getEvents(actionTypes.CALENDAR.GET_BY_DATE_RANGE.REQUEST, DateFrom, DateTo);
