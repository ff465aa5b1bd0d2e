/*
 * Reads the loosely typed parts of a push message, giving null or undefined where nothing usable
 * was sent.
 */
import { c } from '@/core/constants';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { PushPayload } from '@/core/state/pushNotifications';
import type { PushNotification } from '@/platform/push.types';

export type { PushPayload };

export function getAdditionalPayload(notification: Partial<PushNotification>): PushPayload | null {
  const data = notification.data as Record<string, any> | undefined;
  // Android has the text directly in `data`, other platforms under `aps`.
  const text = (c.IS_ANDROID ? data : data?.aps)?.additionalPayload;
  return (text && (ObjectExt.parse(text) as PushPayload)) || null;
}

/** A count as sent, possibly as text; undefined when it is none. */
export function toCount(value: unknown): number | undefined {
  // '4' gives 4 and 'many' gives undefined, but null gives 0, as `Number(null)` does.
  const count = value === undefined ? NaN : Number(value);
  return Number.isNaN(count) ? undefined : count;
}
