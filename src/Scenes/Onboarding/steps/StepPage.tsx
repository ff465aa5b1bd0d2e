import { useState, type ReactNode } from 'react';

import { useKeyboard } from '@/components/useKeyboard';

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
  children: ReactNode;
}

/** The height of the indicator that may scroll away before the line takes its place. */
const INDICATOR = 84;

/** A step of the onboarding: how far it is, what is asked, and the ways on. */
export function StepPage({ currentStep, fields, bar, hidesBarWhileTyping = false, children }: StepPageProps) {
  const keyboard = useKeyboard();
  const [isScrolled, setIsScrolled] = useState(false);
  return (
    <FormPage
      fields={fields}
      onScroll={(offset) => setIsScrolled(offset > INDICATOR)}
      header={isScrolled && <StepLine currentStep={currentStep} />}
      footer={!(hidesBarWhileTyping && keyboard.isVisible) && <StepNavigationBar {...bar} />}
    >
      <OnboardingSteps currentStep={currentStep} />
      {children}
    </FormPage>
  );
}
