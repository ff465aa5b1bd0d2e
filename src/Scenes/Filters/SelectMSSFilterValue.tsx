/*
 * Lists the values of one filter with checkboxes and hands the ticked ones to the page below
 * through `onDone`. Loading puts the values and the keys ticked so far into the MSSFilterReducer
 * state; pressing a row or the "All" row dispatches a toggle, and the list renders from the store
 * again. A store subscription notices that the route has been closed, passes the choice on and
 * then clears the values.
 */
import { memo, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { Checkbox } from '@/components/Checkbox';
import { ListPage } from '@/components/ListPage';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { MSSFilter, MSSFilterValue } from '@/core/state/records';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { clearFiltersValues, getFiltersValues, toggleAllFilterValues, toggleFilterValue } from './actions';

/**
 * `allFilters` has to carry the changes that aren't applied yet, because the values are asked for
 * below what is chosen in the parent filters. `onDone` gets full value records, not just keys.
 */
interface ValuesData {
  allFilters: MSSFilter[];
  selectedFilter: MSSFilter;
  onDone: (filter: MSSFilter, chosen: MSSFilterValue[]) => void;
}

/** The values of one filter, to be ticked. Leaving the page takes the choice along, whichever way it is left. */
export function SelectMSSFilterValue({ navigator, route }: ScreenProps<ValuesData>) {
  const dispatch = useAppDispatch();
  const { AppCommon } = useScreenTexts();
  const { allFilters, selectedFilter, onDone } = route.data!;
  const [loading, setLoading] = useState<'loading' | 'ready' | 'error'>('loading');
  const { filtersValues: values, selectedValuesGuidKeys: selected } = useAppSelector(
    ({ MSSFilterReducer }) => MSSFilterReducer,
  );

  const load = async () => {
    setLoading('loading');
    // False also comes back when a later request has taken over the shared values, so 'ready'
    // means that the values in the store belong to this filter.
    setLoading((await dispatch(getFiltersValues(allFilters, selectedFilter))) ? 'ready' : 'error');
  };
  useVisit(() => void load());

  // An effect event, so that it sees the values, ticks and loading state of the last render
  // although the subscription was made earlier.
  const leave = useEffectEvent(() => {
    // Without the values there was nothing to choose from, and the earlier choice stays.
    if (loading === 'ready') {
      // The choice is taken from the loaded list, in its order; a ticked key that is no longer
      // among the values drops out.
      onDone(
        selectedFilter,
        values.filter(({ GuidKey }) => selected.includes(GuidKey)),
      );
    }
    // Runs after a failed load as well, so the next filter doesn't start with these values. It has
    // to follow `onDone`, which is given the values before they go.
    dispatch(clearFiltersValues());
  });
  const { subscribe } = useStore();
  useEffect(() => {
    // At once, and not when the page has slid away: "Apply" may be pressed meanwhile.
    const stop = subscribe(() => {
      if (!navigator.isOpen(route)) {
        // Unsubscribing comes first because `leave` dispatches. That dispatch would call this
        // listener again with the route still closed, and `leave` would run over and over.
        stop();
        leave();
      }
    });
    return stop;
  }, [subscribe, navigator, route]);

  const isReady = loading === 'ready';
  return (
    <View testID="root" style={styles.page}>
      <ListPage
        state={loading}
        items={values}
        keyExtractor={({ GuidKey }) => GuidKey}
        renderRow={({ GuidKey, Name }) => (
          <ValueRow
            name={Name}
            isChecked={selected.includes(GuidKey)}
            onPress={() => dispatch(toggleFilterValue(GuidKey))}
          />
        )}
        onRetry={load}
        // The first row has one too.
        withoutSeparators
        header={
          isReady ? (
            <ValueRow
              name={AppCommon.str_All}
              isChecked={selected.length === values.length}
              onPress={() => dispatch(toggleAllFilterValues())}
            />
          ) : null
        }
      />
    </View>
  );
}

interface ValueRowProps {
  name: string;
  isChecked: boolean;
  onPress: () => void;
}

/**
 * The comparison leaves out `onPress`, which is a new function on each render, so a toggle redraws
 * just the rows whose tick changes. A row may therefore keep an old handler; that works as long as
 * handlers hold nothing but the key and dispatch. One that reads changing state would go stale
 * here.
 */
const ValueRow = memo(
  function ValueRow({ name, isChecked, onPress }: ValueRowProps) {
    return (
      <Touchable
        accessibilityRole="checkbox"
        accessibilityLabel={name}
        accessibilityState={{ checked: isChecked }}
        onPress={onPress}
        style={styles.row}
      >
        <Text style={styles.name}>{name}</Text>
        <Checkbox isChecked={isChecked} />
      </Touchable>
    );
  },
  (before, after) => before.name === after.name && before.isChecked === after.isChecked,
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size2x,
    minHeight: Space.size7x,
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Color.border,
  },
  name: { flex: 1 },
});
