/** In a browser nothing is swiped: the stack and the menu move by CSS, and the gesture library stays out. */
export { View as GestureRoot } from 'react-native';
