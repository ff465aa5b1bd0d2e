/*
 * Puts the small marks side by side for comparison: radio marks and both check box styles, off and
 * on, and the loader. Below them, a radio group shows a chosen row, a free one with a long label,
 * and a disabled one.
 */
import { StyleSheet, View } from 'react-native';

import { Checkbox } from '@/components/Checkbox';
import type { GalleryEntry } from '@/components/Gallery/types';
import { Loader } from '@/components/Loader';
import { RadioRow } from '@/components/RadioRow';

import { RadioIndicator } from '.';

/**
 * The rows need a handler, but the states here are fixed, so a press changes nothing.
 */
const press = () => {};

const Marks = () => (
  <>
    <View style={styles.row}>
      <RadioIndicator />
      <RadioIndicator isChecked />
      <Checkbox type={Checkbox.type.ios} />
      <Checkbox type={Checkbox.type.ios} isChecked />
      <Checkbox type={Checkbox.type.android} />
      <Checkbox type={Checkbox.type.android} isChecked />
      <Loader />
    </View>
    <View accessibilityRole="radiogroup">
      <RadioRow label="Annual leave" isChecked onPress={press} />
      <RadioRow label="Leave to look after somebody in the family" isChecked={false} onPress={press} />
      <RadioRow label="Long service leave" isChecked={false} isEnabled={false} onPress={press} />
    </View>
  </>
);

export default { title: 'Radio mark, check box, loader', render: Marks } satisfies GalleryEntry;

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 16 } });
