import { actionTypes } from '@/core/actionTypes';
import type { LeaveApprovalsStatusTab, MssPageEnum } from '@/core/codes';
import type { AttendanceState } from '@/core/state/attendance';
import type { Conversation, MessageStatusUpdate } from '@/core/state/messages';
import type { FilterEmployee } from '@/core/state/records';
import type { AppThunk } from '@/core/store';

/**
 * Actions by which the bars, push notifications and other features steer a feature. They stand here because none of
 * these can import it; a feature takes its own from here.
 */

const { CALENDAR, EMPLOYEE_SEARCH, LEAVE_REQUEST, OFFERS, TIMESHEET_AUTHORISATION, TIMESHEET_EDITOR } =
  actionTypes;

/** True shows the month, false the agenda of the selected day. */
export const setCalendarView = (value: boolean) => ({ type: CALENDAR.SET_VIEW, value });

/** "YYYY-MM-DD" */
export const selectDay = (payload: string) => ({ type: CALENDAR.SELECT_DAY, payload });

export const scrollToCenter = (value: boolean) => ({ type: CALENDAR.SCROLL_TO_CENTER, value });

/** Chooses the leave request that the next visit of the calendar options page edits; null begins a new one. */
export const setGuidKey = (guidKey: string | null) => ({ type: LEAVE_REQUEST.SET_GUID_KEY, guidKey });

type Department = Pick<AttendanceState, 'departmentKey' | 'departmentName' | 'employeeCount'>;

/** Without a department it closes the open one. */
export const chooseDepartment = (
  payload: Department = { departmentKey: null, departmentName: '', employeeCount: 0 },
) => ({ type: actionTypes.CHOOSE_DEPARTMENT, payload });

/** Selects all that are loaded, or none when all were selected. */
export const selectAllAvailableEmployees = () => ({ type: actionTypes.SELECT_ALL_AVAILABLE_EMPLOYEES });

export const clearRosterDate = () => ({ type: actionTypes.CLEAR_ROSTER_DATE });

/** Without a mode it turns the selection of several rows over. */
export const changeMultiselectMode = (mode?: boolean) => ({
  type: TIMESHEET_AUTHORISATION.CHANGE_MULTISELECT_MODE,
  mode,
});

export const setTimesheetDetailsSearchQuery = (value: string) => ({
  type: TIMESHEET_EDITOR.SET_TIMESHEET_DETAILS_SEARCH_QUERY,
  value,
});

export const setFilteredEmployeePopFlag = (wasPop: boolean) => ({
  type: EMPLOYEE_SEARCH.SET_POP_FLAG,
  wasPop,
});

export const resetSearchEmployees = (pageEnumeration: MssPageEnum | null, employee?: FilterEmployee) => ({
  type: EMPLOYEE_SEARCH.RESET_SEARCH,
  data: employee ? [employee] : [],
  pageEnumeration,
});

export const setFilterByEmployee = (
  pageEnumeration: MssPageEnum | null,
  guidKey: string | null,
  isActiveFilterInPage: boolean,
  filterText = '',
) => ({
  type: EMPLOYEE_SEARCH.SET_FILTER_BY_EMPLOYEE,
  isActiveFilterInPage,
  filterText,
  pageEnumeration,
  guidKey,
});

/** Forgets the company of an onboarding, so that personal details are those of the signed-in person. */
export const clearEndpointUrl = () => ({ type: actionTypes.CLEAR_ENDPOINT_URL_ONBOARDING });

export const setOffersBadge = (badge = 0) => ({ type: OFFERS.SET_BADGE, badge });

export const setMessagesBadgeCount = (badge: number) => ({ type: actionTypes.SET_MESSAGES_BADGE, badge });

/** Takes in a conversation that a notification brought. */
export const addChatMessage =
  (chat: Conversation): AppThunk =>
  (dispatch, getState) => {
    const { route } = getState().routerReducer;
    const isActiveChat = route?.title === 'Dialog' && route.data?.chatGuidKey === chat.GuidKey;
    dispatch({ type: actionTypes.ADD_CHAT_MESSAGE, payload: { isActiveChat, chat } });
  };

export const addNotificationMessage = (data: Conversation) => ({
  type: actionTypes.ADD_NOTIFICATION_MESSAGE,
  data,
});

export const updateChatMessageStatus = (data: MessageStatusUpdate) => ({
  type: actionTypes.UPDATE_CHAT_MESSAGE_STATUS,
  data,
});

export const resetLeaveDetails = () => ({ type: actionTypes.RESET_LEAVE_DETAILS });

/** 0 by month, 1 all. */
export const setShowTab = (tab: number) => ({ type: actionTypes.SET_LEAVE_REQUESTS_SHOW_TAB, tab });

export const setStatusTab = (tab: LeaveApprovalsStatusTab) => ({
  type: actionTypes.SET_LEAVE_REQUEST_STATUS_TAB,
  tab,
});
