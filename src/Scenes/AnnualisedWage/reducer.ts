/*
 * Keeps the state of the annual wage pages and turns the service's summary into text and numbers
 * ready to show. On success the same totals are worked out for the whole period and for each
 * breakdown, whose timesheets are sorted, grouped by day and made into rows. The other cases only
 * set flags, except that a new request also clears the earlier hours.
 */
import { actionTypes } from '@/core/actionTypes';
import { c } from '@/core/constants';
import { DateTimeHelper, parse } from '@/core/dates';
import { toPlaceLine } from '@/core/helpers/placeLine';
import { injectReducer } from '@/core/reducer';
import { initialState } from '@/core/state';
import type { AnnualWageTimesheetEntry, AnnualWageTotals } from '@/core/state/annualisedWage';

import type { AnnualWageSummary, AnnualWageTimesheet, PeriodHours } from './types';

const { ANNUAL_WAGE } = actionTypes;

/** Never more than was worked. The allowance is for numbers such as 0.29, of which 100 is a little less than 29. */
const roundDown = (hours: number): number => Math.floor(hours * 100 + 1e-6) / 100;

/**
 * Serves the summary and each breakdown alike, as both carry the same three fields. A missing
 * period reaches formatRange as two nulls.
 */
const toTotals = ({ Period, WorkHrs, LeaveHrs }: PeriodHours): AnnualWageTotals => ({
  period: DateTimeHelper.formatRange(
    Period?.StartDate ?? null,
    Period?.EndDate ?? null,
    c.DATE_FORMAT_CLIENT,
  ),
  workHours: roundDown(WorkHrs),
  leaveHours: roundDown(LeaveHrs),
});

/**
 * Without hours the period is an empty string, which the timesheet row leaves out. Missing breaks
 * become an empty list, so the row can map over them unchecked.
 */
const toRow = ({
  Hours,
  ShiftTypeName,
  ShiftTypeStatus,
  LDR,
  Breaks,
}: AnnualWageTimesheet): AnnualWageTimesheetEntry => ({
  period: Hours ? DateTimeHelper.formatTimeRange(Hours.StartTime, Hours.EndTime) : '',
  type: ShiftTypeName,
  status: ShiftTypeStatus,
  LDR: LDR ? toPlaceLine(LDR) : '',
  breaks: (Breaks ?? []).map(({ StartTime, EndTime }) => DateTimeHelper.formatTimeRange(StartTime, EndTime)),
});

/** By the label of their day; days and timesheets in the order in which they were worked. */
function groupByDay(timesheets: AnnualWageTimesheet[]): Record<string, AnnualWageTimesheetEntry[]> {
  const at = (time: string) => parse(time).valueOf();
  // Leave without hours counts from its StartDate; with a date at midnight it comes before the
  // shifts of that day.
  const startOf = ({ Hours, StartDate }: AnnualWageTimesheet) => at(Hours?.StartTime ?? StartDate);
  const endOf = ({ Hours, StartDate }: AnnualWageTimesheet) => at(Hours?.EndTime ?? StartDate);
  // Sorts a copy, so the payload stays as it came. Equal starts give 0, which lets the ends
  // decide: 9:00 - 10:00 comes before 9:00 - 12:00.
  const sorted = [...timesheets].sort((a, b) => startOf(a) - startOf(b) || endOf(a) - endOf(b));
  const days: Record<string, AnnualWageTimesheetEntry[]> = {};
  for (const timesheet of sorted) {
    // The day is taken from StartDate and not from the start time. Days are added in sorted order,
    // and readers of the record rely on that order.
    const day = DateTimeHelper.formatDay(timesheet.StartDate, 'D MMM').toUpperCase();
    (days[day] ??= []).push(toRow(timesheet));
  }
  return days;
}

export const annualisedWageReducer = injectReducer(initialState.annualisedWageReducer, {
  [ANNUAL_WAGE.FETCH_SUMMARY.REQUEST]: {
    companyName: null,
    summary: {},
    breakdowns: [],
    isFetchingSummary: true,
    hasFetchingSummaryError: false,
  },
  // Missing breakdowns or timesheets become empty, so the pages need no null checks for them.
  [ANNUAL_WAGE.FETCH_SUMMARY.SUCCESS]: (state, { payload }: { payload: AnnualWageSummary }) => ({
    ...state,
    companyName: payload.CompanyName,
    summary: toTotals(payload),
    breakdowns: (payload.Breakdowns ?? []).map((breakdown) => ({
      ...toTotals(breakdown),
      timesheets: groupByDay(breakdown.Timesheets ?? []),
    })),
    isFetchingSummary: false,
  }),
  [ANNUAL_WAGE.FETCH_SUMMARY.FAILURE]: {
    isFetchingSummary: false,
    hasFetchingSummaryError: true,
  },
  [ANNUAL_WAGE.CONFIRM_HOURS.REQUEST]: {
    isConfirmingHours: true,
    hasConfirmedHours: false,
  },
  [ANNUAL_WAGE.CONFIRM_HOURS.SUCCESS]: {
    isConfirmingHours: false,
    hasConfirmedHours: true,
  },
  [ANNUAL_WAGE.CONFIRM_HOURS.FAILURE]: {
    isConfirmingHours: false,
    hasConfirmedHours: false,
  },
});
