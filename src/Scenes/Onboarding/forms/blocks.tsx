import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { RoundAddButton } from '@/components/RoundAddButton';
import { Text } from '@/components/Text';
import { Space } from '@/core/theme';

/** Of a block of fields within a section. */
export const BlockHeading = ({ text, color }: { text: string; color?: string }) => (
  <Text color={color} style={styles.heading}>
    {text}
  </Text>
);

interface OptionalBlockProps {
  testID: string;
  /** Of the button that opens and closes it. */
  label: string;
  heading: string;
  colorText?: string;
  isOpen?: boolean;
  onToggle: () => void;
  children: ReactNode;
}

/** Fields that only some people need. Closed, it keeps what was filled in. */
export const OptionalBlock = (props: OptionalBlockProps) => (
  <>
    <RoundAddButton
      testID={props.testID}
      size="small"
      label={props.label}
      isRemoving={props.isOpen}
      onPress={props.onToggle}
      style={styles.toggle}
    />
    {props.isOpen && (
      <>
        <BlockHeading text={props.heading} color={props.colorText} />
        {props.children}
      </>
    )}
  </>
);

const styles = StyleSheet.create({
  heading: { marginBottom: Space.size1x },
  toggle: { justifyContent: 'flex-start', marginVertical: Space.size1x },
});
