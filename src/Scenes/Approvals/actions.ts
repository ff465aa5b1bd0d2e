import { actionTypes } from '@/core/actionTypes';
import { expectData, load, loadList, refuse } from '@/core/api/answer';
import type { ApiError } from '@/core/api/errors';
import { orFindOut, orGone, tellAtEnd } from '@/core/api/outcome';
import { perform } from '@/core/api/perform';
import { underLoader } from '@/core/appActions';
import { openAttachment } from '@/core/attachments';
import {
  HttpCode,
  LeaveApprovalsAction,
  LeaveApprovalsStatusTab,
  MssPageEnum,
  NpsTrigger,
} from '@/core/codes';
import { readProblems } from '@/core/common/problems';
import { CrashReporter } from '@/core/crashReporter';
import { now, toDay, type Dayjs } from '@/core/dates';
import { FileExt } from '@/core/helpers/FileExt';
import { createLatest } from '@/core/helpers/latest';
import { quietly } from '@/core/quietly';
import { askForRating } from '@/core/rating';
import { getRandomUUID } from '@/core/sharedFunctions';
import type {
  ApprovalsState,
  LeaveApprovalEntry,
  LeaveConfirmPayload,
  LeaveDetailsRecord,
} from '@/core/state/approvals';
import type { AttachmentEntry, MSSFilter, ServerProblem } from '@/core/state/records';
import type { AppThunk } from '@/core/store';
import { resetLeaveDetails, setShowTab, setStatusTab } from '@/navigation/featureActions';
import { loadFilters } from '@/session/filters/actions';

import * as requests from './requests';
import {
  buildLeaveRequestsQuery,
  getDecisionComment,
  isManagerCommentsSupported,
  isSameQuery,
} from './selectors';

export { setShowTab, setStatusTab };

const {
  CONFIRM_LEAVE_REQUEST,
  FETCH_LEAVE_APPROVALS_ATTACHMENT,
  FETCH_LEAVE_DETAILS,
  FETCH_MORE_LEAVE_REQUESTS,
  REFRESH_LEAVE_REQUESTS,
} = actionTypes;

// The list

export const setDate = (date: ApprovalsState['selectedDate']) => ({
  type: actionTypes.SET_LEAVE_REQUESTS_DATE,
  date,
});

/** As the slice keeps the month that shows. */
export const toSelectedDate = (date: Dayjs): ApprovalsState['selectedDate'] => ({
  month: date.month(),
  year: date.year(),
  dateString: toDay(date),
});

const latestList = createLatest();

const toPage = (leaveRequests: LeaveApprovalEntry[]) => ({
  leaveRequests,
  isAllLeaveRequestsLoaded: leaveRequests.length < requests.PAGE_SIZE,
});

/** Loads the first page. What was asked for last counts. Never rejects. */
const loadFirstPage = (): AppThunk<Promise<boolean>> => (dispatch, getState) => {
  const request = requests.fetchLeaveRequests(buildLeaveRequestsQuery(getState().approvalsReducer));
  return dispatch(perform(REFRESH_LEAVE_REQUESTS, loadList(request), toPage, latestList.ask()));
};

/** Loads what the page is to show, unless just that is on its way. Never rejects. */
export const refreshLeaveRequests = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { approvalsReducer: approvals } = getState();
  const isOnItsWay =
    approvals.isRefreshingLeaveRequests &&
    isSameQuery(approvals.askedQuery, buildLeaveRequestsQuery(approvals));
  if (!isOnItsWay) {
    await dispatch(loadFirstPage());
  }
};

/** Loads the page after the first `skip` rows. Never rejects. */
export const fetchMoreLeaveRequests =
  (skip = 0): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { approvalsReducer: approvals } = getState();
    if (approvals.isRefreshingLeaveRequests || approvals.isFetchingMoreLeaveRequests) {
      return;
    }
    const request = requests.fetchMoreLeaveRequests(buildLeaveRequestsQuery(approvals), skip);
    await dispatch(perform(FETCH_MORE_LEAVE_REQUESTS, loadList(request), toPage, latestList.ask()));
  };

export const setApprovalsFilters = (filters: MSSFilter[] = []) => ({
  type: actionTypes.SET_APPROVALS_FILTERS,
  filters,
});

const latestFilters = createLatest();

/** Loads the filters of the page. Never rejects: without an answer those that are there stay. */
export const fetchApprovalsFilters = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const isLatest = latestFilters.ask();
  const { isUsingDashboardFilters } = getState().approvalsReducer;
  try {
    const filters = await dispatch(loadFilters(MssPageEnum.approvals, isUsingDashboardFilters));
    if (isLatest()) {
      dispatch(setApprovalsFilters(filters));
    }
  } catch (error) {
    CrashReporter.notifyDefect(error);
  }
};

/** Loads the page anew, also when the same list is on its way: its filters may have changed since. Never rejects. */
export const getApprovalsData = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(loadFirstPage());
  await dispatch(fetchApprovalsFilters());
};

/** Begins a visit of the page: with this month, or with all of them. */
export const openApprovals =
  (showTab = 0): AppThunk =>
  (dispatch) => {
    dispatch(setDate(toSelectedDate(now())));
    dispatch(setShowTab(showTab));
    void dispatch(getApprovalsData());
  };

// The details of a request

export const updateComment = (comment: string, isManager = false) => ({
  type: actionTypes.UPDATE_LEAVE_DETAILS_COMMENT,
  comment,
  isManager,
});

export const updateLeaveDetails = (leaveDetails: Partial<LeaveDetailsRecord>) => ({
  type: actionTypes.UPDATE_LEAVE_DETAILS,
  leaveDetails,
});

export const clearLeaveRequestProblems = () => ({ type: actionTypes.CLEAR_LEAVE_REQUEST_PROBLEMS });

const clearLeaveRequestPayload = () => ({ type: actionTypes.CLEAR_LEAVE_REQUEST_PAYLOAD });

const visit = createLatest();
const latestDetails = createLatest();

const forgetProblems = (): AppThunk => (dispatch) => {
  dispatch(clearLeaveRequestProblems());
  dispatch(clearLeaveRequestPayload());
};

/** Leaves to the page of a request what its row knows already. */
export const selectLeaveRequest =
  (row: LeaveApprovalEntry): AppThunk =>
  (dispatch, getState) => {
    // The page of the request before may still be on its way out; what it leaves behind is no longer its own.
    visit.ask();
    const { ShiftType, EmployeeName, EmployeeCode, HasAvatar, EmployeeGuidKey } = row;
    const IsProcessed = getState().approvalsReducer.shownQuery?.isProcessed ?? false;
    dispatch(resetLeaveDetails());
    dispatch(
      updateLeaveDetails({ ShiftType, EmployeeName, EmployeeCode, HasAvatar, EmployeeGuidKey, IsProcessed }),
    );
  };

/** Gives the slice to the page of a request. Answers what ends the visit. */
export const enterLeaveDetails = (): AppThunk<() => void> => (dispatch) => {
  const isNewest = visit.ask();
  dispatch(forgetProblems());
  return () => {
    if (isNewest()) {
      latestDetails.cancel();
      dispatch(forgetProblems());
      dispatch(resetLeaveDetails());
    }
  };
};

/** A file that is there already stays as it is: it may be open, or on its way. */
const toAttachments = (
  attachments: requests.LeaveDetailsAnswer['Attachments'],
  known: AttachmentEntry[] = [],
) =>
  attachments?.map(
    (attachment): AttachmentEntry =>
      known.find(({ file }) => file.guidKey === attachment.ContentGuidKey) ?? {
        guidKey: getRandomUUID(),
        file: {
          guidKey: attachment.ContentGuidKey,
          name: attachment.Name,
          type: FileExt.getMimeType(attachment.Extension),
          uri: '',
          isLoading: false,
        },
        type: { guidKey: attachment.AttachmentTypeGuidKey, name: attachment.AttachmentTypeName },
      },
  );

/** What the manager has typed meanwhile. Once somebody has answered the request, it answers nothing any more. */
const toTyped = (
  answer: requests.LeaveDetailsAnswer,
  { isCommentTyped, leaveDetails }: ApprovalsState,
): Partial<LeaveDetailsRecord> => {
  if (!isCommentTyped || Boolean(answer.IsProcessed) !== Boolean(leaveDetails.IsProcessed)) {
    return {};
  }
  const { Comments, ManagerComments } = leaveDetails;
  return isManagerCommentsSupported(leaveDetails) ? { ManagerComments } : { Comments };
};

/**
 * Loads the details, also again while they show. Resolves with whether they are there; otherwise the person has been
 * told. Never rejects.
 */
export const fetchLeaveDetails = (LeaveRequestGuidKeys: string[]) =>
  perform(
    FETCH_LEAVE_DETAILS,
    load(requests.fetchLeaveDetails(LeaveRequestGuidKeys)),
    ({ Attachments, ...answer }, { approvalsReducer: approvals }) => ({
      leaveDetails: {
        ...answer,
        ...toTyped(answer, approvals),
        Attachments: toAttachments(Attachments, approvals.leaveDetails.Attachments),
      },
    }),
    latestDetails.ask(),
  );

export const fetchAttachment = openAttachment(FETCH_LEAVE_APPROVALS_ATTACHMENT, requests.ATTACHMENTS);

// The decision

const { approve, decline, unauthorise, cancel, delete: remove } = LeaveApprovalsAction;
const triggers = new Map<LeaveApprovalsAction, NpsTrigger>([
  [approve, NpsTrigger.approveLeave],
  [decline, NpsTrigger.declineLeave],
]);

/** What the service calls leave after a decision, in every language. */
const outcomes: Partial<Record<LeaveApprovalsAction, string>> = {
  [approve]: 'Approved',
  [decline]: 'Declined',
  [unauthorise]: 'Unauthorised',
  [cancel]: 'Cancelled',
};

/** Whether leave is by now what a decision whose answer was lost should have made of it. */
const findDecision =
  ({ LeaveRequestGuidKeys, Action }: LeaveConfirmPayload): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { IsProcessed, ApprovalDetails } = await dispatch(
      load(requests.fetchLeaveDetails(LeaveRequestGuidKeys)),
    );
    return Boolean(IsProcessed) && ApprovalDetails?.split(' ')[0] === outcomes[Action];
  };

/** Answers whether the decision holds. Otherwise there are questions, or it rejects. Tells the person nothing. */
const sendDecision =
  (
    leaveRequestPayload: LeaveConfirmPayload,
    problems: ServerProblem[],
    isOpen: () => boolean,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const request = requests.confirmLeaveRequest(leaveRequestPayload, problems);
    const answer = await dispatch({ ...request, isSilent: true });
    const isAccepted = answer.data?.Success === true;
    const leaveRequestProblems = readProblems(answer.data?.Problems);
    // Nobody is there any more to answer for a page that has closed: its decision was refused.
    if (!isAccepted && leaveRequestProblems.length > 0 && isOpen()) {
      dispatch({ type: actionTypes.SET_LEAVE_REQUEST_PAYLOAD, leaveRequestPayload });
      dispatch({ type: actionTypes.SET_LEAVE_REQUEST_PROBLEMS, leaveRequestProblems });
      return false;
    }
    const data = dispatch(expectData(answer, true));
    return isAccepted || dispatch(refuse(data, true));
  };

/**
 * Sends what the manager decided on the page that `isOpen` tells of. Answers whether the page can close: the decision
 * holds, or the leave is gone. Never rejects.
 */
export const confirmLeaveRequest =
  (
    payload: LeaveConfirmPayload,
    isOpen: () => boolean,
    problems: ServerProblem[] = [],
  ): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const work = sendDecision(payload, problems, isOpen);
    const decide =
      payload.Action === remove
        ? orGone(work, requests.fetchLeaveDetails(payload.LeaveRequestGuidKeys))
        : orFindOut(work, findDecision(payload));
    try {
      if (!(await dispatch(underLoader(tellAtEnd(decide))))) {
        return false;
      }
    } catch (error) {
      CrashReporter.notifyDefect(error);
      dispatch({ type: CONFIRM_LEAVE_REQUEST.FAILURE, error });
      // Somebody else may have decided before, or only the answer was lost. The reason is still to be read.
      void dispatch(quietly(loadFirstPage()));
      if (isOpen()) {
        void dispatch(quietly(fetchLeaveDetails(payload.LeaveRequestGuidKeys)));
      }
      // With leave that the employee has taken back nothing can be done any more.
      return (error as ApiError).status === HttpCode.notFound;
    }
    dispatch({ type: CONFIRM_LEAVE_REQUEST.SUCCESS });
    const { Action } = payload;
    if (Action === approve || Action === decline || Action === cancel) {
      dispatch(setStatusTab(LeaveApprovalsStatusTab.processed));
    }
    void dispatch(loadFirstPage());
    const trigger = triggers.get(Action);
    if (trigger) {
      dispatch(askForRating(trigger));
    }
    return true;
  };

/** Sends the refused decision again, with the answers and the comment as it stands now. */
export const confirmLeaveRequestWithProblems =
  (problems: ServerProblem[], isOpen: () => boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { leaveRequestPayload, leaveDetails } = getState().approvalsReducer;
    const payload = { ...leaveRequestPayload, Comments: getDecisionComment(leaveDetails) };
    dispatch(forgetProblems());
    return dispatch(confirmLeaveRequest(payload as LeaveConfirmPayload, isOpen, problems));
  };
