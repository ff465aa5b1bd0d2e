export type Metadata = Record<string, unknown>;

export interface ReportUser {
  id?: string;
  email?: string;
  name?: string;
}

/** A report on its way out. */
export interface ReportEvent {
  errorClass: string;
  errorMessage: string;
  /** What was reported, as it was thrown. */
  originalError: unknown;
  setGroupingHash(hash: string): void;
  addMetadata(section: string, values: Metadata): void;
}

export interface ErrorClientSettings {
  /** Without a key nothing is recorded or sent. */
  apiKey: string;
  /** Full address that takes the reports, in place of the service's own. */
  address?: string;
  appVersion: string;
  releaseStage: string;
  user: ReportUser;
  /** Runs for every event, also for unhandled errors, before the one given to `notify`. */
  onEvent: (event: ReportEvent) => void;
}

export interface ErrorClient {
  start(settings: ErrorClientSettings): void;
  notify(error: unknown, onEvent?: (event: ReportEvent) => void): void;
  leaveBreadcrumb(message: string, metadata?: Metadata, type?: string): void;
  getUser(): ReportUser;
  setUser(user: ReportUser): void;
  addMetadata(section: string, values: Metadata): void;
  clearMetadata(section: string): void;
}
