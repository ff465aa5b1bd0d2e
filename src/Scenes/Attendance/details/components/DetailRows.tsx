/*
 * Turns a list of titles and values into display fields, the last one without a border.
 */
import type { StyleProp, TextStyle } from 'react-native';

import { DisplayField } from '@/components/DisplayField';

export interface DetailRow {
  /**
   * Also the React key, so it has to be unique within one list.
   */
  title: string;
  value?: string | null;
  dataStyle?: StyleProp<TextStyle>;
}

export const DetailRows = ({ data = [] }: { data?: DetailRow[] }) => (
  <>
    {data.map(({ title, value, dataStyle }, position) => (
      <DisplayField
        key={title}
        title={title}
        value={value ?? ''}
        valueStyle={dataStyle}
        isBorderless={position === data.length - 1}
      />
    ))}
  </>
);
