import http from 'node:http';
import type { AddressInfo } from 'node:net';

import { createService } from './server';

export interface Answer {
  status: number;
  headers: http.IncomingHttpHeaders;
  text: string;
  /** The parsed body; undefined when it isn't JSON. */
  data: any;
}

interface Options {
  body?: unknown;
  token?: string;
  headers?: Record<string, string>;
}

const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

/** What goes by the clock, other than the clock itself. */
const TIMERS = [
  ...(['hrtime', 'nextTick', 'performance', 'queueMicrotask', 'setImmediate', 'clearImmediate'] as const),
  ...(['setInterval', 'clearInterval', 'setTimeout', 'clearTimeout'] as const),
  ...(['requestAnimationFrame', 'cancelAnimationFrame'] as const),
  ...(['requestIdleCallback', 'cancelIdleCallback'] as const),
];

/**
 * Starts the real service on a free port and calls it as the app does. It is always ten on the same morning, when
 * some shifts have begun and others are still to come.
 */
export const startTestService = async () => {
  jest.useFakeTimers({ now: new Date('2026-05-20T10:00'), advanceTimers: true, doNotFake: TIMERS });
  const server = createService('/nowhere');
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  const call = (method: string, path: string, { body, token, headers }: Options = {}): Promise<Answer> =>
    new Promise((resolve, reject) => {
      const isRaw = typeof body === 'string' || Buffer.isBuffer(body);
      const request = http.request(
        path.startsWith('http') ? path : origin + path,
        {
          method,
          agent: false,
          headers: { 'Content-Type': 'application/json', ...(token && { sessiontoken: token }), ...headers },
        },
        (response) => {
          const chunks: Buffer[] = [];
          response.on('data', (chunk: Buffer) => chunks.push(chunk));
          response.on('error', reject);
          response.on('end', () => {
            const text = Buffer.concat(chunks).toString();
            resolve({ status: response.statusCode ?? 0, headers: response.headers, text, data: parse(text) });
          });
        },
      );
      request.on('error', reject);
      request.end(body === undefined ? undefined : isRaw ? (body as string | Buffer) : JSON.stringify(body));
    });

  const signIn = async (name: string, region = 'ap', password = 'Sunrise-6am') => {
    const { data } = await call('POST', `/central/${region}/user/login/`, {
      body: { email: `${name}@demo.example`, password, deviceId: 'phone' },
    });
    const instance = data.instances.find((entry: { isDefault: boolean }) => entry.isDefault);
    return {
      central: data.centralApiSessionToken as string,
      /** Calls the company's service as the person who signed in. */
      work: (method: string, path: string, body?: unknown) =>
        call(method, instance.endpointUrl + path, { body, token: instance.sessionToken }),
      answer: data,
      instance,
    };
  };

  return {
    origin,
    call,
    signIn,
    lastCode: async (): Promise<string> => (await call('GET', '/_demo/outbox')).data.at(-1).code,
    stop: () => new Promise((resolve) => server.close(resolve)),
  };
};
