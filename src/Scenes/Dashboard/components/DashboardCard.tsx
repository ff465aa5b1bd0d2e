/*
 * Frames its children as a white, touchable card under a heading with an arrow; a press runs
 * onPress, and where that leads is up to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Color, Space } from '@/core/theme';

interface DashboardCardProps {
  label: string;
  children: ReactNode;
  onPress: () => void;
  testID?: string;
}

/** What is going on in one field, and the way to its list. */
export const DashboardCard = ({ label, children, onPress, testID = 'root' }: DashboardCardProps) => (
  <Touchable testID={testID} onPress={onPress} style={styles.card}>
    <View style={styles.header}>
      <Text variant="heading">{label}</Text>
      <Icon name={Icon.ion.iosArrowForward} size={30} color={Color.grey} />
    </View>
    {children}
  </Touchable>
);

/**
 * Stretching gives the children the full width inside the padding, which contents that lay
 * themselves out in a row can then share.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'stretch',
    gap: Space.size2x,
    padding: Space.size2x,
    backgroundColor: Color.white,
  },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Space.size1x },
});
