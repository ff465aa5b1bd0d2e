/*
 * Shows a start and an end as one formatted line of text; colour and style go on to Text as they
 * are, and the variant falls back to "small".
 */
import type { StyleProp, TextStyle } from 'react-native';

import { Text, type TextVariant } from '@/components/Text';
import { DateTimeHelper } from '@/core/dates';

interface TimeRangeTextProps {
  start: string;
  /** "--/--" when it is not to be seen. */
  end: string;
  variant?: TextVariant;
  color?: string;
  style?: StyleProp<TextStyle>;
}

export const TimeRangeText = ({ start, end, variant = 'small', ...rest }: TimeRangeTextProps) => (
  <Text variant={variant} numberOfLines={1} {...rest}>
    {DateTimeHelper.formatTimeRange(start, end)}
  </Text>
);
