/*
 * Lets the manager choose employees for a shift and send them the offer. The employees and the
 * selection live in the store, while whether loading failed, sending runs or the offer is out is
 * local state. Loading, refreshing and paging share one query and differ in the rows they skip and
 * in how a failure shows. Sending adds the selected keys to the shift, and a modal follows only if
 * the offer went out.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { ListPage, type ListState } from '@/components/ListPage';
import { Loader } from '@/components/Loader';
import { NoResultsText } from '@/components/NoResultsText';
import { Text } from '@/components/Text';
import { WaitingOverlay } from '@/components/WaitingOverlay';
import { Generic } from '@/core/constants';
import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import type { AvailableEmployee } from '@/core/state/attendance';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { ClearedOnLeaving } from '@/navigation/ClearedOnLeaving';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import * as actions from './actions';
import { AvailableEmployeeRow } from './components/AvailableEmployeeRow';
import { OfferSentModal } from './components/OfferSentModal';
import type { ShiftOfferPayload } from './requests';

interface AvailableEmployeesScreenProps extends ScreenProps {
  /**
   * What is offered, complete but for the people: send fills in EmployeeGuidKeys from the
   * selection.
   */
  shiftData: ShiftOfferPayload;
  /** The planned shift itself is offered, not a copy of it. */
  useExistingRoster?: boolean;
}

/** To whom a shift is offered. */
export function AvailableEmployeesScreen(props: AvailableEmployeesScreenProps) {
  // The list and the selection are in the store and would outlast this page, so the action that
  // clears them is handed to the wrapper.
  return (
    <ClearedOnLeaving {...props} clear={actions.clearAvailableEmployees}>
      <AvailableEmployees {...props} />
    </ClearedOnLeaving>
  );
}

const getKey = ({ EmployeeGuidKey }: AvailableEmployee) => EmployeeGuidKey;

function AvailableEmployees({
  navigator,
  route,
  shiftData,
  useExistingRoster = false,
}: AvailableEmployeesScreenProps) {
  // Hooks all run before the early return for the loader further down; a new one has to be placed
  // above it too.
  const dispatch = useAppDispatch();
  const { Attendance } = useScreenTexts();
  const attendance = useAppSelector(({ attendanceReducer }) => attendanceReducer);
  const { availableEmployees: employees, selectedEmployeesGuids: selected } = attendance;
  const latest = useLatest();
  const [hasFailed, setFailed] = useState(false);
  const [isSending, setSending] = useState(false);
  const [isSent, setSent] = useState(false);

  // Passed along with each request: an answer to a list request counts only while this route is
  // open.
  const isWanted = () => navigator.isOpen(route);
  // Rebuilt for each request from the shift's planned times. Without an argument it asks from the
  // start of the list.
  const query = (skip = 0): actions.EmployeesQuery => ({
    rosterKey: shiftData.RosterItemGuidKey,
    startDate: shiftData.DTRStart,
    endDate: shiftData.DTREnd,
    take: Generic.listBatchSize,
    skip,
  });

  // Used for a visit and for trying again. The earlier failure is taken back first, and a new one
  // is noted only if isHere still holds after the wait.
  const load = async () => {
    setFailed(false);
    const isHere = latest.ask();
    const hasLoaded = await dispatch(actions.getAvailableEmployees(query(), isWanted));
    if (isHere()) {
      setFailed(!hasLoaded);
    }
  };
  useVisit(() => void load());

  // A refresh can take an error back but never raise one. With hadFailed false the result stays
  // false whatever comes; with hadFailed true it turns false only once the employees have loaded.
  const refresh = async () => {
    const hasLoaded = await dispatch(actions.refreshEmployees(query(), isWanted));
    // A list that stays empty says so only after an answer.
    setFailed((hadFailed) => hadFailed && !hasLoaded);
  };
  // Skips as many rows as are shown: with 40 employees in the list the next request starts after
  // the 40th. The list gets this handler until all are loaded, and also while a failed page can be
  // asked for again.
  const loadMore = () => dispatch(actions.getMoreEmployees(query(employees.length), isWanted));

  // Needs no catch, as sendOffer resolves with false when the offer isn't out. Then the overlay
  // goes, no modal appears, and the manager is back at the list.
  const send = async () => {
    const isHere = latest.ask();
    setSending(true);
    // The selection is copied into a new object, so shiftData itself stays as the previous page
    // gave it.
    const offer = { ...shiftData, EmployeeGuidKeys: selected };
    const isOut = await dispatch(actions.sendOffer({ offer, useExistingRoster }, isWanted));
    if (isHere()) {
      setSending(false);
      setSent(isOut);
    }
  };

  // Only this flag replaces the whole page. Refreshing and loading more have flags of their own
  // and leave the list in view.
  if (attendance.isAvailableEmployeesLoading) {
    return (
      <View testID="root" style={[styles.page, styles.centred]}>
        <Loader />
      </View>
    );
  }
  // Matters only while there are no employees. Rows that are already there stay visible even after
  // a failure.
  const stub: ListState = hasFailed ? 'error' : 'empty';
  return (
    <View testID="root" style={styles.page}>
      <Text style={styles.header}>{Attendance.lbl_OfferShiftTo}</Text>
      <ListPage
        testID="list"
        state={employees.length > 0 ? 'ready' : stub}
        items={employees}
        keyExtractor={getKey}
        renderRow={(employee, onPress) => (
          <AvailableEmployeeRow
            employee={employee}
            isSelected={selected.includes(employee.EmployeeGuidKey)}
            onPress={onPress}
          />
        )}
        onRowPress={({ EmployeeGuidKey }) => dispatch(actions.toggleAvailableEmployee(EmployeeGuidKey))}
        empty={<NoResultsText text={Attendance.str_NoAvailableEmployees} />}
        onRetry={load}
        onRefresh={refresh}
        isRefreshing={attendance.isRefreshingEmployees}
        onNextPage={
          attendance.hasLoadedAllEmployees && !attendance.hasMoreEmployeesError ? undefined : loadMore
        }
        isLoadingNextPage={attendance.isLoadingMoreEmployees}
        hasNextPageFailed={attendance.hasMoreEmployeesError}
      />
      {/* Below the list: in it, each further page would push the button away. */}
      <Button
        testID="send-offer-button"
        text={Attendance.btn_SendOffer}
        isDisabled={selected.length === 0}
        onPress={send}
        style={styles.send}
      />
      {isSending && <WaitingOverlay testID="overlay" />}
      <OfferSentModal
        isVisible={isSent}
        onConfirm={() => {
          // Confirming leaves for the Attendance page, while merely closing the modal stays at the
          // list.
          setSent(false);
          navigator.resetTo({ ..._navPages.Attendance });
        }}
        onClose={() => setSent(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  centred: { justifyContent: 'center' },
  header: { padding: Space.size2x, backgroundColor: Color.white },
  send: {
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1x,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Color.border,
  },
});
