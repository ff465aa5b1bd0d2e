/*
 * Shows what a transfer would lead to and lets the employee confirm it, change it or close the
 * dialog. It keeps no state: the given shift is both what the text describes and what onTransfer
 * receives, and the opener hides the dialog by passing null.
 */
import { AlertModal } from '@/components/AlertModal';
import { useScreenTexts } from '@/localisation/l';

import { getShiftTransferStats } from './actions';

interface TransferDialogProps<Shift> {
  /** Null hides the dialog. */
  shift: Shift | null;
  onTransfer: (shift: Shift) => unknown;
  /** Offers to change the shift first. */
  onEdit?: () => void;
  onClose: () => void;
}

/** Asks before the running shift ends for another one. */
export function TransferDialog<Shift extends Parameters<typeof getShiftTransferStats>[0]>({
  shift,
  onTransfer,
  onEdit,
  onClose,
}: TransferDialogProps<Shift>) {
  const { Clocking, Common } = useScreenTexts();
  // Undefined without onEdit; the dialog then has Transfer as its one button.
  const edit = onEdit && {
    closeButtonText: Common.btn_Edit,
    isBordered: true,
    methodButton: onEdit,
  };
  const transfer = {
    closeButtonText: Clocking.btn_Transfer,
    // The buttons are built for a hidden dialog too, so a null shift must do nothing here.
    methodButton: () => shift && onTransfer(shift),
  };
  return (
    <AlertModal
      visible={shift !== null}
      hasCloseIcon
      textInModal={`${Clocking.str_AboutToTransfer}:`}
      additionalText={shift && getShiftTransferStats(shift)}
      buttonProps={edit ? [edit, transfer] : [transfer]}
      onClose={onClose}
      onRequestClose={onClose}
    />
  );
}
