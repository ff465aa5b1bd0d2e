import { FormValidator } from '@/components/FormValidator';
import { l } from '@/localisation/l';

export interface NewPassword {
  password: string;
  confirmation: string;
}

/** What is wrong with a password and its repetition, by field; an empty text where nothing is. */
export function checkNewPassword({ password, confirmation }: NewPassword): NewPassword {
  return {
    password: passwordFault(password, confirmation),
    confirmation:
      confirmation === password ? '' : l.Settings.msg_PasswordsDoNotMatch || 'Passwords do not match',
  };
}

function passwordFault(password: string, confirmation: string): string {
  if (password === '') {
    // Nobody who has not begun yet is told off.
    return confirmation && (l.AppCommon.msg_IncorrectField || 'This field is incorrect.');
  }
  return FormValidator.validate(password, 'password').isValid
    ? ''
    : l.Onboarding.msg_NotValidNewPass ||
        'Password must be at least 8 characters and contain at least 1 numeric character.';
}
