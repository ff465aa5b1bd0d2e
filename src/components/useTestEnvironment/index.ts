import { config } from '@/core/config';
import { useAppSelector } from '@/core/hooks';
import { isTestRegionEnabled } from '@/core/session';

/** Whether the app talks to a test service; its back and menu buttons then look different. */
export function useTestEnvironment() {
  const isTestRegion = useAppSelector(isTestRegionEnabled);
  const isProductionApi = config.isUsingProductionApi;
  return { isTestRegion, isProductionApi, isTestIcon: !isProductionApi || isTestRegion };
}
