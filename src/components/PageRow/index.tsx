/*
 * Builds a settings row from the shared action field, adding a forward arrow, bold text and a
 * least height.
 */
import { StyleSheet } from 'react-native';

import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { WrapperActionField } from '@/components/WrapperActionField';
import { Space } from '@/core/theme';

interface PageRowProps {
  testID: string;
  /**
   * Both drawn and read out as the name of the row, so it has to make sense by itself.
   */
  text: string;
  /**
   * Passed on as given: when left out, the action field decides.
   */
  isBorderless?: boolean;
  onPress: () => void;
}

/** A line of a settings page that opens another page. */
export const PageRow = ({ testID, text, isBorderless, onPress }: PageRowProps) => (
  <WrapperActionField
    testID={testID}
    accessibilityLabel={text}
    icon={Icon.ion.iosArrowForward}
    isBorderless={isBorderless}
    onPress={onPress}
    containerStyles={styles.row}
  >
    <Text isBold>{text}</Text>
  </WrapperActionField>
);

const styles = StyleSheet.create({ row: { minHeight: Space.size7x } });
