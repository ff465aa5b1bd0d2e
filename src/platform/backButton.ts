/*
 * Wraps React Native's hardware back button: `listen` returns the function that ends the
 * subscription, `leave` exits the app.
 */
import { BackHandler } from 'react-native';

import type { BackButton } from './backButton.types';

export const backButton: BackButton = {
  listen(handler) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
    return () => subscription.remove();
  },
  leave: () => BackHandler.exitApp(),
};
