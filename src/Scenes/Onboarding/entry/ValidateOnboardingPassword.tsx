/*
 * Asks for the password of an existing account, has it checked and then opens the first step in
 * place of this page. The typed password is kept in the store by `PasswordField`, which is why
 * `validatePassword` is dispatched without arguments.
 */
import { Keyboard } from 'react-native';

import { useOnePress } from '@/components/Touchable';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';
import { validatePassword } from '@/session/employeeRecord/actions/entry';

import { useFormFields } from '../forms/formFields';
import { AccountPage, openFirstStep, PasswordField } from './AccountPage';

/** A new employee who has an account proves that it is theirs. */
export function ValidateOnboardingPassword({ navigator, route }: ScreenProps) {
  const { Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const fields = useFormFields(['Password']);
  // Blocks the Next button for as long as the store holds an error for the password.
  const hasError = useAppSelector((state) => Boolean(state.authorizationReducer.errors.Password));

  const submit = useOnePress(async () => {
    Keyboard.dismiss();
    // No result is looked at, so it takes a rejection here to keep the first step from opening.
    await dispatch(validatePassword());
    openFirstStep({ navigator, route });
  });

  return (
    <AccountPage title={Onboarding.lbl_KwAccount} fields={fields} isNextDisabled={hasError} onNext={submit}>
      <PasswordField
        placeholder={Onboarding.lbl_ConfPass}
        autoComplete="current-password"
        onSubmit={submit}
      />
    </AccountPage>
  );
}
