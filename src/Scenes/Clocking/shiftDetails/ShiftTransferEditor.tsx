import { useState } from 'react';

import { AlertModal } from '@/components/AlertModal';
import { useAppDispatch } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { getShiftTransferStats, perform, transferShift } from '../actions';
import { withClockingGeolocation, type WithClockingGeolocation } from '../geolocation';
import type { ShiftDetails } from '../types';

import { ClockingShiftDetailsForm } from './ClockingShiftDetailsForm';

/** Ends the running shift and goes on with other work details, once the employee has confirmed them. */
function Editor({ navigator, route, getCoordinates }: ScreenProps & WithClockingGeolocation) {
  const dispatch = useAppDispatch();
  const { Clocking } = useScreenTexts();
  const [isLoading, setLoading] = useState(false);
  const [toConfirm, setToConfirm] = useState<ShiftDetails | null>(null);

  const resetModal = () => setToConfirm(null);

  const transfer = async (userInput: ShiftDetails) => {
    resetModal();
    setLoading(true);
    const status = await dispatch(
      perform(getCoordinates, (coordinates) =>
        dispatch(transferShift({ userInput, isEdited: true, coordinates })),
      ),
    );
    setLoading(false);
    if (status) {
      navigator.popPage(route);
    }
  };

  return (
    <>
      <ClockingShiftDetailsForm isShiftTypeAllowed isLoading={isLoading} onSubmit={setToConfirm} />
      <AlertModal
        visible={toConfirm !== null}
        hasCloseIcon
        textInModal={`${Clocking.str_AboutToTransfer || 'You are about to transfer to shift'}:`}
        additionalText={
          toConfirm && dispatch(getShiftTransferStats({ userInput: toConfirm, isEdited: true }))
        }
        buttonProps={[
          {
            closeButtonText: Clocking.btn_Transfer || 'Transfer',
            methodButton: () => toConfirm && transfer(toConfirm),
          },
        ]}
        onClose={resetModal}
        onRequestClose={resetModal}
      />
    </>
  );
}

export const ShiftTransferEditor = withClockingGeolocation(Editor);
