export type BiometricsErrorCode =
  | 'AUTHENTICATION_CANCELED'
  | 'USER_CANCELED'
  | 'NOT_ENROLLED'
  | 'LOCKOUT'
  | 'LOCKOUT_PERMANENT'
  | 'NOT_AVAILABLE'
  | 'UNKNOWN';

export interface BiometricsError extends Error {
  code: BiometricsErrorCode;
}

export interface BiometricsPromptOptions {
  reason: string;
  title: string;
  cancelLabel: string;
  fallbackLabel: string;
  sensorDescription: string;
}

export type BiometricsType = 'TouchID' | 'FaceID' | 'Biometrics';

export interface Biometrics {
  /** Rejects when the phone has no usable sensor. */
  getSupportedType(): Promise<BiometricsType>;
  /** Resolves true, or rejects with a `BiometricsError`. */
  authenticate(options: BiometricsPromptOptions): Promise<true>;
}
