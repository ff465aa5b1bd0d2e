export { Svg, Path, Circle } from 'react-native-svg';
