/*
 * Lists the languages on offer with the one in force marked, and dispatches changeLanguage for a
 * pick. The list is what the app knows, cut down to what the current company allows.
 */
import { FlatList, StyleSheet, View } from 'react-native';

import { RadioRow } from '@/components/RadioRow';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color } from '@/core/theme';
import { getLanguages } from '@/localisation/languages';
import { changeLanguage } from '@/session/actions/language';
import { getCurrentInstance } from '@/session/selectors';

/** The choice of the app's language; a pick closes the page once the new texts are there. */
export function Languages() {
  const dispatch = useAppDispatch();
  const current = useAppSelector((state) => state.appSettingsReducer.deviceLanguage);
  const offered = useAppSelector((state) => getCurrentInstance(state).languages);
  // A company with no list, or an empty one, restricts nothing. With ['en', 'de'] two rows are
  // left, in the order of getLanguages and not in the company's.
  const languages = getLanguages().filter(({ value }) => !offered?.length || offered.includes(value));
  // A press on the language in force does nothing. The mark depends on current, which is not part
  // of the data, so it goes to the list as extraData. The rows are all drawn in the first pass.
  return (
    <View testID="root" style={styles.root}>
      <FlatList
        data={languages}
        extraData={current}
        initialNumToRender={languages.length}
        keyExtractor={({ value }) => value}
        renderItem={({ item: { label, value } }) => (
          <RadioRow
            testID="language"
            label={label}
            isChecked={value === current}
            onPress={() => value !== current && dispatch(changeLanguage(value))}
          />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({ root: { flex: 1, backgroundColor: Color.white } });
