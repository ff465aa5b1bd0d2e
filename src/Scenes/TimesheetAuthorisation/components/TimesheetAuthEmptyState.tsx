/*
 * Picks the title and message for an empty tab from a table and hands them to the general
 * EmptyState with one shared image.
 */
import { EmptyState } from '@/components/EmptyState';
import { TimesheetType } from '@/core/codes';
import { useScreenTexts } from '@/localisation/l';

/** What a tab says when it has nothing to show. */
export function TimesheetAuthEmptyState({ tab }: { tab: TimesheetType }) {
  const { TimesheetAuthorisation: texts } = useScreenTexts();
  // Each tab needs an entry here: for one without, the destructuring would throw.
  const [title, message] = {
    [TimesheetType.noShow]: [texts.ttl_EmptyNoShows, texts.msg_EmptyNoShowsDescription],
    [TimesheetType.unauthorised]: [texts.ttl_EmptyUnauthorised, texts.msg_EmptyUnauthorisedDescription],
    [TimesheetType.authorised]: [texts.ttl_EmptyAuthorised, texts.msg_EmptyAuthorisedDescription],
  }[tab];
  return <EmptyState image="timesheetAuth" title={title} message={message} />;
}
