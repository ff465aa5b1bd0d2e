/*
 * Shows one notice: its title, dates and audience, then its HTML content and its attachments. All
 * of this comes with the route, so opening the page loads nothing by itself. Tapping an attachment
 * logs the event and dispatches the fetch that also opens the file. While that runs, a flag in the
 * noticeboard state blocks the whole attachment list.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { NoResultsText } from '@/components/NoResultsText';
import { Text } from '@/components/Text';
import { withAnalytics, type WithAnalytics } from '@/core/analytics';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { NoticeAttachment } from '@/core/state/noticeboard';
import { Color, Space } from '@/core/theme';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { fetchNoticeAttachment } from './actions';
import { NoticeboardField } from './components/NoticeboardField';
import { WebViewAutoHeight } from './components/WebViewAutoHeight';
import { getNoticeboardPeriod } from './tabs';

/**
 * Filled by the noticeboard list when a notice is tapped. It is a copy of what was shown then, so
 * a later reload of the list does not change an open page.
 */
export interface NoticePageData {
  /** The tab that the notice was opened from. */
  currentTab: number;
  /**
   * Empty when the notice has none; the heading is then left out and the content gets a general
   * label for screen readers.
   */
  title: string;
  dates: string;
  /** Null for all of them. */
  locations: string[] | null;
  /**
   * Null for all of them, as with locations. An empty list is something else: it joins to an empty
   * text, which ?? keeps, so only the label shows. ['Bar', 'Kitchen'] shows as 'Bar, Kitchen'.
   */
  departments: string[] | null;
  content: string;
  attachments: NoticeAttachment[];
}

function Notice({ route, analytics }: ScreenProps<NoticePageData> & WithAnalytics) {
  // The page can't be opened without data: taking the fields apart would throw.
  const { currentTab, title, dates, locations, departments, content, attachments } = route.data!;
  const dispatch = useAppDispatch();
  const texts = useScreenTexts().Noticeboard;

  const viewAttachment = (attachment: NoticeAttachment) => {
    // Logged before the fetch, so it counts taps, including those whose file can't be loaded.
    // '.pdf' is logged as 'pdf'.
    analytics.log(analytics.events.noticeboardAttachmentOpened, {
      type: getNoticeboardPeriod(currentTab),
      file_extension: attachment.FileExtension.replace('.', ''),
    });
    void dispatch(fetchNoticeAttachment(attachment));
  };

  // The content takes its full height and scrolls with the page, so the attachments follow
  // directly after it.
  return (
    <ScrollView nestedScrollEnabled style={styles.page}>
      <View style={styles.info}>
        {title !== '' && (
          <Text variant="title" accessibilityRole="header">
            {title}
          </Text>
        )}
        <Info>{dates}</Info>
        <Info>{`${texts.lbl_Locations} ${locations?.join(', ') ?? texts.str_AllLocations}`}</Info>
        <Info>{`${texts.lbl_Departments} ${departments?.join(', ') ?? texts.str_AllDepartments}`}</Info>
      </View>
      <View style={styles.body}>
        <WebViewAutoHeight html={content} label={title || texts.ttl_Notice || ''} />
      </View>
      {attachments.length > 0 ? (
        <NoticeAttachmentList data={attachments} onItemPress={viewAttachment} />
      ) : (
        <NoResultsText text={texts.str_NoAttachments} />
      )}
    </ScrollView>
  );
}

const Info = ({ children }: { children: string }) => (
  <Text variant="small" color={Color.darkGrey}>
    {children}
  </Text>
);

interface NoticeAttachmentListProps {
  data: NoticeAttachment[];
  onItemPress: (attachment: NoticeAttachment) => void;
}

/** One file is fetched at a time. */
function NoticeAttachmentList({ data, onItemPress }: NoticeAttachmentListProps) {
  // The flag is shared through the store and doesn't tell which file is loading, so all rows dim
  // and stop taking taps together. They come back after a failure too, since the reducer clears
  // the flag in both cases.
  const isDisabled = useAppSelector((state) => state.noticeboardReducer.isFetchingNoticeAttachment);
  return (
    <View pointerEvents={isDisabled ? 'none' : 'auto'} style={[styles.files, isDisabled && styles.disabled]}>
      {data.map((attachment, index) => (
        <NoticeboardField
          key={attachment.GuidKey || index}
          text={attachment.FileName + attachment.FileExtension}
          icon={Icon.kw.attachment}
          onPress={() => onItemPress(attachment)}
        />
      ))}
    </View>
  );
}

/**
 * The wrapper provides the analytics prop that the page logs with.
 */
export const NoticePage = withAnalytics(Notice);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.white },
  info: { padding: Space.size2x, gap: Space.size0_5x },
  body: {
    marginHorizontal: Space.size2x,
    paddingBottom: Space.size2x,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Color.lightGrey,
  },
  files: { paddingBottom: 15 },
  disabled: { opacity: 0.5 },
});
