/*
 * Draws a grey band, 18 high, that stretches across even a parent that centres its children.
 */
import { StyleSheet, View } from 'react-native';

import { Color } from '@/core/theme';

export const SectionSpacer = () => <View style={styles.band} />;

const styles = StyleSheet.create({
  band: { height: 18, alignSelf: 'stretch', backgroundColor: Color.lightestGrey },
});
