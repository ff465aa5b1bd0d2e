import type { FilterType } from '@/core/codes';
import type { MSSFilter, MSSFilterValue } from '@/core/state/records';

const toKeys = (items: MSSFilterValue[] | null | undefined) => new Set(items?.map(({ GuidKey }) => GuidKey));

/** The order doesn't count, and no choice is the same as an empty one. */
const isSameChoice = (a: MSSFilter['ActiveItems'], b: MSSFilter['ActiveItems']): boolean => {
  const [before, after] = [toKeys(a), toKeys(b)];
  return before.size === after.size && [...before].every((key) => after.has(key));
};

/** The filters with the values that were chosen for one of them. What was chosen right below it is open again. */
export function setActiveItems(
  filters: MSSFilter[],
  { FilterItemGuidKey }: MSSFilter,
  chosen: MSSFilterValue[],
): MSSFilter[] {
  const changed = filters.find((filter) => filter.FilterItemGuidKey === FilterItemGuidKey);
  if (!changed || isSameChoice(changed.ActiveItems, chosen)) {
    return filters;
  }
  return filters.map((filter) => {
    if (filter === changed) {
      return { ...filter, ActiveItems: chosen };
    }
    const isBelow = filter.ParentFilterTypes?.includes(changed.FilterType);
    return isBelow ? { ...filter, ActiveItems: null } : filter;
  });
}

export const resetAll = (filters: MSSFilter[]): MSSFilter[] =>
  filters.map((filter) => ({ ...filter, ActiveItems: null }));

/** What was chosen in the dimensions above a filter, which narrows its values; null when nothing was. */
export function getParentItems(
  filters: MSSFilter[],
  { ParentFilterTypes }: MSSFilter,
): { FilterType: FilterType; GuidKeys: string[] }[] | null {
  const items = (ParentFilterTypes ?? []).map((type) => {
    const parent = filters.find(({ FilterType }) => FilterType === type);
    return { FilterType: type, GuidKeys: (parent?.ActiveItems ?? []).map(({ GuidKey }) => GuidKey) };
  });
  const chosen = items.filter(({ GuidKeys }) => GuidKeys.length > 0);
  return chosen.length > 0 ? chosen : null;
}
