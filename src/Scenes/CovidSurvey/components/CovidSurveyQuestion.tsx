/*
 * Draws one question with its answers as rows to tick. It keeps no state of its own: what is
 * ticked comes in through `chosen`, and a press reports the answer's text through `onToggle`. A
 * tick therefore shows once the parent has passed a new `chosen`.
 */
import { StyleSheet, View } from 'react-native';

import { Checkbox } from '@/components/Checkbox';
import { Text } from '@/components/Text';
import { Touchable } from '@/components/Touchable';
import { Space } from '@/core/theme';

interface CovidSurveyQuestionProps {
  title: string;
  answers: readonly string[];
  chosen: readonly string[];
  isLocked: boolean;
  onToggle: (answer: string) => void;
}

export function CovidSurveyQuestion({
  title,
  answers,
  chosen,
  isLocked,
  onToggle,
}: CovidSurveyQuestionProps) {
  return (
    <View>
      <Text isBold accessibilityRole="header">
        {title}
      </Text>
      {answers.map((answer) => {
        // An answer is known by its text, here and in the row's key, so the texts within one
        // question have to differ.
        const isChecked = chosen.includes(answer);
        return (
          <Touchable
            key={answer}
            accessibilityRole="checkbox"
            accessibilityLabel={answer}
            accessibilityState={{ checked: isChecked, disabled: isLocked }}
            disabled={isLocked}
            onPress={() => onToggle(answer)}
          >
            <View style={styles.row}>
              <Checkbox type={Checkbox.type.android} isChecked={isChecked} />
              <Text style={styles.answer}>{answer}</Text>
            </View>
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Space.size1_5x },
  answer: { flex: 1 },
});
