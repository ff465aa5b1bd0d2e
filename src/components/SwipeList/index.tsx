import { memo, useCallback, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import type { ReactElement, Ref } from 'react';
import {
  StyleSheet,
  useWindowDimensions,
  type AccessibilityActionEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { ListPage, type ListPageProps } from '@/components/ListPage';
import { Text } from '@/components/Text';
import { InheritedActions, Touchable } from '@/components/Touchable';
import { CrashReporter } from '@/core/crashReporter';
import { Color, Space } from '@/core/theme';
import { SwipeRow } from '@/platform/SwipeRow';

/** One of the actions behind a row. */
export interface SwipeAction {
  text: string;
  icon: IconName;
  /** May answer a promise: until it settles, further presses on the row's actions are ignored. */
  onPress: () => unknown;
  /** Red when left out. */
  backgroundColor?: string;
  /** Of the icon and the text; white when left out. */
  color?: string;
  /** The row waits for an answer to a question; otherwise it closes at once. */
  staysOpen?: boolean;
  testID?: string;
}

export interface SwipeListHandle {
  /** Closes the row with this key if it is open; without a key whichever is. */
  closeRow: (key?: string) => void;
}

export interface SwipeListProps<T> extends ListPageProps<T> {
  ref?: Ref<SwipeListHandle>;
  /** From left to right. A row without any doesn't open. */
  getActions: (item: T) => readonly SwipeAction[];
  /** Whose row it is, or of which day: tells its buttons from those of the other rows. */
  getRowName: (item: T) => string;
  /** A quarter of the window when left out. */
  actionWidth?: number;
  /** For an action that lines up with the card before it. */
  actionStyle?: StyleProp<ViewStyle>;
  /** Also while rows are being selected. */
  isSwipeDisabled?: boolean;
}

const MAX_ACTION_WIDTH = 120;
const none: readonly SwipeAction[] = [];

/**
 * A `ListPage` whose rows open to the left over their actions, one at a time. Screen readers offer the same
 * actions on the row itself. Rows must have a ground of their own, to cover what lies behind them.
 */
export function SwipeList<T>(props: SwipeListProps<T>) {
  const { ref, getActions, getRowName, actionWidth, actionStyle, isSwipeDisabled, ...list } = props;
  const { keyExtractor, renderRow, onScroll } = list;
  const window = useWindowDimensions();
  const width = actionWidth ?? Math.min(window.width / 4, MAX_ACTION_WIDTH);

  const latest = useRef(getActions);
  useEffect(() => {
    latest.current = getActions;
  });
  const openRow = useRef<{ key: string; close: () => void } | null>(null);

  /** Keys of the rows whose action still runs. */
  const [busy] = useState(() => new Set<string>());

  const closeRow = useCallback((key?: string) => {
    const row = openRow.current;
    if (!row || (key !== undefined && key !== row.key)) return;
    openRow.current = null;
    row.close();
  }, []);
  useImperativeHandle(ref, () => ({ closeRow }), [closeRow]);

  const rows = useMemo<Rows<T>>(
    () => ({
      opens(key, close) {
        if (openRow.current?.key !== key) closeRow();
        openRow.current = { key, close };
      },
      press(key, item, text) {
        const action = latest.current(item).find((one) => one.text === text);
        if (!action || busy.has(key)) return;
        if (!action.staysOpen) closeRow(key);
        const result = action.onPress();
        if (result instanceof Promise) {
          busy.add(key);
          result.catch(CrashReporter.notifyDefect).finally(() => busy.delete(key));
        }
      },
    }),
    [closeRow, busy],
  );

  return (
    <ListPage
      {...list}
      onScroll={() => {
        closeRow();
        onScroll?.();
      }}
      renderRow={(item, onPress, index) => {
        const row = renderRow(item, onPress, index);
        return (
          row && (
            <Row<T>
              rowKey={keyExtractor(item, index)}
              item={item}
              name={getRowName(item)}
              row={row}
              rows={rows}
              actions={isSwipeDisabled ? none : getActions(item)}
              width={width}
              actionStyle={actionStyle}
            />
          )
        );
      }}
    />
  );
}

interface Rows<T> {
  opens: (key: string, close: () => void) => void;
  press: (key: string, item: T, text: string) => void;
}

interface RowProps<T> {
  rowKey: string;
  item: T;
  name: string;
  row: ReactElement;
  rows: Rows<T>;
  actions: readonly SwipeAction[];
  width: number;
  actionStyle?: StyleProp<ViewStyle>;
}

function ListRow<T>({ rowKey, item, name, row, rows, actions, width, actionStyle }: RowProps<T>) {
  const inherited = useMemo(
    () =>
      actions.length > 0
        ? {
            accessibilityActions: actions.map(({ text }) => ({ name: text, label: text })),
            onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
              rows.press(rowKey, item, nativeEvent.actionName),
          }
        : {},
    [actions, rows, rowKey, item],
  );
  return (
    <SwipeRow
      openValue={width * actions.length}
      isDisabled={actions.length === 0}
      onOpening={(close) => rows.opens(rowKey, close)}
      hidden={actions.map(({ text, icon, backgroundColor = Color.red, color = Color.white, testID }) => (
        <Touchable
          key={text}
          testID={testID}
          accessibilityLabel={`${text} ${name}`.trim()}
          onPress={() => rows.press(rowKey, item, text)}
          style={[styles.action, { width, backgroundColor }, actionStyle]}
        >
          <Icon name={icon} size={20} color={color} />
          <Text variant="small" isBold numberOfLines={2} color={color} style={styles.text}>
            {text}
          </Text>
        </Touchable>
      ))}
    >
      <InheritedActions.Provider value={inherited}>{row}</InheritedActions.Provider>
    </SwipeRow>
  );
}

const isSame = (a: object, b: object): boolean => {
  const [before, after] = [Object.entries(a), b as Record<string, unknown>];
  return (
    before.length === Object.keys(b).length && before.every(([name, value]) => Object.is(value, after[name]))
  );
};

/** Presses are looked up when they come, so a new function alone draws nothing. */
const withoutPress = ({ onPress: _, ...look }: SwipeAction) => look;

/** The list hands over new elements and actions each time; a row is drawn again only when they say something new. */
const Row = memo(ListRow, ({ row, actions, ...before }, { row: newRow, actions: newActions, ...after }) => {
  return (
    isSame(before, after) &&
    row.type === newRow.type &&
    isSame(row.props as object, newRow.props as object) &&
    actions.length === newActions.length &&
    actions.every((action, at) => isSame(withoutPress(action), withoutPress(newActions[at]!)))
  );
}) as typeof ListRow;

const styles = StyleSheet.create({
  action: { alignItems: 'center', gap: Space.size0_5x, paddingHorizontal: Space.size0_5x },
  text: { textAlign: 'center' },
});
