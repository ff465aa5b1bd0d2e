/*
 * Runs the HTTP server for the API calls, single sign-on, the demo's controls and the browser app.
 * `createService` sorts requests by the first piece of the path. An API call goes through
 * `answerApi`, which reads the body, runs the matching route, applies a fault if `takeFault` gave
 * one, and records the request before answering. Handlers return plain values or a `FileReply`;
 * failures travel as exceptions until `refusalOf` turns them into a status and a reply.
 */
import http, { type IncomingMessage, type ServerResponse } from 'node:http';
import path from 'node:path';

import { demoSignIns, type RegionKey } from './data/people';
import { answerDemo, listen, recordRequest, takeFault } from './demo';
import { routes } from './features';
import { answerSso } from './features/singleSignOn';
import { Refusal, refuse } from './refusal';
import { answer, FileReply, type Call, type UploadedFile } from './router';
import { webApp } from './web';
import { transaction } from './world';

const largestBody = 60 * 1024 * 1024;
const regions: readonly string[] = ['ap', 'eu', 'test'] satisfies RegionKey[];

const openToAll = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE, OPTIONS',
  'Access-Control-Expose-Headers': 'Content-Disposition',
  'Access-Control-Max-Age': '86400',
};

/**
 * `decodeURIComponent` throws on a broken escape such as `%E0%A4%A`; that becomes a 400 here
 * instead of a 500.
 */
const readable = (pathname: string): string => {
  try {
    return decodeURIComponent(pathname);
  } catch {
    return refuse(400, 'The address is not valid.');
  }
};

const readAll = async (request: IncomingMessage): Promise<Buffer> => {
  const chunks: Buffer[] = [];
  let size = 0;
  // `size` goes on counting after the limit while the chunks are dropped, so memory stays bounded
  // and the check below still knows that the body was too large.
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    // The rest is still read, or the caller would see a cut connection in place of the answer.
    if (size <= largestBody) chunks.push(chunk);
  }
  return size > largestBody ? refuse(413, 'The request is too large.') : Buffer.concat(chunks);
};

const readForm = async (raw: Buffer, type: string): Promise<{ body: unknown; files: UploadedFile[] }> => {
  // The platform's own `Response` parses the multipart body. It needs the full content type,
  // because the boundary between the parts is named there.
  const form = await new Response(new Uint8Array(raw), { headers: { 'Content-Type': type } })
    .formData()
    .catch(() => refuse(400, "The form can't be read."));
  const body: Record<string, string> = {};
  const files: UploadedFile[] = [];
  // The types of React Native hide the platform's own form here.
  for (const [field, value] of form as unknown as Iterable<[string, string | File]>) {
    // When a text field is repeated, the last value wins; files are collected in a list, so
    // repeated ones are all kept.
    if (typeof value === 'string') body[field] = value;
    else
      files.push({
        field,
        name: value.name,
        type: value.type,
        content: Buffer.from(await value.arrayBuffer()),
      });
  }
  return { body, files };
};

const readBody = async (request: IncomingMessage): Promise<{ body: unknown; files: UploadedFile[] }> => {
  const raw = await readAll(request);
  const type = request.headers['content-type'] ?? '';
  // This has to come before the parsing: an empty text is not valid JSON, and a POST without a
  // body would be refused.
  if (raw.length === 0) return { body: undefined, files: [] };
  if (type.startsWith('multipart/form-data')) return readForm(raw, type);
  const text = raw.toString('utf8');
  if (type.startsWith('application/x-www-form-urlencoded')) {
    return { body: Object.fromEntries(new URLSearchParams(text)), files: [] };
  }
  try {
    return { body: JSON.parse(text) as unknown, files: [] };
  } catch {
    return refuse(400, 'The body is not valid JSON.');
  }
};

const send = (response: ServerResponse, status: number, reply: unknown): void => {
  if (reply instanceof FileReply) {
    response.writeHead(status, {
      'Content-Type': reply.type,
      'Content-Length': reply.content.length,
      'Cache-Control': 'private, max-age=100',
      ...(reply.name
        ? { 'Content-Disposition': `attachment; filename*=UTF-8''${encodeURIComponent(reply.name)}` }
        : {}),
    });
    response.end(reply.content);
    return;
  }
  // A handler that returns nothing is answered with `null`, since `JSON.stringify(undefined)`
  // gives no text. The length is taken from the buffer because it must count bytes, not
  // characters.
  const text = Buffer.from(JSON.stringify(reply ?? null));
  response.writeHead(status, {
    'Content-Type': 'application/json; charset=utf-8',
    'Content-Length': text.length,
    'Cache-Control': 'no-store',
  });
  response.end(text);
};

/** The companies' services begin the names of all their fields with a capital letter. */
const refusalOf = (error: unknown, api = ''): { status: number; reply: unknown } => {
  if (error instanceof Refusal) {
    const text = api === 'tenant' ? { Message: error.message } : { message: error.message };
    // The message is spread last and wins over a field of the same name in `data`. For a tenant
    // call, `deny('Too late')` gives status 200 with `{ Success: false, Message: 'Too late' }`.
    return { status: error.status, reply: { ...error.options.data, ...text } };
  }
  // The caller hung up in the middle of the request; nobody reads the answer.
  if ((error as NodeJS.ErrnoException).code === 'ECONNRESET') {
    return { status: 400, reply: { message: 'The request was cut off.' } };
  }
  console.error(error);
  return { status: 500, reply: { message: 'The service has a fault of its own; its console says more.' } };
};

const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

const answerApi = async (request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> => {
  const method = request.method ?? 'GET';
  const pathname = readable(url.pathname);
  // "/tenant/abc/clocking/GetStatus" gives api "tenant", place "abc" and the path
  // "/clocking/GetStatus"; the empty piece before the first slash is skipped.
  const [, api = '', place = '', ...rest] = pathname.split('/');
  const query = Object.fromEntries(url.searchParams);
  const headers = Object.fromEntries(
    Object.entries(request.headers).map(([name, value]) => [name, String(value)]),
  );
  const apiPath = `/${rest.join('/')}`;
  const fault = takeFault(method, [apiPath, pathname]);
  let body: unknown;
  let status = 200;
  let reply: unknown;

  // Uses `body` from the enclosing function, so it may run only after the body has been read.
  const handle = (files: UploadedFile[]): unknown => {
    if (api === 'central' && !regions.includes(place)) refuse(404, 'There is no such region.');
    const call: Call = {
      method,
      path: apiPath,
      params: {},
      query,
      body,
      files,
      headers,
      origin: url.origin,
      language: (headers['accept-language'] ?? 'en').slice(0, 2).toLowerCase(),
    };
    const run = () => answer(routes, api, place, call);
    if (method === 'GET') return run();
    // The second argument is true only for a refusal that asks to keep its changes. GET calls skip
    // the transaction altogether.
    return transaction(run, (error) => error instanceof Refusal && error.options.keepChanges === true);
  };

  try {
    const received = await readBody(request);
    body = received.body;
    // A fault that only delays replaces nothing, so the handler still runs and its reply is sent
    // late.
    const isReplaced = fault?.drop === true || fault?.status !== undefined || fault?.body !== undefined;
    // With `afterwards` the handler does its work and the caller still gets the fault. Without it,
    // a replaced call never reaches the handler.
    if (!isReplaced || fault?.afterwards) reply = handle(received.files);
  } catch (error) {
    // Caught here rather than further out, so that a refused call can also be delayed, overridden
    // and recorded.
    ({ status, reply } = refusalOf(error, api));
  }

  if (fault?.delayMs) await wait(fault.delayMs);
  // A fault overrides even a refusal. With a status but no body the caller gets the standard
  // message; with a body but no status, the status reached so far stays.
  if (fault?.status !== undefined) status = fault.status;
  if (fault?.status !== undefined || fault?.body !== undefined) {
    reply = fault.body ?? { message: 'The service is out of order.' };
  }
  // Recorded before anything is sent, so whoever has the answer can already find the request.
  // Status 0 marks a dropped connection.
  recordRequest({ method, path: pathname, query, headers, body, status: fault?.drop ? 0 : status });
  if (fault?.drop) {
    request.socket.destroy();
  } else if (typeof fault?.body === 'string') {
    // A page of some proxy in place of the service's JSON.
    send(response, status, new FileReply(Buffer.from(fault.body), 'text/html; charset=utf-8'));
  } else {
    send(response, status, reply);
  }
};

const builtApp = process.env.WEB_ROOT ?? path.join(__dirname, '..', 'dist', 'web');

/** The stand-in for the central and the companies' services; `webRoot` holds the built browser app. */
export const createService = (webRoot = builtApp): http.Server => {
  const serveWeb = webApp(webRoot);

  const serve = async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    const url = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`);
    const [, area] = url.pathname.split('/');
    const isApi = area === 'central' || area === 'tenant';
    if (!isApi && area !== '_demo' && area !== 'sso') {
      if (request.method === 'GET' || request.method === 'HEAD')
        return serveWeb(request, response, readable(url.pathname));
      return refuse(404, `${url.pathname} doesn't exist.`);
    }

    // Set before any handling, so that error answers carry these headers too; without them a
    // browser on another origin could not read the refusal.
    for (const [name, value] of Object.entries(openToAll)) response.setHeader(name, value);
    response.setHeader(
      'Access-Control-Allow-Headers',
      request.headers['access-control-request-headers'] ?? 'Content-Type',
    );
    // A browser's preflight ends here, before a body is read or a fault is taken.
    if (request.method === 'OPTIONS') {
      response.writeHead(204).end();
      return;
    }
    if (isApi) return answerApi(request, response, url);
    if (area === 'sso') {
      const { body } = await readBody(request);
      return answerSso(request, response, url, body);
    }

    const query = Object.fromEntries(url.searchParams);
    // Gets the raw response instead of going through `send`, which would end it at once.
    if (request.method === 'GET' && url.pathname === '/_demo/push') {
      return listen(response, query.deviceToken ?? '');
    }
    const { body } = await readBody(request);
    send(
      response,
      200,
      answerDemo(request.method ?? 'GET', url.pathname.slice('/_demo'.length), query, body),
    );
  };

  return http.createServer((request, response) => {
    serve(request, response).catch((error: unknown) => {
      const { status, reply } = refusalOf(error);
      // Once the headers are out, a second status can't be sent; cutting the connection shows the
      // caller that the answer is incomplete.
      if (response.headersSent) response.destroy();
      else send(response, status, reply);
    });
  });
};

// Only a direct start opens the port; importing `createService` leaves that to the caller.
if (require.main === module) {
  const port = Number(process.env.PORT ?? 8080);
  // `npm run dev` serves the app elsewhere, with each edit; what was last built lies here.
  const address = process.env.APP_ADDRESS ?? `http://localhost:${port}`;
  const server = createService();
  server.on('error', (error: NodeJS.ErrnoException) => {
    console.error(
      error.code === 'EADDRINUSE'
        ? `Port ${port} is in use. Choose another one, for example: PORT=${port + 1} npm start`
        : error,
    );
    process.exit(1);
  });
  // Printed once the port is open, so the address works as soon as it is shown.
  server.listen(port, () => {
    const people = demoSignIns().map(
      ({ email, password, shows }) => `  ${email.padEnd(20)} ${password.padEnd(12)} ${shows}`,
    );
    console.log(['', `Open ${address}`, '', 'Demo sign-ins:', ...people, ''].join('\n'));
  });
}
