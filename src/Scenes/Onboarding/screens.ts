/*
 * Gathers the onboarding pages into one object and, when the module is first imported, hands the
 * quit modals to provide. The object's keys are the component names themselves through shorthand
 * properties, so renaming a component here also renames its key. The modals are not among the
 * screens and are passed on only by that call.
 */
import { provide } from '@/core/parts';

import { DocumentEditorPage } from './documents/DocumentEditorPage';
import { DocumentTypes } from './documents/DocumentTypes';
import { OnboardingQuitModals } from './documents/OnboardingQuitModals';
import { UploadsPage } from './documents/UploadsPage';
import { EnterOnboardingCode } from './entry/EnterOnboardingCode';
import { SetPassword } from './entry/SetPassword';
import { ValidateOnboardingPassword } from './entry/ValidateOnboardingPassword';
import { PersonalDetails } from './personalDetails/PersonalDetails';
import { ChooseSuperannuationFund } from './pickers/ChooseSuperannuationFund';
import { Gender, Titles, VisaTypes } from './pickers/items';
import { Countries, Nationalities, States } from './pickers/places';
import { TFNOptions } from './pickers/TFNOptions';
import { OnboardingFinal } from './signing/OnboardingFinal';
import { SignaturePage } from './signing/SignaturePage';
import { SigningDocuments } from './signing/SigningDocuments';
import { BankAccountPage } from './steps/BankAccountPage';
import { Step1Page } from './steps/Step1Page';
import { Step4Page } from './steps/Step4Page';
import { SuperannuationChoiceForm } from './steps/SuperannuationChoiceForm';
import { TFNDeclarationPage } from './steps/TFNDeclarationPage';

// Runs as a side effect of importing this module, before screens is built. An import that is
// erased because it uses types alone would not run it.
provide({ OnboardingQuitModals });

/** The pages of the onboarding, and those for the employee's own record. */
export const screens = {
  EnterOnboardingCode,
  SetPassword,
  ValidateOnboardingPassword,
  UploadsPage,
  DocumentEditorPage,
  DocumentTypes,
  SigningDocuments,
  SignaturePage,
  OnboardingFinal,
  Step1Page,
  BankAccountPage,
  TFNDeclarationPage,
  SuperannuationChoiceForm,
  Step4Page,
  Countries,
  States,
  Nationalities,
  Gender,
  Titles,
  VisaTypes,
  TFNOptions,
  ChooseSuperannuationFund,
  PersonalDetails,
};
