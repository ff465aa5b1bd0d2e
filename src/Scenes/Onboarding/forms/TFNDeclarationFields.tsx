/*
 * Lays out the tax file number declaration as one long form. Questions with fixed answers are
 * picked on a separate options page, while names, birth date and e-mail are entered in place. What
 * is shown comes from fields, and edits are reported through the props that bindFields makes for
 * each input. The answer to the first question also decides whether the number input is there at
 * all. Numbering in front of the headings and questions is stripped before they are shown.
 */
import { Keyboard, StyleSheet, View } from 'react-native';

import { SectionTitle } from '@/components/SectionTitle';
import { Text } from '@/components/Text';
import { KeyboardType } from '@/core/helpers/keyboard';
import { Color, Space } from '@/core/theme';
import { l, useScreenTexts } from '@/localisation/l';
import type { Navigator } from '@/navigation/navigator';
import { _navPages } from '@/navigation/pages';

import { autofill } from './autofill';
import {
  declarationPath,
  fieldNames,
  fixNumberedString,
  getQuestion,
  hasTaxFileNumber,
  showAnswer,
  type Question,
} from './declaration';
import { bindFields, type FieldSetProps } from './fieldSet';
import { PickedField } from './PickedField';
import { TaxFileNumberInput } from './TaxFileNumberInput';
import { ValidatedDateField } from './ValidatedDateField';
import { ValidatedTextField } from './ValidatedTextField';

interface TFNDeclarationFieldsProps extends FieldSetProps {
  navigator: Navigator;
}

/** What an Australian employer passes on to the tax office. */
export function TFNDeclarationFields(props: TFNDeclarationFieldsProps) {
  // Locked unless the owner says otherwise; the default also reaches the number, the date and the
  // text fields, as each gets this value explicitly.
  const { fields, editable = false, navigator } = props;
  const texts = useScreenTexts();
  const { AppCommon, Onboarding } = texts;
  // May be undefined before anything is answered. The helpers that read it accept that: answers
  // then show as empty and the number input stays away.
  const declaration = fields.OtherInfo?.AU_TFN_Dec;
  const bind = bindFields(props);
  // Shared by the name fields and spread before their own props, so a field can still override it:
  // OtherGivenNames sets type to an empty string and thereby skips the format check. The const
  // assertion keeps "name" a literal, as the type prop demands.
  const name = { editable, isAllCaps: props.KWMobileAppAutoCapitalise, type: 'name' } as const;

  // A question goes by two names. Its stored name is used for binding, its own key for the answer
  // texts and the options page: choice6 is bound as Basis, but looked up and opened as choice6.
  const answer = (question: Question) => ({
    ...bind(fieldNames[question], declarationPath),
    required: true,
    valueCanBeMoreThanLine: true,
    value: showAnswer(question, declaration, texts),
    // A locked question still receives taps, so the check has to be made here. Nothing is stored
    // by this call; it only tells the options page which question to show.
    goTo: () => {
      if (!editable) return;
      Keyboard.dismiss();
      navigator.push({ ..._navPages.TFNOptions, field: question });
    },
  });

  // The tax file number, family name, first name and birth date are bound without a path, because
  // they lie at the top of the record; the other fields pass declarationPath. Dropping or adding a
  // path would aim a field at a different place. The fields stand in the same sequence as
  // declarationOrder, so a field moved here should be moved there too.
  return (
    <View testID="root">
      <SectionTitle text={Onboarding.lbl_TfnDeclaration} />
      <PickedField {...answer('TFNOption')} question={getQuestion('TFNOption', texts)} />
      {hasTaxFileNumber(declaration) && (
        <TaxFileNumberInput {...bind(TaxFileNumberInput.NAME)} required isEditable={editable} />
      )}

      <SectionTitle text={fixNumberedString(Onboarding.ttl_WhatIsYourName)} />
      <PickedField {...answer('TitleOption')} placeholder={Onboarding.lbl_TitleName} />
      <ValidatedTextField
        {...bind('FamilyName')}
        {...name}
        {...autofill.familyName}
        required
        placeholder={Onboarding.lbl_SurnameOrFamilyName}
      />
      <ValidatedTextField
        {...bind('FirstName')}
        {...name}
        {...autofill.givenName}
        required
        placeholder={Onboarding.lbl_FirstGivenName}
      />
      <ValidatedTextField
        {...bind('OtherGivenNames', declarationPath)}
        {...name}
        type=""
        placeholder={Onboarding.lbl_OtherGivenNames}
      />
      <ValidatedTextField
        {...bind('PreviousSurname', declarationPath)}
        {...name}
        placeholder={fixNumberedString(Onboarding.lbl_PreviousFamilyName)}
        hintText={Onboarding.str_PreviousFamilyDescription}
      />

      <SectionTitle text={fixNumberedString(Onboarding.ttl_WhatIsYourDateBirth)} />
      <ValidatedDateField
        {...bind('BirthDate')}
        required
        editable={editable}
        isFutureAllowed={false}
        placeholder={Onboarding.lbl_DateOfBirth}
        alertMessage={AppCommon.msg_RequiredField}
      />

      {Boolean(l.Onboarding.msg_OnboaringPrimaryEmail) && (
        <SectionTitle text={Onboarding.msg_OnboaringPrimaryEmail} />
      )}
      <ValidatedTextField
        {...bind('TFNEmail', declarationPath)}
        required
        trim
        type="email"
        editable={editable}
        isAllCaps={name.isAllCaps}
        keyboardType={KeyboardType.email}
        placeholder={l.Onboarding.lbl_PrimaryEmailForTFN || Onboarding.lbl_Email}
      />

      <View style={styles.questions}>
        {(['choice6', 'choice7', 'choice8', 'choice9a'] as const).map((question) => (
          <PickedField key={question} {...answer(question)} question={getQuestion(question, texts)} />
        ))}
      </View>
      <Text variant="small">{Onboarding.msg_DeclareAboutCorrectInformation}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  questions: {
    marginTop: Space.size2x,
    paddingTop: Space.size2x,
    borderTopWidth: Space.size0_5x,
    borderTopColor: Color.lightestGrey,
  },
});
