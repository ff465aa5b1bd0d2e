import type { FilterType } from '@/core/codes';

/** A record of the service whose fields a feature has not named yet. */
export type ServerRecord = Record<string, unknown>;

/** Display names of where somebody works. */
export interface LDR {
  Location?: string | null;
  Department?: string | null;
  Role?: string | null;
}

/** A shift that can still be taken: one that is offered, or one to bid for. */
export interface OpenShift {
  GuidKey: string;
  RosterBreakStart?: string | null;
  RosterBreakEnd?: string | null;
  LDR: LDR;
  Area?: string | null;
  Event?: string | null;
  Function?: string | null;
  Comments?: string | null;
}

/** A value of a reference list: a work detail, a title, a visa type. */
export interface ReferenceItem {
  GuidKey: string;
  Name: string;
  IsDefault?: boolean;
}

/** A question that the service wants answered before it accepts a save. */
export interface ServerProblem {
  Title?: string;
  Message: string;
  ProblemHash: string;
  Response: number | null;
  PossibleResponses: { Response: number; ResponseLabel: string }[];
}

/** An attachment of a leave request, with the state of its file. */
export interface AttachmentEntry {
  /** Made on the device; names the entry in every callback. */
  guidKey: string;
  /** Empty until a type is chosen. */
  type: { guidKey: string; name: string };
  file: {
    /** The service's key; empty until the file is stored. */
    guidKey: string;
    /** Empty means that there is no file. */
    name: string;
    /** MIME type */
    type: string;
    /** As the service gave it, for kinds whose MIME type doesn't tell it. */
    extension?: string;
    /** Where the file lies on the device; empty when it must first be fetched. */
    uri: string;
    /** On its way to or from the service. */
    isLoading: boolean;
  };
}

export interface MSSFilterValue {
  GuidKey: string;
  Name: string;
  IsDefault?: boolean;
}

/** One dimension by which a manager narrows a page; no active items narrow nothing. */
export interface MSSFilter {
  FilterItemGuidKey: string;
  Name: string;
  FilterType: FilterType;
  ParentFilterTypes?: FilterType[] | null;
  ActiveItems: MSSFilterValue[] | null;
}

export interface FilterEmployee {
  EmployeeGuidKey: string;
  EmployeeName: string;
  EmployeeCode: string;
  HasAvatar: boolean;
}

/** Counts of one day, for the week strip and the tab labels. */
export interface DaySummary {
  NoShows?: number;
  Unauthorised?: number;
  Authorised?: number;
  IsPublicHoliday?: boolean;
}

/** A page's lists of one day, by tab. */
export type DayLists<T> = [T[], T[], T[]];
