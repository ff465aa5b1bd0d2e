/*
 * Collects the details of a self-managed fund, with its owner above and a declaration and
 * documents below. With an Australian country, typing the name starts a delayed search through the
 * props; the matches come back as superannuationFunds and are listed under the name, and picking
 * one calls getSuperannuationFund. The fund's values are read from the record in the props, while
 * the form keeps the country decision, the focus of the name field and the pending timer.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { RadioIndicator } from '@/components/RadioIndicator';
import { SectionTitle } from '@/components/SectionTitle';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { SmsfAcceptContributions } from '@/core/codes';
import { KeyboardType } from '@/core/helpers/keyboard';
import { StringExt } from '@/core/helpers/StringExt';
import type { FundMatch } from '@/core/state/authorization';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { Navigator } from '@/navigation/navigator';

import { autofill } from './autofill';
import { bindFields, openPicker, type FieldSetProps } from './fieldSet';
import { useForm } from './formFields';
import { FundField, FundOwner } from './FundFields';
import { FundSuggestionList } from './FundSuggestionList';
import { PickedField } from './PickedField';
import { SuperAttachmentsList } from './SuperAttachmentsList';
import { pathFund } from './superannuation';
import { ValidatedTextField } from './ValidatedTextField';

interface SmsfFundFormProps extends FieldSetProps {
  navigator: Navigator;
  /**
   * Puts a loader in place of the list, even if matches of an earlier search are still there.
   */
  isSuperannuationFundsSearching: boolean;
  superannuationFunds: readonly FundMatch[];
  /**
   * Decides both whether the attachments are shown and whether their title is marked as required.
   */
  isAttachmentsListSupported: boolean;
  searchSuperannuationFunds: (text: string) => void;
  resetSuperannuationFunds: () => void;
  getSuperannuationFund: (abn: string, name: string) => void;
}

/**
 * Milliseconds that the typing must rest before a search is sent.
 */
const SEARCH_DELAY = 600;
/**
 * Used twice: a shorter text resets the matches instead of searching, and a shorter name keeps the
 * list closed.
 */
const SHORTEST_SEARCH = 3;

/** A self-managed fund, found by its name or filled in by hand. */
export function SmsfFundForm(props: SmsfFundFormProps) {
  const { fields, editable = false, onChange, isAttachmentsListSupported } = props;
  const { Onboarding } = useScreenTexts();
  // Taken at mount and kept, so the search and the kind of state field stay the same while the
  // form is open.
  const [isAustralia] = useState(() => StringExt.isAustralia(fields.Country));
  const [isNameEdited, setIsNameEdited] = useState(false);
  const form = useForm();
  const bind = bindFields(props);
  const open = openPicker({ navigator: props.navigator, editable, isProtected: false });
  const fund = fields.OtherInfo?.AU_Super_Choice?.Fund;
  // Includes required, so each field that spreads this is marked as required, in contrast to
  // ApraRsaFundForm, where that is set field by field.
  const common = { ...autofill.none, editable, required: true };
  const capitals = { isAllCaps: props.KWMobileAppAutoCapitalise };
  const digits = { keyboardType: KeyboardType.numberPad };

  // A ref, because a handler of a later render must be able to clear the timer that an earlier one
  // set, and neither step needs a render.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this, a search could still start up to 600 ms after the form has gone.
  useEffect(() => () => clearTimeout(timer.current), []);
  const search = (text: string) => {
    // Each change drops the search that waits: "har", "harb" and "harbo" typed quickly ask once,
    // for "harbo".
    clearTimeout(timer.current);
    // The reset runs without delay, so matches of a longer text don't linger. "ha" resets at once,
    // while "har" waits 600 ms and is then searched.
    if (text.length < SHORTEST_SEARCH) props.resetSuperannuationFunds();
    else timer.current = setTimeout(() => props.searchSuperannuationFunds(text), SEARCH_DELAY);
  };
  // Measures the name in the record, not the text of the latest event, so the list follows what
  // the parent has stored. A missing name counts as length 0. Leaving the field closes the list
  // even if there are matches.
  const isListShown = isNameEdited && (fund?.Name?.length ?? 0) >= SHORTEST_SEARCH;

  // Whatever isn't the yes code, a missing fund or answer included, shows as not agreed, so the
  // first press gives yes.
  const isAgreed = fund?.WillSMSFAcceptContributions === SmsfAcceptContributions.yes;
  // Sends the opposite of the stored answer with no error. The box itself holds no state and
  // changes when the record comes back with the new code.
  const toggleAgreement = () =>
    onChange(
      isAgreed ? SmsfAcceptContributions.no : SmsfAcceptContributions.yes,
      'WillSMSFAcceptContributions',
      false,
      pathFund,
    );

  return (
    <View testID="root">
      <FundOwner {...props} />
      <SectionTitle text={Onboarding.ttl_SmSmsf} />
      <Text variant="small" style={styles.introduction}>
        {Onboarding.msg_CurrentSmsf}
      </Text>
      <ValidatedTextField
        {...bind('Name', pathFund)}
        {...common}
        {...capitals}
        testID="FundName"
        hideErrorField={isListShown && props.superannuationFunds.length > 0}
        isMultilined
        placeholder={Onboarding.lbl_FundName}
        onChange={(value, ...rest) => {
          // Passes on the remaining arguments untouched, so the record gets the text whether or
          // not a search follows.
          onChange(value, ...rest);
          // Elsewhere the name is plain text, with neither a search nor a reset.
          if (isAustralia) search(value);
        }}
        onFocus={() => setIsNameEdited(true)}
        onBlur={() => {
          // Drops a search that still waits. One that was already sent isn't stopped here, but its
          // matches stay out of sight while isNameEdited is false.
          clearTimeout(timer.current);
          setIsNameEdited(false);
        }}
      >
        {isListShown && (
          <FundSuggestionList
            isLoading={props.isSuperannuationFundsSearching}
            items={props.superannuationFunds}
            onSelect={(abn, name) => {
              form?.focus('Name');
              // Gets both the ABN and the name of the row, as FundSuggestionList hands them over.
              props.getSuperannuationFund(abn, name);
            }}
          />
        )}
      </ValidatedTextField>
      <FundField {...props} name="ABN" />
      <FundField {...props} name="Address" />
      <FundField {...props} name="Suburb" />
      {isAustralia ? (
        <PickedField
          {...bind('State', pathFund)}
          required
          value={fund?.State ?? ''}
          placeholder={Onboarding.lbl_StateTerritory}
          isDisabled={!editable}
          goTo={() => open('States', 'State', pathFund)}
        />
      ) : (
        <FundField {...props} name="State" />
      )}
      <FundField {...props} name="Postcode" />
      <FundField {...props} name="Phone" />
      <ValidatedTextField
        {...bind('ESA', pathFund)}
        {...common}
        {...capitals}
        placeholder={Onboarding.lbl_Esa}
      />
      <ValidatedTextField
        {...bind('BankAccountName', pathFund)}
        {...common}
        placeholder={Onboarding.lbl_FundBankAccountName}
      />
      <ValidatedTextField
        {...bind('BSB', pathFund)}
        {...common}
        {...digits}
        type="BSB"
        alertMessage={Onboarding.msg_BSB}
        placeholder={Onboarding.lbl_Bsb}
      />
      <ValidatedTextField
        {...bind('AccountNumber', pathFund)}
        {...common}
        {...digits}
        type="AccountNumber"
        alertMessage={Onboarding.msg_AccountNumber}
        placeholder={Onboarding.lbl_AccountNumber}
      />
      <Text variant="small">{Onboarding.str_SmsfTrustee}</Text>
      <Touchable
        testID="trustee-declaration"
        accessibilityRole="checkbox"
        accessibilityLabel={Onboarding.str_SmsfAgree}
        accessibilityState={{ checked: isAgreed, disabled: !editable }}
        disabled={!editable}
        onPress={toggleAgreement}
        style={styles.agreement}
      >
        <RadioIndicator isChecked={isAgreed} />
        <Text variant="small" style={styles.agreementText}>
          {Onboarding.str_SmsfAgree}
        </Text>
      </Touchable>
      <SectionTitle text={Onboarding.lbl_ReqDocumentation} isRequired={isAttachmentsListSupported} />
      <Text variant="small">{Onboarding.msg_RequiredDocumentationSmsf}</Text>
      {isAttachmentsListSupported && <SuperAttachmentsList style={styles.attachments} />}
    </View>
  );
}

const styles = StyleSheet.create({
  introduction: { marginBottom: Space.size1_5x },
  agreement: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: Space.size1_5x,
    paddingVertical: Space.size1_5x,
  },
  agreementText: { flex: 1 },
  attachments: { marginTop: Space.size1_5x },
});
