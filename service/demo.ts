import type { ServerResponse } from 'node:http';

import { bool, filledText, list, number, optional, read, record, anything, oneOf } from './read';
import { refuse } from './refusal';
import { FileReply } from './router';
import { reset, world } from './world';

/** A call that was answered, for tests and for curious people. */
export interface RecordedRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  status: number;
}

const fault = record({
  path: filledText,
  method: optional(oneOf('GET', 'POST', 'PUT', 'PATCH', 'DELETE')),
  status: optional(number),
  body: optional(anything),
  delayMs: optional(number),
  times: optional(number),
  drop: optional(bool),
  /** The service does what was asked and goes wrong only then: the answer is lost, not the request. */
  afterwards: optional(bool),
});
export type Fault = ReturnType<typeof fault>;

const keptRequests = 2000;
let faults: Fault[] = [];
let requests: RecordedRequest[] = [];
let events: unknown[] = [];
const listeners = new Map<ServerResponse, string>();

export const recordRequest = (request: RecordedRequest): void => {
  requests.push(request);
  if (requests.length > keptRequests) requests = requests.slice(-keptRequests);
};

const plain = (path: string): string => path.replace(/\/+$/, '').toLowerCase();

/** The fault that the next request meets; `path` is given with and without the address of its API. */
export const takeFault = (method: string, paths: string[]): Fault | undefined => {
  const found = faults.find(
    (entry) =>
      paths.some((path) => plain(path) === plain(entry.path)) &&
      (!entry.method || entry.method === method) &&
      (entry.times === undefined || entry.times > 0),
  );
  if (found?.times !== undefined) found.times -= 1;
  return found;
};

/** Sends a push notification to the browser apps that listen, or only to the one with the device token. */
export const push = (notification: unknown, deviceToken = ''): number => {
  const receivers = [...listeners].filter(([, token]) => !deviceToken || token === deviceToken);
  for (const [response] of receivers) response.write(`data: ${JSON.stringify(notification)}\n\n`);
  return receivers.length;
};

/** Stands in for the provider that pays out earned wages. */
const earnedWagePage = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Withdraw earnings</title>
<style>body { max-width: 28em; margin: 15vh auto; padding: 0 1.5em; font: 1em/1.5 sans-serif }</style>
<h1>Withdraw earnings</h1>
<p>Here your company's provider would ask how much of the pay that you have earned you would like to have today.</p>
<p>This is a demo: there is no money in it. You can close this page and go back to the app.</p>
</html>`;

/** An open stream of push notifications (server-sent events). */
export const listen = (response: ServerResponse, deviceToken: string): void => {
  response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
  response.write(': listening\n\n');
  listeners.set(response, deviceToken);
  response.on('close', () => listeners.delete(response));
};

const resetAll = (): void => {
  reset();
  faults = [];
  requests = [];
  events = [];
};

export const answerDemo = (
  method: string,
  path: string,
  query: Record<string, string>,
  body: unknown,
): unknown => {
  // Analytics and error-reporting clients put pieces of their own behind the address.
  const isEvents = path === '/events' || path.startsWith('/events/');
  if (method === 'POST' && isEvents) {
    events.push({ path, body });
    return { Success: true, success: true };
  }
  switch (`${method} ${isEvents ? '/events' : path}`) {
    case 'POST /reset':
      resetAll();
      return { Success: true };
    case 'PUT /faults':
      faults = read({ faults: body }, { faults: list(fault) }).faults;
      return faults;
    case 'GET /faults':
      return faults;
    case 'GET /requests':
      return requests;
    case 'GET /outbox':
      return world.outbox;
    case 'GET /events':
      return events;
    case 'GET /earned-wage':
      return new FileReply(Buffer.from(earnedWagePage), 'text/html; charset=utf-8');
    case 'POST /push':
      return { delivered: push(body, query.deviceToken) };
    default:
      return refuse(404, `${method} /_demo${path} doesn't exist.`);
  }
};
