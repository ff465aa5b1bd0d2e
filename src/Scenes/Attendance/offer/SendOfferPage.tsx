/*
 * Offers two ways to pass a shift on, both ending at the page that lists available employees. The
 * existing shift goes there directly; a copy first passes through the timesheet editor, whose
 * onCreate callback leads on with the edited values. The editor reads its data from the store, so
 * that is filled before the editor opens.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AttendanceShiftDetails } from '@/core/state/attendance';
import { Color, Space } from '@/core/theme';
import { setTimesheetData } from '@/core/timesheets/actions';
import type { NewTimesheetPageProps } from '@/core/timesheets/types';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { toChangedOffer, toEditorData, toExistingOffer } from './payload';
import type { ShiftOfferPayload } from './requests';

interface SendOfferPageProps extends ScreenProps {
  /**
   * Both ways build their offer from these details; the edited copy combines them with what the
   * editor returns.
   */
  shiftData: AttendanceShiftDetails;
  /** Who has the shift now. */
  employee: { key: string; name: string };
}

/** Whether a shift is offered as it stands, or a copy of it that can be changed first. */
export function SendOfferPage({ navigator, shiftData, employee }: SendOfferPageProps) {
  const dispatch = useAppDispatch();
  const { Attendance } = useScreenTexts();
  // Decides only whether the copy can be changed. Without this feature the duplicate button still
  // works, but the editor opens read-only.
  const canEdit = useAppSelector(
    ({ userReducer }) => userReducer.editAllDetailsForNewShiftReplacementSupported,
  );

  // The flag travels with the offer and later decides which request is built: true uses the
  // existing roster, false creates a new shift. It has to match the function that built the
  // payload.
  const findPeople = (offer: ShiftOfferPayload, useExistingRoster: boolean) =>
    navigator.push({ ..._navPages.AvailableEmployees, pageProps: { shiftData: offer, useExistingRoster } });

  const editCopy = () => {
    // Has to come before the push, or the editor would open on whatever the store held before.
    dispatch(setTimesheetData(toEditorData(shiftData, employee)));
    const pageProps: NewTimesheetPageProps = {
      isReplaceMode: true,
      isReadOnlyMode: !canEdit,
      // Runs when the editor is done and puts the list of people on top of it.
      onCreate: (edited) => findPeople(toChangedOffer(shiftData, edited), false),
    };
    navigator.push({ ..._navPages.NewTimesheetPage, navTitle: Attendance.ttl_EditShiftDetails, pageProps });
  };

  return (
    <ScrollView testID="root" style={styles.page} contentContainerStyle={styles.content}>
      <Text style={styles.text}>{Attendance.dlg_Request}</Text>
      <Text color={Color.darkGrey} style={styles.text}>
        {Attendance.str_Note}
      </Text>
      <View style={styles.buttons}>
        <Button
          testID="send-existing-shift-button"
          text={Attendance.btn_SendExistingShift}
          onPress={() => findPeople(toExistingOffer(shiftData), true)}
        />
        <Button
          isBordered
          testID="duplicate-shift-button"
          text={Attendance.btn_DuplicateAndSendShift}
          onPress={editCopy}
        />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { padding: 18, gap: Space.size3_75x },
  text: { textAlign: 'center' },
  buttons: { gap: Space.size1_25x },
});
