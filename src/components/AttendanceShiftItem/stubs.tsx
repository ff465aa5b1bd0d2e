/*
 * Supplies the placeholders for two attendance lists, each joining a picture to its localised
 * title and message; neither takes props or checks anything, so the caller decides when a list is
 * empty.
 */
import { EmptyState } from '@/components/EmptyState';
import { useScreenTexts } from '@/localisation/l';

/** Nobody is missing. */
export function NoStartStub() {
  const { Attendance } = useScreenTexts();
  return (
    <EmptyState
      image="attendanceNoStart"
      title={Attendance.ttl_EmptyNoStart}
      message={Attendance.msg_EmptyNoStartDescription}
    />
  );
}

/** Nobody works without being planned. */
export function NonRosteredStub() {
  const { Attendance } = useScreenTexts();
  return (
    <EmptyState
      image="attendanceNonRostered"
      title={Attendance.ttl_EmptyNonRostered}
      message={Attendance.msg_EmptyNonRosteredDescription}
    />
  );
}
