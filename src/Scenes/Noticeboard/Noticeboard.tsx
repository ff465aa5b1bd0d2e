/*
 * Lists the active or past notices and opens the one that is tapped. Loading goes through the
 * store: a dispatched fetch changes the noticeboard state, and the list chooses what to show from
 * that. The chosen tab is kept here and passed along with each load. A tapped notice is turned
 * into plain page data, so its page needs no look-up of its own.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { EmptyState } from '@/components/EmptyState';
import { Icon } from '@/components/Icon';
import { ListPage } from '@/components/ListPage';
import { TabsItemView, TabsView } from '@/components/Tabs';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { c } from '@/core/constants';
import { parse, type DateValue } from '@/core/dates';
import { useAppDispatch, useAppSelector, useToday, useVisit } from '@/core/hooks';
import type { Notice, NoticeboardState } from '@/core/state/noticeboard';
import { Color } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { fetchNoticeboards } from './actions';
import { NoticeboardField } from './components/NoticeboardField';
import type { NoticePageData } from './NoticePage';
import { getNoticeboardPeriod, TABS } from './tabs';

/**
 * A missing date gives an empty text, so a notice without an end reads as its start day followed
 * by ' - '.
 */
const formatDay = (date: DateValue): string => (date ? parse(date).format(c.DATE_FORMAT_CLIENT) : '');

/** A notice without an end is open at that side. */
const getNoticeboardDates = ({ DateStart, DateEnd }: Notice): string =>
  `${formatDay(DateStart)} - ${formatDay(DateEnd)}`;

/**
 * Each kind is named once: '.pdf', '.pdf' and '.jpg' give 'pdf' and 'jpg'. The number of files is
 * therefore logged separately.
 */
const getExtensions = ({ NoticeBoardAttachments }: Notice): string[] => [
  ...new Set(NoticeBoardAttachments.map(({ FileExtension }) => FileExtension.replace('.', ''))),
];

/**
 * The order matters. Notices come first, so a reload or a failed one leaves them on screen;
 * loading, error and empty are told apart only when there are none.
 */
const getListState = ({ noticeboards, isFetchingNoticeboards, hasNoticeboardsError }: NoticeboardState) => {
  if (noticeboards.length > 0) return 'ready';
  if (isFetchingNoticeboards) return 'loading';
  return hasNoticeboardsError ? 'error' : 'empty';
};

function NoticeboardView({ navigator, analytics }: ScreenProps & WithAnalytics) {
  const dispatch = useAppDispatch();
  const texts = useScreenTexts().Noticeboard;
  const [currentTab, setCurrentTab] = useState(TABS.ACTIVE);
  const board = useAppSelector((state) => state.noticeboardReducer);

  // Logs a view for every load, pulled refreshes included. The promise is returned so that the
  // list's refresh handler can pass it on.
  const loadNoticeboards = (tab: number) => {
    analytics.log(analytics.events.noticeboardViewed, { type: getNoticeboardPeriod(tab) });
    return dispatch(fetchNoticeboards(tab));
  };

  useVisit(() => void loadNoticeboards(currentTab));
  useToday(() => void loadNoticeboards(currentTab));

  // The tab is handed over directly because currentTab keeps its old value until the next render;
  // loading from it would fetch the tab just left.
  const openTab = (tab: number) => {
    setCurrentTab(tab);
    void loadNoticeboards(tab);
  };

  const viewNotice = (notice: Notice) => {
    analytics.log(analytics.events.noticeboardOpened, {
      type: getNoticeboardPeriod(currentTab),
      file_extensions: getExtensions(notice),
      number_of_files: notice.NoticeBoardAttachments.length,
    });
    // The flags for all locations and all departments win over the lists. A missing list becomes
    // an empty one and not null, since null would tell the page that the notice is for everybody.
    const data: NoticePageData = {
      currentTab,
      title: notice.Title ?? '',
      dates: getNoticeboardDates(notice),
      locations: notice.AllLocations ? null : (notice.Locations ?? []),
      departments: notice.AllDepartments ? null : (notice.Departments ?? []),
      content: notice.Content,
      attachments: notice.NoticeBoardAttachments,
    };
    navigator.push({ ..._navPages.NoticePage, data });
  };

  // Tabs can't be pressed during a fetch. The refresh sign needs notices on screen; with none, the
  // list's own loading state is shown instead. A notice without a GuidKey falls back to its index
  // as key.
  return (
    <View testID="root" style={styles.page}>
      <TabsView activeTab={currentTab} onTabPress={openTab} isEnabled={!board.isFetchingNoticeboards}>
        <TabsItemView label={texts.tab_Active} />
        <TabsItemView label={texts.tab_Past} />
      </TabsView>
      <ListPage
        state={getListState(board)}
        items={board.noticeboards}
        keyExtractor={({ GuidKey }, index) => GuidKey || String(index)}
        renderRow={(notice, onPress) => (
          <NoticeboardField
            label={notice.Title}
            text={getNoticeboardDates(notice)}
            icon={Icon.ion.iosArrowForward}
            onPress={() => onPress(notice)}
          />
        )}
        onRowPress={viewNotice}
        onRefresh={() => loadNoticeboards(currentTab)}
        isRefreshing={board.isFetchingNoticeboards && board.noticeboards.length > 0}
        empty={
          currentTab === TABS.ACTIVE ? (
            <EmptyState
              image="noticeboard"
              title={texts.ttl_EmptyActive}
              message={texts.msg_EmptyActiveDescription}
            />
          ) : (
            <EmptyState
              image="noticeboard"
              title={texts.ttl_EmptyPast}
              message={texts.msg_EmptyPastDescription}
            />
          )
        }
      />
    </View>
  );
}

/**
 * The wrapper provides the analytics prop used for logging.
 */
export const Noticeboard = withAnalytics(NoticeboardView);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.white } });
