/*
 * Holds the dialogs that close off an action on a leave request: sent, about to be deleted, and
 * cancellation submitted. The two that report success share one layout with a single OK button,
 * while the delete dialog asks first and has two ways out. The texts are filled from the leave in
 * the slice at render time, so the slice must still hold that request while a dialog is open.
 */
import { StyleSheet } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { DateTimeHelper } from '@/core/dates';
import { useAppSelector } from '@/core/hooks';
import { FontFamily } from '@/core/theme';
import { fill } from '@/localisation/fill';
import { l, useScreenTexts } from '@/localisation/l';

import { getSelectedShiftType } from '../selectors';

interface DoneModalProps {
  onPressOK: () => unknown;
}

/**
 * Always visible once rendered: the parent closes it by no longer rendering it, in answer to
 * onPressOK.
 */
function DoneModal({ title, text, onPressOK }: DoneModalProps & { title: string; text: string }) {
  const { Common } = useScreenTexts();
  const { colors } = useThemeColors();
  return (
    <AlertModal
      visible
      nameIcon={Icon.ion.iosCheckmarkCircleOutline}
      iconColor={colors.GREEN}
      textInModal={title}
      titleStyles={styles.title}
      additionalText={text}
      buttonProps={[{ closeButtonText: Common.btn_OK, methodButton: onPressOK }]}
    />
  );
}

export function LeaveRequestSentModal({ onPressOK }: DoneModalProps) {
  const { Common, LeaveRequest } = useScreenTexts();
  return (
    <DoneModal
      title={`${Common.ttl_DlgSuccess}!`}
      text={LeaveRequest.msg_LeaveRequestSent}
      onPressOK={onPressOK}
    />
  );
}

interface DeleteLeaveRequestModalProps {
  onConfirm: () => unknown;
  onCancel: () => void;
}

/**
 * onCancel serves both the cancel button and onRequestClose, so closing the dialog in another way
 * also counts as a refusal.
 */
export function DeleteLeaveRequestModal({ onConfirm, onCancel }: DeleteLeaveRequestModalProps) {
  const { AppCommon, Common, LeaveRequest } = useScreenTexts();
  const { startDate, endDate } = useAppSelector((state) => state.leaveRequestReducer);

  const getText = () => {
    const start = DateTimeHelper.formatDay(startDate, 'D MMM YYYY');
    const end = DateTimeHelper.formatDay(endDate, 'D MMM YYYY');
    // Compares the formatted days, not the stored values, so the time of day drops out. Leave from
    // 09:00 to 17:00 on 3 March gives the same text twice and gets the message for a single day.
    if (start === end) {
      return fill(LeaveRequest.msg_DeleteLeaveRequestFor, start);
    }
    // Companies bring one or the other.
    const { msg_DeleteLeaveRequestFromTo, msg_DeleteLeaveRequestFromTill } = l.LeaveRequest;
    // The first text that is not empty wins: the two read directly from l, then the one from
    // useScreenTexts. All take start before end.
    return fill(
      msg_DeleteLeaveRequestFromTo ||
        msg_DeleteLeaveRequestFromTill ||
        LeaveRequest.msg_DeleteLeaveRequestFromTo,
      start,
      end,
    );
  };

  return (
    <AlertModal
      visible
      textInModal={getText()}
      additionalText={LeaveRequest.dlg_ShouldProceed}
      buttonProps={[
        { closeButtonText: Common.btn_Cancel, isBordered: true, methodButton: onCancel },
        { closeButtonText: AppCommon.btn_Proceed, methodButton: onConfirm },
      ]}
      onRequestClose={onCancel}
    />
  );
}

export function CancellationSubmittedModal({ onPressOK }: DoneModalProps) {
  const { LeaveRequest } = useScreenTexts();
  const leave = useAppSelector((state) => state.leaveRequestReducer);
  const type = useAppSelector(getSelectedShiftType);
  // The order of the arguments has to match the placeholders of the message. The hours go in as
  // plain numbers, without formatHours, so 7.5 is not padded to 7.50.
  const text = fill(
    LeaveRequest.msg_CancellationSubmitted,
    DateTimeHelper.formatDay(leave.startDate, 'dddd D MMMM YYYY'),
    type?.Name,
    leave.requestedHours,
    leave.totalRequestedHours,
  );
  return <DoneModal title={LeaveRequest.ttl_CancellationSubmitted} text={text} onPressOK={onPressOK} />;
}

const styles = StyleSheet.create({ title: { fontFamily: FontFamily.bold, fontSize: 20 } });
