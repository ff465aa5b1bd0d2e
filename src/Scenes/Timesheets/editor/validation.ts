import { setErrorSettings } from '@/core/alert';
import { isValidDate } from '@/core/dates';
import type { RootState } from '@/core/state';
import type { TimesheetCheck, TimesheetEditorState } from '@/core/state/timesheetEditor';
import type { AppThunk } from '@/core/store';
import { setTimesheetData } from '@/core/timesheets/actions';
import { collectData } from '@/core/timesheets/payload';
import { getShift, type Span } from '@/core/timesheets/times';
import type { TimesheetPayload } from '@/core/timesheets/types';
import { screenTexts } from '@/localisation/l';

type List<K extends 'Breaks' | 'Allowances' | 'Attachments'> = NonNullable<TimesheetPayload[K]>;

/** Each check answers what is wrong in words, or an empty text. */

const validateEmployee = (key: string | undefined): string =>
  key ? '' : screenTexts.AppCommon.msg_RequiredField;

function validateDates({ start, end }: Span): string {
  const { str_InvalidStartDate, str_InvalidEndDate, str_EndDateBeforeStartDate } =
    screenTexts.TimesheetEditor;
  if (!isValidDate(start)) {
    return str_InvalidStartDate;
  }
  if (!isValidDate(end)) {
    return str_InvalidEndDate;
  }
  return start > end ? str_EndDateBeforeStartDate : '';
}

export const requiredDetails = ['Location', 'Department', 'Role', 'ShiftType'] as const;

const validateBreaks = (breaks: List<'Breaks'>): string =>
  breaks.every(({ BreakStart, BreakEnd }) => isValidDate(BreakStart) && isValidDate(BreakEnd))
    ? ''
    : screenTexts.TimesheetEditor.str_BreaksRequireDates;

function validateAllowances(allowances: List<'Allowances'>): string {
  const wrong = allowances.find(({ PayTypeGuidKey, Quantity }) => !PayTypeGuidKey || !(Quantity > 0));
  const { msg_SelectAllowanceType, msg_AllowanceQuantityGreaterThanZero } = screenTexts.TimesheetEditor;
  if (!wrong) {
    return '';
  }
  return wrong.PayTypeGuidKey ? msg_AllowanceQuantityGreaterThanZero : msg_SelectAllowanceType;
}

const validateAttachments = (attachments: List<'Attachments'>): string =>
  attachments.some(({ AttachmentTypeGuidKey, ContentGuidKey }) => AttachmentTypeGuidKey && !ContentGuidKey)
    ? screenTexts.TimesheetEditor.msg_UploadAttachmentFiles
    : '';

type Problems = Partial<Record<TimesheetCheck, string>>;

/** What is wrong with a timesheet, in the order of the form; empty texts are right. */
function findProblems(payload: TimesheetPayload): Problems {
  const { EmployeeGuidKey, DTAStart, DTAEnd, Details, Breaks, Allowances, Attachments } = payload;
  return {
    Employee: validateEmployee(EmployeeGuidKey),
    dates: validateDates({ start: DTAStart ?? '', end: DTAEnd ?? '' }),
    ...Object.fromEntries(
      requiredDetails.map((name) => [
        name,
        Details[`${name}GuidKey`] ? '' : screenTexts.AppCommon.msg_RequiredField,
      ]),
    ),
    breaks: validateBreaks(Breaks ?? []),
    allowances: validateAllowances(Allowances ?? []),
    attachments: validateAttachments(Attachments ?? []),
  };
}

const check =
  (
    find: (payload: TimesheetPayload) => Problems,
    changes: Partial<TimesheetEditorState> = {},
  ): AppThunk<TimesheetPayload | null> =>
  (dispatch, getState) => {
    const payload = collectData(getState().timesheetEditorReducer);
    const problems = find(payload);
    const failedChecks = (Object.keys(problems) as TimesheetCheck[]).filter((name) => problems[name]);
    dispatch(setTimesheetData({ failedChecks, ...changes }));
    // These two have no field to stand under.
    const alert = problems.attachments || problems.allowances;
    if (alert) {
      dispatch(setErrorSettings(alert));
    }
    return failedChecks.length > 0 ? null : payload;
  };

/**
 * The timesheet to send, or null when something is wrong with it: then the form says so, and `failedChecks` names
 * the places.
 */
export const validateUserInput = () => check(findProblems, { shouldShowWarnings: true });

/**
 * The same for a timesheet of which only the attachments can be changed, such as that of a running shift. Its other
 * fields say nothing: nobody could put them right, and an end that is still open is not wrong.
 */
export const validateAttachmentsOnly = () =>
  check(({ Attachments }) => ({ attachments: validateAttachments(Attachments ?? []) }));

/** What the form says under a field. Employee and dates are looked at with every change, the others when sending. */
export const getWarning =
  (name: TimesheetCheck) =>
  ({ timesheetEditorReducer: editor }: RootState): string => {
    if (!editor.shouldShowWarnings) {
      return '';
    }
    if (name === 'Employee') {
      return validateEmployee(editor.employee.EmployeeGuidKey);
    }
    if (name === 'dates') {
      return validateDates(getShift(editor));
    }
    if (!editor.failedChecks.includes(name)) {
      return '';
    }
    return name === 'breaks'
      ? screenTexts.TimesheetEditor.str_BreaksRequireDates
      : screenTexts.AppCommon.msg_RequiredField;
  };

/** Places and shift types depend on who worked when. */
export const canChooseDetails = ({ timesheetEditorReducer: editor }: RootState): boolean =>
  !validateEmployee(editor.employee.EmployeeGuidKey) && !validateDates(getShift(editor));
