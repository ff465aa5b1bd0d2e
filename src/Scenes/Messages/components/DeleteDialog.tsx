/*
 * Turns one modal into two dialogs: when onConfirm is given it asks a question with two buttons,
 * otherwise it reports success with one. In both, the message is passed as additional text, and a
 * close request from the modal runs onClose, just as the cancel or the acknowledging button does.
 */
import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { Color, FontFamily } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface DeleteDialogProps {
  isVisible: boolean;
  message: string;
  /** Without it the rows have gone already, and the dialog says so. */
  onConfirm?: () => void;
  onClose: () => void;
}

/** Asks before all rows are deleted, or tells that several were. */
export function DeleteDialog({ isVisible, message, onConfirm, onClose }: DeleteDialogProps) {
  const { Messages } = useScreenTexts();
  const { colors } = useThemeColors();
  // No visibility is kept here: isVisible belongs to the caller, so onConfirm has to lower it as
  // well as start the deletion.
  const content = onConfirm
    ? {
        nameIcon: Icon.mc.alertCircleOutline,
        iconColor: Color.red,
        textInModal: Messages.dlg_ConfirmDelete,
        buttonProps: [
          { closeButtonText: Messages.btn_Cancel, isBordered: true, methodButton: onClose },
          { closeButtonText: Messages.btn_ConfirmDelete, methodButton: onConfirm },
        ],
      }
    : {
        nameIcon: Icon.mc.checkCircleOutline,
        iconColor: colors.GREEN,
        textInModal: Messages.dlg_Success,
        buttonProps: [{ closeButtonText: Messages.btn_GotIt, methodButton: onClose }],
      };
  return (
    <AlertModal
      {...content}
      visible={isVisible}
      titleStyles={{ fontFamily: FontFamily.bold }}
      additionalText={message}
      onRequestClose={onClose}
    />
  );
}
