/*
 * Shows the bank account step and guards its ways forward with the form check. Field values come
 * from the shared record inputs, and the order of the fields drives both the page and the check.
 * Next and save run only after the check has passed; going back doesn't ask for it.
 */
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { ScreenProps } from '@/navigation/screenProps';
import { saveDraft } from '@/session/employeeRecord/actions/details';
import { fetchBankDetails } from '@/session/employeeRecord/actions/lookups';

import { BankAccountForm, bankOrder } from '../forms/BankAccountForm';
import { useRecordInputs } from '../forms/fieldSet';
import { useFormFields } from '../forms/formFields';
import { useFormCheck } from '../forms/useFormCheck';
import { openNextStep } from './moves';
import { OnboardingSteps } from './OnboardingSteps';
import { StepPage } from './StepPage';

export function BankAccountPage({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const inputs = useRecordInputs();
  const isSaving = useAppSelector((state) => state.authorizationReducer.savingOnboardingData);
  const fields = useFormFields(bankOrder);
  const { check, isWaiting } = useFormCheck(fields);

  const onPressNext = async () => {
    // The check is asynchronous, so it has to be awaited: a bare promise is truthy and would let a
    // faulty form through.
    if (await check()) dispatch(openNextStep({ navigator, route }));
  };
  const save = async () => {
    if (await check()) await dispatch(saveDraft());
  };

  return (
    <StepPage
      currentStep={OnboardingSteps.BANK_ACCOUNT}
      fields={fields}
      bar={{
        isLoading: isSaving || isWaiting,
        // Names its own route, so the request concerns this page rather than whichever is on top.
        onPrev: () => navigator.popPage(route),
        onNext: onPressNext,
        onSave: save,
      }}
    >
      <BankAccountForm
        {...inputs}
        navigator={navigator}
        editable={!isSaving}
        fetchBankDetails={() => dispatch(fetchBankDetails())}
      />
    </StepPage>
  );
}
