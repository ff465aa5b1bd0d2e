import { config } from '@/core/config';
import { useAppSelector } from '@/core/hooks';

/** Whether the app talks to a test service; its back and menu buttons then look different. */
export function useTestEnvironment() {
  const isTestRegion = useAppSelector((state) => state.appSettingsReducer.regionId === config.regions[0]?.id);
  const isProductionApi = config.isUsingProductionApi;
  return { isTestRegion, isProductionApi, isTestIcon: !isProductionApi || isTestRegion };
}
