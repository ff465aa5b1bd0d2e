/*
 * Shows the net length of the timesheet beside the buttons that act on it. The length and the
 * loading flag come from the editor's state in the store, and the permissions decide which buttons
 * are drawn. The bar changes nothing itself: each press goes straight to a callback from the
 * parent.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/hooks';
import { Color, FontSize, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { getControlsPermissions } from '../permissions';
import { getNetHours } from '../times';
import { usePermissions } from '../usePermissions';

interface BottomBarProps {
  onCreate: () => unknown;
  onSave: () => unknown;
  onFindPeople: () => unknown;
}

/** Always in sight: what the timesheet comes to, and the way to send it. */
export function BottomBar({ onCreate, onSave, onFindPeople }: BottomBarProps) {
  const { Attendance, Common, TimesheetEditor } = useScreenTexts();
  // A falsy result, such as an empty string, null or 0, is shown as the N/A text, so a length of
  // zero never appears as a number.
  const netHours = useAppSelector((state) => getNetHours(state.timesheetEditorReducer));
  // This holds back only the create button. Find people and save don't look at it.
  const isFillingIn = useAppSelector((state) => state.timesheetEditorReducer.isLoadingDefaultDetails);
  // The flags are tested independently, so several buttons can stand together. Either of the two
  // save flags is enough for the one save button, and both cases call the same onSave.
  const can = usePermissions(getControlsPermissions);
  return (
    <View style={styles.bar}>
      <View accessible style={styles.length}>
        <Text variant="caption" color={Color.darkGrey}>
          {TimesheetEditor.lbl_NetLength}
        </Text>
        <Text testID="net-length" isBold style={styles.hours}>
          {netHours || Common.lbl_NA}
        </Text>
      </View>
      <View style={styles.button}>
        {can.isCreateButtonVisible && (
          <Button
            testID="create-button"
            text={Common.btn_CommonCreate}
            // The usual work details are still on their way: without them the form would only complain.
            isLoading={isFillingIn}
            onPress={onCreate}
          />
        )}
        {can.isFindEmployeesButtonVisible && (
          <Button text={Attendance.btn_FindPeople} onPress={onFindPeople} />
        )}
        {(can.isSaveButtonVisible || can.isSaveAttachmentsButtonVisible) && (
          <Button testID="save-button" text={Common.btn_Save} onPress={onSave} />
        )}
      </View>
    </View>
  );
}

/**
 * Flex 2 against flex 3 gives the buttons the larger share of the width left after padding and
 * gap.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size2x,
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size1x,
    borderTopWidth: 1,
    borderTopColor: Color.border,
    backgroundColor: Color.white,
  },
  length: { flex: 2 },
  hours: { fontSize: FontSize.title },
  button: { flex: 3 },
});
