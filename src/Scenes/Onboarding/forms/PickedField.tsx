/*
 * Wraps a SelectionField so that it takes part in the form around it. It registers its name, rules
 * and frame through useFormField, and works out from the comments and the server's fields whether
 * a comment or a red line belongs to the value. A question, if given, is drawn above the field as
 * text that can wrap.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { SelectionField, type SelectionFieldProps } from '@/components/SelectionField';
import { Text } from '@/components/Text';
import { Color, Space } from '@/core/theme';

import { commentOn, isAsReviewed, type FieldStatus } from './fieldStatus';
import { useFormField } from './formFields';

interface PickedFieldProps
  extends Omit<SelectionFieldProps, 'name' | 'comment' | 'isRedLine'>, Omit<FieldStatus, 'errors'> {
  name: string;
  nestedProperties?: readonly string[];
  /** In place of a placeholder, which has a single line. */
  question?: string;
}

/** A field of a form whose value is picked on a page of its own. */
export function PickedField({
  question,
  nestedProperties,
  comments,
  serverOnbFields,
  ...props
}: PickedFieldProps) {
  // Read from props without being removed, since the spread below hands them to SelectionField as
  // well.
  const { name, value = '', required = false, isDisabled, isReadOnly } = props;
  const comment = commentOn({ comments }, name, nestedProperties);
  const frame = useRef<View>(null);
  useFormField(name, {
    required,
    nestedProperties,
    isLocked: isDisabled || isReadOnly,
    // A getter, because the frame is still null during the first render. A plain property would
    // keep that null, while this gives the view mounted at the time of reading.
    get _wrapFieldValidation() {
      return frame.current;
    },
  });
  return (
    <View ref={frame} collapsable={false}>
      {question !== undefined && (
        <Text variant="small" color={Color.darkGrey} style={styles.question}>
          {question}
          {required && <Text color={Color.red}>*</Text>}
        </Text>
      )}
      <SelectionField
        {...props}
        comment={comment}
        isRedLine={isAsReviewed({ serverOnbFields }, name, value, comment)}
        isPlaceholderHidden={question !== undefined}
        accessibilityLabel={question && [question, value].filter(Boolean).join(', ')}
        style={question !== undefined && styles.answer}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  question: { marginTop: Space.size0_5x },
  // The room for the placeholder is taken by the question.
  answer: { marginTop: -Space.size1_5x },
});
