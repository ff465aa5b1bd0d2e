export interface AnnualWageRow {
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

export interface AnnualWageBreakdown extends AnnualWageTotals {
  /** By the label of the day. */
  timesheets: Record<string, AnnualWageRow[]>;
}

export interface AnnualisedWageState {
  companyName: string | null;
  summary: Partial<AnnualWageTotals>;
  breakdowns: AnnualWageBreakdown[];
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
