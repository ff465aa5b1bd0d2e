import { StatusBar } from 'react-native';

/** The app's bars are light in the phone's dark appearance too. Android would take "default" for white signs. */
export const AppStatusBar = () => <StatusBar barStyle="dark-content" />;
