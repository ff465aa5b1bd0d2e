/*
 * Takes an e-mail address, has generateForgotPasswordCode send the code and confirms this in a
 * modal. Only the button of that modal leads on to the page for the code. The address is kept here
 * as long as the page is mounted, and a failed request leaves it in the field for another try.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { AppVersionFooter } from '@/components/AppVersionFooter';
import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { Icon } from '@/components/Icon';
import { SignedOutPage } from '@/components/SignedOutPage';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { useOnePress } from '@/components/Touchable';
import { useFieldOrder } from '@/components/useFieldOrder';
import { withFormValidation } from '@/components/withFormValidation';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { useLoginTexts } from '@/localisation/t';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { generateForgotPasswordCode } from '@/session/employeeRecord/actions/passwords';

/**
 * The validation is chosen by the type given to the field, and its result arrives with the text in
 * onChange.
 */
const CheckedField = withFormValidation(FormTextField);

/** Has a reset code sent to somebody's e-mail address. */
export function ForgotPasswordPage({ navigator, route }: ScreenProps) {
  const l = useScreenTexts();
  const t = useLoginTexts();
  const { colors } = useThemeColors();
  const dispatch = useAppDispatch();
  const isSending = useAppSelector((state) => state.authorizationReducer.forgotPasswordRequest);
  const [value, setValue] = useState('');
  // Starts as true, so the button stays disabled until the field has reported an address without a
  // fault.
  const [emailError, setEmailError] = useState(true);
  const [modal, setModal] = useState(false);

  const submit = useOnePress(async () => {
    // The field order can call this while the button is disabled. The empty text is refused in its
    // own right, whatever the validation says of it.
    if (emailError || value === '') {
      return;
    }
    Keyboard.dismiss();
    // Success does not navigate yet: the person first reads that the code was sent.
    if (await dispatch(generateForgotPasswordCode(value))) {
      setModal(true);
    }
  });
  const field = useFieldOrder(['email'], submit);
  // The modal is closed before the push because this page stays below the next one; left open, it
  // would still be up for whoever comes back. The address is not passed on, as the next page reads
  // it from the store.
  const goOn = () => {
    setModal(false);
    navigator.push({ ..._navPages.ConfirmResetPasswordPage });
  };

  return (
    <SignedOutPage onBack={() => navigator.popPage(route)} footer={<AppVersionFooter isSecretDisabled />}>
      <Text style={styles.heading}>
        {t.ForgotPassword.ttl_ForgotPassword}
        {'\n'}
        {t.ForgotPassword.ttl_EnterEmail}
      </Text>
      <CheckedField
        {...field('email')}
        type="email"
        required
        placeholder={t.Common.lbl_Email}
        srcImage="kw/lock"
        keyboardType="email-address"
        autoCorrect={false}
        value={value}
        onChange={(text, error) => {
          // Text and verdict are set in the same handler, so they render together and the button
          // is not judged by an older text.
          setValue(text);
          setEmailError(error !== '');
        }}
      />
      <Button
        text={t.ForgotPassword.btn_ResetPassword}
        isDisabled={emailError}
        isLoading={isSending}
        onPress={submit}
        style={styles.button}
      />
      <AlertModal
        visible={modal}
        nameIcon={Icon.ion.iosCheckmarkCircle}
        iconColor={colors.GREEN}
        textInModal={t.ForgotPassword.dlg_ResetPasswordCorrect}
        buttonProps={[{ closeButtonText: l.Common.btn_OK, methodButton: goOn }]}
        onRequestClose={() => setModal(false)}
      />
    </SignedOutPage>
  );
}

/**
 * The heading is one centred Text of two lines, set apart from the field below.
 */
const styles = StyleSheet.create({
  heading: { textAlign: 'center', marginBottom: Space.size3x },
  button: { marginTop: Space.size2x },
});
