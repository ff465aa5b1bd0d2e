/**
 * Builds two trees of permission flags from one template, in which `isManager` fills the leaves
 * that differ between managers and staff. This helper adds a `View…` entry for each detail of a
 * shift, visible in any case and editable as told; the template asks for editable ones in both
 * trees. The trees are made once, when the module loads, and are shared by whoever imports them,
 * so they must not be changed in place.
 */
const details = (canEdit: boolean) =>
  Object.fromEntries(
    ['Location', 'Department', 'Role', 'ShiftType', 'Area', 'Event', 'Function', 'Period'].map((name) => [
      `View${name}`,
      { Value: true, Edit: canEdit },
    ]),
  );

/**
 * One object that sits in both trees, under the person's own timesheets and under authorisation.
 */
const attachments = { Value: true, AllowAdd: true, AllowEdit: true, AllowDownload: true };

/**
 * Some leaf names occur in two branches with different values: for a manager
 * `UnauthModifyOverride` is false below `EditTimesheet` but true below
 * `ViewTimesheetAuthorisation`. `AuthoriseSelf` is false in both places, even for managers.
 */
const tree = (isManager: boolean) => ({
  Online: {
    ViewLeaveAuthorisation: isManager,
    ViewNoticeBoard: true,
    ViewPayslip: { Value: true },
    ViewMessages: { SendMessages: { Reply: true } },
    ViewShiftBidding: { Value: true },
    ViewPersonalInfo: {
      Value: true,
      EditPersonalInfo: {
        EditPassportDetails: true,
        EditVisaDetails: { Value: true },
        EditContactDetails: true,
        EditPersonalDetails: true,
        EditBankDetails: true,
        EditAddressDetails: true,
        EditEmergencyDetails: true,
      },
    },
    ViewAvailability: { Value: true, ViewDailyAvailability: true, ViewRecurringAvailability: true },
    ViewAttendanceInfo: { Value: isManager, AllowChangeDateFilter: isManager },
    ViewTimesheetClocking: { EnableGeolocation: { Value: true, ForceGeolocation: false } },
    ViewTimesheet: {
      Value: true,
      AddTimesheet: { Value: true, AllowInTheFuture: false },
      EditTimesheet: {
        Value: true,
        ModifyAdhocAllowances: { Value: true },
        EditComments: { Value: true },
        UnauthModifyOverride: false,
        AuthoriseSelf: false,
        ChangeDate: true,
        ChangePaidFlagBreak: isManager,
      },
      AllowAttachments: attachments,
    },
    ViewTimesheetAuthorisation: {
      Value: isManager,
      AllowChangeDateFilter: isManager,
      AllowEdit: {
        Value: isManager,
        AuthoriseSelf: false,
        AddShifts: isManager,
        ChangePaidFlagTimeSheet: isManager,
        ChangePaidFlagBreak: isManager,
        ChangeLock: isManager,
        UnauthModifyOverride: isManager,
        EditComments: { Value: isManager },
        ModifyAdhocAllowances: { Value: isManager },
        AllowAttachments: attachments,
      },
    },
    General: {
      ViewRosterEndTimes: true,
      ViewFields: { ViewComments: true, ...details(true) },
    },
  },
  AbsenceManager: { AllowOffer: { Value: isManager } },
  AvailabilityMap: { AllowLeaveRequests: { Value: true, CanRequestCancellationForApprovedLeave: true } },
  MobileApp: { AllowClockOutWithoutComment: true, AllowTimesheetClocking: { Value: true } },
  Kiosk: { AllowTransfers: true },
  AvailabilityAuth: {
    AllowAuthorisation: { AllowUnauthorise: { UnauthoriseOrDeleteLeaveInThePast: isManager } },
  },
});

export const managerPermissions = tree(true);
export const staffPermissions = tree(false);
/**
 * Has no flags at all, unlike the manager's tree, which still contains some that are false.
 */
export const everythingAllowed = {};
