/*
 * Gathers the two annual wage pages under their component names.
 */
import { AnnualWageConfirmHours } from './AnnualWageConfirmHours';
import { AnnualWageFullBreakdown } from './AnnualWageFullBreakdown';

export const screens = { AnnualWageConfirmHours, AnnualWageFullBreakdown };
