import { useEffect, useEffectEvent, useLayoutEffect, useState, type EffectCallback } from 'react';
import { AppState, useWindowDimensions } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { now, toDay } from '@/core/dates';
import type { RootState } from '@/core/state';
import type { AppDispatch } from '@/core/store';
import { MaxPageWidth } from '@/core/theme';

export const useAppSelector = useSelector.withTypes<RootState>();

export const useAppDispatch = () => useDispatch() as unknown as AppDispatch;

/**
 * Runs `enter` once a visit of a page, before its first drawing: a list that was never asked for would pass for an
 * empty one. What it returns runs when the page closes. Later drawings change neither.
 */
export function useVisit(enter: EffectCallback): void {
  const onEnter = useEffectEvent(enter);
  useLayoutEffect(() => onEnter(), []);
}

/**
 * For pages by which people act: phones keep apps open for days, and what was true when somebody left need not be so
 * when they come back. Calls `lookAgain` whenever the app returns to the screen, with the day of today and the one on
 * which the page was looked at before. A phone that has just woken up may have to find its network first.
 */
export function useToday(lookAgain: (today: string, before: string) => void): void {
  const isConnected = useAppSelector((state) => state.appSettingsReducer.hasInternetConnection);
  const [before, setBefore] = useState(() => toDay(now()));
  const [isBack, setBack] = useState(false);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => setBack(state === 'active'));
    return () => subscription.remove();
  }, []);
  const look = useEffectEvent(() => {
    const today = toDay(now());
    setBack(false);
    setBefore(today);
    lookAgain(today, before);
  });
  useEffect(() => {
    if (isBack && isConnected) look();
  }, [isBack, isConnected]);
}

/** The room for a page: on a wide window less than the window. */
export const usePageWidth = (): number => Math.min(useWindowDimensions().width, MaxPageWidth);
