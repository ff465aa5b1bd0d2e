/*
 * Tells the analytics client who is using the app and what they do, working from the state that
 * each call passes in. An event goes through `track` to `canTrack`, which identifies a signed-in
 * person first unless the shared cache already holds the key of the current instance. `getUserId`
 * fills that cache, and a failing `identify` empties it.
 */
import { config } from '@/core/config';
import { CrashReporter } from '@/core/crashReporter';
import { HashingService } from '@/core/services';
import { getCurrentInstance, isCloudOnly, isLoggedIn, isTestRegionEnabled } from '@/core/session';
import type { RootState } from '@/core/state';
import { analyticsClient } from '@/platform/analyticsClient';
import type { AnalyticsRecord } from '@/platform/analyticsClient.types';

import { AnalyticsCache, BaseKey, Traits } from './model';

const cache = new AnalyticsCache();

const baseKey = (state: RootState): string => new BaseKey(getCurrentInstance(state)).toString();

/** A pseudonym: nobody can read the person or the company from it. */
async function getUserId(state: RootState): Promise<string | undefined> {
  const { userGuidKey, sfoGuidKey } = getCurrentInstance(state);
  // Both ids are needed for a key. Without them `identify` reports no success, so a signed-in
  // person's event is dropped, and `refreshTraits` sends nothing.
  if (!userGuidKey || !sfoGuidKey) {
    return undefined;
  }
  const key = baseKey(state);
  // The key is trimmed and in lower case, so ' ABC ' and 'Def' hash as 'abc-def'. The first letter
  // keeps ids of the test region apart from the others, even for equal keys.
  const userId = `${isTestRegionEnabled(state) ? 'Z' : 'R'}${await HashingService.encode(key)}`;
  // Stored before the client has heard of the id, which is why `identify` has to clear the cache
  // when a later step throws.
  cache.add(key, userId);
  return userId;
}

function getTraits(state: RootState): AnalyticsRecord {
  const { email, firstName, lastName } = state.userReducer;
  const { deviceLanguage, regionId } = state.appSettingsReducer;
  const traits = new Traits(getCurrentInstance(state));
  traits.setUserDetails(email, firstName, lastName);
  traits.setLanguage(deviceLanguage);
  if (isCloudOnly(state)) {
    traits.setRegion(regionId);
  }
  // The spread copies the fields into a plain object and leaves the setters of the class behind.
  return { ...traits };
}

async function canTrack(state: RootState): Promise<boolean> {
  // The key is made from the current instance, so a switch to another company misses the cache and
  // identifies again.
  const isIdentified = cache.has(baseKey(state));
  if (isLoggedIn(state)) {
    return isIdentified || (await AnalyticsService.identify(state)).success;
  }
  if (isIdentified) {
    cache.clear();
  }
  return true;
}

/** Owns the analytics client and every rule about it. Failures go to error reporting, never to the caller. */
export const AnalyticsService = {
  async init(state: RootState): Promise<void> {
    try {
      const { dev, prod } = config.apiKeys.analytics;
      await analyticsClient.setup({
        writeKey: isTestRegionEnabled(state) ? dev : prod,
        address: config.analyticsUrl,
      });
    } catch (error) {
      CrashReporter.notify(error);
    }
  },

  async identify(state: RootState): Promise<{ success: boolean }> {
    try {
      const userId = await getUserId(state);
      if (!userId) {
        return { success: false };
      }
      const { sfoGuidKey, customerName } = getCurrentInstance(state);
      await analyticsClient.identify(userId, getTraits(state));
      // `sfoGuidKey` can't be missing here: `getUserId` gives no id without it, and that case has
      // returned above.
      await analyticsClient.group(sfoGuidKey!, { name: customerName, groupValue: 'Account Name' });
      return { success: true };
    } catch (error) {
      // The next event tries again.
      cache.clear();
      CrashReporter.notify(error);
      return { success: false };
    }
  },

  // Sends the present traits under the same id, without repeating the group call.
  async refreshTraits(state: RootState): Promise<void> {
    try {
      const userId = await getUserId(state);
      if (userId) {
        await analyticsClient.identify(userId, getTraits(state));
      }
    } catch (error) {
      CrashReporter.notify(error);
    }
  },

  async track(state: RootState, event: string, properties: AnalyticsRecord): Promise<void> {
    try {
      // Waiting here puts the identify and group calls ahead of the event. When the answer is
      // false the event is dropped, not queued.
      if (await canTrack(state)) {
        await analyticsClient.track(event, properties);
      }
    } catch (error) {
      CrashReporter.notify(error);
    }
  },

  reset(): void {
    void analyticsClient.reset();
  },
};
