import NetInfo from '@react-native-community/netinfo';

import type { Network, NetworkState } from './network.types';

// The system answers null while it doesn't know yet: a request then finds out.
const toState = ({ isConnected }: { isConnected: boolean | null }): NetworkState => ({
  isConnected: isConnected !== false,
});

export const network: Network = {
  getState: async () => toState(await NetInfo.fetch()),
  subscribe: (listener) => NetInfo.addEventListener((state) => listener(toState(state))),
};
