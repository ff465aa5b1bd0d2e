/*
 * Holds the rules of the shift details form: which fields are open, what a choice empties and
 * where the choices for a field come from. `getConfig` derives the state of the fields from the
 * details and the context, and `choose` relies on it to tell which dependent details may be
 * emptied. `getChoices` turns the same details into the keys for a lookup. Nothing is stored here,
 * and a choice that changes something yields a new object.
 */
import {
  getAreas,
  getDepartments,
  getEvents,
  getFunctions,
  getLocations,
  getRoles,
  getShiftTypes,
} from '@/core/common/actions';
import { LeaveTypeFilter } from '@/core/codes';
import type { AccessLevelPermissionsState } from '@/core/state/accessLevelPermissions';
import type { ReferenceItem } from '@/core/state/records';
import type { AppThunk } from '@/core/store';
import type { ScreenTexts } from '@/localisation/l';

import type { ShiftDetails } from '../types';

/** In the order in which the form shows them. */
export const detailNames: readonly DetailName[] = [
  'Location',
  'Department',
  'Role',
  'Area',
  'Event',
  'Function',
  'ShiftType',
];
/**
 * A detail added to `ShiftDetails` must also be added to the records of this type, or they don't
 * compile. `detailNames` is a plain array, so the compiler doesn't notice when it lacks one.
 */
export type DetailName = keyof ShiftDetails;

export const getLabels = ({ Common }: ScreenTexts): Record<DetailName, string> => ({
  Location: Common.lbl_Location,
  Department: Common.lbl_Department,
  Role: Common.lbl_Role,
  Area: Common.lbl_Area,
  Event: Common.lbl_Event,
  Function: Common.lbl_Function,
  ShiftType: Common.lbl_ShiftType,
});

export interface ShiftDetailsContext {
  can: AccessLevelPermissionsState;
  /**
   * While this is empty, Location and Role are read-only and ShiftType is disabled.
   */
  employeeKey: string;
  /** Empty while no shift runs. */
  timesheetKey: string;
  /** The day of the shift, as the service takes it. */
  date: string;
}

/**
 * The flags are independent. `choose` looks at `isReadOnly` alone, so a hidden or disabled detail
 * is emptied like a visible one.
 */
export interface ShiftDetailFieldConfig {
  isVisible: boolean;
  /** What it depends on is not chosen yet. */
  isDisabled: boolean;
  /** Not the employee's to change, so a choice above it leaves it as it is. */
  isReadOnly: boolean;
}

export function getConfig(
  { Location, Department, Event }: ShiftDetails,
  { can, employeeKey, timesheetKey }: Omit<ShiftDetailsContext, 'date'>,
): Record<DetailName, ShiftDetailFieldConfig> {
  // Role, Area and Event wait for both keys, while Function waits for an event and ShiftType for a
  // running shift.
  const hasPlace = Boolean(Location?.GuidKey && Department?.GuidKey);
  // Role is also read-only without a place, which matters to `choose`: with only a role and an
  // area chosen, a first location empties the area but leaves the role.
  return {
    Location: {
      isVisible: can.canViewLocationField,
      isDisabled: false,
      isReadOnly: !can.canEditLocationField || !employeeKey,
    },
    Department: {
      isVisible: can.canViewDepartmentField,
      isDisabled: !Location?.GuidKey,
      isReadOnly: !can.canEditDepartmentField,
    },
    Role: {
      isVisible: can.canViewRoleField,
      isDisabled: !hasPlace,
      isReadOnly: !can.canEditRoleField || !employeeKey || !Location?.GuidKey || !Department?.Name,
    },
    Area: {
      isVisible: can.canViewAreaField,
      isDisabled: !hasPlace,
      isReadOnly: !can.canEditAreaField,
    },
    Event: {
      isVisible: can.canViewEventField,
      isDisabled: !hasPlace || !timesheetKey,
      isReadOnly: !can.canEditEventField,
    },
    Function: {
      isVisible: can.canViewFunctionField,
      isDisabled: !Event?.GuidKey,
      isReadOnly: !can.canEditFunctionField,
    },
    ShiftType: {
      isVisible: can.canViewShiftTypeField,
      isDisabled: !employeeKey || !timesheetKey,
      isReadOnly: !can.canEditShiftTypeField,
    },
  };
}

/**
 * Function is missing because it follows the event, which `choose` handles by itself.
 */
const below: Partial<Record<DetailName, readonly DetailName[]>> = {
  Location: ['Department', 'Role', 'Area', 'Event'],
  Department: ['Role', 'Area', 'Event'],
};

/** The details after a choice, without those that belonged to the one before it. */
export function choose(
  details: ShiftDetails,
  name: DetailName,
  item: ReferenceItem,
  context: Omit<ShiftDetailsContext, 'date'>,
): ShiftDetails {
  const dependents = below[name];
  // Picking the same location or department again must not empty what was chosen below it. Other
  // details have no entry in `below` and skip this shortcut, so even the same event, picked again,
  // empties the function.
  if (dependents && details[name]?.GuidKey === item.GuidKey) {
    return details;
  }
  // The rules are read from the details before the choice, not from those after it.
  const config = getConfig(details, context);
  const emptied = (dependents ?? []).filter((dependent) => !config[dependent].isReadOnly);
  const next = { ...details, ...Object.fromEntries(emptied.map((each) => [each, null])), [name]: item };
  // The service takes a function with no other event than its own.
  const hasNewEvent = name === 'Event' || emptied.includes('Event');
  // The function goes even when it is read-only. When a new location leaves a read-only event in
  // place, the function stays with it.
  return hasNewEvent ? { ...next, Function: null } : next;
}

/** What the employee can choose from for a detail. */
export function getChoices(
  name: DetailName,
  { Location, Department, Event }: ShiftDetails,
  { employeeKey, timesheetKey, date }: Omit<ShiftDetailsContext, 'can'>,
): AppThunk<Promise<ReferenceItem[]>> {
  // A detail not chosen yet is passed on as an empty string.
  const locationKey = Location?.GuidKey ?? '';
  const departmentKey = Department?.GuidKey ?? '';
  switch (name) {
    case 'Location':
      return getLocations({ employeeKey });
    case 'Department':
      return getDepartments({ employeeKey, locationKey });
    case 'Role':
      return getRoles({ employeeKey, locationKey, departmentKey });
    case 'Area':
      return getAreas({ locationKey, departmentKey });
    case 'Event':
      // The lookup takes the timesheet, and `getConfig` disables Event while there is none.
      return getEvents({ locationKey, departmentKey, date, timesheetKey });
    case 'Function':
      return getFunctions({ eventKey: Event?.GuidKey ?? '', date });
    case 'ShiftType':
      return getShiftTypes({
        employeeKey,
        date,
        timesheetKey,
        leaveTypeFilterOption: LeaveTypeFilter.notLeaveTypes,
      });
  }
}
