import { memo, useRef, useState, type FocusEvent, type ReactNode } from 'react';
import { Platform, View, type TextInput } from 'react-native';

import { FormTextField, type FormTextFieldProps } from '@/components/FormTextField';
import { FormValidator, type InputType } from '@/components/FormValidator';
import { c } from '@/core/constants';
import { useVisit } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';

import { commentOn, isAsReviewed, NO_PATH, type ChangeReport, type FieldStatus } from './fieldStatus';
import { useFormField } from './formFields';

export interface ValidatedTextFieldProps
  extends
    FieldStatus,
    Omit<FormTextFieldProps, 'ref' | 'value' | 'errors' | 'comment' | 'isRedLine' | 'onChange' | 'onBlur'> {
  name: string;
  value?: string | null;
  /** What the text must look like; anything when left out. */
  type?: InputType | '';
  /** Takes blanks off the beginning. */
  trim?: boolean;
  /** Where the number of a field of type "phone" belongs. */
  country?: string | null;
  isPostal?: boolean;
  /** The text is wrong until it is complete: nobody is told so while typing it. Known of some types. */
  isSlow?: boolean;
  /** Checks the text only when the field is left. */
  shouldValidateOnBlur?: boolean;
  /** Where the value lies in the record. */
  nestedProperties?: readonly string[];
  getAddresses?: (text: string, isPostal: boolean) => void;
  removeAddresses?: () => void;
  /** May answer a look-up: the page waits for it before it goes on. */
  onBlur?: () => unknown;
  onChange?: ChangeReport;
  /** Suggestions for the text. Whoever goes on to them has not left the field. */
  children?: ReactNode;
}

/** In a browser the keyboard reaches the suggestions, too. */
const whenLeft = (leave: () => void) =>
  Platform.OS === 'web'
    ? {
        ofFrame: {
          onBlur: ({ currentTarget, relatedTarget }: FocusEvent) => {
            if (!currentTarget.contains(relatedTarget as Node | null)) leave();
          },
        } as object,
      }
    : { ofInput: { onBlur: leave } };

/** Of texts that are wrong until they are complete. */
const slowTypes: readonly string[] = [
  'email',
  'phone',
  'ABN',
  'PostCode',
  'FundPhone',
  'BSB',
  'AccountNumber',
];

/** Written in groups at times, but kept without the blanks between them. */
const blanklessTypes: readonly string[] = slowTypes.filter((type) => type !== 'phone');

/** A text field that tidies and checks what is typed. Its value is the owner's, who gets every change. */
export const ValidatedTextField = memo(function ValidatedTextField({
  name,
  value: givenValue,
  type = '',
  required = false,
  trim = false,
  country = c.Australia,
  isPostal = false,
  isSlow = slowTypes.includes(type),
  shouldValidateOnBlur = false,
  isError = false,
  alertMessage,
  nestedProperties = NO_PATH,
  errors,
  comments,
  serverOnbFields,
  maxLength = 50,
  format,
  editable = true,
  isReadOnly = false,
  testID = 'input',
  getAddresses,
  removeAddresses,
  onFocus,
  onBlur,
  onSubmit,
  onChange,
  containerStyles,
  children,
  ...rest
}: ValidatedTextFieldProps) {
  const { AppCommon } = useScreenTexts();
  const frame = useRef<View>(null);
  const input = useRef<TextInput>(null);
  const isEdited = useRef(false);
  const [isTyping, setIsTyping] = useState(false);

  const value = givenValue ?? '';
  const error = errors?.[name];
  const message = (typeof error === 'string' && error) || alertMessage || AppCommon.msg_IncorrectField;
  const isIncomplete = isTyping && value !== '' && isSlow;
  const showError = (isError || Boolean(error)) && !isIncomplete;
  const comment = commentOn({ comments }, name, nestedProperties);

  const isBlankless = blanklessTypes.includes(type);
  const tidy = (text: string): string => {
    if (isBlankless) return text.replace(/\s/g, '').slice(0, maxLength);
    return trim ? text.trimStart() : text;
  };

  const check = (text: string) => {
    const isAustralian = !country || country === c.Australia;
    const rule = type === 'phone' && isAustralian ? 'phoneAustralia' : type;
    return FormValidator.validate(text, rule);
  };

  const setElementToStore = (text: string, isDeferred: boolean) => {
    if (required && text === '') {
      onChange?.(text, name, true, nestedProperties);
      return;
    }
    if (text !== '' && type && !isDeferred) {
      const { isValid, errorMessage } = check(text);
      if (!isValid) {
        onChange?.(text, name, true, nestedProperties, errorMessage || alertMessage);
        return;
      }
    }
    if (text !== '') getAddresses?.(text, isPostal);
    onChange?.(text, name, false, nestedProperties);
  };

  const leave = () => {
    if (!isEdited.current) return;
    isEdited.current = false;
    setIsTyping(false);
    removeAddresses?.();
    if (shouldValidateOnBlur) setElementToStore(value, false);
    const lookUp = onBlur?.();
    form?.run(lookUp);
  };

  const form = useFormField(name, {
    required,
    nestedProperties,
    isLocked: !editable || isReadOnly,
    get _wrapFieldValidation() {
      return frame.current;
    },
    get _textInput() {
      return input.current;
    },
    leave,
  });

  const { ofFrame, ofInput } = whenLeft(leave);

  useVisit(() => {
    // A number that is there already is checked as if it had just been typed.
    if (type === 'phone' && value !== '') setElementToStore(value, shouldValidateOnBlur);
  });

  return (
    <View ref={frame} testID="root" collapsable={false} {...ofFrame} style={containerStyles}>
      <FormTextField
        returnKeyType={form && !form.isLast(name) ? 'next' : 'done'}
        {...rest}
        ref={input}
        testID={testID}
        value={value}
        required={required}
        editable={editable}
        isReadOnly={isReadOnly}
        // Room for the blanks of a pasted text.
        maxLength={isBlankless ? maxLength * 2 : maxLength}
        format={format ?? tidy}
        isError={showError}
        alertMessage={message}
        comment={comment}
        isRedLine={isAsReviewed({ serverOnbFields }, name, value, comment)}
        onChange={(text) => {
          if (!showError) setIsTyping(true);
          setElementToStore(text, shouldValidateOnBlur);
        }}
        onFocus={() => {
          isEdited.current = true;
          form?.keepAboveKeyboard(name);
          if (value !== '') getAddresses?.(value, isPostal);
          onFocus?.();
        }}
        {...ofInput}
        onSubmit={onSubmit ?? (form ? () => form.advance(name) : undefined)}
      />
      {children}
    </View>
  );
});
