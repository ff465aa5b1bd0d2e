/*
 * Draws the bar that switches the whole selection on or off and submits it. It keeps no state: the
 * counts and flags come in as props, and both presses go straight back to the caller.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { TimesheetType } from '@/core/codes';
import { Color, Radius, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface SelectionBarProps {
  tab: TimesheetType;
  /**
   * A count, not the keys; at 0 the submit action disappears.
   */
  selected: number;
  /**
   * Changes the label only, so onToggleAll has to do what the label says.
   */
  isAllSelected: boolean;
  onToggleAll: () => void;
  onSubmit: () => void;
}

/** Under the list while rows are being selected. */
export function SelectionBar({ tab, selected, isAllSelected, onToggleAll, onSubmit }: SelectionBarProps) {
  const { AppCommon, TimesheetAuthorisation } = useScreenTexts();
  const { colors } = useThemeColors();
  const action =
    tab === TimesheetType.authorised
      ? TimesheetAuthorisation.btn_Unauthorise
      : TimesheetAuthorisation.btn_Authorise;
  // The comparison matters: a bare 0 before && would be rendered as text outside a Text, which
  // React Native rejects. With three rows selected the action label ends in "(3)".
  return (
    <View style={styles.bar}>
      <Touchable onPress={onToggleAll}>
        <Text>{isAllSelected ? TimesheetAuthorisation.btn_DeselectAll : AppCommon.btn_SelectAll}</Text>
      </Touchable>
      {selected > 0 && (
        <Touchable testID="selection-action" onPress={onSubmit}>
          <View style={[styles.action, { backgroundColor: colors.GREEN }]}>
            <Text isBold>{`${action} (${selected})`}</Text>
          </View>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Space.size2x,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Color.lightGrey,
    backgroundColor: Color.lightestGrey,
  },
  action: {
    paddingHorizontal: Space.size2x,
    paddingVertical: Space.size0_75x,
    borderRadius: Radius.small,
  },
});
