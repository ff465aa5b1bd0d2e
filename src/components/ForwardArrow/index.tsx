/*
 * Draws a forward arrow, centred in height and pushed to the right edge of its box; `style`
 * reaches the box and can override that placement, `imageStyle` reaches the icon.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Icon } from '@/components/Icon';

interface ForwardArrowProps {
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ViewStyle>;
}

/** Ends a row that opens a page. */
export function ForwardArrow({ style, imageStyle }: ForwardArrowProps) {
  return (
    <View testID="root" style={[styles.root, style]}>
      <Icon name={Icon.ion.iosArrowForward} size={22} style={imageStyle} />
    </View>
  );
}

const styles = StyleSheet.create({ root: { justifyContent: 'center', alignItems: 'flex-end' } });
