export interface DownloadOptions {
  method: string;
  headers?: Record<string, string>;
  body?: string;
  timeoutMs: number;
  /** Wanted name, already free of folders. A taken name gets a number: "plan (1).pdf". */
  name: string;
  /** The file is only to be opened now: it lies in the app's own cache, until the next such one takes its place. */
  isTemporary?: boolean;
}

export interface DownloadResult {
  status: number;
  /** Where the file is; absent unless a file came. */
  path?: string;
  /** What came instead of a file, at times with a status of success; absent when nothing did. */
  errorBody?: string;
}

export interface LocalFile {
  uri: string;
  name: string;
  type: string;
}

export interface Files {
  /** Saves only a successful answer. Rejects when no whole answer came in time. */
  download(url: string, options: DownloadOptions): Promise<DownloadResult>;
  /** Shows a stored file in the system's viewer; rejects when nothing can open it. */
  open(path: string, mime: string): Promise<void>;
  /** Adds a picked or captured file to an upload form. */
  appendToForm(form: FormData, field: string, file: LocalFile): Promise<void>;
}
