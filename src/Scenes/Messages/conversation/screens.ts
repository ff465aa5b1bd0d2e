/*
 * Gathers this folder's pages into one object under their component names.
 */
import { Dialog } from './Dialog';
import { NotificationDetails } from './NotificationDetails';

export const screens = { Dialog, NotificationDetails };
