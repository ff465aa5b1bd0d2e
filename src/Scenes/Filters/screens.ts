/*
 * Gathers the three filter pages into one record keyed by component name.
 */
import { FilteredEmployeesPage } from './FilteredEmployeesPage';
import { SelectMSSFilter } from './SelectMSSFilter';
import { SelectMSSFilterValue } from './SelectMSSFilterValue';

export const screens = { SelectMSSFilter, SelectMSSFilterValue, FilteredEmployeesPage };
