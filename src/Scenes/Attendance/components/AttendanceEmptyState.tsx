/*
 * Picks what stands in for an empty list by its tab: two tabs have stubs of their own, while any
 * other number falls through to the general picture and text.
 */
import { NonRosteredStub, NoStartStub } from '@/components/AttendanceShiftItem/stubs';
import { EmptyState } from '@/components/EmptyState';
import { useScreenTexts } from '@/localisation/l';

import { TABS } from '../tabs';

/** What a tab says when it has nobody to show. */
export function AttendanceEmptyState({ tab }: { tab: number }) {
  const { Attendance } = useScreenTexts();
  switch (tab) {
    case TABS.NO_START:
      return <NoStartStub />;
    case TABS.NON_ROSTERED:
      return <NonRosteredStub />;
    default:
      return (
        <EmptyState
          image="attendanceAll"
          title={Attendance.ttl_EmptyAll}
          message={Attendance.msg_EmptyAllDescription}
        />
      );
  }
}
