/*
 * Lets a screen log events without touching the store. Calling `log` dispatches the `logEvent`
 * thunk and lets its promise go, so the screen neither waits for the event nor learns whether it
 * went out.
 */
import { type ComponentType, useCallback } from 'react';

import { useAppDispatch } from '@/core/hooks';
import type { AnalyticsRecord } from '@/platform/analyticsClient.types';

import { logEvent } from './actions';
import { events, screens } from './names';

export interface Analytics {
  events: typeof events;
  screens: typeof screens;
  log(event: string, properties?: AnalyticsRecord): void;
}

/** The props of a wrapped screen. */
export interface WithAnalytics {
  analytics: Analytics;
}

/** Gives a screen the prop `analytics`. */
export function withAnalytics<P extends WithAnalytics>(
  Screen: ComponentType<P>,
): ComponentType<Omit<P, keyof WithAnalytics>> {
  return function ScreenWithAnalytics(props) {
    const dispatch = useAppDispatch();
    // Stays the same function while `dispatch` does, unlike the `analytics` object around it,
    // which is new at every drawing; effects should depend on `log`.
    const log = useCallback<Analytics['log']>(
      (event, properties) => void dispatch(logEvent(event, properties)),
      [dispatch],
    );
    return <Screen {...(props as P)} analytics={{ events, screens, log }} />;
  };
}
