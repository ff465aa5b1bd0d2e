/*
 * Shows the alphabet list in the gallery with six sample names under three letters, each row an
 * avatar and a name.
 */
import { StyleSheet, View } from 'react-native';

import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import type { GalleryEntry } from '@/components/Gallery/types';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Space } from '@/core/theme';

import { AlphabetSectionList } from '.';

/**
 * The sections appear in the order of these keys, as the list doesn't sort them.
 */
const people = {
  A: ['Ada Jones', 'Aleksandra Wiśniewska-Kowalczyk of the night shift'],
  C: ['Chidi Okafor'],
  M: ['Mara Lindqvist', 'Min-jun Park', 'Moana Tautahi'],
};

const List = () => (
  <View style={styles.screen}>
    <AlphabetSectionList
      data={people}
      keyExtractor={(name) => name}
      renderItem={({ item }) => (
        <Touchable style={styles.row}>
          <EmployeeAvatar employee={{ EmployeeName: item }} />
          <Text style={styles.name}>{item}</Text>
        </Touchable>
      )}
    />
  </View>
);

export default { title: 'Alphabet list', render: List } satisfies GalleryEntry;

/**
 * `screen` gives the list a limited height to scroll in, and `flex: 1` lets a long name wrap
 * beside its avatar.
 */
const styles = StyleSheet.create({
  screen: { height: 380 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.size1_5x, paddingHorizontal: Space.size2x },
  name: { flex: 1 },
});
