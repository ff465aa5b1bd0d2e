import type { LeaveApprovalsAction, LeaveApprovalsStatusTab } from '@/core/codes';
import { now, toDay } from '@/core/dates';

import type { AttachmentEntry, DayLists, MSSFilter, ServerProblem } from './records';

export interface LeaveApprovalEntry {
  LeaveRequestGuidKeys: string[];
  EmployeeGuidKey: string;
  EmployeeName: string;
  EmployeeCode: string;
  HasAvatar: boolean;
  ShiftType: string;
  StartTime: string;
  EndTime: string;
  /** "REQUESTED", "APPROVED", "DECLINED", "CANCELLED" ... */
  Action: string;
}

export interface LeaveDetailsRecord {
  EmployeeName: string;
  EmployeeCode: string;
  EmployeeGuidKey: string;
  HasAvatar: boolean;
  ShiftType: string;
  IsProcessed: boolean;
  DateTimeStart: string;
  DateTimeEnd: string;
  RequestDate: string;
  HoursRequested: number;
  LeaveBalance: string;
  RequestDetails: string;
  ApprovalDetails: string;
  Comments: string | null;
  /** Present, even as null, where managers have comments of their own. */
  ManagerComments: string | null;
  CancellationRequested: boolean;
  IsMultipleChoices: boolean;
  Attachments: AttachmentEntry[];
}

export interface LeaveConfirmPayload {
  LeaveRequestGuidKeys: string[];
  Action: LeaveApprovalsAction;
  /** Null where the manager has said nothing yet. */
  Comments: string | null;
}

/** Which requests a list holds. */
export interface LeaveRequestsQuery {
  isProcessed: boolean;
  /** From 1; left out for all months. */
  month?: number;
  year?: number;
  isFromDashboard: boolean;
}

export interface ApprovalsState {
  selectedDate: { month: number; year: number; dateString: string };
  /** 0 by month, 1 all. */
  showTab: number;
  statusTab: LeaveApprovalsStatusTab;
  attendanceList: Record<string, DayLists<never>>;
  isRefreshingLeaveRequests: boolean;
  isFetchingMoreLeaveRequests: boolean;
  isAllLeaveRequestsLoaded: boolean;
  /** There is nothing to show, or the next page didn't come. */
  hasLeaveRequestsError: boolean;
  /** What the first page that was asked for last is about. */
  askedQuery: LeaveRequestsQuery | null;
  /** What `leaveRequests` are about: they stay until others replace them. */
  shownQuery: LeaveRequestsQuery | null;
  isFetchingLeaveDetails: boolean;
  isProcessingLeaveRequest: boolean;
  isUsingDashboardFilters: boolean;
  leaveRequests: LeaveApprovalEntry[];
  leaveRequestProblems: ServerProblem[];
  filters: MSSFilter[];
  leaveDetails: Partial<LeaveDetailsRecord>;
  /** The manager has changed the comment of the open request. */
  isCommentTyped: boolean;
  /** The refused confirmation, kept to be sent again with answers. */
  leaveRequestPayload: Partial<LeaveConfirmPayload>;
}

export const initialApprovals = (): ApprovalsState => {
  const moment = now();
  const day = toDay(moment);
  return {
    selectedDate: { month: moment.month(), year: moment.year(), dateString: day },
    showTab: 0,
    statusTab: 0,
    attendanceList: { [day]: [[], [], []] },
    isRefreshingLeaveRequests: false,
    isFetchingMoreLeaveRequests: false,
    isAllLeaveRequestsLoaded: false,
    hasLeaveRequestsError: false,
    askedQuery: null,
    shownQuery: null,
    isFetchingLeaveDetails: false,
    isProcessingLeaveRequest: false,
    isUsingDashboardFilters: false,
    leaveRequests: [],
    leaveRequestProblems: [],
    filters: [],
    leaveDetails: {},
    isCommentTyped: false,
    leaveRequestPayload: {},
  };
};
