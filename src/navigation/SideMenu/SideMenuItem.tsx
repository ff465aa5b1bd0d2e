/*
 * Draws one row of the side menu: an icon, a title and an arrow. A press goes through useOnePress,
 * leaves a trace for crash reports and then runs the caller's action. The set of icons is attached
 * to the component, so a menu needs a single import for both.
 */
import { StyleSheet, View } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable, useOnePress } from '@/components/Touchable';
import { CrashReporter } from '@/core/crashReporter';
import { testProps } from '@/core/sharedFunctions';
import { Color, Space } from '@/core/theme';

const icons = {
  longArrow: Icon.kw.arrowRight,
  shortArrow: Icon.ion.iosArrowForward,
  mode: Icon.kw.mss,
  virus: Icon.kw.virus,
  dashboard: Icon.kw.dashboard,
  user: Icon.kw.user,
  settings: Icon.kw.settings,
  noticeboard: Icon.kw.noticeboard,
  payslips: Icon.kw.payslips,
  logout: Icon.kw.logout,
};

/**
 * Raises the first character of each word and leaves the rest alone: "my HR file" becomes "My HR
 * File". The captured space is put back, so the spacing stays as it was.
 */
const toTitleCase = (text: string) =>
  text.replace(/(^|\s)(\S)/g, (_, space: string, letter: string) => space + letter.toUpperCase());

interface SideMenuItemProps {
  leftIcon: IconName;
  leftIconSize?: number;
  rightIcon?: IconName;
  text: string;
  isBottomBorderVisible?: boolean;
  testID?: string;
  accessibilityLabel?: string;
  /** May answer a promise: until it settles, further presses are ignored. */
  onPress: () => unknown;
}

function Item({
  leftIcon,
  leftIconSize = 20,
  rightIcon = icons.shortArrow,
  text,
  isBottomBorderVisible = true,
  testID = 'root',
  accessibilityLabel,
  onPress,
}: SideMenuItemProps) {
  // The action's result must be returned, because useOnePress can wait only for a promise it is
  // given. The trace holds the text as passed in, before title case.
  const press = useOnePress(() => {
    CrashReporter.trace(`Pressed "${text}"`);
    return onPress();
  });
  return (
    <Touchable
      {...testProps(testID)}
      accessibilityLabel={accessibilityLabel}
      pressedOpacity={0.7}
      onPress={press}
      style={styles.row}
    >
      <View style={styles.left}>
        <Icon name={leftIcon} size={leftIconSize} />
      </View>
      <View style={[styles.body, isBottomBorderVisible && styles.border]}>
        <Text numberOfLines={2} style={styles.text}>
          {toTitleCase(text)}
        </Text>
        <Icon name={rightIcon} size={16} color={Color.grey} />
      </View>
    </Touchable>
  );
}

/**
 * Object.assign adds icons to the Item function itself and returns that same function, typed with
 * both.
 */
export const SideMenuItem = Object.assign(Item, { icons });

/**
 * The fixed width of the left column lines up the titles whatever the icon size. The border
 * belongs to the body, so the line starts after the icon. A title of two lines can grow the row
 * beyond 52.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  left: { width: 50, alignItems: 'center' },
  body: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingRight: Space.size2x,
    gap: Space.size1x,
  },
  border: { borderBottomWidth: 1, borderBottomColor: Color.border },
  text: { flex: 1 },
});
