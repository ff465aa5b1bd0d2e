import { Platform, StatusBar, useColorScheme } from 'react-native';

/** On iOS in dark appearance the light bars of the app still need dark signs above them. */
export function AppStatusBar() {
  const isDark = useColorScheme() === 'dark';
  return <StatusBar barStyle={Platform.OS === 'ios' && isDark ? 'dark-content' : 'default'} />;
}
