/*
 * Describes the employee search as a plain request object: the query goes into the path of a GET,
 * and nothing is sent here.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { HttpMethod, Server, type MssPageEnum } from '@/core/codes';
import { UrlExt } from '@/core/helpers/UrlExt';
import type { FilterEmployee } from '@/core/state/records';

export interface EmployeeQuery {
  /** The page decides who may be found. */
  pageType: MssPageEnum;
  searchKey: string;
  take: number;
  skip: number;
}

/**
 * Its `type` is the REQUEST action on which the employees reducer sets the loading flag.
 */
export const searchEmployees = ({
  pageType,
  take,
  skip,
  searchKey,
}: EmployeeQuery): RequestAction<FilterEmployee[]> => ({
  type: actionTypes.MSS_FILTER.GET_EMPLOYEES.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: UrlExt.withQuery('/Filter/Employee', { pageType, take, skip, searchKey }),
});
