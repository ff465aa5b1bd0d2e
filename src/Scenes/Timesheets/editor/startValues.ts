import { getDefaultDetails } from '@/core/common/actions';
import { CrashReporter } from '@/core/crashReporter';
import { mergeDayTime, now, toDay } from '@/core/dates';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { getRandomUUID } from '@/core/sharedFunctions';
import type { FilterEmployee } from '@/core/state/records';
import type { EmployeeDefaultHours } from '@/core/state/timesheetEditor';
import type { AppThunk } from '@/core/store';
import { setTimesheetData } from '@/core/timesheets/actions';

import {
  addBreak,
  clearBreaks,
  getAllowanceTypes,
  getAttachmentTypes,
  getEmployeeDefaultHours,
  getTimesheetForEdit,
  setEmployee,
  setPaidStatus,
  setStartDay,
} from './actions';

/*
 * What the form holds before anybody types. These never reject; the form waits for them, because they change its
 * times. When the employee's usual hours can't be had, the person has been told and the times stay as they are.
 */

const USUAL_START = '08:00';
const USUAL_END = '17:30';

/** Undefined without an answer, null when it is no longer wanted. */
const findHours =
  (employeeKey: string, date?: string): AppThunk<Promise<Partial<EmployeeDefaultHours> | null | undefined>> =>
  (dispatch) =>
    dispatch(getEmployeeDefaultHours(employeeKey, date)).catch((error) => {
      CrashReporter.notifyDefect(error);
      return undefined;
    });

/**
 * Takes the place of the usual break of another day or employee, which is also wrong when there is no answer. What
 * somebody has entered stays, and stands for it.
 */
const setDefaultBreak =
  ({ Break }: Partial<EmployeeDefaultHours> = {}): AppThunk =>
  (dispatch, getState) => {
    const { breaks } = getState().timesheetEditorReducer;
    const entered = breaks.filter(({ isUsual }) => !isUsual);
    const hasOwnOnly = entered.length > 0 && entered.length === breaks.length;
    const BreakStart = Break?.StartActual || Break?.StartAdjusted;
    const BreakEnd = Break?.EndActual || Break?.EndAdjusted;
    dispatch(clearBreaks());
    entered.forEach((entry) => dispatch(addBreak(entry)));
    if (BreakStart && BreakEnd && !hasOwnOnly) {
      dispatch(
        addBreak({
          TimesheetBreakGuidKey: getRandomUUID(),
          BreakStart,
          BreakEnd,
          IsPaid: false,
          isUsual: true,
        }),
      );
    }
  };

const setTimes = ({ StartTime, EndTime }: Partial<EmployeeDefaultHours> = {}) =>
  setTimesheetData(ObjectExt.sanitise({ startTime: StartTime, endTime: EndTime }));

const hasDefaultHours: AppThunk<boolean> = (_dispatch, getState) =>
  getState().userReducer.useEmployeeDefaultHoursSupported;

/** For a new timesheet, as its editor opens. `selectedDate` is "YYYY-MM-DD"; today when it is left out. */
export const setInitialData =
  (selectedDate?: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const employeeKey = getState().timesheetEditorReducer.employee.EmployeeGuidKey;
    const day = selectedDate || toDay(now());
    let start = `${day}T${USUAL_START}`;
    let end = `${day}T${USUAL_END}`;
    if (employeeKey && dispatch(hasDefaultHours)) {
      const hours = await dispatch(findHours(employeeKey));
      if (!hours) {
        return;
      }
      start = hours.StartTime || start;
      end = hours.EndTime || end;
      dispatch(setDefaultBreak(hours));
    }
    dispatch(setTimesheetData({ startDay: start, startTime: start, endDay: end, endTime: end }));
    if (employeeKey) {
      void dispatch(getDefaultDetails(employeeKey, start));
    }
    if (getState().accessLevelPermissionsReducer.canChangePaidFlagTimesheet) {
      dispatch(setPaidStatus(true));
    }
  };

/** Takes somebody else's timesheet in hand, with the place and the hours that are usual for them. */
export const selectEmployee =
  (employee: FilterEmployee): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setEmployee(employee));
    const { startDay, startTime } = getState().timesheetEditorReducer;
    const start = mergeDayTime(startDay, startTime);
    const { EmployeeGuidKey } = employee;
    if (EmployeeGuidKey && start) {
      void dispatch(getDefaultDetails(EmployeeGuidKey, start));
    }
    if (EmployeeGuidKey && dispatch(hasDefaultHours)) {
      const hours = await dispatch(findHours(EmployeeGuidKey, startDay));
      if (hours !== null) {
        dispatch(setTimes(hours));
        dispatch(setDefaultBreak(hours));
      }
    }
  };

/** A picked start day; a new timesheet takes over the employee's hours of that day. */
export const updateStartDay =
  (day: string, isNew: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const employeeKey = getState().timesheetEditorReducer.employee.EmployeeGuidKey;
    dispatch(setStartDay(day));
    const hours =
      isNew && employeeKey && dispatch(hasDefaultHours) ? await dispatch(findHours(employeeKey, day)) : null;
    if (hours !== null) {
      dispatch(setTimes(hours));
      dispatch(setDefaultBreak(hours));
    }
  };

/** Fills the form with a stored timesheet; resolves with false when it can't be had. */
export const openTimesheet =
  (timesheetId: string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isLoaded = await dispatch(getTimesheetForEdit(timesheetId));
    const { employee, selectedDetails, startDay, timesheetId: openId } = getState().timesheetEditorReducer;
    if (isLoaded && openId === timesheetId) {
      if (selectedDetails.Role && startDay) {
        const query = { employeeId: employee.EmployeeGuidKey, roleId: selectedDetails.Role.GuidKey };
        void dispatch(getAllowanceTypes({ ...query, date: startDay }));
      }
      void dispatch(getAttachmentTypes());
    }
    return isLoaded;
  };
