/*
 * Asks for a new password twice and exchanges the temporary one for it, then goes back to the
 * login page. What is typed and what is shown as wrong are two states of the same shape, and
 * checkNewPassword turns the first into the second. Leaving a field may bring up its message,
 * typing can only remove or replace one that is shown, and create checks both fields before it
 * sends. A failure keeps the form and its texts.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';

import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { SignedOutPage } from '@/components/SignedOutPage';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import { useOnePress } from '@/components/Touchable';
import { useFieldOrder } from '@/components/useFieldOrder';
import { CrashReporter } from '@/core/crashReporter';
import { useAppDispatch } from '@/core/hooks';
import { ToastService } from '@/core/services';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { useLoginTexts } from '@/localisation/t';
import type { ScreenProps } from '@/navigation/screenProps';
import { changePassword } from '@/session/employeeRecord/actions/passwords';
import { clearPassword } from '@/session/actions/user';

import { checkNewPassword, type NewPassword } from './newPassword';

interface Props extends ScreenProps {
  /** What the person has just signed in with. */
  temporaryPassword: string;
}

/** Replaces a temporary password; the person then signs in with the new one. */
export function CreatePasswordPage({ temporaryPassword, navigator, route }: Props) {
  const l = useScreenTexts();
  const t = useLoginTexts();
  const { colors } = useThemeColors();
  const dispatch = useAppDispatch();
  // Local, unlike on the pages that read this from the store, so create has to lower it by hand
  // after a failure.
  const [isLoading, setIsLoading] = useState(false);
  const [typed, setTyped] = useState<NewPassword>({ password: '', confirmation: '' });
  // Holds what is shown, which can be less than what is wrong; an empty text shows nothing.
  const [messages, setMessages] = useState<NewPassword>({ password: '', confirmation: '' });

  // Both fields are checked but only the one just left gets its message. With "abcdefg1" typed and
  // no repetition yet, leaving the password does not complain about the confirmation.
  const check = (name: keyof NewPassword) =>
    setMessages((shown) => ({ ...shown, [name]: checkNewPassword(typed)[name] }));

  const change = (name: keyof NewPassword) => (text: string) => {
    // The state changes only with the next render, so the check needs this copy with the new text
    // in it. Both faults are computed, as one edit can settle the other field's message:
    // correcting the password may end the mismatch shown at the confirmation.
    const next = { ...typed, [name]: text };
    const faults = checkNewPassword(next);
    setTyped(next);
    // Nobody is interrupted while typing, but a message goes away as soon as it is no longer true.
    setMessages((shown) => ({
      password: shown.password && faults.password,
      confirmation: shown.confirmation && faults.confirmation,
    }));
  };

  const create = useOnePress(async () => {
    Keyboard.dismiss();
    const { password, confirmation } = typed;
    // With nothing typed at all there is nothing to complain about. A single empty field goes on
    // to the check and gets its message.
    if (!password && !confirmation) {
      return;
    }
    // The button depends on the messages shown, not on the faults. Two different passwords can be
    // sent before the confirmation has been left, and this check stops them.
    const faults = checkNewPassword(typed);
    setMessages(faults);
    if (faults.password || faults.confirmation) {
      return;
    }
    setIsLoading(true);
    // This action reports a failure by throwing, not by a falsy answer, so the code after the
    // block runs only when the password was changed.
    try {
      await dispatch(
        changePassword({
          oldPassword: temporaryPassword,
          newPassword: password,
          newPasswordConfirm: confirmation,
        }),
      );
    } catch (error) {
      // The banner has said why.
      CrashReporter.notifyDefect(error);
      setIsLoading(false);
      return;
    }
    // Somebody may have left while the request was running; then there is no page of this kind to
    // close and the stored password is left alone.
    if (navigator.isOpen(route)) {
      // The login page below still holds the temporary password, which is worth nothing now.
      dispatch(clearPassword());
      navigator.popPage(route);
    }
    // Outside the condition, so the change is also confirmed to somebody who has left.
    ToastService.show(t.ChangePassword.dlg_PasswordWasChanged, 'SHORT', colors);
  });
  const field = useFieldOrder(['password', 'confirmation'], create);
  // Trimming only decides whether there is more than spaces. The texts are sent as typed: three
  // spaces keep the button disabled, while " sunrise 6" goes out with its space.
  const isReady =
    !!typed.password.trim() && !!typed.confirmation.trim() && !messages.password && !messages.confirmation;

  return (
    <SignedOutPage>
      <Text style={styles.welcome}>
        {l.Introduction.str_WelcomeKestrowane}
        {'\n'}
        {l.Introduction.str_CreatePassword}
      </Text>
      <FormTextField
        {...field('password')}
        required
        secure
        autoComplete="new-password"
        placeholder={l.Onboarding.lbl_CreatePass}
        editable={!isLoading}
        isError={messages.password !== ''}
        alertMessage={messages.password}
        value={typed.password}
        onChange={change('password')}
        onBlur={() => check('password')}
      />
      <FormTextField
        {...field('confirmation')}
        required
        secure
        autoComplete="new-password"
        placeholder={l.Onboarding.lbl_ConfPass}
        editable={!isLoading}
        isError={messages.confirmation !== ''}
        alertMessage={messages.confirmation}
        value={typed.confirmation}
        onChange={change('confirmation')}
        onBlur={() => check('confirmation')}
      />
      <Button
        text={l.Common.btn_CommonCreate}
        isDisabled={!isReady}
        isLoading={isLoading}
        onPress={create}
        style={styles.button}
      />
    </SignedOutPage>
  );
}

/**
 * The welcome text is two lines in one Text, so a single margin separates both from the form.
 */
const styles = StyleSheet.create({
  welcome: { textAlign: 'center', marginBottom: Space.size3x },
  button: { marginTop: Space.size2x },
});
