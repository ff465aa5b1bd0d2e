export interface BrowserSessionResult {
  type: 'success' | 'cancel';
  /** The redirect address with its query, on success. */
  url?: string;
}

export interface BrowserSession {
  /**
   * Opens a sign-in page over the app, without cookies of the system's browser, until it redirects. A phone whose
   * browser can't lie over apps shows it in the browser itself.
   */
  openAuth(url: string, redirectUrl: string): Promise<BrowserSessionResult>;
  /** Shows a page over the app. */
  open(url: string): Promise<void>;
  close(): void;
}
