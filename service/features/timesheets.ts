/*
 * Answers the calling employee's own timesheets, page by page, and the net minutes for each day of
 * a pay period. Both start from timesheetsOf and read without changing anything. The list turns
 * each timesheet into a flat entry that sets clocked, adjusted and rostered times side by side.
 */
import { PayPeriod, TimesheetStatus } from '../../src/core/codes';
import { findAllowance } from '../data/payLists';
import { detailsOf } from '../data/workDetails';
import { secondsBetween } from '../dates';
import { moment, number, oneOf, optional, read } from '../read';
import { roster } from '../roster';
import { tenant } from '../router';
import {
  breakMinutes,
  daysOfPayPeriod,
  isLeave,
  netMinutes,
  timesheetsOf,
  toBreak,
  type Timesheet,
} from '../timesheets';

const toListEntry = (timesheet: Timesheet) => {
  const { start, end, clockedStart, clockedEnd } = timesheet;
  const details = detailsOf(timesheet.companyId, timesheet.keys);
  // A timesheet without a rosterKey finds no shift here, and the roster and DTR fields below
  // become null.
  const planned = roster().find(({ GuidKey }) => GuidKey === timesheet.rosterKey);
  return {
    TimesheetGuidKey: timesheet.GuidKey,
    ShiftType: details.ShiftType?.Name ?? '',
    Status: timesheet.authorisedBy ? TimesheetStatus.authorised : 1,
    LDR: {
      Location: details.Location?.Name ?? '',
      Department: details.Department?.Name ?? '',
      Role: details.Role?.Name ?? '',
    },
    TimesheetBreaks: timesheet.breaks.map(toBreak),
    TimesheetAllowances: timesheet.allowances.map(({ PayTypeGuidKey, Quantity }) => {
      const type = findAllowance(PayTypeGuidKey);
      return {
        PayTypeName: type?.AllowanceTypeName ?? '',
        Qty: Quantity,
        Value: Quantity * (type?.rate ?? 0),
      };
    }),
    DateTimeStart: clockedStart,
    DateTimeEnd: clockedEnd,
    ActualDurationSeconds: secondsBetween(clockedStart, clockedEnd),
    AdjustedDateTimeStart: start,
    AdjustedDateTimeEnd: end,
    AdjustedDurationSeconds: secondsBetween(start, end),
    RosterStart: planned?.start ?? null,
    RosterEnd: planned?.end ?? null,
    RosterDurationSeconds: planned ? secondsBetween(planned.start, planned.end) : null,
    DTRBreakStart: planned?.breakStart ?? null,
    DTRBreakEnd: planned?.breakEnd ?? null,
    TotalBreakSeconds: timesheet.breaks.reduce((sum, entry) => sum + breakMinutes(entry) * 60, 0),
    IsLeaveType: isLeave(timesheet),
    HasAttachments: timesheet.attachments.length > 0,
    Area: details.Area?.Name ?? null,
    Event: details.Event?.Name ?? null,
    Function: details.Function?.Name ?? null,
    ShiftRating: timesheet.rating,
    Comments: timesheet.comments || null,
  };
};

/** The employee's list. */
export const timesheetRoutes = [
  tenant('POST /Timesheet/GetTimesheetsByDateRange', ({ employee, body }) => {
    const range = read(body, {
      Take: number,
      Skip: number,
      DateFrom: optional(moment),
      DateTo: optional(moment),
    });
    // The times below are compared as text: with DateTo left out, '9' sorts after the dates of
    // this century, so the range stays open. Without DateFrom, DateTo has no effect.
    const own = timesheetsOf(employee.GuidKey);
    // A range of dates begins with its oldest timesheet.
    const asked = range.DateFrom
      ? own.filter(({ start }) => start >= range.DateFrom! && start <= (range.DateTo ?? '9')).reverse()
      : own;
    // Cut after the reversal, so the pages of a date range count from its oldest entry. Skip 20
    // and Take 10 give the 21st to the 30th, and a Skip past the end gives an empty list.
    return asked.slice(range.Skip, range.Skip + range.Take).map(toListEntry);
  }),

  tenant('GET /Timesheet/GetSummaryModel', ({ employee, query }) => {
    const { periodState } = read(query, { periodState: oneOf(...Object.values(PayPeriod).map(String)) });
    // Leave and shifts with an open end count neither in NetMins nor in Count.
    const worked = timesheetsOf(employee.GuidKey).filter((entry) => entry.end && !isLeave(entry));
    return daysOfPayPeriod(periodState === String(PayPeriod.previous) ? 1 : 0).map((date) => {
      // The start decides the day: a shift from 22:00 to 06:00 counts wholly on the first. A day
      // without shifts stays in the answer with zeros.
      const ofDay = worked.filter(({ start }) => start.startsWith(date));
      return {
        Date: `${date}T00:00`,
        NetMins: ofDay.reduce((sum, entry) => sum + netMinutes(entry), 0),
        Count: ofDay.length,
      };
    });
  }),
];
