/*
 * Serves the filters on managers' pages and the values that each of them offers. Filters form a
 * hierarchy: locations narrow departments and events, departments narrow roles, and events narrow
 * functions. valuesOf walks that hierarchy for one dimension and is used both to list choices and
 * to turn a manager's stored keys back into items. Confirm writes those keys through choose, and
 * the filters route reads them back through filtersOf.
 */
import { FilterType, MssPageEnum } from '../../src/core/codes';
import { toListed } from '../data/employees';
import { payPeriods } from '../data/payLists';
import { areas, departments, events, functions, locations, roles, shiftTypes } from '../data/workDetails';
import { choose, filtersOf } from '../managerFilters';
import { filledText, list, oneOf, optional, pageOf, read, record, text } from '../read';
import { listOrNull, management, tenant, type EmployeeCall } from '../router';
import { world } from '../world';

type Chosen = { FilterType: number; GuidKeys: string[] }[];

/**
 * One department can turn up below several locations. The Map keeps the place of the first twin
 * and the content of the last: keys A, B, A give two items, A before B.
 */
const withoutTwins = <T extends { GuidKey: string }>(items: T[]): T[] => [
  ...new Map(items.map((item) => [item.GuidKey, item])).values(),
];

/** The values of a dimension, below those that were chosen in the dimensions above it. */
const valuesOf = (companyId: string, dimension: number, chosen: Chosen) => {
  const below = <T extends { GuidKey: string }>(parent: number, items: T[]): T[] => {
    // A parent without an entry, or with an empty list of keys, narrows nothing; it does not mean
    // that nothing fits.
    const keys = chosen.find((entry) => entry.FilterType === parent)?.GuidKeys;
    return keys?.length ? items.filter(({ GuidKey }) => keys.includes(GuidKey)) : items;
  };
  const places = below(FilterType.location, locations(companyId));
  const find = () => {
    switch (dimension) {
      // Chosen locations do not narrow the list of locations itself.
      case FilterType.location:
        return locations(companyId);
      case FilterType.department:
        return places.flatMap(({ GuidKey }) => departments(companyId, GuidKey));
      // Roles hang on a location and a department together, so both keys are carried down. With
      // one location and two chosen departments, the roles of those two pairs are joined.
      case FilterType.role:
        return places.flatMap((place) =>
          below(FilterType.department, departments(companyId, place.GuidKey)).flatMap(({ GuidKey }) =>
            roles(companyId, place.GuidKey, GuidKey),
          ),
        );
      case FilterType.shiftType:
        return shiftTypes(companyId);
      case FilterType.area:
        return places.flatMap(({ GuidKey }) => areas(companyId, GuidKey));
      case FilterType.event:
        return places.flatMap(({ GuidKey }) => events(companyId, GuidKey));
      case FilterType.function:
        return places
          .flatMap(({ GuidKey }) => below(FilterType.event, events(companyId, GuidKey)))
          .flatMap(({ GuidKey }) => functions(companyId, GuidKey));
      // Every dimension not named above ends here, so a new filter type would list pay periods
      // until it gets a case of its own.
      default:
        return payPeriods;
    }
  };
  return withoutTwins(find());
};

const filters = (call: EmployeeCall) => {
  const { pageType } = read(call.query, { pageType: oneOf(...Object.values(MssPageEnum)) });
  // ActiveItems are looked up among all values, with no parents chosen. A stored key whose value
  // no longer exists drops out.
  return filtersOf(call.employee, pageType).map(({ GuidKey, name, type, parents, chosen }) => ({
    FilterItemGuidKey: GuidKey,
    Name: name,
    FilterType: type,
    ParentFilterTypes: listOrNull(parents),
    ActiveItems: listOrNull(
      valuesOf(call.company.id, type, []).filter((value) => chosen.includes(value.GuidKey)),
    ),
  }));
};

const confirm = (call: EmployeeCall) => {
  const sent = read(
    { filters: call.body },
    {
      filters: list(record({ FilterItemGuidKey: filledText, ActiveItemGuidKeys: optional(list(text)) })),
    },
  );
  // The whole list has been read by now, so a malformed entry stops the call before any filter
  // changes. An entry without keys empties its filter, and filters that were not sent are left
  // alone.
  for (const { FilterItemGuidKey, ActiveItemGuidKeys } of sent.filters)
    choose(call.employee, FilterItemGuidKey, ActiveItemGuidKeys ?? []);
  return { Success: true };
};

export const filterRoutes = [
  management('GET /Filter', filters),
  management('PATCH /Filter/Confirm', confirm),

  tenant('POST /Filter/ListValues', ({ company, body }) => {
    const asked = read(body, {
      FilterType: oneOf(...Object.values(FilterType)),
      ParentFilterItems: optional(
        list(record({ FilterType: oneOf(...Object.values(FilterType)), GuidKeys: list(text) })),
      ),
    });
    return valuesOf(company.id, asked.FilterType, asked.ParentFilterItems ?? []);
  }),

  management('GET /Filter/Employee', ({ company, query }) => {
    const asked = read(query, {
      pageType: oneOf(...Object.values(MssPageEnum)),
      searchKey: text,
    });
    // A blank search becomes '', which every name contains, so it finds all employees of the
    // company.
    const words = asked.searchKey.trim().toLowerCase();
    // Name and code are searched as one text, so words may run from the end of the name into the
    // code. Sorting comes before the page is cut, or each page would have an order of its own.
    const found = world.employees
      .filter(({ companyId }) => companyId === company.id)
      .map(toListed)
      .filter(({ EmployeeName, EmployeeCode }) =>
        `${EmployeeName} ${EmployeeCode}`.toLowerCase().includes(words),
      )
      .sort((a, b) => a.EmployeeName.localeCompare(b.EmployeeName));
    return pageOf(found, query);
  }),
];
