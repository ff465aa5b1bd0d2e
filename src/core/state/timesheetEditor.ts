import type { TimesheetRecord } from '@/core/timesheets/types';

import type { FilterEmployee, ReferenceItem } from './records';

export interface TimesheetBreak {
  TimesheetBreakGuidKey?: string;
  /** The times that are edited and saved; empty until chosen. */
  BreakStart: string | null;
  BreakEnd: string | null;
  /** The times as clocked, shown only. */
  DTABreakStart?: string | null;
  DTABreakEnd?: string | null;
  ActualDurationSeconds?: number | null;
  AdjustedDurationSeconds?: number | null;
  IsPaid?: boolean;
  /** Filled in from the employee's usual hours, and not changed since. */
  isUsual?: boolean;
}

export interface AllowanceType {
  AllowanceTypeGuidKey: string;
  AllowanceTypeName: string;
}

export interface AllowanceEntry {
  id: string;
  PayTypeGuidKey: string;
  PayTypeName: string;
  Quantity: number;
}

export interface TimesheetAttachmentType {
  AttachmentTypeGuidKey: string;
  AttachmentTypeName: string;
}

export interface TimesheetAttachmentEntry extends TimesheetAttachmentType {
  TimesheetAttachmentGuidKey: string;
  ContentGuidKey: string;
  FileName: string;
  isFileLoading: boolean;
  isFileLoaded: boolean;
  hasFileError: boolean;
  /** Absent on entries loaded with the timesheet. */
  isNew?: true;
}

export interface PayBreakdownEntry {
  PayType: string;
  Units: number | null;
  Cost: number | null;
}

export interface TimesheetSignatureEntry {
  GuidKey: string;
  ApproverName: string | null;
}

export interface ApproverSignature {
  guidKey: string | null;
  name: string;
  date: string;
  collector: string;
  base64: string | null;
  coordinates: { latitude: number | null; longitude: number | null };
  isLoading: boolean;
  isSaving: boolean;
  isViewingMode: boolean;
}

export type DetailName =
  'Location' | 'Department' | 'Role' | 'ShiftType' | 'Area' | 'Event' | 'Function' | 'Period';

export type SelectedDetails = Partial<Record<DetailName, ReferenceItem | null>>;

/** When an employee usually works on a day. */
export interface EmployeeDefaultHours {
  StartTime: string | null;
  EndTime: string | null;
  Break?: {
    StartActual?: string | null;
    StartAdjusted?: string | null;
    EndActual?: string | null;
    EndAdjusted?: string | null;
  } | null;
}

/** What is looked at before a timesheet is sent. */
export type TimesheetCheck =
  | 'Employee'
  | 'dates'
  | 'Location'
  | 'Department'
  | 'Role'
  | 'ShiftType'
  | 'breaks'
  | 'allowances'
  | 'attachments';

export interface TimesheetEditorState {
  timesheetId: string;
  /** The start is the date of `startDay` at the time of `startTime`; the end likewise. */
  startDay: string;
  startTime: string;
  endDay: string;
  endTime: string;
  timesheetDetailsSearchQuery: string;
  comment: string | null;
  employee: Partial<FilterEmployee>;
  selectedDetails: SelectedDetails;
  /** The last answer about the employee's usual hours. */
  defaultHours: Partial<EmployeeDefaultHours>;
  actualStartTime: string | null;
  actualEndTime: string | null;
  DTStart: string | null;
  DTEnd: string | null;
  shiftRating: number | null;
  isPaid: boolean;
  isLocked: boolean;
  isAuthorised: boolean;
  /** The stored timesheet as it was loaded. */
  record: TimesheetRecord | null;
  /** From the first check on, the form says what is wrong with it. */
  shouldShowWarnings: boolean;
  isLoadingDefaultDetails: boolean;
  isDetailsValuesListLoading: boolean;
  isAllowanceTypesListLoading: boolean;
  isAllowanceTypesListLoaded: boolean;
  isAttachmentTypeListLoading: boolean;
  isAttachmentTypeListLoaded: boolean;
  isCreateTimesheetLoading: boolean;
  isCreateTimesheetLoaded: boolean;
  hasCreateTimesheetError: boolean;
  isUpdateTimesheetLoading: boolean;
  isUpdateTimesheetLoaded: boolean;
  hasUpdateTimesheetError: boolean;
  isTimesheetDataLoading: boolean;
  isTimesheetDataLoaded: boolean;
  isFetchingTimesheetAttachment: boolean;
  /** What the last check refused and nobody has changed since, in the order of the form. */
  failedChecks: readonly TimesheetCheck[];
  detailsValues: ReferenceItem[];
  breaks: TimesheetBreak[];
  allowanceTypes: AllowanceType[];
  allowances: AllowanceEntry[];
  attachmentTypes: TimesheetAttachmentType[];
  attachments: TimesheetAttachmentEntry[];
  payBreakdown: PayBreakdownEntry[];
  signatures: TimesheetSignatureEntry[];
  signature: ApproverSignature;
  authorisedBy?: string | null;
}

export const initialSignature = (): ApproverSignature => ({
  guidKey: null,
  name: '',
  date: '',
  collector: '',
  base64: null,
  coordinates: { latitude: null, longitude: null },
  isLoading: false,
  isSaving: false,
  isViewingMode: false,
});

export const initialTimesheetEditor = (): TimesheetEditorState => ({
  timesheetId: '',
  startDay: '',
  startTime: '',
  endDay: '',
  endTime: '',
  timesheetDetailsSearchQuery: '',
  comment: '',
  employee: {},
  selectedDetails: {},
  defaultHours: {},
  actualStartTime: null,
  actualEndTime: null,
  DTStart: null,
  DTEnd: null,
  shiftRating: null,
  isPaid: true,
  isLocked: false,
  isAuthorised: false,
  record: null,
  shouldShowWarnings: false,
  isLoadingDefaultDetails: false,
  isDetailsValuesListLoading: false,
  isAllowanceTypesListLoading: false,
  isAllowanceTypesListLoaded: false,
  isAttachmentTypeListLoading: false,
  isAttachmentTypeListLoaded: false,
  isCreateTimesheetLoading: false,
  isCreateTimesheetLoaded: false,
  hasCreateTimesheetError: false,
  isUpdateTimesheetLoading: false,
  isUpdateTimesheetLoaded: false,
  hasUpdateTimesheetError: false,
  isTimesheetDataLoading: false,
  isTimesheetDataLoaded: false,
  isFetchingTimesheetAttachment: false,
  failedChecks: [],
  detailsValues: [],
  breaks: [],
  allowanceTypes: [],
  allowances: [],
  attachmentTypes: [],
  attachments: [],
  payBreakdown: [],
  signatures: [],
  signature: initialSignature(),
});
