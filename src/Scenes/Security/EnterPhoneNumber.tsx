/*
 * Shows a form with a single phone field and passes the cleaned number to the onSubmit that came
 * with the route. Each change is cleaned, validated and stored together with its error, and the
 * button and the return key both wait until there is a number without one.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';

import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { FormValidator } from '@/components/FormValidator';
import { KeyboardInsetView } from '@/components/KeyboardInsetView';
import { ScreenContainer } from '@/components/ScreenContainer';
import { Text } from '@/components/Text';
import { useOnePress } from '@/components/Touchable';
import { useVisit } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

interface Data {
  buttonLabel: string;
  onSubmit: (mobileNumber: string) => unknown;
  /**
   * Handed to useVisit below; the button doesn't call it.
   */
  onClose?: () => void;
}

/** Takes the mobile number that codes go to. */
export function EnterPhoneNumber({ route }: ScreenProps<Data>) {
  // There is no fallback for missing route data: the page must be opened with it, or this line
  // throws.
  const { buttonLabel, onSubmit, onClose } = route.data!;
  const { Common, Settings } = useScreenTexts();
  const [number, setNumber] = useState('');
  const [error, setError] = useState('');
  // Nothing is validated before the first change, so an untouched field has no error; the check
  // for an empty number keeps it from being submitted.
  const isReady = number !== '' && error === '';
  // Returns onClose instead of calling it, so opening the page doesn't run it.
  useVisit(() => onClose);

  // "+1 (23) 45-6" becomes "+123456"; the cleaned text is what is validated, shown and submitted.
  const change = (text: string) => {
    // Address books fill a number in with gaps.
    const typed = text.replace(/[\s()-]/g, '');
    const { isValid, errorMessage } = FormValidator.validate(typed, 'phone');
    setNumber(typed);
    setError(isValid ? '' : errorMessage!);
  };
  const submit = useOnePress(() => {
    Keyboard.dismiss();
    return onSubmit(number);
  });

  return (
    <KeyboardInsetView>
      <ScreenContainer>
        <Text isBold style={styles.heading}>
          {Settings.lbl_EnterPhone}
        </Text>
        <FormTextField
          autoFocus
          name="phone"
          errors={{ phone: error }}
          value={number}
          placeholder={Common.lbl_Phone}
          keyboardType="phone-pad"
          returnKeyType="done"
          onChange={change}
          onSubmit={() => isReady && submit()}
        />
        <Button
          testID="two-factor-action-button"
          text={buttonLabel}
          isDisabled={!isReady}
          onPress={submit}
          style={styles.button}
        />
      </ScreenContainer>
    </KeyboardInsetView>
  );
}

const styles = StyleSheet.create({
  heading: { textAlign: 'center', marginBottom: Space.size2x },
  button: { marginTop: 'auto', paddingVertical: Space.size2x },
});
