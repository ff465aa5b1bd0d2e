import {
  type DateValue,
  mergeDayTime,
  moveClock,
  now,
  parse,
  toDay,
  toNextDay,
  toServer,
} from '@/core/dates';
import type { ScreenTexts } from '@/localisation/l';

import type { Entry } from '../entries';
import type { AvailabilityPayload, AvailabilityRecord } from './requests';

export const AvailabilityKind = { non_recurring: 0, recurring: 1 } as const;
export type AvailabilityKind = (typeof AvailabilityKind)[keyof typeof AvailabilityKind];

/** What the editor shows. The days and times are whole date-times, of which each field shows its part. */
export interface AvailabilityForm {
  selectedAvailabilityId: AvailabilityKind;
  startDay: string;
  startTime: string;
  endDay: string;
  endTime: string;
  selectedTypeId: number | null;
  /** 0 Sunday to 6 Saturday, in the order in which they were picked. */
  selectedWeekDays: number[];
}

export interface TypeOption {
  id: number;
  label: string;
  isEnabled: boolean;
}

export const isRecurring = ({ selectedAvailabilityId }: AvailabilityForm): boolean =>
  selectedAvailabilityId === AvailabilityKind.recurring;

/** The whole of the selected day, up to the next midnight. */
export const toNewForm = (selectedDay: string): AvailabilityForm => {
  const from = `${toDay(selectedDay)}T00:00`;
  const till = toNextDay(from);
  return {
    selectedAvailabilityId: AvailabilityKind.non_recurring,
    startDay: from,
    startTime: from,
    endDay: till,
    endTime: till,
    selectedTypeId: null,
    selectedWeekDays: [],
  };
};

export const toForm = (record: AvailabilityRecord, selectedDay: string): AvailabilityForm => {
  const [start, end] = [toServer(record.DateTimeStart), toServer(record.DateTimeEnd)];
  const day = `${toDay(selectedDay)}T00:00`;
  return {
    selectedAvailabilityId: record.IsRecurring ? AvailabilityKind.recurring : AvailabilityKind.non_recurring,
    // The days of a weekly one say nothing; they stand ready for a change to a single time.
    startDay: record.IsRecurring ? day : start,
    startTime: start,
    endDay: record.IsRecurring ? day : end,
    endTime: end,
    selectedTypeId: record.Type,
    selectedWeekDays: record.IsRecurring ? record.RecurringDays : [],
  };
};

/** Takes another start day. An end that it reaches moves along, so that the availability keeps its length. */
export function moveStartDay(form: AvailabilityForm, startDay: string): AvailabilityForm {
  const start = mergeDayTime(form.startDay, form.startTime);
  const end = mergeDayTime(form.endDay, form.endTime);
  const moved = mergeDayTime(startDay, form.startTime);
  const isReached = start !== '' && start < end && moved >= end;
  return { ...form, startDay, endDay: isReached ? moveClock(end, start, moved) : form.endDay };
}

const collectDates = (form: AvailabilityForm) => ({
  DateStart: isRecurring(form) ? form.startTime : form.startDay,
  TimeStart: form.startTime,
  DateEnd: isRecurring(form) ? form.endTime : form.endDay,
  TimeEnd: form.endTime,
});

export const collectData = (form: AvailabilityForm, EmployeeGuidKey: string | null): AvailabilityPayload => ({
  EmployeeGuidKey,
  Type: form.selectedTypeId,
  RecurringDays: isRecurring(form) ? form.selectedWeekDays : [],
  ...collectDates(form),
});

/** How the calendar shows it: a weekly one on each of its days from today on. */
export function toEntry({ Type, RecurringDays, ...dates }: AvailabilityPayload): Entry {
  const start = mergeDayTime(dates.DateStart, dates.TimeStart);
  const end = mergeDayTime(dates.DateEnd, dates.TimeEnd);
  const first = parse([toDay(start), toDay(now())].sort()[1]);
  const days = RecurringDays.map((weekday) => first.add((weekday - first.day() + 7) % 7, 'day'));
  // Only the times of day count: what ends before it starts ends on the next day.
  const onDay = (day: DateValue) => {
    const [from, till] = [mergeDayTime(day, start), mergeDayTime(day, end)];
    return { start: from, end: till > from ? till : toNextDay(till) };
  };
  return { type: Type ?? NaN, times: days.length > 0 ? days.map(onDay) : [{ start, end }] };
}

/** What is wrong with the form, in the order of its fields; null when it can be saved. */
export function validateFormData(form: AvailabilityForm, { LeaveRequest }: ScreenTexts): string | null {
  const { DateStart, TimeStart, DateEnd, TimeEnd } = collectDates(form);
  if (!DateStart || !TimeStart || !DateEnd || !TimeEnd) {
    return LeaveRequest.msg_NoEmptyDates;
  }
  if (mergeDayTime(DateStart, TimeStart) > mergeDayTime(DateEnd, TimeEnd)) {
    return LeaveRequest.msg_InvalidDatesInterval;
  }
  if (isRecurring(form) && form.selectedWeekDays.length === 0) {
    return LeaveRequest.msg_SelectAtLeastOneDay;
  }
  return form.selectedTypeId === null ? LeaveRequest.msg_SelectType : null;
}
