/*
 * Describes the two calls with which a page reads a manager's filters and sends back the chosen
 * values. Both return plain action objects, so nothing is sent until one is dispatched.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server, type MssPageEnum } from '@/core/codes';
import type { MSSFilter } from '@/core/state/records';

/** The values that a manager chose for one filter; null when none were. */
export interface ConfirmedFilter {
  FilterItemGuidKey: string;
  ActiveItemGuidKeys: string[] | null;
}

export const getFilters = ({ pageType }: { pageType: MssPageEnum }): RequestAction<MSSFilter[]> => ({
  type: actionTypes.MSS_FILTER.GET_FILTERS.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/Filter?pageType=${pageType}`,
});

/**
 * Unlike the read it names no page: the filters are known by their `FilterItemGuidKey` alone.
 */
export const applyChangesToFilters = (body: ConfirmedFilter[]): RequestAction<{ Success?: boolean }> => ({
  type: actionTypes.MSS_FILTER.APPLY_FILTERS.REQUEST,
  method: HttpMethod.patch,
  server: Server.kw,
  path: '/Filter/Confirm',
  body,
});
