import * as SplashScreen from 'expo-splash-screen';

/** The picture that the phone shows while the app's code loads. */
export const launchScreen = {
  /** Keeps it until `hide`; call it before anything is drawn. */
  keep: () => void SplashScreen.preventAutoHideAsync().catch(() => undefined),
  hide: () => SplashScreen.hide(),
};
