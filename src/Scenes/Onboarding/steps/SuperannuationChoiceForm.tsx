/*
 * Joins the superannuation fields to the store: searches and lookups go out as dispatched actions,
 * and their results come back through the authorization state as props. Both ways of keeping the
 * answers, "Next" and the draft, first wait for the form check, to which this page adds its own
 * findings about the tax file number and the USI. A missing proof document closes the way forward
 * but not the draft.
 */
import { useEffect } from 'react';

import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AuthorizationState } from '@/core/state/authorization';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { clearErrors, saveDraft } from '@/session/employeeRecord/actions/details';
import {
  getFundByUSI,
  getSuperannuationFund,
  resetSuperannuationFunds,
  resetUSIAutofillSuccessful,
  searchSuperannuationFunds,
} from '@/session/employeeRecord/actions/lookups';

import { useRecordInputs } from '../forms/fieldSet';
import { useFormFields } from '../forms/formFields';
import {
  isProofMissing,
  isSuperAttachmentsListSupported,
  superannuationOrder,
} from '../forms/superannuation';
import { SuperannuationChoiceFields } from '../forms/SuperannuationChoiceFields';
import { findWrongNumber } from '../forms/TaxFileNumberInput';
import { useFormCheck } from '../forms/useFormCheck';
import { OnboardingSteps } from './OnboardingSteps';
import { StepPage } from './StepPage';

/**
 * Names the fields whose content is wrong, not merely absent. The USI is listed only on an
 * explicit false: while no lookup has given a verdict, the flag is something else and the field
 * passes.
 */
const findWrong = (state: AuthorizationState): string[] => [
  ...findWrongNumber(state),
  ...(state.isUSIAutofillSuccessful === false ? ['USI'] : []),
];

/** Where the employer pays the superannuation of a new employee in Australia. */
export function SuperannuationChoiceForm({ navigator, route }: ScreenProps) {
  const { Onboarding } = useScreenTexts();
  const dispatch = useAppDispatch();
  const inputs = useRecordInputs();
  const state = useAppSelector(({ authorizationReducer }) => authorizationReducer);
  const isAttachmentsListSupported = useAppSelector(isSuperAttachmentsListSupported);
  const isLocked = useAppSelector(isProofMissing);
  const fields = useFormFields(superannuationOrder);
  const { check, isWaiting } = useFormCheck(fields, { findWrong });

  // Runs on leaving only. The marks live in the shared store, so without this they would still be
  // there for the next page.
  useEffect(() => () => void dispatch(clearErrors()), [dispatch]);

  const onPressNext = async () => {
    // The check can take as long as a lookup does, and the user may have gone back meanwhile.
    // Without the second condition the next step would then be pushed on top of some other page.
    if ((await check()) && navigator.isPresented(route)) navigator.push({ ..._navPages.Step4Page });
  };
  const save = async () => {
    // Handing back the promise of the whole save lets the caller wait for the check and the
    // request together.
    if (await check()) await dispatch(saveDraft());
  };

  return (
    <StepPage
      currentStep={OnboardingSteps.SUPERANNUATION}
      fields={fields}
      hidesBarWhileTyping
      // Or else nobody would know why there is no way on.
      notice={isLocked ? Onboarding.lbl_ReqDocumentation : undefined}
      bar={{
        isLoading: state.savingOnboardingData || isWaiting,
        isNextDisabled: isLocked,
        onPrev: () => navigator.popPage(route),
        onNext: onPressNext,
        onSave: save,
      }}
    >
      <SuperannuationChoiceFields
        {...inputs}
        navigator={navigator}
        editable={!state.savingOnboardingData}
        isAttachmentsListSupported={isAttachmentsListSupported}
        isSuperannuationFundsSearching={state.isSuperannuationFundsSearching}
        superannuationFunds={state.superannuationFunds}
        searchSuperannuationFunds={(text) => void dispatch(searchSuperannuationFunds(text))}
        resetSuperannuationFunds={() => dispatch(resetSuperannuationFunds())}
        getSuperannuationFund={(abn, name) => void dispatch(getSuperannuationFund(abn, name))}
        isUSIAutofillSuccessful={state.isUSIAutofillSuccessful}
        getFundByUSI={() => dispatch(getFundByUSI())}
        resetUSIAutofillSuccessful={() => dispatch(resetUSIAutofillSuccessful())}
      />
    </StepPage>
  );
}
