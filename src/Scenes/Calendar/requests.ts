import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import type { CalendarEvent } from '@/core/state/calendar';

/** Both ends as the service takes them, "YYYY-MM-DDTHH:mm". */
export const getCalendarByDateRange = (DateFrom: string, DateTo: string): RequestAction<CalendarEvent[]> => ({
  type: actionTypes.CALENDAR.GET_BY_DATE_RANGE.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Calendar/GetCalendarByDateRange',
  body: { DateFrom, DateTo },
});
