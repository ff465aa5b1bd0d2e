/*
 * Lets the user pick a country, a state or a nationality from lists of names sectioned by letter.
 * useChoices loads the choices, LetterPicker shows their names, and a pick passes through
 * takeChoice before it is written to the record. The route's data says which field a country or
 * state is for, so the same page serves several fields. Countries and states are stored by name,
 * whereas a nationality is stored as its whole item.
 */
import { useMemo, useState } from 'react';
import { Keyboard } from 'react-native';

import { getCountries, getNationalities, getStates } from '@/core/common/actions';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';
import { onChange } from '@/session/employeeRecord/actions/details';
import { setCountryCode } from '@/session/employeeRecord/actions/lookups';

import { LetterPicker } from './LetterPicker';
import { useChoices } from './useChoices';

type Page = ScreenProps<{ field?: string } | undefined>;

/**
 * Ignores case, so a stored 'AUSTRALIA' equals a picked 'Australia'. A value that isn't a string,
 * such as null, equals no name.
 */
const isSameName = (a: unknown, b: string): boolean =>
  typeof a === 'string' && a.toLowerCase() === b.toLowerCase();

/** Writes the country, and answers the work that has to be over before the form is used again. */
const pickCountry =
  (field: string, name: string, countries: Record<string, string>): AppThunk<unknown> =>
  (dispatch, getState) => {
    const { authorizationReducer, userReducer } = getState();
    if (isSameName(authorizationReducer.fields[field], name)) {
      // Another country would empty its state.
      return undefined;
    }
    dispatch(onChange(name, field));
    // Only the two address countries carry a code and states; for any other field, writing the
    // name is all there is to do.
    if (field !== 'Country' && field !== 'PostalCountry') {
      return undefined;
    }
    // The map goes from code to name, so the code is found by searching for the name: with an
    // entry AU: 'Australia', picking 'Australia' gives 'AU'.
    const code = ObjectExt.getKey(countries, name) ?? '';
    dispatch(setCountryCode(code, field === 'PostalCountry'));
    // Only this branch returns the work of loading states, so a postal country gives the caller
    // nothing to wait for.
    return field === 'Country' && userReducer.useKWDictionariesSupported
      ? dispatch(getStates(code))
      : undefined;
  };

/** A country of the home or postal address, or of the passport. */
export function Countries({ navigator, route }: Page) {
  const dispatch = useAppDispatch();
  const countries = useChoices(getCountries, { navigator, route });
  const names = useMemo(() => countries && Object.values(countries), [countries]);
  const filter = useAppSelector((state) => state.commonReducer.countriesFilter);
  const takeChoice = useOneChoice({ navigator, route });
  const [isWaiting, setIsWaiting] = useState(false);
  return (
    <LetterPicker
      names={names}
      filter={filter}
      isWaiting={isWaiting}
      onPick={(name) => {
        // The name may have been picked while the search field still has the keyboard up.
        Keyboard.dismiss();
        takeChoice(() => {
          // The names exist only once the countries have loaded, so a row can't be pressed before
          // then and the assertion on countries holds.
          const work = dispatch(pickCountry(route.data?.field ?? 'Country', name, countries!));
          // Shows the waiting state only when states are being fetched. The same promise is
          // returned to takeChoice, which gets undefined for a choice that is complete at once.
          setIsWaiting(work instanceof Promise);
          return work;
        });
      }}
    />
  );
}

const loadStates =
  (field: string): AppThunk<Promise<string[]>> =>
  async (dispatch, getState) => {
    // The countries have to come first, because the record holds a country's name and the states
    // are asked for by its code.
    const countries = await dispatch(getCountries());
    const { PostalCountry, Country } = getState().authorizationReducer.fields;
    // PostalState follows the postal country; any other field follows the home country.
    const code = ObjectExt.getCountryCode(field === 'PostalState' ? PostalCountry : Country, countries);
    return Object.values(await dispatch(getStates(code)));
  };

/** A state of the country that the person lives in or gets post in. */
export function States({ navigator, route }: Page) {
  const dispatch = useAppDispatch();
  // The default is the home address. The field decides both whose states are loaded and where the
  // pick is written, so the two can't drift apart.
  const field = route.data?.field ?? 'State';
  const names = useChoices(() => loadStates(field), { navigator, route });
  const takeChoice = useOneChoice({ navigator, route });
  return (
    <LetterPicker
      names={names}
      onPick={(name) => takeChoice(() => dispatch(onChange(name, field, false, route.path)))}
    />
  );
}

export function Nationalities({ navigator, route }: Page) {
  const dispatch = useAppDispatch();
  const nationalities = useChoices(getNationalities, { navigator, route });
  // The optional call keeps names undefined until the load is done, which LetterPicker takes as
  // loading rather than as an empty list.
  const names = useMemo(() => nationalities?.map(({ Name }) => Name), [nationalities]);
  const filter = useAppSelector((state) => state.commonReducer.nationalitiesFilter);
  const takeChoice = useOneChoice({ navigator, route });
  return (
    <LetterPicker
      names={names}
      filter={filter}
      onPick={(name) => {
        Keyboard.dismiss();
        // LetterPicker reports only a name, so the item is looked up again; if two nationalities
        // shared a name, the first would be stored.
        takeChoice(() =>
          dispatch(
            onChange(
              nationalities!.find(({ Name }) => Name === name),
              'Nationality',
            ),
          ),
        );
      }}
    />
  );
}
