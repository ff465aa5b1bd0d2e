/**
 * English texts for unlocking the app with a biometric ID or a PIN. The messages for too many
 * attempts and for a blocked ID both point to the pin code.
 */
export const LockScreen = {
  msg_UseBiometricIDLogIn: 'Use your Biometric ID to unlock the Application',
  ttl_BiometricIDKestrowane: 'Biometric ID for Kestrowane',
  btn_LoginWithBiometricID: 'Login using Biometric ID',
  lbl_EnterPin: 'Enter your PIN',
  msg_PincodeInvalid: 'Pincode is invalid',
  msg_BiometryNotEnrolled: 'Biometry is not enrolled',
  msg_TooManyAttempts:
    'Too many failed attempts to login using biometric ID. Please try again later and use pin code to access the app',
  msg_BiometricIDBlocked:
    'Biometric ID is blocked for this device. Please try again later and use pin code to access the app',
};
