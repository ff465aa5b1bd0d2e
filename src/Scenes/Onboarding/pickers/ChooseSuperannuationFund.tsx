/*
 * Shows the kinds of super fund as radio rows and stores the one picked in the employee record. A
 * row is known by its position: its index plus one is the number that is compared with the stored
 * kind, logged and written. Each press goes through takeChoice, which is handed the work as a
 * callback, so the log entry and both dispatches happen as one choice.
 */
import { ScrollView, StyleSheet } from 'react-native';

import { RadioRow } from '@/components/RadioRow';
import { Text } from '@/components/Text';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { SuperAccountType, SuperFund } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';
import { onChange } from '@/session/employeeRecord/actions/details';
import { resetSuperannuationFund } from '@/session/employeeRecord/actions/lookups';

import { getFundKinds, pathChoice } from '../forms/superannuation';

/**
 * Translates a kind into the account type for the analytics event alone; what is stored is the
 * number itself. choose reads this with a non-null assertion, so each kind that getFundKinds
 * offers needs an entry here.
 */
const accountTypes: Record<number, SuperAccountType> = {
  [SuperFund.apraRsa]: SuperAccountType.apraRsa,
  [SuperFund.smsf]: SuperAccountType.smsf,
  [SuperFund.employerNominated]: SuperAccountType.employerNominated,
};

/** The kind of fund. Another kind begins with a blank one. */
export const ChooseSuperannuationFund = withAnalytics(function ChooseSuperannuationFund({
  navigator,
  route,
  analytics,
}: ScreenProps & WithAnalytics) {
  const texts = useScreenTexts();
  const { Onboarding } = texts;
  const dispatch = useAppDispatch();
  const takeChoice = useOneChoice({ navigator, route });
  // Undefined while either parent object is missing, and then no row is checked, because the rows
  // count from 1.
  const chosen = useAppSelector(
    (state) => state.authorizationReducer.fields.OtherInfo?.AU_Super_Choice?.SuperfundOption,
  );

  const choose = (kind: number) => {
    analytics.log(analytics.events.onboardingSuperSelected, { accountType: accountTypes[kind]! });
    dispatch(onChange(kind, 'SuperfundOption', false, pathChoice));
    dispatch(resetSuperannuationFund());
  };

  // The order of getFundKinds carries meaning: the third label has index 2, so it stores 3 and is
  // checked when chosen is 3. Reordering the labels would change what gets saved.
  return (
    <ScrollView style={styles.page}>
      <Text style={styles.text}>{Onboarding.lbl_ChoiceSuperannuationFund}</Text>
      {getFundKinds(texts).map((label, index) => (
        <RadioRow
          key={index}
          testID="picker-row"
          label={label}
          isChecked={chosen === index + 1}
          onPress={() => takeChoice(() => choose(index + 1))}
        />
      ))}
      <Text variant="small" color={Color.darkGrey} style={styles.text}>
        {Onboarding.str_ChoiceSuperannuationFundHint}
      </Text>
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: Color.white },
  text: { padding: Space.size2x },
});
