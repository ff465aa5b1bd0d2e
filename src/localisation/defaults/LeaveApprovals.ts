/**
 * English texts for approving or declining leave, with tabs for processed and unprocessed
 * requests. Keys may share a wording: str_Approvals and tab_Approvals do.
 */
export const LeaveApprovals = {
  btn_Approve: 'Approve',
  str_Approvals: 'Approvals',
  ttl_ApprovalDetails: 'Approval Details',
  tab_Unprocessed: 'Unprocessed',
  tab_Processed: 'Processed',
  ttl_LeaveDetails: 'Leave details',
  str_ShowByMonth: 'Show by month',
  tab_Approvals: 'Approvals',
  ttl_Approvals: 'Leave Approvals',
  str_ShowAll: 'Show All',
  btn_Decline: 'Decline',
  lbl_ManagerComments: 'Manager Comments:',
};
