/*
 * Offers short reference lists, for gender, title and visa type, on one shared picker. Each page
 * supplies a loader, the items held in the store, the current value and what to do with a pick.
 * The picker dispatches the loader but ignores its result: the rows come from the store through
 * the items prop. A pick writes the whole item into the record, and rows are matched with it by
 * GuidKey.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';

import { LoadingContainer } from '@/components/LoadingContainer';
import { NoResultsText } from '@/components/NoResultsText';
import { RadioRow } from '@/components/RadioRow';
import { getGenders, getTitles, getVisaTypes } from '@/core/common/actions';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { ReferenceItem } from '@/core/state/records';
import type { AppThunk } from '@/core/store';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';
import { onChange } from '@/session/employeeRecord/actions/details';

interface ItemPickerProps extends Pick<ScreenProps, 'navigator' | 'route'> {
  /**
   * Read from the store by the parent, so they may already be filled by an earlier load when this
   * one fails.
   */
  items: readonly ReferenceItem[];
  load: () => AppThunk<Promise<unknown>>;
  /** What is chosen now. */
  selected: unknown;
  onPick: (item: ReferenceItem) => unknown;
}

/** A short list, which shows what it holds also when the newest can't be loaded. */
function ItemPicker({ items, load, selected, onPick, navigator, route }: ItemPickerProps) {
  const dispatch = useAppDispatch();
  const takeChoice = useOneChoice({ navigator, route });
  // Starts as true so that the first render shows the loader rather than the text for an empty
  // list.
  const [isLoading, setIsLoading] = useState(true);

  useVisit(() => {
    // The catch comes before the finally, so a failed load is reported and loading still ends. The
    // page then shows the items that the store has, or the text for no results if there are none.
    void dispatch(load())
      .catch(CrashReporter.notifyDefect)
      .finally(() => setIsLoading(false));
  });

  // Compares keys rather than objects, since a freshly loaded list holds new objects for the same
  // items. With nothing selected the key is undefined.
  const selectedKey = (selected as ReferenceItem | null)?.GuidKey;
  return (
    <LoadingContainer isLoading={isLoading} style={styles.page}>
      <FlatList
        data={items}
        keyExtractor={({ GuidKey }) => String(GuidKey)}
        ListEmptyComponent={<NoResultsText />}
        renderItem={({ item }) => (
          <RadioRow
            testID="picker-row"
            label={item.Name}
            isChecked={item.GuidKey === selectedKey}
            onPress={() => takeChoice(() => onPick(item))}
          />
        )}
      />
    </LoadingContainer>
  );
}

type Page = Pick<ScreenProps, 'navigator' | 'route'>;

export function Gender({ navigator, route }: Page) {
  const dispatch = useAppDispatch();
  return (
    <ItemPicker
      navigator={navigator}
      route={route}
      load={getGenders}
      items={useAppSelector((state) => state.commonReducer.genders)}
      selected={useAppSelector((state) => state.authorizationReducer.fields.Gender)}
      onPick={(item) => dispatch(onChange(item, 'Gender'))}
    />
  );
}

export function Titles({ navigator, route }: Page) {
  const dispatch = useAppDispatch();
  return (
    <ItemPicker
      navigator={navigator}
      route={route}
      load={getTitles}
      items={useAppSelector((state) => state.commonReducer.titles)}
      selected={useAppSelector((state) => state.authorizationReducer.fields.Title)}
      onPick={(item) => dispatch(onChange(item, 'Title'))}
    />
  );
}

/**
 * The key of a row that exists only on this page. It must differ from the real keys of visa types,
 * and it is never written to the record.
 */
const NO_VISA = 'none';

export function VisaTypes({ navigator, route }: Page) {
  const { Common } = useScreenTexts();
  const dispatch = useAppDispatch();
  const visaTypes = useAppSelector((state) => state.commonReducer.visaTypes);
  const selected = useAppSelector((state) => state.authorizationReducer.fields.VisaType);
  // The extra row is put in front of the loaded ones, so it is there even when the store holds no
  // visa types. A missing visa in the record is turned into the same key, which makes that row the
  // checked one.
  return (
    <ItemPicker
      navigator={navigator}
      route={route}
      load={getVisaTypes}
      items={[{ GuidKey: NO_VISA, Name: Common.str_None }, ...visaTypes]}
      selected={selected ?? { GuidKey: NO_VISA }}
      onPick={(item) => {
        // A real visa type replaces only the type and leaves the number and expiry as they are.
        // The extra row writes null to all three fields instead.
        if (item.GuidKey !== NO_VISA) {
          dispatch(onChange(item, 'VisaType'));
          return;
        }
        // Without a visa there is nothing to say of it.
        ['VisaType', 'VisaNumber', 'VisaExpiry'].forEach((name) => dispatch(onChange(null, name)));
      }}
    />
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: Color.white } });
