/*
 * Draws a leave request from top to bottom: the employee with a status badge, the fields, the
 * comments and the attachments. It holds no state. The record comes in as a prop, and typed
 * comments and requests for a file go out through the two callbacks. Whether the request is
 * processed decides both the badge and the last field. An empty list of attachments ends in null,
 * because a bare 0 can't be rendered outside a Text in React Native.
 */
import { StyleSheet, View } from 'react-native';

import { AttachmentsList } from '@/components/AttachmentsList';
import { DisplayField } from '@/components/DisplayField';
import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { StringExt } from '@/core/helpers/StringExt';
import { parseDate } from '@/core/sharedFunctions';
import type { LeaveDetailsRecord } from '@/core/state/approvals';
import { Color, Radius, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { LeaveCommentFields } from './LeaveCommentFields';

interface LeaveProps {
  /**
   * Partial, because the store holds an empty object after a reset. Each part below has to cope
   * with a field that is undefined.
   */
  leaveDetails: Partial<LeaveDetailsRecord>;
}

interface LeaveBodyProps extends LeaveProps {
  /**
   * Without isManager the text belongs to the employee's comment, or to the one that both share.
   */
  onChangeComment: (text: string, isManager?: boolean) => void;
  /**
   * The parameters keep the order in which AttachmentsList passes them, and the page spreads them
   * unchanged into its action.
   */
  onFetchAttachment: (guidKey: string, contentKey: string, name: string, mime: string) => unknown;
}

/** All that is known of a leave request. One that is processed says what became of it. */
export const LeaveBody = ({ leaveDetails, onChangeComment, onFetchAttachment }: LeaveBodyProps) => (
  <>
    <LeaveEmployeeHeader leaveDetails={leaveDetails} />
    <LeaveFieldList leaveDetails={leaveDetails} />
    <LeaveCommentFields leaveDetails={leaveDetails} onChange={onChangeComment} />
    {leaveDetails.Attachments?.length ? (
      <AttachmentsList
        canOpen
        attachments={leaveDetails.Attachments}
        onFetch={onFetchAttachment}
        rootStyle={styles.attachments}
      />
    ) : null}
  </>
);

function LeaveEmployeeHeader({ leaveDetails }: LeaveProps) {
  const { EmployeeName = '', EmployeeCode = '', EmployeeGuidKey, HasAvatar } = leaveDetails;
  // The first word of the details serves as the status: 'Approved by Ann' gives 'Approved'. An
  // open request gives an empty string and missing details give undefined, and neither draws a
  // badge.
  const status = leaveDetails.IsProcessed ? leaveDetails.ApprovalDetails?.split(' ')[0] : '';
  return (
    <View style={styles.header}>
      <EmployeeAvatar employee={{ EmployeeName, EmployeeGuidKey, HasAvatar }} style={styles.avatar} />
      <View style={styles.who}>
        <Text isBold style={styles.centred}>
          {StringExt.withDetail(EmployeeName, EmployeeCode)}
        </Text>
        {status ? <Status text={status} /> : null}
      </View>
    </View>
  );
}

function Status({ text }: { text: string }) {
  // The match is exact and depends on case. Whatever other word the service begins with gets the
  // red badge and the cross.
  const isApproved = text === 'Approved';
  return (
    <View testID="status" style={[styles.status, isApproved && styles.approved]}>
      <Icon name={isApproved ? Icon.ion.mdCheckmark : Icon.ion.mdClose} size={15} color={Color.white} />
      <Text variant="caption" isBold color={Color.white}>
        {text}
      </Text>
    </View>
  );
}

function LeaveFieldList({ leaveDetails: leave }: LeaveProps) {
  // Hours are shown with two decimals, so 7.5 becomes 7.50, and missing hours stay undefined. The
  // last field changes with the state: a processed request shows its date, as the badge already
  // tells the outcome, and an open one shows the approval details in full.
  const { Common, LeaveApprovals, LeaveRequest } = useScreenTexts();
  return (
    <View style={styles.fields}>
      <DisplayField title={Common.lbl_ShiftType} value={leave.ShiftType} />
      <DisplayField
        title={Common.lbl_Date}
        value={`${parseDate(leave.DateTimeStart)} - ${parseDate(leave.DateTimeEnd)}`}
      />
      <DisplayField title={LeaveRequest.lbl_LeaveBalance} value={leave.LeaveBalance} />
      <DisplayField title={LeaveRequest.lbl_HoursRequested} value={leave.HoursRequested?.toFixed(2)} />
      <DisplayField title={LeaveRequest.ttl_RequestDetails} value={leave.RequestDetails} />
      {leave.IsProcessed ? (
        <DisplayField title={LeaveRequest.lbl_RequestDate} value={parseDate(leave.RequestDate)} />
      ) : (
        <DisplayField title={LeaveApprovals.ttl_ApprovalDetails} value={leave.ApprovalDetails} />
      )}
    </View>
  );
}

/**
 * Half of it is the corner radius, 27.5 for 55, which makes the square a circle.
 */
const AVATAR = 55;

/**
 * The approved style stands after status in the badge's style array, so its green wins over the
 * red that status sets.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Space.size2x },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  who: { flexShrink: 1, alignItems: 'center', gap: Space.size0_5x },
  centred: { textAlign: 'center' },
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size0_5x,
    paddingHorizontal: Space.size1x,
    paddingVertical: Space.size0_25x,
    borderRadius: Radius.round,
    backgroundColor: Color.red,
  },
  approved: { backgroundColor: Color.green },
  fields: { borderTopWidth: 1, borderColor: Color.lightGrey },
  attachments: { gap: Space.size2x },
});
