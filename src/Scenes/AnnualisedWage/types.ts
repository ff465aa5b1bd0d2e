import type { LDR } from '@/core/state/records';

interface Span {
  StartTime: string;
  EndTime: string;
}

/** What is worked and taken as leave in a period. */
export interface PeriodHours {
  Period: { StartDate: string; EndDate: string } | null;
  WorkHrs: number;
  LeaveHrs: number;
}

export interface AnnualWageTimesheet {
  /** The day that it is listed under. */
  StartDate: string;
  /** Leave need have none. */
  Hours: Span | null;
  ShiftTypeName: string;
  ShiftTypeStatus: number;
  LDR: LDR | null;
  Breaks: Span[] | null;
}

/** The hours behind an annual wage that an employee is asked to confirm, as the service sends them. */
export interface AnnualWageSummary extends PeriodHours {
  CompanyName: string | null;
  Breakdowns: (PeriodHours & { Timesheets: AnnualWageTimesheet[] | null })[] | null;
}
