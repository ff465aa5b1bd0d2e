/*
 * Asks the phone's sensor through expo-local-authentication and puts its answers into the app's
 * own terms. Both methods load the library only when called, so it costs nothing before. A failed
 * check and a missing sensor leave as an Error that carries a `code`, which callers can tell apart
 * without knowing the library's reasons.
 */
import type { LocalAuthenticationError } from 'expo-local-authentication';
import { Platform } from 'react-native';

import type { Biometrics, BiometricsError, BiometricsErrorCode } from './biometrics.types';

const load = () => import('expo-local-authentication');

/**
 * Partial, because the library may give a reason that isn't listed: the lookup is then undefined,
 * and `authenticate` makes 'UNKNOWN' of it.
 */
const codes: Partial<Record<LocalAuthenticationError, BiometricsErrorCode>> = {
  user_cancel: 'USER_CANCELED',
  user_fallback: 'USER_CANCELED',
  app_cancel: 'AUTHENTICATION_CANCELED',
  system_cancel: 'AUTHENTICATION_CANCELED',
  timeout: 'AUTHENTICATION_CANCELED',
  // The iPhone has told the person so itself.
  authentication_failed: 'AUTHENTICATION_CANCELED',
  not_enrolled: 'NOT_ENROLLED',
  passcode_not_set: 'NOT_ENROLLED',
  not_available: 'NOT_AVAILABLE',
  lockout: 'LOCKOUT',
};

const failure = (code: BiometricsErrorCode, message: string): BiometricsError =>
  Object.assign(new Error(message), { code });

export const biometrics: Biometrics = {
  async getSupportedType() {
    const { AuthenticationType, hasHardwareAsync, supportedAuthenticationTypesAsync } = await load();
    if (!(await hasHardwareAsync())) {
      throw failure('NOT_AVAILABLE', 'This phone has no biometric sensor');
    }
    // Only iOS is asked for the kind of sensor; elsewhere one word covers them all.
    if (Platform.OS !== 'ios') return 'Biometrics';
    const types = await supportedAuthenticationTypesAsync();
    // Without face recognition in the list, even with an empty list, the answer is 'TouchID'.
    return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'FaceID' : 'TouchID';
  },
  async authenticate({ reason, title, cancelLabel, fallbackLabel, sensorDescription }) {
    const { authenticateAsync } = await load();
    const isIos = Platform.OS === 'ios';
    const result = await authenticateAsync({
      promptMessage: isIos ? reason : title,
      promptDescription: isIos ? undefined : sensorDescription,
      cancelLabel,
      fallbackLabel,
      // The app has its own PIN; the phone's passcode must not open it.
      disableDeviceFallback: true,
    });
    if (result.success) return true;
    // 'lockout' without a warning becomes code LOCKOUT with an empty message; a reason not in the
    // table becomes UNKNOWN with the reason itself as message. A warning, when there is one, is
    // the message in both cases.
    const code = codes[result.error];
    // Android explains itself; what an iPhone says is no text to show.
    throw failure(code ?? 'UNKNOWN', result.warning ?? (code ? '' : result.error));
  },
};
