import { useState, type ComponentType } from 'react';

import { FormValidator, type InputType } from '@/components/FormValidator';
import { screenTexts } from '@/localisation/l';

export type FieldErrors = Readonly<Record<string, string | boolean | null | undefined>>;

interface InputProps {
  name?: string;
  errors?: FieldErrors;
  onChange?: (text: string) => void;
}

interface ValidationProps {
  type?: InputType | '';
  name?: string;
  errors?: FieldErrors;
  /** The error text is empty when `value` passes. */
  onChange?: (value: string, error: string) => void;
}

/** Checks the text of an input at every change, and hands the error text to the input and to its owner. */
export function withFormValidation<P extends InputProps>(Input: ComponentType<P>) {
  function Validated({
    type = '',
    name = '',
    errors,
    onChange,
    ...rest
  }: ValidationProps & Omit<P, keyof ValidationProps>) {
    const [error, setError] = useState('');

    const change = (text?: string) => {
      const value = text ?? '';
      const { isValid, errorMessage } = FormValidator.validate(value, type);
      const message = isValid ? '' : errorMessage || screenTexts.AppCommon.msg_IncorrectField;
      setError(message);
      onChange?.(value, message);
    };

    return (
      <Input
        {...(rest as unknown as P)}
        name={name || type}
        errors={{ ...errors, [type]: error }}
        onChange={change}
      />
    );
  }
  Validated.displayName = `withFormValidation(${Input.displayName || Input.name})`;
  return Validated;
}
