import { ErrorExt } from '@/core/helpers/ErrorExt';
import { screenTexts } from '@/localisation/l';

interface Rule {
  /** The whole text must match. */
  format: RegExp;
  /** Looked up at each check: the company's strings arrive after sign-in. */
  error?: () => string | undefined;
}

const rules = {
  name: { format: /^[a-zA-Z -]+$/ },
  email: {
    format:
      /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/,
    error: () => screenTexts.Onboarding.msg_IncorrectEmail,
  },
  password: {
    format: /^(?=.*?[0-9])(?=.*?[#?!@$%^&*-]?).{8,}$/,
    error: () => screenTexts.Onboarding.msg_NotValidNewPass,
  },
  PostCode: { format: /^\d{3,4}$/ },
  ABN: { format: /^\d{11}$/ },
  FundPhone: { format: /^\d{10}$/ },
  BSB: { format: /^\d{6}$/ },
  AccountNumber: { format: /^\d{6,}$/ },
  phone: { format: /^\+\d{1,3}\d{6,}$/, error: () => screenTexts.AppCommon.msg_NoAreaCode },
  phoneAustralia: { format: /^(\+614|04)\d{8}$/, error: () => screenTexts.AppCommon.msg_NoAreaCode },
} satisfies Record<string, Rule>;

export type InputType = keyof typeof rules;

export interface ValidationResult {
  isValid: boolean;
  /** Null when valid; absent when the rule has no message of its own. */
  errorMessage?: string | null;
}

const TFN_WEIGHTS = [1, 4, 3, 7, 5, 8, 6, 9, 10];

export const FormValidator = {
  validate(value: string, type: InputType | ''): ValidationResult {
    if (!type) {
      ErrorExt.log("Skipping validation, because the required prop 'type' is not valid");
      return { isValid: true };
    }
    const { format, error }: Rule = rules[type];
    return format.test(value)
      ? { isValid: true, errorMessage: null }
      : { isValid: false, errorMessage: error?.() };
  },

  /** Whether `value` is empty or an Australian tax file number, written with or without blanks and hyphens. */
  validateTfn(value: string): boolean {
    if (value === '') return true;
    const digits = value.replace(/[\s-]/g, '').slice(0, TFN_WEIGHTS.length);
    if (!/^\d{9}$/.test(digits)) return false;
    return TFN_WEIGHTS.reduce((sum, weight, index) => sum + weight * Number(digits[index]), 0) % 11 === 0;
  },
};
