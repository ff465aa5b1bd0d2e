/*
 * Draws the top of the side menu from two sources: the person and role come from the store, the
 * company and the state of its list from the parent. It keeps no state of its own. A press on the
 * company line is only reported through onInstancePress, and the parent answers with a new
 * isInstancesListVisible.
 */
import { StyleSheet, View } from 'react-native';

import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useParts } from '@/core/parts';
import { testProps } from '@/core/sharedFunctions';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { getFullName } from '@/session/selectors';

interface SideMenuHeaderProps {
  instanceName: string;
  isInstancesListVisible: boolean;
  /**
   * Decides whether the company line acts as a button at all: its role, its expanded state, its
   * arrow and whether it can be pressed.
   */
  isInstanceSelectable: boolean;
  onInstancePress: () => void;
}

/** Who is signed in, on which side of the app and in which company. */
export function SideMenuHeader({
  instanceName,
  isInstancesListVisible,
  isInstanceSelectable,
  onInstancePress,
}: SideMenuHeaderProps) {
  const dispatch = useAppDispatch();
  const { Navigation } = useScreenTexts();
  // This part may not have been provided, so the long press checks for it and otherwise does
  // nothing.
  const { prepareNpsForTest } = useParts();
  const name = useAppSelector(getFullName);
  const guidKey = useAppSelector((state) => state.userReducer.guidKey);
  const isManagerRole = useAppSelector((state) => state.userReducer.isManagerRole);
  // Draws the header, and asks for the picture, each time the menu opens.
  useAppSelector((state) => state.appSettingsReducer.drawerOpenedTimestamp);
  // Built anew on each render, so the avatar receives a new object whenever the timestamp above
  // changes.
  const employee = { EmployeeName: name, EmployeeGuidKey: guidKey, HasAvatar: true };
  const role = isManagerRole ? Navigation.menu_Management : Navigation.menu_Employee;

  // The role line keeps full opacity while pressed, so nothing on screen hints at its long press.
  // Without a choice of companies the last line is disabled, announced as text and drawn without
  // an arrow, and its expanded state is left undefined so that a screen reader does not offer
  // something to open.
  return (
    <View style={styles.header}>
      <EmployeeAvatar employee={employee} style={styles.avatar} fallbackFontSize={40} />
      <View style={styles.lines}>
        {/* Plain text to a screen reader: the long press is for testers. */}
        <Touchable
          {...testProps('side-menu-role')}
          accessibilityRole="text"
          pressedOpacity={1}
          onLongPress={() => prepareNpsForTest && dispatch(prepareNpsForTest())}
          style={styles.line}
        >
          <Icon name={Icon.kw.user} size={18} color={Color.white} />
          <Text numberOfLines={1} color={Color.white} style={styles.text}>
            {role}
          </Text>
        </Touchable>
        <Text {...testProps('side-menu-name')} variant="title" numberOfLines={1} color={Color.white}>
          {name}
        </Text>
        <Touchable
          {...testProps('side-menu-instance')}
          accessibilityRole={isInstanceSelectable ? 'button' : 'text'}
          accessibilityState={isInstanceSelectable ? { expanded: isInstancesListVisible } : undefined}
          disabled={!isInstanceSelectable}
          onPress={() => onInstancePress()}
          style={styles.line}
        >
          <Icon name={Icon.kw.company} size={18} color={Color.white} />
          <Text numberOfLines={2} color={Color.white} style={styles.text}>
            {instanceName}
          </Text>
          {isInstanceSelectable ? (
            <Icon
              name={Icon.ion.iosArrowDown}
              size={30}
              color={Color.white}
              style={isInstancesListVisible && styles.flipped}
            />
          ) : null}
        </Touchable>
      </View>
    </View>
  );
}

/**
 * The avatar's radius is half its side, 40 of 80, which makes it a circle. The texts may shrink,
 * so a long company name wraps or is cut off instead of pushing the arrow out of its row. Turning
 * the arrow by 180 degrees about the horizontal axis makes it point up while the list is open.
 */
const styles = StyleSheet.create({
  header: {
    minHeight: 200,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.size2x,
    padding: Space.size2x,
  },
  avatar: { width: 80, height: 80, borderRadius: 40 },
  lines: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: Space.size1x },
  text: { flexShrink: 1 },
  flipped: { transform: [{ rotateX: '180deg' }] },
});
