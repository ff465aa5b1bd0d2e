/*
 * Shows the region in force on the sign-in page and opens a sheet to change it. The sheet reports
 * the index of the pressed option, which is turned back into a region through the same array that
 * made the options. The choice goes to syncAppWithRegion, and the label follows when the store
 * holds the new id.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { ActionSheet, type ActionSheetHandle } from '@/components/ActionSheet';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Region } from '@/core/config';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useLoginTexts } from '@/localisation/t';
import { syncAppWithRegion } from '@/session/actions/regions';

/**
 * The order here is the order in the sheet, and choose relies on it. Cancel is added after the
 * last entry, so a new region needs no other change.
 */
const choices = [
  { region: Region.auProd, label: '🇦🇺 AU / Other' },
  { region: Region.ukProd, label: '🇬🇧 UK 🇪🇺 EU 🇯🇵 JP' },
];

/** The region in force, and the way to another one. The test region is never on offer. */
export function RegionSelector() {
  const t = useLoginTexts();
  const dispatch = useAppDispatch();
  const regionId = useAppSelector((state) => state.appSettingsReducer.regionId);
  const sheet = useRef<ActionSheetHandle>(null);
  const title = t.Login.lbl_CurrentRegion;
  // Undefined for a region that isn't in choices, such as the test region. The selector then shows
  // its title alone, and no option in the sheet has a tick.
  const current = choices.find(({ region }) => region.id === regionId)?.label;

  const choose = (index: number) => {
    const choice = choices[index];
    // With two regions Cancel has index 2, for which choices holds nothing, so cancelling ends
    // here without a dispatch.
    if (choice) {
      void dispatch(syncAppWithRegion(choice.region, true));
    }
  };

  // The accessibility label joins the title and the region, so both are read out as one control.
  // The tick is part of the option's text, as the options are plain strings.
  return (
    <>
      <Touchable
        testID="region-selector"
        accessibilityLabel={current ? `${title}: ${current}` : title}
        onPress={() => sheet.current?.show()}
        style={styles.selector}
      >
        <Text variant="small" style={styles.title}>
          {title}
        </Text>
        {current ? <Text variant="small">{current}</Text> : null}
      </Touchable>
      <ActionSheet
        ref={sheet}
        title={t.Login.ttl_SelectRegion}
        options={[
          ...choices.map(({ region, label }) => (region.id === regionId ? `✓ ${label}` : label)),
          t.Common.btn_Cancel,
        ]}
        cancelButtonIndex={choices.length}
        onPress={choose}
      />
    </>
  );
}

const styles = StyleSheet.create({
  selector: { alignItems: 'center', marginTop: Space.size1x },
  title: { color: Color.blue, textDecorationLine: 'underline' },
});
