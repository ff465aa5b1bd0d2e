/*
 * Shows the first step, with personal information, addresses and phone, and connects its fields to
 * the store's lookups. While the employee's record loads, a loader takes the place of the whole
 * form. Next and save both wait for the form check; next then opens the bank account page. The
 * page also carries the question that guards its ways back.
 */
import { Loader } from '@/components/Loader';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';
import { saveDraft, showAddpostalAddressAction } from '@/session/employeeRecord/actions/details';
import {
  fetchAddress,
  removeAddresses,
  searchAddresses,
  validatePhone,
} from '@/session/employeeRecord/actions/lookups';

import { useRecordInputs } from '../forms/fieldSet';
import { isBlank, useFormFields } from '../forms/formFields';
import { Step1Fields, step1Order } from '../forms/Step1Fields';
import { useFormCheck } from '../forms/useFormCheck';
import { LeaveQuestion } from './LeaveQuestion';
import { OnboardingSteps } from './OnboardingSteps';
import { StepPage } from './StepPage';

/** What the service sends for somebody whose gender isn't known. */
const NO_GENDER = 5;

/**
 * The service's number for an unknown gender counts as no answer, so 5 is reported as missing
 * while 1 passes. Any other field goes by the general test for blanks.
 */
const isMissing = (value: unknown, name: string): boolean =>
  name === 'Gender' ? value === null || value === '' || value === NO_GENDER : isBlank(value);

/** The personal information of a new employee. */
export function Step1Page({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const inputs = useRecordInputs();
  const state = useAppSelector(({ authorizationReducer }) => authorizationReducer);
  const fields = useFormFields(step1Order);
  // The check gets its own test for missing values, because the general one would accept the
  // number for an unknown gender.
  const { check, isWaiting } = useFormCheck(fields, { focuses: true, isMissing });

  const onPressNext = async () => {
    // The check may take a while, so the page must still be in front; otherwise the bank account
    // page could open on top of another.
    if ((await check()) && navigator.isPresented(route)) navigator.push({ ..._navPages.BankAccountPage });
  };
  const save = async () => {
    if (await check()) await dispatch(saveDraft());
  };

  // Stands after the hooks, which have to run on every render. The leave question isn't mounted
  // meanwhile, so it takes over no back button until the form shows.
  if (state.getAuthEmployeeLoading) return <Loader />;
  return (
    <StepPage
      currentStep={OnboardingSteps.PERSONAL_INFO}
      fields={fields}
      hidesBarWhileTyping
      bar={{
        isPrevVisible: false,
        isLoading: state.savingOnboardingData || isWaiting,
        onNext: onPressNext,
        onSave: save,
      }}
    >
      <Step1Fields
        {...inputs}
        navigator={navigator}
        editable={!state.savingOnboardingData}
        showAddpostalAddress={state.showAddpostalAddress}
        showAddpostalAddressAction={() => dispatch(showAddpostalAddressAction())}
        autofillAddresses={state.autofillAddresses}
        autofillPostalAddresses={state.autofillPostalAddresses}
        isSearchingAddresses={state.isSearchingAddresses}
        searchAddresses={(text, isPostal) => void dispatch(searchAddresses(text, isPostal))}
        removeAddresses={() => dispatch(removeAddresses())}
        fetchAddress={(id, isPostal) => void dispatch(fetchAddress(id, isPostal))}
        validatePhone={(phoneNumber) => dispatch(validatePhone(phoneNumber))}
        isValidatingPhone={state.isValidatingPhone}
      />
      <LeaveQuestion navigator={navigator} route={route} />
    </StepPage>
  );
}
