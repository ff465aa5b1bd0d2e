import type { CoreEventFactory, CoreSegmentEvent } from '@segment/analytics-core';

import type { AnalyticsClient, AnalyticsRecord } from './analyticsClient.types';

const ADDRESS = 'https://api.segment.io/v1/batch';
const MAX_ATTEMPTS = 10;
/** More than this many unsent events: the oldest go. */
const MAX_WAITING = 500;

const randomId = (): string =>
  `${Date.now().toString(36)}-${Math.random().toString(36).slice(2)}${Math.random().toString(36).slice(2)}`;

const load = () => import('@segment/analytics-core');

let settings: { writeKey: string; address: string } | undefined;
let factory: CoreEventFactory | undefined;
let anonymousId = randomId();
let userId: string | undefined;
let waiting: CoreSegmentEvent[] = [];
let isSending = false;

async function post(batch: CoreSegmentEvent[]): Promise<boolean> {
  try {
    const { ok, status } = await fetch(settings!.address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ batch, sentAt: new Date(), writeKey: settings!.writeKey }),
    });
    // Events that the service refuses stay refused.
    return ok || (status < 500 && status !== 429);
  } catch {
    return false;
  }
}

async function send(): Promise<void> {
  if (isSending) return;
  isSending = true;
  const { backoff } = await load();
  for (let attempt = 1; waiting.length > 0 && attempt <= MAX_ATTEMPTS; attempt++) {
    const batch = waiting.slice(0, 50);
    if (await post(batch)) {
      waiting = waiting.filter((event) => !batch.includes(event));
      attempt = 0;
    } else {
      await new Promise((resolve) => setTimeout(resolve, backoff({ attempt })));
    }
  }
  isSending = false;
}

async function record(build: (factory: CoreEventFactory) => CoreSegmentEvent): Promise<void> {
  if (!settings) return;
  // Taken now: the person may be signed out while the library loads.
  const identity = { anonymousId, userId };
  if (!factory) {
    const { CoreEventFactory } = await load();
    factory ??= new (class extends CoreEventFactory {})({ createMessageId: randomId });
  }
  waiting = [...waiting, { ...identity, ...build(factory) }].slice(-MAX_WAITING);
  void send();
}

/**
 * The analytics service's own core library builds the events; they go out at once and are tried again while the
 * network is away. It needs nothing of the phone, so this file serves all platforms.
 */
export const analyticsClient: AnalyticsClient = {
  async setup({ writeKey, address }) {
    settings = writeKey ? { writeKey, address: address || ADDRESS } : undefined;
  },
  identify(id: string, traits: AnalyticsRecord) {
    userId = id;
    return record((events) => events.identify(id, traits));
  },
  group: (id, traits) => record((events) => events.group(id, traits)),
  track: (event, properties) => record((events) => events.track(event, properties)),
  async reset() {
    userId = undefined;
    anonymousId = randomId();
  },
};
