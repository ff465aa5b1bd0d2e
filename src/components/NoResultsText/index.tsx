/*
 * Centres a short grey message in the free room of an empty list or page.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/**
 * A missing `text` falls back to the localised one; an empty string doesn't, and leaves the place
 * blank.
 */
export function NoResultsText({ text }: { text?: string }) {
  const { AppCommon } = useScreenTexts();
  return (
    <View testID="root" style={styles.root}>
      <Text color={Color.darkGrey} style={styles.text}>
        {text ?? AppCommon.str_NoResults}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center', paddingVertical: Space.size2_5x },
});
