import { useEffect, useState } from 'react';

import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { ScreenProps } from '@/navigation/screenProps';

import { getPressed, isStatusKnown } from '../selectors';
import type { ShiftDetails } from '../types';

import { transferShift } from './actions';
import { ClockingShiftDetailsForm } from './ClockingShiftDetailsForm';
import { TransferDialog } from './TransferDialog';

/** Ends the running shift and goes on with other work details, once the employee has confirmed them. */
export function ShiftTransferEditor({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(getPressed) === 'transfer';
  const isKnown = useAppSelector(isStatusKnown);
  const [toConfirm, setToConfirm] = useState<ShiftDetails | null>(null);

  // As long as nobody can tell whether the shift was transferred, it must not be sent again from here.
  useEffect(() => {
    if (!isKnown) {
      navigator.popPage(route);
    }
  }, [isKnown, navigator, route]);

  const resetModal = () => setToConfirm(null);

  const transfer = async (details: ShiftDetails) => {
    resetModal();
    if (await dispatch(transferShift(details))) {
      navigator.popPage(route);
    }
  };

  return (
    <>
      <ClockingShiftDetailsForm
        navigator={navigator}
        isShiftTypeAllowed
        isLoading={isLoading}
        onSubmit={setToConfirm}
      />
      <TransferDialog shift={toConfirm} onTransfer={transfer} onClose={resetModal} />
    </>
  );
}
