/*
 * Loads the browser's error reporter late, and listens for uncaught errors itself until then. The
 * wait ends after four seconds or with the first such error, whichever comes first; the shared
 * client keeps the reports meanwhile.
 */
import { createErrorClient } from './errorClient.shared';

const CALM_AFTER = 4000;

let stopWaiting = () => {};
/** The first page has the network and the processor to itself, unless something goes wrong on the way to it. */
const isCalm = new Promise<void>((resolve) => {
  stopWaiting = resolve;
  setTimeout(resolve, CALM_AFTER);
});

function listen(report: (error: unknown) => void): () => void {
  const take = (error: unknown) => {
    stopWaiting();
    report(error);
  };
  // The event may come without an error object, as for scripts of another origin; its message is
  // wrapped then.
  const onError = ({ error, message }: ErrorEvent) => take(error ?? new Error(message));
  const onRejection = ({ reason }: PromiseRejectionEvent) => take(reason);
  window.addEventListener('error', onError);
  window.addEventListener('unhandledrejection', onRejection);
  // Called once loading has ended either way.
  return () => {
    window.removeEventListener('error', onError);
    window.removeEventListener('unhandledrejection', onRejection);
  };
}

export const errorClient = createErrorClient(async (config) => {
  await isCalm;
  const { default: reporter } = await import('@bugsnag/browser');
  return reporter.createClient({ ...config, collectUserIp: false, generateAnonymousId: false });
}, listen);
