/*
 * Shows which kind of super fund is chosen and, below it, the form for that kind. The choice is
 * made on another page, which the picked field opens; the result is read back from the record in
 * fields. With no choice, or a kind that has no form here, only the picked field is drawn.
 */
import { Keyboard, View } from 'react-native';

import { SectionTitle } from '@/components/SectionTitle';
import { SuperFund } from '@/core/codes';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';

import { ApraRsaFundForm } from './ApraRsaFundForm';
import { bindFields } from './fieldSet';
import { PickedField } from './PickedField';
import { SmsfFundForm } from './SmsfFundForm';
import { getFundKinds, pathChoice } from './superannuation';

/**
 * Derived from the two forms, so that all props can be spread into either and a change in their
 * needs shows up here as a type error.
 */
type SuperannuationChoiceFieldsProps = React.ComponentProps<typeof SmsfFundForm> &
  Pick<React.ComponentProps<typeof ApraRsaFundForm>, 'isUSIAutofillSuccessful' | 'getFundByUSI'> & {
    resetUSIAutofillSuccessful: () => void;
  };

/** The kind of fund, and the form that it asks for. */
export function SuperannuationChoiceFields(props: SuperannuationChoiceFieldsProps) {
  const { fields, navigator } = props;
  const texts = useScreenTexts();
  const { Onboarding } = texts;
  // Kinds count from 1 and the list of texts from 0: a stored 2 shows the entry at index 1. Null
  // means that nothing is chosen yet and shows an empty value.
  const kind = fields.OtherInfo?.AU_Super_Choice?.SuperfundOption ?? null;
  return (
    <View testID="root">
      <SectionTitle text={Onboarding.ttl_ChoiceOfSuperannuation} />
      <PickedField
        {...bindFields(props)('SuperfundOption', pathChoice)}
        required
        valueCanBeMoreThanLine
        question={Onboarding.lbl_ChoiceSuperannuationFund}
        value={kind === null ? '' : getFundKinds(texts)[kind - 1]}
        goTo={() => {
          // The keyboard would otherwise stay up from a text field of the form below while the
          // next page opens.
          Keyboard.dismiss();
          navigator.push({ ..._navPages.ChooseSuperannuationFund });
        }}
      />
      {kind === SuperFund.apraRsa && (
        <ApraRsaFundForm {...props} onUnmount={props.resetUSIAutofillSuccessful} />
      )}
      {kind === SuperFund.smsf && <SmsfFundForm {...props} />}
    </View>
  );
}
