import { StyleSheet } from 'react-native';

import { Text, type TextProps } from '@/components/Text';

import { formatDuration, secondsAt, useNow, type Progress } from '../progress';

interface DurationTextProps extends Pick<TextProps, 'style' | 'variant' | 'isBold' | 'color'> {
  /** In seconds. */
  duration: number;
}

/** A duration as text, also inside a line of other text. */
export function DurationText({ duration, style, ...rest }: DurationTextProps) {
  return (
    <Text {...rest} style={[styles.digits, style]}>
      {formatDuration(duration)}
    </Text>
  );
}

/** The one part of the page that draws every second. */
export function RunningDuration({
  progress,
  ...rest
}: { progress: Progress } & Omit<DurationTextProps, 'duration'>) {
  const now = useNow(progress.runningSince);
  return <DurationText {...rest} duration={secondsAt(progress, now)} />;
}

const styles = StyleSheet.create({
  // Digits of one width: nothing trembles while they run.
  digits: { fontVariant: ['tabular-nums'] },
});
