/*
 * Builds the summary on a manager's dashboard from three sources: today's attendance, the
 * timesheets of the last seven days and the leave that waits for an answer. Attendance of a day
 * passes the manager's dashboard filters before it is counted, so the numbers follow what the
 * manager chose to see. Nothing is stored; each call counts anew.
 */
import { AttendanceResponseStatus, MssPageEnum, TimesheetType } from '../../src/core/codes';
import {
  attendanceOn,
  isLateStart,
  isMissing,
  isNonRostered,
  timesheetTypeOf,
  type Attendance,
} from '../attendance';
import { inDays, today } from '../dates';
import { isShown } from '../managerFilters';
import { management, type EmployeeCall } from '../router';
import { isOpen, leaveShownOn } from './leaveApprovals';

type Test = (entry: Attendance) => boolean;

const isFinished: Test = ({ status }) => status === AttendanceResponseStatus.finished;
/**
 * Clocked in and not yet out. An entry without any work counts as not working.
 */
const isWorking: Test = ({ worked }) => Boolean(worked?.clockedStart && !worked.end);
const isOnTime: Test = (entry) => !isNonRostered(entry) && !isLateStart(entry);

const countAttendance = (entries: Attendance[]) => {
  // An entry has to pass all the tests given, and it may be counted under several names: somebody
  // late and still at work adds to Working, LateStart and WorkingLateStart.
  const count = (...tests: Test[]) => entries.filter((entry) => tests.every((test) => test(entry))).length;
  return {
    TotalRostered: count((entry) => !isNonRostered(entry)),
    NoStart: count(isMissing),
    NonRostered: count(isNonRostered),
    Working: count(isWorking),
    LateStart: count(isLateStart),
    WorkingLateStart: count(isWorking, isLateStart),
    WorkingRostered: count(isWorking, isOnTime),
    WorkingNonRostered: count(isWorking, isNonRostered),
    FinishedLateStart: count(isFinished, isLateStart),
    FinishedRostered: count(isFinished, isOnTime),
    FinishedNonRostered: count(isFinished, isNonRostered),
    TotalFinished: count(isFinished),
  };
};

const countTimesheets = (entries: Attendance[]) => {
  // Each entry has one type, so it adds to one count at most; types other than these three are
  // left out.
  const types = entries.map(timesheetTypeOf);
  const count = (wanted: TimesheetType) => types.filter((type) => type === wanted).length;
  return {
    NoShows: count(TimesheetType.noShow),
    Unauthorised: count(TimesheetType.unauthorised),
    Authorised: count(TimesheetType.authorised),
  };
};

/**
 * Today is one of them: the offsets run from 0 + 1 - 7 = -6 to 6 + 1 - 7 = 0.
 */
const daysShown = 7;

const summary = (call: EmployeeCall) => {
  const { company, employee } = call;
  const shownOn = (day: string) =>
    attendanceOn(company.id, day).filter(({ keys }) => isShown(employee, MssPageEnum.dashboard, keys));
  return {
    Attendance: countAttendance(shownOn(today())),
    // The last days, today's at the end.
    Authorisation: Array.from({ length: daysShown }, (_, i) =>
      countTimesheets(shownOn(inDays(i + 1 - daysShown))),
    ),
    LeaveApprovalCount: leaveShownOn(call, MssPageEnum.dashboard).filter(isOpen).length,
  };
};

export const dashboardRoutes = [management('GET /Dashboard/Summary', summary)];
