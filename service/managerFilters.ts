import { FilterType, MssPageEnum } from '../src/core/codes';

import type { Employee } from './data/employees';
import type { WorkDetailKeys } from './data/workDetails';
import { guid } from './keys';
import { refuse } from './refusal';
import { part } from './world';

const { location, department, role, shiftType } = FilterType;

/** The dimensions by which managers narrow their pages, each with those above it. */
const dimensions = [
  { type: location, name: 'Location', key: 'LocationGuidKey', parents: [] },
  { type: department, name: 'Department', key: 'DepartmentGuidKey', parents: [location] },
  { type: role, name: 'Role', key: 'RoleGuidKey', parents: [location, department] },
  { type: shiftType, name: 'Shift type', key: 'ShiftTypeGuidKey', parents: [] },
] as const;

/** The chosen values of each filter that holds any. */
const chosen = part<Record<string, string[]>>('managerFilters', () => ({}));

export interface ManagerFilter {
  GuidKey: string;
  name: string;
  type: FilterType;
  parents: readonly FilterType[];
  chosen: string[];
}

const filterKey = (manager: Employee, page: MssPageEnum, type: FilterType): string =>
  guid('filter', manager.GuidKey, page, type);

/** Every manager has a set of filters for each page. */
export const filtersOf = (manager: Employee, page: MssPageEnum): ManagerFilter[] =>
  dimensions.map(({ type, name, parents }) => {
    const GuidKey = filterKey(manager, page, type);
    return { GuidKey, name, type, parents, chosen: chosen()[GuidKey] ?? [] };
  });

export const choose = (manager: Employee, GuidKey: string, values: string[]): void => {
  const own = Object.values(MssPageEnum).flatMap((page) => filtersOf(manager, page));
  if (!own.some((filter) => filter.GuidKey === GuidKey)) refuse(404, 'There is no such filter.');
  chosen()[GuidKey] = values;
};

/** Whether work at this place shows on the page, as its manager has narrowed it. */
export const isShown = (manager: Employee, page: MssPageEnum, keys: WorkDetailKeys): boolean =>
  dimensions.every(({ type, key }) => {
    const values = chosen()[filterKey(manager, page, type)] ?? [];
    return values.length === 0 || values.includes(keys[key] ?? '');
  });
