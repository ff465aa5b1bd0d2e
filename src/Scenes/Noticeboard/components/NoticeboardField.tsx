/*
 * Draws one tappable row for both notices and attachments: an optional caption over a single line
 * of text, with an icon.
 */
import { StyleSheet } from 'react-native';

import { Text } from '@/components/Text';
import { WrapperActionField } from '@/components/WrapperActionField';
import type { IconName } from '@/components/Icon';
import { Color, Space } from '@/core/theme';

interface NoticeboardFieldProps {
  /** A small line above the text. */
  label?: string | null;
  text: string;
  icon: IconName;
  onPress: () => void;
}

/**
 * Long texts are cut in the middle, so a file name keeps its extension in sight. An empty label
 * renders null, because React Native does not accept bare text outside a Text.
 */
export const NoticeboardField = ({ label, text, icon, onPress }: NoticeboardFieldProps) => (
  <WrapperActionField
    isBorderless
    icon={icon}
    onPress={onPress}
    containerStyles={styles.row}
    contentStyles={styles.content}
  >
    {label ? (
      <Text variant="caption" color={Color.darkGrey} numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    ) : null}
    <Text numberOfLines={1} ellipsizeMode="middle">
      {text}
    </Text>
  </WrapperActionField>
);

/**
 * The height is fixed, so rows are equally tall with or without a label.
 */
const styles = StyleSheet.create({
  row: { paddingLeft: Space.size2x, backgroundColor: Color.white },
  content: { justifyContent: 'center', height: 72 },
  label: { marginBottom: Space.size0_5x },
});
