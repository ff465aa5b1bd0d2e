import { isRequestFailure } from '@/core/api/errors';
import { config } from '@/core/config';
import { Device } from '@/core/device';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { obfuscateRequest, obfuscateResponse } from '@/core/redaction';
import { getCurrentInstance, getFullName, isLoggedIn } from '@/core/session';
import type { AppThunk } from '@/core/store';
import { errorClient } from '@/platform/errorClient';
import type { Metadata, ReportEvent } from '@/platform/errorClient.types';

const SERVER_ERROR = 'Internal Server Error. Please contact administrator.';

/** The message without numbers and times, so that errors that differ only in them are reported as one. */
export function removeDynamicData(message?: string | null): string {
  if (message?.startsWith(SERVER_ERROR)) {
    return SERVER_ERROR;
  }
  return (message ?? '')
    .split(' ')
    .map((piece) => (/^(\d\d:\d\d\.?|0x.*|\d+)$/s.test(piece) ? '' : piece))
    .join(' ');
}

function prepareEvent(event: ReportEvent): void {
  event.setGroupingHash(`${event.errorClass} ${removeDynamicData(event.errorMessage)}`);
  const error = event.originalError;
  const data = ObjectExt.isObject(error) ? error.data : undefined;
  event.addMetadata('metadata', toSection(data));
}

/** Sections are records; a list or a text from the server gets a name. */
function toSection(value: unknown): Metadata {
  const redacted = obfuscateResponse(value);
  if (ObjectExt.isObject(redacted)) {
    return redacted;
  }
  return redacted === undefined || redacted === null ? {} : { data: redacted };
}

/** Keeps the report's user in step with the session. After a sign-out the last person stays. */
export const setCurrentUser = (): AppThunk => (_dispatch, getState) => {
  const state = getState();
  if (isLoggedIn(state)) {
    const { email, guidKey } = state.userReducer;
    const { name, kwVersion } = getCurrentInstance(state);
    errorClient.setUser({ id: guidKey ?? undefined, email, name: getFullName(state) });
    errorClient.addMetadata('instance', { name, kwVersion });
  } else if (!errorClient.getUser().email) {
    errorClient.setUser({ id: Device.uniqueId });
    errorClient.clearMetadata('instance');
  }
};

/** The app's one way to the error-reporting service. */
export const CrashReporter = {
  start(): void {
    errorClient.start({
      apiKey: config.errorReporting.key,
      address: config.errorReporting.url,
      appVersion: config.appVersion,
      releaseStage: __DEV__ ? 'development' : 'production',
      user: { id: Device.uniqueId },
      onEvent: prepareEvent,
    });
  },

  notify(error: unknown, sections: Record<string, Metadata> = {}): void {
    ErrorExt.log(error);
    errorClient.notify(error, (event) => {
      Object.entries(sections).forEach(([name, values]) => event.addMetadata(name, toSection(values)));
    });
  },

  /** For work that nobody waits for: a failed request has told the person itself, all else is a defect. */
  notifyDefect(error: unknown): void {
    if (isRequestFailure(error)) {
      ErrorExt.log(error);
    } else {
      CrashReporter.notify(error);
    }
  },

  /** Reports data of an unexpected shape under the tag of the issue that looks for it. */
  notifyDebug(error: unknown, ticketId: string, ...values: unknown[]): void {
    CrashReporter.notify(error, { metadata: { ticketId, ...values } });
  },

  /** Leaves a breadcrumb: a step of the trail that a report shows before its error. */
  trace(message: string, metadata?: Metadata, type?: string): void {
    errorClient.leaveBreadcrumb(message, metadata, type);
  },

  navigatedTo(page: { title: string; [field: string]: any }): void {
    const { index: _index, sceneConfig: _sceneConfig, title, ...rest } = page;
    CrashReporter.trace(`Navigated to ${title}`, obfuscateRequest(rest) as Metadata, 'navigation');
  },

  actions: { setCurrentUser },
};
