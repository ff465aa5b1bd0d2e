/*
 * Provides the four decision buttons and the row that lays them out. Each button adds its own
 * text, colour, icon and test id to a shared base, and leaves the action to onPress. The row goes
 * through Children.toArray, which drops the false that an unmet condition leaves behind, so a
 * hidden button takes no cell and no width.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon, type IconName } from '@/components/Icon';
import { Color, FontSize, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/** The buttons share the width, of which three need a second row on a small phone. */
export const LeaveActionRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {Children.toArray(children).map((button, position) => (
      <View key={position} style={styles.button}>
        {button}
      </View>
    ))}
  </View>
);

interface ActionButtonProps {
  testID: string;
  text: string;
  backgroundColor: string;
  icon: IconName;
  iconSize?: number;
  isEnabled?: boolean;
  onPress: () => unknown;
}

/**
 * Without isEnabled a button is enabled, which is the case for approve and decline. The name is
 * turned round for Button, which takes isDisabled, and the icon changes its colour along with it.
 */
const ActionButton = ({ icon, iconSize = 18, isEnabled = true, ...button }: ActionButtonProps) => (
  <Button
    {...button}
    isDisabled={!isEnabled}
    fontSize={FontSize.small}
    fontColor={Color.white}
    leftIcon={() => <Icon name={icon} size={iconSize} color={isEnabled ? Color.white : Color.darkGrey} />}
  />
);

interface LeaveButtonProps {
  onPress: () => unknown;
}

/**
 * Here isEnabled is required, so a caller that forgets the permission gets a type error and not an
 * enabled button.
 */
type GuardedButtonProps = LeaveButtonProps & { isEnabled: boolean };

export function ApproveLeaveButton(props: LeaveButtonProps) {
  const { LeaveApprovals } = useScreenTexts();
  return (
    <ActionButton
      {...props}
      testID="approve-button"
      text={LeaveApprovals.btn_Approve}
      // White letters can't be read on the green of the themes.
      backgroundColor={Color.green}
      icon={Icon.ion.mdCheckmark}
    />
  );
}

export function DeclineLeaveButton(props: LeaveButtonProps) {
  const { LeaveApprovals } = useScreenTexts();
  return (
    <ActionButton
      {...props}
      testID="decline-button"
      text={LeaveApprovals.btn_Decline}
      backgroundColor={Color.red}
      icon={Icon.ion.mdClose}
    />
  );
}

/**
 * Its text comes from the timesheet texts and not from those of the leave approvals.
 */
export function UnauthoriseLeaveButton(props: GuardedButtonProps) {
  const { TimesheetAuthorisation } = useScreenTexts();
  return (
    <ActionButton
      {...props}
      testID="unauthorise-button"
      text={TimesheetAuthorisation.btn_Unauthorise}
      backgroundColor={Color.darkGrey}
      icon={Icon.kw.undo}
      iconSize={12}
    />
  );
}

/**
 * Shares the icon and the colour of decline. The page never shows both at once, as decline needs
 * canUndo to be false and this one needs it to be true.
 */
export function DeleteLeaveButton(props: GuardedButtonProps) {
  const { Common } = useScreenTexts();
  return (
    <ActionButton
      {...props}
      testID="delete-button"
      text={Common.btn_Delete}
      backgroundColor={Color.red}
      icon={Icon.ion.mdClose}
    />
  );
}

/**
 * Three buttons need 336 points plus two gaps to stand side by side. In a narrower row the third
 * wraps, and flexGrow lets it fill the second line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.size1x },
  button: { flexGrow: 1, flexBasis: 112 },
});
