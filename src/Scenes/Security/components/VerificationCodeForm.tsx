import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { UnderlinedLinkButton } from '@/components/UnderlinedLinkButton';
import { Color, Space, TouchTarget } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { useLoginTexts } from '@/localisation/t';

import { PincodeInput } from './PincodeInput';

interface VerificationCodeFormProps {
  code?: string;
  label: string;
  onCodeChange: (code: string) => void;
  onResend: () => void;
  onSubmit: () => unknown;
}

const CODE_LENGTH = 6;
/** Seconds until another code can be asked for: an SMS takes its time, and a new code ends the one before. */
const RESEND_AFTER = 30;

/** Outlives the page, which a new code may replace. */
let resentAt = -Infinity;

const secondsLeft = () => Math.max(0, Math.ceil(RESEND_AFTER - (Date.now() - resentAt) / 1000));

function useResendPause(): [number, () => void] {
  const [seconds, setSeconds] = useState(secondsLeft);
  const isPaused = seconds > 0;
  useEffect(() => {
    if (!isPaused) return undefined;
    const timer = setInterval(() => setSeconds(secondsLeft()), 1000);
    return () => clearInterval(timer);
  }, [isPaused]);
  const start = () => {
    resentAt = Date.now();
    setSeconds(secondsLeft());
  };
  return [seconds, start];
}

/** Asks for the code of an SMS. */
export function VerificationCodeForm({
  code = '',
  label,
  onCodeChange,
  onResend,
  onSubmit,
}: VerificationCodeFormProps) {
  const l = useScreenTexts();
  const t = useLoginTexts();
  const [seconds, startPause] = useResendPause();
  const resendText = l.Settings.btn_ResendCode || t.Login.btn_ResendCode || 'Resend the code';
  const isComplete = code.length === CODE_LENGTH;

  const resend = () => {
    startPause();
    onCodeChange('');
    onResend();
  };
  const submit = () => {
    // The next code, if there is one, belongs to another request.
    resentAt = -Infinity;
    return onSubmit();
  };

  return (
    <View style={styles.form}>
      <PincodeInput
        label={label}
        value={code}
        maxLength={CODE_LENGTH}
        onChange={onCodeChange}
        onSubmit={() => isComplete && submit()}
      />
      {seconds > 0 ? (
        <Text testID="resend-pause" color={Color.darkGrey} style={styles.pause}>
          {`${resendText} (${seconds})`}
        </Text>
      ) : (
        <UnderlinedLinkButton label={resendText} onPress={resend} style={styles.resend} />
      )}
      <Button
        text={l.Common.btn_Next || t.Common.btn_Next || 'Next'}
        isDisabled={!isComplete}
        onPress={submit}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1 },
  resend: { alignSelf: 'center' },
  pause: { minHeight: TouchTarget, padding: Space.size1_25x, textAlign: 'center' },
  button: { marginTop: 'auto', paddingVertical: Space.size2x },
});
