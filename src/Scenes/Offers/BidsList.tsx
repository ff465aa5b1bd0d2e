/*
 * Lists the open shifts to bid for by day, with swipe actions that place or withdraw a bid. The
 * actions write their outcome to the bids slice, from which the success modal learns of it; its
 * callback then clears the outcome and loads the list again. A press on a row opens the details
 * page, which gets the same reload for when it closes.
 */
import { EmptyState } from '@/components/EmptyState';
import { Icon } from '@/components/Icon';
import type { SwipeAction } from '@/components/SwipeList';
import { useThemeColors } from '@/components/theme';
import { BidStatus } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { ShiftBid } from '@/core/state/bids';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';

import { getBids, placeBid, resetBid, withdrawBid } from './actions';
import { ShiftList } from './components/ShiftList';
import { bidSuccesses, ShiftSuccessModal } from './components/ShiftSuccessModal';
import { useShownSelector, type Place } from './shown';

/**
 * `as const` makes this a pair instead of an array of unknown length.
 */
const getTimes = ({ DTRStart, DTREnd }: ShiftBid) => [DTRStart, DTREnd] as const;
const isPlaced = ({ Status }: ShiftBid) => Status === BidStatus.requested;

export function BidsList({ navigator, route }: Place) {
  const dispatch = useAppDispatch();
  const { colors } = useThemeColors();
  const { OffersAndBids } = useScreenTexts();
  const place = { navigator, route };
  const { bidsByDate, isBidsListLoading, isBidsListLoaded, hasBidsListError } = useShownSelector(
    place,
    (state) => state.bidsReducer,
  );
  // Without this right the empty state is 'empty' at once and there is no pull to refresh.
  // `OffersPage` does not ask for bids then either, so a list that was never loaded would
  // otherwise stand at 'loading'.
  const canViewBids = useAppSelector((state) => state.accessLevelPermissionsReducer.canViewShiftBidding);

  const reload = () => dispatch(getBids());

  // The status of the record decides: `none` can be bid for, `requested` can be withdrawn, and a
  // shift with another status gets no swipe action.
  const getActions = ({ GuidKey, Status }: ShiftBid): SwipeAction[] => {
    switch (Status) {
      case BidStatus.none:
        return [
          {
            text: OffersAndBids.btn_Bid,
            icon: Icon.ion.mdCheckmark,
            backgroundColor: colors.GREEN,
            onPress: () => dispatch(placeBid(GuidKey)),
          },
        ];
      case BidStatus.requested:
        return [
          {
            text: OffersAndBids.btn_Withdraw,
            icon: Icon.ion.mdClose,
            onPress: () => dispatch(withdrawBid(GuidKey)),
          },
        ];
      default:
        return [];
    }
  };

  return (
    <>
      <ShiftList
        {...place}
        name="bids"
        shiftsByDate={bidsByDate}
        emptyState={isBidsListLoaded || !canViewBids ? 'empty' : hasBidsListError ? 'error' : 'loading'}
        empty={
          <EmptyState
            image="bids"
            title={OffersAndBids.ttl_EmptyBids}
            message={OffersAndBids.msg_EmptyBidsDescription}
          />
        }
        isLoading={isBidsListLoading}
        onRefresh={canViewBids ? reload : undefined}
        getTimes={getTimes}
        isActive={isPlaced}
        getActions={getActions}
        onShiftPress={(bid) =>
          navigator.push({ ..._navPages.BidDetailsPage, pageProps: { bid, onDone: reload } })
        }
      />
      <ShiftSuccessModal
        {...place}
        successes={bidSuccesses}
        onSuccess={() => {
          // Cleared first, so that the success just shown is not still in the slice while the list
          // loads. `change` in the actions loads the list again only after a failure; after a
          // success it is asked for here.
          dispatch(resetBid());
          void reload();
        }}
      />
    </>
  );
}
