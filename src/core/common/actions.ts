import { type ActionType, actionTypes } from '@/core/actionTypes';
import { asList, loadList, loadRecord } from '@/core/api/answer';
import type { RequestAction } from '@/core/api/types';
import { LeaveTypeFilter } from '@/core/codes';
import { c } from '@/core/constants';
import { CrashReporter } from '@/core/crashReporter';
import { createLatest } from '@/core/helpers/latest';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import type { RootState } from '@/core/state';
import type { ReferenceItem } from '@/core/state/records';
import type { SelectedDetails } from '@/core/state/timesheetEditor';
import type { AppThunk } from '@/core/store';
import { setTimesheetData } from '@/core/timesheets/actions';

import { Countries, Genders, Nationalities, States, Titles } from './builtInLists';
import * as requests from './requests';

const { COMMON } = actionTypes;

type ListThunk = AppThunk<Promise<ReferenceItem[]>>;
type MapThunk = AppThunk<Promise<Record<string, string>>>;

// Work details: they depend on the employee, the choice above them and the date, and are never kept.

const fetchList =
  (request: ReturnType<typeof requests.getLocations>): ListThunk =>
  (dispatch) =>
    dispatch(loadList(request));

export const getLocations = (query: requests.LocationQuery) => fetchList(requests.getLocations(query));
export const getDepartments = (query: requests.DepartmentQuery) => fetchList(requests.getDepartments(query));
export const getRoles = (query: requests.RoleQuery) => fetchList(requests.getRoles(query));
export const getAreas = (query: requests.AreaQuery) => fetchList(requests.getAreas(query));
export const getFunctions = (query: requests.FunctionQuery) => fetchList(requests.getFunctions(query));

export const getEvents = ({ timesheetKey = '', ...query }: requests.EventQuery) =>
  fetchList(requests.getEvents({ ...query, timesheetKey }));

export const getShiftTypes = ({
  timesheetKey = '',
  leaveTypeFilterOption = LeaveTypeFilter.all,
  ...query
}: requests.ShiftTypeQuery) =>
  fetchList(requests.getShiftTypes({ ...query, timesheetKey, leaveTypeFilterOption }));

// Personal-data dictionaries: fetched or built in, then served from the slice until the person signs out.

const usesServerDictionaries = (state: RootState): boolean => state.userReducer.useKWDictionariesSupported;

/** A built-in item's key is its position. */
const toItems = (names: readonly string[]): ReferenceItem[] =>
  names.map((Name, index) => ({ GuidKey: index as unknown as string, Name, IsDefault: false }));

const fetchItems =
  (request: AppThunk<RequestAction<ReferenceItem[]>>): ListThunk =>
  (dispatch) =>
    dispatch(loadList(dispatch(request)));

/** Names by code. Of a company that keeps none the built-in ones hold: the forms ask for a country and a state. */
const fetchNames =
  (request: AppThunk<RequestAction<Record<string, string>>>, builtIn: Record<string, string>): MapThunk =>
  async (dispatch) => {
    const names = (await dispatch(loadRecord(dispatch(request)))) as Record<string, string>;
    return Object.keys(names).length > 0 ? names : builtIn;
  };

type DictionaryType = Extract<ActionType, `COMMON.${string}.SUCCESS`>;

const getDictionary =
  <T extends object>(
    type: DictionaryType,
    read: (state: RootState) => T,
    builtIn: T,
    fetch: AppThunk<Promise<T>>,
    clean = (value: T): T => value,
  ): AppThunk<Promise<T>> =>
  async (dispatch, getState) => {
    const state = getState();
    const held = read(state);
    if (Object.keys(held).length > 0) {
      return held;
    }
    const payload = usesServerDictionaries(state) ? clean(await dispatch(fetch)) : builtIn;
    dispatch({ type, payload });
    return payload;
  };

export const getNationalities = (): ListThunk =>
  getDictionary(
    COMMON.GET_NATIONALITIES.SUCCESS,
    (state) => state.commonReducer.nationalities,
    toItems(Nationalities),
    fetchItems(requests.getNationalities()),
    (items) => items.filter((item) => item.Name),
  );

export const getCountries = (): MapThunk =>
  getDictionary(
    COMMON.GET_COUNTRIES.SUCCESS,
    (state) => state.commonReducer.countries,
    Countries,
    fetchNames(requests.getCountries(), Countries),
  );

export const getGenders = (): ListThunk =>
  getDictionary(
    COMMON.GET_GENDERS.SUCCESS,
    (state) => state.commonReducer.genders,
    toItems(Genders),
    fetchItems(requests.getGenders()),
  );

export const getTitles = (): ListThunk =>
  getDictionary(
    COMMON.GET_TITLES.SUCCESS,
    (state) => state.commonReducer.titles,
    toItems(Titles),
    fetchItems(requests.getTitles()),
  );

const latestStates = createLatest();

/** Asked for anew each time; the slice keeps the states of the country that was asked for last. */
export const getStates =
  (countryCode = ''): MapThunk =>
  async (dispatch, getState) => {
    const isLatest = latestStates.ask();
    const state = getState();
    const builtIn = countryCode.toUpperCase() === 'AU' ? States : {};
    const payload = usesServerDictionaries(state)
      ? await dispatch(fetchNames(requests.getStates(countryCode), builtIn))
      : builtIn;
    if (isLatest()) {
      dispatch({ type: COMMON.GET_STATES.SUCCESS, payload });
    }
    return payload;
  };

/** There is no built-in list of visa types. After a fetch the slice holds the list. */
export const getVisaTypes =
  (): AppThunk<Promise<ReferenceItem[] | undefined>> => async (dispatch, getState) => {
    const { visaTypes } = getState().commonReducer;
    if (visaTypes.length > 0) {
      return visaTypes;
    }
    const { VisaTypes } = await dispatch(loadRecord(dispatch(requests.getVisaTypes())));
    dispatch({ type: COMMON.GET_VISA_TYPES.SUCCESS, visaTypes: asList(VisaTypes) });
    return undefined;
  };

export const filterNationalities = (payload: string) => ({ type: COMMON.FILTER_NATIONALITIES, payload });
export const filterCountries = (payload: string) => ({ type: COMMON.FILTER_COUNTRIES, payload });

// The defaults of a new timesheet

const latestDefaults = createLatest();

/**
 * Fills the work details of a new timesheet from the employee's defaults, unless the editor has closed or turned
 * to another employee by then. Never rejects: without them the details stay as they are.
 */
export const getDefaultDetails =
  (employeeKey: string, date: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = latestDefaults.ask();
    const { employee } = getState().timesheetEditorReducer;
    const isWanted = () => isLatest() && getState().timesheetEditorReducer.employee === employee;
    const setLoading = (payload: boolean) =>
      dispatch({ type: actionTypes.SET_DEFAULT_DETAILS_LOADING_STATUS, payload });
    setLoading(true);
    const timer = setTimeout(() => isLatest() && setLoading(false), c.HELP_TIMEOUT);
    try {
      const place = await dispatch(findUsualPlace(employeeKey));
      const ShiftType = place.Department && pickDefault(await dispatch(getShiftTypes({ employeeKey, date })));
      if (place.Location && isWanted()) {
        const defaults: SelectedDetails = ObjectExt.sanitise({ ...place, ShiftType });
        const selectedDetails = layUnder(defaults, getState().timesheetEditorReducer.selectedDetails);
        dispatch(setTimesheetData({ selectedDetails }));
      }
    } catch (error) {
      CrashReporter.notifyDefect(error);
    } finally {
      clearTimeout(timer);
      if (isLatest()) {
        setLoading(false);
      }
    }
  };

const pickDefault = (items: readonly ReferenceItem[]): ReferenceItem | undefined =>
  items.find((item) => item.IsDefault) ?? items[0];

/** Where and as what somebody usually works, as far down as there is something to choose from. */
export const findUsualPlace =
  (employeeKey: string): AppThunk<Promise<Pick<SelectedDetails, 'Location' | 'Department' | 'Role'>>> =>
  async (dispatch) => {
    const Location = pickDefault(await dispatch(getLocations({ employeeKey })));
    if (!Location) {
      return {};
    }
    const locationKey = Location.GuidKey;
    const Department = pickDefault(await dispatch(getDepartments({ employeeKey, locationKey })));
    if (!Department) {
      return { Location };
    }
    const departmentKey = Department.GuidKey;
    const Role = pickDefault(await dispatch(getRoles({ employeeKey, locationKey, departmentKey })));
    return { Location, Department, Role };
  };

/**
 * The defaults under what was chosen while they were on their way. A department belongs to its location and
 * a role to its department: below another choice the default doesn't fit.
 */
function layUnder(defaults: SelectedDetails, current: SelectedDetails): SelectedDetails {
  const chosen: SelectedDetails = ObjectExt.sanitise(current);
  const fitting = { ...defaults };
  const differs = (name: 'Location' | 'Department') =>
    chosen[name] !== undefined && chosen[name]?.GuidKey !== defaults[name]?.GuidKey;
  if (differs('Location')) {
    delete fitting.Department;
  }
  if (differs('Location') || differs('Department')) {
    delete fitting.Role;
  }
  return { ...fitting, ...chosen };
}
