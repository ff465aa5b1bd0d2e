/*
 * Provides the nav buttons as a shared part and exports the page.
 */
import { provide } from '@/core/parts';

import { MessagesNavButtons } from './MessagesNavButtons';
import { MessagesPage } from './MessagesPage';

provide({ MessagesNavButtons });

export const screens = { MessagesPage };
