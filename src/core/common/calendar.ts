import { actionTypes } from '@/core/actionTypes';
import { loadList } from '@/core/api/answer';
import { lookUp } from '@/core/api/outcome';
import type { RequestAction } from '@/core/api/types';
import { CalendarEventStatus, HttpMethod, Server } from '@/core/codes';
import type { CalendarEvent } from '@/core/state/calendar';

/** Both ends as the service takes them, "YYYY-MM-DDTHH:mm". */
export const getEvents = (
  type: RequestAction['type'],
  DateFrom: string,
  DateTo: string,
): RequestAction<CalendarEvent[]> => ({
  type,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Calendar/GetCalendarByDateRange',
  body: { DateFrom, DateTo },
});

const { declined, unauthorised, cancelled } = CalendarEventStatus;
const ended: readonly number[] = [declined, unauthorised, cancelled];

/**
 * Shifts, leave and availability from one day to another, as far as they stand. What an employee takes or asks for ends
 * up there: when its answer is lost, this tells what became of it.
 */
export const lookIntoCalendar = (firstDay: string, lastDay: string) =>
  lookUp(async (dispatch) => {
    const request = getEvents(actionTypes.CALENDAR.LOOK_UP.REQUEST, `${firstDay}T00:00`, `${lastDay}T23:59`);
    const events = await dispatch(loadList(request));
    return events.filter(({ Status }) => !ended.includes(Status));
  });
