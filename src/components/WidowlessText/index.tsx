import { Text, type TextProps } from '@/components/Text';
import { StringExt } from '@/core/helpers/StringExt';

/** A text whose last line never holds a lone word. */
export function WidowlessText({ value, ...rest }: Omit<TextProps, 'children'> & { value: string }) {
  return <Text {...rest}>{StringExt.fixWidows(value)}</Text>;
}
