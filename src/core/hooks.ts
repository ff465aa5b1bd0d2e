import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, type EffectCallback } from 'react';
import { AppState, useWindowDimensions } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { now, toDay } from '@/core/dates';
import { quietly } from '@/core/quietly';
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

/** Calls `onReturn` when the connection comes back. */
export function useReconnection(onReturn: () => void): void {
  const isOnline = useAppSelector(({ appSettingsReducer }) => appSettingsReducer.hasInternetConnection);
  const wasOnline = useRef(isOnline);
  const tell = useEffectEvent(onReturn);
  useEffect(() => {
    if (isOnline && !wasOnline.current) tell();
    wasOnline.current = isOnline;
  }, [isOnline]);
}

const MINUTE = 60_000;

/** Until this hour somebody may still be at work on the day before, whose lists must not go from under their hands. */
const MORNING = 4;

const getToday = (before: string): string => {
  const isNight = now().hour() < MORNING;
  return isNight && before === toDay(now().subtract(1, 'day')) ? before : toDay(now());
};

/**
 * For pages by which people act: phones keep apps open for days, and what was true when somebody left need not be so
 * when they come back. Calls `lookAgain` whenever the app returns to the screen, its connection comes back or the morning
 * finds it open, with the day of today and the one on which the page was looked at before. What it loads is quiet.
 */
export function useToday(lookAgain: (today: string, before: string) => void): void {
  const dispatch = useAppDispatch();
  const isOnline = useAppSelector(({ appSettingsReducer }) => appSettingsReducer.hasInternetConnection);
  const [today, setToday] = useState(() => toDay(now()));
  const look = () => {
    // Without a connection nothing can be seen yet.
    if (isOnline && AppState.currentState !== 'background') {
      const day = getToday(today);
      setToday(day);
      dispatch(quietly(() => lookAgain(day, today)));
    }
  };
  const onActive = useEffectEvent(look);
  const onMinute = useEffectEvent(() => {
    if (getToday(today) !== today) look();
  });
  useReconnection(look);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') onActive();
    });
    // A single timer would be late by as long as the machine has slept.
    const timer = setInterval(() => onMinute(), MINUTE);
    return () => {
      subscription.remove();
      clearInterval(timer);
    };
  }, []);
}

/** The room for a page: on a wide window less than the window. */
export const usePageWidth = (): number => Math.min(useWindowDimensions().width, MaxPageWidth);
