import type { ReferenceItem } from '@/core/state/records';
import type {
  AllowanceEntry,
  DetailName,
  PayBreakdownEntry,
  TimesheetAttachmentEntry,
  TimesheetBreak,
  TimesheetEditorState,
  TimesheetSignatureEntry,
} from '@/core/state/timesheetEditor';

/**
 * A timesheet as the service keeps it. `DTA...` are the times that count; `DTStart` and `DTEnd` those that were
 * clocked. In a break it is the other way round to how the editor holds it: see where a timesheet is loaded.
 */
export interface TimesheetRecord {
  Employee: { Name: string; GuidKey: string };
  DTAStart: string | null;
  DTAEnd: string | null;
  DTStart: string | null;
  DTEnd: string | null;
  DateTimeStart?: string | null;
  DateTimeEnd?: string | null;
  Details: (Partial<Record<DetailName, ReferenceItem | null>> & { Comments?: string | null }) | null;
  IsLocked: boolean;
  IsPaid: boolean;
  IsAuthorised: boolean;
  AuthorisedBy?: string | null;
  ShiftRating?: number | null;
  Breaks: TimesheetBreak[] | null;
  Allowances: Omit<AllowanceEntry, 'id'>[] | null;
  Attachments: StoredAttachment[] | null;
  PayBreakdowns: PayBreakdownEntry[] | null;
  Signatures: TimesheetSignatureEntry[] | null;
}

type StoredAttachment = Pick<
  TimesheetAttachmentEntry,
  | 'TimesheetAttachmentGuidKey'
  | 'AttachmentTypeGuidKey'
  | 'AttachmentTypeName'
  | 'ContentGuidKey'
  | 'FileName'
>;

/** What is sent to create or change a timesheet. Lists that are left out stay as they are. */
export interface TimesheetPayload {
  EmployeeGuidKey: string | undefined;
  DTAStart: string | null;
  /** Null while the shift still runs. */
  DTAEnd: string | null;
  Details: { [K in `${DetailName}GuidKey`]?: string } & { Comments?: string | null };
  IsLocked: boolean;
  IsPaid: boolean;
  IsAuthorised: boolean;
  Breaks?: Pick<TimesheetBreak, 'TimesheetBreakGuidKey' | 'BreakStart' | 'BreakEnd' | 'IsPaid'>[];
  Allowances?: Omit<AllowanceEntry, 'id'>[];
  Attachments?: Pick<TimesheetAttachmentEntry, 'ContentGuidKey' | 'AttachmentTypeGuidKey' | 'FileName'>[];
}

/** Fields of the editor that a page fills in before it opens the editor. */
export type TimesheetEditorData = Partial<TimesheetEditorState>;

/** What the editor is opened for. */
export interface NewTimesheetPageProps {
  /** A timesheet that isn't stored yet. */
  isNew?: boolean;
  /** A stored timesheet, named by `timesheetId`. */
  isEditMode?: boolean;
  /** Only attachments and signatures may be changed. */
  isReadOnlyMode?: boolean;
  /** With `isNew`: the timesheet of a shift that was worked, from the data that the opener filled in. */
  isCreateExistingMode?: boolean;
  /** The form describes a shift to be offered to others; nothing is stored. */
  isReplaceMode?: boolean;
  timesheetId?: string | null;
  /** "YYYY-MM-DD" of a new timesheet; today when it is left out. */
  selectedDate?: string;
  /** Closes the editor. Given what the form holds. */
  onCreate?: (timesheet: TimesheetEditorState) => unknown;
  /** Called when the editor has closed itself after a save. */
  onSave?: (saved: { isAuthorised: boolean }) => unknown;
  onDelete?: () => unknown;
  /** Called when something wasn't done, as far as the app knows: lists say what the service holds. */
  onFailure?: () => unknown;
}
