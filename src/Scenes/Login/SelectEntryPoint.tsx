/*
 * Asks whether to go on to the account or to the onboarding, and reports the choice to its owner.
 * The pick is kept locally and handed over when Next is pressed; the page itself neither navigates
 * nor stores anything.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { LogoHeader } from '@/components/LogoHeader';
import { RadioRow } from '@/components/RadioRow';
import { Text } from '@/components/Text';
import { AppEntryPoint } from '@/core/codes';
import { Color, Space } from '@/core/theme';
import { useLoginTexts } from '@/localisation/t';

export interface SelectEntryPointProps {
  /**
   * Called on Next and not on each tap, so somebody can change their mind before it. The result is
   * not used.
   */
  onSelect: (entryPoint: AppEntryPoint) => unknown;
  onPressBack: () => void;
}

/** For somebody who works here already and has another onboarding open. */
export function SelectEntryPoint({ onSelect, onPressBack }: SelectEntryPointProps) {
  const t = useLoginTexts();
  // Null means that nothing has been picked: neither option is suggested, and Next stays disabled
  // until a row is pressed.
  const [choice, setChoice] = useState<AppEntryPoint | null>(null);
  const options = [
    { entryPoint: AppEntryPoint.login, label: t.LoginOptions.lbl_Login },
    { entryPoint: AppEntryPoint.onboarding, label: t.LoginOptions.lbl_Onboarding },
  ];

  // Next tests the choice by its truth, so an entry point whose value was 0 or empty would count
  // as no choice. The second test, in onPress, also narrows the type for onSelect.
  return (
    <View style={styles.page}>
      <LogoHeader navigatorStepBack={onPressBack} />
      <Text variant="title" style={styles.title}>
        {t.LoginOptions.ttl_ProceedToAccount}
      </Text>
      <View style={styles.options} accessibilityRole="radiogroup">
        {options.map(({ entryPoint, label }) => (
          <RadioRow
            key={entryPoint}
            label={label}
            isChecked={choice === entryPoint}
            onPress={() => setChoice(entryPoint)}
          />
        ))}
      </View>
      <Button
        text={t.Common.btn_Next}
        isDisabled={!choice}
        onPress={() => choice && onSelect(choice)}
        style={styles.button}
      />
    </View>
  );
}

/**
 * The options take up the free height, which keeps Next at the bottom edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  title: { textAlign: 'center', marginTop: Space.size3x },
  options: { flex: 1, paddingTop: Space.size3x },
  button: { margin: Space.size2x },
});
