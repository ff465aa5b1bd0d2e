/*
 * Shows the answers to one question of the tax declaration and stores the chosen one. The route's
 * field picks the question, and from it come the title, the answers and the name of the record's
 * field, so one component serves all the questions. The value is read from and written to the same
 * field, which is why a stored answer comes back as the checked row.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { RadioRow } from '@/components/RadioRow';
import { Text } from '@/components/Text';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';
import { useOneChoice } from '@/navigation/useOneChoice';
import { onChange } from '@/session/employeeRecord/actions/details';

import { declarationPath, fieldNames, getAnswers, getQuestion, type Question } from '../forms/declaration';

/** Answers one question of the tax declaration; `field` of the route says which. */
export function TFNOptions({ navigator, route }: ScreenProps) {
  const texts = useScreenTexts();
  const dispatch = useAppDispatch();
  const takeChoice = useOneChoice({ navigator, route });
  // The cast isn't checked at run time: whoever opens this page has to pass a field that is a key
  // of fieldNames.
  const question = route.field as Question;
  const name = fieldNames[question];
  // Undefined until the declaration exists in the record, which leaves the rows unchecked unless
  // an answer's value is itself undefined.
  const stored = useAppSelector(
    ({ authorizationReducer }) => authorizationReducer.fields.OtherInfo?.AU_TFN_Dec?.[name],
  );
  // A question may have an empty title; the heading is then left out, so that its padding takes no
  // room.
  const title = getQuestion(question, texts);
  return (
    <ScrollView style={styles.page}>
      {title !== '' && <Text style={styles.title}>{title}</Text>}
      {getAnswers(question, texts).map(({ text, value, hint }) => (
        <View key={value}>
          <RadioRow
            testID="picker-row"
            label={text}
            isChecked={value === stored}
            onPress={() => takeChoice(() => dispatch(onChange(value, name, false, declarationPath)))}
          />
          {hint !== undefined && (
            <Text variant="small" color={Color.darkGrey} style={styles.hint}>
              {hint}
            </Text>
          )}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: Color.white },
  title: { padding: Space.size2x },
  hint: { paddingHorizontal: Space.size2x, paddingVertical: Space.size1x },
});
