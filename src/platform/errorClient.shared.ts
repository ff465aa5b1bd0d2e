import type { Client, Config, Event } from '@bugsnag/core';

import type { ErrorClient, ErrorClientSettings, ReportEvent, ReportUser } from './errorClient.types';

const toReportEvent = (event: Event): ReportEvent => ({
  errorClass: event.errors[0]?.errorClass ?? '',
  errorMessage: event.errors[0]?.errorMessage ?? '',
  originalError: event.originalError,
  setGroupingHash: (hash) => {
    event.groupingHash = hash;
  },
  addMetadata: (section, values) => event.addMetadata(section, values),
});

const toConfig = ({
  apiKey,
  address,
  appVersion,
  releaseStage,
  user,
  onEvent,
}: ErrorClientSettings): Config => ({
  apiKey,
  appVersion,
  releaseStage,
  user,
  logger: null,
  autoTrackSessions: false,
  // The library's own trail would hold console lines, addresses and pressed texts as they are. The app leaves
  // its own, redacted one.
  enabledBreadcrumbTypes: [],
  ...(address && { endpoints: { notify: address, sessions: address } }),
  onError: (event) => onEvent(toReportEvent(event)),
});

/**
 * Keeps what is reported while the library loads, and hands it over in the same order. Until then `listen` tells of
 * errors that nobody caught; it answers the function that ends it.
 */
export function createErrorClient(
  load: (config: Config) => Promise<Client>,
  listen: (report: (error: unknown) => void) => () => void = () => () => undefined,
): ErrorClient {
  const MAX_WAITING = 100;
  let client: Client | undefined;
  let isOn = false;
  let waiting: ((client: Client) => void)[] = [];
  let user: ReportUser = {};

  const run = (step: (client: Client) => void) => {
    if (client) step(client);
    else if (isOn && waiting.length < MAX_WAITING) waiting.push(step);
  };

  return {
    start(settings) {
      if (isOn) return;
      user = settings.user;
      if (!settings.apiKey) return;
      isOn = true;
      const stopListening = listen((error) => run((to) => to.notify(error as Error)));
      load(toConfig(settings)).then(
        (loaded) => {
          stopListening();
          client = loaded;
          waiting.forEach((step) => step(loaded));
          waiting = [];
        },
        () => {
          // The one failure that can't be reported.
          stopListening();
          isOn = false;
          waiting = [];
        },
      );
    },
    notify: (error, onEvent) =>
      run((to) => to.notify(error as Error, (event) => onEvent?.(toReportEvent(event)))),
    leaveBreadcrumb: (message, metadata, type) =>
      run((to) => to.leaveBreadcrumb(message, metadata, type as 'navigation')),
    getUser: () => user,
    setUser(next) {
      user = next;
      run((to) => to.setUser(next.id, next.email, next.name));
    },
    addMetadata: (section, values) => run((to) => to.addMetadata(section, values)),
    clearMetadata: (section) => run((to) => to.clearMetadata(section)),
  };
}
