/*
 * Shows one badge for each value of AttendanceResponseStatus in a wrapping row, so that a status
 * added to the codes turns up in the gallery without a change here.
 */
import { StyleSheet, View } from 'react-native';

import type { GalleryEntry } from '@/components/Gallery/types';
import { AttendanceResponseStatus } from '@/core/codes';
import { Space } from '@/core/theme';

import { AttendanceStatusBadge } from '.';

const Badges = () => (
  <View style={styles.row}>
    {Object.values(AttendanceResponseStatus).map((status) => (
      <AttendanceStatusBadge key={status} status={status} />
    ))}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.size1x } });

export default { title: 'Attendance status', render: Badges } satisfies GalleryEntry;
