/*
 * Sends an e-mail address and a code, and opens the page that the answer calls for. The visit
 * sends whatever came in with the props at once; when one of the two is empty, that call ends
 * without effect and the fields wait for typing. The button uses the same `sendCode`, and while a
 * request runs the fields are read-only.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';

import { AppVersionFooter } from '@/components/AppVersionFooter';
import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { SignedOutPage } from '@/components/SignedOutPage';
import { useOnePress } from '@/components/Touchable';
import { useFieldOrder } from '@/components/useFieldOrder';
import { KeyboardType } from '@/core/helpers/keyboard';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useLoginTexts } from '@/localisation/t';
import { clearEndpointUrl } from '@/navigation/featureActions';
import type { ScreenProps } from '@/navigation/screenProps';
import { proceedToOnboarding } from '@/session/employeeRecord/actions/entry';

interface Props extends ScreenProps {
  /** Both come with the link that the employer has sent. */
  email?: string;
  code?: string;
}

/** The way in for a new employee, with the e-mail address and the code that they were sent. */
export function EnterOnboardingCode({
  email: givenEmail = '',
  code: givenCode = '',
  navigator,
  route,
}: Props) {
  const t = useLoginTexts();
  const dispatch = useAppDispatch();
  // The props give just the first value of each field; from then on the typed text counts.
  const [email, setEmail] = useState(givenEmail);
  const [code, setCode] = useState(givenCode);
  const [isLoading, setIsLoading] = useState(false);
  const isLoadingRecord = useAppSelector((state) => state.authorizationReducer.sendOnboardingCodeLoading);
  // Either flag is enough to lock the fields and to show the button as loading.
  const isBusy = isLoading || isLoadingRecord;

  const sendCode = useOnePress(async () => {
    Keyboard.dismiss();
    // The button is disabled for empty fields, but the visit calls this regardless, so the check
    // is needed here too. It comes before the page turns busy.
    if (!email || !code) return;
    setIsLoading(true);
    try {
      await dispatch(
        proceedToOnboarding(email, code, true, (next) => {
          // The answer can arrive after the page was left. If another page has been opened in the
          // meantime, nothing may be pushed on top of it.
          if (navigator.isPresented(route)) navigator.push(next);
        }),
      );
    } finally {
      // Runs after a failure as well; otherwise the fields would stay read-only and the code
      // couldn't be corrected.
      setIsLoading(false);
    }
  });
  const field = useFieldOrder(['email', 'code'], sendCode);

  useVisit(() => {
    // Whoever comes by the link has nothing to type.
    sendCode();
    return () => {
      dispatch(clearEndpointUrl());
    };
  });

  return (
    <SignedOutPage onBack={() => navigator.popPage(route)} footer={<AppVersionFooter isSecretDisabled />}>
      <FormTextField
        {...field('email')}
        testID="onboarding-email-field"
        placeholder={t.Common.lbl_Email}
        srcImage="kw/user"
        keyboardType={KeyboardType.email}
        autoCorrect={false}
        isReadOnly={isBusy}
        value={email}
        onChange={setEmail}
      />
      <FormTextField
        {...field('code')}
        testID="onboarding-code-field"
        placeholder={t.EnterOnboardingCode.lbl_Code}
        srcImage="kw/lock"
        keyboardType={KeyboardType.numeric}
        autoComplete="off"
        isReadOnly={isBusy}
        value={code}
        onChange={setCode}
      />
      <Button
        testID="proceed-to-onboarding-button"
        text={t.EnterOnboardingCode.btn_ProceedToOnboarding}
        height={50}
        isDisabled={!email || !code}
        isLoading={isBusy}
        onPress={sendCode}
        style={styles.button}
      />
    </SignedOutPage>
  );
}

const styles = StyleSheet.create({ button: { marginTop: Space.size2x } });
