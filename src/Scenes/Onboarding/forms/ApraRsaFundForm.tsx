/*
 * Shows the fields of a fund that is identified by its USI, between the owner's details and the
 * member's account. With an Australian country, leaving the USI field starts a lookup through
 * getFundByUSI, and the fund's name and address fields appear, locked, as the record gains values
 * for them. With another country the same fields are there from the start, to be filled in by
 * hand. The fund itself is read from the record in the props.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { SectionTitle } from '@/components/SectionTitle';
import { Text } from '@/components/Text';
import { StringExt } from '@/core/helpers/StringExt';
import { useVisit } from '@/core/hooks';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';

import { autofill } from './autofill';
import { bindFields, type FieldSetProps } from './fieldSet';
import { FundField, FundOwner } from './FundFields';
import { pathFund } from './superannuation';
import { ValidatedTextField } from './ValidatedTextField';

interface ApraRsaFundFormProps extends FieldSetProps {
  /** Unset until a fund was looked up by its USI. */
  isUSIAutofillSuccessful?: boolean;
  getFundByUSI: () => Promise<unknown>;
  onUnmount: () => void;
}

const foundFields = ['ABN', 'Address', 'Suburb', 'State', 'Postcode'] as const;

/** A regulated fund. In Australia its USI says all about it, elsewhere the person does. */
export function ApraRsaFundForm(props: ApraRsaFundFormProps) {
  const { fields, editable, isUSIAutofillSuccessful, getFundByUSI, onUnmount } = props;
  const { Onboarding } = useScreenTexts();
  // Fixed when the form mounts: a later change of fields.Country doesn't switch it between lookup
  // and entry by hand.
  const [isAustralia] = useState(() => StringExt.isAustralia(fields.Country));
  // Holds back the error of a failed lookup while the USI is being typed. That error needs
  // isUSIAutofillSuccessful to be exactly false, so none shows while it is still undefined.
  const [isUSIFocused, setIsUSIFocused] = useState(false);
  const bind = bindFields(props);
  const fund = fields.OtherInfo?.AU_Super_Choice?.Fund;
  const common = { ...autofill.none, editable, isAllCaps: props.KWMobileAppAutoCapitalise };

  useVisit(() => onUnmount);

  /** The USI of the fund that is shown: asking for it again could only lose it. */
  const foundUSI = useRef(fund?.USI);
  const lookUp = async () => {
    // Both must hold to skip the lookup: the fund has a name, and its USI is the one last asked
    // for. Without a name, leaving the field asks again even for an unchanged USI, so a lookup
    // that found nothing can be repeated.
    if (fund?.Name && foundUSI.current === fund.USI) return;
    // Noted before the wait, so leaving the field again with the same USI, while the name of the
    // earlier fund is still shown, doesn't ask twice.
    foundUSI.current = fund?.USI;
    await getFundByUSI();
  };

  // In Australia a field shows once the fund has a value for it: with an ABN but an empty Suburb,
  // the ABN shows and the Suburb doesn't.
  const isShown = (name: (typeof foundFields)[number] | 'Name') => !isAustralia || Boolean(fund?.[name]);

  return (
    <View testID="root">
      <FundOwner {...props} />
      <SectionTitle text={Onboarding.ttl_NominatingArpa} />
      <Text variant="small" style={styles.introduction}>
        {Onboarding.msg_CurrentArpaDetails}
      </Text>
      <ValidatedTextField
        {...bind('USI', pathFund)}
        {...common}
        required
        isError={isUSIAutofillSuccessful === false && !isUSIFocused}
        alertMessage={Onboarding.msg_IncorrectUSI}
        placeholder={Onboarding.lbl_UniqueSuperannuationIdentifier}
        onFocus={() => setIsUSIFocused(true)}
        onBlur={() => {
          setIsUSIFocused(false);
          return isAustralia ? lookUp() : undefined;
        }}
      />
      {isShown('Name') && (
        <ValidatedTextField
          {...bind('Name', pathFund)}
          {...common}
          required
          isMultilined
          isReadOnly={isAustralia}
          placeholder={Onboarding.lbl_FundName}
        />
      )}
      {foundFields.filter(isShown).map((name) => (
        <FundField key={name} {...props} name={name} editable={editable && !isAustralia} />
      ))}
      <FundField {...props} name="Phone" required={false} />
      <ValidatedTextField
        {...bind('AccountMemberId', pathFund)}
        {...common}
        placeholder={Onboarding.lbl_MemberNumber}
      />
      <ValidatedTextField
        {...bind('AccountName', pathFund)}
        {...common}
        placeholder={Onboarding.lbl_AccountName}
      />
      <SectionTitle text={Onboarding.lbl_ReqDocumentation} />
      <Text variant="small">{Onboarding.str_RequiredDocumentationArpa}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ introduction: { marginBottom: Space.size1_5x } });
