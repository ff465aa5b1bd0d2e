import { useState } from 'react';

import { AlertModal } from '@/components/AlertModal';
import { setErrorSettings } from '@/core/alert';
import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch } from '@/core/hooks';
import type { ClockingStatusRecord } from '@/core/state/clocking';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { getShiftTransferStats, transferShift } from '../actions';
import { withClockingGeolocation, type WithClockingGeolocation } from '../geolocation';
import type { ShiftDetails } from '../types';

import { ClockingShiftDetailsForm } from './ClockingShiftDetailsForm';

export interface ShiftTransferEditorData {
  /** Receives the clocking status after the transfer. */
  onDone?: (status: ClockingStatusRecord) => void;
}

type Props = ScreenProps<ShiftTransferEditorData> & WithClockingGeolocation;

/** Ends the running shift and goes on with other work details, once the employee has confirmed them. */
function Editor({ navigator, route, getCoordinates }: Props) {
  const dispatch = useAppDispatch();
  const { Clocking } = useScreenTexts();
  const [isLoading, setLoading] = useState(false);
  const [toConfirm, setToConfirm] = useState<ShiftDetails | null>(null);
  const visit = useLatest();

  const resetModal = () => setToConfirm(null);

  const transfer = async (userInput: ShiftDetails) => {
    const isOpen = visit.ask();
    resetModal();
    setLoading(true);
    try {
      const coordinates = await getCoordinates();
      // Whoever leaves before anything was sent has changed their mind, or is in another company by now.
      if (!isOpen()) return;
      const status = await dispatch(transferShift({ userInput, isEdited: true, coordinates }));
      if (isOpen()) {
        route.data?.onDone?.(status);
        navigator.popPage(route);
      }
    } catch (error) {
      dispatch(setErrorSettings(error));
    } finally {
      setLoading(false);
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
