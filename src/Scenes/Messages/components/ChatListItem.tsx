/*
 * Puts the other participant's picture in front of a shared message row and passes the remaining
 * row props on unchanged.
 */
import { EmployeeAvatar } from '@/components/EmployeeAvatar';
import type { ConversationRecipient } from '@/core/state/messages';

import { MessageRow, type MessageRowProps } from './MessageRow';

interface ChatListItemProps extends MessageRowProps {
  /** The name of the other person. */
  title: string;
  recipients?: ConversationRecipient[];
  userGuidKey?: string | null;
}

export function ChatListItem({ recipients, userGuidKey, ...row }: ChatListItemProps) {
  // Takes the first recipient whose key differs from the user's own. Without a list or a match it
  // is undefined, and the avatar gets only the name.
  const other = recipients?.find(({ GuidKey }) => GuidKey !== userGuidKey);
  return (
    <MessageRow
      {...row}
      picture={
        <EmployeeAvatar
          employee={{
            EmployeeName: row.title,
            EmployeeGuidKey: other?.GuidKey,
            HasAvatar: other?.HasAvatar,
          }}
        />
      }
    />
  );
}
