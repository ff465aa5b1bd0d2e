/*
 * Renders a heading and one dashed line for each document it is given, in the order of the array.
 * It filters nothing, so an empty array would still show the heading; `UploadsPage` leaves the
 * component out in that case.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import type { MandatoryDocument } from '@/core/state/authorization';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/** What the company wants to see of every new employee. */
export function RequiredDocumentsList({ items }: { items: readonly MandatoryDocument[] }) {
  const { Onboarding } = useScreenTexts();
  return (
    <View testID="required-documents" style={styles.list}>
      <Text>{Onboarding.lbl_RequiredDocuments}</Text>
      {items.map(({ Name }, index) => (
        <Text key={index}>{`- ${Name}`}</Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: Space.size0_5x, marginBottom: Space.size2x } });
