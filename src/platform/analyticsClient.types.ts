export type AnalyticsRecord = Record<string, unknown>;

export interface AnalyticsSettings {
  /** Without a key nothing is recorded or sent. */
  writeKey: string;
  /** Full address that takes the events, in place of the service's own. */
  address?: string;
}

export interface AnalyticsClient {
  /** Screen views and life-cycle events are never recorded by themselves. */
  setup(settings: AnalyticsSettings): Promise<void>;
  identify(userId: string, traits: AnalyticsRecord): Promise<void>;
  group(groupId: string, traits: AnalyticsRecord): Promise<void>;
  track(event: string, properties: AnalyticsRecord): Promise<void>;
  reset(): Promise<void>;
}
