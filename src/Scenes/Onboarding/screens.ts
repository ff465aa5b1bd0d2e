import { PersonalDetails } from './personalDetails/PersonalDetails';
import { ChooseSuperannuationFund } from './pickers/ChooseSuperannuationFund';
import { Gender, Titles, VisaTypes } from './pickers/items';
import { Countries, Nationalities, States } from './pickers/places';
import { TFNOptions } from './pickers/TFNOptions';
import { BankAccountPage } from './steps/BankAccountPage';
import { Step1Page } from './steps/Step1Page';
import { Step4Page } from './steps/Step4Page';
import { SuperannuationChoiceForm } from './steps/SuperannuationChoiceForm';
import { TFNDeclarationPage } from './steps/TFNDeclarationPage';

/** The pages of the onboarding, and those for the employee's own record. */
export const screens = {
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
