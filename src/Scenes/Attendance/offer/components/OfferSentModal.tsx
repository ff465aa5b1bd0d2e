/*
 * Shows a success dialog with a green check mark and one OK button. The parent holds the
 * visibility: `onConfirm` runs for the button and `onClose` for a close request, and neither hides
 * the dialog by itself.
 */
import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { useScreenTexts } from '@/localisation/l';

interface OfferSentModalProps {
  isVisible: boolean;
  onConfirm: () => void;
  /** The phone's own back button. */
  onClose: () => void;
}

export function OfferSentModal({ isVisible, onConfirm, onClose }: OfferSentModalProps) {
  const { Common } = useScreenTexts();
  const { colors } = useThemeColors();
  return (
    <AlertModal
      visible={isVisible}
      nameIcon={Icon.ion.iosCheckmarkCircleOutline}
      iconColor={colors.GREEN}
      textInModal={`${Common.ttl_DlgSuccess}!`}
      buttonProps={[{ closeButtonText: Common.btn_OK, methodButton: onConfirm }]}
      onRequestClose={onClose}
    />
  );
}
