/*
 * Gathers the three settings pages under their component names.
 */
import { PushNotificationsPage } from './PushNotificationsPage';
import { SettingsPage } from './SettingsPage';
import { Theme } from './Theme';

export const screens = { SettingsPage, Theme, PushNotificationsPage };
