/**
 * English texts for authorising timesheets and taking that back, with tabs for authorised and
 * unauthorised ones and no-shows. The message about missing information asks for an end time, the
 * same thing that btn_SetEndTime offers to set.
 */
export const TimesheetAuthorisation = {
  str_MinsBreak: 'mins break',
  tab_UnAuth: 'Unauthorised',
  btn_DeselectAll: 'Deselect all',
  tab_Auth: 'Authorised',
  btn_Authorise: 'Authorise',
  btn_SetEndTime: 'Set end time',
  ttl_Reason: 'Reason',
  tab_NoShows: 'No Shows',
  msg_TimesheetsMissingInformation:
    'One or more of the selected timesheets are missing information. Please ensure all timesheets have an end time to proceed.',
  msg_NoPermissionGenerateShift: 'You do not have permissions to generate shifts',
  ttl_TimesheetAuthorisation: 'Timesheet Authorisation',
  btn_Unauthorise: 'Unauthorise',
  btn_Generate: 'Generate',
  tab_Authorisation: 'Authorisation',
};
