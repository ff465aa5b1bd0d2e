import type { ReactNode } from 'react';
import {
  Keyboard,
  Platform,
  ScrollView,
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { Loader } from '@/components/Loader';
import { NoResultsText } from '@/components/NoResultsText';
import { WaitingOverlay } from '@/components/WaitingOverlay';
import { Color, Space } from '@/core/theme';

interface ScreenContainerProps {
  style?: StyleProp<ViewStyle>;
  overlayStyle?: StyleProp<ViewStyle>;
  /** The data is on its way: only a loader shows. */
  isFetching?: boolean;
  /** An operation runs: the content stays in sight and takes no touch. */
  isWaiting?: boolean;
  isEmpty?: boolean;
  isScrollEnabled?: boolean;
  children?: ReactNode;
}

/** A browser moves the focus by itself, and would here also take it from a field that was just tapped. */
const dismissKeyboard = Platform.OS === 'web' ? undefined : () => Keyboard.dismiss();

/** The body of a form-like screen; a tap beside its controls puts the keyboard away. */
export function ScreenContainer({
  style,
  overlayStyle,
  isFetching = false,
  isWaiting = false,
  isEmpty = false,
  isScrollEnabled = false,
  children,
}: ScreenContainerProps) {
  return (
    <TouchableWithoutFeedback testID="root" accessible={false} focusable={false} onPress={dismissKeyboard}>
      <View style={styles.root}>
        <ScrollView
          style={styles.body}
          contentContainerStyle={styles.stretched}
          scrollEnabled={isScrollEnabled}
          showsVerticalScrollIndicator={false}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="handled"
        >
          {isFetching ? (
            <Loader />
          ) : (
            <View style={[styles.content, style]}>{isEmpty ? <NoResultsText /> : children}</View>
          )}
        </ScrollView>
        {isWaiting && !isFetching && <WaitingOverlay style={overlayStyle} />}
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  body: { flex: 1, backgroundColor: Color.white },
  stretched: { flexGrow: 1, backgroundColor: Color.white },
  content: {
    flexGrow: 1,
    paddingTop: Space.size2_5x,
    paddingHorizontal: Space.size2_5x,
  },
});
