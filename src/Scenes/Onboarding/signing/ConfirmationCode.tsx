/*
 * Takes the SMS code and submits it together with the signature and the keys of the documents
 * read. The typed code is local state, while the progress of submitting and resending comes from
 * the store. A code that is too short ends in an alert without a request; otherwise the result of
 * the dispatched action decides whether onConfirmed runs. Sending another code is left to the
 * parent through onResend.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { KeyboardInsetView } from '@/components/KeyboardInsetView';
import { LinkText } from '@/components/LinkText';
import { Loader } from '@/components/Loader';
import { ScreenContainer } from '@/components/ScreenContainer';
import { SectionTitle } from '@/components/SectionTitle';
import { Text } from '@/components/Text';
import { useOnePress } from '@/components/Touchable';
import { useSettled } from '@/components/useSettled';
import { setErrorSettings } from '@/core/alert';
import { KeyboardType } from '@/core/helpers/keyboard';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { FontSize, Space } from '@/core/theme';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';
import { submitConfirmationCode } from '@/session/employeeRecord/actions/documents';

interface ConfirmationCodeProps {
  /**
   * Passed on unchanged with the code; this component neither reads nor alters it.
   */
  signatureData: string;
  /** The keys of the documents that it stands for. */
  read: readonly string[];
  /** Has another code sent. */
  onResend: () => unknown;
  /** The service has taken the signature. */
  onConfirmed: () => void;
}

/**
 * Serves both as the field's limit and as the minimum in submit, so together they let through
 * exactly six characters.
 */
const CODE_LENGTH = 6;

/** Takes the code of the SMS that makes the signature count. */
export function ConfirmationCode({ signatureData, read, onResend, onConfirmed }: ConfirmationCodeProps) {
  const { Common, Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const secureMobile = useAppSelector((state) => state.authorizationReducer.secureMobile);
  const isSubmitting = useAppSelector((state) => state.authorizationReducer.submitConfirmationCodeRequest);
  // Set by the store rather than by the press, so the loader also shows when a code is being
  // requested from elsewhere.
  const isResending = useAppSelector((state) => state.authorizationReducer.queryConfirmationCodeRequest);
  // A second gate beside isResending: the loader replaces the link during a request, and
  // afterwards the link stays without a handler until this is true.
  const canResend = useSettled(isResending);
  // Held as text, so leading zeros count: '012345' has six characters, whereas a number would lose
  // the first.
  const [secureCodeValue, setSecureCodeValue] = useState('');

  // The button and the keyboard's done key share this one handler, so both go through the same
  // length check and the same useOnePress wrapper.
  const submit = useOnePress(async () => {
    if (secureCodeValue.length < CODE_LENGTH) {
      // An empty field gets the request to enter the code, filled with the mobile number.
      // Something too short, such as '123' with length 3, gets the message about six characters.
      const text = secureCodeValue
        ? Onboarding.msg_CodeShouldConsistSixCharacters
        : fill(Onboarding.msg_PleaseEnterCode, secureMobile);
      dispatch(setErrorSettings(text));
      return;
    }
    // Awaited because the parent may move on only after the action has answered with a truthy
    // value. Otherwise nothing is cleared here, and the typed code stays in the field for another
    // try.
    if (await dispatch(submitConfirmationCode({ secureCodeValue, signatureData, read }))) {
      onConfirmed();
    }
  });

  // Submitting and resending have separate flags, so each shows its progress in its own place: the
  // first on the button, the second instead of the link.
  return (
    <KeyboardInsetView>
      <ScreenContainer isScrollEnabled style={styles.content}>
        <SectionTitle text={Onboarding.lbl_EnterYourCode} style={styles.title} />
        <Text isBold style={styles.centred}>
          {Onboarding.str_SentCodeToYourMobile}
        </Text>
        <Text isBold style={styles.centred}>
          {secureMobile}
        </Text>
        <FormTextField
          testID="security-code-field"
          placeholder={Onboarding.lbl_SecurityCode}
          required
          maxLength={CODE_LENGTH}
          keyboardType={KeyboardType.numeric}
          autoFocus
          autoComplete="one-time-code"
          returnKeyType="done"
          value={secureCodeValue}
          onChange={setSecureCodeValue}
          onSubmit={submit}
          containerStyles={styles.field}
        />
        <Button
          testID="continue-button"
          text={Common.btn_Continue}
          fontSize={FontSize.small}
          height={45}
          isLoading={isSubmitting}
          onPress={submit}
        />
        <View style={styles.resend}>
          <Text variant="small">{`${Onboarding.str_DidNotReceiveTheSMS} `}</Text>
          {isResending ? (
            <Loader size="small" style={styles.loader} />
          ) : (
            <LinkText
              text={Onboarding.btn_ResendIt}
              onPress={canResend ? onResend : undefined}
              style={styles.link}
            />
          )}
        </View>
      </ScreenContainer>
    </KeyboardInsetView>
  );
}

/**
 * The resend row has a minimum height so that swapping the link for the small loader doesn't make
 * the row collapse.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: Space.size2x },
  title: { marginBottom: 0 },
  centred: { textAlign: 'center' },
  field: { marginVertical: Space.size2x },
  resend: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: Space.size6x,
    marginTop: Space.size1x,
  },
  loader: { flex: 0 },
  link: { fontSize: FontSize.small, paddingVertical: Space.size1_5x },
});
