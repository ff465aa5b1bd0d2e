import { ScrollView, StyleSheet, View } from 'react-native';

import { RadioIndicator } from '@/components/RadioIndicator';
import { Text } from '@/components/Text';
import { TimesheetListItem } from '@/components/TimesheetListItem';
import { Touchable } from '@/components/Touchable';
import { Theme as ThemeName, TimesheetStatus } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { testProps } from '@/core/sharedFunctions';
import { Color, Space } from '@/core/theme';
import { setTheme } from '@/core/themeSlice/actions';
import { useScreenTexts } from '@/localisation/l';

/** The choice of the app's colours, with a timesheet to see them on. */
export function Theme() {
  const dispatch = useAppDispatch();
  const l = useScreenTexts();
  const theme = useAppSelector((state) => state.themeReducer.theme);

  const setEspressoTheme = () => dispatch(setTheme(ThemeName.espresso, true));
  const setGelatoTheme = () => dispatch(setTheme(ThemeName.gelato, true));

  return (
    <ScrollView style={styles.page}>
      <View accessibilityRole="radiogroup">
        <Row
          testID="espresso-theme-button"
          text={l.Settings.lbl_Espresso || 'Espresso'}
          isChecked={theme === ThemeName.espresso}
          onPress={setEspressoTheme}
        />
        <Row
          testID="gelato-theme-button"
          text={l.Settings.lbl_Gelato || 'Gelato'}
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

interface RowProps {
  testID: string;
  text: string;
  isChecked: boolean;
  onPress: () => void;
}

const Row = ({ testID, text, isChecked, onPress }: RowProps) => (
  <Touchable
    {...testProps(testID)}
    accessibilityRole="radio"
    accessibilityLabel={text}
    accessibilityState={{ checked: isChecked }}
    onPress={onPress}
    style={styles.row}
  >
    <Text style={styles.text}>{text}</Text>
    <RadioIndicator isChecked={isChecked} />
  </Touchable>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: Space.size6x,
    paddingHorizontal: Space.size2x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
  text: { flex: 1, marginRight: Space.size2x },
  preview: { marginTop: Space.size3x, marginHorizontal: Space.size1x },
});
