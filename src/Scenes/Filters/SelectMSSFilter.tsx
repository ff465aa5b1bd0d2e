/*
 * Shows the filters of one page as a list, keeps a local copy of them while they are edited, and
 * sends that copy when the 'apply-filters' event is emitted. `load` dispatches getFiltersForEdit,
 * whose result lands in the MSSFilterReducer state; an effect copies it from there into `filters`.
 * Pressing a row pushes the page with that filter's values, which hands its choice back through
 * `onDone`, and setActiveItems works it into the local copy. When applyFilters resolves with true,
 * the page is popped and the editor state in the store is cleaned up.
 */
import { memo, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { ListPage } from '@/components/ListPage';
import { LoadingContainer } from '@/components/LoadingContainer';
import { SectionSpacer } from '@/components/SectionSpacer';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import type { MssPageEnum } from '@/core/codes';
import { eventEmitter } from '@/core/emitter';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { MSSFilter, MSSFilterValue } from '@/core/state/records';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { applyFilters, cleanUp, getFiltersForEdit } from './actions';
import { resetAll, setActiveItems } from './choice';

/** The filters of one of the manager's pages. Changes stay here until the bar's "Apply" is pressed. */
export function SelectMSSFilter({ navigator, route }: ScreenProps<{ pageType: MssPageEnum }>) {
  const dispatch = useAppDispatch();
  const { AppCommon } = useScreenTexts();
  const { pageType } = route.data!;
  const editor = useAppSelector(({ MSSFilterReducer }) => MSSFilterReducer);
  // The store's pageType is written by a successful load and is null after a failed one or after
  // cleanUp. Comparing it keeps filters that were loaded for another page from passing as this
  // page's.
  const isLoaded = editor.pageType === pageType && !editor.isFiltersListLoading;
  const [hasFailed, setFailed] = useState(false);
  /** With the changes that aren't applied yet. */
  const [filters, setFilters] = useState<MSSFilter[]>([]);
  // A non-empty list from the store replaces the local copy, changes included. Without the length
  // check, the empty list that a successful apply leaves in the store would wipe the copy and turn
  // the list state to 'empty' before the page is popped.
  useEffect(() => {
    // Applied filters are gone from the store, but the page closes with them.
    if (isLoaded && editor.filters.length > 0) {
      setFilters(editor.filters);
    }
  }, [isLoaded, editor.filters]);

  const load = async () => {
    // Cleared before the request, so that a retry shows the loading state again instead of the old
    // error.
    setFailed(false);
    setFailed(!(await dispatch(getFiltersForEdit(pageType))));
  };
  const apply = async () => {
    // The reply can come after the person has left, hence the check that this route is still open
    // before it is popped.
    if ((await dispatch(applyFilters(pageType, filters))) && navigator.isOpen(route)) {
      navigator.popPage(route);
      dispatch(cleanUp());
    }
  };
  useVisit(() => void load());
  // The listener below is registered once, yet has to send the latest `filters`. An effect event
  // reads the values of the last render, where a plain closure would keep the empty list of the
  // first one.
  const onApply = useEffectEvent(apply);
  useEffect(() => {
    const press = () => void onApply();
    eventEmitter.on('apply-filters', press);
    return () => eventEmitter.off('apply-filters', press);
  }, []);

  const open = (selectedFilter: MSSFilter) =>
    navigator.push({
      ..._navPages.SelectMSSFilterValue,
      navTitle: selectedFilter.Name,
      data: {
        allFilters: filters,
        selectedFilter,
        // Works on `current` and not on the `filters` of the render that opened the page, so a
        // choice handed back later builds on the state as it is then.
        onDone: (filter: MSSFilter, chosen: MSSFilterValue[]) =>
          setFilters((current) => setActiveItems(current, filter, chosen)),
      },
    });

  const hasChoice = filters.some(isNarrowing);
  return (
    <LoadingContainer testID="root" isLoading={false} isWaiting={editor.isApplyingFilters}>
      <ListPage
        state={filters.length > 0 ? 'ready' : hasFailed ? 'error' : isLoaded ? 'empty' : 'loading'}
        items={filters}
        keyExtractor={getKey}
        renderRow={renderRow}
        onRowPress={open}
        onRetry={load}
        header={
          filters.length > 0 ? (
            <>
              <Touchable
                disabled={!hasChoice}
                accessibilityState={{ disabled: !hasChoice }}
                onPress={() => setFilters(resetAll)}
                style={styles.reset}
              >
                <Text isBold color={hasChoice ? Color.black : Color.grey}>
                  {AppCommon.btn_ResetAllFilters}
                </Text>
              </Touchable>
              <SectionSpacer />
            </>
          ) : null
        }
      />
    </LoadingContainer>
  );
}

/**
 * A missing, null or empty ActiveItems all mean that the filter lets everything through, and the
 * row then shows the "All" text.
 */
const isNarrowing = ({ ActiveItems }: MSSFilter) => (ActiveItems?.length ?? 0) > 0;

const getKey = ({ FilterItemGuidKey }: MSSFilter) => FilterItemGuidKey;

interface FilterRowProps {
  item: MSSFilter;
  onPress: (item: MSSFilter) => void;
}

const FilterRow = memo(function FilterRow({ item, onPress }: FilterRowProps) {
  const { AppCommon } = useScreenTexts();
  const { colors } = useThemeColors();
  const isActive = isNarrowing(item);
  return (
    <Touchable testID="filter" onPress={() => onPress(item)} style={styles.row}>
      <View style={[styles.dot, isActive && { backgroundColor: colors.ORANGE }]} />
      <View style={styles.texts}>
        <Text isBold={isActive}>{item.Name}</Text>
        <Text variant="small" color={Color.darkGrey} numberOfLines={1}>
          {isActive ? item.ActiveItems!.map(({ Name }) => Name).join(', ') : AppCommon.str_All}
        </Text>
      </View>
      <Icon name={Icon.ion.iosArrowForward} size={30} color={Color.lightGrey} />
    </Touchable>
  );
});

const renderRow = (item: MSSFilter, onPress: FilterRowProps['onPress']) => (
  <FilterRow item={item} onPress={onPress} />
);

const styles = StyleSheet.create({
  reset: { minHeight: Space.size7x, paddingHorizontal: Space.size2x },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size1x,
    minHeight: Space.size8x,
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1x,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  texts: { flex: 1 },
});
