/*
 * Describes the requests for work details, filter values and personal-data dictionaries; nothing
 * is sent from here. Work details and filter values are plain request actions built from their
 * arguments alone. The dictionaries are thunks, because they also need the onboarding details from
 * the state: `actions.ts` dispatches them first to get the request, and then loads that.
 */
import { actionTypes } from '@/core/actionTypes';
import type { RequestAction } from '@/core/api/types';
import { type FilterType, HttpMethod, type LeaveTypeFilter, Server } from '@/core/codes';
import { UrlExt } from '@/core/helpers/UrlExt';
import type { MSSFilterValue, ReferenceItem } from '@/core/state/records';
import type { AppThunk } from '@/core/store';

const { COMMON } = actionTypes;

/** A choice that is still open counts as null. */
type Key = string | null | undefined;

type Query = Record<string, Key>;

/**
 * The keys of `query` become the parameter names in the address, so they are spelled as the
 * service expects them, unlike the camel-case fields of the query types.
 */
const list = (type: RequestAction['type'], path: string, query: Query): RequestAction<ReferenceItem[]> => ({
  type,
  method: HttpMethod.get,
  server: Server.kw,
  path: UrlExt.withQuery(path, query),
});

export interface LocationQuery {
  employeeKey: Key;
}
/**
 * Locations, departments and roles form a chain: each query adds the key chosen one level above.
 * `findUsualPlace` walks down it in that order.
 */
export interface DepartmentQuery extends LocationQuery {
  locationKey: Key;
}
export interface RoleQuery extends DepartmentQuery {
  departmentKey: Key;
}
/**
 * Areas depend on the place alone, not on the employee.
 */
export interface AreaQuery {
  locationKey: Key;
  departmentKey: Key;
}
export interface EventQuery extends AreaQuery {
  date: string;
  /**
   * Optional for callers of the thunk in `actions.ts`, which passes an empty string in its place.
   */
  timesheetKey?: Key;
}
export interface FunctionQuery {
  eventKey: Key;
  date: string;
}
export interface ShiftTypeQuery {
  employeeKey: Key;
  date: string;
  timesheetKey?: Key;
  /**
   * The thunk in `actions.ts` replaces an omitted filter with `LeaveTypeFilter.all`; called
   * directly, this request gets undefined.
   */
  leaveTypeFilterOption?: LeaveTypeFilter;
}

export const getLocations = ({ employeeKey }: LocationQuery) =>
  list(COMMON.GET_LOCATIONS.REQUEST, '/Common/LocationList', { EmployeeGuidKey: employeeKey });

export const getDepartments = ({ employeeKey, locationKey }: DepartmentQuery) =>
  list(COMMON.GET_DEPARTMENTS.REQUEST, '/Common/DepartmentList', {
    EmployeeGuidKey: employeeKey,
    LocationGuidKey: locationKey,
  });

export const getRoles = ({ employeeKey, locationKey, departmentKey }: RoleQuery) =>
  list(COMMON.GET_ROLES.REQUEST, '/Common/RoleList', {
    EmployeeGuidKey: employeeKey,
    LocationGuidKey: locationKey,
    DepartmentGuidKey: departmentKey,
  });

export const getAreas = ({ locationKey, departmentKey }: AreaQuery) =>
  list(COMMON.GET_AREAS.REQUEST, '/Common/AreaList', {
    LocationGuidKey: locationKey,
    DepartmentGuidKey: departmentKey,
  });

export const getEvents = ({ locationKey, departmentKey, date, timesheetKey }: EventQuery) =>
  list(COMMON.GET_EVENTS.REQUEST, '/Common/EventList', {
    LocationGuidKey: locationKey,
    DepartmentGuidKey: departmentKey,
    Date: date,
    TimesheetGuidKey: timesheetKey,
  });

/**
 * Functions hang on an event, so an event has to be chosen before this list means anything.
 */
export const getFunctions = ({ eventKey, date }: FunctionQuery) =>
  list(COMMON.GET_FUNCTIONS.REQUEST, '/Common/FunctionList', { EventGuidKey: eventKey, Date: date });

export const getShiftTypes = ({ employeeKey, date, timesheetKey, leaveTypeFilterOption }: ShiftTypeQuery) =>
  list(COMMON.GET_SHIFT_TYPES.REQUEST, '/Common/ShiftTypeList', {
    EmployeeGuidKey: employeeKey,
    Date: date,
    TimesheetGuidKey: timesheetKey,
    LeaveTypeFilterOption: leaveTypeFilterOption,
  });

/**
 * These values are asked for by POST, since the narrowing choices are a nested list that goes in
 * the body rather than the address.
 */
export interface FilterValuesQuery {
  filterType: FilterType;
  /** What was chosen in the dimensions that narrow this one. */
  parentFilterItems: { FilterType: FilterType; GuidKeys: string[] }[] | null;
}

/** The values of a dimension by which managers narrow their pages. */
export const getFiltersValues = ({
  filterType,
  parentFilterItems,
}: FilterValuesQuery): RequestAction<MSSFilterValue[]> => ({
  type: actionTypes.MSS_FILTER.GET_FILTERS_VALUES.REQUEST,
  method: HttpMethod.post,
  server: Server.kw,
  path: '/Filter/ListValues',
  body: { FilterType: filterType, ParentFilterItems: parentFilterItems },
});

/** A new employee has no account yet: the e-mail address and the onboarding code stand in for it. */
const dictionary =
  <T>(
    type: RequestAction['type'],
    path: string,
    query: Query = {},
    method: HttpMethod = HttpMethod.get,
  ): AppThunk<RequestAction<T>> =>
  (_dispatch, getState) => {
    // Read when the thunk is dispatched, not when it is created, so the request carries the
    // onboarding details of that moment.
    const { onboardingEmail, onboardingCode } = getState().authorizationReducer;
    // `||` turns an empty string into undefined as well as null. `query` is spread last, so a
    // parameter of the same name there would override the e-mail address or the code.
    return {
      type,
      method,
      server: Server.kw,
      path: UrlExt.withQuery(path, {
        Email: onboardingEmail || undefined,
        Code: onboardingCode || undefined,
        ...query,
      }),
    };
  };

export const getNationalities = () =>
  dictionary<ReferenceItem[]>(COMMON.GET_NATIONALITIES.REQUEST, '/Common/NationalityList');

export const getCountries = () =>
  dictionary<Record<string, string>>(COMMON.GET_COUNTRIES.REQUEST, '/Common/CountryList');

/**
 * The code goes out as the caller wrote it; upper-casing in `actions.ts` serves only the choice of
 * the built-in states.
 */
export const getStates = (countryCode: string) =>
  dictionary<Record<string, string>>(COMMON.GET_STATES.REQUEST, '/Common/CountryStateList', {
    CountryCode: countryCode,
  });

export const getGenders = () => dictionary<ReferenceItem[]>(COMMON.GET_GENDERS.REQUEST, '/Common/GenderList');

export const getTitles = () => dictionary<ReferenceItem[]>(COMMON.GET_TITLES.REQUEST, '/Common/TitleList');

/**
 * Unlike the other dictionaries this one is a POST, and its list is wrapped in a record and may be
 * null. The caller therefore loads a record and passes `VisaTypes` through `asList`. The
 * onboarding details still travel in the address, and the empty query is there only to reach the
 * method parameter.
 */
export const getVisaTypes = () =>
  dictionary<{ VisaTypes: ReferenceItem[] | null }>(
    COMMON.GET_VISA_TYPES.REQUEST,
    '/Common/GetAllVisaTypes',
    {},
    HttpMethod.post,
  );
