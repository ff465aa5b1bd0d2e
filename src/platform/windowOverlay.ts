export { FullWindowOverlay as WindowOverlay } from 'react-native-screens';
