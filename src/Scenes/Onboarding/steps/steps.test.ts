/*
 * Checks which steps the indicator shows, and under which numbers, for the companies that enable
 * the declaration, the superannuation, both or neither.
 */
import { screenTexts } from '@/localisation/l';

import { getShownSteps, getSteps } from './steps';

// Four steps are shown in each row, with the current one last. With both extras enabled the
// documents are step 6, so the window runs from 3 to 6.
test.each([
  { tfn: false, fund: false, page: 'documents', shown: '1 Personal Info, 2 Bank Account, 3 Contacts, 4 Uploads' },
  { tfn: true, fund: false, page: 'emergencyContact', shown: '1 Personal Info, 2 Bank Account, 3 TFN Declaration, 4 Contacts' },
  { tfn: false, fund: true, page: 'documents', shown: '2 Bank Account, 3 Super, 4 Contacts, 5 Uploads' },
  { tfn: true, fund: true, page: 'superannuation', shown: '1 Personal Info, 2 Bank Account, 3 TFN Declaration, 4 Super' },
  { tfn: true, fund: true, page: 'documents', shown: '3 TFN Declaration, 4 Super, 5 Contacts, 6 Uploads' },
])('declaration $tfn, fund $fund: $page shows $shown', ({ tfn, fund, page, shown }) => {
  const steps = getSteps(
    { TFNDeclarationEnabled: tfn, SuperannuationEnabled: fund },
    screenTexts.Onboarding,
  );
  const current = steps.find(({ key }) => key === page)!.value;
  const texts = getShownSteps(steps, current).map(({ value, label }) => `${value} ${label}`);
  expect(texts.join(', ')).toBe(shown);
}); // prettier-ignore
