/** Touches of the stack and the menu are handled below this view. The entry imports it before anything else. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
