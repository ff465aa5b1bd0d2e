/*
 * Builds rows for tests from one complete default, and imports the slices for their side effects.
 */
import '@/slices';

import type { TimesheetAuthRow } from '@/core/state/timesheetAuthorisation';

export const timesheet = (name: string, changes: Partial<TimesheetAuthRow> = {}): TimesheetAuthRow => ({
  EmployeeGuidKey: `key of ${name}`,
  EmployeeName: name,
  EmployeeCode: 'H-1',
  HasAvatar: false,
  NetHrs: 7.5,
  IsLocked: false,
  TimesheetGuidKey: name,
  DTAStart: '2024-03-05T09:00',
  DTAEnd: '2024-03-05T17:00',
  DTABreak: 30,
  ...changes,
});

/**
 * An explicit undefined overrides the default too, so the key moves to the roster item.
 */
export const noShow = (name: string) =>
  timesheet(name, {
    TimesheetGuidKey: undefined,
    RosterItemGuidKey: name,
    DTAStart: null,
    DTAEnd: null,
    DTABreak: undefined,
  });
