/*
 * Shows every icon of the three sets with its name, at 28 points, at 20 and at the default size,
 * to compare how a drawing holds up when it shrinks.
 */
import { StyleSheet, View } from 'react-native';

import type { GalleryEntry } from '@/components/Gallery/types';
import { Text } from '@/components/Text';

import { Icon } from '.';

/**
 * `flatMap` makes one list of the three sets, so a name must be unique across them all to serve as
 * the key.
 */
const Icons = () => (
  <View style={styles.grid}>
    {[Icon.kw, Icon.ion, Icon.mc].flatMap((names) =>
      Object.values(names).map((name) => (
        <View key={name} style={styles.cell}>
          <View style={styles.sizes}>
            <Icon name={name} size={28} />
            <Icon name={name} size={20} />
            <Icon name={name} />
          </View>
          <Text variant="caption" style={styles.name}>
            {name}
          </Text>
        </View>
      )),
    )}
  </View>
);

export default { title: 'Icons', render: Icons } satisfies GalleryEntry;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: 92, height: 80, alignItems: 'center' },
  sizes: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { textAlign: 'center' },
});
