import type { ServerRecord } from './records';

export type Payslip = ServerRecord;

export interface PayslipsState {
  isRefreshing: boolean;
  isLoading: boolean;
  isAllPayslipsLoaded: boolean;
  gettingCertainPayslip: boolean;
  gotCertainPayslip: boolean;
  payslips: Payslip[];
  /** Path of the payslip downloaded last. */
  currentPayslip?: string;
}

export const initialPayslips = (): PayslipsState => ({
  isRefreshing: false,
  isLoading: false,
  isAllPayslipsLoaded: false,
  gettingCertainPayslip: false,
  gotCertainPayslip: false,
  payslips: [],
});
