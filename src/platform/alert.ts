/*
 * Turns the callbacks of React Native's alert into one promise: each button resolves with its own
 * position, a dismissal with -1.
 */
import { Alert } from 'react-native';

import type { ShowAlert } from './alert.types';

export const showAlert: ShowAlert = (title, message, buttons, { isChoiceRequired = false } = {}) =>
  new Promise((resolve) => {
    Alert.alert(
      title,
      message,
      buttons.map(({ text, isCancel }, index) => ({
        text,
        style: isCancel ? 'cancel' : 'default',
        onPress: () => resolve(index),
      })),
      { cancelable: !isChoiceRequired, onDismiss: () => resolve(-1) },
    );
  });
