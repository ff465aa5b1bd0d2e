import { Gender, Titles, VisaTypes } from './pickers/items';
import { Countries, Nationalities, States } from './pickers/places';
import { BankAccountPage } from './steps/BankAccountPage';
import { Step1Page } from './steps/Step1Page';
import { Step4Page } from './steps/Step4Page';

/** The pages of the onboarding, and those for the employee's own record. */
export const screens = {
  Step1Page,
  BankAccountPage,
  Step4Page,
  Countries,
  States,
  Nationalities,
  Gender,
  Titles,
  VisaTypes,
};
