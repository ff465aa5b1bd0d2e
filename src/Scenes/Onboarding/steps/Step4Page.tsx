/*
 * Connects the emergency contact fields to the record in the store and lets StepPage draw the
 * frame around them. Presses on the bar become a push, a pop or a dispatched draft. One saving
 * flag locks the fields and disables the bar together, so what is being saved can't be edited
 * meanwhile.
 */
import { Keyboard } from 'react-native';

import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { saveDraft, showAddemergencyContactAction } from '@/session/employeeRecord/actions/details';

import { useRecordInputs } from '../forms/fieldSet';
import { useFormFields } from '../forms/formFields';
import { Step4Fields, step4Order } from '../forms/Step4Fields';
import { OnboardingSteps } from './OnboardingSteps';
import { StepPage } from './StepPage';

/** The emergency contacts. None of them is asked for, so nothing is checked. */
export function Step4Page({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const inputs = useRecordInputs();
  const isSaving = useAppSelector((state) => state.authorizationReducer.savingOnboardingData);
  // Read from the store, not held here, so unmounting the page doesn't by itself fold the second
  // contact away.
  const isSecondShown = useAppSelector((state) => state.authorizationReducer.showAddemergencyContact);
  const fields = useFormFields(step4Order);

  const onPressNext = () => {
    Keyboard.dismiss();
    // Nothing is awaited before the push, so this page needs no test that its route is still
    // presented. The copy keeps the shared entry of _navPages out of the navigator.
    navigator.push({ ..._navPages.UploadsPage });
  };

  return (
    <StepPage
      currentStep={OnboardingSteps.EMERGENCY_CONTACT}
      fields={fields}
      bar={{
        isLoading: isSaving,
        onPrev: () => navigator.popPage(route),
        onNext: onPressNext,
        onSave: () => dispatch(saveDraft()),
      }}
    >
      <Step4Fields
        {...inputs}
        editable={!isSaving}
        showAddemergencyContact={isSecondShown}
        showAddemergencyContactAction={() => dispatch(showAddemergencyContactAction())}
      />
    </StepPage>
  );
}
