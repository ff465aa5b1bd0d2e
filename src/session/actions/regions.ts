import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { load, refuse } from '@/core/api/answer';
import type { ApiResponse, RequestAction } from '@/core/api/types';
import { getRegion } from '@/core/appRequests';
import { HttpCode } from '@/core/codes';
import { config, Region, type RegionRecord } from '@/core/config';
import { CustomStorage } from '@/core/storage';
import { currentStay, hasLeft } from '@/core/stay';
import type { AppThunk } from '@/core/store';
import { generalErrorText } from '@/core/texts';

import { isTestRegionEnabled } from '../selectors';

const findRegion = (id: string | null | undefined): RegionRecord | undefined =>
  config.regions.find((region) => region.id === id);

export const setRegionId =
  (payload: string, persist = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (persist) {
      await CustomStorage.setItem(CustomStorage.regionId, payload);
    }
    dispatch({ type: actionTypes.SET_REGION_ID, payload });
  };

/** Makes a region the current one; its address counts at once. */
export const syncAppWithRegion =
  ({ id, endpoint }: RegionRecord, persist = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().appSettingsReducer.regionId !== id) {
      config.centralApiUrl = endpoint;
      await dispatch(setRegionId(id, persist));
    }
  };

const readRegion = async (): Promise<RegionRecord | undefined> => {
  const stored = await CustomStorage.multiGet([CustomStorage.regionId, CustomStorage.sessionRegionId]);
  return findRegion(stored[CustomStorage.regionId]) ?? findRegion(stored[CustomStorage.sessionRegionId]);
};

/**
 * Takes the region chosen earlier on this device, or that of the stored session, or else the one that the service
 * finds for the place where the phone is.
 */
export const initRegion = (): AppThunk<Promise<void>> => async (dispatch) => {
  const region = (await readRegion()) ?? findRegion((await dispatch(load(getRegion()))).region);
  await dispatch(region ? syncAppWithRegion(region) : refuse());
};

export const toggleTestRegion = (): AppThunk<Promise<void>> => (dispatch, getState) =>
  dispatch(syncAppWithRegion(isTestRegionEnabled(getState()) ? Region.auProd : Region.auDev, true));

/**
 * For requests made before the person is known: asks the current region and, when it doesn't know them, the
 * other one. The region that answers becomes the current one.
 */
export const fetchWithRegionCheck =
  <P extends object, T>(
    toRequest: (parameters: P & { baseUrl: string }) => RequestAction<T>,
    parameters: P,
  ): AppThunk<Promise<ApiResponse<T>>> =>
  async (dispatch, getState) => {
    if (!getState().appSettingsReducer.regionId) {
      // The app was started offline, so nobody has found the region yet.
      await dispatch(initRegion());
    }
    const stay = currentStay(getState());
    if (isTestRegionEnabled(getState())) {
      return dispatch(toRequest({ ...parameters, baseUrl: Region.auDev.endpoint }));
    }

    const ask = ({ endpoint }: RegionRecord): Promise<ApiResponse<T>> =>
      dispatch({ ...toRequest({ ...parameters, baseUrl: endpoint }), isSilent: true }).catch(
        (error) => error,
      );

    const current = findRegion(getState().appSettingsReducer.regionId) ?? Region.auProd;
    let region = current;
    let outcome = await ask(current);
    if (outcome?.status === HttpCode.notFound) {
      region = current === Region.auProd ? Region.ukProd : Region.auProd;
      outcome = await ask(region);
    }
    if (outcome?.status === HttpCode.ok && !outcome.isUnreadable) {
      void dispatch(syncAppWithRegion(region, true));
      return outcome;
    }
    if (hasLeft(stay, getState())) {
      throw outcome;
    }
    const { message } = (outcome?.data ?? {}) as { message?: string };
    dispatch(setErrorSettings(message || generalErrorText()));
    throw outcome;
  };
