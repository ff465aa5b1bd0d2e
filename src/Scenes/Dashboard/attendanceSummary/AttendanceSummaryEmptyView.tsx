/*
 * Picks what to show for a section without shifts. Two of the sections have a stub of their own,
 * and late start is put together here from translated texts.
 */
import { NonRosteredStub, NoStartStub } from '@/components/AttendanceShiftItem/stubs';
import { EmptyState } from '@/components/EmptyState';
import { AttendanceSummarySection } from '@/core/codes';
import { useScreenTexts } from '@/localisation/l';

/** What a section says when nobody is in it. */
export function AttendanceSummaryEmptyView({ section }: { section: AttendanceSummarySection }) {
  const { Attendance } = useScreenTexts();
  switch (section) {
    case AttendanceSummarySection.nonRostered:
      return <NonRosteredStub />;
    case AttendanceSummarySection.lateStart:
      return (
        <EmptyState
          image="attendanceLateStart"
          title={Attendance.ttl_EmptyLateStart}
          message={Attendance.msg_EmptyLateStartDescription}
        />
      );
    // Serves `noStart`, and would also catch a section added later, which would then get this stub
    // without any complaint from the compiler.
    default:
      return <NoStartStub />;
  }
}
