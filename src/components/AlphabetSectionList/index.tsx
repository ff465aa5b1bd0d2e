/*
 * Turns a record of items by title into a `SectionList` with sticky headers, equal gaps and a
 * message for when there is nothing to show. The order comes from the record itself; nothing is
 * sorted here. Other list props pass through to the `SectionList`.
 */
import { useMemo } from 'react';
import { SectionList, StyleSheet, View, type SectionListProps } from 'react-native';

import { EmptySearchResults } from '@/components/EmptySearchResults';
import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';

interface Section<T> {
  title: string;
  data: readonly T[];
}

interface AlphabetSectionListProps<T> extends Omit<SectionListProps<T, Section<T>>, 'sections'> {
  /** The items by section title, in the order to show. */
  data: Record<string, readonly T[]>;
}

export function AlphabetSectionList<T>({ data, ...rest }: AlphabetSectionListProps<T>) {
  // `Object.entries` puts whole-number keys first, in rising order: keys added as `B`, `7`, `3`
  // show as 3, 7, B. A new `data` object rebuilds the sections even if its content is the same.
  const sections = useMemo(
    () => Object.entries(data).map(([title, items]) => ({ title, data: items })),
    [data],
  );
  // The spread stands after the defaults, so a caller's props win, and before `sections`, so those
  // can't be replaced.
  return (
    <SectionList<T, Section<T>>
      testID="root"
      contentContainerStyle={styles.content}
      stickySectionHeadersEnabled
      keyboardShouldPersistTaps="always"
      renderSectionHeader={({ section }) => <AlphabetSectionHeader title={section.title} />}
      SectionSeparatorComponent={SectionGap}
      ItemSeparatorComponent={ItemGap}
      ListEmptyComponent={<EmptySearchResults testID="stub" />}
      {...rest}
      sections={sections}
    />
  );
}

const AlphabetSectionHeader = ({ title }: { title: string }) => (
  <View testID="section-header" style={styles.header}>
    <Text variant="small" isBold accessibilityRole="header" color={Color.darkGrey}>
      {title}
    </Text>
  </View>
);

const AlphabetSectionSeparator = ({ testID }: { testID: string }) => (
  <View testID={testID} style={styles.gap} />
);
/**
 * Defined outside the list component to keep their identity; created during a render, they would
 * be mounted anew each time.
 */
const SectionGap = () => <AlphabetSectionSeparator testID="section-separator" />;
const ItemGap = () => <AlphabetSectionSeparator testID="item-separator" />;

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 15 },
  header: {
    paddingVertical: Space.size0_25x,
    paddingLeft: Space.size1_25x,
    backgroundColor: Color.lightestGreySemiTransparent,
  },
  gap: { height: 10 },
});
