import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Swipeable from 'react-native-gesture-handler/Swipeable';

import type { SwipeRowProps } from './SwipeRow.types';

/** The library would add its own kind of spring to ours, and only one may be named. */
const spring = { bounciness: undefined, tension: 20, friction: 9 };

/** A row that opens to the left. */
export function SwipeRow({ openValue, isDisabled, hidden, onOpening, testID, children }: SwipeRowProps) {
  const row = useRef<Swipeable>(null);
  return (
    <Swipeable
      ref={row}
      testID={testID}
      enabled={!isDisabled}
      overshootRight={false}
      animationOptions={spring}
      onSwipeableOpenStartDrag={() => onOpening(() => row.current?.close())}
      renderRightActions={() => (
        // Screen readers have the row's own actions; what the row covers can't be pressed.
        <View
          accessibilityElementsHidden
          importantForAccessibility="no-hide-descendants"
          style={[styles.hidden, { width: openValue }]}
        >
          {hidden}
        </View>
      )}
    >
      {children}
    </Swipeable>
  );
}

const styles = StyleSheet.create({ hidden: { flexDirection: 'row' } });
