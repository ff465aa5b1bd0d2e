import { useState } from 'react';
import { Keyboard } from 'react-native';

import { KeyboardInsetView } from '@/components/KeyboardInsetView';
import { ScreenContainer } from '@/components/ScreenContainer';
import { useOnePress } from '@/components/Touchable';
import type { ScreenProps } from '@/navigation/screenProps';

import { EmployeeCodeForm } from './components/EmployeeCodeForm';
import { VerificationCodeForm } from './components/VerificationCodeForm';

interface Data {
  onCodeSubmit: (code: string) => unknown;
  /** Asks for the employee code in place of one sent by SMS. */
  isEmployeeCode?: boolean;
  instanceName?: string;
  label?: string;
  onResend?: () => unknown;
}

/** Takes a code for whoever opened the page, and leaves to them what it is good for. */
export function AccountValidationPage({ route }: ScreenProps<Data>) {
  const { isEmployeeCode = false, instanceName = '', label = '', onCodeSubmit, onResend } = route.data!;
  const [code, setCode] = useState('');
  // The button and the return key share it.
  const submit = useOnePress(() => {
    Keyboard.dismiss();
    return onCodeSubmit(code);
  });
  return (
    <KeyboardInsetView>
      <ScreenContainer>
        {isEmployeeCode ? (
          <EmployeeCodeForm
            code={code}
            instanceName={instanceName}
            onCodeChange={setCode}
            onSubmit={submit}
          />
        ) : (
          <VerificationCodeForm
            code={code}
            label={label}
            onCodeChange={setCode}
            onResend={() => onResend?.()}
            onSubmit={submit}
          />
        )}
      </ScreenContainer>
    </KeyboardInsetView>
  );
}
