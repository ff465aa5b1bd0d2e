/*
 * Takes a new password twice and has changePassWithCode set it, then starts the navigation over at
 * the login page. One flag holds the verdict of the first field's validation, the other the
 * comparison of the two texts; both disable the button and stop submit. The action gets nothing
 * but the two passwords from here. On leaving, the page also empties the stored Password.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';

import { AppVersionText } from '@/components/AppVersionText';
import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { SignedOutPage } from '@/components/SignedOutPage';
import { useThemeColors } from '@/components/theme';
import { useOnePress } from '@/components/Touchable';
import { useFieldOrder } from '@/components/useFieldOrder';
import { withFormValidation } from '@/components/withFormValidation';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { ToastService } from '@/core/services';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { useLoginTexts } from '@/localisation/t';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { onChange } from '@/session/employeeRecord/actions/details';
import { changePassWithCode } from '@/session/employeeRecord/actions/passwords';

/**
 * Hands its verdict to onChange as a second argument, where an empty text means that nothing is
 * wrong.
 */
const CheckedField = withFormValidation(FormTextField);

/** Sets the new password with the e-mail address and the code of the pages before. */
export function ChangePasswordWithCodePage({ navigator, route }: ScreenProps) {
  const l = useScreenTexts();
  const t = useLoginTexts();
  const { colors } = useThemeColors();
  const dispatch = useAppDispatch();
  const isChanging = useAppSelector((state) => state.authorizationReducer.forgotPasswordChangeRequest);
  const [newPassword, setNewPassword] = useState('');
  // Starts as false although the field is empty, so the button is enabled on a fresh page; submit
  // looks for empty texts separately.
  const [newPassError, setNewPassError] = useState(false);
  const [newPasswordConfirm, setNewPasswordConfirm] = useState('');
  const [newPasswordConfirmError, setNewPasswordConfirmError] = useState(false);

  // The cleanup belongs to the unmount, as dispatch stays the same between renders. It therefore
  // runs after a success as well as after going back.
  useEffect(() => {
    // The code page does not dismiss the keyboard when it pushes this one, so it could still be
    // up.
    Keyboard.dismiss();
    return () => {
      // A password typed for an onboarding on this phone is not to outlive a reset.
      dispatch(onChange('', 'Password'));
    };
  }, [dispatch]);

  const submit = useOnePress(async () => {
    // Ends without a message: the fields show the faults behind the two flags, and an empty field
    // is simply not sent.
    if (!newPassword || !newPasswordConfirm || newPassError || newPasswordConfirmError) {
      return;
    }
    // The flag can be down while the texts differ. With "sunrise 6" in both fields, changing the
    // first to "sunrise 7" raises nothing, because its onChange only keeps or lowers the flag.
    // This comparison catches that case.
    if (newPassword !== newPasswordConfirm) {
      setNewPasswordConfirmError(true);
      return;
    }
    Keyboard.dismiss();
    // After a failure both texts stay filled in, so the person can send them again.
    if (!(await dispatch(changePassWithCode({ newPassword, newPasswordConfirm })))) {
      return;
    }
    // Also for somebody who has gone back meanwhile: the code below is worth nothing any more.
    ToastService.show(t.ChangePasswordWithCode.dlg_PasswordWasChanged, 'SHORT', colors);
    // Asked after the answer has come. Resetting without this check would throw away the page that
    // somebody has gone to in the meantime.
    if (navigator.isPresented(route)) {
      navigator.resetTo({ ..._navPages.LoginPage });
    }
  });
  // Submit is also reachable through the field order, which is why it repeats the conditions of
  // the disabled button.
  const field = useFieldOrder(['password', 'confirmation'], submit);

  return (
    <SignedOutPage onBack={() => navigator.popPage(route)} footer={<AppVersionText />}>
      <CheckedField
        {...field('password')}
        type="password"
        required
        secure
        placeholder={l.Settings.lbl_NewPass}
        srcImage="kw/lock"
        autoComplete="new-password"
        value={newPassword}
        onChange={(text, error) => {
          setNewPassword(text);
          // Follows each keystroke, so the button is freed as soon as the text satisfies the
          // validation.
          setNewPassError(error !== '');
          // Once the two agree nothing stands in the way any more, whichever of them was corrected.
          setNewPasswordConfirmError((isShown) => isShown && text !== newPasswordConfirm);
        }}
      />
      <FormTextField
        {...field('confirmation')}
        required
        secure
        placeholder={l.Onboarding.lbl_ConfPass}
        srcImage="kw/lock"
        autoComplete="new-password"
        isError={newPasswordConfirmError}
        alertMessage={l.AppCommon.msg_PasswordDoesNotMatch}
        value={newPasswordConfirm}
        onChange={(text) => {
          setNewPasswordConfirm(text);
          // Raised from the first character: "sun" differs from "sunrise 6", and the message stays
          // until the whole text has been repeated.
          setNewPasswordConfirmError(text !== newPassword);
        }}
      />
      <Button
        text={t.ChangePasswordWithCode.btn_ChangePassword}
        isDisabled={newPassError || newPasswordConfirmError}
        isLoading={isChanging}
        onPress={submit}
        style={styles.button}
      />
    </SignedOutPage>
  );
}

const styles = StyleSheet.create({ button: { marginTop: Space.size2x } });
