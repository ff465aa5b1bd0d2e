import { StyleSheet, View } from 'react-native';

import { Checkbox } from '@/components/Checkbox';
import type { GalleryEntry } from '@/components/Gallery/types';
import { Loader } from '@/components/Loader';

import { RadioIndicator } from '.';

const Marks = () => (
  <View style={styles.row}>
    <RadioIndicator />
    <RadioIndicator isChecked />
    <Checkbox type={Checkbox.type.ios} />
    <Checkbox type={Checkbox.type.ios} isChecked />
    <Checkbox type={Checkbox.type.android} />
    <Checkbox type={Checkbox.type.android} isChecked />
    <Loader />
  </View>
);

export default { title: 'Radio mark, check box, loader', render: Marks } satisfies GalleryEntry;

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 16 } });
