import { useWindowDimensions } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { RootState } from '@/core/state';
import type { AppDispatch } from '@/core/store';
import { MaxPageWidth } from '@/core/theme';

export const useAppSelector = useSelector.withTypes<RootState>();

export const useAppDispatch = () => useDispatch() as unknown as AppDispatch;

/** The room for a page: on a wide window less than the window. */
export const usePageWidth = (): number => Math.min(useWindowDimensions().width, MaxPageWidth);
