/*
 * Lets a new employee choose a password, typed twice, and opens an account with it. The password
 * and its error live in the store, while the repetition and its error stay in this component.
 * Pressing Next looks for an empty password, then a difference, then a broken rule, and the first
 * that applies ends the try. Otherwise the account is opened and the first step takes the place of
 * this page.
 */
import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Icon } from '@/components/Icon';
import { useOnePress } from '@/components/Touchable';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { onChange } from '@/session/employeeRecord/actions/details';
import { hasAccount, openAccount } from '@/session/employeeRecord/actions/entry';

import { useFormFields } from '../forms/formFields';
import { ValidatedTextField } from '../forms/ValidatedTextField';
import { AccountPage, openFirstStep, PasswordField } from './AccountPage';

/** A new employee without an account chooses a password. */
export function SetPassword({ navigator, route }: ScreenProps) {
  const { AppCommon, Common, Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const fields = useFormFields(['Password', 'ConfirmPassword']);
  const password = useAppSelector((state) => (state.authorizationReducer.fields.Password as string) ?? '');
  const passwordError = useAppSelector((state) => state.authorizationReducer.errors.Password);
  const [confirmPass, setConfirmPass] = useState('');
  // The message shows only while the two texts also differ, so making the password match the
  // repetition removes it too.
  const [confirmError, setConfirmError] = useState(false);
  const [errModal, setErrModal] = useState(false);
  // Outlives a press without causing a render, as nothing on the page shows it.
  const isRetry = useRef(false);

  // For the password sunrise-6am, sun is accepted while typing and sum is marked at once. That the
  // repetition is complete is checked on Next.
  const onChangeConfirmPass = (text: string) => {
    setConfirmPass(text);
    // The beginning of the password isn't wrong yet.
    setConfirmError(!password.startsWith(text));
  };

  const goToPersonalInfo = useOnePress(async () => {
    Keyboard.dismiss();
    if (!password) {
      dispatch(onChange('', 'Password', true));
    } else if (confirmPass !== password) {
      setConfirmError(true);
    } else if (passwordError) {
      setErrModal(true);
    } else {
      const wasTried = isRetry.current;
      // Set before the wait, so a try that fails counts as well: the account may have been made
      // although the answer was lost. The first call passes false, later ones true.
      isRetry.current = true;
      try {
        await dispatch(openAccount(wasTried));
      } catch (error) {
        // An earlier try has made the account, with another password: nothing is to be created any more.
        if (dispatch(hasAccount()) && navigator.isPresented(route)) {
          navigator.replace({ ..._navPages.ValidateOnboardingPassword });
        }
        // Thrown on even after the change of page, so the failure isn't swallowed and the first
        // step below isn't opened.
        throw error;
      }
      openFirstStep({ navigator, route });
    }
  });

  return (
    <AccountPage title={Onboarding.ttl_KwAccount} fields={fields} onNext={goToPersonalInfo}>
      <PasswordField placeholder={Onboarding.lbl_CreatePass} autoComplete="new-password" />
      <ValidatedTextField
        name="ConfirmPassword"
        testID="confirm-password-field"
        required
        secure
        autoCorrect={false}
        autoComplete="new-password"
        placeholder={Onboarding.lbl_ConfPass}
        value={confirmPass}
        isError={confirmError && confirmPass !== password}
        alertMessage={AppCommon.msg_PasswordDoesNotMatch}
        onChange={onChangeConfirmPass}
        onSubmit={goToPersonalInfo}
      />
      <AlertModal
        visible={errModal}
        nameIcon={Icon.ion.mdCloseCircle}
        textInModal={Onboarding.msg_SomeFieldIsIncorrect}
        buttonProps={[{ closeButtonText: Common.btn_OK, methodButton: () => setErrModal(false) }]}
        onRequestClose={() => setErrModal(false)}
      />
    </AccountPage>
  );
}
