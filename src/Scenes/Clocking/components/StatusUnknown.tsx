/*
 * Tells that the clocking status couldn't be learnt and offers to ask again. The button and a
 * regained connection both call the same `onRetry`, so the parent has one way to ask and reports
 * its progress through `isLoading`.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { useAppSelector, useReconnection } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

/** In place of buttons that could clock somebody in twice; asks by itself when the phone is online again. */
export function StatusUnknown({ isLoading, onRetry }: { isLoading: boolean; onRetry: () => unknown }) {
  const { AppCommon, Clocking } = useScreenTexts();
  // A reason kept in the store goes before the general text. Only null or undefined falls back to
  // that text; an empty string would be shown as it is.
  const refusal = useAppSelector((state) => state.clockingReducer.refusal);
  useReconnection(onRetry);
  return (
    <View style={styles.root}>
      <Text variant="title" accessibilityRole="header" style={styles.text}>
        {Clocking.ttl_StatusUnknown}
      </Text>
      <Text color={Color.darkGrey} style={styles.text}>
        {refusal ?? Clocking.msg_StatusUnknown}
      </Text>
      <Button
        testID="ask-status-button"
        text={AppCommon.btn_Retry}
        width={190}
        isLoading={isLoading}
        onPress={onRetry}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flexGrow: 1, justifyContent: 'center', gap: Space.size2x, padding: Space.size3x },
  text: { textAlign: 'center' },
});
