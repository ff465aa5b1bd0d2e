/*
 * Shows one bid with a button that places or withdraws it. The bid handed in gives the times and
 * the key, while its newest copy in the store decides which button stands there and whether the
 * shift is gone. A press dispatches the change, and the success modal calls `goBack` on closing,
 * which ends the page.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { StatusPill } from '@/components/StatusPill';
import { useThemeColors } from '@/components/theme';
import { BidStatus } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { ShiftBid } from '@/core/state/bids';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { placeBid, resetBid, withdrawBid } from './actions';
import { ShiftDetails } from './components/ShiftDetails';
import { bidSuccesses, ShiftSuccessModal } from './components/ShiftSuccessModal';
import { useShift } from './shown';

interface BidDetailsProps extends ScreenProps {
  /**
   * The record as it was when the row was pressed; its `Status` may be out of date, so it is not
   * read here.
   */
  bid: ShiftBid;
  /** The bid has been placed or withdrawn, and the page closes. */
  onDone: () => void;
}

export function BidDetailsPage({ bid, onDone, navigator, route }: BidDetailsProps) {
  const dispatch = useAppDispatch();
  const { colors } = useThemeColors();
  const { Calendar, OffersAndBids } = useScreenTexts();
  const { bidsByDate, isBidsListLoaded } = useAppSelector((state) => state.bidsReducer);
  const newest = useShift(bid, bidsByDate, isBidsListLoaded);
  // False as well when `newest` is missing. The bid button is then chosen, but `ShiftDetails`
  // shows its text for a gone shift in place of the children.
  const isPlaced = newest?.Status === BidStatus.requested;

  // The outcome is cleared before the list page takes over again, as `BidsList` has a success
  // modal for the same `bidSuccesses`. `onDone` is that list's reload.
  const goBack = () => {
    dispatch(resetBid());
    onDone();
    navigator.popPage(route);
  };

  return (
    <>
      <ShiftDetails shift={bid} start={bid.DTRStart} end={bid.DTREnd} isGone={!newest}>
        {isPlaced && (
          <View testID="requested-label" style={styles.status}>
            <StatusPill
              text={Calendar.str_CalendarStatuses_requested}
              backgroundColor={Color.white}
              borderColor={colors.GREEN}
              textColor={colors.GREEN}
            />
          </View>
        )}
        {isPlaced ? (
          <Button
            testID="withdraw-button"
            isBordered
            text={OffersAndBids.btn_Withdraw}
            onPress={() => dispatch(withdrawBid(bid.GuidKey))}
          />
        ) : (
          <Button
            testID="bid-button"
            text={OffersAndBids.btn_Bid}
            onPress={() => dispatch(placeBid(bid.GuidKey))}
          />
        )}
      </ShiftDetails>
      <ShiftSuccessModal navigator={navigator} route={route} successes={bidSuccesses} onClose={goBack} />
    </>
  );
}

const styles = StyleSheet.create({ status: { alignItems: 'flex-start' } });
