import { withoutFormType } from './formHeaders';
import type { Http } from './http.types';

/** A page can't look at certificates: the browser checks them by its own rules, and the names are not used. */
export const http: Http = {
  async request(url, { method, headers, body, timeoutMs }) {
    const signal = timeoutMs ? AbortSignal.timeout(timeoutMs) : undefined;
    try {
      const response = await fetch(url, {
        method: method.toUpperCase(),
        headers,
        body,
        cache: 'no-store',
        credentials: 'omit',
        signal,
      });
      return { status: response.status, bodyString: await response.text() };
    } catch (error) {
      throw signal?.aborted ? new Error('The request timed out.') : error;
    }
  },
  plainFetch: (url, { method, headers, body }) =>
    fetch(url, {
      method: method.toUpperCase(),
      headers: withoutFormType(headers, body),
      body,
      credentials: 'omit',
    }),
};
