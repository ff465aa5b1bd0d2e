/*
 * Holds the dependencies between the details of a shift in one table and derives from it which
 * rows take input, what a choice empties and which options a lookup gets. A row opens once the
 * right, the editable section and the details it needs are there. A choice yields a partial record
 * that also empties what hung on the old value, and the next lookup takes its keys from the
 * selected details. The functions return new values and leave the state untouched.
 */
import { FilterType, LeaveTypeFilter } from '@/core/codes';
import { mergeDayTime } from '@/core/dates';
import type { RootState } from '@/core/state';
import type { ReferenceItem } from '@/core/state/records';
import type { DetailName, SelectedDetails, TimesheetEditorState } from '@/core/state/timesheetEditor';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';
import type { ScreenTexts } from '@/localisation/l';

import type { DetailValuesOptions } from './actions';
import { getDetailsPermissions, getPermissionInput, getShiftTypePermissions } from './permissions';
import { canChooseDetails, requiredDetails } from './validation';

interface Detail {
  filterType: FilterType;
  /** What has to be chosen before. */
  needs?: readonly DetailName[];
  /** What no longer fits after another choice. */
  empties?: readonly DetailName[];
}

const place: readonly DetailName[] = ['Location', 'Department'];

/**
 * The two lists work differently: needs names direct preconditions, while empties has to name the
 * whole chain, because choose doesn't follow it further. Location therefore lists Function,
 * although Function needs just Event; without that entry a new location would keep the function of
 * an emptied event. The order of the keys matters too, since detailNames is read from it.
 */
const details: Record<DetailName, Detail> = {
  Location: {
    filterType: FilterType.location,
    empties: ['Department', 'Role', 'Area', 'Event', 'Function'],
  },
  Department: {
    filterType: FilterType.department,
    needs: ['Location'],
    empties: ['Role', 'Area', 'Event', 'Function'],
  },
  Role: { filterType: FilterType.role, needs: place },
  Area: { filterType: FilterType.area, needs: place, empties: ['Function'] },
  Event: { filterType: FilterType.event, needs: place, empties: ['Function'] },
  Function: { filterType: FilterType.function, needs: ['Event'] },
  ShiftType: { filterType: FilterType.shiftType },
  Period: { filterType: FilterType.period },
};

/** In the order of the form. */
export const detailNames = Object.keys(details) as DetailName[];

type RequiredDetail = (typeof requiredDetails)[number];

/**
 * The list is widened to strings because includes would otherwise refuse a name that isn't known
 * to be in it. A caller's name is narrowed to the required ones when this returns true.
 */
export const isRequired = (name: string): name is RequiredDetail =>
  (requiredDetails as readonly string[]).includes(name);

export const getFilterType = (name: DetailName): FilterType => details[name].filterType;

/**
 * The key is put together from the name, so Role reads lbl_Role, and a new detail needs a text of
 * that pattern in Common.
 */
export const getDetailLabel = ({ Common }: Pick<ScreenTexts, 'Common'>, name: DetailName): string =>
  Common[`lbl_${name}`];

export interface DetailRow {
  value: string;
  isVisible: boolean;
  isEnabled: boolean;
}

/** How the row of a detail stands in the section of the work details. */
export function getDetailRow(state: RootState, mode: NewTimesheetPageProps, name: DetailName): DetailRow {
  const can = state.accessLevelPermissionsReducer;
  const { selectedDetails } = state.timesheetEditorReducer;
  const input = getPermissionInput(state, mode);
  // These two have no entry in needs, so canChooseDetails is what holds them back, for example
  // while there is no employee. Period has no such condition.
  const dependsOnShift = name === 'Location' || name === 'ShiftType';
  // Showing and taking input are judged separately: a ShiftType row that is hidden here can still
  // count as enabled.
  return {
    value: selectedDetails[name]?.Name ?? '',
    isVisible:
      can[`canView${name}Field`] &&
      // The form itself has a row for it then.
      !(name === 'ShiftType' && getShiftTypePermissions(input).isShiftTypeVisible),
    isEnabled:
      can[`canEdit${name}Field`] &&
      getDetailsPermissions(input).isDetailsSectionEditable &&
      (details[name].needs ?? []).every((needed) => selectedDetails[needed]) &&
      (!dependsOnShift || canChooseDetails(state)),
  };
}

/**
 * A filter type that no entry of the table has ends up as Period.
 */
export const getDetailName = (filterType: FilterType): DetailName =>
  detailNames.find((name) => details[name].filterType === filterType) ?? 'Period';

/** The details that a choice writes; null empties one. */
export function choose(name: DetailName, item: ReferenceItem, selected: SelectedDetails): SelectedDetails {
  // Keys are compared, not objects, so the same item loaded anew counts as unchanged. The empty
  // record means that nothing is to be written and the dependent details stay.
  if (selected[name]?.GuidKey === item.GuidKey) {
    return {};
  }
  // An emptied detail has to be an explicit null, since a field left out means no change. Choosing
  // an Area gives Function null plus the new Area and doesn't mention Event.
  const emptied = (details[name].empties ?? []).map((other) => [other, null]);
  return { ...Object.fromEntries(emptied), [name]: item };
}

/** What the values that can be chosen depend on. */
export function getValuesOptions(
  filterType: FilterType,
  { employee, selectedDetails, startDay, startTime }: TimesheetEditorState,
  { timesheetId, isCreateExistingMode }: Pick<NewTimesheetPageProps, 'timesheetId' | 'isCreateExistingMode'>,
): DetailValuesOptions {
  const employeeKey = employee.EmployeeGuidKey;
  // A detail that was not chosen yet and one that choose has emptied both give null here.
  const locationKey = selectedDetails.Location?.GuidKey ?? null;
  const departmentKey = selectedDetails.Department?.GuidKey ?? null;
  const date = mergeDayTime(startDay, startTime);
  const timesheetKey = timesheetId ?? '';
  // Each kind of value gets just the keys it depends on: areas go by location and department, so
  // another employee leaves their options as they were.
  switch (filterType) {
    case FilterType.location:
      return { employeeKey };
    case FilterType.department:
      return { employeeKey, locationKey };
    case FilterType.role:
      return { employeeKey, locationKey, departmentKey };
    case FilterType.area:
      return { locationKey, departmentKey };
    case FilterType.event:
      return { locationKey, departmentKey, date, timesheetKey };
    case FilterType.function:
      return { eventKey: selectedDetails.Event?.GuidKey ?? null, date };
    // A start day of 2024-02-29T00:00 with a start time of 22:00 gives 2024-02-29T22:00, but the
    // bare day when the timesheet is for a shift that was worked.
    case FilterType.shiftType:
      return {
        employeeKey,
        leaveTypeFilterOption: LeaveTypeFilter.all,
        timesheetKey,
        date: isCreateExistingMode ? startDay : date,
      };
    default:
      return {};
  }
}
