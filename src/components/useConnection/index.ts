import { setInternetStatus } from '@/core/appActions';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { network } from '@/platform/network';

/** Whether the phone is online, and a fresh check that all who read this follow. */
export function useConnection() {
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector((state) => state.appSettingsReducer.hasInternetConnection);
  const checkConnection = async () => {
    const state = await network.getState();
    dispatch(setInternetStatus(state.isConnected));
  };
  return { isConnected, checkConnection };
}
