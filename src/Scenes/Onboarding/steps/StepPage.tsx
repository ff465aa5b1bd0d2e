import { useState, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Text } from '@/components/Text';
import { useKeyboard } from '@/components/useKeyboard';
import { Color, Space } from '@/core/theme';

import type { FormFields } from '../forms/formFields';
import { FormPage } from '../forms/FormPage';
import { OnboardingSteps, StepLine } from './OnboardingSteps';
import { StepNavigationBar, type StepNavigationBarProps } from './StepNavigationBar';
import type { StepKey } from './steps';

interface StepPageProps {
  currentStep: StepKey;
  fields: FormFields;
  bar: StepNavigationBarProps;
  /** Gives the room of the bar to the fields while somebody types. */
  hidesBarWhileTyping?: boolean;
  /** Why there is no way on. */
  notice?: string;
  children: ReactNode;
}

/** The height of the indicator that may scroll away before the line takes its place. */
const INDICATOR = 84;

/** A step of the onboarding: how far it is, what is asked, and the ways on. */
export function StepPage({
  currentStep,
  fields,
  bar,
  hidesBarWhileTyping = false,
  notice,
  children,
}: StepPageProps) {
  const keyboard = useKeyboard();
  const [isScrolled, setIsScrolled] = useState(false);
  return (
    <FormPage
      fields={fields}
      onScroll={(offset) => setIsScrolled(offset > INDICATOR)}
      header={isScrolled && <StepLine currentStep={currentStep} />}
      footer={
        !(hidesBarWhileTyping && keyboard.isVisible) && (
          <>
            {notice !== undefined && (
              <Text variant="small" color={Color.red} style={styles.notice}>
                {notice}
              </Text>
            )}
            <StepNavigationBar {...bar} />
          </>
        )
      }
    >
      <OnboardingSteps currentStep={currentStep} />
      {children}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  notice: { paddingTop: Space.size1x, paddingHorizontal: Space.size2x, textAlign: 'right' },
});
