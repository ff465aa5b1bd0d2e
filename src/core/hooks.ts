import { useDispatch, useSelector } from 'react-redux';

import type { RootState } from '@/core/state';
import type { AppDispatch } from '@/core/store';

export const useAppSelector = useSelector.withTypes<RootState>();

export const useAppDispatch = () => useDispatch() as unknown as AppDispatch;
