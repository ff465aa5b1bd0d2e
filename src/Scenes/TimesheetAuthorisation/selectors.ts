import type { ListState } from '@/components/ListPage';
import { TimesheetType } from '@/core/codes';
import type { TimesheetAuthorisationState, TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';

type State = TimesheetAuthorisationState;

const none: TimesheetAuthRow[] = [];

/** The rows of the chosen day and the open tab. */
export const getOpenRows = ({ timesheetAuthShifts, chosenDay, activeScreen }: State): TimesheetAuthRow[] =>
  timesheetAuthShifts[chosenDay]?.[activeScreen] ?? none;

/** What a change of the row names: the planned shift to which nobody came, or the timesheet. */
export const getShiftKey = (
  { RosterItemGuidKey, TimesheetGuidKey }: TimesheetAuthRow,
  tab: TimesheetType,
): string => (tab === TimesheetType.noShow ? RosterItemGuidKey : TimesheetGuidKey) ?? '';

/** Of the list that shows, which has so many rows. */
export function getListState(
  { gettingTimesheetAuthByDate, hasTimesheetAuthError }: State,
  rows: number,
): ListState {
  if (rows > 0) {
    return 'ready';
  }
  if (gettingTimesheetAuthByDate) {
    return 'loading';
  }
  return hasTimesheetAuthError ? 'error' : 'empty';
}
