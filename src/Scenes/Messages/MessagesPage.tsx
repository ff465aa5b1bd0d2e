/*
 * Shows the two tabs of the messages page and, below them, the list of the active one. The active
 * tab is held in routerReducer and the selection mode in messagesReducer, so the navigation bar's
 * buttons follow the same state. Leaving a tab or the page closes an open search, and a tab press
 * also ends a selection.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { TabsItemView, TabsView } from '@/components/Tabs';
import { MessagesTab } from '@/core/codes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useScreenTexts } from '@/localisation/l';
import { setMessagesTab } from '@/navigation/reducer';
import type { ScreenProps } from '@/navigation/screenProps';

import { closeSearch, disableBulkActions } from './actions';
import { ChatsList } from './ChatsList';
import { NotificationsList } from './NotificationsList';

/**
 * The effect works through its cleanup alone, which React runs when messagesTab changes and when
 * the page is unmounted.
 */
export function MessagesPage({ navigator }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { Messages } = useScreenTexts();
  const messagesTab = useAppSelector((state) => state.routerReducer.messagesTab);
  const isBulk = useAppSelector((state) => state.messagesReducer.isMessagesBulkActionsMode);

  // An open search belongs to the tab that it was opened on.
  useEffect(() => () => dispatch(closeSearch()), [dispatch, messagesTab]);

  // The number of the pressed tab is taken as a MessagesTab unchecked, so the order of the tab
  // items has to match the values of that enum.
  const setActiveTab = (tab: number) => {
    dispatch(setMessagesTab(tab as MessagesTab));
    if (isBulk) {
      dispatch(disableBulkActions());
    }
  };

  // The list of the other tab is not hidden but unmounted, so what its components hold themselves
  // is lost on a switch; what is in the store stays.
  return (
    <View testID="root" style={styles.root}>
      <TabsView testID="tabs" activeTab={messagesTab} onTabPress={setActiveTab}>
        <TabsItemView testID="chats-tab" label={Messages.tab_Chats} />
        <TabsItemView testID="notifications-tab" label={Messages.tab_Notifications} />
      </TabsView>
      {messagesTab === MessagesTab.chats && <ChatsList navigator={navigator} />}
      {messagesTab === MessagesTab.notifications && <NotificationsList navigator={navigator} />}
    </View>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
