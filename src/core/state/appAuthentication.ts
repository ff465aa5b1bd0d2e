/**
 * Holds the pincode and four independent switches; the initial state has no code and everything
 * off.
 */
export interface AppAuthenticationState {
  pincode: string;
  isPincodeEnabled: boolean;
  isBiometricsEnabled: boolean;
  isFaceRecognitionEnabled: boolean;
  isTwoFactorEnabled: boolean;
}

export const initialAppAuthentication = (): AppAuthenticationState => ({
  pincode: '',
  isPincodeEnabled: false,
  isBiometricsEnabled: false,
  isFaceRecognitionEnabled: false,
  isTwoFactorEnabled: false,
});
