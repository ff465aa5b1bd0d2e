/**
 * English titles and tab names for messages, chats and notifications.
 */
export const Messages = {
  ttl_Notifications: 'Notification',
  lbl_YourMessage: 'Your message',
  ttl_Messages: 'Messages',
  tab_Messages: 'Messages',
  tab_Chats: 'Chats',
  tab_Notifications: 'Notifications',
};
