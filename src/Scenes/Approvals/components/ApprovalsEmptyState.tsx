/*
 * Picks a title and a message by tab and hands them to the shared empty state: the processed tab
 * has its own pair, any other value gets the unprocessed one.
 */
import { EmptyState } from '@/components/EmptyState';
import { LeaveApprovalsTab, type LeaveApprovalsStatusTab } from '@/core/codes';
import { useScreenTexts } from '@/localisation/l';

/** What a tab says when it has nothing to show. */
export function ApprovalsEmptyState({ tab }: { tab: LeaveApprovalsStatusTab }) {
  const { LeaveApprovals: texts } = useScreenTexts();
  const [title, message] =
    tab === LeaveApprovalsTab.processed
      ? [texts.ttl_EmptyProcessed, texts.msg_EmptyProcessedDescription]
      : [texts.ttl_EmptyUnprocessed, texts.msg_EmptyUnprocessedDescription];
  return <EmptyState image="approvals" title={title} message={message} />;
}
