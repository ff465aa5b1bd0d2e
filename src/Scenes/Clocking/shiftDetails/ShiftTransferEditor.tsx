import { useState } from 'react';

import { useAppDispatch } from '@/core/hooks';
import type { ScreenProps } from '@/navigation/screenProps';

import { withClockingGeolocation, type WithClockingGeolocation } from '../geolocation';
import { isStatusKnown } from '../selectors';
import { perform } from '../status';
import type { ShiftDetails } from '../types';

import { getShiftTransferStats, transferShift } from './actions';
import { ClockingShiftDetailsForm } from './ClockingShiftDetailsForm';
import { TransferDialog } from './TransferDialog';

/** Ends the running shift and goes on with other work details, once the employee has confirmed them. */
function Editor({ navigator, route, getCoordinates }: ScreenProps & WithClockingGeolocation) {
  const dispatch = useAppDispatch();
  const [isLoading, setLoading] = useState(false);
  const [toConfirm, setToConfirm] = useState<ShiftDetails | null>(null);

  const resetModal = () => setToConfirm(null);

  const transfer = async (userInput: ShiftDetails) => {
    resetModal();
    setLoading(true);
    const status = await dispatch(
      perform(getCoordinates, (coordinates) => transferShift({ userInput, isEdited: true, coordinates })),
    );
    setLoading(false);
    // As long as nobody can tell whether the shift was transferred, it must not be sent again from here.
    if (status || !dispatch((_dispatch, getState) => isStatusKnown(getState()))) {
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
      <TransferDialog
        shift={toConfirm && dispatch(getShiftTransferStats({ userInput: toConfirm, isEdited: true }))}
        onTransfer={() => toConfirm && transfer(toConfirm)}
        onClose={resetModal}
      />
    </>
  );
}

export const ShiftTransferEditor = withClockingGeolocation(Editor);
