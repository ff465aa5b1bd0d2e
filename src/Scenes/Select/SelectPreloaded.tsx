/*
 * Shows choices that the opener supplies, with a loader while the opener says they are loading.
 * Nothing is fetched or kept here. A press hands the whole option back through takeChoice, so the
 * opener gets the same object it passed in.
 */
import { memo } from 'react';
import { FlatList, StyleSheet } from 'react-native';

import { LoadingContainer } from '@/components/LoadingContainer';
import { NoResultsText } from '@/components/NoResultsText';
import { RadioRow } from '@/components/RadioRow';
import { useVisit } from '@/core/hooks';
import { Color } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';

export interface SelectOption {
  /**
   * The list key is this as text, so 1 and '1' would clash in one list. The check against
   * selectedId is strict, and there 1 does not match '1'.
   */
  id: number | string;
  label: string;
  /**
   * Checks the row whatever selectedId says, so more than one row can be checked.
   */
  isSelected?: boolean;
  /**
   * Just an explicit false disables the row; left out, it can be pressed.
   */
  isEnabled?: boolean;
  testID?: string;
  accessibilityLabel?: string;
}

export interface SelectPreloadedProps {
  data?: readonly SelectOption[];
  /**
   * Passed to the list as extraData too, because it is not part of data.
   */
  selectedId?: SelectOption['id'];
  isLoading?: boolean;
  onMount?: () => void;
  onSelect?: (option: SelectOption) => void;
}

/** Shows the choices it is given, and hands one back to the page that opened it. */
export const SelectPreloaded = memo(function SelectPreloaded({
  data = [],
  selectedId,
  isLoading = false,
  onMount,
  onSelect,
  navigator,
  route,
}: SelectPreloadedProps & ScreenProps) {
  const takeChoice = useOneChoice({ navigator, route });

  useVisit(() => onMount?.());

  return (
    <LoadingContainer isLoading={isLoading} style={styles.page}>
      <FlatList
        data={data}
        extraData={selectedId}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={<NoResultsText />}
        renderItem={({ item }) => (
          <RadioRow
            label={item.label}
            isChecked={Boolean(item.isSelected) || item.id === selectedId}
            isEnabled={item.isEnabled !== false}
            testID={item.testID}
            accessibilityLabel={item.accessibilityLabel}
            // The row shows the touch before the page below redraws with the choice.
            onPress={() => takeChoice(() => onSelect?.(item), true)}
          />
        )}
      />
    </LoadingContainer>
  );
});

const styles = StyleSheet.create({ page: { backgroundColor: Color.white } });
