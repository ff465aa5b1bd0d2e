/*
 * Shows names in a list sectioned by the alphabet, narrowed by a search text that the parent owns.
 * The names are first grouped into sections, and the filter then works on those sections rather
 * than on the raw names. Nothing is stored here: a press only reports the name through onPick, and
 * the parent decides what to write.
 */
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';

import { AlphabetSectionList } from '@/components/AlphabetSectionList';
import { LoadingContainer } from '@/components/LoadingContainer';
import { NoResultsText } from '@/components/NoResultsText';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { AlphabetListExt } from '@/core/helpers/AlphabetListExt';
import { Color, Space } from '@/core/theme';

interface LetterPickerProps {
  /** Absent while they are on their way. */
  names: readonly string[] | undefined;
  /** What is typed into the bar's search field. */
  filter?: string;
  /**
   * Kept apart from the loading state: that one follows from absent names, while this is for a
   * parent still busy with a choice already made.
   */
  isWaiting?: boolean;
  onPick: (name: string) => void;
}

/** A long list of names, by their first letters. */
export function LetterPicker({ names, filter = '', isWaiting, onPick }: LetterPickerProps) {
  // Grouping depends on the names only, so typing in the search field doesn't group a long list
  // again. Parents should keep the array's identity stable between renders for this to help.
  const sections = useMemo(() => AlphabetListExt.getTemplate(names ?? []), [names]);
  const shown = useMemo(
    () => (filter ? AlphabetListExt.filter(filter, sections) : sections),
    [filter, sections],
  );
  // The name serves as the row's key as well as its label, so names have to be unique within the
  // list.
  return (
    <LoadingContainer isLoading={!names} isWaiting={isWaiting} style={styles.page}>
      <AlphabetSectionList
        data={shown}
        keyExtractor={(name) => name}
        ListEmptyComponent={<NoResultsText />}
        SectionSeparatorComponent={null}
        ItemSeparatorComponent={null}
        renderItem={({ item: name }) => (
          <Touchable
            testID="picker-row"
            accessibilityLabel={name}
            onPress={() => onPick(name)}
            style={styles.row}
          >
            <Text color={Color.darkGrey}>{name}</Text>
          </Touchable>
        )}
      />
    </LoadingContainer>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: Color.white },
  row: {
    minHeight: Space.size6x,
    paddingHorizontal: Space.size2x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Color.lightGrey,
  },
});
