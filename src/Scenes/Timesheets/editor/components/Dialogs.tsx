/*
 * Holds the two alerts of the editor: the question before a delete and the message after a
 * timesheet is created. Which one is open is decided by the single dialog value in the controls,
 * so the two can't be visible together. Nothing is stored here; each button runs a callback from
 * the same controls.
 */
import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { useAppSelector } from '@/core/hooks';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';

import type { Controls } from '../useControls';

/**
 * In the delete alert only the confirm button runs remove; cancelling and dismissing both just
 * close it.
 */
export function Dialogs({ dialog, closeDialog, remove, offerShift, returnToAttendance }: Controls) {
  const { Common, TimesheetEditor } = useScreenTexts();
  const { colors } = useThemeColors();
  // Read from the live editor state, so the employee has to stay there while the success message
  // is open.
  const name = useAppSelector((state) => state.timesheetEditorReducer.employee.EmployeeName);
  return (
    <>
      <AlertModal
        visible={dialog === 'delete'}
        hasVerticalControls
        textInModal={TimesheetEditor.dlg_ConfirmTimesheetDelete}
        buttonProps={[
          { closeButtonText: Common.btn_Confirm, methodButton: remove },
          { closeButtonText: Common.btn_Cancel, methodButton: closeDialog, isBordered: true },
        ]}
        onRequestClose={closeDialog}
      />
      <AlertModal
        visible={dialog === 'created'}
        hasVerticalControls
        nameIcon={Icon.ion.iosCheckmarkCircleOutline}
        iconColor={colors.GREEN}
        textInModal={`${Common.ttl_DlgSuccess}!`}
        additionalText={`${fill(TimesheetEditor.msg_CreatedTimesheetFor, name)} ${TimesheetEditor.dlg_OfferShiftSomeoneElse}`}
        buttonProps={[
          { closeButtonText: TimesheetEditor.btn_NoDone, methodButton: returnToAttendance },
          { closeButtonText: TimesheetEditor.btn_YesProceedOffer, methodButton: offerShift },
        ]}
        // Back on the form, a second press would create the timesheet again.
        onRequestClose={returnToAttendance}
      />
    </>
  );
}
