/*
 * State of the filter pages: the filters, the values to choose from and the keys of the chosen
 * ones. `pageType` is left out at first, so it reads undefined until a page's filters are stored.
 */
import type { MssPageEnum } from '@/core/codes';

import type { MSSFilter, MSSFilterValue } from './records';

export interface MSSFilterState {
  isFiltersListLoading: boolean;
  isFiltersValuesListLoading: boolean;
  isApplyingFilters: boolean;
  filters: MSSFilter[];
  filtersValues: MSSFilterValue[];
  selectedValuesGuidKeys: string[];
  /** The page that `filters` belongs to. */
  pageType?: MssPageEnum | null;
}

export const initialMSSFilter = (): MSSFilterState => ({
  isFiltersListLoading: false,
  isFiltersValuesListLoading: false,
  isApplyingFilters: false,
  filters: [],
  filtersValues: [],
  selectedValuesGuidKeys: [],
});
