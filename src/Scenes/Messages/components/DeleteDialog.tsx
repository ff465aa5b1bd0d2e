import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { Color, FontFamily } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface ConfirmDeleteModalProps {
  isVisible: boolean;
  message: string;
  onCancel: () => void;
  onConfirm: () => void;
}

export function ConfirmDeleteModal({ isVisible, message, onCancel, onConfirm }: ConfirmDeleteModalProps) {
  const { Messages } = useScreenTexts();
  return (
    <AlertModal
      visible={isVisible}
      nameIcon={Icon.mc.alertCircleOutline}
      iconColor={Color.red}
      textInModal={Messages.dlg_ConfirmDelete}
      titleStyles={title}
      additionalText={message}
      buttonProps={[
        { closeButtonText: Messages.btn_Cancel, isBordered: true, methodButton: onCancel },
        { closeButtonText: Messages.btn_ConfirmDelete, methodButton: onConfirm },
      ]}
      onRequestClose={onCancel}
    />
  );
}

interface DeleteSuccessModalProps {
  isVisible: boolean;
  message: string;
  onClose: () => void;
}

export function DeleteSuccessModal({ isVisible, message, onClose }: DeleteSuccessModalProps) {
  const { Messages } = useScreenTexts();
  const { colors } = useThemeColors();
  return (
    <AlertModal
      visible={isVisible}
      nameIcon={Icon.mc.checkCircleOutline}
      iconColor={colors.GREEN}
      textInModal={Messages.dlg_Success}
      titleStyles={title}
      additionalText={message}
      buttonProps={[{ closeButtonText: Messages.btn_GotIt, methodButton: onClose }]}
      onRequestClose={onClose}
    />
  );
}

const title = { fontFamily: FontFamily.bold };
