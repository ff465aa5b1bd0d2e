/*
 * Wraps the analytics service in thunks that read the state when they are dispatched, and gathers
 * them with the event and screen names into one object for the app. The sign-in event takes the
 * same way as other events, through `logEvent`, so identification comes before it.
 */
import { LoginType } from '@/core/codes';
import { Device } from '@/core/device';
import { CustomStorage } from '@/core/storage';
import type { AppThunk } from '@/core/store';
import type { AnalyticsRecord } from '@/platform/analyticsClient.types';

import { AnalyticsService } from './AnalyticsService';
import { events, screens } from './names';

export const init = (): AppThunk<Promise<void>> => (_dispatch, getState) => AnalyticsService.init(getState());

/**
 * Awaits without returning, so the success flag of the service stops here and callers get nothing.
 */
export const identify = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  await AnalyticsService.identify(getState());
};

export const refreshTraits = (): AppThunk<Promise<void>> => (_dispatch, getState) =>
  AnalyticsService.refreshTraits(getState());

export const logEvent =
  (event: string, properties: AnalyticsRecord = {}): AppThunk<Promise<void>> =>
  (_dispatch, getState) =>
    AnalyticsService.track(getState(), event, properties);

export const logSignInEvent = (): AppThunk<Promise<void>> => async (dispatch) => {
  // Signing in ends with this event, and must not fail over it.
  const fontScale = await Device.getFontScale().catch(() => 1);
  // With no stored type, `??` reports email; an empty string would be sent as it is.
  const loginType = (await CustomStorage.getItem(CustomStorage.loginType)) ?? LoginType.email;
  await dispatch(logEvent(events.signedIn, { loginType, fontScale, loginMode: 'mobile app', success: true }));
};

/** What screens and actions use for analytics. All but `reset` are to be dispatched. */
export const analyticsActions = {
  init,
  identify,
  refreshTraits,
  logEvent,
  logSignInEvent,
  reset: AnalyticsService.reset,
  events,
  screens,
};
