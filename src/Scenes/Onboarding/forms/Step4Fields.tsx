/*
 * Draws the emergency contact step: one contact that is always on screen and a second one inside a
 * block that a button opens and closes. Both are the same four-field component and differ only in
 * the prefix of their field names. Those names are built in one place, so the exported order and
 * the rendered fields stay in step. Values and changes go through bindFields, and the owner
 * decides whether the second block is open.
 */
import { View } from 'react-native';

import { SectionTitle } from '@/components/SectionTitle';
import { KeyboardType } from '@/core/helpers/keyboard';
import { useScreenTexts } from '@/localisation/l';

import { autofill } from './autofill';
import { BlockHeading, OptionalBlock } from './blocks';
import { bindFields, type FieldSetProps } from './fieldSet';
import { ValidatedTextField } from './ValidatedTextField';

interface Step4FieldsProps extends FieldSetProps {
  showAddemergencyContact?: boolean;
  showAddemergencyContactAction: () => void;
}

/**
 * The first suffix is empty because the contact's name is stored under the bare key: "Secondary"
 * gives SecondaryEmergencyContact, then SecondaryEmergencyContactRelationship and so on.
 */
const contactFields = (prefix: string) =>
  ['', 'Relationship', 'Mobile', 'Phone'].map((name) => `${prefix}EmergencyContact${name}`);

/**
 * The second contact's names are listed even while its block is closed and its fields are not
 * mounted.
 */
export const step4Order = [...contactFields(''), ...contactFields('Secondary')];

/** Whom to call when something happens. */
export function Step4Fields(props: Step4FieldsProps) {
  const { colorText } = props;
  const { Onboarding } = useScreenTexts();
  return (
    <View testID="root">
      <SectionTitle text={Onboarding.ttl_EmergencyContact} />
      <BlockHeading text={Onboarding.lbl_EmergencyCont} color={colorText} />
      <Contact {...props} prefix="" />
      <OptionalBlock
        testID="second-contact-button"
        label={Onboarding.btn_AddSecondEmergCont}
        heading={Onboarding.lbl_AddEmergCont}
        colorText={colorText}
        isOpen={props.showAddemergencyContact}
        onToggle={props.showAddemergencyContactAction}
      >
        <Contact {...props} prefix="Secondary" />
      </OptionalBlock>
    </View>
  );
}

function Contact({ prefix, ...props }: FieldSetProps & { prefix: '' | 'Secondary' }) {
  const { Common, Onboarding } = useScreenTexts();
  const bind = bindFields(props);
  // Without an explicit editable the fields are locked here, whereas ValidatedTextField by itself
  // would leave them open.
  const common = { editable: props.editable ?? false, ...autofill.none };
  const capitals = { isAllCaps: props.KWMobileAppAutoCapitalise };
  const number = { trim: true, maxLength: 20, keyboardType: KeyboardType.phonePad };
  // The positions must match the suffixes in contactFields; a reordering there would bind values
  // to the wrong inputs without a type error, since the cast only promises four strings.
  const [name, relationship, mobile, phone] = contactFields(prefix) as [string, string, string, string];
  return (
    <>
      <ValidatedTextField {...bind(name)} {...common} {...capitals} placeholder={Common.lbl_Name} />
      <ValidatedTextField
        {...bind(relationship)}
        {...common}
        {...capitals}
        placeholder={Onboarding.lbl_Relationship}
      />
      <ValidatedTextField {...bind(mobile)} {...common} {...number} placeholder={Onboarding.lbl_Phone2} />
      <ValidatedTextField {...bind(phone)} {...common} {...number} placeholder={Common.lbl_Phone} />
    </>
  );
}
