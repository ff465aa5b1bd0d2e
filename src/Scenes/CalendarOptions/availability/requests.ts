import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server } from '@/core/codes';
import { UrlExt } from '@/core/helpers/UrlExt';

const { AVAILABILITY } = actionTypes;

export interface AvailabilityRecord {
  IsRecurring: boolean;
  /** A kind of calendar event, or one of the company's own types. */
  Type: number;
  /** For a weekly one only their times of day count. */
  DateTimeStart: string;
  DateTimeEnd: string;
  /** 0 Sunday to 6 Saturday. */
  RecurringDays: number[];
}

/** Days make it a weekly one. The service takes the day of the first and the time of the second of each pair. */
export interface AvailabilityPayload {
  EmployeeGuidKey: string | null;
  Type: number | null;
  RecurringDays: number[];
  DateStart: string;
  TimeStart: string;
  DateEnd: string;
  TimeEnd: string;
}

export interface AvailabilityType {
  CalendarType: number;
  Name: string;
  Disabled: boolean;
}

export interface AvailabilitySpan {
  employeeGuidKey: string | null;
  startDate: string;
  endDate: string;
}

type Nullable<T> = { [K in keyof T]: T[K] | null };

export const get = (guidKey: string): RequestAction<Nullable<AvailabilityRecord>> => ({
  type: AVAILABILITY.GET.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/Availability/${guidKey}`,
});

export const save = (body: AvailabilityPayload): RequestAction => ({
  type: AVAILABILITY.SAVE.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Availability',
  body,
});

export const clear = ({
  employeeGuidKey,
  startDate,
  endDate,
}: AvailabilitySpan): RequestAction<{ Success?: boolean }> => ({
  type: AVAILABILITY.CLEAR.REQUEST,
  method: HttpMethod.delete,
  server: Server.kw,
  path: UrlExt.withQuery('/Availability', { employeeGuidKey, startDate, endDate }),
});

/** The types that can be chosen in the given time; without one those of every week. */
export const getAvailabilityTypes = (
  dateStart?: string | null,
  dateEnd?: string | null,
): RequestAction<{ AvailabilityTypes?: AvailabilityType[] | null }> => ({
  type: AVAILABILITY.GET_TYPES.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: UrlExt.withQuery('/availability/types', {
    dateStart: dateStart || undefined,
    dateEnd: dateEnd || undefined,
  }),
});
