/*
 * Draws the options button of the timesheet authorisation and, on a press, a menu hung just below
 * it in a modal. One nullable number serves as both the open flag and the position: measuring the
 * trigger sets it, and closing puts it back to null. A chosen option first closes the menu and
 * then calls the handler handed in by the parent, so no selection or filter state is kept here.
 */
import { useEffect, useRef, useState } from 'react';
import { Modal, Platform, Pressable, StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Color, Radius, Shadow, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { backButton } from '@/platform/backButton';

import { GlyphButton, MarkedIcon } from './buttons';

interface TimesheetAuthOptionsDropdownProps {
  changeMultiselectMode: (mode: boolean) => void;
  hasActiveFilters: boolean;
  onFilterPress: () => void;
}

/** The menu of the timesheet authorisation: select several rows, or filter them. */
export function TimesheetAuthOptionsDropdown({
  changeMultiselectMode,
  hasActiveFilters,
  onFilterPress,
}: TimesheetAuthOptionsDropdownProps) {
  const { Common, Account } = useScreenTexts();
  const trigger = useRef<View>(null);
  // Null means closed. A number is the lower edge of the trigger in window coordinates, so the
  // menu cannot be open without a place.
  const [top, setTop] = useState<number | null>(null);
  const isOpen = top !== null;
  const close = () => setTop(null);
  // The menu opens only once the measurement arrives: a trigger at y 40 with a height of 36 gives
  // a top of 76. If no view is mounted, nothing is measured and the menu stays shut.
  const open = () => trigger.current?.measureInWindow((_x, y, _width, height) => setTop(y + height));

  // What `listen` returns is handed to React as the cleanup, so it runs when the menu closes or
  // the component unmounts.
  useEffect(() => {
    // On phones the system itself sends the back button to the menu.
    return isOpen && Platform.OS === 'web'
      ? backButton.listen(() => {
          setTop(null);
          return true;
        })
      : undefined;
  }, [isOpen]);

  // The texts double as React keys below, so the two must differ in every language.
  const options = [
    {
      text: Common.btn_Select,
      icon: <MarkedIcon name={Icon.kw.selectAll} size={20} isActive={false} />,
      onPress: () => changeMultiselectMode(true),
    },
    {
      text: Account.ttl_Filter,
      icon: <MarkedIcon name={Icon.ion.iosFunnel} size={22} isActive={hasActiveFilters} />,
      onPress: onFilterPress,
    },
  ];

  // `collapsable={false}` keeps the wrapper in the native tree on Android, where a view that only
  // lays out may be flattened away and leave the ref nothing to measure.
  return (
    <View ref={trigger} collapsable={false}>
      <GlyphButton
        name={Icon.mc.dotsVertical}
        testID="timesheet-auth-options-button"
        accessibilityLabel="Options"
        isActive={hasActiveFilters}
        onPress={open}
      />
      <Modal visible={isOpen} aria-label="Options" transparent animationType="none" onRequestClose={close}>
        <Pressable style={StyleSheet.absoluteFill} accessible={false} tabIndex={-1} onPress={close} />
        <View accessibilityRole="menu" style={[styles.panel, { top: top ?? 0 }]}>
          {options.map(({ text, icon, onPress }, index) => (
            <Touchable
              key={text}
              accessibilityRole="menuitem"
              accessibilityLabel={text}
              onPress={() => {
                close();
                onPress();
              }}
              pressedOpacity={1}
              pressedColor={Color.lightestGrey}
              style={[styles.option, index > 0 && styles.line]}
            >
              {icon}
              <Text style={styles.text}>{text}</Text>
            </Touchable>
          ))}
        </View>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    right: Space.size1x,
    minWidth: 180,
    borderRadius: Radius.medium,
    backgroundColor: Color.white,
    overflow: 'hidden',
    ...Shadow.floating,
  },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    minHeight: 48,
    gap: Space.size1_5x,
    paddingLeft: Space.size1_5x,
    paddingRight: Space.size2_5x,
  },
  line: { borderTopWidth: 1, borderTopColor: Color.border },
  text: { fontSize: 17 },
});
