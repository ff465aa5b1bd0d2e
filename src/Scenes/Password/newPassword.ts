import { FormValidator } from '@/components/FormValidator';
import { screenTexts } from '@/localisation/l';

export interface NewPassword {
  password: string;
  confirmation: string;
}

/** What is wrong with a password and its repetition, by field; an empty text where nothing is. */
export function checkNewPassword({ password, confirmation }: NewPassword): NewPassword {
  return {
    password: passwordFault(password, confirmation),
    confirmation: confirmation === password ? '' : screenTexts.Settings.msg_PasswordsDoNotMatch,
  };
}

function passwordFault(password: string, confirmation: string): string {
  if (password === '') {
    // Nobody who has not begun yet is told off.
    return confirmation && screenTexts.AppCommon.msg_IncorrectField;
  }
  return FormValidator.validate(password, 'password').isValid
    ? ''
    : screenTexts.Onboarding.msg_NotValidNewPass;
}
