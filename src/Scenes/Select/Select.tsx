/*
 * Shows a list of named choices with the current one checked. The list is fetched on the visit,
 * with a loader until it arrives. A press goes through takeChoice, which knows this page's route,
 * to the opener's onSelect. A failed fetch is reported and closes the page.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';

import { LoadingContainer } from '@/components/LoadingContainer';
import { NoResultsText } from '@/components/NoResultsText';
import { RadioRow } from '@/components/RadioRow';
import { CrashReporter } from '@/core/crashReporter';
import { useVisit } from '@/core/hooks';
import { Color } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';

export interface SelectItem {
  guidKey: string;
  name: string;
}

export interface SelectProps {
  getList: () => Promise<SelectItem[]>;
  onSelect: (guidKey: string, name: string) => void;
  selectedItemGuidKey?: string;
}

/** Loads its choices when it opens, and hands one back to the page that opened it. */
export function Select({
  getList,
  onSelect,
  selectedItemGuidKey = '',
  navigator,
  route,
}: SelectProps & ScreenProps) {
  // Undefined means still loading; an empty array counts as loaded and shows the text for no
  // results.
  const [list, setList] = useState<SelectItem[]>();
  const takeChoice = useOneChoice({ navigator, route });

  useVisit(() => {
    // The cleanup below turns this false, so a late answer neither sets state nor closes a page
    // that has already been left.
    let isOpen = true;
    getList().then(
      (loaded) => {
        if (isOpen) setList(loaded);
      },
      (error) => {
        // Reported even when the page is gone; just the closing depends on isOpen.
        CrashReporter.notifyDefect(error);
        // Without a list there is nothing to do here.
        if (isOpen) navigator.popPage(route);
      },
    );
    return () => {
      isOpen = false;
    };
  });

  return (
    <LoadingContainer isLoading={!list} style={styles.page}>
      <FlatList
        data={list}
        keyExtractor={({ guidKey }) => guidKey}
        ListEmptyComponent={<NoResultsText />}
        renderItem={({ item: { guidKey, name } }) => (
          <RadioRow
            label={name}
            isChecked={guidKey === selectedItemGuidKey}
            onPress={() => takeChoice(() => onSelect(guidKey, name))}
          />
        )}
      />
    </LoadingContainer>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: Color.white } });
