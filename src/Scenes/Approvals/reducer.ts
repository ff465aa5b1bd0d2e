/*
 * Keeps the state of the approvals pages: the list with its tabs, month and paging, the filters,
 * and the one record that is open with its comment, files and pending decision. The list remembers
 * two queries, the one last asked for and the one whose rows are shown, and compares them when a
 * refresh fails. Requests run through REQUEST, SUCCESS and FAILURE, which set and clear the
 * matching busy flags. Three handler tables are joined into one reducer at the end.
 */
import { actionTypes } from '@/core/actionTypes';
import { injectReducer, type Handler, type HandlerTable } from '@/core/reducer';
import { initialState } from '@/core/state';
import type {
  ApprovalsState,
  LeaveApprovalEntry,
  LeaveDetailsRecord,
  LeaveRequestsQuery,
} from '@/core/state/approvals';
import type { AttachmentEntry } from '@/core/state/records';

import { isSameQuery } from './selectors';

type State = ApprovalsState;

const {
  CLEAR_APPROVALS_FILTERS,
  CLEAR_LEAVE_REQUEST_PAYLOAD,
  CLEAR_LEAVE_REQUEST_PROBLEMS,
  FETCH_LEAVE_APPROVALS_ATTACHMENT,
  FETCH_LEAVE_DETAILS,
  FETCH_MORE_LEAVE_REQUESTS,
  PREFER_APPROVALS_FILTERS,
  PREFER_DASHBOARD_FILTERS_IN_APPROVALS,
  REFRESH_LEAVE_REQUESTS,
  RESET_LEAVE_DETAILS,
  SET_APPROVALS_FILTERS,
  SET_LEAVE_REQUESTS_DATE,
  SET_LEAVE_REQUESTS_SHOW_TAB,
  SET_LEAVE_REQUEST_PAYLOAD,
  SET_LEAVE_REQUEST_PROBLEMS,
  SET_LEAVE_REQUEST_STATUS_TAB,
  UPDATE_LEAVE_DETAILS,
  UPDATE_LEAVE_DETAILS_COMMENT,
} = actionTypes;

/**
 * Both kinds of list answer carry this. A refresh replaces the rows with it and a further page
 * adds to them.
 */
interface PageAnswer {
  leaveRequests: LeaveApprovalEntry[];
  isAllLeaveRequestsLoaded: boolean;
}

/**
 * An entry is a function that builds the next state, or an object with just the fields that
 * change. A further page that fails marks the list as fully loaded and sets the error flag, and
 * the next request for one clears both.
 */
const listHandlers: HandlerTable<State> = {
  [SET_LEAVE_REQUESTS_DATE]: (state, { date }: { date: State['selectedDate'] }) => ({
    ...state,
    selectedDate: date,
  }),
  [SET_LEAVE_REQUESTS_SHOW_TAB]: (state, { tab }) => ({ ...state, showTab: tab }),
  [SET_LEAVE_REQUEST_STATUS_TAB]: (state, { tab }) => ({ ...state, statusTab: tab }),

  [REFRESH_LEAVE_REQUESTS.REQUEST]: (state, { query }: { query: LeaveRequestsQuery }) => ({
    ...state,
    askedQuery: query,
    isRefreshingLeaveRequests: true,
    // A further page that is still on its way belongs to the old list, and isn't waited for.
    isFetchingMoreLeaveRequests: false,
    hasLeaveRequestsError: false,
  }),
  // The rows are taken to belong to askedQuery, as the answer doesn't name its query. An answer to
  // an earlier refresh must therefore not be dispatched after a newer one has been asked.
  [REFRESH_LEAVE_REQUESTS.SUCCESS]: (state, { leaveRequests, isAllLeaveRequestsLoaded }: PageAnswer) => ({
    ...state,
    leaveRequests,
    isAllLeaveRequestsLoaded,
    shownQuery: state.askedQuery,
    isRefreshingLeaveRequests: false,
  }),
  [REFRESH_LEAVE_REQUESTS.FAILURE]: (state) => {
    // Rows of another tab or month would pass for those that were asked for.
    const leaveRequests = isSameQuery(state.askedQuery, state.shownQuery) ? state.leaveRequests : [];
    // Rows of the same query survive the failure and no error is flagged. With no rows left,
    // because the query differs or the list was empty, the flag is set.
    return {
      ...state,
      leaveRequests,
      hasLeaveRequestsError: leaveRequests.length === 0,
      isRefreshingLeaveRequests: false,
    };
  },

  [FETCH_MORE_LEAVE_REQUESTS.REQUEST]: {
    isFetchingMoreLeaveRequests: true,
    isAllLeaveRequestsLoaded: false,
    hasLeaveRequestsError: false,
  },
  // Appends in order and removes no duplicates: 20 rows and an answer of 7 make 27.
  [FETCH_MORE_LEAVE_REQUESTS.SUCCESS]: (state, { leaveRequests, isAllLeaveRequestsLoaded }: PageAnswer) => ({
    ...state,
    leaveRequests: [...state.leaveRequests, ...leaveRequests],
    isAllLeaveRequestsLoaded,
    isFetchingMoreLeaveRequests: false,
  }),
  [FETCH_MORE_LEAVE_REQUESTS.FAILURE]: {
    isFetchingMoreLeaveRequests: false,
    isAllLeaveRequestsLoaded: true,
    hasLeaveRequestsError: true,
  },
};

const filterHandlers: HandlerTable<State> = {
  [SET_APPROVALS_FILTERS]: (state, { filters }) => ({ ...state, filters }),
  [CLEAR_APPROVALS_FILTERS]: { filters: [] },
  [PREFER_DASHBOARD_FILTERS_IN_APPROVALS]: { isUsingDashboardFilters: true },
  [PREFER_APPROVALS_FILTERS]: { isUsingDashboardFilters: false },
};

/**
 * Makes a handler that changes the file of the attachment with the action's guidKey and keeps the
 * others as they are. If the details were reset meanwhile, Attachments is undefined and stays so,
 * and a late answer does no harm.
 */
const changeFile =
  (toChanges: (action: any) => Partial<AttachmentEntry['file']>): Handler<State> =>
  (state, action) => ({
    ...state,
    leaveDetails: {
      ...state.leaveDetails,
      Attachments: state.leaveDetails.Attachments?.map((entry) =>
        entry.guidKey === action.guidKey
          ? { ...entry, file: { ...entry.file, ...toChanges(action) } }
          : entry,
      ),
    },
  });

/**
 * Fields that the new part lacks keep their old value. A field that is present but undefined
 * overwrites, which for ManagerComments would also turn off the manager's own comment field.
 */
const mergeDetails: Handler<State> = (
  state,
  { leaveDetails }: { leaveDetails: Partial<LeaveDetailsRecord> },
) => ({ ...state, leaveDetails: { ...state.leaveDetails, ...leaveDetails } });

const detailsHandlers: HandlerTable<State> = {
  [RESET_LEAVE_DETAILS]: { leaveDetails: {}, isCommentTyped: false, isFetchingLeaveDetails: false },
  [UPDATE_LEAVE_DETAILS]: mergeDetails,
  // Marks the comment as typed, and a reset of the details takes the mark away.
  [UPDATE_LEAVE_DETAILS_COMMENT]: (state, { comment, isManager }) => ({
    ...state,
    leaveDetails: { ...state.leaveDetails, [isManager ? 'ManagerComments' : 'Comments']: comment },
    isCommentTyped: true,
  }),
  [FETCH_LEAVE_DETAILS.REQUEST]: { isFetchingLeaveDetails: true },
  // Leaves isCommentTyped alone, but a comment in the answer replaces the one in the store.
  // Whoever dispatches this has to leave out a comment that should not overwrite typed text.
  [FETCH_LEAVE_DETAILS.SUCCESS]: (state, action) => ({
    ...mergeDetails(state, action),
    isFetchingLeaveDetails: false,
  }),
  [FETCH_LEAVE_DETAILS.FAILURE]: { isFetchingLeaveDetails: false },

  [FETCH_LEAVE_APPROVALS_ATTACHMENT.REQUEST]: changeFile(() => ({ isLoading: true })),
  [FETCH_LEAVE_APPROVALS_ATTACHMENT.SUCCESS]: changeFile(({ uri }) => ({ uri, isLoading: false })),
  [FETCH_LEAVE_APPROVALS_ATTACHMENT.FAILURE]: changeFile(() => ({ isLoading: false })),

  [SET_LEAVE_REQUEST_PAYLOAD]: (state, { leaveRequestPayload }) => ({ ...state, leaveRequestPayload }),
  [CLEAR_LEAVE_REQUEST_PAYLOAD]: { leaveRequestPayload: {} },
  [SET_LEAVE_REQUEST_PROBLEMS]: (state, { leaveRequestProblems }) => ({ ...state, leaveRequestProblems }),
  [CLEAR_LEAVE_REQUEST_PROBLEMS]: { leaveRequestProblems: [] },
};

/**
 * No action type occurs in two of the tables, so the order of the spreads doesn't matter. A type
 * added twice would silently keep the later handler.
 */
export const approvalsReducer = injectReducer(initialState.approvalsReducer, {
  ...listHandlers,
  ...filterHandlers,
  ...detailsHandlers,
});
