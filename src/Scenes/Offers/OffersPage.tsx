/*
 * Holds the offers and the bids under two tabs and loads both lists for them. The loading is done
 * here and not in the lists, so the badge and the count are filled for the tab that is not open as
 * well. Where shift offers are not supported, a visit leads to the messages instead.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { TabsItemView, TabsView } from '@/components/Tabs';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import type { BidsState } from '@/core/state/bids';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { getBids, getOffers } from './actions';
import { BidsList } from './BidsList';
import { OffersList } from './OffersList';

const TABS = { OFFERS: 0, BIDS: 1 };

/**
 * Adds up the lengths of the days: two bids on one day and one on the next give 0 + 2 + 1 = 3. No
 * days give 0.
 */
const getBidsCount = (bidsByDate: BidsState['bidsByDate']): number =>
  Object.values(bidsByDate).reduce((count, { length }) => count + length, 0);

export function OffersPage({ navigator, route }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { OffersAndBids } = useScreenTexts();
  const [currentTab, setCurrentTab] = useState(TABS.OFFERS);
  const isSupported = useAppSelector((state) => state.userReducer.attendanceShiftOffersSupported);
  const canViewBids = useAppSelector((state) => state.accessLevelPermissionsReducer.canViewShiftBidding);
  const offersBadge = useAppSelector((state) => state.offersReducer.offersBadge);
  // Counted inside the selector, so the result is a number and a reloaded list with the same total
  // compares as equal.
  const bidsCount = useAppSelector((state) => getBidsCount(state.bidsReducer.bidsByDate));

  // The two requests run side by side, and neither holds up the other.
  const load = () => {
    void dispatch(getOffers());
    if (canViewBids) void dispatch(getBids());
  };
  useToday(load);
  useVisit(() => {
    // Replaced, not pushed, so that going back does not lead to this page again.
    if (!isSupported) {
      navigator.replace({ ..._navPages.MessagesPage });
    } else {
      load();
    }
  });

  // One list is mounted at a time, and with it one success modal. Changing tabs mounts the other
  // list afresh.
  const List = currentTab === TABS.OFFERS ? OffersList : BidsList;
  return (
    <View testID="root" style={styles.page}>
      <TabsView testID="tabs" activeTab={currentTab} onTabPress={setCurrentTab}>
        <TabsItemView testID="offers-tab" label={OffersAndBids.tab_Offers} badge={offersBadge} />
        <TabsItemView testID="bids-tab" label={OffersAndBids.tab_Bids} count={bidsCount} />
      </TabsView>
      <List navigator={navigator} route={route} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.white } });
