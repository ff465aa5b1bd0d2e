/*
 * Lines up the round buttons for comparison: the add button in its three sizes, as a minus and
 * with a label, then the floating add button and the back button. The row wraps where the screen
 * is narrow.
 */
import { StyleSheet, View } from 'react-native';

import { BackButton } from '@/components/BackButton';
import { FloatingAddButton } from '@/components/FloatingAddButton';
import type { GalleryEntry } from '@/components/Gallery/types';

import { RoundAddButton } from '.';

/**
 * The buttons need a handler; nothing here reacts to it.
 */
const press = () => {};

const Buttons = () => (
  <View style={styles.row}>
    <RoundAddButton size="large" onPress={press} />
    <RoundAddButton onPress={press} />
    <RoundAddButton size="small" onPress={press} />
    <RoundAddButton isRemoving onPress={press} />
    <RoundAddButton label="Add a break" onPress={press} />
    <FloatingAddButton onPress={press} />
    <BackButton />
  </View>
);

export default { title: 'Round buttons', render: Buttons } satisfies GalleryEntry;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 },
});
