import type { EnabledSteps } from '@/core/state/authorization';
import type { ScreenTexts } from '@/localisation/l';

/** The pages of the onboarding that count as steps. */
export const stepKeys = {
  PERSONAL_INFO: 'personalInfo',
  BANK_ACCOUNT: 'bankAccount',
  TFN_DECLARATION: 'tfnDeclaration',
  SUPERANNUATION: 'superannuation',
  EMERGENCY_CONTACT: 'emergencyContact',
  DOCUMENTS: 'documents',
} as const;
export type StepKey = (typeof stepKeys)[keyof typeof stepKeys];

const labelKeys = {
  personalInfo: 'lbl_Info',
  bankAccount: 'lbl_Bank',
  tfnDeclaration: 'lbl_TfnDeclaration',
  superannuation: 'lbl_SuperannuationForm',
  emergencyContact: 'lbl_Contact',
  documents: 'lbl_Documents',
} as const;

export interface Step {
  key: StepKey;
  value: number;
  label: string;
}

/** The steps that this company asks for, numbered. */
export function getSteps(
  { SuperannuationEnabled, TFNDeclarationEnabled }: EnabledSteps,
  texts: ScreenTexts['Onboarding'],
): Step[] {
  const isOff = (key: StepKey) =>
    (key === stepKeys.TFN_DECLARATION && !TFNDeclarationEnabled) ||
    (key === stepKeys.SUPERANNUATION && !SuperannuationEnabled);
  return Object.values(stepKeys)
    .filter((key) => !isOff(key))
    .map((key, index) => ({ key, value: index + 1, label: texts[labelKeys[key]] }));
}

/** As many as fit side by side. */
const SHOWN_STEPS = 4;

/** The steps around the current one that are drawn. */
export const getShownSteps = (steps: readonly Step[], current: number): Step[] => {
  const first = Math.max(current - SHOWN_STEPS, 0);
  return steps.slice(first, first + SHOWN_STEPS);
};
