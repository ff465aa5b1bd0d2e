/*
 * Shows the empty state for a search that found nothing, with its picture, title and message from
 * the localised texts and three centred tips below them.
 */
import { StyleSheet, View } from 'react-native';

import { EmptyState } from '@/components/EmptyState';
import { Text } from '@/components/Text';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

export function EmptySearchResults({ testID = 'root' }: { testID?: string }) {
  const { AppCommon } = useScreenTexts();
  // Each tip is also its own key in the list below, so the three texts must differ in every
  // language.
  const tips = [
    AppCommon.msg_EmptySearchResultsTip_0,
    AppCommon.msg_EmptySearchResultsTip_1,
    AppCommon.msg_EmptySearchResultsTip_2,
  ];
  return (
    <View testID={testID} style={styles.root}>
      <EmptyState
        image="search"
        title={AppCommon.ttl_EmptySearchResults}
        message={AppCommon.msg_EmptySearchResultsDescription}
      >
        <View style={styles.tips}>
          {tips.map((tip) => (
            <Text key={tip} isBold color={Color.darkGrey} style={styles.tip}>{`• ${tip}`}</Text>
          ))}
        </View>
      </EmptyState>
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  tips: { marginTop: 20 },
  tip: { textAlign: 'center' },
});
