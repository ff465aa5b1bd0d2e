/*
 * Short names for React Native's keyboard types, checked by the compiler yet kept as literals.
 */
import type { KeyboardTypeOptions } from 'react-native';

export const KeyboardType = {
  default: 'default',
  email: 'email-address',
  numeric: 'numeric',
  numberPad: 'number-pad',
  decimalPad: 'decimal-pad',
  phonePad: 'phone-pad',
} as const satisfies Record<string, KeyboardTypeOptions>;
