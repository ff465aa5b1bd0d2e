import { useEffect, useState, type ComponentType, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import type { ListState } from '@/components/ListPage';
import { SwipeList } from '@/components/SwipeList';
import type { ActionType } from '@/core/actionTypes';
import { useAppDispatch, useToday } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';

import type { BulkMode } from '../useBulkMode';
import { BulkActionsBar } from './BulkActionsBar';
import { DeleteDialog } from './DeleteDialog';
import { ROW_HEIGHT } from './MessageRow';

export interface RowProps<T> {
  item: T;
  /** Only while rows are being selected. */
  isSelected?: boolean;
  onPress: (item: T) => void;
  onLongPress: (guidKey: string) => void;
}

interface SwipeMessagesListProps<T> {
  bulkMode: BulkMode;
  list: {
    state: ListState;
    items: T[];
    isFetching: boolean;
    isRefreshing: boolean;
    isAllLoaded: boolean;
    hasError: boolean;
    /** How many the last deletion has removed. */
    totalDeleted: number;
  };
  /** Draws one row; wrapped in `memo`, or a new function a turn would draw all of them again. */
  Row: ComponentType<RowProps<T>>;
  getRowName: (item: T) => string;
  onOpen: (item: T) => void;
  /** With no argument the first page, else the one after so many rows. */
  fetch: (take?: number, skip?: number) => AppThunk<Promise<unknown>>;
  isUnread: (item: T) => boolean;
  /** Of the given rows; without any of all that there are. */
  onRead: (items?: T[]) => void;
  onDelete: (items?: T[]) => Promise<unknown>;
  /** The person has seen how many were deleted. */
  resetDeleted: () => { type: ActionType };
  confirmText: string;
  successText: string;
  empty: ReactElement;
  /** Room for a button that floats over the end of the list. */
  footer?: ReactElement;
}

/** The list of one tab: opens and deletes single rows, and reads and deletes several. */
export function SwipeMessagesList<T extends { GuidKey?: string }>(props: SwipeMessagesListProps<T>) {
  const { bulkMode, list, Row, fetch, resetDeleted } = props;
  const { state, items, totalDeleted } = list;
  const { isEnabled, selectedGuidKeys, toggleItem, longPressTrigger } = bulkMode;
  const dispatch = useAppDispatch();
  const { Messages } = useScreenTexts();
  const [isAsking, setAsking] = useState(false);

  const refresh = () => dispatch(fetch());
  useEffect(() => {
    void dispatch(fetch());
  }, [dispatch, fetch]);
  useToday(() => void refresh());

  const [isPulled, setPulled] = useState(false);
  const isLate = useIsLate(list.isRefreshing);
  const pull = async () => {
    setPulled(true);
    await refresh();
    setPulled(false);
  };

  // One deleted row is seen to be gone.
  useEffect(() => {
    if (totalDeleted === 1) {
      dispatch(resetDeleted());
    }
  }, [dispatch, totalDeleted, resetDeleted]);

  const isAll = selectedGuidKeys.length === 0;
  const selected = items.filter(({ GuidKey = '' }) => selectedGuidKeys.includes(GuidKey));

  return (
    <View style={styles.root}>
      <SwipeList<T>
        testID="swipe-messages"
        state={state}
        items={items}
        keyExtractor={({ GuidKey = '' }) => GuidKey}
        renderRow={(item, onPress) => (
          <Row
            item={item}
            isSelected={isEnabled ? selectedGuidKeys.includes(item.GuidKey ?? '') : undefined}
            onPress={onPress}
            onLongPress={longPressTrigger}
          />
        )}
        onRowPress={(item) => (isEnabled ? toggleItem(item.GuidKey ?? '') : props.onOpen(item))}
        getRowName={props.getRowName}
        getActions={(item) => [
          { text: Messages.btn_Delete, icon: Icon.ion.mdTrash, onPress: () => props.onDelete([item]) },
        ]}
        isSwipeDisabled={isEnabled}
        skeletonRowHeight={ROW_HEIGHT}
        empty={props.empty}
        footer={props.footer}
        onRefresh={pull}
        isRefreshing={isPulled || (isLate && state !== 'loading')}
        // Until a refresh has its answer, nobody knows whether there is another page.
        onNextPage={
          list.isAllLoaded || list.isRefreshing ? undefined : () => dispatch(fetch(undefined, items.length))
        }
        isLoadingNextPage={list.isFetching}
        hasNextPageFailed={list.hasError}
      />
      {isEnabled && (
        <BulkActionsBar
          isAll={isAll}
          isReadDisabled={!isAll && !selected.some(props.isUnread)}
          onRead={() => props.onRead(isAll ? undefined : selected)}
          onDelete={() => (isAll ? setAsking(true) : void props.onDelete(selected))}
        />
      )}
      <DeleteDialog
        isVisible={isAsking}
        message={props.confirmText}
        onConfirm={() => {
          setAsking(false);
          void props.onDelete();
        }}
        onClose={() => setAsking(false)}
      />
      <DeleteDialog
        isVisible={totalDeleted > 1 && !isEnabled}
        message={fill(props.successText, totalDeleted)}
        onClose={() => dispatch(resetDeleted())}
      />
    </View>
  );
}

/** The list is refreshed whenever it opens: a wheel that only flashes up then is worse than none. */
function useIsLate(isRunning: boolean): boolean {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(isRunning), isRunning ? 500 : 0);
    return () => clearTimeout(timer);
  }, [isRunning]);
  return isLate && isRunning;
}

const styles = StyleSheet.create({ root: { flex: 1 } });
