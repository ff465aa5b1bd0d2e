/*
 * Lets a signed-in person replace the password by typing the current one and the new one twice.
 * The three texts live in one state object, which submit checks and then hands whole to
 * changePass. A truthy answer logs the event, closes the page and shows a toast; a falsy one
 * empties the form for another try. The same submit serves the button and the field order, and the
 * busy state of the button comes from the store.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';

import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { KeyboardInsetView } from '@/components/KeyboardInsetView';
import { useThemeColors } from '@/components/theme';
import { useOnePress } from '@/components/Touchable';
import { useFieldOrder } from '@/components/useFieldOrder';
import { withFormValidation } from '@/components/withFormValidation';
import { setErrorSettings } from '@/core/alert';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { ToastService } from '@/core/services';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { useLoginTexts } from '@/localisation/t';
import type { ScreenProps } from '@/navigation/screenProps';
import { changePass } from '@/session/employeeRecord/actions/passwords';

/**
 * Wrapped once for the module: a component type made during render would be a new one at each
 * render, and React would remount the field and drop its state.
 */
const CheckedField = withFormValidation(FormTextField);
/**
 * Serves as the first state and as the state after a refusal. The names are those changePass
 * receives, since the object is passed on as it is.
 */
const empty = { oldPassword: '', newPassword: '', newPasswordConfirm: '' };

/** For somebody signed in, who knows the current password. */
function ChangePassword({ navigator, route, analytics }: ScreenProps & WithAnalytics) {
  const l = useScreenTexts();
  const t = useLoginTexts();
  const { colors } = useThemeColors();
  const dispatch = useAppDispatch();
  const isChanging = useAppSelector((state) => state.authorizationReducer.changingPassword);
  const [typed, setTyped] = useState(empty);
  // Drives only the message at the confirmation field; submit compares the two texts again for
  // itself.
  const [confirmError, setConfirmError] = useState(false);
  // Counts the failed attempts to give the new password field a fresh key: going from 0 to 1
  // remounts it.
  const [refusals, setRefusals] = useState(0);

  // The first fault found wins, so the order decides what is said: with no current password and
  // two different new ones, the message is about the current one.
  const findFault = (): string | undefined => {
    if (!typed.oldPassword) {
      return l.Settings.msg_PasswordNotFound;
    }
    if (!typed.newPassword || !typed.newPasswordConfirm) {
      return l.Settings.msg_FillFields;
    }
    return typed.newPassword === typed.newPasswordConfirm ? undefined : l.Settings.msg_PasswordsDoNotMatch;
  };

  const submit = useOnePress(async () => {
    Keyboard.dismiss();
    const fault = findFault();
    // The fault goes to the alert in the store and not to a field, and what was typed stays.
    if (fault) {
      dispatch(setErrorSettings(fault));
      return;
    }
    if (!(await dispatch(changePass(typed)))) {
      // The current password is emptied too, so the next attempt starts from the beginning. The
      // count rises along with it, so the new password field is mounted again with the empty
      // value.
      setTyped(empty);
      setRefusals((count) => count + 1);
    } else {
      // Also for somebody who has gone back meanwhile: from now on only the new one signs them in.
      analytics.log(analytics.events.changedPasswordSuccessfully, {
        screen: analytics.screens.changePassword,
      });
      // Names this page instead of closing whichever is on top, so an answer that comes after the
      // person has moved on leaves the newer page open.
      navigator.popPage(route);
      ToastService.show(t.ChangePassword.dlg_PasswordWasChanged, 'SHORT', colors);
    }
  });
  const field = useFieldOrder(['old', 'new', 'confirmation'], submit);

  return (
    <KeyboardInsetView style={styles.page}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <FormTextField
          {...field('old')}
          secure
          placeholder={l.Settings.lbl_CurPass}
          srcImage="kw/lock"
          value={typed.oldPassword}
          onChange={(oldPassword) => setTyped((old) => ({ ...old, oldPassword }))}
        />
        <CheckedField
          {...field('new')}
          // A field emptied after a refusal has no fault of its own yet.
          key={refusals}
          type="password"
          secure
          autoComplete="new-password"
          placeholder={l.Settings.lbl_NewPass}
          srcImage="kw/lock"
          value={typed.newPassword}
          onChange={(newPassword) => {
            setTyped((old) => ({ ...old, newPassword }));
            // The state still holds the text from before this keystroke, so the argument is
            // compared. An empty confirmation counts as not begun: "a" against "" shows nothing,
            // "a" against "ab" shows the message.
            setConfirmError(typed.newPasswordConfirm !== '' && newPassword !== typed.newPasswordConfirm);
          }}
        />
        <FormTextField
          {...field('confirmation')}
          secure
          autoComplete="new-password"
          placeholder={l.Onboarding.lbl_ConfPass}
          srcImage="kw/lock"
          isError={confirmError}
          alertMessage={l.AppCommon.msg_PasswordDoesNotMatch}
          value={typed.newPasswordConfirm}
          onChange={(newPasswordConfirm) => {
            setTyped((old) => ({ ...old, newPasswordConfirm }));
            // Here an empty text is no exception: clearing the confirmation while a new password
            // is filled in shows the message.
            setConfirmError(newPasswordConfirm !== typed.newPassword);
          }}
        />
        <Button
          testID="change-password-button"
          text={t.ChangePassword.btn_ChangePassword}
          isLoading={isChanging}
          onPress={submit}
          style={styles.button}
        />
      </ScrollView>
    </KeyboardInsetView>
  );
}

/**
 * The wrapper supplies the analytics prop that submit logs with, so the bare component is not
 * exported.
 */
export const ChangePasswordPage = withAnalytics(ChangePassword);

/**
 * Can stand below the component because it is read only at render, when the module has run to its
 * end.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: Color.white },
  content: { padding: Space.size2x },
  button: { marginTop: Space.size2x },
});
