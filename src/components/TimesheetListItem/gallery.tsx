/*
 * Shows the card in four states: authorised work, work with another status and an attachment, paid
 * leave, and work without times. The third leaves out isLeaveType, which makes it leave.
 */
import type { GalleryEntry } from '@/components/Gallery/types';
import { TimesheetStatus } from '@/core/codes';

import { TimesheetListItem } from '.';

const day = { adjustedDateTimeStart: '2022-04-22T08:00:00', adjustedDateTimeEnd: '2022-04-22T14:00:00' };
/**
 * isLeaveType must be false here, or the card would ignore place and role.
 */
const work = { isLeaveType: false, location: 'Harbour Kitchen', department: 'Pastry', role: 'Baker' };

const Items = () => (
  <>
    <TimesheetListItem {...day} {...work} status={TimesheetStatus.authorised} />
    <TimesheetListItem {...day} {...work} status={1} hasAttachment />
    <TimesheetListItem {...day} shiftType="Paid" status={TimesheetStatus.authorised} hasAttachment />
    <TimesheetListItem {...work} adjustedDateTimeStart={null} adjustedDateTimeEnd={null} status={1} />
  </>
);

export default { title: 'Timesheet of the list', render: Items } satisfies GalleryEntry;
