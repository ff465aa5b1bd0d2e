/*
 * Lists the roster offers by day and lets each be accepted or declined by a swipe. A swipe logs
 * the event and dispatches the change; the success modal picks the outcome up from the slice, and
 * its callback clears it and loads the list again. A press on a row opens the details page with
 * that same reload as `onAccept`.
 */
import { EmptyState } from '@/components/EmptyState';
import { Icon } from '@/components/Icon';
import { useThemeColors } from '@/components/theme';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { useAppDispatch } from '@/core/hooks';
import type { RosterOffer } from '@/core/state/offers';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';

import { acceptOffer, declineOffer, getOffers, resetOffer } from './actions';
import { ShiftList } from './components/ShiftList';
import { offerSuccesses, ShiftSuccessModal } from './components/ShiftSuccessModal';
import { useShownSelector, type Place } from './shown';

/**
 * Offers keep their hours in other fields than bids do, so each list hands `ShiftList` its own
 * reader.
 */
const getTimes = ({ DateTimeStart, DateTimeEnd }: RosterOffer) => [DateTimeStart, DateTimeEnd] as const;

function Offers({ navigator, route, analytics }: Place & WithAnalytics) {
  const dispatch = useAppDispatch();
  const { colors } = useThemeColors();
  const { AppCommon, Common, OffersAndBids } = useScreenTexts();
  const place = { navigator, route };
  // For the empty state the loaded flag is asked before the error: with both set the list counts
  // as empty, with the error alone as failed, and with neither as loading.
  const { offersByDate, isOffersListLoading, isOffersListLoaded, hasOffersListError } = useShownSelector(
    place,
    (state) => state.offersReducer,
  );

  // Uses the same screen name as the details page, so events from both places are logged alike.
  const log = (event: string) => analytics.log(event, { screen: analytics.screens.offers });
  const reload = () => dispatch(getOffers());

  return (
    <>
      <ShiftList
        {...place}
        name="offers"
        shiftsByDate={offersByDate}
        emptyState={isOffersListLoaded ? 'empty' : hasOffersListError ? 'error' : 'loading'}
        empty={
          <EmptyState
            image="offers"
            title={OffersAndBids.ttl_EmptyOffers}
            message={OffersAndBids.msg_EmptyOffersDescription}
          />
        }
        isLoading={isOffersListLoading}
        onRefresh={reload}
        getTimes={getTimes}
        getActions={({ GuidKey, OfferType }) => [
          {
            text: Common.btn_Accept,
            icon: Icon.ion.mdCheckmark,
            backgroundColor: colors.GREEN,
            // The event is logged before the answer is known, so a refused acceptance is counted
            // too.
            onPress: () => {
              log(analytics.events.shiftOfferAccepted);
              return dispatch(acceptOffer(GuidKey, OfferType));
            },
          },
          {
            text: AppCommon.btn_Decline,
            icon: Icon.ion.mdClose,
            onPress: () => {
              log(analytics.events.shiftOfferDeclined);
              return dispatch(declineOffer(GuidKey));
            },
          },
        ]}
        onShiftPress={(offer) =>
          navigator.push({ ..._navPages.OfferDetailsPage, pageProps: { offer, onAccept: reload } })
        }
      />
      <ShiftSuccessModal
        {...place}
        successes={offerSuccesses}
        onSuccess={() => {
          // The reset comes before the reload, so the old outcome is gone when the new list
          // arrives. Nothing here waits for the reload, hence `void`.
          dispatch(resetOffer());
          void reload();
        }}
      />
    </>
  );
}

/**
 * The wrapped component is the one to use: `Offers` by itself would lack `analytics` and fail at
 * the first log.
 */
export const OffersList = withAnalytics(Offers);
