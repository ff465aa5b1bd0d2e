import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { Color } from '@/core/theme';
import { dictionaries } from '@/localisation/l';

export function NoResultsStub({ text = dictionaries.AppCommon.str_NoResults }: { text?: string }) {
  return (
    <View testID="root" style={styles.root}>
      <Text color={Color.darkGrey} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center', paddingVertical: 20 },
});
