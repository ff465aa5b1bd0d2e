import { useEffectEvent, useLayoutEffect, type EffectCallback } from 'react';
import { useWindowDimensions } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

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

/** The room for a page: on a wide window less than the window. */
export const usePageWidth = (): number => Math.min(useWindowDimensions().width, MaxPageWidth);
