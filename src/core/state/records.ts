import type { FilterType } from '@/core/codes';

/** A record of the service whose fields a feature has not named yet. */
export type ServerRecord = Record<string, unknown>;

/** Display names of where somebody works. */
export interface LDR {
  Location?: string | null;
  Department?: string | null;
  Role?: string | null;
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
  /** Made on the phone; never sent. */
  guidKey: string;
  file: {
    guidKey: string;
    name: string;
    type: string;
    uri: string;
    isLoading: boolean;
    /** As the service gave it: that of a rare kind of file can't be told from its MIME type. */
    extension?: string;
  };
  type: { guidKey: string; name: string };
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
