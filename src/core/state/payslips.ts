export interface Payslip {
  PayslipGuidKey: string;
  /** The first and the last day of the pay period. */
  DTPStart: string | null;
  DTPEnd: string | null;
}

export interface PayslipsState {
  isRefreshing: boolean;
  /** A further page is on its way. */
  isLoading: boolean;
  /** The last load of the list went wrong. */
  hasFailed: boolean;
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
  hasFailed: false,
  isAllPayslipsLoaded: false,
  gettingCertainPayslip: false,
  gotCertainPayslip: false,
  payslips: [],
});
