import { HttpCode } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import {
  clearDataFromPath,
  clearGuidKeys,
  clearQuery,
  obfuscateRequest,
  obfuscateResponse,
} from '@/core/redaction';

/** A breadcrumb must never fail the request that it tells of. */
function attempt(step: () => void): void {
  try {
    step();
  } catch {}
}

function parseBody(body: unknown): unknown {
  try {
    return typeof body === 'string' ? JSON.parse(body) : body;
  } catch {
    return body;
  }
}

export const logRequestToCr = (options: { body?: unknown }, address: string, path: string): void =>
  attempt(() =>
    CrashReporter.trace(
      `Request to ${clearDataFromPath(path)}`,
      { url: clearQuery(clearGuidKeys(address)), body: obfuscateRequest(parseBody(options.body)) },
      'request',
    ),
  );

/** They show what a list is like. A copy of thousands would hold up the page that waits for them. */
const SHOWN_ENTRIES = 20;

export const logResponseToCr = (response: { data?: unknown } | undefined, path: string): void =>
  attempt(() =>
    CrashReporter.trace(
      `Response from ${clearQuery(path)}`,
      { data: obfuscateResponse(response?.data, SHOWN_ENTRIES) },
      'response',
    ),
  );

const REPORTED: readonly unknown[] = [undefined, HttpCode.badRequest, HttpCode.internalError];

export const logErrorToCr = (error: unknown): void =>
  attempt(() => {
    if (REPORTED.includes((error as { status?: number }).status)) {
      CrashReporter.notify(error);
    }
  });
