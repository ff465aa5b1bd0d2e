import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Loader } from '@/components/Loader';
import { WaitingOverlay } from '@/components/WaitingOverlay';

interface LoadingContainerProps {
  testID?: string;
  style?: StyleProp<ViewStyle>;
  /** True unless told otherwise: say `isLoading={false}` to see the content. */
  isLoading?: boolean;
  /** An operation runs: the content stays in sight and takes no touch. */
  isWaiting?: boolean;
  children?: ReactNode;
}

export function LoadingContainer({
  testID = 'content',
  style,
  isLoading = true,
  isWaiting = false,
  children,
}: LoadingContainerProps) {
  if (isLoading) {
    return (
      <View testID="loader" style={[styles.root, style, styles.centred]}>
        <Loader />
      </View>
    );
  }
  return (
    <View testID={testID} style={[styles.root, style]}>
      {children}
      {isWaiting && <WaitingOverlay testID="overlay" />}
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
