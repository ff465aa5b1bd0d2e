/*
 * Turns the nested tree of rights into the flat boolean flags that the screens ask, and hands them
 * to the store. `toPermissions` starts from the defaults and goes through `sources`, where a
 * dotted path or a function says where the value of a flag stands; only a real boolean replaces a
 * default. `setPermissions` dispatches the result and can store the raw tree on the device, while
 * `resetPermissions` removes that copy and returns the action that brings the defaults back.
 */
import { actionTypes } from '@/core/actionTypes';
import { initialState } from '@/core/state';
import type { AccessLevelPermissionsState, Permission } from '@/core/state/accessLevelPermissions';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';

/** The rights of a person in a company, as the central service sends them: records in records, any part may be missing. */
export type PermissionTree = Record<string, unknown>;

type Node = Record<string, unknown>;

/**
 * The null check is needed because `typeof null` is 'object' as well.
 */
const isNode = (value: unknown): value is Node => typeof value === 'object' && value !== null;

/**
 * Goes down one member for each part between the dots and gives undefined as soon as a step is not
 * an object, so a missing branch can't throw. In `{ Online: { ViewPayslip: true } }` the path
 * 'Online.ViewPayslip.Value' meets `true` before its last step and ends as undefined.
 */
const read = (tree: unknown, path: string): unknown =>
  path.split('.').reduce<unknown>((node, member) => (isNode(node) ? node[member] : undefined), tree);

/** A member that was sent counts as there, whatever it holds. */
const has = (node: unknown, member: string): node is Node => isNode(node) && member in node;

/**
 * The right comes either plain or in a node: `AllowOffer: true` and `AllowOffer: { Value: true }`
 * both give true. A node without `Value` is returned whole, and `toPermissions` then passes over
 * it because it is no boolean.
 */
export const getSendOfferPermission = (absenceManager: unknown): unknown => {
  const allowOffer = read(absenceManager, 'AllowOffer');
  return has(allowOffer, 'Value') ? allowOffer.Value : allowOffer;
};

/**
 * The place is chosen once for the whole node, not for each right in it. If the timesheet has
 * `AllowAttachments: { AllowAdd: false }`, an `AllowDownload` under `EditTimesheet` is no longer
 * looked at and that flag keeps its default.
 */
export const getUserAttachmentsPermissions = (online: unknown): unknown => {
  const timesheet = read(online, 'ViewTimesheet');
  return has(timesheet, 'AllowAttachments')
    ? timesheet.AllowAttachments
    : read(timesheet, 'EditTimesheet.AllowAttachments');
};

/**
 * Falls back to the manager's right only when the employee's node lacks the member. A null there
 * counts as sent, so null is returned and the flag keeps its default, even if the manager's right
 * is false.
 */
export const getEmployeePaidBreakChangePermission = (online: unknown): unknown => {
  const edit = read(online, 'ViewTimesheet.EditTimesheet');
  return has(edit, 'ChangePaidFlagBreak')
    ? edit.ChangePaidFlagBreak
    : read(online, 'ViewTimesheetAuthorisation.AllowEdit.ChangePaidFlagBreak');
};

/**
 * Beginnings of paths that many flags share. The templates below add the dot themselves, so these
 * must not end in one.
 */
const own = 'Online.ViewTimesheet';
const auth = 'Online.ViewTimesheetAuthorisation';
const fields = 'Online.General.ViewFields';
const personal = 'Online.ViewPersonalInfo.EditPersonalInfo';

/**
 * A path from the root of the tree, or a function for a right that can stand in more than one
 * place or shape.
 */
type Source = string | ((tree: PermissionTree) => unknown);

/**
 * Waits for the tree before it picks the node, so the four attachment flags of the employee come
 * from the same place.
 */
const attachments =
  (member: string): Source =>
  (tree) =>
    read(getUserAttachmentsPermissions(tree.Online), member);

/** Where each flag stands in the tree. `canClockInNonRostered` and `canChangeAvailability` have no place there. */
const sources: Partial<Record<Permission, Source>> = {
  canViewLeaveAuthorisation: 'Online.ViewLeaveAuthorisation',
  canViewNoticeBoard: 'Online.ViewNoticeBoard',
  canViewPayslips: 'Online.ViewPayslip.Value',
  canReplyMessages: 'Online.ViewMessages.SendMessages.Reply',
  canViewShiftBidding: 'Online.ViewShiftBidding.Value',
  canViewPersonalInfo: 'Online.ViewPersonalInfo.Value',
  canViewLeaveAndAvailability: 'Online.ViewAvailability.Value',
  canMakeAvailabilityChanges: 'Online.ViewAvailability.ViewDailyAvailability',
  canViewRecurringAvailability: 'Online.ViewAvailability.ViewRecurringAvailability',
  canViewAttendanceInfo: 'Online.ViewAttendanceInfo.Value',
  canChangeAttendanceInfoDateFilter: 'Online.ViewAttendanceInfo.AllowChangeDateFilter',
  canUseGeolocation: 'Online.ViewTimesheetClocking.EnableGeolocation.Value',
  shouldUseGeolocation: 'Online.ViewTimesheetClocking.EnableGeolocation.ForceGeolocation',

  canViewTimesheets: `${own}.Value`,
  canAddTimesheet: `${own}.AddTimesheet.Value`,
  canAddFutureTimesheet: `${own}.AddTimesheet.AllowInTheFuture`,
  canEditTimesheet: `${own}.EditTimesheet.Value`,
  canEditAllowance: `${own}.EditTimesheet.ModifyAdhocAllowances.Value`,
  canEditComments: `${own}.EditTimesheet.EditComments.Value`,
  shouldNotUnauthoriseTimesheetOnEdit: `${own}.EditTimesheet.UnauthModifyOverride`,
  canEmployeeAuthoriseSelf: `${own}.EditTimesheet.AuthoriseSelf`,
  canEmployeeChangeTimesheetDate: `${own}.EditTimesheet.ChangeDate`,
  canEmployeeChangePaidFlagBreak: (tree) => getEmployeePaidBreakChangePermission(tree.Online),
  canUserViewAttachments: attachments('Value'),
  canUserAddAttachments: attachments('AllowAdd'),
  canUserEditAttachments: attachments('AllowEdit'),
  canUserDownloadAttachments: attachments('AllowDownload'),

  canViewTimesheetAuthorization: `${auth}.Value`,
  canChangeTimesheetAuthorizationDateFilter: `${auth}.AllowChangeDateFilter`,
  canEditTimesheetAuthorisation: `${auth}.AllowEdit.Value`,
  canManagerAuthoriseSelf: `${auth}.AllowEdit.AuthoriseSelf`,
  canAddAuthShift: `${auth}.AllowEdit.AddShifts`,
  canChangePaidFlagTimesheet: `${auth}.AllowEdit.ChangePaidFlagTimeSheet`,
  canManagerChangePaidFlagBreak: `${auth}.AllowEdit.ChangePaidFlagBreak`,
  canChangeLock: `${auth}.AllowEdit.ChangeLock`,
  shouldNotManagerUnauthoriseTimesheetOnEdit: `${auth}.AllowEdit.UnauthModifyOverride`,
  canManagerEditComments: `${auth}.AllowEdit.EditComments.Value`,
  canEditAuthAllowance: `${auth}.AllowEdit.ModifyAdhocAllowances.Value`,
  canManagerViewAttachments: `${auth}.AllowEdit.AllowAttachments.Value`,
  canManagerAddAttachments: `${auth}.AllowEdit.AllowAttachments.AllowAdd`,
  canManagerEditAttachments: `${auth}.AllowEdit.AllowAttachments.AllowEdit`,
  canManagerDownloadAttachments: `${auth}.AllowEdit.AllowAttachments.AllowDownload`,

  canViewRosterEndTimes: 'Online.General.ViewRosterEndTimes',
  canViewCommentsField: `${fields}.ViewComments`,
  canViewLocationField: `${fields}.ViewLocation.Value`,
  canEditLocationField: `${fields}.ViewLocation.Edit`,
  canViewDepartmentField: `${fields}.ViewDepartment.Value`,
  canEditDepartmentField: `${fields}.ViewDepartment.Edit`,
  canViewRoleField: `${fields}.ViewRole.Value`,
  canEditRoleField: `${fields}.ViewRole.Edit`,
  canViewShiftTypeField: `${fields}.ViewShiftType.Value`,
  canEditShiftTypeField: `${fields}.ViewShiftType.Edit`,
  canViewAreaField: `${fields}.ViewArea.Value`,
  canEditAreaField: `${fields}.ViewArea.Edit`,
  canViewEventField: `${fields}.ViewEvent.Value`,
  canEditEventField: `${fields}.ViewEvent.Edit`,
  canViewFunctionField: `${fields}.ViewFunction.Value`,
  canEditFunctionField: `${fields}.ViewFunction.Edit`,
  canViewPeriodField: `${fields}.ViewPeriod.Value`,
  canEditPeriodField: `${fields}.ViewPeriod.Edit`,

  canEditPassportDetails: `${personal}.EditPassportDetails`,
  canEditVisaDetails: `${personal}.EditVisaDetails.Value`,
  canEditContactDetails: `${personal}.EditContactDetails`,
  canEditPersonalDetails: `${personal}.EditPersonalDetails`,
  canEditBankDetails: `${personal}.EditBankDetails`,
  canEditAddressDetails: `${personal}.EditAddressDetails`,
  canEditEmergencyDetails: `${personal}.EditEmergencyDetails`,

  canSendOffer: (tree) => getSendOfferPermission(tree.AbsenceManager),
  canMakeLeaveRequests: 'AvailabilityMap.AllowLeaveRequests.Value',
  canRequestCancellationForApprovedLeave:
    'AvailabilityMap.AllowLeaveRequests.CanRequestCancellationForApprovedLeave',
  canClockOutWithoutComment: 'MobileApp.AllowClockOutWithoutComment',
  canClockIn: 'MobileApp.AllowTimesheetClocking.Value',
  canTransferShifts: 'Kiosk.AllowTransfers',
  canUnauthoriseOrDeleteLeaveInThePast:
    'AvailabilityAuth.AllowAuthorisation.AllowUnauthorise.UnauthoriseOrDeleteLeaveInThePast',
};

/**
 * Takes the names from the defaults and not from `sources`, so that the flags without a place in
 * the tree become true as well.
 */
export const getFullAccessPermissions = (): AccessLevelPermissionsState =>
  Object.fromEntries(
    Object.keys(initialState.accessLevelPermissionsReducer).map((flag) => [flag, true]),
  ) as AccessLevelPermissionsState;

/** What the screens ask, from what the service sends. Whatever the tree leaves open keeps its default. */
export const toPermissions = (tree?: PermissionTree | null): AccessLevelPermissionsState => {
  // A missing tree and `{}` mean full access, while a tree with at least one key is read flag by
  // flag. So `{ Online: null }` gives the defaults and not every right.
  if (!tree || Object.keys(tree).length === 0) {
    return getFullAccessPermissions();
  }
  // A copy, because the loop writes into it and the initial state is shared with the reducer.
  const permissions = { ...initialState.accessLevelPermissionsReducer };
  for (const [flag, source] of Object.entries(sources) as [Permission, Source][]) {
    const value = typeof source === 'string' ? read(tree, source) : source(tree);
    // A strict test, so that null, a text such as 'true' or a whole node leaves the default alone.
    // A false is a boolean and does replace a default of true.
    if (typeof value === 'boolean') {
      permissions[flag] = value;
    }
  }
  return permissions;
};

/**
 * The flags are dispatched before the write begins, so the screens don't wait for the storage; the
 * promise does when `persist` is set. What is stored is the tree and not the flags, so a stored
 * copy has to pass through `toPermissions` again.
 */
export const setPermissions =
  (tree?: PermissionTree | null, persist = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch({ type: actionTypes.SET_ACCESS_LEVEL_PERMISSIONS, payload: toPermissions(tree) });
    if (persist) {
      // `JSON.stringify(undefined)` would give no text at all. A missing tree is therefore stored
      // as `{}`, which `toPermissions` reads in the same way.
      await CustomStorage.setItem(CustomStorage.accessLevelPermissions, JSON.stringify(tree ?? {}));
    }
  };

/**
 * The removal starts when this is called, even before the returned action is dispatched, and
 * nobody waits for it.
 */
export const resetPermissions = () => {
  void CustomStorage.removeItem(CustomStorage.accessLevelPermissions);
  return { type: actionTypes.RESET_ACCESS_LEVEL_PERMISSIONS };
};
