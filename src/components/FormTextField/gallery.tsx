/*
 * Shows the text field in its states, on one gallery card. The first three fields are live: typed
 * text goes through `keep` into one state object and comes back as `value`, and the button writes
 * to the same object, so it shows a change that starts outside the field. The samples below hold
 * fixed values and no handlers, so what is typed there stays inside the field.
 */
import { useState } from 'react';

import { Button } from '@/components/Button';
import { Sample } from '@/components/Gallery/Sample';
import type { GalleryEntry } from '@/components/Gallery/types';
import { SectionTitle } from '@/components/SectionTitle';
import { useFieldOrder } from '@/components/useFieldOrder';
import { withFormValidation } from '@/components/withFormValidation';

import { FormTextField } from '.';

/**
 * Wrapped once, outside the component: wrapping during render would make a new component type each
 * time, and React would then mount the field anew and lose its text and focus.
 */
const CheckedField = withFormValidation(FormTextField);

function Fields() {
  const [fields, setFields] = useState({ email: '', password: '', fund: '' });
  // Gives each field its own setter. The update starts from `old`, not from `fields`, so two
  // changes in one batch both survive: an email and then a password leave both keys filled.
  const keep = (name: keyof typeof fields) => (text: string) =>
    setFields((old) => ({ ...old, [name]: text }));
  // The names stand in the order of the fields on the page and match the keys of `fields`.
  const field = useFieldOrder(['email', 'password', 'fund']);
  return (
    <>
      <SectionTitle text="Return leads through these" isRequired />
      <CheckedField
        {...field('email')}
        type="email"
        required
        placeholder="Email"
        srcImage="kw/user"
        keyboardType="email-address"
        value={fields.email}
        onChange={keep('email')}
      />
      <CheckedField
        {...field('password')}
        type="password"
        required
        secure
        placeholder="New password"
        srcImage="kw/lock"
        autoComplete="new-password"
        value={fields.password}
        onChange={keep('password')}
      />
      <FormTextField
        {...field('fund')}
        placeholder="Name of your superannuation fund, as it stands on its letters"
        hintText="Leave it empty to be put into your employer's fund."
        value={fields.fund}
        onChange={keep('fund')}
      />
      <Button text="Fill the fund in" isBordered onPress={() => keep('fund')('Harbour Super')} />
      <Sample name="In error: empty, filled, with a text of its own">
        <FormTextField placeholder="First name" required isError />
        <FormTextField placeholder="Post code" value="12" isError keyboardType="numeric" />
        <FormTextField
          placeholder="Mobile phone"
          name="phone"
          value="0400"
          keyboardType="phone-pad"
          errors={{ phone: 'Phone number must start with + and include the country code' }}
        />
      </Sample>
      <Sample name="Switched off; read-only; several lines, without its error line">
        <FormTextField placeholder="Function" editable={false} />
        <FormTextField placeholder="Area" value="Loading docks" editable={false} />
        <FormTextField placeholder="Net length" value="7.6" required isReadOnly />
        <FormTextField
          isMultilined
          hideErrorField
          maxLength={255}
          placeholder="Comment"
          value="The delivery came late, so I stayed until the cold room was packed and locked up after Sam."
        />
      </Sample>
    </>
  );
}

export default { title: 'Text field', render: Fields } satisfies GalleryEntry;
