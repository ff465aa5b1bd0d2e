/** Keys that screens read and only a company's own texts fill; each place of use brings its fallback. */
export interface CompanyKeys {
  /**
   * A section maps to the union of its key names, not to texts; a further key is one more member
   * of the union.
   */
  Common: 'lbl_Period';
  /**
   * Empty lists have their keys in pairs: ttl_EmptyLateStart goes with
   * msg_EmptyLateStartDescription.
   */
  Attendance:
    | 'lbl_MaxHours'
    | 'lbl_MinHours'
    | 'lbl_ThisPeriod'
    | 'msg_EmptyAllDescription'
    | 'msg_EmptyLateStartDescription'
    | 'msg_EmptyNoStartDescription'
    | 'msg_EmptyNonRosteredDescription'
    | 'str_Hours'
    | 'ttl_EmptyAll'
    | 'ttl_EmptyLateStart'
    | 'ttl_EmptyNoStart'
    | 'ttl_EmptyNonRostered';
  /**
   * str_CancellationRequested stands under LeaveRequest too. Keys belong to their section, so a
   * change to one leaves the other as it is.
   */
  Calendar: 'str_CancellationRequested' | 'str_NonAttended';
  Clocking: 'msg_DisableMockLocation' | 'msg_MockLocationNotPermitted';
  Dashboard: 'lbl_Finished';
  /**
   * One pair for each of the built-in tabs, tab_Processed and tab_Unprocessed.
   */
  LeaveApprovals:
    | 'msg_EmptyProcessedDescription'
    | 'msg_EmptyUnprocessedDescription'
    | 'ttl_EmptyProcessed'
    | 'ttl_EmptyUnprocessed';
  LeaveRequest: 'msg_CancellationSubmitted' | 'str_CancellationRequested' | 'ttl_CancellationSubmitted';
  /**
   * Chats and notifications have their own questions and success messages for deleting, but share
   * the buttons and the dialog keys.
   */
  Messages:
    | 'btn_Cancel'
    | 'btn_ConfirmDelete'
    | 'btn_Delete'
    | 'btn_DeleteAll'
    | 'btn_GotIt'
    | 'btn_Read'
    | 'btn_ReadAll'
    | 'btn_Select'
    | 'btn_SendMessage'
    | 'dlg_ConfirmDelete'
    | 'dlg_Success'
    | 'msg_ConfirmDeleteChats'
    | 'msg_ConfirmDeleteNotifications'
    | 'msg_DeleteChatsSuccess'
    | 'msg_DeleteNotificationsSuccess'
    | 'msg_EmptyMessagesDescription'
    | 'msg_EmptyNotificationsDescription'
    | 'ttl_EmptyMessages'
    | 'ttl_EmptyNotifications';
  /**
   * One pair each for bids and offers, like the built-in tabs.
   */
  OffersAndBids:
    'msg_EmptyBidsDescription' | 'msg_EmptyOffersDescription' | 'ttl_EmptyBids' | 'ttl_EmptyOffers';
  Onboarding: 'lbl_FundBankAccountName';
  /**
   * The search tips are numbered from 0, so three tips end at _2; a fourth would need its own key
   * here.
   */
  AppCommon:
    | 'btn_Retry'
    | 'btn_UploadFile'
    | 'lbl_Attachment'
    | 'msg_EmptySearchResultsDescription'
    | 'msg_EmptySearchResultsTip_0'
    | 'msg_EmptySearchResultsTip_1'
    | 'msg_EmptySearchResultsTip_2'
    | 'msg_YouAreOffline'
    | 'str_Units'
    | 'str_Withheld'
    | 'ttl_ConnectToInternet'
    | 'ttl_EmptySearchResults';
  Settings: 'msg_PushNotificationsNote';
  /**
   * The pairs spell out Authorised and Unauthorised, while the built-in tabs are tab_Auth and
   * tab_UnAuth: one name can't be derived from the other.
   */
  TimesheetAuthorisation:
    | 'msg_EmptyAuthorisedDescription'
    | 'msg_EmptyNoShowsDescription'
    | 'msg_EmptyUnauthorisedDescription'
    | 'ttl_EmptyAuthorised'
    | 'ttl_EmptyNoShows'
    | 'ttl_EmptyUnauthorised';
  Noticeboard:
    'msg_EmptyActiveDescription' | 'msg_EmptyPastDescription' | 'ttl_EmptyActive' | 'ttl_EmptyPast';
  /**
   * A key apart from the built-in ttl_Reccommendation, which doesn't fill it.
   */
  NPS: 'ttl_ReccommendationEmployee';
  /**
   * This section, AnnualWage, FlexPay and NextApp are empty in the built-in dictionaries, so the
   * keys listed here are all they have.
   */
  Timesheets:
    'btn_FlexPay' | 'btn_WithdrawEarnings' | 'msg_EmptyTimesheetsDescription' | 'ttl_EmptyTimesheets';
  AnnualWage:
    | 'btn_ConfirmHours'
    | 'lbl_Break'
    | 'lbl_HoursWorked'
    | 'lbl_Leave'
    | 'lbl_Period'
    | 'lbl_Summary'
    | 'msg_ConfirmHours'
    | 'msg_ConfirmHoursGeneral'
    | 'msg_InaccurateRecord'
    | 'str_HoursShort'
    | 'ttl_ConfirmHours';
  /**
   * The body is split over five keys, msg_Body0 to msg_Body4, as it is in NextApp.
   */
  FlexPay:
    | 'btn_Accept'
    | 'btn_Close'
    | 'btn_Decline'
    | 'msg_Body0'
    | 'msg_Body1'
    | 'msg_Body2'
    | 'msg_Body3'
    | 'msg_Body4'
    | 'msg_Feedback'
    | 'msg_Title';
  NextApp: 'btn_GoBack' | 'msg_Body0' | 'msg_Body1' | 'msg_Body2' | 'msg_Body3' | 'msg_Body4' | 'ttl_Header';
}
