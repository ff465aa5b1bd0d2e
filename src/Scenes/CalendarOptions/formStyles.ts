import { StyleSheet } from 'react-native';

import { Color, Space } from '@/core/theme';

const line = { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: Color.lightGrey } as const;

/** How the fields and buttons of both forms stand. */
export const formStyles = StyleSheet.create({
  field: { ...line, paddingVertical: Space.size0_5x, marginTop: 0 },
  /** Two fields side by side, such as a day and its time. */
  row: { flexDirection: 'row', gap: Space.size2x, ...line, paddingVertical: Space.size0_5x },
  half: { flex: 1 },
  /** Where the thumb is when the form is short, else below its last field. */
  buttons: { gap: Space.size1_5x, marginTop: 'auto', paddingVertical: Space.size3x },
});
