import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { expectSuccess, load, loadList, refuse, send } from '@/core/api/answer';
import { orGone, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import { underLoader } from '@/core/appActions';
import { openAttachment } from '@/core/attachments';
import { CalendarEventType, LeaveRequestAction, type LeaveRequestHoursSourceType } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { mergeDayTime, moveClock, toDay } from '@/core/dates';
import { toUploadForm } from '@/core/files';
import { FileExt } from '@/core/helpers/FileExt';
import { createLatest } from '@/core/helpers/latest';
import { getRandomUUID } from '@/core/sharedFunctions';
import type { RootState } from '@/core/state';
import type { LeaveRequestState, LeaveShiftType } from '@/core/state/leaveRequest';
import type { AttachmentEntry, ServerProblem } from '@/core/state/records';
import type { AppThunk } from '@/core/store';
import { l, screenTexts } from '@/localisation/l';
import { setGuidKey } from '@/navigation/featureActions';
import type { LocalFile } from '@/platform/files.types';

import { enterOnce } from '../entries';
import * as requests from './requests';
import { carriesOwnHours, getSelectedShiftType } from './selectors';

const { LEAVE_REQUEST } = actionTypes;

const visit = createLatest();
// What is still on its way when the form closes must not reach the next one.
const opening = createLatest();
const hoursQuestion = createLatest();
const submission = createLatest();

/** Empties the slice as the form closes. */
export const reset = (): AppThunk => (dispatch) => {
  [opening, hoursQuestion, submission].forEach((question) => question.cancel());
  dispatch({ type: LEAVE_REQUEST.RESET });
};

/**
 * Gives the slice to a form that opens: for the stored request with the key, or for a new one. Answers what ends
 * the visit. A page leaves the screen slowly, so the next form may be open by then; that one keeps its data.
 */
export const enter =
  (guidKey: string | null): AppThunk<() => void> =>
  (dispatch) => {
    const isNewest = visit.ask();
    dispatch(reset());
    dispatch(setGuidKey(guidKey));
    return () => {
      if (isNewest()) {
        dispatch(reset());
      }
    };
  };

// Hours

const getBalance = ({ AvailableHours, TotalHours }: LeaveShiftType): number =>
  AvailableHours || TotalHours || 0;

const toHours = (result: requests.LeaveHoursResult, state: RootState): Partial<LeaveRequestState> => {
  const { TotalRequestedHours, AvailableHours, IsBalanceHidden } = result;
  const requestedHours = result.RequestedHours ?? 0;
  if (TotalRequestedHours !== undefined && TotalRequestedHours !== null) {
    return {
      requestedHours,
      totalRequestedHours: TotalRequestedHours,
      availableHours: AvailableHours ?? 0,
      isBalanceHidden: Boolean(IsBalanceHidden),
    };
  }
  const type = getSelectedShiftType(state);
  return type
    ? {
        requestedHours,
        totalRequestedHours: (type.RequestedHours ?? 0) + requestedHours,
        availableHours: getBalance(type) - requestedHours,
      }
    : {};
};

/** Without an answer the hours stay as they were. */
const lookUpHours = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { userReducer, leaveRequestReducer: asked } = getState();
  if (!userReducer.leaveRequestedHoursSupported) {
    return;
  }
  const isNewest = hoursQuestion.ask();
  const request = requests.getHours(
    userReducer.guidKey,
    asked.selectedShiftTypeGuid,
    asked.selectedSourceTypeKey,
    asked.startDate,
    asked.endDate,
  );
  const isAnswered = await dispatch(perform(LEAVE_REQUEST.GET_HOURS, load(request), toHours, isNewest));
  const type = getSelectedShiftType(getState());
  const { requestedHours } = getState().leaveRequestReducer;
  if (isAnswered && isNewest() && requestedHours === 0 && type && type.HasShiftTypeOverride !== true) {
    const text = screenTexts.LeaveRequest.msg_NoRequestedHoursForSelectedDates;
    dispatch(setErrorSettings(text, 'ion/md-close-circle'));
  }
};

export const refreshHours = (): AppThunk<Promise<void>> => underLoader(lookUpHours());

/** The hours that the chosen type brings along, where the service gives them by type. */
const takeHoursOfType = (): AppThunk => (dispatch, getState) => {
  const type = getSelectedShiftType(getState());
  if (type && carriesOwnHours(getState(), type)) {
    dispatch({
      type: LEAVE_REQUEST.UPDATE_HOURS,
      data: {
        totalRequestedHours: type.RequestedHours ?? 0,
        availableHours: getBalance(type),
        isBalanceHidden: Boolean(type.IsBalanceHidden),
      } satisfies Partial<LeaveRequestState>,
    });
  }
};

// The choices

export const setSelectedShiftTypeGuid =
  (selectedShiftTypeGuid: string, shouldRefreshHours = true): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch({ type: LEAVE_REQUEST.SET_SHIFT_TYPE_GUID, selectedShiftTypeGuid });
    dispatch(takeHoursOfType());
    if (shouldRefreshHours) {
      await dispatch(refreshHours());
    }
  };

export const setSelectedSourceTypeKey =
  (selectedSourceTypeKey: LeaveRequestHoursSourceType, shouldRefreshHours = true): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch({ type: LEAVE_REQUEST.SET_SOURCE_TYPE_KEY, selectedSourceTypeKey });
    if (shouldRefreshHours) {
      await dispatch(refreshHours());
    }
  };

/**
 * Takes the day or the time of what was picked; null leaves an end as it is. An end that the other one passes
 * moves along, so that the leave keeps its length.
 */
export const setDates =
  (
    start: string | null,
    end: string | null,
    shouldRefreshHours = true,
    isDayChange = true,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const current = getState().leaveRequestReducer;
    const merge = (picked: string | null, old: string | null) =>
      isDayChange ? mergeDayTime(picked, old) : mergeDayTime(old, picked);
    let startDate = merge(start, current.startDate);
    let endDate = merge(end, current.endDate);
    if (startDate > endDate && current.startDate && current.endDate) {
      if (start) {
        endDate = moveClock(startDate, current.startDate, current.endDate);
      } else {
        startDate = moveClock(endDate, current.endDate, current.startDate);
      }
    }
    dispatch({ type: LEAVE_REQUEST.SET_DATES, startDate, endDate });
    if (shouldRefreshHours) {
      await dispatch(refreshHours());
    }
  };

export const setComment = (comment: string) => ({ type: LEAVE_REQUEST.SET_COMMENT, comment });

// Opening the form

const loadLists =
  (isNewest: () => boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { userReducer, leaveRequestReducer } = getState();
    const { startDate, endDate } = leaveRequestReducer;
    const [shiftTypes, sourceTypes] = await Promise.all([
      dispatch(loadList(requests.getShiftTypes(userReducer.guidKey, startDate))),
      dispatch(loadList(requests.getSourceTypes(userReducer.guidKey, startDate, endDate))),
    ]);
    if (isNewest()) {
      dispatch({ type: LEAVE_REQUEST.GET_SHIFT_TYPES.SUCCESS, shiftTypes });
      dispatch({ type: LEAVE_REQUEST.GET_SOURCE_TYPES.SUCCESS, sourceTypes });
    }
  };

/** Prepares a new request for the day that is selected in the calendar. */
export const getInitialData = (): AppThunk<Promise<void>> =>
  underLoader(async (dispatch, getState) => {
    const isNewest = opening.ask();
    const day = getState().calendarReducer.selectedDay;
    await dispatch(setDates(`${day}T08:00`, `${day}T17:30`, false));
    await dispatch(loadLists(isNewest));
    const { shiftTypes, sourceTypes } = getState().leaveRequestReducer;
    if (!isNewest() || !shiftTypes[0] || !sourceTypes[0]) {
      return;
    }
    await Promise.all([
      dispatch(setSelectedShiftTypeGuid(shiftTypes[0].ShiftTypeGuidKey, false)),
      dispatch(setSelectedSourceTypeKey(sourceTypes[0].Key, false)),
    ]);
    await dispatch(lookUpHours());
  });

/** Loads the request whose key the slice holds. */
export const get = (): AppThunk<Promise<void>> =>
  underLoader(async (dispatch, getState) => {
    const isNewest = opening.ask();
    const data = await dispatch(load(requests.getRequest(getState().leaveRequestReducer.guidKey ?? '')));
    if (!isNewest()) {
      return;
    }
    const randomGuidKeys = (data.Attachments ?? []).map(getRandomUUID);
    dispatch({ type: LEAVE_REQUEST.GET.SUCCESS, data, randomGuidKeys });
    await dispatch(loadLists(isNewest));
    if (isNewest()) {
      dispatch(takeHoursOfType());
      await dispatch(lookUpHours());
    }
  });

// Sending

const toSentAttachment = ({ file, type }: AttachmentEntry) => ({
  FileGuidKey: file.guidKey,
  FileName: file.name,
  Extension:
    FileExt.getExtensionFromMimeType(file.type) ||
    (file.extension ?? FileExt.getPlainExtensionFromName(file.name)),
  AttachmentTypeGuidKey: type.guidKey,
});

const toPayload = (employeeKey: string | null, leave: LeaveRequestState): requests.LeaveRequestPayload => ({
  EmployeeGuidKey: employeeKey,
  ShiftTypeGuidKey: leave.selectedShiftTypeGuid,
  LeaveHoursSourceType: leave.selectedSourceTypeKey,
  DateStart: leave.startDate,
  TimeStart: leave.startDate,
  DateEnd: leave.endDate,
  TimeEnd: leave.endDate,
  Comments: leave.comment,
  ProblemsToOverride: leave.problems,
  Attachments: leave.attachments.map(toSentAttachment),
});

const validateDataOnSave = ({ attachments }: LeaveRequestState): string | null =>
  attachments.some(({ file }) => !file.guidKey)
    ? l.LeaveRequest.msg_UploadAttachmentFiles ||
      l.TimesheetEditor.msg_UploadAttachmentFiles ||
      screenTexts.LeaveRequest.msg_UploadAttachmentFiles
    : null;

/** Answers the questions that come before the request is taken: none when it is stored. */
const submit = (): AppThunk<Promise<ServerProblem[]>> => (dispatch, getState) => {
  const { userReducer, leaveRequestReducer: leave } = getState();
  const request = requests.save(toPayload(userReducer.guidKey, leave));
  const work: AppThunk<Promise<ServerProblem[]>> = async () => {
    const answer = await dispatch({ ...request, isSilent: true });
    // A service may call it a refusal when it has questions.
    const problems = answer.data?.Problems ?? [];
    if (problems.length === 0) {
      dispatch(expectSuccess(answer, true));
    }
    return problems;
  };
  // One that is changed stood in the calendar before, whatever became of the change.
  if (leave.guidKey || !leave.startDate || !leave.endDate) {
    return dispatch(tellAtEnd(work));
  }
  const times = [{ start: leave.startDate, end: leave.endDate }];
  const entry = { type: CalendarEventType.leave, name: getSelectedShiftType(getState())?.Name, times };
  return dispatch(enterOnce(entry, work, []));
};

/** Never rejects; the outcome is in the slice. */
export const save = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const mistake = validateDataOnSave(getState().leaveRequestReducer);
  if (mistake) {
    dispatch(setErrorSettings(mistake));
    return;
  }
  const isNewest = submission.ask();
  try {
    const problems = await dispatch(underLoader(submit()));
    if (!isNewest()) {
      // Somebody who went back can't be asked any more, and must not believe to be done.
      if (problems.length > 0) {
        dispatch(setErrorSettings(screenTexts.LeaveRequest.msg_NotTaken));
      }
      return;
    }
    if (problems.length > 0) {
      await dispatch(updateProblems(problems, false));
    } else {
      dispatch({ type: LEAVE_REQUEST.SAVE.SUCCESS });
    }
  } catch (error) {
    CrashReporter.notifyDefect(error);
    if (isNewest()) {
      dispatch({ type: LEAVE_REQUEST.SAVE.FAILURE, error });
    }
  }
};

/** Keeps the questions of the last save with their answers, which go along with the next one. */
export const updateProblems =
  (problems: ServerProblem[], shouldResave = true): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch({ type: LEAVE_REQUEST.UPDATE_PROBLEMS, problems });
    if (shouldResave) {
      await dispatch(save());
    }
  };

const isEnded = ({ Action, IsCancellationRequested }: requests.LeaveRequestRecord) =>
  IsCancellationRequested || Action === LeaveRequestAction.cancelled || Action === LeaveRequestAction.delete;

/** The outcome is in the slice. */
export const cancel = () =>
  underLoader(
    perform(
      LEAVE_REQUEST.CANCEL,
      async (dispatch, getState) => {
        const { userReducer, leaveRequestReducer } = getState();
        const { guidKey, startDate, endDate } = leaveRequestReducer;
        // The service cancels by days: without those of the request it would be other leave.
        if (!guidKey || !startDate || !endDate) {
          return dispatch(refuse());
        }
        const request = requests.cancel(userReducer.guidKey, toDay(startDate), toDay(endDate));
        const work = send({ ...request, isSilent: true });
        return dispatch(tellAtEnd(orGone(work, requests.getRequest(guidKey), isEnded)));
      },
      undefined,
      submission.ask(),
    ),
  );

// Attachments; `guidKey` is always the key of the entry

export const addAttachment = () => ({
  type: LEAVE_REQUEST.ADD_ATTACHMENT,
  randomGuidKey: getRandomUUID(),
});
export const selectAttachmentType = (attachmentGuidKey: string, guidKey: string, name: string) => ({
  type: LEAVE_REQUEST.SELECT_ATTACHMENT_TYPE,
  attachmentGuidKey,
  guidKey,
  name,
});
export const removeAttachment = (guidKey: string) => ({ type: LEAVE_REQUEST.REMOVE_ATTACHMENT, guidKey });
export const removeAttachmentFile = (guidKey: string) => ({
  type: LEAVE_REQUEST.REMOVE_ATTACHMENT_FILE,
  guidKey,
});

export const getAttachmentTypes =
  (): AppThunk<Promise<{ guidKey: string; name: string }[]>> => async (dispatch) => {
    const types = await dispatch(loadList(requests.getAttachmentTypes()));
    return types.map(({ GuidKey, Name }) => ({ guidKey: GuidKey, name: Name }));
  };

/** Never rejects; the outcome is in the entry. */
export const uploadAttachment =
  (guidKey: string, { uri, type, name: pickedName }: LocalFile): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const name = FileExt.replaceFileExtensionBasedOnType(pickedName, type);
    const form = toUploadForm({ uri, type, name }, null);
    try {
      const answer = await dispatch(load(requests.uploadAttachment(form, { name, guidKey })));
      if (!answer.GuidKey) {
        dispatch(refuse(answer));
      }
      const file = { name, guidKey: answer.GuidKey, uri, type };
      dispatch({ type: LEAVE_REQUEST.UPLOAD_ATTACHMENT.SUCCESS, guidKey, file });
    } catch (error) {
      CrashReporter.notifyDefect(error);
      dispatch({ type: LEAVE_REQUEST.UPLOAD_ATTACHMENT.FAILURE, guidKey });
    }
  };

export const fetchAttachment = openAttachment(LEAVE_REQUEST.FETCH_ATTACHMENT, requests.ATTACHMENTS);
