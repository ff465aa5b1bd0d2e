import Constants from 'expo-constants';
import { requireNativeModule } from 'expo';

import { withoutFormType } from './formHeaders';
import type { Http, PinnedRequestOptions, PlainRequestOptions, PlainResponse } from './http.types';

/** The local module `modules/pinned-http`. It answers failures as a text, as rejections get a prefix on the way. */
interface PinnedHttpModule {
  request(
    url: string,
    options: {
      method: string;
      headers: Record<string, string>;
      body: string | null;
      /** DER, in Base64. */
      certificates: string[];
      timeoutMs: number;
    },
  ): Promise<{ status: number; body: string; error: string | null }>;
}

const DEFAULT_TIMEOUT_MS = 60000;

/** The build put the certificates there by name (`app.config.ts`). */
const held: Record<string, string> = Constants.expoConfig?.extra?.certificates ?? {};

function findCertificates(names: readonly string[]): string[] {
  const found = names.flatMap((name) => (held[name] ? [held[name]] : []));
  // Without one a request would go out unpinned. Only a build for development may lack them.
  if (names.length > 0 && found.length === 0 && !__DEV__) {
    throw new Error(`This build holds none of the certificates ${names.join(', ')}`);
  }
  return found;
}

let native: PinnedHttpModule | undefined;

async function request(url: string, options: PinnedRequestOptions) {
  native ??= requireNativeModule<PinnedHttpModule>('PinnedHttp');
  const { status, body, error } = await native.request(url, {
    method: options.method.toUpperCase(),
    headers: options.headers ?? {},
    body: options.body ?? null,
    certificates: findCertificates(options.certificates ?? []),
    timeoutMs: options.timeoutMs ?? DEFAULT_TIMEOUT_MS,
  });
  if (error !== null) throw new Error(error);
  return { status, bodyString: body };
}

/** The old request object reads picked files from the disk as it sends them; the app's `fetch` can't send them. */
function plainFetch(url: string, { method, headers, body }: PlainRequestOptions): Promise<PlainResponse> {
  return new Promise((resolve, reject) => {
    const xhr = new XMLHttpRequest();
    xhr.open(method.toUpperCase(), url);
    Object.entries(withoutFormType(headers, body)).forEach(([name, value]) =>
      xhr.setRequestHeader(name, value),
    );
    xhr.onload = () =>
      resolve({
        status: xhr.status,
        text: async () => xhr.responseText,
        json: async () => JSON.parse(xhr.responseText),
      });
    xhr.onerror = () => reject(new Error('Network request failed'));
    xhr.onabort = xhr.onerror;
    xhr.send(body);
  });
}

export const http: Http = { request, plainFetch };
