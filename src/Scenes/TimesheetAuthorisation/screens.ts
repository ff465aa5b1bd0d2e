/*
 * Maps each screen name to the page component that draws it.
 */
import { QuickAuthorisationPage } from './quick/QuickAuthorisationPage';
import { TimesheetAuthorisationPage } from './TimesheetAuthorisationPage';

export const screens = {
  TimesheetAuthorisation: TimesheetAuthorisationPage,
  QuickAuthorisation: QuickAuthorisationPage,
};
