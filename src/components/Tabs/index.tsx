/*
 * Draws a row of tabs over a background in two colours. The strip numbers its children and clones
 * each with its position, state and press handler; the tab reads these beside its own props and
 * draws itself. A press goes straight from the tab to the caller with the position. The strip
 * keeps no state, so the mark moves when the caller passes a new `activeTab`.
 */
import { Children, cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react';
import { Platform, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { CountBadge } from '@/components/CountBadge';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { Color, FontFamily, Space } from '@/core/theme';

interface TabsViewProps {
  /** Position, from 0. */
  activeTab: number;
  /**
   * Comes one frame after the press, also for the tab that is already active.
   */
  onTabPress: (position: number) => void;
  /** The `TabsItemView`s. */
  children: ReactNode;
  /**
   * Holds for the whole strip; true when left out. The active tab keeps its mark while disabled.
   */
  isEnabled?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * What a caller may set. The place is left out of this type, so nobody is asked for props that the
 * strip fills in.
 */
export interface TabsItemViewProps {
  label: string;
  /** In parentheses after the label. */
  count?: number;
  /** In a red badge. */
  badge?: number;
  testID?: string;
  /**
   * Replaces the label made from the text; an empty string counts as left out.
   */
  accessibilityLabel?: string;
}

/** What the strip gives each of its tabs. */
interface TabPlace {
  index: number;
  onPress: (position: number) => void;
  /**
   * No tab has it when `activeTab` lies outside the strip.
   */
  isActive: boolean;
  isFirst: boolean;
  isLast: boolean;
  isEnabled: boolean;
  /**
   * True from three tabs up: the text shrinks from 14 to 13 and the side padding to 1, to leave
   * room for the names.
   */
  isNarrow: boolean;
}

/** A strip of equally wide tabs; the caller keeps the active position. */
export function TabsView({
  activeTab,
  onTabPress,
  children,
  isEnabled = true,
  testID,
  style,
}: TabsViewProps) {
  const { colors } = useThemeColors();
  // Drops `null`, booleans and bare text before counting, so a tab left out by a condition leaves
  // no gap: [A, null, B] gives positions 0 and 1. Positions after it therefore shift when such a
  // tab appears. A fragment is not opened; it would count as a single tab.
  const tabs = Children.toArray(children).filter(isValidElement) as ReactElement<Partial<TabPlace>>[];
  return (
    <TwoToneBackground topColor={colors.DARK_ACCENT} bottomColor={Color.white} style={style}>
      <View testID={testID} accessibilityRole="tablist" style={styles.tabs}>
        {tabs.map((tab, index) =>
          cloneElement(tab, {
            index,
            isActive: index === activeTab,
            isFirst: index === 0,
            isLast: index === tabs.length - 1,
            onPress: onTabPress,
            isEnabled,
            isNarrow: tabs.length > 2,
          }),
        )}
      </View>
    </TwoToneBackground>
  );
}

/** One tab. Stands only in a `TabsView`, which tells it its place. */
export function TabsItemView(props: TabsItemViewProps) {
  const { label, count, badge, testID, accessibilityLabel } = props;
  // The cast is a promise the compiler can't check: these props exist because `TabsView` clones
  // them in. Outside a strip `isEnabled` would be undefined and the tab would stay disabled.
  const { index, onPress, isActive, isFirst, isLast, isEnabled, isNarrow } = props as TabsItemViewProps &
    TabPlace;
  const { colors } = useThemeColors();
  // Used on the wrapper as well as on the button, as the wrapper's white ground would otherwise
  // show behind the rounded corners.
  const corners = getCorners(isFirst, isLast);
  // Read out, not drawn; the visible label and count are separate texts below. A count of 3 gives
  // "Unauthorised (3)", while 0 or none gives the bare label.
  const title = count ? `${label} (${count})` : label;
  return (
    <View style={[styles.item, corners]}>
      <Touchable
        testID={testID}
        accessibilityRole="tab"
        // A badge is read out with the label, as both stand there.
        accessibilityLabel={accessibilityLabel || (badge ? undefined : title)}
        accessibilityState={{ selected: isActive, disabled: !isEnabled }}
        disabled={!isEnabled}
        // The press shows before the work that changing the tab brings.
        onPress={() => requestAnimationFrame(() => onPress(index))}
        style={[
          styles.touch,
          corners,
          {
            borderColor: colors.LIGHT_ACCENT,
            backgroundColor: isActive ? colors.LIGHT_ACCENT : Color.white,
            // Two neighbours draw the line between them by halves.
            borderLeftWidth: isFirst ? 1 : 0.5,
            borderRightWidth: isLast && !isFirst ? 1 : 0.5,
            paddingHorizontal: isNarrow ? 1 : Space.size0_5x,
          },
        ]}
      >
        {/* The count goes below a label that leaves no room beside it. */}
        <View style={styles.title}>
          <Text numberOfLines={count ? 1 : 2} style={[styles.label, isNarrow && styles.small]}>
            {label}
          </Text>
          {Boolean(count) && (
            <Text numberOfLines={1} style={[styles.label, isNarrow && styles.small]}>{`(${count})`}</Text>
          )}
        </View>
        {Boolean(badge) && (
          <View style={styles.badge}>
            <CountBadge value={badge} />
          </View>
        )}
      </Touchable>
    </View>
  );
}

/**
 * Rounds the outer ends of the strip so that it looks like one piece: of three tabs, position 0 is
 * rounded on the left, 2 on the right, and 1 not at all.
 */
function getCorners(isFirst: boolean, isLast: boolean): ViewStyle {
  if (isFirst) return { borderTopLeftRadius: 5, borderBottomLeftRadius: 5 };
  return isLast ? { borderTopRightRadius: 5, borderBottomRightRadius: 5 } : {};
}

interface TwoToneBackgroundProps {
  topColor: string;
  bottomColor: string;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/**
 * The bands lie in an absolutely placed layer, so they take no room: the height comes from the
 * content and the padding, and the bands share it 60 to 40. At a height of 100 the colours meet at
 * 60, behind the tabs. The content stands after the bands and is therefore painted over them.
 */
function TwoToneBackground({ topColor, bottomColor, children, style }: TwoToneBackgroundProps) {
  return (
    <View style={[styles.background, style]}>
      <View style={StyleSheet.absoluteFill}>
        <View style={[styles.topBand, { backgroundColor: topColor }]} />
        <View style={[styles.bottomBand, { backgroundColor: bottomColor }]} />
      </View>
      <View style={styles.content}>{children}</View>
    </View>
  );
}

/**
 * `flex: 1` on `item` makes the tabs equally wide whatever their labels. The row stretches its
 * items to the tallest, and `flexGrow` on `touch` fills that height, so borders line up when one
 * label wraps. `top` in `content` moves the tabs down by 2 without changing the height of the
 * strip.
 */
const styles = StyleSheet.create({
  background: { paddingTop: Space.size2x, paddingBottom: Space.size1x },
  topBand: { flex: 0.6 },
  bottomBand: { flex: 0.4 },
  content: { paddingHorizontal: Space.size2x, top: 2 },
  tabs: { flexDirection: 'row' },
  item: { flex: 1, backgroundColor: Color.white },
  touch: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderBottomWidth: 1,
    paddingTop: Platform.OS === 'android' ? Space.size0_5x : Space.size0_75x,
    paddingBottom: Space.size1x,
  },
  title: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 4 },
  label: { fontFamily: FontFamily.regular, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  small: { fontSize: 13, lineHeight: 18 },
  badge: { height: 18 },
});
