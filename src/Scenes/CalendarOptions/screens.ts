/*
 * Exports the calendar options page in an object, keyed by the component's own name.
 */
import { CalendarOptionsPage } from './CalendarOptionsPage';

export const screens = { CalendarOptionsPage };
