/*
 * Shows shifts in two steps within one page: first the days that have shifts, then the shifts of
 * the day that was pressed. The chosen day lives in the store as `selectedRosterDate`, not in the
 * component, so pressing a day dispatches it and the next drawing picks the other list. Pressing a
 * shift leaves the store alone and calls `onShiftPress`. Both lists draw their rows through
 * `ShiftListRow`, fed by `DayRow` or `ShiftRow`, which turn dates, times and places into its two
 * lines of text.
 */
import { memo, useEffect, type ReactElement } from 'react';
import { StyleSheet } from 'react-native';

import { ListPage, type ListState } from '@/components/ListPage';
import { SwipeList, type SwipeAction } from '@/components/SwipeList';
import { DateTimeHelper } from '@/core/dates';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { RootState } from '@/core/state';
import type { OpenShift } from '@/core/state/records';
import { useScreenTexts } from '@/localisation/l';

import { setRosterDate } from '../actions';
import { useShownSelector, type Place } from '../shown';
import { ShiftListRow } from './ShiftListRow';

interface ShiftListProps<T extends OpenShift> extends Place {
  /** By the day on which they start. */
  shiftsByDate: Record<string, T[]>;
  /** Of the list of days while it is empty. */
  emptyState: Exclude<ListState, 'ready'>;
  /**
   * Handed to the list of days only; the list of one day's shifts is never drawn without items.
   */
  empty: ReactElement;
  isLoading: boolean;
  onRefresh?: () => unknown;
  /** Start and end; must not change from one drawing to the next. */
  getTimes: (shift: T) => readonly [string, string];
  /**
   * Without it, rows keep the grey line that `ShiftListRow` draws by default.
   */
  isActive?: (shift: T) => boolean;
  getActions: (shift: T) => readonly SwipeAction[];
  onShiftPress: (shift: T) => void;
  /**
   * Becomes part of the test IDs: "offers" gives "offers-list", "offers-list-item" and
   * "selected-day-offers-list-item".
   */
  name: 'offers' | 'bids';
}

/** The days that have shifts; one that is opened gives way to its shifts. */
export function ShiftList<T extends OpenShift>(props: ShiftListProps<T>) {
  const { shiftsByDate, emptyState, empty, isLoading, onRefresh, name } = props;
  const dispatch = useAppDispatch();
  const permissions = useAppSelector((state) => state.accessLevelPermissionsReducer);
  // While another page covers this one, the day stays as it was last drawn, so a change made up
  // there doesn't switch the list underneath.
  const selectedDay = useShownSelector(props, ({ rosterReducer }) => rosterReducer.selectedRosterDate);
  const shifts = shiftsByDate[selectedDay ?? ''];
  const days = Object.keys(shiftsByDate);

  // A day closes with its last shift, or the bar would keep its name over the list of all.
  const isDayOver = selectedDay !== null && !shifts?.length && (days.length > 0 || emptyState === 'empty');
  // Dispatching has to wait for an effect, as drawing must not change the store. If the open day
  // is 5 May and the new record holds just 6 May, `shifts` is undefined and one day is left, so
  // the day closes. With no days at all it closes only when `emptyState` is "empty": during
  // loading or after an error the missing shifts prove nothing, and the choice is kept.
  useEffect(() => {
    if (isDayOver) dispatch(setRosterDate());
  }, [dispatch, isDayOver]);

  if (shifts?.length) {
    return (
      <SwipeList
        testID={`${name}-list`}
        state="ready"
        items={shifts}
        keyExtractor={getKey}
        contentContainerStyle={styles.shifts}
        renderRow={(shift, onPress) => (
          <ShiftRow<T>
            testID={`selected-day-${name}-list-item`}
            shift={shift}
            getTimes={props.getTimes}
            isActive={props.isActive}
            onPress={onPress}
          />
        )}
        onRowPress={props.onShiftPress}
        getRowName={(shift) =>
          [formatTimes(props.getTimes(shift)), formatPlace(shift, permissions)].filter(Boolean).join(', ')
        }
        getActions={props.getActions}
      />
    );
  }
  // One day is enough for "ready", whatever `emptyState` says, so a reload keeps the old days in
  // sight and shows as refreshing. With no days, `emptyState` tells about the loading instead.
  return (
    <ListPage
      testID={`${name}-list`}
      state={days.length > 0 ? 'ready' : emptyState}
      items={days}
      keyExtractor={(day) => day}
      renderRow={(day, onPress) => (
        <DayRow testID={`${name}-list-item`} day={day} count={shiftsByDate[day]!.length} onPress={onPress} />
      )}
      onRowPress={(day) => dispatch(setRosterDate(day))}
      onRefresh={onRefresh}
      isRefreshing={isLoading && days.length > 0}
      empty={empty}
    />
  );
}

const formatTimes = ([start, end]: readonly [string, string]) => DateTimeHelper.formatTimeRange(start, end);

/**
 * A part that the person may not see, or that the shift lacks, drops out together with its dash:
 * "Bar" and "Cook" give "Bar - Cook", the role alone gives "Cook", and neither gives an empty
 * text, for which the row leaves out its first line.
 */
const formatPlace = (
  { LDR }: OpenShift,
  { canViewLocationField, canViewRoleField }: RootState['accessLevelPermissionsReducer'],
) => [canViewLocationField && LDR?.Location, canViewRoleField && LDR?.Role].filter(Boolean).join(' - ');

const getKey = ({ GuidKey }: OpenShift) => GuidKey;

interface DayRowProps {
  day: string;
  count: number;
  onPress: (day: string) => void;
  testID: string;
}

/**
 * A count of 1 takes the singular word and 2 or more the plural.
 */
const DayRow = memo(function DayRow({ day, count, onPress, testID }: DayRowProps) {
  const { OffersAndBids } = useScreenTexts();
  return (
    <ShiftListRow
      topText={DateTimeHelper.formatDay(day, 'D MMM YYYY')}
      bottomText={`${count} ${count > 1 ? OffersAndBids.str_Shifts : OffersAndBids.str_Shift}`}
      onPress={() => onPress(day)}
      testID={testID}
    />
  );
});

interface ShiftRowProps<T extends OpenShift> extends Pick<ShiftListProps<T>, 'getTimes' | 'isActive'> {
  shift: T;
  onPress: (shift: T) => void;
  testID: string;
}

/**
 * `memo` loses the type parameter, so the cast at the end gives it back. The row reads the
 * permissions from the store itself and thus redraws when they change, even if its props are the
 * same.
 */
const ShiftRow = memo(function ShiftRow<T extends OpenShift>({
  shift,
  getTimes,
  isActive,
  onPress,
  testID,
}: ShiftRowProps<T>) {
  const permissions = useAppSelector((state) => state.accessLevelPermissionsReducer);
  return (
    <ShiftListRow
      topText={formatPlace(shift, permissions)}
      bottomText={formatTimes(getTimes(shift))}
      hasDotIndicator
      isActive={isActive?.(shift)}
      opacity={1}
      onPress={() => onPress(shift)}
      testID={testID}
    />
  );
}) as <T extends OpenShift>(props: ShiftRowProps<T>) => ReactElement;

const styles = StyleSheet.create({ shifts: { paddingBottom: 15 } });
