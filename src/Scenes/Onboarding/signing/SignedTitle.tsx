import { StyleSheet } from 'react-native';

import { Text } from '@/components/Text';
import { useScreenTexts } from '@/localisation/l';

/** What whoever has just signed wants to know first. */
export function SignedTitle() {
  const { Onboarding } = useScreenTexts();
  return (
    <Text variant="heading" accessibilityRole="header" style={styles.title}>
      {Onboarding.ttl_DocumentsSigned}
    </Text>
  );
}

const styles = StyleSheet.create({ title: { textAlign: 'center' } });
