/*
 * Gathers the calendar's pages in one object under their names.
 */
import { CalendarPage } from './CalendarPage';
import { RosterDetailsPage } from './RosterDetailsPage';

export const screens = { CalendarPage, RosterDetailsPage };
