/*
 * Gathers the six pages of this folder in one object, keyed by component name, so that they can be
 * imported together.
 */
import { AccountValidationPage } from './AccountValidationPage';
import { EnterPhoneNumber } from './EnterPhoneNumber';
import { LockScreen } from './LockScreen';
import { PincodeChange } from './PincodeChange';
import { SecuritySettings } from './SecuritySettings';
import { SmsAuthFinal } from './SmsAuthFinal';

export const screens = {
  AccountValidationPage,
  EnterPhoneNumber,
  LockScreen,
  PincodeChange,
  SecuritySettings,
  SmsAuthFinal,
};
