/*
 * Hands the list the system's own refresh control: `tintColor` colours the spinner on iOS,
 * `colors` on Android.
 */
import { RefreshControl } from 'react-native';

import { Color } from '@/core/theme';

import type { PullToRefresh } from './pullToRefresh.types';

export const pullToRefresh: PullToRefresh = ({ isRefreshing, onRefresh }) => (
  <RefreshControl
    refreshing={isRefreshing}
    onRefresh={onRefresh}
    tintColor={Color.darkGrey}
    colors={[Color.darkBlue]}
  />
);
