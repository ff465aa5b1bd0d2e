/*
 * Shows the avatar for names of two, one and four words; none of these employees has a picture, so
 * all get initials.
 */
import { StyleSheet, View } from 'react-native';

import type { GalleryEntry } from '@/components/Gallery/types';

import { EmployeeAvatar } from '.';

const Avatars = () => (
  <View style={styles.row}>
    <EmployeeAvatar employee={{ EmployeeName: 'Mara Lindqvist' }} />
    <EmployeeAvatar employee={{ EmployeeName: 'Tom' }} />
    <EmployeeAvatar
      employee={{ EmployeeName: 'Ana Maria de Souza' }}
      style={styles.large}
      fallbackFontSize={28}
    />
  </View>
);

export default { title: 'Employee avatar', render: Avatars } satisfies GalleryEntry;

/**
 * The radius is half of 80, which keeps the larger frame round.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  large: { width: 80, height: 80, borderRadius: 40 },
});
