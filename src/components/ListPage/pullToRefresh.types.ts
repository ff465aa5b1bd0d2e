import type { ReactElement } from 'react';
import type { RefreshControlProps } from 'react-native';

export interface PullToRefreshProps {
  isRefreshing: boolean;
  onRefresh: () => void;
}

/** Not a component: the list wants the system's own control as it is. */
export type PullToRefresh = (props: PullToRefreshProps) => ReactElement<RefreshControlProps>;
