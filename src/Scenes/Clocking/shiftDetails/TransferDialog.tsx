import { AlertModal } from '@/components/AlertModal';
import { useScreenTexts } from '@/localisation/l';

interface TransferDialogProps {
  /** The shift in words; null hides the dialog. */
  shift: string | null;
  onTransfer: () => unknown;
  /** Offers to change the shift first. */
  onEdit?: () => void;
  onClose: () => void;
}

/** Asks before the running shift ends for another one. */
export function TransferDialog({ shift, onTransfer, onEdit, onClose }: TransferDialogProps) {
  const { Clocking, Common } = useScreenTexts();
  const edit = onEdit && {
    closeButtonText: Common.btn_Edit,
    isBordered: true,
    methodButton: onEdit,
  };
  const transfer = { closeButtonText: Clocking.btn_Transfer, methodButton: onTransfer };
  return (
    <AlertModal
      visible={shift !== null}
      hasCloseIcon
      textInModal={`${Clocking.str_AboutToTransfer}:`}
      additionalText={shift}
      buttonProps={edit ? [edit, transfer] : [transfer]}
      onClose={onClose}
      onRequestClose={onClose}
    />
  );
}
