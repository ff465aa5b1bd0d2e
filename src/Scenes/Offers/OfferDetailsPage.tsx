/*
 * Shows one roster offer with buttons to accept or decline it. Both log the press and dispatch the
 * change, and the outcome comes back through the offers slice to the success modal. Closing that
 * modal runs `goBack`, which clears the outcome, tells the opener and leaves the page. The store's
 * list is watched meanwhile, so the buttons give way to a text once the offer is gone.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { RosterOffer } from '@/core/state/offers';
import { Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { acceptOffer, declineOffer, resetOffer } from './actions';
import { ShiftDetails } from './components/ShiftDetails';
import { offerSuccesses, ShiftSuccessModal } from './components/ShiftSuccessModal';
import { useShift } from './shown';

interface OfferDetailsProps extends ScreenProps, WithAnalytics {
  offer: RosterOffer;
  /** The offer has been accepted or declined, and the page closes. */
  onAccept: () => void;
}

function OfferDetails({ offer, onAccept, navigator, route, analytics }: OfferDetailsProps) {
  const dispatch = useAppDispatch();
  const { AppCommon, Common } = useScreenTexts();
  const { offersByDate, isOffersListLoaded } = useAppSelector((state) => state.offersReducer);
  // Just whether the offer still stands matters here; the details shown stay those of the offer
  // handed in.
  const isGone = !useShift(offer, offersByDate, isOffersListLoaded);
  const log = (event: string) => analytics.log(event, { screen: analytics.screens.offers });

  // Logged before the request, so the event counts presses, whatever the service answers.
  // `placeBid` differs: it logs afterwards, with the success.
  const decline = () => {
    log(analytics.events.shiftOfferDeclined);
    return dispatch(declineOffer(offer.GuidKey));
  };
  // The type goes along because `acceptOffer` sends it and also chooses by it what to say when the
  // outcome stays unknown.
  const accept = () => {
    log(analytics.events.shiftOfferAccepted);
    return dispatch(acceptOffer(offer.GuidKey, offer.OfferType));
  };
  // `onAccept` runs after a decline too: the list passes its reload here, and either change makes
  // that list out of date.
  const goBack = () => {
    dispatch(resetOffer());
    onAccept();
    navigator.popPage(route);
  };

  return (
    <>
      <ShiftDetails shift={offer} start={offer.DateTimeStart} end={offer.DateTimeEnd} isGone={isGone}>
        <View style={styles.buttons}>
          <Button
            testID="decline-offer-button"
            isBordered
            text={AppCommon.btn_Decline}
            onPress={decline}
            style={styles.button}
          />
          <Button
            testID="accept-offer-button"
            text={Common.btn_Accept}
            onPress={accept}
            style={styles.button}
          />
        </View>
      </ShiftDetails>
      <ShiftSuccessModal navigator={navigator} route={route} successes={offerSuccesses} onClose={goBack} />
    </>
  );
}

/**
 * `withAnalytics` supplies the `analytics` prop, so whoever opens the page passes just the offer
 * and the callback.
 */
export const OfferDetailsPage = withAnalytics(OfferDetails);

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: Space.size2x },
  button: { flex: 1 },
});
