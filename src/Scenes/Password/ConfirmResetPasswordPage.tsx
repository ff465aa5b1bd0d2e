/*
 * Checks the reset code with forgotPassCheck and, if it is accepted, pushes the page for the new
 * password. The address that goes with the code comes from the store, while the code itself is
 * kept in local state. A failed check leaves the page as it was.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';

import { AppVersionFooter } from '@/components/AppVersionFooter';
import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { SignedOutPage } from '@/components/SignedOutPage';
import { useOnePress } from '@/components/Touchable';
import { useFieldOrder } from '@/components/useFieldOrder';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useLoginTexts } from '@/localisation/t';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { forgotPassCheck } from '@/session/employeeRecord/actions/passwords';

/** Takes the code from the e-mail. It stays filled in below the next page, for whoever comes back. */
export function ConfirmResetPasswordPage({ navigator, route }: ScreenProps) {
  const t = useLoginTexts();
  const dispatch = useAppDispatch();
  // The page before pushes this one without props, so the address has to be read from the store.
  const email = useAppSelector((state) => state.authorizationReducer.emailForForgotPass);
  const isChecking = useAppSelector((state) => state.authorizationReducer.forgotPasswordCheckRequest);
  const [resPass, setResPass] = useState('');
  // Only a cleanup: the keyboard goes when this page unmounts. Pushing the next page leaves this
  // one in place below, so that page dismisses the keyboard itself.
  useEffect(() => () => Keyboard.dismiss(), []);

  const submit = useOnePress(async () => {
    // The button is disabled for an empty code, but the field order is given submit too.
    if (resPass === '') {
      return;
    }
    // The second condition is evaluated once the answer is there, so it tells where the person is
    // by then. Somebody who has left is not pulled on to the next page.
    if ((await dispatch(forgotPassCheck(email, resPass))) && navigator.isPresented(route)) {
      navigator.push({ ..._navPages.ChangePasswordWithCodePage });
    }
  });
  const field = useFieldOrder(['code'], submit);

  return (
    <SignedOutPage onBack={() => navigator.popPage(route)} footer={<AppVersionFooter isSecretDisabled />}>
      <FormTextField
        {...field('code')}
        placeholder={t.ConfirmResetPassword.lbl_ResetCode}
        srcImage="kw/lock"
        autoComplete="one-time-code"
        autoCorrect={false}
        value={resPass}
        onChange={setResPass}
      />
      <Button
        text={t.ConfirmResetPassword.btn_ChangePassword}
        isDisabled={resPass === ''}
        isLoading={isChecking}
        onPress={submit}
        style={styles.button}
      />
    </SignedOutPage>
  );
}

const styles = StyleSheet.create({ button: { marginTop: Space.size2x } });
