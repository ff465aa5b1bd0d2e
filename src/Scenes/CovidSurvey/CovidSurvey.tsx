/*
 * Shows the health questions, sends the answers and then puts the result where the button was. The
 * answers and the time of sending live in the component, while the store tells whether the survey
 * was accepted or failed. Acceptance locks the questions and scrolls to the result; failure opens
 * a warning, and dismissing it resets the store but keeps the answers, so the person can send them
 * again. Leaving the page resets the store too.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useThemeColors } from '@/components/theme';
import type { CovidSurveyAction } from '@/core/codes';
import { InteractionExt } from '@/core/helpers/InteractionExt';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import type { ScreenProps } from '@/navigation/screenProps';

import { resetSurvey, submitSurvey } from './actions';
import { canStartWork, isComplete, noAnswers, toggleAnswer, toSurvey } from './answers';
import { CovidSurveyQuestion } from './components/CovidSurveyQuestion';
import { CovidSurveyResultView } from './components/CovidSurveyResultView';
import { covidSurveyTexts as texts } from './texts';

/** Asks about symptoms before work, and says at once whether the person may start. */
export function CovidSurvey({ route }: ScreenProps<{ action: CovidSurveyAction }>) {
  const dispatch = useAppDispatch();
  const { colors } = useThemeColors();
  const { hasSubmittedSurvey, hasSurveyError } = useAppSelector((state) => state.covidSurveyReducer);
  const [survey, setSurvey] = useState(noAnswers);
  // `Date.now` is passed uncalled, so React runs it once for the first render. `submit` replaces
  // the value before a result can appear.
  const [timestamp, setTimestamp] = useState(Date.now);
  const page = useRef<ScrollView>(null);
  // Kept in a ref because a new position needs no render; only the scroll after sending reads it.
  const resultTop = useRef(0);

  // The effect does nothing but return its cleanup, which runs when the page goes. Without it the
  // next visit would begin with the outcome of this one.
  useEffect(() => () => void dispatch(resetSurvey()), [dispatch]);

  useEffect(() => {
    if (hasSubmittedSurvey) {
      // The page may have gone by the time the delay ends, hence the optional call.
      void InteractionExt.delay().then(() => page.current?.scrollTo({ y: resultTop.current }));
    }
  }, [hasSubmittedSurvey]);

  const submit = () => {
    // The clock is read once, so the time beside the result is the very one that was sent.
    const sentAt = Date.now();
    setTimestamp(sentAt);
    // The page must be opened with an `action` in its route data; without data this line throws.
    return dispatch(submitSurvey(route.data!.action, toSurvey(survey), sentAt));
  };
  // Clears `hasSurveyError`, which is what keeps the warning open.
  const dismissWarning = () => dispatch(resetSurvey());

  // The result is worked out from the answers on the page, not from the service's reply. The
  // questions are therefore locked once sent, or a later tick would change the result without a
  // new survey. Question titles serve as keys and must differ from each other.
  return (
    <>
      <ScrollView ref={page} style={styles.page} contentContainerStyle={styles.content}>
        <Text isBold accessibilityRole="header" style={styles.centred}>
          {texts.subtitle}
        </Text>
        <Text>{texts.paragraph1}</Text>
        <Text>{texts.paragraph2}</Text>
        <Text>{texts.paragraph3}</Text>
        <Text>
          {texts.paragraph4}
          <Text style={styles.underlined}>{texts.warning.doNot}</Text>
          {texts.warning.commenceYourShift}
        </Text>
        <Text>{texts.paragraph5}</Text>

        {texts.questions.map(({ title, answers }, index) => (
          <CovidSurveyQuestion
            key={title}
            title={title}
            answers={answers}
            chosen={survey[index]!}
            isLocked={hasSubmittedSurvey}
            onToggle={(answer) => setSurvey((current) => toggleAnswer(current, index, answer))}
          />
        ))}

        <View
          style={styles.divider}
          onLayout={({ nativeEvent }) => {
            // The position is measured within the scrolled content, which is what `scrollTo`
            // takes. The divider stands just above the result, so the scroll ends there.
            resultTop.current = nativeEvent.layout.y;
          }}
        />
        <Text style={styles.centred}>{texts.paragraph6}</Text>
        {hasSubmittedSurvey ? (
          <CovidSurveyResultView isValid={canStartWork(survey)} timestamp={timestamp} />
        ) : (
          <Button
            testID="covid-survey-submit"
            text={texts.button}
            isDisabled={!isComplete(survey)}
            onPress={submit}
          />
        )}
      </ScrollView>
      <AlertModal
        visible={hasSurveyError}
        nameIcon={Icon.kw.warning}
        iconColor={colors.ORANGE}
        textInModal={texts.modalMessage}
        buttonProps={[{ closeButtonText: texts.modalButton, methodButton: dismissWarning }]}
        hasVerticalControls
        onClose={dismissWarning}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  content: { padding: Space.size2_5x, gap: Space.size2x },
  centred: { textAlign: 'center' },
  underlined: { textDecorationLine: 'underline' },
  divider: { alignSelf: 'center', width: Space.size8x, height: 2, backgroundColor: Color.lightGrey },
});
