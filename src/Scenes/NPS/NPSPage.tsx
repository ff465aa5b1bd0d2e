/*
 * Shows the survey page from the rating to its end. Rating and comment are local state, while the
 * slice tells whether they were sent: submitting dispatches sendNps, and the page reacts once
 * hasSentNpsResults turns true. A high score then closes the page and asks for a store review; any
 * other score slides FinishView in over the question. Leaving resets the slice, so that the next
 * survey starts unsent.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { Moving } from '@/components/Moving';
import { useThemeColors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import type { NpsTrigger } from '@/core/codes';
import { ErrorExt } from '@/core/helpers/ErrorExt';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { StoreReview } from '@/core/services';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { resetNps, sendNps } from './actions';
import { FinishView } from './components/FinishView';
import { RatingView } from './components/RatingView';

/** Who gives more than this is asked to say so in the store. */
const MOST_FOR_THANKS = 8;

type Props = ScreenProps<{ npsTrigger: NpsTrigger }> & WithAnalytics;

/** Asks how likely somebody is to recommend the app. */
function Survey({ route, navigator, analytics }: Props) {
  // The page can't be opened without data: openNpsSurvey pushes it together with the trigger.
  const { npsTrigger } = route.data!;
  const { events } = analytics;
  const dispatch = useAppDispatch();
  const { colors } = useThemeColors();
  const { Common } = useScreenTexts();
  const { width } = useWindowDimensions();
  const hasSent = useAppSelector((state) => state.npsReducer.hasSentNpsResults);
  const [rating, setRating] = useState(0);
  const [comment, setComment] = useState('');
  // Turns true when FinishView has stopped moving. Until then the question stays mounted, so the
  // slide covers it and not a blank page.
  const [isRatingGone, setRatingGone] = useState(false);

  const close = () => navigator.popPage(route);

  // The trigger's description goes with each event; a property of the same name would replace it.
  const logNpsEvent = (event: string, properties = {}) =>
    analytics.log(event, { triggerDescription: npsTrigger.description, ...properties });

  // The returned function runs when the visit ends and also drops an answer still on its way.
  useVisit(() => {
    logNpsEvent(events.npsPresented);
    return () => void dispatch(resetNps());
  });

  // An effect event reads the latest rating and comment without being a dependency. As
  // dependencies they would run the effect again, and log a second submission, if the rating
  // changed after sending. With the limit at 8, a 9 closes the page and leads to the store, while
  // an 8 stays for the thanks.
  const onSent = useEffectEvent(() => {
    logNpsEvent(events.npsSubmitted, { score: rating, comment: comment.trim() });
    if (rating > MOST_FOR_THANKS) {
      close();
      StoreReview.request().catch(ErrorExt.log);
    }
  });
  useEffect(() => {
    if (hasSent) onSent();
  }, [hasSent]);

  const sendNpsResults = () => dispatch(sendNps(rating, comment, npsTrigger.id));

  // Logs before closing. The button for it goes away once the survey is sent, so a finished survey
  // isn't logged as dismissed from here; FinishView uses the plain close.
  const dismissPopup = () => {
    logNpsEvent(events.npsDismissed);
    close();
  };

  return (
    <View testID="root" style={styles.page}>
      {!isRatingGone && (
        <RatingView
          rating={rating}
          comment={comment}
          onRateChange={setRating}
          onCommentChange={setComment}
          onSubmit={sendNpsResults}
        />
      )}
      {!hasSent && (
        <Touchable
          testID="close-button"
          accessibilityLabel={Common.btn_Close}
          onPress={dismissPopup}
          style={styles.close}
        >
          <Icon name={Icon.ion.mdClose} size={28} color={colors.DARK_ACCENT} />
        </Touchable>
      )}
      {hasSent && rating <= MOST_FOR_THANKS && (
        <Moving
          isOn
          enters
          translateX={[width, 0]}
          duration={300}
          onStill={() => setRatingGone(true)}
          style={styles.finish}
        >
          <FinishView onDone={close} />
        </Moving>
      )}
    </View>
  );
}

export const NPSPage = withAnalytics(Survey);

/**
 * The hidden overflow cuts off FinishView while it waits one window width to the right.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white, overflow: 'hidden' },
  close: {
    position: 'absolute',
    top: Space.size0_5x,
    right: Space.size0_5x,
    alignItems: 'center',
  },
  finish: { ...StyleSheet.absoluteFill },
});
