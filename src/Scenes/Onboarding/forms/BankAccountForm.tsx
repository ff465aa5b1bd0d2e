/*
 * Shows the branch number, bank, state, number and name of one account. With an Australian country
 * the branch number is formatted while it is typed, reported as an error while it is incomplete,
 * and starts fetchBankDetails once it is whole; the state is then picked from a list. With another
 * country the branch number and the state are plain text.
 */
import { View } from 'react-native';

import { SectionTitle } from '@/components/SectionTitle';
import { KeyboardType } from '@/core/helpers/keyboard';
import { StringExt } from '@/core/helpers/StringExt';
import { useScreenTexts } from '@/localisation/l';
import type { Navigator } from '@/navigation/navigator';

import { autofill } from './autofill';
import { BlockHeading } from './blocks';
import { bindFields, openPicker, type FieldSetProps } from './fieldSet';
import { useForm } from './formFields';
import { PickedField } from './PickedField';
import { ValidatedTextField } from './ValidatedTextField';

interface BankAccountFormProps extends FieldSetProps {
  navigator: Navigator;
  fetchBankDetails?: () => unknown;
  isPersonalDetails?: boolean;
}

/**
 * Follows the fields from top to bottom as the form draws them, so it has to change when a field
 * moves.
 */
export const bankOrder = ['BankBSB', 'BankName', 'BankState', 'BankAccountNumber', 'BankAccountName'];

/**
 * Counts digits without the hyphen. The field's maxLength adds one for it, so that the seven
 * characters of 062-000 fit.
 */
const BSB_LENGTH = 6;
/**
 * Drops whatever isn't a digit. With it, formatBSB turns "0620" into "062-0" but leaves "062" as
 * it is: the hyphen comes in only when a fourth digit follows, so it can be deleted again.
 */
const toDigits = (text: string): string => text.replace(/\D/g, '');

/** The number of an Australian bank branch as banks write it: 062-000. */
const formatBSB = (text: string): string =>
  toDigits(text)
    .slice(0, BSB_LENGTH)
    .replace(/^(\d{3})(?=\d)/, '$1-');

/** The account that the pay goes to. */
export function BankAccountForm(props: BankAccountFormProps) {
  const { fields, editable = false, isPersonalDetails = false } = props;
  const { Onboarding } = useScreenTexts();
  const form = useForm();
  const bind = bindFields(props);
  const open = openPicker({ navigator: props.navigator, editable, isProtected: isPersonalDetails });
  // Worked out on each render, so a new country changes the format, the keyboard and the kind of
  // state field at once.
  const isAustralia = StringExt.isAustralia(fields.Country);
  const isAllCaps = props.KWMobileAppAutoCapitalise;
  const common = { editable, ...autofill.none };
  return (
    <View testID="root">
      <SectionTitle text={Onboarding.ttl_BankAccount} />
      <BlockHeading text={Onboarding.ttl_PrimaryBankAccount} color={props.colorText} />
      <ValidatedTextField
        {...bind('BankBSB')}
        {...common}
        maxLength={isAustralia ? BSB_LENGTH + 1 : 10}
        keyboardType={isAustralia ? KeyboardType.numeric : KeyboardType.default}
        isAllCaps={isAllCaps}
        format={isAustralia ? formatBSB : undefined}
        placeholder={Onboarding.lbl_BankBSB}
        isSlow
        onChange={(value: string, name, isError, path, message) => {
          const { length } = toDigits(value);
          // An empty value isn't treated as incomplete; it goes on below with the error state that
          // the field itself found.
          if (isAustralia && value !== '' && length < BSB_LENGTH) {
            // The error is set to true whatever the field found, and the return below keeps an
            // incomplete number such as "062-0", with four digits, from starting a fetch.
            props.onChange(value, name, true, path, Onboarding.msg_InvalidBSB);
            return;
          }
          props.onChange(value, name, isError, path, message);
          // Comes after onChange, because fetchBankDetails takes no argument: the new number has
          // to be passed on before the fetch is asked for.
          if (isAustralia && length === BSB_LENGTH) {
            const lookUp = props.fetchBankDetails?.();
            // Receives whatever the fetch returned, or undefined if no fetchBankDetails was given.
            // Without a form nothing is run here, though the fetch has been called already.
            form?.run(lookUp);
          }
        }}
      />
      <ValidatedTextField {...bind('BankName')} {...common} placeholder={Onboarding.lbl_BankName} />
      {isAustralia ? (
        <PickedField
          {...bind('BankState')}
          value={fields.BankState ?? ''}
          placeholder={Onboarding.lbl_BankState}
          isDisabled={!editable}
          goTo={() => open('States', 'BankState')}
        />
      ) : (
        <ValidatedTextField
          {...bind('BankState')}
          {...common}
          isAllCaps={isAllCaps}
          placeholder={Onboarding.lbl_BankState}
        />
      )}
      <ValidatedTextField
        {...bind('BankAccountNumber')}
        {...common}
        keyboardType={KeyboardType.numeric}
        placeholder={Onboarding.lbl_BankAccountNumber}
      />
      <ValidatedTextField
        {...bind('BankAccountName')}
        {...common}
        isAllCaps={isAllCaps}
        placeholder={Onboarding.lbl_BankAccountName}
      />
    </View>
  );
}
