/*
 * Picks the search field that replaces the plain title, by the kind of title that the content
 * rules chose. The kind also decides where typed text goes: three lists dispatch a filter or query
 * action, and the employees list dispatches a thunk taken from the shared parts. The employee
 * search instead receives its page, text and flags from the title itself.
 */
import { filterCountries, filterNationalities } from '@/core/common/actions';
import { MssPageEnum } from '@/core/codes';
import { useAppDispatch } from '@/core/hooks';
import { useParts } from '@/core/parts';
import { useScreenTexts } from '@/localisation/l';

import { setTimesheetDetailsSearchQuery } from '../featureActions';
import type { NavBarTitle } from './content';
import { CountrySearchField } from './CountrySearchField';
import { EmployeeSearchField } from './EmployeeSearchField';
import { NavSearchField } from './NavSearchField';

/**
 * What remains is the employee search and the four bare kinds, such as 'countries', which carry no
 * data.
 */
export type FieldTitle = Exclude<NavBarTitle, { kind: 'text' | 'day' }>;

/** The field that stands in place of the title on pages that are searched from the bar. */
export function TitleField({ title }: { title: FieldTitle }) {
  const dispatch = useAppDispatch();
  const { getEmployees } = useParts();
  const { AppCommon, Navigation } = useScreenTexts();
  const search = AppCommon.ttl_Search;
  switch (title.kind) {
    case 'employeeSearch':
      return (
        <EmployeeSearchField
          pageEnumeration={title.page}
          placeholder={search}
          inputText={title.text}
          isOnResults={title.isOnResults}
          autoFocus={title.autoFocus}
        />
      );
    case 'countries':
      // Both country lists use the same component in the same place, so the differing keys make
      // React mount a new field instead of carrying typed text from one list to the other.
      return (
        <CountrySearchField
          key="countries"
          type="countries"
          placeholder={Navigation.lbl_FindACountry}
          onChange={(text) => dispatch(filterCountries(text))}
        />
      );
    case 'nationalities':
      return (
        <CountrySearchField
          key="nationalities"
          type="nationalities"
          placeholder={Navigation.lbl_FindANationality}
          onChange={(text) => dispatch(filterNationalities(text))}
        />
      );
    case 'employees':
      // `getEmployees` may be absent, and typing then dispatches nothing.
      return (
        <NavSearchField
          key="employees"
          testID="employees-search-field"
          placeholder={search}
          onChange={(searchKey) =>
            getEmployees && dispatch(getEmployees({ pageType: MssPageEnum.timesheetAuth, searchKey }))
          }
        />
      );
    case 'detailsValues':
      // Shares its component with the employees case, so the key matters here too.
      return (
        <NavSearchField
          key="detailsValues"
          placeholder={search}
          onChange={(text) => dispatch(setTimesheetDetailsSearchQuery(text))}
        />
      );
  }
}
