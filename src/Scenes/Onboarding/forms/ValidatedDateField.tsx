/*
 * Wraps the date picker so that it works as a field of the onboarding forms. It registers itself
 * with the form under its name, cuts the stored value down to a plain day for the picker, and
 * reports a picked day together with its name and path. Errors and comments come in from the owner
 * and are drawn on a line below.
 */
import { memo, useRef } from 'react';
import { View } from 'react-native';

import { DateTimeField, type DateTimeFieldProps } from '@/components/DateTimeField';
import { FieldErrorLine } from '@/components/FieldErrorLine';

import { commentOn, isAsReviewed, NO_PATH, type ChangeReport, type FieldStatus } from './fieldStatus';
import { useFormField } from './formFields';

interface ValidatedDateFieldProps extends FieldStatus, Omit<DateTimeFieldProps, 'mode' | 'onChange'> {
  /**
   * Ties everything together: errors and comments are looked up by it, and the form knows the
   * field by it.
   */
  name: string;
  nestedProperties?: readonly string[];
  alertMessage?: string;
  hintText?: string;
  onChange?: ChangeReport;
}

/** The day as it is written: a zone behind it must not move it to the day before. */
const toPlainDay = (value: string | null | undefined): string => {
  // "1990-05-17T00:00:00Z" becomes "1990-05-17T00:00", which has no zone and is therefore read as
  // local time. Null, empty text or another notation gives an empty string. Only the shape is
  // tested, not whether the day exists.
  const [day] = /^\d{4}-\d\d-\d\d/.exec(value ?? '') ?? [];
  return day ? `${day}T00:00` : '';
};

/** A day to pick. */
export const ValidatedDateField = memo(function ValidatedDateField({
  name,
  value,
  nestedProperties = NO_PATH,
  alertMessage,
  hintText,
  errors,
  comments,
  serverOnbFields,
  required = false,
  editable = true,
  onChange,
  ...rest
}: ValidatedDateFieldProps) {
  const frame = useRef<View>(null);
  const comment = commentOn({ comments }, name);
  useFormField(name, {
    required,
    nestedProperties,
    isLocked: !editable,
    // Must stay a getter: the ref is still null when this object is built in the first render, and
    // a plain property would hold on to that null.
    get _wrapFieldValidation() {
      return frame.current;
    },
  });

  // A picked day is always reported without an error. The frame must not be collapsed, or Android
  // may drop the native view that the ref stands for. The error line gets the value as stored, not
  // the shortened day.
  return (
    <View ref={frame} collapsable={false}>
      <DateTimeField
        {...rest}
        testID={name}
        required={required}
        editable={editable}
        value={toPlainDay(value)}
        onChange={(day) => onChange?.(day, name, false, nestedProperties)}
      />
      <FieldErrorLine
        value={value}
        showError={Boolean(errors?.[name])}
        alertMessage={alertMessage}
        hintText={hintText}
        comment={comment}
        isRedLine={isAsReviewed({ serverOnbFields }, name, value ?? '', comment)}
      />
    </View>
  );
});
