import type { ComponentProps } from 'react';
import { useWindowDimensions } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

/**
 * Touches of the stack and the menu are handled below this view. The entry imports it before anything else.
 * What shows is drawn anew when somebody changes the display size of an Android phone: texts and icons would keep
 * their pixels in boxes that grow or shrink.
 */
export const GestureRoot = (props: ComponentProps<typeof GestureHandlerRootView>) => (
  <GestureHandlerRootView key={useWindowDimensions().scale} {...props} />
);
