/*
 * Collects a six-character code and sends it on. The parent owns the text and gets each edit back
 * through onCodeChange, while the form itself remembers only whether a resend is under way. That
 * flag holds back both ways of submitting, the pin field's and the button's.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { UnderlinedLinkButton } from '@/components/UnderlinedLinkButton';
import { useSettled } from '@/components/useSettled';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { PincodeInput } from './PincodeInput';

interface VerificationCodeFormProps {
  code?: string;
  label: string;
  onCodeChange: (code: string) => void;
  /** May answer a promise: until it settles, neither a code nor another resend is taken. */
  onResend: () => unknown;
  onSubmit: () => unknown;
}

const CODE_LENGTH = 6;

/** Asks for the code of an SMS. */
export function VerificationCodeForm({
  code = '',
  label,
  onCodeChange,
  onResend,
  onSubmit,
}: VerificationCodeFormProps) {
  const l = useScreenTexts();
  const [isResending, setIsResending] = useState(false);
  // The page itself is new when a code has just been sent.
  const canResend = useSettled(isResending);
  // A code of five characters is not sent, nor is a full one while a resend is still pending.
  const isReady = code.length === CODE_LENGTH && !isResending;

  const resend = () => {
    // The old code is emptied before the request starts, so a code from the earlier SMS is not
    // left in the field.
    onCodeChange('');
    const request = onResend();
    // Without a promise nothing would ever clear the flag, so it is not set. With one, finally
    // clears it on failure too, and the rejection still reaches whoever called resend.
    if (!(request instanceof Promise)) return undefined;
    setIsResending(true);
    return request.finally(() => setIsResending(false));
  };

  return (
    <View style={styles.form}>
      <PincodeInput
        label={label}
        value={code}
        maxLength={CODE_LENGTH}
        onChange={onCodeChange}
        onSubmit={() => isReady && onSubmit()}
      />
      <UnderlinedLinkButton
        label={l.Settings.btn_ResendCode}
        isDisabled={!canResend}
        onPress={resend}
        style={styles.resend}
      />
      <Button text={l.Common.btn_Next} isDisabled={!isReady} onPress={onSubmit} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1 },
  resend: { alignSelf: 'center' },
  button: { marginTop: 'auto', paddingVertical: Space.size2x },
});
