/*
 * Shows the offer text with two answers, and swaps the buttons for thanks once an answer has been
 * stored. A press is logged, then sent through submitFeedback, which sets the flag in the store
 * and resolves with true or false. The store decides whether thanks are shown, while local state
 * remembers a failed attempt. Either of the two brings up the Close button, so a server that can't
 * be reached doesn't keep anybody here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { OverflowScrollView } from '@/components/OverflowScrollView';
import { Text } from '@/components/Text';
import { TimesheetButton } from '@/components/TimesheetButton';
import { WidowlessText } from '@/components/WidowlessText';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { WagestreamInterestChoice } from '@/core/codes';
import { StringExt } from '@/core/helpers/StringExt';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { submitFeedback } from './actions';

/** Asks once whether somebody would like to be paid before pay day. */
function FlexiblePay({ route, navigator, analytics }: ScreenProps & WithAnalytics) {
  const dispatch = useAppDispatch();
  const { FlexPay } = useScreenTexts();
  // This flag lives in the store and not in the page, so a page that opens while it is still true
  // starts with the thanks and without the two answers.
  const hasAnswered = useAppSelector((state) => state.flexPayReducer.hasSubmittedFeedback);
  const [hasFailed, setHasFailed] = useState(false);

  // The event is logged before the request goes out, so it counts presses and not answers that
  // have arrived.
  const answer = async (event: string, choice: WagestreamInterestChoice) => {
    analytics.log(event);
    // submitFeedback resolves with false on failure and doesn't throw, so no catch is needed here.
    // On success the store flag is set before the promise resolves, so Close is already held up by
    // hasAnswered when hasFailed goes back to false.
    setHasFailed(!(await dispatch(submitFeedback(choice))));
  };
  const accept = () => answer(analytics.events.earnedWagesAccept, WagestreamInterestChoice.yes);
  const decline = () => answer(analytics.events.earnedWargesDecline, WagestreamInterestChoice.no);

  // Body4, when it has text, replaces the paragraphs made of Body0 to Body3. After a failure the
  // two answers stay beside Close, so the person can try again or leave. The empty growing view
  // takes up the spare height and keeps Close at the bottom.
  return (
    <View style={styles.page}>
      <WidowlessText
        variant="heading"
        accessibilityRole="header"
        value={FlexPay.msg_Title}
        style={styles.title}
      />
      <View style={styles.body}>
        <OverflowScrollView contentContainerStyle={styles.paragraphs}>
          {FlexPay.msg_Body4 ? (
            <WidowlessText value={FlexPay.msg_Body4} />
          ) : (
            <>
              <WidowlessText value={FlexPay.msg_Body0} />
              <Text>
                <Text isBold>{FlexPay.msg_Body1}</Text>
                {FlexPay.msg_Body2}
                <Text isBold>{StringExt.fixWidows(FlexPay.msg_Body3)}</Text>
              </Text>
            </>
          )}
        </OverflowScrollView>
      </View>
      {hasAnswered ? (
        <WidowlessText
          isBold
          accessibilityLiveRegion="polite"
          value={FlexPay.msg_Feedback}
          style={styles.thanks}
        />
      ) : (
        <View style={styles.buttons}>
          <TimesheetButton
            testID="accept-button"
            type="primary"
            label={FlexPay.btn_Accept}
            onPress={accept}
          />
          <TimesheetButton
            testID="decline-button"
            type="secondary"
            label={FlexPay.btn_Decline}
            onPress={decline}
          />
        </View>
      )}
      <View style={styles.space} />
      {(hasAnswered || hasFailed) && (
        <TimesheetButton
          testID="close-button"
          label={FlexPay.btn_Close}
          onPress={() => navigator.popPage(route)}
        />
      )}
    </View>
  );
}

/**
 * The wrapper supplies the analytics prop, so whoever opens the page passes the screen props
 * alone.
 */
export const FlexiblePayScreen = withAnalytics(FlexiblePay);

const styles = StyleSheet.create({
  page: { flex: 1, padding: Space.size3x, paddingTop: Space.size7x, backgroundColor: Color.white },
  title: { textAlign: 'center' },
  // As high as its text, and scrolls when that doesn't fit.
  body: { flexShrink: 1, marginVertical: Space.size3x },
  paragraphs: { gap: Space.size2x },
  buttons: { gap: Space.size1x },
  thanks: { textAlign: 'center' },
  space: { flexGrow: 1 },
});
