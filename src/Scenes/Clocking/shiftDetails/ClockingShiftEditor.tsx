/*
 * Lets an employee choose the place of the next clock-in, without a shift type. Next puts the
 * selection into the store and then closes this page by its own route, without waiting for an
 * answer.
 */
import { useAppDispatch } from '@/core/hooks';
import type { ScreenProps } from '@/navigation/screenProps';

import type { ShiftDetails } from '../types';

import { changeDefaultShiftDetails } from './actions';
import { ClockingShiftDetailsForm } from './ClockingShiftDetailsForm';

/** Where the next clock-in counts. Nothing is sent before it. */
export function ClockingShiftEditor({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();

  const setDetails = (selection: ShiftDetails) => {
    dispatch(changeDefaultShiftDetails(selection));
    navigator.popPage(route);
  };

  return <ClockingShiftDetailsForm navigator={navigator} isShiftTypeAllowed={false} onSubmit={setDetails} />;
}
