/*
 * Brings the clocking page and the three pages for shift details together, keyed by component
 * name.
 */
import { ClockingPage } from './ClockingPage';
import { ClockingShiftEditor } from './shiftDetails/ClockingShiftEditor';
import { ShiftDetails } from './shiftDetails/ShiftDetails';
import { ShiftTransferEditor } from './shiftDetails/ShiftTransferEditor';

export const screens = { ClockingPage, ClockingShiftEditor, ShiftDetails, ShiftTransferEditor };
