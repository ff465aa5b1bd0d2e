/*
 * Wraps the validated text field for a tax file number of nine digits. Blanks and hyphens are
 * removed by the format function, and the number is checked when the field is left, not at each
 * key. The check can be switched off, and then no error is shown either. A separate helper applies
 * the same check to the stored record, independent of the input.
 */
import { FormValidator } from '@/components/FormValidator';
import { KeyboardType } from '@/core/helpers/keyboard';
import type { AuthorizationState } from '@/core/state/authorization';
import { useScreenTexts } from '@/localisation/l';

import { ValidatedTextField, type ValidatedTextFieldProps } from './ValidatedTextField';

interface TaxFileNumberInputProps extends Omit<ValidatedTextFieldProps, 'name'> {
  isEditable?: boolean;
  /** Without it any number passes: outside Australia people have other ones. */
  isValidationEnabled?: boolean;
}

/**
 * The input has one fixed name, which is why its props omit it. It is also attached to the
 * component, so callers bind under the same key.
 */
const NAME = 'TaxFileNumber';
const LENGTH = 9;

/**
 * "123-456 789" becomes "123456789". Other characters are kept, and whatever follows the ninth is
 * cut off.
 */
const toDigits = (text: string): string => text.replace(/[\s-]/g, '').slice(0, LENGTH);

export function TaxFileNumberInput({
  value,
  isEditable = false,
  isValidationEnabled = true,
  errors,
  onChange,
  ...rest
}: TaxFileNumberInputProps) {
  const { Onboarding } = useScreenTexts();

  // Runs after the text field has made its own report on leaving. That report knows no type and so
  // cannot tell a wrong number; this later one adds the error. A valid number needs no second
  // report.
  const checkNumber = () => {
    const number = value ?? '';
    if (!isValidationEnabled) onChange?.(number, NAME);
    else if (!FormValidator.validateTfn(number)) onChange?.(number, NAME, true);
  };

  // Props after the spread cannot be overridden by a caller, those before it can. The three extra
  // characters let "123 456 789", which is 11 long, be pasted whole.
  return (
    <ValidatedTextField
      trim
      placeholder={Onboarding.lbl_TaxFileNumber}
      // Room for the blanks of a pasted number.
      maxLength={LENGTH + 3}
      format={toDigits}
      keyboardType={KeyboardType.numberPad}
      autoComplete="off"
      editable={isEditable}
      shouldValidateOnBlur={isValidationEnabled}
      isError={isValidationEnabled && Boolean(errors?.[NAME])}
      {...rest}
      name={NAME}
      value={value}
      onBlur={checkNumber}
      onChange={onChange}
    />
  );
}

TaxFileNumberInput.NAME = NAME;

/** The number is wrong also while no field shows it; then it holds nobody back. */
export const findWrongNumber = ({ fields }: AuthorizationState): string[] =>
  FormValidator.validateTfn(fields.TaxFileNumber ?? '') ? [] : [NAME];
