/*
 * Builds the request for an employee search as a plain action object, so calling it sends nothing
 * by itself. It also passes getFiltersValues on from the common requests.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server, type MssPageEnum } from '@/core/codes';
import { UrlExt } from '@/core/helpers/UrlExt';
import type { FilterEmployee } from '@/core/state/records';

export { getFiltersValues } from '@/core/common/requests';

/**
 * The search text goes out twice: in the query for the server, and in reducerData so that it stays
 * with the action.
 */
export const searchEmpoyees = (
  pageType: MssPageEnum,
  take: number,
  skip: number,
  searchKey: string,
): RequestAction<FilterEmployee[]> => ({
  type: actionTypes.EMPLOYEE_SEARCH.SEARCH.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: UrlExt.withQuery('/Filter/Employee', { pageType, take, skip, searchKey }),
  reducerData: { text: searchKey },
});
