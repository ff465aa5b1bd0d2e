/*
 * Holds the pressable controls of the navigation bar, layered on one base: `NavButton` turns an
 * id, a label and the disabled flag into props of a `Touchable`, and the other buttons put their
 * content inside it. Glyph buttons draw through `MarkedIcon`, which the timesheet options menu
 * uses as well, so an active filter looks alike in both. The menu and back buttons choose their
 * icon by the test environment.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useTestEnvironment } from '@/components/useTestEnvironment';
import { testProps } from '@/core/sharedFunctions';
import { Color, FontSize, Radius, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

interface NavButtonProps {
  children?: ReactNode;
  onPress?: () => void;
  isDisabled?: boolean;
  /**
   * Falls back to 'root', so buttons without an id of their own share that one.
   */
  testID?: string;
  accessibilityLabel?: string;
  /**
   * Takes `selected` only. The disabled part is filled in from `isDisabled`, so what is announced
   * and what can be pressed stay in step.
   */
  accessibilityState?: { selected?: boolean };
  style?: StyleProp<ViewStyle>;
}

/** Anything in the navigation bar that takes a press. */
export function NavButton({
  children,
  onPress,
  isDisabled = false,
  testID = 'root',
  accessibilityLabel,
  accessibilityState,
  style,
}: NavButtonProps) {
  // The caller's style comes last and overrides the base alignment and padding.
  return (
    <Touchable
      {...testProps(testID)}
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ ...accessibilityState, disabled: isDisabled }}
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.button, style]}
    >
      {children}
    </Touchable>
  );
}

interface GlyphButtonProps extends Omit<NavButtonProps, 'children'> {
  name: IconName;
  size?: number;
  /** Something is narrowed down by it: a disc in the theme's colour, which is read at a glance on grey. */
  isActive?: boolean;
}

export function GlyphButton({ name, size = 26, isActive = false, ...button }: GlyphButtonProps) {
  // `accessibilityState` follows the spread, so `isActive` alone decides whether the button is
  // announced as selected, whatever state a caller passes.
  return (
    <NavButton {...button} accessibilityState={isActive ? { selected: true } : undefined}>
      <MarkedIcon name={name} size={size} isActive={isActive} />
    </NavButton>
  );
}

/**
 * The disc measures 36 whether or not it is coloured, so turning the mark on shifts nothing around
 * it. On the coloured disc the icon is capped at 22: a size of 26 is drawn at 22, while 20 stays
 * 20.
 */
export function MarkedIcon({ name, size, isActive }: { name: IconName; size: number; isActive: boolean }) {
  const { colors } = useThemeColors();
  return (
    <View style={[styles.disc, isActive && { backgroundColor: colors.ORANGE }]}>
      <Icon name={name} size={isActive ? Math.min(size, 22) : size} />
    </View>
  );
}

interface TextButtonProps extends Omit<NavButtonProps, 'children'> {
  text: string;
  /** The page's own action, on a ground in the theme's colour. */
  isAction?: boolean;
}

/**
 * `isDisabled` is taken out of the rest because it is needed twice: to grey the text here and to
 * block the press in `NavButton`.
 */
export function TextButton({ text, isAction = false, isDisabled, ...button }: TextButtonProps) {
  const { colors } = useThemeColors();
  // Without `isAction` the styles evaluate to `false`, which React Native ignores, so the text
  // stands bare with no pill behind it.
  return (
    <NavButton {...button} isDisabled={isDisabled}>
      <View style={isAction && [styles.pill, { backgroundColor: colors.GREEN }]}>
        <Text
          isBold
          numberOfLines={1}
          color={isDisabled ? Color.grey : Color.black}
          style={isAction && styles.pillText}
        >
          {text}
        </Text>
      </View>
    </NavButton>
  );
}

interface MenuIconButtonProps {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Opens the side menu. */
export function MenuIconButton({ onPress, style }: MenuIconButtonProps) {
  // The flag changes the wrapper's id along with the icon, so a test can tell the two apart
  // without looking at the picture.
  const { isTestIcon } = useTestEnvironment();
  return (
    <NavButton testID="nav-menu-button" accessibilityLabel="Menu" onPress={onPress} style={style}>
      <View {...testProps(isTestIcon ? 'test-icon' : 'prod-icon')}>
        <Icon name={isTestIcon ? Icon.kw.menuVellomark : Icon.ion.mdMenu} size={isTestIcon ? 25 : 30} />
      </View>
    </NavButton>
  );
}

export function BackArrowButton({ onPress }: { onPress: () => void }) {
  const { isTestIcon } = useTestEnvironment();
  const { Common } = useScreenTexts();
  return (
    <NavButton testID="nav-back-arrow-button" accessibilityLabel={Common.btn_Back} onPress={onPress}>
      <Icon name={isTestIcon ? Icon.kw.backVellomark : Icon.ion.iosArrowBack} size={isTestIcon ? 25 : 30} />
    </NavButton>
  );
}

interface NavSearchIconProps {
  onPress?: () => void;
  isActive?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Opens and closes the search of the messages. */
export function NavSearchIcon({ onPress, isActive = false, style }: NavSearchIconProps) {
  const { AppCommon } = useScreenTexts();
  return (
    <GlyphButton
      name={Icon.ion.iosSearch}
      isActive={isActive}
      accessibilityLabel={AppCommon.ttl_Search}
      onPress={onPress}
      style={style}
    />
  );
}

/**
 * The disc is round because its radius is half its side, 18 of 36; change these numbers together.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', paddingHorizontal: Space.size0_5x },
  disc: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pill: {
    // A long title comes up to it.
    marginLeft: Space.size1x,
    paddingVertical: Space.size0_75x,
    paddingHorizontal: Space.size1_5x,
    borderRadius: Radius.round,
  },
  pillText: { fontSize: FontSize.small },
});
