/*
 * A message row with underlined addresses; the caller's props override its defaults.
 */
import { MessageRow, type MessageRowProps } from './MessageRow';

export const NotificationItem = (row: MessageRowProps) => (
  <MessageRow testID="notification-item" hasLinks {...row} />
);
