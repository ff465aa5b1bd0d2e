/*
 * Runs the tax declaration step: the fields write to the record in the store, and the form check
 * must pass before a draft is saved or the next step opens. On the way forward an unused tax file
 * number is emptied first, then openNextStep picks the page from the steps the company has
 * enabled.
 */
import { useEffect } from 'react';

import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { AppThunk } from '@/core/store';
import type { ScreenProps } from '@/navigation/screenProps';
import { clearErrors, onChange, saveDraft } from '@/session/employeeRecord/actions/details';

import { declarationOrder, hasTaxFileNumber } from '../forms/declaration';
import { useRecordInputs } from '../forms/fieldSet';
import { useFormFields } from '../forms/formFields';
import { findWrongNumber, TaxFileNumberInput } from '../forms/TaxFileNumberInput';
import { TFNDeclarationFields } from '../forms/TFNDeclarationFields';
import { useFormCheck } from '../forms/useFormCheck';
import { openNextStep } from './moves';
import { OnboardingSteps } from './OnboardingSteps';
import { StepPage } from './StepPage';

/** Whoever has a reason to give no number doesn't send the one that they typed before. */
const dropUnusedNumber = (): AppThunk => (dispatch, getState) => {
  const { fields } = getState().authorizationReducer;
  // An already empty number is left alone, so no needless change is recorded.
  if (!hasTaxFileNumber(fields.OtherInfo?.AU_TFN_Dec) && fields.TaxFileNumber) {
    dispatch(onChange('', TaxFileNumberInput.NAME));
  }
};

export function TFNDeclarationPage({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const inputs = useRecordInputs();
  const isSaving = useAppSelector((state) => state.authorizationReducer.savingOnboardingData);
  const fields = useFormFields(declarationOrder);
  const { check, isWaiting } = useFormCheck(fields, { focuses: true, findWrong: findWrongNumber });

  // The errors are shared by the steps through the store, so they are cleared when this page
  // unmounts.
  useEffect(() => () => void dispatch(clearErrors()), [dispatch]);

  const onPressNext = async () => {
    if (await check()) {
      dispatch(dropUnusedNumber());
      // The true says that the declaration is done; without it nextPage would choose this same
      // page again. No test of the route is needed after the wait, because openNextStep returns
      // when it is no longer presented.
      dispatch(openNextStep({ navigator, route }, true));
    }
  };
  const save = async () => {
    if (await check()) await dispatch(saveDraft());
  };

  return (
    <StepPage
      currentStep={OnboardingSteps.TFN_DECLARATION}
      fields={fields}
      hidesBarWhileTyping
      bar={{
        isLoading: isSaving || isWaiting,
        onPrev: () => navigator.popPage(route),
        onNext: onPressNext,
        onSave: save,
      }}
    >
      <TFNDeclarationFields {...inputs} navigator={navigator} editable={!isSaving} />
    </StepPage>
  );
}
