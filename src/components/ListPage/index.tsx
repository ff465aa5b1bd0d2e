import { useCallback, useEffect, useRef, type ReactElement } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { NoResultsStub } from '@/components/NoResultsStub';
import { Skeleton } from '@/components/Skeleton';
import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { pullToRefresh } from './pullToRefresh';

/** Decide it once, in a selector of the feature. */
export type ListState = 'loading' | 'error' | 'empty' | 'ready';

export interface ListPageProps<T> {
  state: ListState;
  items?: readonly T[];
  keyExtractor: (item: T, index: number) => string;
  /**
   * Draws a row and hands `onPress` on to it: that function never changes, so a row wrapped in `memo` draws
   * again only when its item does.
   */
  renderRow: (item: T, onPress: (item: T) => void, index: number) => ReactElement | null;
  onRowPress?: (item: T) => void;

  /** What stands there when the state is "empty"; usually an `EmptyState`. */
  empty?: ReactElement;
  /** Loads the list again after an error; `onRefresh` when it is left out. */
  onRetry?: () => unknown;

  onRefresh?: () => unknown;
  isRefreshing?: boolean;

  /** Asked for when the end comes near. Leave it out when there is no further page. */
  onNextPage?: () => unknown;
  isLoadingNextPage?: boolean;
  /** Shows a way to try the next page again in place of asking for it by itself. */
  hasNextPageFailed?: boolean;

  onScroll?: () => void;

  header?: ReactElement | null;
  footer?: ReactElement | null;
  /** The height of a row while loading; take that of the real ones. */
  skeletonRowHeight?: number;
  withoutSeparators?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const none: readonly never[] = [];

/** The list of every list page, with all its faces. */
export function ListPage<T>(props: ListPageProps<T>) {
  const { state, items, keyExtractor, renderRow, onRefresh, isRefreshing = false } = props;
  const { onNextPage, isLoadingNextPage, hasNextPageFailed } = props;

  const latest = useRef(props.onRowPress);
  useEffect(() => {
    latest.current = props.onRowPress;
  });
  const pressRow = useCallback((item: T) => latest.current?.(item), []);

  const rows = state === 'ready' ? items : undefined;
  const count = rows?.length ?? 0;
  // The toolkit reports the end once for each length of the list, also while no page can be loaded. So the report is
  // kept until one can be. It is good for one page: an answer that brings nothing new must not ask again by itself.
  const reachedAt = useRef(0);
  const askedAt = useRef(0);
  const askForNextPage = () => {
    if (count === 0) {
      // The next rows have an end of their own.
      reachedAt.current = 0;
    }
    if (count === 0 || isRefreshing) {
      // The list begins anew, and a page that is on its way is dropped.
      askedAt.current = 0;
      return;
    }
    const isFree = !isLoadingNextPage && !hasNextPageFailed;
    if (onNextPage && isFree && reachedAt.current === count && askedAt.current !== count) {
      askedAt.current = count;
      onNextPage();
    }
  };
  useEffect(askForNextPage);

  return (
    <FlatList<T>
      // The toolkit reports no end for rows that take the place of a stub and fit on the screen.
      key={rows ? 'rows' : 'stub'}
      testID={props.testID}
      style={styles.list}
      // Rows are as long as they are: stretched over the screen, a few more of them would not be noticed.
      contentContainerStyle={[!rows && styles.stretched, props.contentContainerStyle]}
      data={rows ?? none}
      keyExtractor={keyExtractor}
      renderItem={({ item, index }) => renderRow(item, pressRow, index)}
      ItemSeparatorComponent={props.withoutSeparators ? null : Separator}
      ListHeaderComponent={props.header}
      ListEmptyComponent={<Stub {...props} />}
      ListFooterComponent={
        <>
          {state === 'ready' && onNextPage && (
            <NextPage isLoading={isLoadingNextPage} hasFailed={hasNextPageFailed} onRetry={onNextPage} />
          )}
          {props.footer}
        </>
      }
      refreshControl={onRefresh && pullToRefresh({ isRefreshing, onRefresh: () => void onRefresh() })}
      onEndReached={() => {
        reachedAt.current = count;
        askedAt.current = 0;
        askForNextPage();
      }}
      onEndReachedThreshold={0.3}
      onScroll={props.onScroll}
      keyboardShouldPersistTaps="handled"
    />
  );
}

function Stub<T>({ state, empty, onRetry, onRefresh, skeletonRowHeight }: ListPageProps<T>) {
  switch (state) {
    case 'loading':
      return <Skeleton rowHeight={skeletonRowHeight} />;
    case 'error':
      return <ListError onRetry={onRetry ?? onRefresh} />;
    default:
      return <View style={styles.stub}>{empty ?? <NoResultsStub />}</View>;
  }
}

/** That it went wrong and a way to try again; also fit for a page without a list. */
export function ListError({ onRetry }: { onRetry?: () => unknown }) {
  const { AppCommon } = useScreenTexts();
  return (
    <View style={styles.error}>
      <Icon name={Icon.kw.warning} size={48} color={Color.darkOrange} />
      <Text accessibilityRole="alert" style={styles.errorText}>
        {AppCommon.msg_AnError}
      </Text>
      {onRetry && <Button text={AppCommon.btn_Retry} width={160} onPress={onRetry} />}
    </View>
  );
}

interface NextPageProps {
  isLoading?: boolean;
  hasFailed?: boolean;
  onRetry: () => unknown;
}

/** Keeps its height in every state, so that the rows before it stay where they are. */
export function NextPage({ isLoading, hasFailed, onRetry }: NextPageProps) {
  const { AppCommon } = useScreenTexts();
  return (
    <View style={styles.nextPage}>
      {isLoading ? (
        <ActivityIndicator accessibilityLabel="Loading" color={Color.darkGrey} />
      ) : (
        hasFailed && <Button isBordered width={160} text={AppCommon.btn_Retry} onPress={onRetry} />
      )}
    </View>
  );
}

const Separator = () => <View style={styles.separator} />;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Color.white },
  stretched: { flexGrow: 1 },
  stub: { flexGrow: 1 },
  separator: { height: StyleSheet.hairlineWidth, backgroundColor: Color.border },
  nextPage: { height: 64, alignItems: 'center', justifyContent: 'center' },
  error: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.size2x,
    padding: Space.size3x,
  },
  errorText: { textAlign: 'center', maxWidth: 320 },
});
