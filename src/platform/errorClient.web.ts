import { createErrorClient } from './errorClient.shared';

function listen(report: (error: unknown) => void): () => void {
  const onError = ({ error, message }: ErrorEvent) => report(error ?? new Error(message));
  const onRejection = ({ reason }: PromiseRejectionEvent) => report(reason);
  window.addEventListener('error', onError);
  window.addEventListener('unhandledrejection', onRejection);
  return () => {
    window.removeEventListener('error', onError);
    window.removeEventListener('unhandledrejection', onRejection);
  };
}

export const errorClient = createErrorClient(async (config) => {
  const { default: reporter } = await import('@bugsnag/browser');
  return reporter.createClient({ ...config, collectUserIp: false, generateAnonymousId: false });
}, listen);
