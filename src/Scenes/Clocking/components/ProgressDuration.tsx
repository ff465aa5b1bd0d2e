/*
 * Puts a name with a coloured dot over a duration in big digits. The dot repeats the colour of the
 * matching ring and so serves as its legend. `RunningDuration` does the counting, so this
 * component needn't redraw each second.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Color, Radius, Space } from '@/core/theme';

import type { Progress } from '../progress';
import { RunningDuration } from './DurationText';

interface ProgressDurationProps {
  label: string;
  progress: Progress;
  /** Of the ring that shows the same. */
  color: string;
}

/** A running time in big digits, under its name. */
export function ProgressDuration({ label, progress, color }: ProgressDurationProps) {
  // A null `runningSince` means that the count stands still, and grey digits show it. On a break
  // the worked time is therefore grey and the break time black.
  return (
    <View>
      <View style={styles.line}>
        <View style={[styles.dot, { backgroundColor: color }]} />
        <Text variant="small">{`${label}:`}</Text>
      </View>
      <RunningDuration
        variant="display"
        progress={progress}
        color={progress.runningSince === null ? Color.darkGrey : Color.black}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: Space.size0_75x },
  dot: { width: 12, height: 12, borderRadius: Radius.round },
});
