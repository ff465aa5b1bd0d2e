/*
 * Draws the bar with the read and delete buttons for selected rows. It holds no state and does not
 * know the rows: the parent says whether the actions are for all, which changes the labels, and
 * whether reading is possible. A press calls the parent's handler, which has to work out the rows
 * itself.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { c } from '@/core/constants';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface BulkActionsBarProps {
  /** Nothing is selected, so the actions are for all rows. */
  isAll: boolean;
  /**
   * Concerns the read button alone, for instance when just a chat with the user's own last message
   * is selected. Deleting stays possible.
   */
  isReadDisabled: boolean;
  /**
   * Called without arguments, for all rows as well as for selected ones; isAll changes just the
   * label.
   */
  onRead: () => void;
  /**
   * Called at once on a press; a question before deleting is up to the parent.
   */
  onDelete: () => void;
}

/** Stands in the place of the tab bar while rows are being selected. */
export function BulkActionsBar({ isAll, isReadDisabled, onRead, onDelete }: BulkActionsBarProps) {
  const { Messages } = useScreenTexts();
  return (
    <View style={styles.bar}>
      <BulkActionsBarButton
        testID="bulk-read-button"
        label={isAll ? Messages.btn_ReadAll : Messages.btn_Read}
        isDisabled={isReadDisabled}
        onPress={onRead}
      />
      <BulkActionsBarButton
        testID="bulk-delete-button"
        label={isAll ? Messages.btn_DeleteAll : Messages.btn_Delete}
        color={Color.red}
        onPress={onDelete}
      />
    </View>
  );
}

interface ButtonProps {
  label: string;
  onPress: () => void;
  /**
   * Counts as false when left out, as it is for the delete button.
   */
  isDisabled?: boolean;
  /**
   * Handed on to Text as it is; the read button leaves it out.
   */
  color?: string;
  testID: string;
}

/**
 * The state is passed on twice: disabled stops the presses, and accessibilityState tells it to
 * screen readers. A false entry in the style array is ignored by React Native. The constant may
 * stand below its use, as it is not read before the bar is rendered.
 */
const BulkActionsBarButton = ({ label, onPress, isDisabled = false, color, testID }: ButtonProps) => (
  <Touchable
    testID={testID}
    disabled={isDisabled}
    accessibilityState={{ disabled: isDisabled }}
    onPress={onPress}
    style={[styles.button, isDisabled && styles.disabled]}
  >
    <Text isBold color={color}>
      {label}
    </Text>
  </Touchable>
);

/**
 * The bar takes the height of the tab bar from the shared constant, so the page does not jump when
 * one replaces the other.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    height: c.TABBAR_HEIGHT,
    paddingHorizontal: Space.size1x,
    backgroundColor: Color.lightestGrey,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Color.lightGrey,
  },
  button: { paddingHorizontal: Space.size1x },
  disabled: { opacity: 0.5 },
});
