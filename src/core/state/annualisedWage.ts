/**
 * Holds the annualised wage figures: a summary of totals, and breakdowns that add timesheets to
 * the same totals. Fetching the summary and confirming the hours have separate flags, so either
 * can change without the other.
 */
export interface AnnualWageTimesheetEntry {
  period: string;
  type: string;
  /** As the service sends it. */
  status: number;
  LDR: string;
  breaks: string[];
}

export interface AnnualWageTotals {
  period: string;
  workHours: number;
  leaveHours: number;
}

export interface AnnualWageBreakdownEntry extends AnnualWageTotals {
  /** By the label of the day. */
  timesheets: Record<string, AnnualWageTimesheetEntry[]>;
}

export interface AnnualisedWageState {
  companyName: string | null;
  /**
   * Starts as an empty object, so any figure may be undefined.
   */
  summary: Partial<AnnualWageTotals>;
  breakdowns: AnnualWageBreakdownEntry[];
  isFetchingSummary: boolean;
  hasFetchingSummaryError: boolean;
  isConfirmingHours: boolean;
  hasConfirmedHours: boolean;
}

export const initialAnnualisedWage = (): AnnualisedWageState => ({
  companyName: null,
  summary: {},
  breakdowns: [],
  isFetchingSummary: false,
  hasFetchingSummaryError: false,
  isConfirmingHours: false,
  hasConfirmedHours: false,
});
