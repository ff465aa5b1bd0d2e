import { StyleSheet, View } from 'react-native';

import { RoundAddButton } from '@/components/RoundAddButton';
import { SectionTitle } from '@/components/SectionTitle';
import { Text } from '@/components/Text';
import { KeyboardType } from '@/core/helpers/keyboard';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { autofill } from './autofill';
import { bindFields, type FieldSetProps } from './fieldSet';
import { ValidatedTextField } from './ValidatedTextField';

interface Step4FieldsProps extends FieldSetProps {
  showAddemergencyContact?: boolean;
  showAddemergencyContactAction: () => void;
}

const contactFields = (prefix: string) =>
  ['', 'Relationship', 'Mobile', 'Phone'].map((name) => `${prefix}EmergencyContact${name}`);

export const step4Order = [...contactFields(''), ...contactFields('Secondary')];

/** Whom to call when something happens. */
export function Step4Fields(props: Step4FieldsProps) {
  const { showAddemergencyContact = false, showAddemergencyContactAction, colorText = Color.black } = props;
  const { Onboarding } = useScreenTexts();
  return (
    <View testID="root">
      <SectionTitle text={Onboarding.ttl_EmergencyContact} />
      <Text color={colorText} style={styles.heading}>
        {Onboarding.lbl_EmergencyCont}
      </Text>
      <Contact {...props} prefix="" />
      <RoundAddButton
        testID="second-contact-button"
        size="small"
        label={Onboarding.btn_AddSecondEmergCont}
        isRemoving={showAddemergencyContact}
        onPress={showAddemergencyContactAction}
        style={styles.toggle}
      />
      {showAddemergencyContact && (
        <>
          <Text color={colorText} style={styles.heading}>
            {Onboarding.lbl_AddEmergCont}
          </Text>
          <Contact {...props} prefix="Secondary" />
        </>
      )}
    </View>
  );
}

function Contact({ prefix, ...props }: FieldSetProps & { prefix: '' | 'Secondary' }) {
  const { Common, Onboarding } = useScreenTexts();
  const bind = bindFields(props);
  const common = { editable: props.editable ?? false, ...autofill.none };
  const capitals = { isAllCaps: props.KWMobileAppAutoCapitalise };
  const number = { trim: true, maxLength: 20, keyboardType: KeyboardType.phonePad };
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

const styles = StyleSheet.create({
  heading: { marginBottom: Space.size1x },
  toggle: { justifyContent: 'flex-start', marginVertical: Space.size1x },
});
