export { Circle, Defs, Line, Path, Pattern, Rect, Svg } from 'react-native-svg';
