import { useRef } from 'react';

import {
  SelectionField,
  type SelectionFieldHandle,
  type SelectionFieldProps,
} from '@/components/SelectionField';

import { useFormField } from './formFields';

type PickedFieldProps = Omit<SelectionFieldProps, 'ref' | 'name'> & { name: string };

/** A field of a form whose value is picked on a page of its own. */
export function PickedField(props: PickedFieldProps) {
  const { name, required, nestedProperties, isDisabled, isReadOnly } = props;
  const field = useRef<SelectionFieldHandle>(null);
  useFormField(name, {
    required,
    nestedProperties,
    isLocked: isDisabled || isReadOnly,
    get _wrapFieldValidation() {
      return field.current?._wrapFieldValidation ?? null;
    },
  });
  return <SelectionField {...props} ref={field} />;
}
