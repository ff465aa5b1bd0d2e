export interface PinnedRequestOptions {
  method: string;
  headers?: Record<string, string>;
  body?: string;
  /** Names of the certificates that the server's chain must contain one of; none or empty: no pinning. */
  certificates?: readonly string[];
  timeoutMs?: number;
}

export interface PinnedResponse {
  status: number;
  bodyString: string;
}

export interface PlainRequestOptions {
  method: string;
  headers?: Record<string, string>;
  body?: FormData | string;
}

export interface PlainResponse {
  status: number;
  text(): Promise<string>;
  json(): Promise<any>;
}

export interface Http {
  /**
   * Rejects with an `Error` when no answer came. Its message begins with "The request timed out" or "The
   * certificate for this server is invalid" (iOS, browser), or contains "SocketTimeoutException" or
   * "SSLHandshakeException" (Android), whatever the phone's language.
   */
  request(url: string, options: PinnedRequestOptions): Promise<PinnedResponse>;
  /** For uploads: neither pinned nor timed. The "Content-Type" of a form is left to the platform, for its boundary. */
  plainFetch(url: string, options: PlainRequestOptions): Promise<PlainResponse>;
}
