import type { ReactNode } from 'react';
import type { TextInputProps } from 'react-native';

import { SectionTitle } from '@/components/SectionTitle';
import { KeyboardType } from '@/core/helpers/keyboard';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';
import { _navPages } from '@/navigation/pages';

import { bindFields, useRecordInputs } from '../forms/fieldSet';
import type { FormFields } from '../forms/formFields';
import { FormPage } from '../forms/FormPage';
import { ValidatedTextField, type ValidatedTextFieldProps } from '../forms/ValidatedTextField';
import { StepNavigationBar } from '../steps/StepNavigationBar';

interface AccountPageProps {
  title: string;
  fields: FormFields;
  isNextDisabled?: boolean;
  onNext: () => unknown;
  children: ReactNode;
}

/** The frame of the pages about the account, before the steps: whose it is, and the way on. */
export function AccountPage({ title, fields, isNextDisabled, onNext, children }: AccountPageProps) {
  const { Onboarding } = useScreenTexts();
  const inputs = useRecordInputs();
  return (
    <FormPage
      fields={fields}
      footer={
        <StepNavigationBar
          isPrevVisible={false}
          isSaveDraftVisible={false}
          isNextDisabled={isNextDisabled}
          onNext={onNext}
        />
      }
    >
      <SectionTitle text={title} />
      <ValidatedTextField
        {...bindFields(inputs)('Email')}
        isReadOnly
        placeholder={Onboarding.lbl_Email}
        keyboardType={KeyboardType.email}
        // Password managers store the password under it.
        autoComplete="username"
      />
      {children}
    </FormPage>
  );
}

type PasswordFieldProps = Pick<ValidatedTextFieldProps, 'placeholder' | 'onSubmit'> & {
  autoComplete: TextInputProps['autoComplete'];
};

/** The password of the account, kept in the record. */
export function PasswordField(props: PasswordFieldProps) {
  const { Onboarding } = useScreenTexts();
  const inputs = useRecordInputs();
  return (
    <ValidatedTextField
      {...bindFields(inputs)('Password')}
      {...props}
      testID="onboarding-password-field"
      type="password"
      required
      secure
      autoFocus
      autoCorrect={false}
      alertMessage={Onboarding.msg_NotValidNewPass}
    />
  );
}

/** On to the first step, in the place of the page about the account. */
export const openFirstStep = ({ navigator, route }: Pick<ScreenProps, 'navigator' | 'route'>): void => {
  if (navigator.isPresented(route)) navigator.replace({ ..._navPages.Step1Page });
};
