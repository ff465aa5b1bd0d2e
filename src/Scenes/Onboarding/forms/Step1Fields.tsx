/*
 * Lays out the personal part of an employee's record, from general details over home and postal
 * address to contact, passport and visa. Step1Fields narrows the page's editable flag for each
 * section and draws AddressFields once for each address, told apart by a prefix. There the typed
 * street goes through useAddressSearch to the parent, suggestions come back as props, and a picked
 * one is fetched by its id. The record stays with the parent; what is kept here is passing state
 * such as focus, a waiting search and the last known country.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { SectionTitle } from '@/components/SectionTitle';
import { now, toServer } from '@/core/dates';
import { KeyboardType } from '@/core/helpers/keyboard';
import { StringExt } from '@/core/helpers/StringExt';
import type { AddressSuggestion } from '@/core/state/authorization';
import { l, useScreenTexts } from '@/localisation/l';
import type { Navigator } from '@/navigation/navigator';

import { AddressSuggestions } from './AddressSuggestions';
import { autofill } from './autofill';
import { BlockHeading, OptionalBlock } from './blocks';
import { bindFields, openPicker, type FieldSetProps } from './fieldSet';
import { nameOf } from './fieldStatus';
import { useForm } from './formFields';
import { PickedField } from './PickedField';
import { TaxFileNumberInput } from './TaxFileNumberInput';
import { ValidatedDateField } from './ValidatedDateField';
import { ValidatedTextField } from './ValidatedTextField';

interface Step1FieldsProps extends FieldSetProps {
  navigator: Navigator;
  /** Somebody who works here already looks at their own record. */
  isPersonalDetails?: boolean;
  showAddpostalAddress?: boolean;
  /**
   * The parent owns whether the postal block is open: this asks for the change, and
   * showAddpostalAddress brings the result.
   */
  showAddpostalAddressAction: () => void;
  autofillAddresses?: readonly AddressSuggestion[];
  autofillPostalAddresses?: readonly AddressSuggestion[];
  /**
   * One flag for both addresses, although each has a list of suggestions of its own. AddressFields
   * therefore also looks at the focus before it shows a loader.
   */
  isSearchingAddresses?: boolean;
  searchAddresses?: (text: string, isPostal: boolean) => void;
  /**
   * Isn't told which address it is for, unlike searchAddresses and fetchAddress.
   */
  removeAddresses?: () => void;
  fetchAddress?: (id: string, isPostal: boolean) => void;
  validatePhone?: (phoneNumber: string) => Promise<unknown>;
  isValidatingPhone?: boolean;
  /**
   * This flag and the other canEdit flags count as true when left out. They can narrow editable
   * but not widen it.
   */
  canEditPersonalDetails?: boolean;
  canEditAddressDetails?: boolean;
  canEditContactDetails?: boolean;
  canEditPassportDetails?: boolean;
  canEditVisaDetails?: boolean;
  canEditVisaType?: boolean;
}

/** In the order of the page. */
export const step1Order = [
  'FirstName',
  'FamilyName',
  'Title',
  'Gender',
  'BirthDate',
  'Nationality',
  'TaxFileNumber',
  'Country',
  'Address',
  'Suburb',
  'PostCode',
  'State',
  'PostalCountry',
  'PostalAddress',
  'PostalSuburb',
  'PostalPostCode',
  'PostalState',
  'Mobile',
  'Phone',
  'Email',
  'SecondaryEmail',
  'PassportNumber',
  'PassportCountry',
  'VisaType',
  'VisaNumber',
  'VisaExpiry',
];

/** Whoever begins to work is about as old at least. */
const YOUNGEST_AGE = 15;

/**
 * Milliseconds that the typing must rest before the text is put up for a search.
 */
const SEARCH_DELAY = 300;
const SHORTEST_SEARCH = 3;

/** Asks for suggestions once the typing rests, and the search before has ended. */
function useAddressSearch({ searchAddresses, removeAddresses, isSearchingAddresses }: Step1FieldsProps) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // The text to ask for next, or null. It is state and not a ref, because setting it has to run
  // the effect that sends it. A newer text replaces one that still waits.
  const [wanted, setWanted] = useState<{ text: string; isPostal: boolean } | null>(null);
  // Clears the timer on unmount, so it can't put up a text for fields that are gone.
  useEffect(() => () => clearTimeout(timer.current), []);
  useEffect(() => {
    // While a search runs, the text stays in wanted, and the effect runs again when
    // isSearchingAddresses turns false. If "12 M" is being searched while "12 Ma" and then "12
    // Mai" are put up, just "12 Mai" is sent afterwards.
    if (wanted && !isSearchingAddresses) {
      // Cleared along with the call, so that a later run of the effect, such as at the end of this
      // search, doesn't send the same text again.
      setWanted(null);
      searchAddresses?.(wanted.text, wanted.isPostal);
    }
  }, [wanted, isSearchingAddresses, searchAddresses]);

  // Stops a search at each stage before it is sent, the running timer and the waiting text, and
  // then asks the parent to remove its suggestions. A request that is already under way isn't
  // cancelled here.
  const end = () => {
    clearTimeout(timer.current);
    setWanted(null);
    removeAddresses?.();
  };
  // Both functions are new on each render, so an effect that depended on them would run each time.
  return {
    search(text: string, isPostal: boolean) {
      clearTimeout(timer.current);
      // Spaces count too: "12" ends the search at once, while "12 " with its space is three
      // characters long and waits 300 ms.
      if (text.length < SHORTEST_SEARCH) end();
      else timer.current = setTimeout(() => setWanted({ text, isPostal }), SEARCH_DELAY);
    },
    end,
  };
}

/** The personal part of an employee's record. */
export function Step1Fields(props: Step1FieldsProps) {
  // Without editable the page is locked, while the canEdit flags default to true. A page has to be
  // opened for editing as a whole before a section flag matters.
  const {
    fields,
    onChange,
    navigator,
    editable = false,
    isPersonalDetails = false,
    colorText,
    KWMobileAppAutoCapitalise = false,
    validatePhone,
    isValidatingPhone = false,
    canEditPersonalDetails = true,
    canEditAddressDetails = true,
    canEditContactDetails = true,
    canEditPassportDetails = true,
    canEditVisaDetails = true,
    canEditVisaType = true,
  } = props;
  const { AppCommon, Common, Onboarding, PersonalDetails } = useScreenTexts();

  const bind = bindFields(props);
  // Gets the flag of the whole page. What a section forbids is kept by isDisabled on each picked
  // field, so a new one needs its section's flag there.
  const open = openPicker({ navigator, editable, isProtected: isPersonalDetails });
  const isAllCaps = KWMobileAppAutoCapitalise;
  // This and the next three flags need both the page and the section to allow editing. With
  // editable true and canEditPassportDetails false, the passport fields are locked and the other
  // sections stay as they are.
  const personal = { editable: editable && canEditPersonalDetails };
  const contact = { editable: editable && canEditContactDetails };
  const passport = { editable: editable && canEditPassportDetails };
  // Covers the visa's number and expiry. Its type follows canEditVisaType instead.
  const visa = { editable: editable && canEditVisaDetails };

  // A mobile number belongs to its country. Capitals make no other country of it.
  const country = fields.Country?.toLowerCase() ?? '';
  // Starts with the country of the first render, so opening a record that has a mobile number
  // doesn't clear it.
  const knownCountry = useRef(country);
  useEffect(() => {
    // The effect also runs when onChange is a new function, and this check keeps such a run from
    // clearing the number. "Australia" to "AUSTRALIA" is no change, "Australia" to "New Zealand"
    // is. A missing country counts as empty, so one that is filled in later is a change as well.
    if (knownCountry.current !== country) {
      // Remembered before onChange, so the renders that follow find the same country and clear
      // nothing.
      knownCountry.current = country;
      onChange('', 'Mobile');
    }
  }, [country, onChange]);

  // Returns the promise of the check to the field's onBlur, or undefined if there is nothing to
  // check: no number, or somebody's own record. The number is the one in the record, and the
  // mobile field stays locked while isValidatingPhone is true.
  const checkMobile = () =>
    !isPersonalDetails && fields.Mobile ? validatePhone?.(fields.Mobile) : undefined;

  // Where l is read directly with a fallback, its text may be empty, and another title or label
  // then takes its place. The Email field is read-only whatever the flags say, while
  // SecondaryEmail follows the contact flag.
  return (
    <View testID="root">
      <SectionTitle text={Onboarding.ttl_GeneralInfo} />
      <ValidatedTextField
        {...bind('FirstName')}
        {...personal}
        {...autofill.givenName}
        required
        type="name"
        maxLength={30}
        isAllCaps={isAllCaps}
        placeholder={Common.lbl_FirstName}
      />
      <ValidatedTextField
        {...bind('FamilyName')}
        {...personal}
        {...autofill.familyName}
        required
        type="name"
        maxLength={30}
        isAllCaps={isAllCaps}
        placeholder={Common.lbl_LastName}
      />
      <PickedField
        {...bind('Title')}
        required
        placeholder={Onboarding.lbl_TitleName}
        value={nameOf(fields.Title)}
        isDisabled={!personal.editable}
        goTo={() => open('Titles')}
      />
      <PickedField
        {...bind('Gender')}
        required
        placeholder={AppCommon.ttl_Gender}
        value={nameOf(fields.Gender)}
        isDisabled={!personal.editable}
        goTo={() => open('Gender')}
      />
      <ValidatedDateField
        {...bind('BirthDate')}
        {...personal}
        required
        isFutureAllowed={false}
        startsAt={toServer(now().subtract(YOUNGEST_AGE, 'year'))}
        placeholder={Onboarding.lbl_DateOfBirth}
        alertMessage={AppCommon.msg_RequiredField}
      />
      <PickedField
        {...bind('Nationality')}
        value={nameOf(fields.Nationality)}
        isDisabled={!personal.editable}
        goTo={() => open('Nationalities')}
      />
      <TaxFileNumberInput
        {...bind(TaxFileNumberInput.NAME)}
        isEditable={personal.editable}
        isValidationEnabled={false}
        placeholder={Onboarding.lbl_Tfn}
        hintText={Onboarding.str_TaxIdHint}
      />

      <SectionTitle text={Onboarding.ttl_Address} />
      <BlockHeading text={Onboarding.lbl_PersonalAddress} color={colorText} />
      <AddressFields {...props} prefix="" isEditable={editable && canEditAddressDetails} />
      <OptionalBlock
        testID="postal-address-button"
        label={Onboarding.btn_AddPostAd}
        heading={Onboarding.lbl_PostalAddress}
        colorText={colorText}
        isOpen={props.showAddpostalAddress}
        onToggle={props.showAddpostalAddressAction}
      >
        <AddressFields {...props} prefix="Postal" isEditable={editable && canEditAddressDetails} />
      </OptionalBlock>

      <SectionTitle text={Onboarding.ttl_Contact} />
      <ValidatedTextField
        {...bind('Mobile')}
        editable={contact.editable && !isValidatingPhone}
        required
        trim
        maxLength={20}
        keyboardType={KeyboardType.phonePad}
        placeholder={Onboarding.lbl_Phone2}
        onBlur={checkMobile}
      />
      <ValidatedTextField
        {...bind('Phone')}
        {...contact}
        trim
        maxLength={20}
        keyboardType={KeyboardType.phonePad}
        placeholder={Common.lbl_Phone}
      />
      <ValidatedTextField
        {...bind('Email')}
        required
        trim
        isReadOnly
        type="email"
        keyboardType={KeyboardType.email}
        isAllCaps={isAllCaps}
        placeholder={Onboarding.lbl_Email}
      />
      <ValidatedTextField
        {...bind('SecondaryEmail')}
        {...contact}
        trim
        type="email"
        keyboardType={KeyboardType.email}
        isAllCaps={isAllCaps}
        placeholder={Onboarding.lbl_Email2}
      />

      <SectionTitle text={l.Onboarding.ttl_PassportDetails || Onboarding.ttl_VisaDetails} />
      <ValidatedTextField
        {...bind('PassportNumber')}
        {...passport}
        {...autofill.none}
        maxLength={20}
        isAllCaps={isAllCaps}
        placeholder={Onboarding.lbl_PassportNumber}
        hintText={PersonalDetails.str_HintPassportID}
      />
      <PickedField
        {...bind('PassportCountry')}
        value={fields.PassportCountry ?? ''}
        placeholder={l.Onboarding.lbl_PassportCountry || Onboarding.lbl_Country}
        hintText={PersonalDetails.str_HintPassportCountry}
        isDisabled={!passport.editable}
        goTo={() => open('Countries', 'PassportCountry')}
      />

      {/* Companies without a name for visa types don't keep visas. */}
      {Boolean(l.Onboarding.lbl_VisaType) && (
        <>
          <SectionTitle text={Onboarding.ttl_VisaDetails} />
          <PickedField
            {...bind('VisaType')}
            value={nameOf(fields.VisaType)}
            placeholder={Onboarding.lbl_VisaType}
            isDisabled={!(editable && canEditVisaType)}
            goTo={() => open('VisaTypes')}
          />
          <ValidatedTextField
            {...bind('VisaNumber')}
            {...visa}
            {...autofill.none}
            maxLength={20}
            isAllCaps={isAllCaps}
            placeholder={Onboarding.lbl_VisaNumber}
          />
          <ValidatedDateField
            {...bind('VisaExpiry')}
            {...visa}
            isCleanable
            placeholder={Onboarding.lbl_VisaExpiry}
          />
        </>
      )}
    </View>
  );
}

/**
 * Extends the props of the whole step, because the search, the binding and the picker all read
 * from them.
 */
interface AddressFieldsProps extends Step1FieldsProps {
  /** Of the names of its fields in the record. */
  prefix: '' | 'Postal';
  /**
   * Already joins editable with canEditAddressDetails. It is kept apart from editable, which the
   * picker below still gets on its own.
   */
  isEditable: boolean;
}

/** The home or the postal address, with suggestions while its street is typed. */
function AddressFields({ prefix, isEditable, ...props }: AddressFieldsProps) {
  const { fields, navigator, editable = false, isPersonalDetails = false } = props;
  const { Common, Onboarding } = useScreenTexts();
  // True while the street has the focus. Both the loader and the list depend on it, so a search
  // for one address doesn't show a loader under the other.
  const [isStreetEdited, setIsStreetEdited] = useState(false);
  // Each address has its own timer and waiting text, so typing in one doesn't replace the search
  // that waits in the other.
  const { search, end } = useAddressSearch(props);
  const form = useForm();

  const isPostal = prefix === 'Postal';
  const bind = bindFields(props);
  const open = openPicker({ navigator, editable, isProtected: isPersonalDetails });
  // The home address gets the autofill setting of each kind, the postal one gets autofill.none
  // throughout.
  const fill = (kind: keyof typeof autofill) => (isPostal ? autofill.none : autofill[kind]);
  // Nothing in the postal address is required, while each field of the home address is. The picked
  // fields don't spread this, so they repeat the rule themselves.
  const common = {
    editable: isEditable,
    required: !isPostal,
    isAllCaps: props.KWMobileAppAutoCapitalise,
  };

  // The prefix builds the key: "" reads Country and "Postal" reads PostalCountry. Names in the
  // record have to keep this pattern for both addresses to work.
  const country = fields[`${prefix}Country`] as string | null;
  const suggestions = (isPostal ? props.autofillPostalAddresses : props.autofillAddresses) ?? [];
  // Needs the focus, at least one suggestion and a street that isn't empty. The last condition
  // hides older suggestions as soon as the street is cleared. The same flag hides the field's
  // error, so the list and the error don't show together.
  const isListShown = isStreetEdited && suggestions.length > 0 && Boolean(fields[`${prefix}Address`]);

  // The loader needs an empty list, so suggestions that are already there stay visible during the
  // next search. The country is read on each render: Australia gives a number pad for the postcode
  // and a picked state, another country the default keyboard and a typed state.
  return (
    <>
      <PickedField
        {...bind(`${prefix}Country`)}
        required={!isPostal}
        value={country ?? ''}
        placeholder={Onboarding.lbl_Country}
        isDisabled={!isEditable}
        goTo={() => open('Countries', isPostal ? 'PostalCountry' : undefined)}
      />
      <ValidatedTextField
        {...bind(`${prefix}Address`)}
        {...common}
        {...fill('street')}
        isPostal={isPostal}
        placeholder={Common.lbl_Address}
        hideErrorField={isListShown}
        getAddresses={search}
        removeAddresses={end}
        onFocus={() => setIsStreetEdited(true)}
        onBlur={() => setIsStreetEdited(false)}
      >
        <AddressSuggestions
          fields={suggestions}
          isLoading={isStreetEdited && Boolean(props.isSearchingAddresses) && suggestions.length === 0}
          isHidden={!isListShown}
          onSelect={(id) => {
            // Finds the street by the same prefixed name that it is bound with, so the focus goes
            // to the address the suggestion was picked for.
            form?.focus(`${prefix}Address`);
            // Comes before the fetch, so that neither a running timer nor a waiting text asks for
            // suggestions again after one was picked.
            end();
            // The id alone doesn't say which address it was picked for, so isPostal goes with it.
            props.fetchAddress?.(id, isPostal);
          }}
        />
      </ValidatedTextField>
      <ValidatedTextField
        {...bind(`${prefix}Suburb`)}
        {...common}
        {...fill('suburb')}
        placeholder={Onboarding.lbl_Suburb}
      />
      <ValidatedTextField
        {...bind(`${prefix}PostCode`)}
        {...common}
        {...fill('postCode')}
        trim
        maxLength={10}
        keyboardType={StringExt.isAustralia(country) ? KeyboardType.numberPad : KeyboardType.default}
        placeholder={Onboarding.lbl_Postcode}
      />
      {StringExt.isAustralia(country) ? (
        <PickedField
          {...bind(`${prefix}State`)}
          required={!isPostal}
          value={(fields[`${prefix}State`] as string | null) ?? ''}
          placeholder={Onboarding.lbl_State}
          isDisabled={!isEditable}
          goTo={() => open('States', isPostal ? 'PostalState' : undefined)}
        />
      ) : (
        <ValidatedTextField
          {...bind(`${prefix}State`)}
          {...common}
          {...fill('state')}
          trim
          placeholder={Onboarding.lbl_State}
        />
      )}
    </>
  );
}
