import { TimesheetsPage } from './TimesheetsPage';

export const screens = { Timesheets: TimesheetsPage };
