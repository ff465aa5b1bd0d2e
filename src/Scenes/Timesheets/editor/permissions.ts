/*
 * Turns rights, role, page mode and the edited timesheet into yes-or-no flags for the form.
 * getPermissionInput first gathers these into one flat record, and each group of rules then
 * derives its flags from that record, without shared state or a fixed order of calls. The
 * signatures and the button for saving attachments build on the attachment rules, and breaks and
 * details share one condition, so a change there reaches both users of it.
 */
import type { RootState } from '@/core/state';
import type { AccessLevelPermissionsState } from '@/core/state/accessLevelPermissions';
import type { TimesheetEditorState } from '@/core/state/timesheetEditor';
import type { FeatureFlags } from '@/core/state/user';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';

/**
 * What of the timesheet editor shows and what takes input. Each rule reads one record; a flag that the record
 * lacks counts as false.
 */

type EditorMode = Pick<
  NewTimesheetPageProps,
  'isNew' | 'isEditMode' | 'isReadOnlyMode' | 'isCreateExistingMode' | 'isReplaceMode' | 'timesheetId'
>;

/**
 * Everything is optional, and what a gap means depends on the flag: a missing right denies, while
 * a missing circumstance such as isLocked restricts nothing. A record with just isEmployeeRole and
 * isNew therefore leaves the times editable but doesn't allow future ones.
 */
export type TimesheetEditorPermissionInput = Partial<
  AccessLevelPermissionsState &
    Pick<FeatureFlags, 'timesheetSignatureSupported' | 'allowDownloadTimesheetAttachmentSupported'> &
    Pick<TimesheetEditorState, 'employee' | 'isLocked' | 'selectedDetails' | 'DTStart' | 'DTEnd'>
> &
  EditorMode & {
    /**
     * A record with neither role gets nothing from granted, whatever rights it holds.
     */
    isManagerRole?: boolean;
    isEmployeeRole?: boolean;
    /** A stored timesheet that is authorised, also when only the switch has just been turned on. */
    isAuthorisedByDefault?: boolean;
    /** The shift is still being worked. */
    isActive?: boolean;
  };

type Input = TimesheetEditorPermissionInput;

/** One right for employees and one for managers, by the role that the person works in. */
const granted = (
  { isEmployeeRole, isManagerRole }: Input,
  asEmployee: boolean | undefined,
  asManager: boolean | undefined,
): boolean => Boolean((isEmployeeRole && asEmployee) || (isManagerRole && asManager));

export const getAttachmentPermissions = (input: Input) => {
  // Authorising closes both changing and adding. A lock or a running shift closes changing alone,
  // so something can still be added then.
  const isOpen = !input.isAuthorisedByDefault;
  return {
    isAttachmentsSectionVisible:
      granted(input, input.canUserViewAttachments, input.canManagerViewAttachments) &&
      !input.isReplaceMode &&
      input.employee?.EmployeeGuidKey !== undefined,
    isAttachmentEditable:
      granted(input, input.canUserEditAttachments, input.canManagerEditAttachments) &&
      isOpen &&
      !input.isActive &&
      !input.isLocked,
    isAttachmentAddable:
      granted(input, input.canUserAddAttachments, input.canManagerAddAttachments) && isOpen,
    isAttachmentDownloadable:
      granted(input, input.canUserDownloadAttachments, input.canManagerDownloadAttachments) &&
      Boolean(input.allowDownloadTimesheetAttachmentSupported),
  };
};

/** Signatures follow the attachments. */
export const getSignaturePermissions = (input: Input) => {
  // Just the section has conditions of its own: the feature has to be on and the timesheet needs
  // an id, and an empty id hides it like a missing one.
  const attachments = getAttachmentPermissions(input);
  return {
    isSignaturesSectionVisible:
      Boolean(input.timesheetSignatureSupported && input.timesheetId) &&
      attachments.isAttachmentsSectionVisible,
    isSignatureEditable: attachments.isAttachmentEditable,
    isSignatureAddable: attachments.isAttachmentAddable,
    isSignatureDownloadable: attachments.isAttachmentDownloadable,
  };
};

export const getDateTimePermissions = (input: Input) => {
  const { isEditMode, isEmployeeRole, isManagerRole, isNew, DTStart, DTEnd } = input;
  // Authorising is left out here on purpose of the rule below: it closes the days but not the
  // times.
  const isTimeEditable = !input.isReadOnlyMode && !input.isActive && !input.isLocked;
  // Null and undefined both count as not clocked, and both ends are needed. A start of 06:00 with
  // a null end is not clocked, so the day stays open even to an employee without the right to
  // change it.
  const isClocked = (DTStart ?? null) !== null && (DTEnd ?? null) !== null;
  const isDayFixed = isEmployeeRole && isEditMode && isClocked && !input.canEmployeeChangeTimesheetDate;
  const isDayEditable = isTimeEditable && !isDayFixed && !input.isAuthorisedByDefault;
  // The right to enter future shifts is asked of an employee with a new timesheet. Managers and
  // stored timesheets pass without it.
  return {
    isStartDayEditable: isDayEditable,
    isEndDayEditable: isDayEditable,
    isStartTimeEditable: isTimeEditable,
    isEndTimeEditable: isTimeEditable,
    isFutureAllowed: Boolean(isManagerRole || !isNew || input.canAddFutureTimesheet),
  };
};

/**
 * Seeing and changing are separate: an employee who makes a new timesheet sees the picker but
 * can't use it, because that takes the manager role.
 */
export const getEmployeePickerPermissions = (input: Input) => ({
  isEmployeePickerVisible: !input.isEditMode && !input.isReplaceMode,
  isEmployeePickerEditable:
    Boolean(input.isManagerRole) &&
    !input.isAuthorisedByDefault &&
    !input.isReadOnlyMode &&
    !input.isCreateExistingMode &&
    !input.isLocked,
});

/**
 * getDetailRow hides its own ShiftType row by this same flag, so a changed condition here moves
 * the shift type between the two rows.
 */
export const getShiftTypePermissions = ({ isCreateExistingMode, selectedDetails }: Input) => ({
  isShiftTypeVisible: Boolean(isCreateExistingMode && selectedDetails?.ShiftType),
});

/**
 * The disabled flags run the other way round: a missing right gives true. A lock disables the paid
 * and authorised switches but not its own, which goes by canChangeLock alone, so a person with
 * that right can still unlock. An authorised timesheet swaps the section for the standalone
 * switch. A read-only form does so too, except in replace mode, where it shows neither unless the
 * timesheet is authorised.
 */
export const getTogglePermissions = (input: Input) => ({
  isToggleSectionVisible:
    Boolean(input.isManagerRole) &&
    !input.isReplaceMode &&
    !input.isAuthorisedByDefault &&
    !input.isReadOnlyMode,
  isPaidToggleDisabled: Boolean(input.isLocked) || !input.canChangePaidFlagTimesheet,
  isLockedToggleDisabled: !input.canChangeLock,
  isAuthorisedToggleDisabled: Boolean(input.isLocked),
  isStandaloneAuthorisedToggleVisible: Boolean(
    input.isAuthorisedByDefault || (input.isReadOnlyMode && !input.isReplaceMode),
  ),
});

/**
 * The section hangs on a chosen Role, so another location, which empties the Role, hides it as
 * well. Authorising doesn't close the allowances, unlike the breaks.
 */
export const getAllowancePermissions = (input: Input) => ({
  isAllowancesSectionVisible: !input.isReplaceMode && Boolean(input.selectedDetails?.Role),
  isAllowanceEditable:
    !input.isReadOnlyMode &&
    granted(input, input.canEditAllowance, input.canEditAuthAllowance) &&
    !input.isActive &&
    !input.isLocked,
});

/**
 * Looks at circumstances alone and asks for no right or role, so employees and managers get the
 * same answer.
 */
const isOpenForChanges = (input: Input): boolean =>
  !input.isAuthorisedByDefault && !input.isReadOnlyMode && !input.isActive && !input.isLocked;

/**
 * The paid switch of a break goes by the right of the role and ignores locks and authorising, so
 * it can be enabled while isBreakEditable is false.
 */
export const getBreaksPermissions = (input: Input) => ({
  isBreakEditable: isOpenForChanges(input),
  isBreakAddable: isOpenForChanges(input),
  isBreakPaidToggleEnabled: granted(
    input,
    input.canEmployeeChangePaidFlagBreak,
    input.canManagerChangePaidFlagBreak,
  ),
});

/**
 * Comments have a condition of their own: they stay editable on a locked or authorised timesheet,
 * where the rest of the details is closed.
 */
export const getDetailsPermissions = (input: Input) => ({
  isDetailsSectionEditable: isOpenForChanges(input),
  isCommentEditable:
    !input.isActive &&
    !input.isReadOnlyMode &&
    granted(input, input.canEditComments, input.canManagerEditComments),
});

export const getControlsPermissions = (input: Input) => {
  const { isEditMode, isReadOnlyMode, isReplaceMode, isEmployeeRole } = input;
  // A lock stops employees from storing but not managers. isEditMode then decides between save and
  // delete on one side and create on the other, so these never show together.
  const canStore = !isReadOnlyMode && !isReplaceMode && !(isEmployeeRole && input.isLocked);
  return {
    isSaveButtonVisible: Boolean(isEditMode) && canStore,
    isDeleteButtonVisible: Boolean(isEditMode) && canStore,
    isCreateButtonVisible: !isEditMode && canStore,
    isFindEmployeesButtonVisible: Boolean(isReplaceMode),
    /** Everything else of the timesheet is read-only then. */
    isSaveAttachmentsButtonVisible:
      Boolean(isEmployeeRole && isReadOnlyMode) &&
      !input.isAuthorisedByDefault &&
      getAttachmentPermissions(input).isAttachmentsSectionVisible,
  };
};

/** What the rules go by, from the state and from what the page was opened for. */
export function getPermissionInput(
  { timesheetEditorReducer: editor, userReducer, accessLevelPermissionsReducer }: RootState,
  mode: EditorMode,
): TimesheetEditorPermissionInput {
  // The employee role is the plain opposite of this, so a gathered record has one role and granted
  // reads one of its two rights.
  const { isManagerRole } = userReducer;
  // Later fields win over the spread ones. The authorised switch and the running shift are ignored
  // for a new timesheet, so turning the switch on while filling in the form doesn't close its
  // fields. A stored one with an actual start of 06:00 and no actual end is active; without an
  // actual start it is not.
  return {
    ...accessLevelPermissionsReducer,
    ...mode,
    isManagerRole,
    isEmployeeRole: !isManagerRole,
    timesheetSignatureSupported: userReducer.timesheetSignatureSupported,
    allowDownloadTimesheetAttachmentSupported: userReducer.allowDownloadTimesheetAttachmentSupported,
    employee: editor.employee,
    isLocked: editor.isLocked,
    selectedDetails: editor.selectedDetails,
    DTStart: editor.DTStart,
    DTEnd: editor.DTEnd,
    isAuthorisedByDefault: !mode.isNew && editor.isAuthorised,
    isActive: !mode.isNew && Boolean(editor.actualStartTime) && !editor.actualEndTime,
  };
}
