/*
 * Draws the owner's name and tax file number, and single fields of the fund such as its ABN,
 * address or phone. FundField looks up its name in a table of settings and spreads the match over
 * a text field that is bound to the fund's path in the record. FundOwner binds the tax file number
 * without that path.
 */
import { SectionTitle } from '@/components/SectionTitle';
import { KeyboardType } from '@/core/helpers/keyboard';
import { useScreenTexts } from '@/localisation/l';

import { autofill } from './autofill';
import { bindFields, type FieldSetProps } from './fieldSet';
import { pathFund } from './superannuation';
import { TaxFileNumberInput } from './TaxFileNumberInput';
import { ValidatedTextField, type ValidatedTextFieldProps } from './ValidatedTextField';

/*
 * Fields that regulated and self-managed funds share.
 */

export function FundOwner(props: FieldSetProps) {
  // The full name is joined for display and is read-only. A missing part counts as empty, but the
  // space between the two stays.
  const { fields, editable } = props;
  const { Common, Onboarding } = useScreenTexts();
  return (
    <>
      <SectionTitle text={Onboarding.ttl_YourDetails} />
      <ValidatedTextField
        name="FullName"
        isReadOnly
        value={`${fields.FirstName ?? ''} ${fields.FamilyName ?? ''}`}
        placeholder={Common.lbl_Name}
      />
      <TaxFileNumberInput
        {...bindFields(props)(TaxFileNumberInput.NAME)}
        required
        isEditable={editable}
        placeholder={Onboarding.lbl_Tfn}
        hintText={Onboarding.str_HintTfn}
      />
    </>
  );
}

/**
 * These names are the keys of kinds as well, so a new one doesn't compile until it has an entry
 * there.
 */
type Shared = 'ABN' | 'Address' | 'Suburb' | 'State' | 'Postcode' | 'Phone';

interface FundFieldProps extends FieldSetProps {
  name: Shared;
  required?: boolean;
}

/**
 * A field is required unless the caller says otherwise, as ApraRsaFundForm does for Phone. The
 * remaining props still form a whole field set for bindFields.
 */
export function FundField({ name, required = true, ...props }: FundFieldProps) {
  const { Onboarding } = useScreenTexts();
  const digits = { keyboardType: KeyboardType.numberPad };
  // Built on each render, since the placeholders and messages come from the hook's texts.
  const kinds: Record<Shared, Partial<ValidatedTextFieldProps>> = {
    ABN: { ...digits, type: 'ABN', placeholder: Onboarding.lbl_FundABN, alertMessage: Onboarding.msg_ABN },
    Address: { isMultilined: true, placeholder: Onboarding.lbl_FundAddress },
    Suburb: { placeholder: Onboarding.lbl_SuburbTown },
    State: { trim: true, placeholder: Onboarding.lbl_StateTerritory },
    Postcode: {
      ...digits,
      type: 'PostCode',
      placeholder: Onboarding.lbl_Postcode,
      alertMessage: Onboarding.msg_PostCode,
    },
    Phone: {
      type: 'FundPhone',
      shouldValidateOnBlur: true,
      maxLength: 10,
      keyboardType: KeyboardType.phonePad,
      placeholder: Onboarding.lbl_FundPhone,
      alertMessage: Onboarding.msg_FundPhone,
    },
  };
  // The entry of kinds is spread last, so a setting in it wins over the shared ones.
  return (
    <ValidatedTextField
      {...bindFields(props)(name, pathFund)}
      {...autofill.none}
      editable={props.editable}
      isAllCaps={props.KWMobileAppAutoCapitalise}
      required={required}
      {...kinds[name]}
    />
  );
}
