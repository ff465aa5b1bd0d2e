/*
 * Shows one or two comment fields, depending on whether the record has a comment of the manager's
 * own. Each change is reported at once through onChange, with a flag that tells which of the two
 * was typed, and the new text comes back through leaveDetails.
 */
import { StyleSheet } from 'react-native';

import { FormTextField, type FormTextFieldProps } from '@/components/FormTextField';
import type { LeaveDetailsRecord } from '@/core/state/approvals';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { isManagerCommentsSupported } from '../../selectors';

/**
 * The problems dialog on the details page uses it too, so a manager's comment has the same limit
 * in both places.
 */
export const COMMENT_LENGTH = 100;

interface LeaveCommentFieldsProps {
  leaveDetails: Partial<LeaveDetailsRecord>;
  onChange: (text: string, isManager?: boolean) => void;
}

/**
 * What the employee and the manager say. Where the service has one comment for both, the manager writes into the
 * employee's.
 */
export function LeaveCommentFields({ leaveDetails, onChange }: LeaveCommentFieldsProps) {
  const { AppCommon } = useScreenTexts();
  const { Comments, ManagerComments, IsProcessed } = leaveDetails;
  // Only undefined means one shared comment. A null or an empty string still counts as the
  // manager's own field, so the employee's becomes read-only.
  const hasOwn = isManagerCommentsSupported(leaveDetails);
  return (
    <>
      <CommentField
        testID="comments"
        value={Comments ?? ''}
        placeholder={hasOwn ? AppCommon.lbl_EmployeeComment : AppCommon.lbl_Comment}
        isReadOnly={hasOwn}
        onChange={(text) => onChange(text)}
      />
      {hasOwn && (
        <CommentField
          testID="manager-comments"
          value={ManagerComments ?? ''}
          placeholder={AppCommon.lbl_ManagerComment}
          isReadOnly={IsProcessed}
          onChange={(text) => onChange(text, true)}
        />
      )}
    </>
  );
}

/**
 * The fixed props follow the spread, so a caller can't override the length or the style.
 */
const CommentField = (props: FormTextFieldProps) => (
  <FormTextField {...props} isMultilined hideErrorField maxLength={COMMENT_LENGTH} style={styles.field} />
);

const styles = StyleSheet.create({ field: { borderBottomWidth: 1, borderColor: Color.border } });
