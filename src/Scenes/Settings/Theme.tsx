/*
 * Offers two colour themes as radio rows above a sample timesheet entry. A press dispatches
 * setTheme, and the check mark moves when the new theme comes back from the store through the
 * selector. The page keeps no choice of its own, and the entry is built from fixed values.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { RadioRow } from '@/components/RadioRow';
import { TimesheetListItem } from '@/components/TimesheetListItem';
import { Theme as ThemeName, TimesheetStatus } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { setTheme } from '@/core/themeSlice/actions';
import { useScreenTexts } from '@/localisation/l';

/** The choice of the app's colours, with a timesheet to see them on. */
export function Theme() {
  const dispatch = useAppDispatch();
  const l = useScreenTexts();
  // A value that is neither of the two names leaves both rows unchecked.
  const theme = useAppSelector((state) => state.themeReducer.theme);

  const setEspressoTheme = () => dispatch(setTheme(ThemeName.espresso, true));
  const setGelatoTheme = () => dispatch(setTheme(ThemeName.gelato, true));

  // The sample lets touches through to the page, so a tap on it does nothing while a drag there
  // still scrolls.
  return (
    <ScrollView style={styles.page}>
      <View accessibilityRole="radiogroup">
        <RadioRow
          testID="espresso-theme-button"
          label={l.Settings.lbl_Espresso}
          isChecked={theme === ThemeName.espresso}
          onPress={setEspressoTheme}
        />
        <RadioRow
          testID="gelato-theme-button"
          label={l.Settings.lbl_Gelato}
          isChecked={theme === ThemeName.gelato}
          onPress={setGelatoTheme}
        />
      </View>
      <View pointerEvents="none" style={styles.preview}>
        <TimesheetListItem
          adjustedDateTimeStart="2022-04-22T08:00:00"
          adjustedDateTimeEnd="2022-04-22T14:00:00"
          status={TimesheetStatus.authorised}
          isLeaveType
          shiftType="Paid"
        />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  preview: { marginTop: Space.size3x, marginHorizontal: Space.size1x },
});
